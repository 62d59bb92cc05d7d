#include <gtest/gtest.h>

#include "client/KnownPlayer.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/pages/AppMain.h"
#include "model/account/UserData_Account.h"

namespace {
// Somebody with a full purse who stands before the lanterns.
class Summons : public testing::Test {
 protected:
  Summons() {
    ann.Press("Buttons/Summon");
    UIScrollCell* first = game.Get<UIScrollContent>("GroupList").GetVisibleScrollCell(0);
    first->Owner().SetName("First");
    ann.Press("First");
  }

  static size_t CountCards() { return UserData_Account::GetMyCardList()->GetHaveCardList(false).size(); }
  static size_t CountObjects(const SceneObject& object) {
    size_t count = 1;
    for (size_t i = 0; i < object.ChildCount(); ++i) count += CountObjects(object.Child(i));
    return count;
  }
  void Draw(const char* button) {
    ann.Press(button);
    ann.Press("SummonConfirm/Light");
    ann.Press("Skip");
  }

  KnownPlayer ann{[](Member& member) { member.Give(EITEM_PID_GP, 100'000); }};
  GamePlayer& game = ann.Game();
};
}  // namespace

TEST_F(Summons, BringWhoIsPaidFor) {
  const int purse = UserData_Account::MoneyGP_Total();
  EXPECT_EQ(game.Read("GP/Number"), "100,000") << "stands above the offers, too";
  Draw("Offer_2");
  EXPECT_EQ(CountCards(), 11u);
  const int paid = purse - UserData_Account::MoneyGP_Total();
  EXPECT_TRUE(paid == 600 || paid == 800) << paid;
  Draw("Again");
  EXPECT_EQ(CountCards(), 22u);
  EXPECT_EQ(purse - UserData_Account::MoneyGP_Total(), paid + 800) << "the week's first one is cheaper";
  ann.Press("SummonResult/Close");
  game.Wait(2);                                    // until the result has closed
  if (game.Sees("Message")) game.Key(eKey::Back);  // a UR has come, and he is asked whether he likes it here
  ann.Press("Rates");
  EXPECT_EQ(game.Read("SummonRates/Total"), "100%");
}

TEST_F(Summons, LeaveNothingButCards) {
  Draw("Offer_2");
  const auto count = [&] { return CountObjects(game.Find("SummonResult").Root()); };
  for (int i = 0; i < 3; ++i) Draw("Again");
  const size_t before = count();
  for (int i = 0; i < 20; ++i) Draw("Again");
  EXPECT_EQ(CountCards(), 24 * 11u);
  EXPECT_EQ(count(), before);
}

// Above the market he sees his money, and before the lanterns his tickets.
TEST(Purse, ThatIsTooSmallForALanternIsFilledAtTheMarket) {
  KnownPlayer ann([](Member& member) { member.Give(EITEM_PID_GP, 1'200); });
  GamePlayer& game = ann.Game();
  ann.Press("Buttons/Summon");
  game.Get<UIScrollContent>("GroupList").GetVisibleScrollCell(0)->Owner().SetName("First");
  ann.Press("First");
  for (const char* button : {"Offer_2", "SummonConfirm/Light", "Skip", "Again"}) ann.Press(button);
  EXPECT_TRUE(game.SeesText("You don't have enough GP."));
  ann.Press("Message/First");
  ann.Press("Tabs/PP");
  EXPECT_TRUE(game.SeesText("10 GP"));
  EXPECT_TRUE(game.Sees("Money/PP") && !game.Sees("Money/Tickets"));
  ann.Press("Title/Back");
  EXPECT_TRUE(game.Sees("Again") && game.Sees("Money/Tickets"));
}
