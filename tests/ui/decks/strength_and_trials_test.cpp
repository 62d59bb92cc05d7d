#include "app/replies/ReplyRouting.h"
#include "framework/windows/WindowManager.h"
#include "model/battles/BattleData.h"
#include "platform/draw/Text.h"
#include "ui/common/UIChargeByItem.h"
#include "ui/common/WinChargePopup.h"
#include "ui/decks/MadeDeck.h"
#include "ui/decks/test/WinDeckTestBattle.h"
#include "ui/growth/GrowingPlayer.h"

namespace {
constexpr char c_strengthAndTrialsWindows[] = R"(
  <objectData guid='LobbyTop' path='window/lobby' type='WinLobbyTop'/>
  <objectData guid='TestBattle' path='window/test-battle' type='WinDeckTestBattle'/>
  <objectData guid='Charge' path='window/charge' type='WinChargePopup'/>
  <objectData guid='CashLaw' path='window/cash-law' type='WinOverlayCashLawDesc'/>)";
constexpr int c_snack = 1011, c_meal = 1012, c_feast = 1013;  // 30, 60, all

class BetweenBattles : public testing::Test {
 protected:
  ~BetweenBattles() override { BattleData::Release(); }

  GrowingPlayer player{c_strengthAndTrialsWindows,
                       {{.lUID = 1, .iPID = 101}, {.lUID = 2, .iPID = 108}},
                       {.byLastUseDeckIndex = 1,
                        .byDeckMaxCount = 2,
                        .lst_deck = {MadeDeck(1, "Weak", {{1, 101}}), MadeDeck(2, "Strong", {{2, 108}})}}};
  ReplyRouting replies;
};
}  // namespace

TEST_F(BetweenBattles, HeEatsAsMuchAsHeCan) {
  UserData_Account::Recv_Rpy_Item_List({.lst_item = {{.iPID = c_snack, .iCnt = 3}, {.iPID = c_meal, .iCnt = 5}}});
  const auto force = [](int count) { UserData_Account::Recv_Rpy_Game_Start({.iForce = count}); };
  force(930);
  WinChargePopup::Open(Item::eTypeSub_Stamina::Force);
  player.Wait(1);
  auto& food = player.Get<UIChargeByItem>("Eat");
  const auto use = [&](void (UIChargeByItem::*press)()) {
    (food.*press)();
    return player.Read("Count") + " " + player.Read("EatAfter");
  };
  EXPECT_EQ(player.Read("Count"), "1/3") << "the first that he has";
  EXPECT_EQ(use(&UIChargeByItem::OnClickMinus), "3/3 1,020");
  food.OnClickUse();
  player.Wait(0.5);
  EXPECT_TRUE(player.SeesText(MasterTable_TextBase::GetText("STAMINACHARGE00011", {"ITEM000010"})));
  player.Answer(true);
  EXPECT_EQ(use(&UIChargeByItem::OnClickPlus), "1/3 960");
  EXPECT_EQ(use(&UIChargeByItem::OnClickMax), "2/3 990");
  food.OnClickUse();
  player.Wait(0.5);
  player.Answer(true);
  const auto* eaten = player.server.requests.Find<Req_Item_Use>();
  ASSERT_TRUE(eaten);
  EXPECT_EQ(eaten->iItemPID, c_snack);
  EXPECT_EQ(eaten->iItemUseCnt, 2);

  // Who has nothing left may take more than anybody can hold, here as from his bag.
  force(0);
  UserData_Account::Recv_Rpy_Item_List({.lst_item = {{.iPID = c_meal, .iCnt = 17}}});
  WinChargePopup::Open(Item::eTypeSub_Stamina::Force);
  player.Wait(0.5);
  EXPECT_EQ(use(&UIChargeByItem::OnClickMinus), "17/17 1,020");
  food.OnClickUse();
  player.Wait(0.5);
  EXPECT_FALSE(player.SeesText(MasterTable_TextBase::GetText("STAMINACHARGE00011", {"ITEM000010"})));
  player.Answer(false);

  // This one restores all that his ship can hold.
  force(5);
  UserData_Account::Recv_Rpy_Item_List({.lst_item = {{.iPID = c_feast, .iCnt = 1}}});
  WinChargePopup::Open(Item::eTypeSub_Stamina::Force);
  player.Wait(0.5);
  EXPECT_EQ(player.Read("EatAfter"), std::to_string(5 + UserData_Account::barqueExpData()->maxForceCount()));
  EXPECT_TRUE(player.CanPress("EatNow"));
  UserData_Account::Recv_Rpy_Item_List({});
  WindowManager::GetOpenedWindow<WinChargePopup>()->Refresh();
  EXPECT_FALSE(player.CanPress("EatNow")) << "nothing is left";
}

TEST_F(BetweenBattles, HeTriesHisDecksAgainstEachOther) {
  WinDeckTestBattle::Open(1);
  player.Wait(2);
  auto& window = *WindowManager::GetOpenedWindow<WinDeckTestBattle>();
  EXPECT_EQ(player.Read("Left/DeckName") + " " + player.Read("Right/DeckName"), "Weak Strong");
  const auto wins = [&](const char* side) { return std::stoi(player.Read(side)); };
  player.server.Asked();
  window.OnClickStart50Battles();
  player.Wait(3);
  EXPECT_EQ(player.server.Asked(), "Test_Battle_Play");
  EXPECT_EQ(wins("LeftWins") + wins("Draws") + wins("RightWins"), 50);
  EXPECT_GT(wins("RightWins"), wins("LeftWins"));

  // Back to the choice, and from there away.
  EXPECT_FALSE(window.OnBackKey());
  EXPECT_FALSE(player.Sees("RightWins"));
  window.OnClickChangePos();
  player.Wait(0.5);
  EXPECT_EQ(player.Read("Left/DeckName") + " " + player.Read("Right/DeckName"), "Strong Weak");
  EXPECT_TRUE(window.OnBackKey());
}

TEST_F(BetweenBattles, HeTriesTheDecksThatAreOnTheirWay) {
  WinDeckTestBattle::Open(1);
  player.Wait(2);
  player.Press("Left/Next");
  player.Press("Right/Prev");
  player.Step(2);
  player.Press("Before/Start");
  player.Wait(3);
  EXPECT_EQ(player.Read("Left/DeckName") + " " + player.Read("Right/DeckName"), "Strong Weak");
  EXPECT_GT(std::stoi(player.Read("LeftWins")), std::stoi(player.Read("RightWins")));
}
