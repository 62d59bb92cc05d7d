#pragma once

#include <memory>
#include <string>
#include <vector>

#include "battle/view/flash/UIBattleFlashBase.h"
#include "framework/sound/SimpleSound.h"
#include "platform/draw/Forward.h"

class ICardTurnSkill;
class UITextConverter;
struct MasterData_Card;

// The picture of the card that plays its special skill, on the side of its team.
class UIBattleSpecialSkill : public BehaviourEx {
 public:
  using BehaviourEx::SetActive;
  void SetActive(bool bActive) override;
  void Play(const MasterData_Card* masterCard, const ICardTurnSkill* skill);

 private:
  std::vector<Ref<SceneObject>> m_gameObjects;  // what comes and goes with it
  Ref<RawImage> m_imgSprite;
  Ref<UITextConverter> m_textSkillName;
  SCENE_FIELDS(BehaviourEx, m_gameObjects, m_imgSprite, m_textSkillName)
};

// A card plays its special skill, and says so.
class UIBattleSpecialSkillFlash : public UIBattleFlashBase {
 public:
  // Answers the seconds to wait.
  float Play(bool isLeftTeam, const MasterData_Card* masterCard, const ICardTurnSkill* skill);
  void PlayVoiceExclusive(const std::string& soundID) { m_soundVoice.PlayVoiceExclusive(soundID); }

 private:
  Ref<UIBattleSpecialSkill> m_leftTeam, m_rightTeam;
  float m_playTime = 2;  // seconds
  SimpleSoundVoice m_soundVoice;
  SCENE_FIELDS(UIBattleFlashBase, m_leftTeam, m_rightTeam, m_playTime)
};
