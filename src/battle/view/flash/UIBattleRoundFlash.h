#pragma once

#include "battle/view/flash/UIBattleFlashBase.h"
#include "framework/sound/SimpleSound.h"
#include "platform/draw/Forward.h"

// Opens a battle, before its first turn.
class UIBattleStartFlash : public BehaviourEx {
 public:
  void Play(Action fnPlayDone);
  void OnPlayDone();

  void Awake() override { m_sound.InitSoundData(); }

 private:
  SimpleSoundUI m_sound;
  Action m_onPlayDone;
  SCENE_FIELDS(BehaviourEx, m_sound)
  SCENE_HANDLERS(OnPlayDone)
};

// Says which round comes next. It runs backwards when an earlier one is shown again.
class UIBattleRoundFlash : public UIBattleFlashBase {
 public:
  void Play(int idxRound, int roundCount, bool forward, Action fnPlayDone);
  void OnPlayDone() override;

  void Awake() override;

 private:
  SimpleSoundUI m_sound;
  Ref<Text> m_txtRound;
  Action m_onPlayDone;
  SCENE_FIELDS(UIBattleFlashBase, m_sound, m_txtRound)
};
