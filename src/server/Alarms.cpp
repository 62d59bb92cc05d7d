#include "server/Alarms.h"

#include "net/records/Common.h"

int32_t AlarmsOf(Database& database, int64_t playerNo) {
  int32_t alarms = 0;
  if (database.First<int>("SELECT 1 FROM mail WHERE player = ? AND is_received = 0 LIMIT 1", playerNo))
    alarms |= 1 << (EALARM_MAIL - 1);
  return alarms;
}
