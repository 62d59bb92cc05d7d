#include "server/Alarms.h"

#include <algorithm>

#include "net/records/Common.h"
#include "server/Member.h"
#include "server/daily/Attendance.h"
#include "server/daily/Events.h"
#include "server/daily/Missions.h"
#include "server/daily/Quests.h"
#include "server/neighbours/Friends.h"
#include "server/unions/Unions.h"
#include "server/war/War.h"

namespace {
bool HasMail(const Member& member) {
  return member.db.Get<bool>("SELECT 1 FROM mail WHERE player = ? AND is_received = 0 LIMIT 1", member.no);
}

template <EDEF_WAR_STATE state>
bool HasWar(const Member& member) {
  return std::ranges::any_of(War::Of(member.db, member.no),
                             [&](const War& war) { return war.StateFor(WarPlayer{}, member.now) == state; });
}

// A badge shows as long as this is true. They are asked again with each reply after a change, so they must be quick.
struct {
  EALARM alarm;
  bool (*isUp)(const Member& member);
} constexpr c_alarms[] = {
    {EALARM_MAIL, HasMail},
    {EALARM_WAR_PLAYING, HasWar<EWAR_PLAYING>},
    {EALARM_WAR_COUNTING_RESULTS, HasWar<EWAR_COUNTING_RESULTS>},
    {EALARM_RESULT_MAINTAIN, HasWar<EWAR_RESULT_MAINTAIN>},
    {EALARM_UNION, Unions::HasNews},
    {EALARM_MISSION, [](const Member& member) { return Quests(member).HasReward(); }},
    {EALARM_EVENT, LiveEvent::HasReward},
    {EALARM_ATTENDANCE, [](const Member& member) { return !Attendance::HasComeToday(member); }},
    {EALARM_PANEL_MISSION, Missions::HasReward},
    {EALARM_FRIEND, Friends::HasRequest},
    {EALARM_FRIEND_NEW, Friends::HasNewFriend},
};
}  // namespace

int32_t AlarmsOf(const Member& member) {
  int32_t alarms = 0;
  for (const auto& [alarm, isUp] : c_alarms)
    if (isUp(member)) alarms |= 1 << (alarm - 1);
  return alarms;
}
