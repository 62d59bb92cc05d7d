#pragma once

#include <string>

#include "framework/base/BehaviourEx.h"
#include "platform/draw/Forward.h"

class IUserData_Exp;
class MyDeckSkill;
class UISlider;

// How far something of the player's has come, and what a battle in the arena has added to it.
class UIArrenaRewardProgress : public BehaviourEx {
 public:
  static std::string GainText(int gain);  // +1,200, and +0 for nothing

  void SetBarqueExp(int gain);
  void SetUnionExp(int gain);
  void SetBattlePoint(const IUserData_Exp* points, int gain);
  void SetDeckSkillExp(const MyDeckSkill* skill, int gain);

 private:
  void SetExpData(const IUserData_Exp* exp, int maxLevel, int gain);  // empty without experience

  Ref<Text> m_rewardText, m_currLevel, m_nextLevel;
  Ref<UISlider> m_progress;
  SCENE_FIELDS(BehaviourEx, m_rewardText, m_currLevel, m_nextLevel, m_progress)
};
