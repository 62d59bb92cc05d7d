#pragma once

#include <string>

#include "framework/tutorial/DialogManager.h"
#include "util/Delegate.h"

class MasterData_Scenario;

// Shows a story: people on a stage, what they say, and what happens around them.
class UIScenarioPlayer : public NaviObject {
 public:
  // A story that doesn't exist is over at once.
  static void OpenScenarioPlayer(const std::string& pid, bool isHideSkipButton, Action onNextStep = {},
                                 Action onClose = {});
  static void OpenScenarioPlayer(const MasterData_Scenario* data, bool isHideSkipButton, Action onNextStep = {},
                                 Action onClose = {});
  static bool isPlayingScenario();
  static int currentStepIndex();  // -1 without a story
  static std::string currentScenarioPID();
  static void ForceNextStep();
  static bool RestoreBGM();  // false when the story has no music of its own
  static void SetBackgroundAlpha(float alpha);
  static void SetTutoCardName(int packPID, int cardPID);  // the cards that a new player has chosen: stories name them
  static void AddCloseEvent(Action onClose);

 private:
  SCENE_FIELDS(NaviObject)
};
