#pragma once

#include <string>

#include "framework/base/BehaviourEx.h"
#include "framework/texts/Forward.h"

class UISkillRangeCellList;
struct MasterData_CardSkillAbility;
struct MasterData_CardSkillEffect;

// What an effect or a deck skill does, in a few sentences.
class UISkillEffectDescSkill : public BehaviourEx {
 public:
  void SetData(const MasterData_CardSkillEffect* effect);
  void SetData(const std::string& text);  // shown as it stands
  void SetConvCode(const std::string& idDesc);

 private:
  Ref<UITextConverter> m_txtDesc;
  SCENE_FIELDS(BehaviourEx, m_txtDesc)
};

// The same for an ability, and whom it reaches.
class UISkillEffectDescAbility : public BehaviourEx {
 public:
  void Init();
  void SetData(const MasterData_CardSkillAbility& ability);

 private:
  Ref<UITextConverter> m_txtRangeType, m_txtDesc;
  Ref<UISkillRangeCellList> m_rangeCellList;
  SCENE_FIELDS(BehaviourEx, m_txtRangeType, m_txtDesc, m_rangeCellList)
};
