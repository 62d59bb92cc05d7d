#pragma once

#include <vector>

#include "battle/view/flash/UIBattleFlashBase.h"
#include "framework/sound/SimpleSound.h"
#include "platform/draw/Forward.h"

class BattlePlayPhase;

// Says which turn begins, and which phase of it.
class UIBattleTurnFlash : public UIBattleFlashBase {
 public:
  // `phase` may be null.
  void SetTurnNo(int turnNo, const BattlePlayPhase* beginPhase);
  void SetPhase(const BattlePlayPhase* phase);

  void Awake() override;

 private:
  void Show(const BattlePlayPhase* phase, SimpleSoundUI* sound);  // null: the phase's own

  std::vector<Ref<SceneObject>> m_turnObjects;  // not there when only the phase changes
  Ref<Text> m_txtTurnNo, m_txtPhase;
  float m_phaseOutline = 4;  // how wide it is; its colour tells the phase
  SimpleSoundUI m_soundTurnStart, m_soundStartPhase, m_soundActionPhase, m_soundEndPhase;
  SCENE_FIELDS(UIBattleFlashBase, m_turnObjects, m_txtTurnNo, m_txtPhase, m_phaseOutline, m_soundTurnStart,
               m_soundStartPhase, m_soundActionPhase, m_soundEndPhase)
};
