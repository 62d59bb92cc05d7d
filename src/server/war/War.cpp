#include "server/war/War.h"

#include <algorithm>

#include "data/RivalTable.h"
#include "framework/base/TimeUtil.h"
#include "server/ChatDesk.h"
#include "server/Member.h"
#include "server/neighbours/Neighbour.h"

namespace {
constexpr int64_t c_kept = 3600;   // seconds in which players who have their reward can still look at a war
constexpr int64_t c_counting = 3;  // seconds until a player asks again for the result

std::optional<War> FromRow(const std::optional<std::tuple<int64_t, int, int64_t, int64_t, int64_t>>& row) {
  if (!row) return std::nullopt;
  const auto& [uid, plan, opens, begins, clock] = *row;
  return War{uid, plan, opens, begins, clock};
}

void ForgetOldOnes(Database& db, int64_t now) {
  for (const auto& [uid] :
       db.All<int64_t>("SELECT uid FROM war WHERE begins > 0 AND clock = 0 AND begins < ? "
                       "AND NOT EXISTS(SELECT 1 FROM war_player WHERE war = uid AND NOT has_reward)",
                       now - c_kept))
    War::Forget(db, uid);
}

// The last one first.
std::vector<War> AllOf(const Member& member, EDEF_WAR_TYPE type) {
  std::vector<War> all;
  for (const auto& [uid, plan] : member.db.All<int64_t, int>("SELECT uid, plan FROM war ORDER BY uid DESC"))
    if (const auto* row = MasterTable_WarPlan::GetData(plan); row && row->type == type)
      all.push_back(War::Get(member, uid));
  return all;
}

// After the last plan of this kind comes the first.
int PlanAfter(int last, EDEF_WAR_TYPE type) {
  const auto plans =
      MasterTable_WarPlan::GetAsDataList([=](const MasterData_WarPlan& row) { return row.type == type; });
  if (plans.empty()) Refuse(EWAR_RESULT_INVALID_MASTER_INFO);
  const auto found = std::ranges::find(plans, last, &MasterData_WarPlan::PID);
  const auto next = found == plans.end() ? found : found + 1;
  return (next == plans.end() ? plans.front() : *next)->PID;
}

std::string AsText(int64_t moment) {
  std::string text;
  AppendDate(text, TimeUtil::UNIXtoDateTime(moment), "yyyy-MM-dd HH:mm");
  return text;
}
}  // namespace

std::optional<WarPlayer> WarPlayer::Find(Database& database, int64_t war, int64_t player) {
  const auto row =
      database.First<int, bool>("SELECT side, has_reward FROM war_player WHERE war = ? AND player = ?", war, player);
  return row ? std::optional(WarPlayer{war, player, std::get<0>(*row), std::get<1>(*row)}) : std::nullopt;
}
WarPlayer WarPlayer::Get(const Member& member, int64_t war) {
  const auto found = Find(member.db, war, member.no);
  if (!found) Refuse(EWAR_RESULT_NOT_JOIN);
  return *found;
}
void WarPlayer::Store(Database& database) const {
  database.Do("INSERT OR REPLACE INTO war_player(war, player, side, has_reward) VALUES(?, ?, ?, ?)", war, player, side,
              hasReward);
}

std::optional<War> War::Find(Database& database, int64_t uid) {
  return FromRow(database.First<int64_t, int, int64_t, int64_t, int64_t>(
      "SELECT uid, plan, opens, begins, clock FROM war WHERE uid = ?", uid));
}
War War::Get(const Member& member, int64_t uid) {
  const auto found = Find(member.db, uid);
  if (!found || !MasterTable_WarPlan::GetData(found->plan)) Refuse(EWAR_RESULT_INVALID_INFO);
  return *found;
}

std::vector<War> War::Of(Database& database, int64_t player) {
  std::vector<War> wars;
  for (const auto& [uid] :
       database.All<int64_t>("SELECT war FROM war_player WHERE player = ? AND NOT has_reward ORDER BY war", player))
    if (const auto war = Find(database, uid); war && MasterTable_WarPlan::GetData(war->plan)) wars.push_back(*war);
  return wars;
}

War War::Current(const Member& member, EDEF_WAR_TYPE type) {
  const std::vector<War> all = AllOf(member, type);
  const War last = all.empty() ? War() : all.front();
  if (last.uid && (!last.begins || last.IsGoingOn(member.now))) return last;
  ForgetOldOnes(member.db, member.now);
  for (const War& each : all)
    member.db.Do("DELETE FROM war WHERE uid = ? AND NOT EXISTS(SELECT 1 FROM war_player WHERE war = uid)", each.uid);
  War next{.plan = PlanAfter(last.plan, type)};
  next.opens = (last.uid ? std::min(last.Ends(), member.now) : 0) + next.Plan().early;
  member.db.Do("INSERT INTO war(plan, opens) VALUES(?, ?)", next.plan, next.opens);
  next.uid = member.db.LastId();
  return next;
}

