#include "server/war/WarGrades.h"

#include <algorithm>
#include <functional>

#include "data/ItemTables.h"
#include "data/WarRankTables.h"
#include "server/Member.h"
#include "server/neighbours/Neighbour.h"

namespace {
constexpr int c_ranked = MasterTable_WarRank::GetWarGradeRanking();
constexpr size_t c_places[] = {30, 10, 3};  // for each grade above it
}  // namespace

const WarGrades::Best& WarGrades::FindBest() const {
  if (m_best) return *m_best;
  std::vector<int> points;
  for (const Neighbour& each : Neighbour::All()) points.push_back(each.warPoint);
  const MasterData_Item* item = MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::War);
  for (const auto& [count] : m_db.All<int>(
           "SELECT count FROM item WHERE pid = ? AND pid IN (33, 34) AND count > 0 ORDER BY count DESC LIMIT ?",
           item ? item->PID : 0, c_places[0]))
    points.push_back(count);
  std::ranges::sort(points, std::greater());
  const MasterData_WarRank* ranked = MasterTable_WarRank::GetData(c_ranked);
  Best& best = m_best.emplace();
  for (size_t i = 0; i < best.size(); ++i)
    best[i] = std::max(points.size() < c_places[i] ? 0 : points[c_places[i] - 1], ranked ? ranked->reqRankPoint : 0);
  return best;
}

uint8_t WarGrades::Of(int points) const {
  const MasterData_WarRank* reached = MasterTable_WarRank::GetRankDataByRankPoint(points);
  if (!reached || reached->PID < c_ranked) return static_cast<uint8_t>(reached ? reached->PID : 1);
  const auto above = std::ranges::count_if(FindBest(), [=](int least) { return points >= least; });
  return static_cast<uint8_t>(c_ranked + above);
}

int WarGrades::PointsFor(int grade) const {
  if (grade > c_ranked) return FindBest().at(static_cast<size_t>(grade - c_ranked - 1));
  const MasterData_WarRank* row = MasterTable_WarRank::GetData(grade);
  return row ? row->reqRankPoint : 0;
}

uint8_t WarGrades::Tell(const Member& member, uint8_t grade) {
  const auto before = member.db.Get<uint8_t>("SELECT war_grade FROM player WHERE no = ?", member.no);
  if (before != grade) member.db.Do("UPDATE player SET war_grade = ? WHERE no = ?", grade, member.no);
  return before ? before : grade;
}
void WarGrades::TellHigher(const Member& member, uint8_t grade) {
  member.db.Do("UPDATE player SET war_grade = ?1 WHERE no = ?2 AND war_grade < ?1", grade, member.no);
}
