#include <gmock/gmock.h>

#include "framework/windows/WindowManager.h"
#include "ui/growth/GrowingPlayer.h"
#include "ui/growth/limits/WinCardLimitBreak.h"

using testing::Contains;
using testing::ElementsAre;
using testing::Not;
using testing::SizeIs;

namespace {
constexpr char c_limitBreakWindows[] =
    "<objectData guid='CardLimitBreak' path='window/limit-break' type='WinCardLimitBreak'/>"
    "<objectData guid='CardLimitBreakResult' path='window/limit-break-result' type='WinCardLimitBreakResult'/>";

class BreakingLimits : public testing::Test {
 protected:
  // Seven knights, one of whom can break his limit once more and one who can't, and moonstones of their rarity and of
  // another one.
  enum : uint64_t { Knight = 1, Last = 6, Topmost, Stone, OtherStone, Page };
  static std::vector<TCard> Cards() {
    std::vector<TCard> cards;
    for (uint64_t uid = Knight; uid < Last; ++uid) cards.push_back({.lUID = uid, .iPID = 107});
    cards.push_back({.lUID = Last, .iPID = 107, .byLimitCount = 9});
    cards.push_back({.lUID = Topmost, .iPID = 107, .byLimitCount = 10});
    cards.push_back({.lUID = Stone, .iPID = 903});
    cards.push_back({.lUID = OtherStone, .iPID = 904});
    cards.push_back({.lUID = Page, .iPID = 101});
    return cards;
  }
  WinCardLimitBreak& Open() {
    auto& opened = *WindowManager::OpenWindow<WinCardLimitBreak>();
    player.Wait(2);
    return opened;
  }
  // The server does as it was asked.
  void LetServerBreak() {
    player.Wait(0.2);
    const auto* asked = player.server.requests.Find<Req_Card_LimitBreak>();
    ASSERT_TRUE(asked);
    const auto card = player.Card(asked->tTargetCard.lUID);
    const auto breaks = static_cast<uint8_t>(card->limitBreakCount() + asked->byLimitBreakCount);
    page.RecvResult(UserData_Account::Recv_Rpy_Card_LimitBreak(
        {.iPP = UserData_Account::MoneyPP() - page.composeData().needTotalPP(),
         .tTargetCard = {.byReward_Type = EREWARD_CARD,
                         .lReward_UID = card->UID(),
                         .iReward_PID = card->PID(),
                         .byLimitCount = breaks},
         .lst_source_card = asked->lst_source_card}));
  }

  GrowingPlayer player{c_limitBreakWindows, Cards()};
  WinCardLimitBreak& page = Open();
};
}  // namespace

TEST_F(BreakingLimits, RaisesTheHighestLevelAsFarAsThereAreCards) {
  UserData_Account::SetMoneyPP(100'000);
  EXPECT_THAT(player.Listed(), Not(Contains(testing::AnyOf(Stone, OtherStone))));
  player.DragCard(Knight, "Base");
  EXPECT_THAT(player.Listed(), Contains(Stone));
  EXPECT_THAT(player.Listed(), Not(Contains(testing::AnyOf(OtherStone, Page))));
  EXPECT_EQ(player.Read("Breaks"), "Limit breaks left: 10 → 9/10");
  for (int i = 0; i < 2; ++i) player.Press("More");
  EXPECT_EQ(player.Read("Who/NewLevel"), "1/43");
  EXPECT_EQ(player.Read("Needed"), "Cards to add: 3");
  EXPECT_EQ(player.Read("Breaks"), "Limit breaks left: 10 → 7/10");
  player.DragCard(Stone, "Breakers");
  player.DragCard(Knight + 1, "Breakers");
  player.Press("Confirm");
  EXPECT_TRUE(player.IsTold("LIMITBREAK00100"));
  player.DragCard(Knight + 2, "Breakers");
  EXPECT_EQ(player.Read("Needed"), "Cards to add: 0");

  player.Press("Confirm");
  player.Answer(true);
  EXPECT_TRUE(player.IsTold("LIMITBREAK00104"));
  EXPECT_FALSE(player.server.requests.Find<Req_Card_LimitBreak>());
  player.Answer(true);
  LetServerBreak();
  EXPECT_EQ(player.server.requests.Find<Req_Card_LimitBreak>()->lst_source_card.back().lUID, Stone);
  player.Wait(0.3);
  EXPECT_FALSE(player.CanPress("Reset"));
  for (const char* copy : {"Middle/Base", "First/Copy", "Second/Copy", "Third/Copy"})
    EXPECT_TRUE(player.Sees(copy)) << copy;
  EXPECT_FALSE(player.Sees("Fourth/Copy"));
  player.Wait(1.5);
  EXPECT_EQ(player.Read("What"), "From now on it can reach level 43.");
  EXPECT_EQ(player.Read("Result/NewLevel"), "1/43");
  player.Press("Touch");
  player.Wait(0.5);

  // He stays, and goes on.
  EXPECT_EQ(player.Read("Who/Level"), "1/43");
  EXPECT_EQ(player.Read("Needed"), "Cards to add: 1");
  player.Press("Recommend");
  player.Press("Confirm");
  player.Answer(true);
  LetServerBreak();
  player.Wait(2);
  EXPECT_EQ(player.Card(Knight)->levelMax(), 44);
}

TEST_F(BreakingLimits, EndsWithTheTenthBreak) {
  UserData_Account::SetMoneyPP(100'000);
  player.DragCard(Last, "Base");
  EXPECT_FALSE(player.CanPress("More"));
  EXPECT_EQ(player.Read("Needed"), "Cards to add: 4");
  player.Press("Recommend");
  player.Wait(0.3);
  player.Press("Confirm");
  player.Answer(true);
  LetServerBreak();
  player.Wait(2);
  EXPECT_TRUE(player.Sees("Result/Top"));
  player.Press("Touch");
  player.Wait(0.5);
  EXPECT_TRUE(player.Sees("Nobody"));
  player.DragCard(Last, "Base");
  EXPECT_TRUE(player.Sees("Nobody")) << "it can't be picked up any more";
  EXPECT_FALSE(page.SetBaseCard(player.Card(Stone)));
  EXPECT_TRUE(player.IsTold("LIMITBREAK00101"));
}

TEST_F(BreakingLimits, TakesOnlyWhatSuitsTheCard) {
  player.DragCard(Knight, "Base");
  player.Press("Suitable");
  player.DragCard(Page, "Breakers");
  EXPECT_TRUE(player.IsTold("LIMITBREAK00102"));
  page.NotifyChangeMaterialCards(nullptr, player.Card(OtherStone));
  EXPECT_THAT(page.composeData().GetMaterialCards(), SizeIs(0));
  player.DragCard(Topmost, "Breakers");
  EXPECT_TRUE(player.IsTold("COMPOSE00108", {"CARD_107", "CARD_107"}));
  player.Answer(true);
  EXPECT_THAT(page.composeData().GetMaterialCards(), ElementsAre(player.Card(Topmost)));
}
