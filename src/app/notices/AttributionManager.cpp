#include "app/notices/AttributionManager.h"

REGISTER_SCENE_CLASS(AttributionManager)

void AttributionManager::CreateAccountEvent() {}
void AttributionManager::LoginEvent() {}
void AttributionManager::LevelUpEvent(const std::string&) {}
void AttributionManager::TutorialCompleteEvent(const std::string&) {}
void AttributionManager::MissionCompleteEvent() {}
void AttributionManager::PushOpendEvent() {}
