#include "app/notices/PlatformMobileNotification.h"

#include "platform/assets/Preferences.h"
#include "platform/device/Device.h"
#include "util/Clock.h"
#include "util/Format.h"

namespace {
constexpr const char* c_channelID = "AndroidNotificationChannel";

void Remember(int id, DateTime fireTime) {
  Preferences::Current().SetString(Format("Notification_{0}", id), Format("{0}", fireTime));
}
}  // namespace

void PlatformMobileNotification::RegisterChannel() {
  Device& device = Device::Current();
  if (device.HasNotificationChannel(c_channelID)) return;
  device.RegisterNotificationChannel(
      {.id = c_channelID, .name = "Default Channel", .description = "Generic notifications", .isImportant = true});
}

void PlatformMobileNotification::SendNotification(int id, const std::string& title, const std::string& text,
                                                  DateTime fireTime) {
  Device::Current().Schedule(
      {.id = id, .title = title, .text = text, .fireTime = fireTime, .icon = "icon_small", .channel = c_channelID});
  Remember(id, fireTime);
}

void PlatformMobileNotification::CancelNotification(int id) {
  if (!GetFireTime(id)) return;
  Device::Current().CancelNotification(id);
  Remember(id, {});
}

std::optional<DateTime> PlatformMobileNotification::GetFireTime(int id) {
  const auto time = DateTime::Parse(Preferences::Current().GetString(Format("Notification_{0}", id)));
  return time && time->ticks > Clock::LocalNow() ? time : std::nullopt;
}
