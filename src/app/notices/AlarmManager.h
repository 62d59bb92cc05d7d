#pragma once

#include <vector>

#include "model/account/ModelContext.h"
#include "net/links/LinkContext.h"
#include "util/EnumNames.h"
#include "util/Singleton.h"

class AlarmBase;

// What this device itself marks as new; the rest comes from the server, as EALARM.
enum class EALARM_LOCAL { EALARM_CHAT_NORMAL = 1, EALARM_CHAT_UNION, EALARM_CHAT_WAR, EALARM_CHAT_TEAM_WAR };
ENUM_NAMES(EALARM_LOCAL, EALARM_CHAT_NORMAL, EALARM_CHAT_UNION, EALARM_CHAT_WAR, EALARM_CHAT_TEAM_WAR)

// What waits for the player: mails, a war, news of his friends. All badges that are on the screen follow it.
class AlarmManager : public SingletonT<AlarmManager> {
 public:
  // Alarm n is bit n - 1.
  static constexpr int BitOf(int alarmID) { return static_cast<int>(1u << ((alarmID - 1) & 31)); }

  static void SetAlarm(int alarmBits, bool isLocal);
  static void AddAlarm(int alarmBits, bool isLocal);
  static void RemoveAlarm(int alarmBits, bool isLocal);
  static bool GetAlarm(int alarmID);  // of EALARM
  static bool GetAlarm_Local(EALARM_LOCAL alarmID);

  // From badges as they appear and go. They are told at once.
  static void NotifyEnableAlarmObject(AlarmBase& badge);
  static void NotifyDisableAlarmObject(AlarmBase& badge);

 private:
  // What the account and the link to the game server know of it.
  struct Board final : BadgeBoard, BadgeContext {
    bool GetAlarm(int alarmID) const override { return AlarmManager::GetAlarm(alarmID); }
    void AddAlarm(int alarmBits) override { AlarmManager::AddAlarm(alarmBits, true); }
    void RemoveAlarm(int alarmBits) override { AlarmManager::RemoveAlarm(alarmBits, true); }
    void SetServerAlarm(int32_t alarmBits) override { AlarmManager::SetAlarm(alarmBits, false); }
  };

  int& Bits(bool isLocal) { return isLocal ? m_localAlarmBit : m_alarmBit; }

  int m_alarmBit = 0, m_localAlarmBit = 0;
  std::vector<Ref<AlarmBase>> m_badges;
  Board m_board;
};
