#include "app/notices/PushMessagingHook.h"

#include "platform/device/Device.h"

REGISTER_SCENE_CLASS(PushMessagingHook)

void PushMessagingHook::Awake() {
  BehaviourExSingleton::Awake();
  Device::Current().StartPushMessages({});
}
