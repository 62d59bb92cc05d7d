/*
 * Declares the page that joins the widgets around the board to the battle manager. Controls are
 * switched in two ways: through a list shared by those found in Awake, and separately for the four
 * turn and round buttons, which also heed the shared state. The page remembers the last turn shown
 * to know which way the wheel goes.
 */
#pragma once

#include "battle/view/page/UIBattleLog.h"
#include "battle/view/page/UIButtonBattleSpeed.h"
#include "battle/view/page/UIInGameTeamDeckInfo.h"
#include "platform/ui/Button.h"

class BattleRoundPlayData;
class InGameBattleManager;

// What lies around the board: who fights, which round and turn it is, what has happened, and the controls.
class UIInGameMain : public BehaviourEx {
 public:
  using Names = std::vector<std::string>;

  SceneObject* turnFlashRoot() const { return m_turnFlashRoot.Get(); }
  SceneObject* boardRoom() const { return m_boardRoom.Get(); }  // what is left for the board

  // Has to come after Awake, because a tutorial takes controls out of the list that is filled
  // there.
  void OnLoadingDone(InGameBattleManager& manager, const Names& leftDeckNames, const Names& rightDeckNames);
  void OnBattleStart(const BattleRoundPlayData& round);
  void OnReplayStart(bool isPaused);

  void SetEnableInteracitveObj(bool isEnabled);
  void SetEnableChangeTurnOrRoundButton(bool isEnabled);
  void SetPlaySpeedButtonEnable();  // a lesson that has switched it off comes to it now
  void SetPause(bool isPaused);
  void SetDeckNameFirstIndex(const BattleRoundPlayData& round);
  void SetRoundText(int idxRound);
  void SetTurnText(int turnNo);
  void SetBattleLogTextCount(int count, int idxFirst) { m_uiBattleLog->SetDataCount(count, idxFirst); }
  // The newest line is scrolled to only if the reader is at the end; otherwise the view keeps its
  // line.
  void SetBattleLogDataCount(int count) { m_uiBattleLog->SetDataCount(count, UIBattleLogScrollContent::c_follow); }

  void OnTogglePause(bool isPaused);
  void OnClickPrevRound();
  void OnClickNextRound();
  void OnClickPrevTurn();
  void OnClickNextTurn();
  void OnClickSkip();

  void Awake() override;
  void OnDisable() override;

 private:
  void RemoveFromInteracitveObjForTutorial();
  void RotTurnWheel(float degrees);
  Routine CoRotTurnWheel(float degrees);

  Ref<UIBattleLog> m_uiBattleLog;
  Ref<SceneObject> m_turnWheel, m_turnFlashRoot, m_boardRoom;
  Ref<Text> m_txtTurn, m_txtRound;
  Ref<Button> m_btnTurnPrev, m_btnTurnNext, m_btnRoundPrev, m_btnRoundNext, m_btnSkip;
  Ref<Toggle> m_tglPause;
  Ref<UIButtonBattleSpeed> m_btnPlaySpeed;
  Ref<UIInGameTeamDeckInfo> m_leftTeamDeck, m_rightTeamDeck;

  // Null until OnLoadingDone, so the handlers check it before passing anything on.
  Ref<InGameBattleManager> m_inGameMgrRef;
  std::vector<Ref<Selectable>> m_interativeObjs;  // switched together
  // The last state given to the whole list. SetPlaySpeedButtonEnable doesn't look at it.
  bool m_interactable = false;
  int m_turnNo = 0;
  // Kept so that a new rotation, or the page being disabled, can stop the one under way.
  RoutineHandle m_coRotTurnWheel;
  SCENE_FIELDS(BehaviourEx, m_uiBattleLog, m_turnWheel, m_turnFlashRoot, m_boardRoom, m_txtTurn, m_txtRound,
               m_btnTurnPrev, m_btnTurnNext, m_btnRoundPrev, m_btnRoundNext, m_btnSkip, m_tglPause, m_btnPlaySpeed,
               m_leftTeamDeck, m_rightTeamDeck)
  SCENE_HANDLERS(OnTogglePause, OnClickPrevRound, OnClickNextRound, OnClickPrevTurn, OnClickNextTurn, OnClickSkip)
};
