/*
 * Touches a card between two turns and checks that its window tells the values of this very
 * moment. The battle first runs for two turns so that statuses gather, and the card with the most
 * of them is chosen. The window's tabs and buttons are then tried, and the battle must still be
 * waiting afterwards.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "battle/view/BattlePage.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/windows/NamedWindows.h"
#include "net/records/Card.h"
#include "support/CreateAccount.h"

// A held battle is a moment to look at cards: what acts on them is told as it is now.
TEST(InGameCards, TellHowTheyFareWhenTheyAreTouched) {
  BattleWatcher player;
  player.OpenAndHold(std::make_shared<SeededBattle>(3));
  for (int turn = 0; turn < 2; ++turn) {
    while (!player.CanPress("NextTurn")) player.Step();
    player.Press("NextTurn");
    player.Wait(3);
  }
  const auto cards = player.Battle().inGameStage()->Owner().FindAllInChildren<BattleCardObj>();
  const auto count = [](const BattleCardObj* card) { return card->data()->battleStatLogData().size(); };
  // The first star opens the iterator, the second the pointer it stands on.
  BattleCardObj& touched = **std::ranges::max_element(cards, {}, count);
  ASSERT_GT(count(&touched), 0u);
  CreateAccount();
  // Gives the account a card with the same PID as the touched one; Release at the end takes it
  // away again.
  UserData_Account::Recv_Rpy_Card_List({.iPageMaxCnt = 1, .lst_card = {{.lUID = 9, .iPID = touched.data()->PID()}}},
                                       true);
  touched.Owner().SetName("Touched");
  EXPECT_TRUE(NamedWindows::FindLoaded("WinCardInfo")) << "it has to be made first";
  player.Press("Touched");
  player.Wait(1);
  EXPECT_EQ(player.Read("CardInfo/Status/AT/Value"), std::to_string(touched.data()->currAT()));

  // Names the top cell anew on each call, as changing tabs may have filled the list again.
  const auto latest = [&] {
    player.Get<UIScrollContent>("Status/Content").GetVisibleScrollCell(0)->Owner().SetName("Latest");
    return player.Read("Latest/What") + player.Read("Latest/Value");
  };
  const std::string before = latest();
  player.Press("ParameterTab");
  player.Press("StatusTab");
  player.Wait(0.3);
  EXPECT_EQ(latest(), before);

  ASSERT_TRUE(player.Sees("CardInfo/Enlarge/Card"));
  player.Press("CardInfo/Enlarge");
  player.Wait(1);
  EXPECT_FALSE(player.Sees("BigCard")) << "the battle waits";
  player.Press("CardInfo/Close");
  player.Wait(1);
  EXPECT_TRUE(player.CanPress("NextTurn"));
  UserData_Account::Release();
}
