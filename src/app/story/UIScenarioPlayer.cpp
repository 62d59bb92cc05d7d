#include "app/story/UIScenarioPlayer.h"

REGISTER_SCENE_CLASS(UIScenarioPlayer)

void UIScenarioPlayer::OpenScenarioPlayer(const std::string&, bool, Action, Action onClose) {
  onClose();
}
void UIScenarioPlayer::OpenScenarioPlayer(const MasterData_Scenario*, bool, Action, Action onClose) {
  onClose();
}
bool UIScenarioPlayer::isPlayingScenario() {
  return false;
}
int UIScenarioPlayer::currentStepIndex() {
  return -1;
}
std::string UIScenarioPlayer::currentScenarioPID() {
  return {};
}
void UIScenarioPlayer::ForceNextStep() {}
bool UIScenarioPlayer::RestoreBGM() {
  return false;
}
void UIScenarioPlayer::SetBackgroundAlpha(float) {}
void UIScenarioPlayer::SetTutoCardName(int, int) {}
void UIScenarioPlayer::AddCloseEvent(Action) {}
