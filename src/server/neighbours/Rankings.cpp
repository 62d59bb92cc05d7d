#include "server/neighbours/Rankings.h"

#include <algorithm>
#include <functional>

#include "data/LevelTables.h"
#include "net/records/Ranking.h"
#include "server/Answers.h"
#include "server/Member.h"
#include "server/neighbours/Neighbour.h"
#include "server/neighbours/Somebody.h"
#include "server/unions/Unions.h"
#include "server/war/WarGrades.h"

// Rankings tell who is best, not where each of a hundred thousand stands: whoever is too far down has no place.

namespace {
constexpr int c_listed = 300;
constexpr int c_lookedAt = 600;  // of the best accounts, when only one nation is asked for
constexpr int c_counted = 10'000;

struct Kind {
  Item::eTypeSub_Exp exp;
  int Neighbour::* points;
  int (*level)(const WarGrades& grades, int points);
};
const Kind& KindOf(int type) {
  static const Kind c_arena{Item::eTypeSub_Exp::Battle, &Neighbour::battlePoint,
                            [](const WarGrades&, int points) { return Somebody{.battlePoint = points}.BattleLevel(); }};
  static const Kind c_war{Item::eTypeSub_Exp::War, &Neighbour::warPoint,
                          [](const WarGrades& grades, int points) { return int{grades.Of(points)}; }};
  return type == ERANK_ARENA ? c_arena : c_war;
}

std::vector<TRank> Players(const Member& member, const Kind& kind, uint8_t country) {
  std::vector<TRank> all;
  const MasterData_Item* item = MasterTable_Item::GetExpItem(kind.exp);
  for (auto& [no, name, his, points] : member.db.All<int64_t, std::string, uint8_t, int>(
           "SELECT no, name, country, count FROM (SELECT player, count FROM item WHERE pid = ?1 AND pid IN (33, 34) "
           "AND count > 0 ORDER BY count DESC LIMIT ?2) JOIN player ON no = player WHERE ?3 IN (0, country)",
           item ? item->PID : 0, country ? c_lookedAt : c_listed, country))
    all.push_back({.lUserNo = no, .strRankName = std::move(name), .iRank_Point = points, .byCountry = his});
  for (Neighbour& each : Neighbour::All())
    if (each.*kind.points > 0 && (!country || each.country == country))
      all.push_back({.lUserNo = each.no,
                     .strRankName = std::move(each.name),
                     .iRank_Point = each.*kind.points,
                     .byCountry = each.country});
  const WarGrades grades(member.db);
  for (TRank& each : all) each.iLevel = kind.level(grades, each.iRank_Point);
  return all;
}

// At most the best of them, of one nation or all, or a single one.
std::vector<TRank> FindUnions(Database& db, const std::string& which, int64_t subject) {
  std::vector<TRank> all;
  for (auto& [no, name, country, exp, emblem] : db.All<int64_t, std::string, uint8_t, int, int>(
           "SELECT no, name, country, exp, emblem FROM unions WHERE " + which + " ORDER BY exp DESC LIMIT ?2", subject,
           c_listed)) {
    const auto* level = MasterTable_UnionLevel::GetLevelData(exp);
    all.push_back({.lUserNo = no,
                   .iLevel = level ? level->level() : 0,
                   .strRankName = std::move(name),
                   .iRank_Point = exp,
                   .byCountry = country,
                   .iCommonValue = emblem});
  }
  return all;
}

// Whoever has as much as somebody else stands where he stands.
void Number(std::vector<TRank>& all) {
  std::ranges::stable_sort(all, std::greater(), &TRank::iRank_Point);
  if (all.size() > c_listed) all.resize(c_listed);
  for (size_t i = 0; i < all.size(); ++i)
    all[i].iRank = i && all[i].iRank_Point == all[i - 1].iRank_Point ? all[i - 1].iRank : static_cast<int32_t>(i + 1);
}

int PlaceOf(const Member& member, const Kind& kind, int points) {
  if (points < 1) return 0;
  const MasterData_Item* item = MasterTable_Item::GetExpItem(kind.exp);
  const int above = member.db.Get<int>(
      "SELECT count(*) FROM (SELECT 1 FROM item WHERE pid = ?1 AND pid IN (33, 34) AND count > ?2 LIMIT ?3)",
      item ? item->PID : 0, points, c_counted);
  if (above == c_counted) return 0;
  return 1 + above + static_cast<int>(std::ranges::count_if(Neighbour::All(), [&](const Neighbour& each) {
           return each.*kind.points > points;
         }));
}
}  // namespace

int Rankings::PlaceOfUnion(Database& database, int64_t no) {
  const auto exp = database.Get<int>("SELECT exp FROM unions WHERE no = ?", no);
  const auto above =
      database.Get<int>("SELECT count(*) FROM (SELECT 1 FROM unions WHERE exp > ? LIMIT ?)", exp, c_counted);
  return exp > 0 && above < c_counted ? above + 1 : 0;
}

void Answer(Member& member, const Req_Rank& request, Rpy_Rank& reply) {
  reply.byRankType = request.byRankType;
  if (request.byRankType == ERANK_UNION) {
    const int64_t no = Unions::Of(member.db, member.no);
    reply.lst_rank =
        FindUnions(member.db, request.byCountry ? "exp > 0 AND country = ?1" : "exp > 0 AND ?1 = 0", request.byCountry);
    for (TRank& mine : FindUnions(member.db, "no = ?1", no)) reply.tMyRank = std::move(mine);
    reply.tMyRank.iRank = Rankings::PlaceOfUnion(member.db, no);
  } else {
    const Kind& kind = KindOf(request.byRankType);
    const Somebody he = Somebody::Find(member, member.no);
    const int points = member.HaveOf(kind.exp);
    reply.lst_rank = Players(member, kind, request.byCountry);
    reply.tMyRank = {.iRank = PlaceOf(member, kind, points),
                     .lUserNo = he.no,
                     .iLevel = kind.level(WarGrades(member.db), points),
                     .strRankName = he.name,
                     .iRank_Point = points,
                     .byCountry = he.country};
  }
  Number(reply.lst_rank);
  if (request.byCountry) {  // whoever belongs to another has no place there
    const auto listed = std::ranges::find(reply.lst_rank, reply.tMyRank.lUserNo, &TRank::lUserNo);
    reply.tMyRank.iRank = listed == reply.lst_rank.end() ? 0 : listed->iRank;
  }
}
