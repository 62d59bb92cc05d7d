#include <gtest/gtest.h>

#include "app/CloudbarqueMain.h"
#include "client/KnownPlayer.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/windows/NamedWindows.h"
#include "model/account/UserData_Account.h"
#include "platform/draw/Image.h"
#include "platform/draw/Sprite.h"
#include "ui/growth/CardHands.h"

namespace {
std::shared_ptr<UserData_MyCard> OwnKnight() {
  return UserData_Account::GetCardGroup(107)->haveCard0();
}
void Give(Member& member) {
  for (const int pid : {107, 201, 205}) member.GiveCard(pid);
}
}  // namespace

// From the list where he has found it to its large picture and back, and the next day it is still locked.
TEST(CardInfo, ShowsACardThatItsPlayerLocksAndEnlarges) {
  KnownPlayer ann(Give);
  GamePlayer& game = ann.Game();
  ASSERT_TRUE(NamedWindows::Open("WinCardLimitBreak"));
  game.Wait(1);
  CardHands hands(game);
  hands.PressCard(OwnKnight()->UID());
  game.Wait(0.5);
  EXPECT_EQ(game.Read("CardBeside/Who"), "Ember Knight");
  EXPECT_EQ(game.Read("CardBeside/Kind/Value"), "Ember Bearer");
  game.Press("CardBeside/Side");
  game.Wait(0.3);
  game.Press("CardBeside/Skill_0");
  game.Wait(0.3);

  game.Press("CardBeside/Details");
  game.Wait(0.5);
  EXPECT_EQ(game.Read("CardInfo/FrontSkill/Name"), "Lantern Blade");
  game.Press("CardInfo/ProfileTab");
  EXPECT_EQ(game.Read("EvolutionName"), "Ember Captain");
  EXPECT_FALSE(game.Sees("FrontSkill"));

  const auto lock = [&] { return game.Get<Image>("LockButton/Lock").GetSprite()->Name(); };
  EXPECT_EQ(lock(), "Lock_Off");
  game.Press("CardInfo/LockButton");
  game.Wait(0.3);
  hands.Answer(true);
  game.Wait(1);
  EXPECT_TRUE(OwnKnight()->isLock());
  EXPECT_EQ(lock(), "Lock_On");

  game.Press("CardInfo/Enlarge");
  game.Wait(1);
  game.Press("BigCard/Back");
  game.Wait(1);
  EXPECT_FALSE(game.Sees("BigCard"));
  game.Press("CardInfo/Close");
  game.Wait(0.5);
  game.Press("CardBeside/Close");
  game.Wait(0.5);
  EXPECT_FALSE(game.Sees("CardBeside"));

  ann.ComeBack();
  EXPECT_TRUE(OwnKnight()->isLock());
}

TEST(CardInfo, IsNewUntilItHasBeenLookedAt) {
  KnownPlayer ann(Give);
  const auto knights = UserData_Account::GetCardGroup(107);
  GamePlayer& game = ann.Game();
  ASSERT_TRUE(knights->isNew());
  int refreshed = 0;
  CloudbarqueMain::OpenWinCardInfo(knights, false, {[&] { ++refreshed; }}, false);
  game.Wait(1);
  EXPECT_EQ(refreshed, 1);

  NamedWindows::PressClose("WinCardInfo");
  ASSERT_TRUE(NamedWindows::Open("WinCardAlbum"));
  game.Wait(2);
  UIScrollCell* grower = game.Get<UIScrollContent>("Album/Content").GetVisibleScrollCell(10);
  grower->Owner().SetName("Grower");
  EXPECT_TRUE(game.Sees("Grower/New"));
  game.Press("Grower");
  game.Wait(1);
  game.Press("CardInfo/Close");
  game.Wait(1);
  EXPECT_TRUE(game.Sees("Grower") && !game.Sees("Grower/New"));

  ann.ComeBack();
  EXPECT_FALSE(UserData_Account::GetCardGroup(107)->isNew());
  EXPECT_TRUE(UserData_Account::GetCardGroup(205)->isNew());
}
