#pragma once

#include <string>

#include "app/guide/GuidedScenes.h"
#include "data/NavigationTable.h"
#include "framework/tutorial/NavigationSystemBase.h"

// The game's tutorials, step by step from their table: somebody explains, a finger shows what to press, and whoever has
// been through one isn't shown it again. Which ones are left, and what is left of the one that runs, the account keeps.
//
// A tutorial begins when a window with its tag opens, and each step waits for something: a press, a window, a moment in
// a story or a battle, or for a window to call ForceNextStep. Whoever goes his own way is let go, and may begin anew.
class NavigationSystem : public NavigationSystemBase {
 public:
  bool isPlayingNavi() const override;
  int currnetNaviPID() const override;
  int currentNaviStep() const override;
  // Those of a new player, whose page has to do something for them on the way. One that the table doesn't have is over
  // at once.
  void StartTutorial(int eMakeAccountStep, Action onStepNaviEvent, Action onFinishNaviEvent) override;
  bool ObserveChangeWindow(int winTag) override;
  bool CheckWindowEvent(int uiTag) override;
  bool CheckInGameEvent(int currTurn, int actCardPID, int resultIdx) override;
  void ForceNextStep() override;
  void Release() override;

  static void NotifyInGameManagerActive(IGuidedBattle& battle, bool isActive);
  // What the tutorial that runs has led to is done: the server counts it, and gives what there is for it.
  static void Send_Req_Navigation_Complete();

 private:
  using StepData = MasterData_NavigationData;

  static constexpr auto c_inGame = static_cast<int>(EWINDOW_TAG::IN_GAME);

  // Each answers whether a step was played.
  bool CheckStartNaviEvent();
  bool CheckCurNaviEvent();
  bool StartNavigation();
  bool PlayStep();

  bool IsPointing() const;
  bool HasStrayed(int winTag);

  void CheckNextNaviEvent();
  void CheckScenarioEvent();
  void CheckInGameEvent();

  void SetPickingObject(VTObjectTag& tag, int index);
  void SetPickingButton(VTObjectTag& tag);
  void SetDirectType(const StepData& step);
  void PlayScenario(const std::string& scenarioPID);
  void FocusCard(int cardPID);
  void SelectWarIsland(int island);
  void OnWarIslandSelected();

  void PauseNavi();
  void DisableNaviObject();
  void EndStep();
  void LetGo();
  void CloseNavigation();

  Ref<IGuidedBattle> m_inGameBattleManager;
  Ref<VTObjectTag> m_currentFocusVTObject;
  int m_uiTag = static_cast<int>(EWINDOW_TAG::MAX);  // of the window where the player is
  bool m_isPausing = false;                          // until somebody calls ForceNextStep
  bool m_isAway = false;                             // he has left where the tutorial began
  int m_curFocusCardPID = -1;
  std::string m_playingScenarioPID;
};
