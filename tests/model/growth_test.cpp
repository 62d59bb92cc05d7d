#include <gmock/gmock.h>

#include "model/growth/UserData_Enhance.h"
#include "model/growth/UserData_EnhanceSettings.h"
#include "model/growth/UserData_Evolution.h"
#include "model/growth/UserData_LimitBreak.h"
#include "net/records/Card.h"
#include "support/AccountPlayer.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
// Level 40 begins at 100, so little is enough to fill a card. Cards 1 to 3 are grown; 4 to 6 are eaten, and what they
// are worth hangs on who eats them.
class Growth : public testing::Test {
 protected:
  std::shared_ptr<UserData_MyCard> Card(int pid) { return UserData_Account::GetCardGroup(pid)->haveCard0(); }
  static std::vector<int> Pids(const UserData_ComposeWithMtrlCardBase& data) {
    std::vector<int> pids;
    for (const auto& card : data.GetMaterialCards()) pids.push_back(card->PID());
    return pids;
  }

  AccountPlayer player{
      {{"Card_Level_Table.csv", "PID,expBegin,expNext\n1,0,60\n20,60,40\n40,100,10\n41,110,10\n42,120,10\n50,130,0"},
       {"Card_Table.csv",
        "PID,cardName,rarityType,initLevelMax,limitBreakPID,speciesType\n1,A,C,40,1,Human\n2,B,UC,40,1,Human\n"
        "3,C,R,40,0,Human\n4,D,LE,40,0,Human\n5,E,UR,40,0,Human\n6,F,SR,40,0,Human\n7,G,C,40,0,GodStone\n8,H,C,40,0,"
        "Pudding"},
       {"Card_Combine_Exp_Table.json", R"([
          {"PID": "LE", "m_dicCombineData": {"C": {"baseValue": 60}, "UC": {"baseValue": 60}, "R": {"baseValue": 60}}},
          {"PID": "UR", "m_dicCombineData": {"C": {"baseValue": 50}, "UC": {"baseValue": 50}, "R": {"baseValue": 50}}},
          {"PID": "SR", "m_dicCombineData": {"C": {"baseValue": 30}, "UC": {"baseValue": 45}, "R": {"baseValue": 20}}},
          {"PID": "C", "m_dicCombineData": {"C": {"baseValue": 50, "mtrlCardApplyRate": 0.5}}}])"},
       {"Card_Combine_Price_Table.csv", "PID,Required_PP\n1,7\n20,9"},
       {"Card_Limitbreak_Table.csv", "PID,qtyMtrlCard,basicCostPP\n1,1 1 2 2 3,100"},
       {"Card_Evol_Recipe_Table.json",
        R"([{"PID": 5, "resultCardPID": 3, "baseCard": {"pid": 2, "qty": 3}, "mtrlItems": [{"pid": 1, "qty": 2}]}])"},
       {"Card_Evol_Price_Table.csv", "PID,costUC,costR\n1,1,20\n20,1,40"},
       {"Item_Table.csv", "PID,typeMain\n1,COMPOSITE_ITEM"}}};
};
}  // namespace

TEST_F(Growth, MaterialIsChosenSoThatLittleIsWasted) {
  const struct {
    int base, ofLE, ofUR, ofSR;
    std::vector<int> chosen;
  } cases[] = {{1, 1, 1, 1, {4, 5}},     // 60, 50, 30: the last is not enough in place of the second
               {2, 1, 1, 1, {4, 6}},     // 60, 50, 45: it is
               {3, 1, 1, 2, {4, 6, 6}},  // 60, 50, 20, 20: both together are
               {1, 0, 0, 2, {6, 6}},
               {1, 0, 0, 0, {}}};
  for (const auto& [base, ofLE, ofUR, ofSR, chosen] : cases) {
    // The last copy of each stays with the player.
    UserData_Account::Recv_Rpy_CardStack_List(
        {.lst_cardstack = {{base, 1}, {4, ofLE + 1}, {5, ofUR + 1}, {6, ofSR + 1}}});
    UserData_Enhance data;
    data.SetBaseCard(Card(base));
    bool isNeeded = false;
    EXPECT_EQ(data.SetRecommendMtrlCards(isNeeded), !chosen.empty());
    EXPECT_TRUE(isNeeded);
    EXPECT_EQ(Pids(data), chosen) << ofLE << ofUR << ofSR;
  }
}

TEST_F(Growth, OnlySomeCardsAreMaterial) {
  UserData_Account::Recv_Rpy_CardStack_List(
      {.lst_cardstack = {{1, 1}, {2, 1}, {3, 1}, {4, 1}, {5, 1}, {6, 1}, {8, 1}}});
  const auto pids = [](const auto& weedOut) {
    std::vector<std::shared_ptr<UserData_CardGroupForCell>> cells;
    for (const auto& card : UserData_Account::GetHaveCardList(true))
      cells.push_back(std::make_shared<UserData_CardGroupForCell>(card, true));
    weedOut(cells);
    std::vector<int> left;
    for (const auto& cell : cells) left.push_back(cell->PID());
    return left;
  };
  const auto bySettings = [](auto& cells) { UserData_Enhance::WeedOutNotEnhanceMtrlCardsBySettings(cells); };
  EXPECT_THAT(pids([](auto& cells) { UserData_Enhance::WeedOutNotEnhanceMtrlCards(cells); }), ElementsAre(1, 2, 8));
  EXPECT_EQ(pids(bySettings).size(), 7u);
  UserData_EnhanceSettings& settings = *UserData_Account::EnhanceSettings();
  settings.SetRarityC(false);
  settings.SetRarityLE(false);
  EXPECT_THAT(pids(bySettings), ElementsAre(2, 3, 5, 6));
  settings.Reset();
  settings.SetOnlyExp0(true);
  Card(2)->SetExp(30, false);
  EXPECT_THAT(pids(bySettings), ElementsAre(1, 3, 4, 5, 6, 8));
  UserData_Account::DoLogOut();
  EXPECT_THAT(pids(bySettings), IsEmpty());
}

