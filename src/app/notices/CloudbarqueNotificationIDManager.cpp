#include "app/notices/CloudbarqueNotificationIDManager.h"

#include <algorithm>
#include <filesystem>

#include "app/notices/PlatformMobileNotification.h"
#include "framework/base/CommonUtil.h"
#include "model/account/UserData_Account.h"
#include "util/Clock.h"
#include "util/Log.h"

namespace {
constexpr const char* c_json_dir_path = "Notify";
constexpr const char* c_json_file_name = "NoticationData.json";

// As the file has it.
struct NotificationEntry {
  int32_t notificationID = 0, notificationType = 0;
  int64_t uniqueID = 0;
  int32_t subID = 0;
  std::string fireTime;
  FIELDS(notificationID, notificationType, uniqueID, subID, fireTime)
};
struct NotificationList {
  std::vector<NotificationEntry> m_lstNotification;
  FIELDS(m_lstNotification)
};

std::filesystem::path FileOf(int64_t userNo) {
  return std::filesystem::path(CommonUtil::GetDataPath()) / c_json_dir_path /
         Format("{0}_{1}", userNo, c_json_file_name);
}

bool HasFired(DateTime fireTime) {
  return fireTime.ticks <= Clock::LocalNow();
}
}  // namespace

void CloudbarqueNotificationIDManager::Load() {
  if (m_userNo == UserData_Account::userNo()) return;
  Save();
  m_userNo = UserData_Account::userNo();
  m_dicNotification.clear();
  if (m_userNo <= 0) return;
  Guarded("reading which notifications are to come", [this] {
    const auto list = CommonUtil::LoadFromJsonFile<NotificationList>(FileOf(m_userNo));
    for (const NotificationEntry& each : list ? list->m_lstNotification : std::vector<NotificationEntry>()) {
      const auto fireTime = DateTime::Parse(each.fireTime);
      if (each.notificationID >= c_firstID && fireTime && !HasFired(*fireTime))
        m_dicNotification[each.notificationID] = {{each.notificationType, each.uniqueID, each.subID}, *fireTime};
    }
  });
}

void CloudbarqueNotificationIDManager::Save() {
  if (!m_isChanged) return;
  m_isChanged = false;
  NotificationList list;
  for (const auto& [id, each] : m_dicNotification)
    list.m_lstNotification.push_back({id, each.subject.type, each.subject.uniqueID, each.subject.subID,
                                      Format("{0:yyyy-MM-dd HH:mm:ss}", each.fireTime)});
  Guarded("keeping which notifications are to come", [&] { CommonUtil::SaveToJsonFile(list, FileOf(m_userNo)); });
}

int CloudbarqueNotificationIDManager::GetNotificationID(const Subject& subject) {
  Load();
  const auto found =
      std::ranges::find_if(m_dicNotification, [&](const auto& e) { return e.second.subject == subject; });
  return found == m_dicNotification.end() ? c_none : found->first;
}

int CloudbarqueNotificationIDManager::RegistNotificationID(const Subject& subject, DateTime fireTime) {
  const int known = GetNotificationID(subject);
  if (m_userNo <= 0) return c_none;
  if (known != c_none) {
    const DateTime knownTime = m_dicNotification[known].fireTime;
    if (!HasFired(knownTime) && knownTime >= fireTime) return c_none;
    m_dicNotification.erase(known);
  }
  std::erase_if(m_dicNotification, [](const auto& each) { return HasFired(each.second.fireTime); });
  int id = c_firstID;
  while (m_dicNotification.contains(id) || PlatformMobileNotification::GetFireTime(id)) ++id;  // others play here, too
  m_dicNotification[id] = {subject, fireTime};
  m_isChanged = true;
  return id;
}

std::vector<int> CloudbarqueNotificationIDManager::GetNotificationIDs(int32_t type) {
  Load();
  std::vector<int> ids;
  for (const auto& [id, each] : m_dicNotification)
    if (each.subject.type == type) ids.push_back(id);
  return ids;
}

void CloudbarqueNotificationIDManager::RemoveNotification(int id) {
  Load();
  if (m_dicNotification.erase(id)) m_isChanged = true;
}
