#pragma once

#include "framework/tables/MasterTableT.h"

// How far players have come in the war between nations, and what is told them on the way.

// A war grade; its key is the grade, from 1 up.
struct MasterData_WarRank : MasterDataIntKey {
  std::string nameString;
  int reqRankPoint = 0, nextReqRankPoint = 0;
  std::string iconName;
  int deckQty = 0;  // how many decks he may have, besides those he buys
  FIELDS_WITH_BASE(MasterDataIntKey, nameString, reqRankPoint, nextReqRankPoint, iconName, deckQty)
};
class MasterTable_WarRank : public MasterTableIntKey<MasterData_WarRank> {
  MASTER_TABLE(MasterTable_WarRank, "War_Rank_Table")

  static int maxWarRank();
  static bool IsRankMin(int rank) { return rank == 1; }
  static bool IsRankMax(int rank) { return rank == maxWarRank(); }
  // Points lead up to this grade; those above it are for the best, and the server gives them.
  static constexpr int GetWarGradeRanking() { return 13; }
  static const MasterData_WarRank* GetRankData(int k);  // the first grade's when there is none
  static const MasterData_WarRank* GetRankDataByRankPoint(int rankPiont);
  static int GetWarGradeByDeckCount(int cntDeck);
  static int GetDeckCount(int warGrade);

 protected:
  void onLoadTableDone() override;

 private:
  int m_maxWarRank = 0;
};

struct MasterData_WarRankUp : MasterDataIntKey {
  uint8_t rankMin = 0, rankMax = 0;
  std::vector<std::string> scenarioTables;  // one for each nation
  FIELDS_WITH_BASE(MasterDataIntKey, rankMin, rankMax, scenarioTables)

  std::string GetScenarioTableName(uint8_t country) const;  // nations count from 1
};
class MasterTable_WarRankUp : public MasterTableIntKey<MasterData_WarRankUp> {
  MASTER_TABLE(MasterTable_WarRankUp, "War_RankUp_Table")
  static const MasterData_WarRankUp* GetRankUpData(int curRank);
};

// Somebody of the player's nation speaks to those who have reached a grade.
struct MasterData_WarDialog : MasterDataIntKey {
  uint8_t countryPID = 0, warRank = 0, userGrade = 0;
  std::string scenarioName;
  FIELDS_WITH_BASE(MasterDataIntKey, countryPID, warRank, userGrade, scenarioName)
};
struct MasterData_WarStartDialog : MasterData_WarDialog {
  FIELDS_WITH_BASE(MasterData_WarDialog)
};
struct MasterData_WarResultDialog : MasterData_WarDialog {
  FIELDS_WITH_BASE(MasterData_WarDialog)
};
class MasterTable_WarStartDialog : public MasterTableIntKey<MasterData_WarStartDialog> {
  MASTER_TABLE(MasterTable_WarStartDialog, "War_Start_Dialog_Table")
  static const MasterData_WarStartDialog* GetData(int countryPID, int userGrade);
};
class MasterTable_WarResultDialog : public MasterTableIntKey<MasterData_WarResultDialog> {
  MASTER_TABLE(MasterTable_WarResultDialog, "War_Result_Dialog_Table")
  static const MasterData_WarResultDialog* GetData(int countryPID, uint8_t warRank, int userGrade);
};
