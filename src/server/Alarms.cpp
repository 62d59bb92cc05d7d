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
int64_t LastMail(const Member& member) {
  return member.db.Get<int64_t>("SELECT max(uid) FROM mail WHERE player = ? AND is_received = 0", member.no);
}

template <EDEF_WAR_STATE state>
bool HasWar(const Member& member) {
  return std::ranges::any_of(War::Of(member.db, member.no),
                             [&](const War& war) { return war.StateFor(WarPlayer{}, member.now) == state; });
}

// A badge shows unless this is 0. Where others add to what is there, it is the number of what came last. They are asked
// again with each reply after a change, so they must be quick.
const struct {
  EALARM alarm;
  std::function<int64_t(const Member& member)> last;
} c_alarms[] = {
    {EALARM_MAIL, LastMail},
    {EALARM_WAR_PLAYING, HasWar<EWAR_PLAYING>},
    {EALARM_WAR_COUNTING_RESULTS, HasWar<EWAR_COUNTING_RESULTS>},
    {EALARM_RESULT_MAINTAIN, HasWar<EWAR_RESULT_MAINTAIN>},
    {EALARM_UNION, Unions::LastNews},
    {EALARM_MISSION, [](const Member& member) { return Quests(member).HasReward(); }},
    {EALARM_EVENT, LiveEvent::HasReward},
    {EALARM_ATTENDANCE, [](const Member& member) { return !Attendance::HasComeToday(member); }},
    {EALARM_PANEL_MISSION, Missions::HasReward},
    {EALARM_FRIEND, Friends::LastRequest},
    {EALARM_FRIEND_NEW, Friends::LastNewFriend},
};
}  // namespace

void Alarms::Look(const Member& member) {
  m_bits = 0;
  for (const auto& [alarm, last] : c_alarms) {
    const int32_t bit = 1 << (alarm - 1);
    const int64_t now = last(member), before = std::exchange(m_last[alarm], now);
    if (now) m_bits |= bit;
    if (before && now > before) m_more |= bit;
  }
}
