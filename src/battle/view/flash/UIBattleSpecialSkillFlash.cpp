#include "battle/view/flash/UIBattleSpecialSkillFlash.h"

#include "battle/engine/MasterData.h"
#include "data/CardTables.h"
#include "data/SoundTables.h"
#include "framework/texts/UITextConverter.h"
#include "platform/draw/Image.h"

REGISTER_SCENE_CLASS(UIBattleSpecialSkill)
REGISTER_SCENE_CLASS(UIBattleSpecialSkillFlash)

void UIBattleSpecialSkill::SetActive(bool bActive) {
  SetActive(m_gameObjects, bActive);
  BehaviourEx::SetActive(bActive);
}

void UIBattleSpecialSkill::Play(const MasterData_Card* masterCard, const ICardTurnSkill* skill) {
  SetActive(true);
  m_imgSprite->SetTexture(masterCard ? masterCard->texFigure() : nullptr);
  m_imgSprite->SetEnabled(m_imgSprite->GetTexture() != nullptr);
  if (skill && skill->turnSkillKind == ICardTurnSkill::eKind::Special)
    m_textSkillName->SetConvCode(std::string(skill->GetSkillName()));
  else
    m_textSkillName->SetText("");
}

float UIBattleSpecialSkillFlash::Play(bool isLeftTeam, const MasterData_Card* masterCard, const ICardTurnSkill* skill) {
  if (const auto& acting = isLeftTeam ? m_leftTeam : m_rightTeam) acting->Play(masterCard, skill);
  SetActive((isLeftTeam ? m_rightTeam : m_leftTeam).Get(), false);
  UIBattleFlashBase::Play(true);
  const MasterData_VoiceSound* voice = masterCard ? masterCard->masterVoice() : nullptr;
  if (voice && voice->IsExistSpecialSkill()) PlayVoiceExclusive(voice->specialSkillSoundName());
  return m_playTime;
}
