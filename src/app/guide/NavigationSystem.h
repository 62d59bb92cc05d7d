#pragma once

#include "framework/tutorial/NavigationSystemBase.h"

// The game's tutorials, step by step from their table.
class NavigationSystem : public NavigationSystemBase {
 public:
  bool isPlayingNavi() const override { return false; }
  int currnetNaviPID() const override { return -1; }
  int currentNaviStep() const override { return -1; }
  void StartTutorial(int /*eMakeAccountStep*/, Action /*onStepNaviEvent*/, Action /*onFinishNaviEvent*/) override {}
  bool ObserveChangeWindow(int /*winTag*/) override { return false; }
  bool CheckWindowEvent(int /*uiTag*/) override { return false; }
  bool CheckInGameEvent(int /*currTurn*/, int /*actCardPID*/, int /*resultIdx*/) override { return false; }
  void ForceNextStep() override {}

  // The tutorial that runs has been played to its end.
  static void Send_Req_Navigation_Complete() {}
};
