#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "framework/base/BehaviourEx.h"
#include "net/records/Battle.h"
#include "util/Delegate.h"
#include "util/EnumNames.h"

class SoundLinker;

ENUM_NAMES(EGAME_RESULT, EGAME_RESULT_LOSE, EGAME_RESULT_WIN, EGAME_RESULT_DRAW)

// The word for one outcome.
class UIBattleResultFlashText : public BehaviourEx {
 public:
  EGAME_RESULT type() const { return m_type; }
  void Show(bool bShow);  // and says so

 private:
  EGAME_RESULT m_type = EGAME_RESULT_WIN;
  Ref<SoundLinker> m_soundLinker;
  SCENE_FIELDS(BehaviourEx, m_type, m_soundLinker)
};

// How the battle ended.
class UIBattleResultFlash : public BehaviourEx {
 public:
  // For battles that nobody watches: over all windows, with a flash that is made once. Without one it is done at once.
  static void PlayAboveWindows(Ref<UIBattleResultFlash>& flash, EGAME_RESULT result, Action fnPlayDone);

  void Play(EGAME_RESULT result, Action fnPlayDone);
  // Both teams' outcomes, each on its side. The sound is that of the player's own team.
  void PlayDual(bool isWinnerLeft, int64_t leftUserNo, int64_t rightUserNo, Action fnPlayDone);
  void OnPlayDone();

 private:
  void Begin(Action fnPlayDone);
  void PlaySound(EGAME_RESULT result);

  Ref<SoundLinker> m_soundLinker;
  std::string m_soundWin = "me101", m_soundLose = "me103", m_soundDraw = "me102";
  std::vector<Ref<UIBattleResultFlashText>> m_resultFlashTexts;
  Action m_onPlayDone;
  SCENE_FIELDS(BehaviourEx, m_soundLinker, m_soundWin, m_soundLose, m_soundDraw)
  SCENE_HANDLERS(OnPlayDone)
};
