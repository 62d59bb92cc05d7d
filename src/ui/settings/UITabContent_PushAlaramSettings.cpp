#include "ui/settings/UITabContent_PushAlaramSettings.h"

#include "app/notices/BarqueNotification.h"
#include "platform/ui/Toggle.h"

REGISTER_SCENE_CLASS(UITabContent_PushAlaramSettings)

namespace {
template <class Kind>
void SetUp(const std::vector<Ref<Toggle>>& toggles) {
  for (size_t i = 0; i < toggles.size(); ++i) {
    if (!toggles[i]) continue;
    const auto kind = static_cast<Kind>(i);
    toggles[i]->SetOn(BarqueNotification::GetActiveNotification(kind));
    toggles[i]->onValueChanged.Add([kind](bool isOn) { BarqueNotification::SetActiveNotification(kind, isOn); });
  }
}
}  // namespace

void UITabContent_PushAlaramSettings::Awake() {
  UITabContent::Awake();
  SetUp<BarqueNotification::NotificationTimeType>(m_tglTimes);
  SetUp<BarqueNotification::NotificationContentType>(m_tglContents);
}
