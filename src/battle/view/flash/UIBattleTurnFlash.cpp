#include "battle/view/flash/UIBattleTurnFlash.h"

#include "battle/engine/BattlePlayPhase.h"
#include "battle/view/stage/BattleColorData.h"
#include "framework/base/Parts.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UIBattleTurnFlash)

void UIBattleTurnFlash::Awake() {
  UIBattleFlashBase::Awake();
  for (SimpleSoundUI* sound : {&m_soundTurnStart, &m_soundStartPhase, &m_soundActionPhase, &m_soundEndPhase})
    sound->InitSoundData();
}

void UIBattleTurnFlash::SetTurnNo(int turnNo, const BattlePlayPhase* beginPhase) {
  SetActive(m_turnObjects, true);
  SetText(m_txtTurnNo, std::to_string(turnNo));
  Show(beginPhase, &m_soundTurnStart);
}

void UIBattleTurnFlash::SetPhase(const BattlePlayPhase* phase) {
  SetActive(m_turnObjects, false);
  Show(phase, nullptr);
}

void UIBattleTurnFlash::Show(const BattlePlayPhase* phase, SimpleSoundUI* sound) {
  struct Look {
    Color color;
    SimpleSoundUI* sound;
  };
  SetActive(true);  // so that its sounds are ready
  const auto lookOf = [&]() -> Look {
    if (phase) switch (phase->phaseType()) {
        case Battle::ePhaseType::Start:
          return {BattleColorData::START_PHASE_COLOR(), &m_soundStartPhase};
        case Battle::ePhaseType::Action:
          return {BattleColorData::ACTION_PHASE_COLOR(), &m_soundActionPhase};
        case Battle::ePhaseType::End:
          return {BattleColorData::END_PHASE_COLOR(), &m_soundEndPhase};
      }
    phase = nullptr;
    return {{0, 0, 0}, nullptr};
  };
  const Look look = lookOf();
  m_txtPhase->SetText(phase ? std::string(phase->phaseName()) : "");
  m_txtPhase->SetOutline(m_phaseOutline, look.color);
  if (!sound) sound = look.sound;
  if (sound) sound->Play();
  Play(true);
}
