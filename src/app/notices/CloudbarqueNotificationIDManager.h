#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "util/DateTime.h"

// The numbers of those notifications that there may be any number of, one list for each player on this device. Until it
// is known who plays there is none, and nothing is written.
class CloudbarqueNotificationIDManager {
 public:
  static constexpr int c_none = -1;
  static constexpr int c_firstID = 10'000;  // below are those of strength and war

  // What it is about: its kind, and within that whatever tells one from another.
  struct Subject {
    int32_t type = 0;  // BarqueNotification::NotificationContentType
    int64_t uniqueID = 0;
    int32_t subID = 0;
    friend bool operator==(const Subject&, const Subject&) = default;
  };

  // None when the same is already to come, at that time or later. An earlier one gives way.
  int RegistNotificationID(const Subject& subject, DateTime fireTime);
  int GetNotificationID(const Subject& subject);
  std::vector<int> GetNotificationIDs(int32_t type);
  void RemoveNotification(int id);

  // Writes the list when it has changed.
  void Save();

 private:
  struct Notification {
    Subject subject;
    DateTime fireTime;  // local
  };

  void Load();  // that of whoever plays now

  int64_t m_userNo = 0;  // whose list it is
  std::map<int, Notification> m_dicNotification;
  bool m_isChanged = false;
};
