#include <gtest/gtest.h>

#include "client/EachNoon.h"
#include "client/Interruptions.h"
#include "client/KnownPlayer.h"
#include "data/LevelTables.h"
#include "data/NavigationTable.h"
#include "model/account/UserData_Account.h"
#include "net/links/LogWrite.h"
#include "war/map/WarManager.h"

namespace {
// Somebody who has come as far as that lesson.
std::unique_ptr<KnownPlayer> Before(MasterTable_Navigation::NAVI_PID lesson) {
  return std::make_unique<KnownPlayer>([lesson](Member& member) {
    member.db.Do("UPDATE player SET navigation = ? WHERE no = ?", static_cast<int>(lesson) - 1, member.no);
  });
}
void Listen(GamePlayer& game) {
  while (game.Sees("Story/Next")) {
    game.Press("Story/Next");
    game.Wait(0.5);
  }
}
}  // namespace

// He is asked something else at each step.
TEST(Lessons, BringSomebodyWhomHeMayKeep) {
  const auto ann = Before(MasterTable_Navigation::NAVI_PID::NAVI_GACHA);
  GamePlayer& game = ann->Game();
  Listen(game);
  Interruptions questions;
  for (const char* lit : {"Buttons/Summon", "Offer_0", "SummonConfirm/Light", "Skip", "SummonResult/Close",
                          "Message/First", "PickingCanvas/HomeButton"}) {
    questions.Ask(game);
    ann->Press(lit);
    Listen(game);
  }
  for (int i = 0; i < 50 && !game.Sees("Story/Next"); ++i) game.Wait(0.1);
  EXPECT_EQ(NavigationSystemBase::instance()->currnetNaviPID(), 6) << "the next one";
}

TEST(Lessons, DontFollowHimToThePageWhereHeSignsInAnew) {
  const auto ann = Before(MasterTable_Navigation::NAVI_PID::NAVI_GACHA);
  GamePlayer& game = ann->Game();
  ASSERT_TRUE(game.Sees("Story/Next"));
  LogWrite::SendSignInMessage("NETMSG_00012");
  game.Wait(0.5);
  game.Press("Message/First");
  game.Wait(3);
  EXPECT_TRUE(game.Sees("Login"));
  EXPECT_FALSE(game.Sees("Story"));
}

// Nothing else can be pressed on the way. What he has bought is his, also when he comes back.
TEST(Lessons, LeadToTheMarketWhereTheFirstThingIsFree) {
  const auto ann = Before(MasterTable_Navigation::NAVI_PID::NAVI_SHOP);
  GamePlayer& game = ann->Game();
  Listen(game);
  Interruptions questions;
  for (const char* lit : {"Buttons/Shop", "ToMarket", "Product/Buy", "Payment/Buy", "Purchase/OK"}) {
    questions.Ask(game);
    EXPECT_FALSE(game.Sees("HomeButton") && game.CanPress("HomeButton")) << lit;
    ann->Press(lit);
  }
  EXPECT_FALSE(NavigationSystemBase::instance()->isPlayingNavi());
  EXPECT_EQ(UserData_Account::GetCardGroup(MasterTable_Navigation::c_shopCardPID)->haveCount(), 1);
  ann->Press("HomeButton");
  EXPECT_TRUE(game.CanPress("Buttons/Shop"));
  ann->ComeBack();
  EXPECT_FALSE(ann->Game().Sees("Story")) << "once is enough";
  EXPECT_EQ(UserData_Account::GetCardGroup(MasterTable_Navigation::c_shopCardPID)->haveCount(), 1);
}

TEST(Lessons, EndWithMissions) {
  const auto ann = Before(MasterTable_Navigation::NAVI_PID::NAVI_COMPLETE_BEGINNER_GUIDE);
  Listen(ann->Game());
  ann->Game().Wait(2);
  EXPECT_TRUE(ann->Game().Sees("Missions/Sheet"));
  ann->ComeBack();
  EXPECT_FALSE(ann->Game().Sees("Story")) << "once is enough";
}

// From the lobby to the first base, with the words that the harbour itself has for him.
TEST(Lessons, LeadToWhatCanBeDoneInAWar) {
  const EachNoon clock;
  KnownPlayer ann([](Member& member) {
    member.GainShipExp(MasterTable_BarqueLevel::GetData(10)->expBegin);
    member.db.Do("UPDATE player SET navigation = 9 WHERE no = ?", member.no);
  });
  GamePlayer& game = ann.Game();
  Interruptions questions;
  const auto listenTo = [&](int lesson) {
    const auto isLeft = [&] {
      const std::vector<int> left = UserData_Account::GetListNaviPID();
      return std::ranges::count(left, lesson) > 0;
    };
    for (int tenths = 0; tenths < 400 && isLeft(); ++tenths) {
      game.Wait(0.1);
      Listen(game);
    }
    EXPECT_FALSE(isLeft()) << lesson;
  };
  Listen(game);
  questions.Ask(game);
  ann.Press("Buttons/War");
  listenTo(10);

  for (const char* lit : {"Info/Start", "Message/First", "Message/First", "Info/Start"}) ann.Press(lit);
  listenTo(11);
  ann.Press("Island_4/Land");
  EXPECT_EQ(WarManager::IslandViewIndex(), 4);

  ann.Press("18/Touch");
  listenTo(12);
  EXPECT_TRUE(game.Sees("WarBase/Close"));
}
