#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "data/CardGrowthTables.h"
#include "data/CardPackTables.h"
#include "data/CardTables.h"
#include "data/ItemTables.h"
#include "data/MasterTable_Text.h"
#include "support/DataPlayer.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
template <class T>
std::vector<int> Pids(const std::vector<const T*>& rows) {
  std::vector<int> pids;
  for (const T* row : rows) pids.push_back(row->PID);
  return pids;
}
}  // namespace

TEST(CardGrowthTables, CardsKnowWhatTheyCanBecome) {
  EXPECT_EQ(MasterTable_CardEvolRecipe::GetCardEvolRecipeList(7), nullptr);
  DataPlayer player({{"Card_Table.csv", "PID,cardName\n8,Eight"}, {"Card_Evol_Recipe_Table.json", R"([
      {"PID": 5, "resultCardPID": 8, "baseCard": {"pid": 7, "qty": 2}, "mtrlItems": [{"pid": 1, "qty": 3}]},
      {"PID": 3, "resultCardPID": 9, "baseCard": {"pid": 6, "qty": 1}},
      {"PID": 1, "resultCardPID": 9, "baseCard": {"pid": 7, "qty": 1}}])"}});
  const MasterData_CardEvolRecipeList& recipes = *MasterTable_CardEvolRecipe::GetCardEvolRecipeList(7);
  ASSERT_EQ(recipes.Count(), 2);
  EXPECT_EQ(recipes[0]->PID, 5) << "in the order of the table";
  EXPECT_EQ(recipes[1]->PID, 1);
  for (const int none : {-1, 2}) EXPECT_EQ(recipes[none], nullptr);
  EXPECT_EQ(recipes[0]->masterResultCard(), MasterTable_Card::GetData(8));
  EXPECT_EQ(recipes[0]->resultCardName(), "Eight");
  EXPECT_EQ(recipes[1]->resultCardName(), "") << "there is no card 9";
  EXPECT_EQ(MasterTable_CardEvolRecipe::GetCardEvolRecipeList(8), nullptr);
}

TEST(CardGrowthTables, PriceEvolutionAndEnhancement) {
  using enum Card::eRarityType;
  DataPlayer player({{"Card_Evol_Price_Table.csv", "PID,costUC,costR,costSR,costLE,costUR\n20,1,2,3,4,5"},
                     {"Card_Combine_Price_Table.csv", "PID,Required_PP\n20,300"},
                     {"Card_Combine_Exp_Table.json", R"([
      {"PID": "C", "m_dicCombineData": {"SR": {"baseValue": 50, "mtrlCardApplyRate": 0.5}}},
      {"PID": 6, "m_dicCombineData": {"SR": {"baseValue": 60}}}])"}});
  const std::pair<Card::eRarityType, int> prices[] = {{C, 0}, {UC, 1}, {R, 2}, {SR, 3}, {UR, 5}, {LE, 4}};
  for (const auto& [rarity, price] : prices) EXPECT_EQ(MasterTable_CardEvolPrice::GetEvolPrice(20, rarity), price);
  EXPECT_EQ(MasterTable_CardEvolPrice::GetEvolPrice(21, R), 0);
  EXPECT_EQ(MasterTable_CardCombinePrice::GetNeedPP(20), 300);
  EXPECT_EQ(MasterTable_CardCombinePrice::GetNeedPP(21), 0);

  EXPECT_EQ(Dump(*MasterTable_CardCombineExp::GetExpData(SR, C)), "{baseValue=50, mtrlCardApplyRate=0.5}");
  EXPECT_EQ(MasterTable_CardCombineExp::GetExpData(C, SR), nullptr);
  EXPECT_EQ(MasterTable_CardCombineExp::GetExpData(SR, static_cast<Card::eRarityType>(6)), nullptr);
}

TEST(ItemTables, SortItemsByTheirKinds) {
  EXPECT_THAT(MasterTable_Item::GetItemList(), IsEmpty());
  DataPlayer player({{"Item_Table.csv",
                      "PID,typeMain,typeSub,itemName,itemDescArg\n"
                      "9,CURRENCY_ITEM,2,,\n"
                      "8,CURRENCY_ITEM,2,,\n"
                      "7,EXP_ITEM,1,,\n"
                      "6,STAMINA_ITEM,3,,\n"
                      "5,CONUSMEABLE_ITEM,0,,\n"
                      "4,CONUSMEABLE_ITEM,2,,20\n"
                      "3,CONUSMEABLE_ITEM,4,,2.5\n"
                      "2,SUMMON_ITEM,2,,x\n"
                      "1,COMPOSITE_ITEM,1,,true"},
                     {"Text_Table.csv", "PID,text\nx,ten\nD,Gives {0}."}});
  EXPECT_THAT(Pids(MasterTable_Item::GetItemList()), ElementsAre(5, 4, 3, 2, 1));
  EXPECT_THAT(Pids(MasterTable_Item::GetItemListByMainType(Item::eTypeMain::CURRENCY_ITEM)), ElementsAre(9, 8));
  EXPECT_EQ(MasterTable_Item::GetCurrencyItem(Item::eTypeSub_Currency::GP)->PID, 9);
  EXPECT_EQ(MasterTable_Item::GetCurrencyItem(Item::eTypeSub_Currency::PP), nullptr);
  EXPECT_EQ(MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::Barque)->PID, 7);

  const auto matching = [](const std::function<bool(const MasterData_Item&)>& is) {
    return Pids(MasterTable_Item::GetAsDataList(is));
  };
  using Data = MasterData_Item;
  EXPECT_THAT(matching(&Data::IsSubTypeHealItem), ElementsAre(9, 8, 7, 6, 4, 2, 1)) << "whatever the main kind";
  EXPECT_THAT(matching([](const Data& item) { return item.IsHealItem(); }), ElementsAre(4));
  EXPECT_THAT(matching([](const Data& item) { return item.IsHealItem(Item::eTypeSub_Consume::Heal_Force); }),
              IsEmpty());
  EXPECT_THAT(matching(&Data::IsUseConsumeItem), ElementsAre(4, 3));
  EXPECT_THAT(matching(&Data::IsConsumeItemExceptHeal), ElementsAre(5, 3, 2));
  EXPECT_THAT(matching(&Data::IsEtcItem), ElementsAre(9, 8, 7, 6));
  EXPECT_THAT(matching([](const Data& item) { return item.IsStaminaItem(Item::eTypeSub_Stamina::WarPower); }),
              ElementsAre(6));

  const std::pair<int, std::string> descriptions[] = {
      {1, "Gives True."}, {2, "Gives ten."}, {3, "Gives 2.5."}, {4, "Gives 20."}, {5, "Gives ."}};
  for (const auto& [item, text] : descriptions)
    EXPECT_EQ(MasterTable_Text::GetText("D", MasterTable_Item::GetData(item)->DescArgs()), text);
}

TEST(CardPackTables, ListPacksByTheirSeries) {
  DataPlayer player({{"Card_Pack_Table.csv", "PID,seriesPID\n1,20\n2,99\n3,10\n4,20"},
                     {"Card_PackSeries_Table.csv", "PID,seq\n10,5\n20,2\n30,9"},
                     {"Card_Start_Pack_Table.csv", "PID,nameString,descString,cardPIDs\n1,N,D,4 5"},
                     {"Text_Table.csv", "PID,text\nN,Name\nD,Description"}});
  EXPECT_THAT(Pids(MasterTable_CardPack::GetAllPackList()), ElementsAre(1, 3, 4));
  EXPECT_EQ(MasterTable_CardPack::GetAllPackListCount(), 3);
  EXPECT_THAT(Pids(MasterTable_CardPack::GetAllPackListSortBySeriesSeq()), ElementsAre(1, 4, 3));
  EXPECT_EQ(MasterTable_CardPack::GetData(2)->seqPackSeries(), 2147483647);
  EXPECT_THAT(Pids(MasterTable_CardPackSeries::GetData(20)->masterPacks()), ElementsAre(1, 4));
  EXPECT_THAT(Pids(MasterTable_CardPackSeries::GetPackSeriesListSortBySeq()), ElementsAre(20, 10, 30));
  EXPECT_EQ(MasterTable_CardPackStart::GetData(1)->name() + MasterTable_CardPackStart::GetData(1)->desc(),
            "NameDescription");
}