void War::Forget(Database& database, int64_t uid) {
  database.Do("DELETE FROM war_fight WHERE battle IN (SELECT uid FROM war_battle WHERE war = ?)", uid);
  for (const char* table : {"war_deck", "war_battle", "war_base", "war_side", "war_player"})
    database.Do(std::string("DELETE FROM ") + table + " WHERE war = ?", uid);
  ChatDesk::ForgetWar(database, uid);
}

void War::Store(Database& database) const {
  database.Do("UPDATE war SET begins = ?, clock = ? WHERE uid = ?", begins, clock, uid);
}

const MasterData_WarPlan& War::Plan() const {
  const auto* row = MasterTable_WarPlan::GetData(plan);
  if (!row) Refuse(EWAR_RESULT_INVALID_MASTER_INFO);
  return *row;
}
const MasterData_War& War::Table() const {
  const auto* row = MasterTable_War::GetData(Plan().map);
  if (row && !row->m_masterWarBasePositionTable) MasterTable_War::LoadWarBasePositionTable();
  if (!row || !row->m_masterWarBasePositionTable) Refuse(EWAR_RESULT_INVALID_MASTER_INFO);
  return *row;
}
Crew::Rules War::Rules() const {
  return Crew::Within(Plan().Limits(), Plan().deckCost);
}

// Whoever has joined early fights early.
EDEF_WAR_STATE War::StateFor(const std::optional<WarPlayer>& player, int64_t now) const {
  if (IsOver()) return EWAR_RESULT_MAINTAIN;
  if (begins && now >= Ends()) return EWAR_COUNTING_RESULTS;
  return player || now >= opens ? EWAR_PLAYING : EWAR_NATION_MATCH_FIRST_JOIN;
}

int64_t War::RemainTime(EDEF_WAR_STATE state, int64_t now) const {
  const int64_t left = state == EWAR_RESULT_MAINTAIN           ? Ends() + c_resultsKept - now
                       : state == EWAR_NATION_MATCH_FIRST_JOIN ? opens - now
                       : state == EWAR_COUNTING_RESULTS        ? c_counting
                       : begins                                ? Ends() - now
                                                               : Table().warTime.process;
  return std::max<int64_t>(1, left);
}

// In a war of teams four neighbours who are about as good, one of each nation, are shared out anew.
int War::SideOf(const Neighbour& neighbour) const {
  if (IsOfNations()) return neighbour.country;
  const int64_t turn = (static_cast<int64_t>(MasterTable_Rival::Count()) - neighbour.strength) / c_sides + uid;
  return static_cast<int>(1 + (neighbour.country - 1 + turn) % c_sides);
}
std::vector<Neighbour> War::NeighboursOf(int side) const {
  std::vector<Neighbour> all = Neighbour::All();
  std::erase_if(all, [&](const Neighbour& each) { return SideOf(each) != side; });
  return all;
}

std::vector<int32_t> War::CountPlayers(Database& database) const {
  std::vector<int32_t> counts(c_sides);
  for (const Neighbour& each : Neighbour::All()) ++counts.at(static_cast<size_t>(SideOf(each) - 1));
  for (const auto& [side, count] :
       database.All<size_t, int32_t>("SELECT side, count(*) FROM war_player WHERE war = ? GROUP BY side", uid))
    counts.at(side - 1) += count;
  return counts;
}

TWarBase War::Describe(const Member& member) const {
  const auto player = WarPlayer::Find(member.db, uid, member.no);
  const MasterData_WarPlan& row = Plan();
  const EDEF_WAR_STATE state = StateFor(player, member.now);
  const int64_t from = begins ? begins : member.now, to = from + Table().warTime.process;
  TWarBase told{.lWarUID = uid,
                .strWarTitle = row.title,
                .strWarText = row.text,
                .strWarTableName = std::to_string(row.map),
                .byWarType = static_cast<uint8_t>(row.type),
                .iMaxJoinUserCount = Table().entryCount,
                .byWarState = static_cast<uint8_t>(state),
                .lRemainTime = RemainTime(state, member.now),
                .byImPossible_WarGrade_Min = row.gradeMin,
                .byImPossible_WarGrade_Max = row.gradeMax,
                .iImPossible_DeckCost = row.deckCost,
                .byUserJoin = player.has_value(),
                .byConsume_WarPower_Declare = row.declare,
                .byConsume_WarPower_Battle = row.join,
                .lWarCreateTime = from,
                .strWarStartTime = AsText(from),
                .strWarEndTime = AsText(to),
                .byRecvReward = player && player->hasReward,
                .lst_UserCountofJoinbyCountry = CountPlayers(member.db)};
  row.Limits().TellTo(told);
  return told;
}
