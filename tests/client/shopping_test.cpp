/*
 * Plays two trips through the windows by pressing named buttons. The first buys with several
 * currencies, uses one of the things bought and compares all belongings before and after coming
 * back; the second follows a lacking material from card evolution to the dungeons. Cells in lists
 * have no name of their own to press, so the tests rename the one they want first.
 */
#include <gtest/gtest.h>

#include "client/KnownPlayer.h"
#include "framework/controls/ToggleEx.h"
#include "framework/windows/NamedWindows.h"
#include "model/account/UserData_Account.h"
#include "platform/draw/Text.h"
#include "platform/ui/InputField.h"
#include "ui/growth/CardHands.h"
#include "util/Format.h"

namespace {
using Account = UserData_Account;

// Items are stored with their count, while cards are counted one by one, starting from the zero
// that the map gives a new name. Comparing two such maps also notices a name that is missing or
// new.
std::map<std::string, int> Belongings() {
  std::map<std::string, int> all{
      {"PP", Account::MoneyPP()}, {"GP", Account::MoneyGP_Total()}, {"silver", Account::MedalSilver()}};
  for (const auto& item : Account::GetHaveItemsAll()) all[item->masterItem().itemNameText()] = item->Count();
  for (const auto& card : Account::GetHaveCardList(false)) ++all[card->cardName()];
  return all;
}
}  // namespace

// With the servers that come with the game.
TEST(Shopping, FillsTheSeaChest) {
  KnownPlayer ann([](Member& member) {
    member.Give(EITEM_PID_PP, 10'000);
    member.Give(EITEM_PID_SILVER_MEDAL, 40);
  });
  ann.Press("Buttons/Shop");
  ann.Press("ToMarket");
  ann.Press("Tabs/PP");
  GamePlayer& game = ann.Game();
  EXPECT_TRUE(game.SeesText("10 GP")) << "what is recommended comes first";
  const auto buy = [&](const char* name, int count) {
    // Finds the label with exactly this name and renames the cell around it, so that the path
    // Wanted/Buy leads to this offer. The name is taken back after the press, or the next purchase
    // could find the old cell.
    for (Text* label : game.Find("Products").FindAllInChildren<Text>(eInactive::Skip))
      if (label->GetText() == name) label->Owner().FindInParents<UIScrollCell>()->Owner().SetName("Wanted");
    ann.Press("Wanted/Buy");
    game.Find("Wanted").SetName("Product");
    // The count starts at one, so three pieces take two presses.
    for (int i = 1; i < count; ++i) game.Press("Payment/More");
    EXPECT_EQ(game.Get<InputField>("Payment/Count").GetText(), std::to_string(count));
    ann.Press("Payment/Buy");
    EXPECT_EQ(game.Read("Purchase/First"), count > 1 ? Format("{0} × {1}", name, count) : name);
    ann.Press("Purchase/OK");
  };
  buy("10 GP", 1);
  // Read after the first purchase, so that the difference below covers only three Pocket Breezes
  // at 500 each. It also shows that Good Speech costs no PP.
  const int pp = Account::MoneyPP();
  buy("Pocket Breeze", 3);
  ann.Press("Tabs/Silver");
  buy("Good Speech", 2);
  EXPECT_EQ(Account::MoneyPP(), pp - 3 * 500);
  EXPECT_EQ(Account::GetHaveItemCount(1010), 3);

  game.Press("MenuButton");
  ann.Press("More/Bag");
  const int wind = Account::ForceCount();
  game.Get<UIScrollContent>("Held").GetVisibleScrollCell(0)->Owner().SetName("First");
  ann.Press("First");
  EXPECT_EQ(game.Read("Info/Name"), "Pocket Breeze");
  ann.Press("Info/Use");
  ann.Press("Message/First");
  EXPECT_EQ(Account::ForceCount(), wind + 10);
  // One of the three has been used, which leaves two.
  EXPECT_EQ(game.Read("Info/Count"), "1/2");
  game.Press("MenuButton");
  ann.Press("Buttons/Shop");
  ann.Press("ToMarket");

  const auto all = Belongings();
  ann.ComeBack();
  EXPECT_EQ(Belongings(), all) << "another day";
}

// Whoever lacks materials is shown the way to them.
TEST(Shopping, IsNotTheOnlyWayToMaterials) {
  // She gets PP and four copies of a card but no materials, so confirming the evolution must bring
  // up the Lacking window.
  KnownPlayer ann([](Member& member) {
    member.Give(EITEM_PID_PP, 100'000);
    for (int i = 0; i < 4; ++i) member.GiveCard(107);
  });
  GamePlayer& game = ann.Game();
  ASSERT_TRUE(NamedWindows::Open("WinCardEvolution"));
  game.Wait(2);
  CardHands(game).DragFirstCard("Base");
  game.Press("Recommend");
  game.Wait(0.3);
  game.Press("Confirm");
  game.Wait(1);
  ASSERT_TRUE(game.Sees("Lacking"));
  ann.Press("Lacking/Item_0");
  game.Find("Sources/Rows").FindInChildren<ToggleEx>(eInactive::Skip)->Owner().SetName("First");
  ann.Press("Rows/First");
  ann.Press("Sources/Goal_0");
  EXPECT_TRUE(game.Sees("Dungeons"));
  // Going to the goal must close both windows on the way, not just cover them.
  EXPECT_FALSE(game.Sees("Lacking") || game.Sees("Sources"));
  NamedWindows::PressClose("WinLimitDungeon");
  game.Wait(1);
  EXPECT_TRUE(game.Sees("Nobody")) << "he may come back with another idea";
}
