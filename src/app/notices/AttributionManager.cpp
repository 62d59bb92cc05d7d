#include "app/notices/AttributionManager.h"

#include "platform/device/Device.h"

REGISTER_SCENE_CLASS(AttributionManager)

void AttributionManager::Awake() {
  BehaviourExSingleton::Awake();
  Device::Current().StartAttribution(m_developerKey, Device::Current().PackageId());
}

void AttributionManager::Send(const std::string& event, const std::map<std::string, std::string>& values) {
  if (instance()) Device::Current().SendAttributionEvent(event, values);
}

void AttributionManager::CreateAccountEvent() {
  Send("complete_registration");
}
void AttributionManager::LoginEvent() {
  Send("login");
}
void AttributionManager::LevelUpEvent(const std::string& level) {
  Send("level_achieved", {{"level", level}});
}
void AttributionManager::TutorialCompleteEvent(const std::string& naviName) {
  Send("tutorial_completion", {{"content_id", naviName}});
}
void AttributionManager::MissionCompleteEvent() {
  Send("achievement_unlocked");
}
void AttributionManager::PushOpendEvent() {
  Send("opened_from_push_notification");
}
