/*
 * Finds the rows for a war grade, for points or decks that a player has, and for the dialogs of
 * his country. Most searches rely on the order of the rows: they take the last one reached, so a
 * row out of place changes the answer.
 */
#include "data/WarRankTables.h"

#include <algorithm>

void MasterTable_WarRank::onLoadTableDone() {
  MasterTableIntKey::onLoadTableDone();
  m_maxWarRank = GetLastKey();
}

int MasterTable_WarRank::maxWarRank() {
  // 0 as long as there is no table.
  return instance() ? static_cast<const MasterTable_WarRank*>(instance())->m_maxWarRank : 0;
}

const MasterData_WarRank* MasterTable_WarRank::GetRankData(int k) {
  const MasterData_WarRank* rank = GetData(k);
  // An unknown grade is treated as grade 1.
  return rank ? rank : GetData(1);
}

namespace {
// Grades stand in their order: the last one before the first that is out of reach.
template <class IsReached>
const MasterData_WarRank* FindReached(IsReached isReached) {
  const auto ranks = MasterTable_WarRank::GetAsDataList();
  // Stops at the first failure, even if later rows would pass. With deckQty 1, 2 and 4, a count of
  // 3 fails at the third row and gives the second.
  const auto end = std::ranges::find_if_not(ranks, isReached);
  return end == ranks.begin() ? nullptr : *std::prev(end);
}
}  // namespace

const MasterData_WarRank* MasterTable_WarRank::GetRankDataByRankPoint(int rankPiont) {
  return FindReached([&](const MasterData_WarRank* rank) {
    // Points alone are not enough: GetWarGradeRanking() caps the grade as well.
    return rank->reqRankPoint <= rankPiont && rank->PID <= GetWarGradeRanking();
  });
}

int MasterTable_WarRank::GetWarGradeByDeckCount(int cntDeck) {
  const MasterData_WarRank* rank =
      FindReached([&](const MasterData_WarRank* each) { return each->deckQty <= cntDeck; });
  return rank ? rank->PID : 1;
}

int MasterTable_WarRank::GetDeckCount(int warGrade) {
  const MasterData_WarRank* rank = GetData(warGrade);
  return rank ? rank->deckQty : 0;
}

std::string MasterData_WarRankUp::GetScenarioTableName(uint8_t country) const {
  // Countries count from 1, the vector from 0.
  return country >= 1 && country <= scenarioTables.size() ? scenarioTables[country - 1U] : "";
}

const MasterData_WarRankUp* MasterTable_WarRankUp::GetRankUpData(int curRank) {
  // The lower bound is excluded: rankMin 3 and rankMax 5 match grades 4 and 5.
  const auto rows =
      GetAsDataList([&](const MasterData_WarRankUp& row) { return row.rankMin < curRank && curRank <= row.rankMax; });
  return rows.empty() ? nullptr : rows.front();
}

const MasterData_WarStartDialog* MasterTable_WarStartDialog::GetData(int countryPID, int userGrade) {
  // The last match wins, so a country's rows must stand by rising userGrade.
  const auto rows = GetAsDataList([&](const MasterData_WarStartDialog& dialog) {
    return dialog.countryPID == countryPID && dialog.userGrade <= userGrade;
  });
  return rows.empty() ? nullptr : rows.back();
}

const MasterData_WarResultDialog* MasterTable_WarResultDialog::GetData(int countryPID, uint8_t warRank, int userGrade) {
  const auto rows = GetAsDataList([&](const MasterData_WarResultDialog& dialog) {
    return dialog.countryPID == countryPID && dialog.warRank == warRank && dialog.userGrade <= userGrade;
  });
  return rows.empty() ? nullptr : rows.back();
}
