#pragma once

#include "framework/controls/UITab.h"
#include "platform/ui/Forward.h"

// What the player hears of while he is away, and at what time of day.
class UITabContent_PushAlaramSettings : public UITabContent {
 public:
  void Awake() override;

 private:
  std::vector<Ref<Toggle>> m_tglTimes;     // by BarqueNotification::NotificationTimeType
  std::vector<Ref<Toggle>> m_tglContents;  // by BarqueNotification::NotificationContentType
  SCENE_FIELDS(UITabContent, m_tglTimes, m_tglContents)
};
