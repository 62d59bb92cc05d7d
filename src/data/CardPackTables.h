#pragma once

#include <limits>

#include "framework/tables/MasterTableT.h"

// Cards come out in packs, and packs in series.

struct MasterData_CardPackSeries;

struct MasterData_CardPack : MasterDataIntKey {
  int seriesPID = 0;
  std::string packSerial;  // also the folder of its cards' pictures
  std::string packName;
  FIELDS_WITH_BASE(MasterDataIntKey, seriesPID, packSerial, packName)

  static constexpr int c_last = std::numeric_limits<int>::max();

  const MasterData_CardPackSeries* masterPackSeries() const;
  int seqPackSeries() const;  // behind all others without a series
};
class MasterTable_CardPack : public MasterTableIntKey<MasterData_CardPack> {
  MASTER_TABLE(MasterTable_CardPack, "Card_Pack_Table")

  using List = std::vector<const MasterData_CardPack*>;
  static List GetPackSeries(int idSeries);
  // Those of a series that exists.
  static List GetAllPackList();
  static List GetAllPackListSortBySeriesSeq();
  static int GetAllPackListCount() { return static_cast<int>(GetAllPackList().size()); }
};

struct MasterData_CardPackSeries : MasterDataIntKey {
  int seq = 0;  // its place in lists
  std::string seriesName;
  FIELDS_WITH_BASE(MasterDataIntKey, seq, seriesName)

  MasterTable_CardPack::List masterPacks() const { return MasterTable_CardPack::GetPackSeries(PID); }
};
class MasterTable_CardPackSeries : public MasterTableIntKey<MasterData_CardPackSeries> {
  MASTER_TABLE(MasterTable_CardPackSeries, "Card_PackSeries_Table")
  static std::vector<const MasterData_CardPackSeries*> GetPackSeriesListSortBySeq();
};

// The cards with which a new player may begin.
struct MasterData_CardPackStart : MasterDataIntKey {
  std::string nameString, descString;
  std::vector<int> cardPIDs;
  std::vector<std::string> cardDescs;  // one for each card
  FIELDS_WITH_BASE(MasterDataIntKey, nameString, descString, cardPIDs, cardDescs)

  std::string name() const;
  std::string desc() const;
};
class MasterTable_CardPackStart : public MasterTableIntKey<MasterData_CardPackStart> {
  MASTER_TABLE(MasterTable_CardPackStart, "Card_Start_Pack_Table")
};
