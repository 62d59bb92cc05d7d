#include "data/CardPackTables.h"

#include <algorithm>

#include "framework/texts/MasterTable_TextBase.h"

const MasterData_CardPackSeries* MasterData_CardPack::masterPackSeries() const {
  return MasterTable_CardPackSeries::GetData(seriesPID);
}

int MasterData_CardPack::seqPackSeries() const {
  const MasterData_CardPackSeries* series = masterPackSeries();
  return series ? series->seq : c_last;
}

MasterTable_CardPack::List MasterTable_CardPack::GetPackSeries(int idSeries) {
  return GetAsDataList([&](const MasterData_CardPack& pack) { return pack.seriesPID == idSeries; });
}

MasterTable_CardPack::List MasterTable_CardPack::GetAllPackList() {
  return GetAsDataList([](const MasterData_CardPack& pack) { return pack.masterPackSeries() != nullptr; });
}

MasterTable_CardPack::List MasterTable_CardPack::GetAllPackListSortBySeriesSeq() {
  List packs = GetAllPackList();
  std::ranges::stable_sort(packs, {}, &MasterData_CardPack::seqPackSeries);
  return packs;
}

std::vector<const MasterData_CardPackSeries*> MasterTable_CardPackSeries::GetPackSeriesListSortBySeq() {
  auto series = GetAsDataList();
  std::ranges::stable_sort(series, {}, &MasterData_CardPackSeries::seq);
  return series;
}

std::string MasterData_CardPackStart::name() const {
  return MasterTable_TextBase::GetText(nameString);
}

std::string MasterData_CardPackStart::desc() const {
  return MasterTable_TextBase::GetText(descString);
}