TEST_F(Growth, AnEatenCardIsForetold) {
  UserData_Account::Recv_Rpy_Card_List(
      {.iPageMaxCnt = 1,
       .lst_card = {{.lUID = 1, .iPID = 1}, {.lUID = 2, .iPID = 8, .iCurExp = 60}, {.lUID = 3, .iPID = 1}}},
      true);
  UserData_Enhance data;
  data.SetBaseCard(UserData_Account::GetCardByUID(1));
  EXPECT_EQ(data.AddMaterialCard(UserData_Account::GetCardByUID(2)), 0);
  EXPECT_EQ(data.enableGetExp(), 72) << "60 * 0.75 * 0.5 + 50, cut";
  EXPECT_EQ(data.nextExp()->level(), 20);
  EXPECT_EQ(data.needTotalPP(), 7);
  EXPECT_EQ(data.AddMaterialCard(UserData_Account::GetCardByUID(3)), 1);
  EXPECT_EQ(data.enableGetExp(), 100) << "a tenth more for the same card; more than the highest level takes is lost";

  // Another card can eat less: what is too much for it is put back.
  const auto nearlyFull = UserData_Account::GetCardByUID(3);
  data.RemoveMaterialCard(nearlyFull);
  nearlyFull->SetExp(95, true);
  data.AddMaterialCard(UserData_Account::GetCardByUID(1));
  data.SetBaseCard(nearlyFull);
  EXPECT_EQ(data.materialCardCount(), 1);
  data.SetBaseCard(nullptr);
  EXPECT_EQ(data.enableGetExp(), 0);
  EXPECT_EQ(data.nextExp(), nullptr);
  EXPECT_EQ(data.materialCardCount(), 0);
}

TEST_F(Growth, LaterLimitBreaksCostMore) {
  UserData_Account::Recv_Rpy_CardStack_List({.lst_cardstack = {{1, 5}, {7, 2}, {4, 1}}});
  const auto& copies = UserData_Account::GetCardGroup(1)->haveCards();
  UserData_LimitBreak data;
  data.SetBaseCard(copies[0]);
  EXPECT_EQ(data.totalMtrlCardNeedCount(), 1);
  EXPECT_EQ(data.needTotalPP(), 100);
  EXPECT_TRUE(data.SetComposeReqCountInc());
  EXPECT_EQ(data.totalMtrlCardNeedCount(), 2);
  EXPECT_EQ(data.needTotalPP(), 100 + 110);
  EXPECT_EQ(data.nextLevelMax(), 42);

  // A card that serves for nothing else makes the second cheaper.
  EXPECT_FALSE(data.IsValidAsLimitBreakMaterialCard(Card(4).get()));
  data.AddMaterialCard(copies[1]);
  data.AddMaterialCard(Card(7));
  EXPECT_EQ(data.needTotalPP(), 100 + 100);
  EXPECT_EQ(data.AddMaterialCard(copies[2]), -1);
  EXPECT_TRUE(data.SetComposeReqCountDec());
  EXPECT_THAT(Pids(data), ElementsAre(1));
  EXPECT_FALSE(data.SetComposeReqCountDec());

  // Another copy begins with one break, and what was chosen for more comes back.
  data.SetComposeReqCountInc();
  data.AddMaterialCard(Card(7));
  data.SetBaseCard(copies[3]);
  EXPECT_THAT(Pids(data), ElementsAre(1));
  EXPECT_EQ(data.needTotalPP(), 100);

  copies[0]->SetLimitBreakCount(9);
  data.SetBaseCard(copies[0]);
  EXPECT_FALSE(data.SetComposeReqCountInc()) << "ten are all there are";
  data.SetBaseCard(Card(4));
  EXPECT_THAT(Pids(data), IsEmpty());
}

TEST_F(Growth, SeveralCopiesBecomeAnotherCard) {
  UserData_Account::Recv_Rpy_Card_List({.iPageMaxCnt = 1,
                                        .lst_card = {{.lUID = 1, .iPID = 2, .iCurExp = 95},
                                                     {.lUID = 2, .iPID = 2, .iCurExp = 33},
                                                     {.lUID = 3, .iPID = 2}}},
                                       true);
  UserData_Account::Recv_Rpy_Item_List({.lst_item = {{.iPID = 1, .iCnt = 3}}});
  UserData_Evolution data;
  data.SetBaseCard(UserData_Account::GetCardByUID(1));
  EXPECT_EQ(data.totalMtrlCardNeedCount(), 2);
  EXPECT_EQ(data.needTotalPP(), 40) << "at its own level while nothing else is chosen";
  bool isNeeded = false;
  EXPECT_TRUE(data.SetRecommendMtrlCards(isNeeded));
  EXPECT_EQ(data.GetMaterialCard(0)->UID(), 3u) << "the least experienced first";
  EXPECT_EQ(data.currRecipeResultCard()->expTotal(), 47 + 0 + 16);
  EXPECT_TRUE(data.IsExistMaterialCardOverExp0());

  std::vector<int> lacking;
  EXPECT_TRUE(data.currRecipe()->IsEnoughMtrlItems(lacking, 1));
  EXPECT_TRUE(data.SetComposeReqCountInc());
  EXPECT_EQ(data.totalMtrlCardNeedCount(), 5);
  EXPECT_FALSE(data.currRecipe()->IsEnoughMtrlItems(lacking, 2));
  EXPECT_THAT(lacking, ElementsAre(1));
}
