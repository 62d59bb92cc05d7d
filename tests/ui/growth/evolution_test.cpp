#include <gmock/gmock.h>

#include "framework/windows/WindowManager.h"
#include "ui/growth/GrowingPlayer.h"
#include "ui/growth/evolution/UIEvolutionResultPreview.h"
#include "ui/growth/evolution/WinCardEvolution.h"

using testing::Contains;
using testing::Each;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using testing::SizeIs;

namespace {
constexpr char c_evolutionWindows[] =
    "<objectData guid='CardEvolution' path='window/evolution' type='WinCardEvolution'/>"
    "<objectData guid='CardEvolutionResult' path='window/evolution-result' type='WinCardEvolutionResult'/>";

constexpr int c_crest = 311, c_seal = 312;

class Evolving : public testing::Test {
 protected:
  // Eight knights, who can become captains or keepers; one of them has learnt something, one has broken a limit. A page
  // who can be squire without anybody's help, and a runner who stays what he is.
  enum : uint64_t { Knight = 1, Learned = 7, Broken, Page, Runner };
  static std::vector<TCard> Cards() {
    std::vector<TCard> cards;
    for (uint64_t uid = Knight; uid < Learned; ++uid) cards.push_back({.lUID = uid, .iPID = 107});
    cards.push_back({.lUID = Learned, .iPID = 107, .iCurExp = 500});
    cards.push_back({.lUID = Broken, .iPID = 107, .byLimitCount = 1});
    cards.push_back({.lUID = Page, .iPID = 101});
    cards.push_back({.lUID = Runner, .iPID = 102});
    return cards;
  }
  WinCardEvolution& Open() {
    UserData_Account::Recv_Rpy_Item_List({.lst_item = {{.iPID = c_crest, .iCnt = 45}, {.iPID = c_seal, .iCnt = 20}}});
    auto& opened = *WindowManager::OpenWindow<WinCardEvolution>();
    player.Wait(2);
    return opened;
  }
  // By its place among what the card can become.
  std::string Future(int place) {
    const std::string name = "Future " + std::to_string(place);
    player.Get<UIScrollContent>("Futures").GetVisibleScrollCell(place)->Owner().SetName(name);
    return name;
  }
  const Req_Card_Evolution* Asked() {
    player.Wait(0.2);
    return player.server.requests.Find<Req_Card_Evolution>();
  }
  // The server does as it was asked.
  void LetServerEvolve() {
    const Req_Card_Evolution* asked = Asked();
    ASSERT_TRUE(asked);
    Rpy_Card_Evolution reply{.iPP = UserData_Account::MoneyPP() - page.composeData().needTotalPP(),
                             .lst_source_card = asked->lst_source_card};
    const auto* recipe = MasterTable_CardEvolRecipe::GetData(asked->iRecepiePID);
    for (int i = 0; i < asked->byEvolutionCardCnt; ++i)
      reply.lst_new_evolution_card.push_back({.byReward_Type = EREWARD_CARD,
                                              .lReward_UID = ++names,
                                              .iReward_PID = recipe->resultCardPID,
                                              .iReward_DeltaCnt = 1});
    page.RecvResult(UserData_Account::Recv_Rpy_Card_Evolution(reply));
  }

  GrowingPlayer player{c_evolutionWindows, Cards()};
  uint64_t names = 100;
  WinCardEvolution& page = Open();
};
}  // namespace

TEST_F(Evolving, ACardBecomesWhatThePlayerLikesBest) {
  EXPECT_THAT(player.Listed(), Not(Contains(Runner))) << "he can't become anything";
  player.DragCard(Knight, "Base");
  EXPECT_THAT(player.Listed(), Not(Contains(testing::AnyOf(Knight, Page))));
  EXPECT_EQ(player.Read("Needed"), "Copies to add: 2");
  EXPECT_EQ(player.Read(Future(0) + "/Name"), "Ember Captain");
  EXPECT_TRUE(player.Sees(Future(0) + "/Back")) << "he has never had one";

  player.Press("Recommend");
  player.Wait(0.3);
  EXPECT_THAT(page.composeData().GetMaterialCards(), SizeIs(2));
  player.Press(Future(1) + "/Name");
  player.Wait(0.3);
  EXPECT_THAT(page.composeData().GetMaterialCards(), SizeIs(1)) << "a keeper takes less";
  EXPECT_EQ(player.Read("Needed"), "Copies to add: 0");
  player.Press(Future(1) + "/Name");
  EXPECT_EQ(page.composeData().currRecipeIndex(), 1) << "one is always chosen";
  EXPECT_TRUE(player.Sees(Future(1) + "/Chosen"));

  UserData_Account::SetMoneyPP(100'000);
  player.Press("Confirm");
  player.Answer(true);
  LetServerEvolve();
  player.Heard();
  player.Step();
  EXPECT_FALSE(player.CanPress("Reset"));
  EXPECT_TRUE(player.Sees("Success/Flying"));
  EXPECT_FALSE(player.Sees("Copies") || player.Sees("Items"));
  player.Wait(1.5);
  EXPECT_THAT(player.Heard(), HasSubstr("grow"));
  EXPECT_FALSE(player.Sees("Success/Flying"));
  EXPECT_EQ(player.Read("What"), "R Ember Knight has become SR Beacon Keeper.");
  EXPECT_EQ(player.Read("Result/AT"), std::to_string(player.Card(101)->AT()));
  player.Press("Touch");
  player.Wait(0.5);
  EXPECT_TRUE(player.Sees("Nobody"));
  EXPECT_FALSE(player.CanPress("More"));

  // The next one, who needs nobody.
  player.DragCard(Page, "Base");
  EXPECT_FALSE(player.CanPress("Recommend"));
  EXPECT_EQ(player.Read("Cards/Empty"), "No such cards");
  player.Press("Confirm");
  player.Answer(true);
  LetServerEvolve();
  player.Wait(2);
  EXPECT_THAT(player.Read("What"), HasSubstr("C Ember Page has become UC"));
}

TEST_F(Evolving, SeveralAtOnceAreAllAlike) {
  UserData_Account::SetMoneyPP(100'000);
  player.DragCard(Learned, "Base");
  EXPECT_TRUE(player.IsTold("EVOL00108", {player.Card(Learned)->cardName()}));
  player.Answer(true);
  for (int place : {0, 1}) EXPECT_EQ(player.Read(Future(place) + "/Level"), "4/40") << "whatever it becomes";
  player.Press("More");
  EXPECT_TRUE(player.IsTold("EVOL00103"));
  player.Answer(true);
  player.DragCard(Knight, "Base");
  player.DragCard(Broken, "Copies");
  EXPECT_TRUE(player.IsTold("COMPOSE00108", {player.Card(Broken)->cardName(), "CARD_111"}));
  player.Answer(true);
  player.Press("More");
  EXPECT_TRUE(player.IsTold("EVOL00104"));
  player.Answer(true);
  EXPECT_EQ(page.composeData().reqComposeCount(), 1);

  page.composeData().RemoveAllMaterialCards();
  player.Press(Future(1) + "/Name");
  player.Press("More");
  EXPECT_EQ(player.Read("Needed"), "Copies to add: 3");
  for (const uint64_t uid : {Learned, Broken}) {
    player.DragCard(uid, "Copies");
    EXPECT_TRUE(player.IsTold(uid == Learned ? "EVOL00105" : "EVOL00106"));
    player.Answer(true);
  }
  EXPECT_THAT(page.composeData().GetMaterialCards(), IsEmpty());
  player.Press("Recommend");
  player.Wait(0.3);
  player.Press("Confirm");
  player.Answer(true);
  LetServerEvolve();
  player.Wait(2);
  EXPECT_EQ(player.Read("Result/Copies"), "x2");
}

TEST_F(Evolving, AsksOnceAboutWhatTheCardHasLearnt) {
  UserData_Account::SetMoneyPP(100'000);
  player.DragCard(Learned, "Base");
  EXPECT_TRUE(player.IsTold("EVOL00108", {player.Card(Learned)->cardName()}));
  player.Answer(true);
  player.Press(Future(1) + "/Name");
  player.DragCard(Knight, "Copies");
  player.Press("Confirm");
  EXPECT_TRUE(player.IsTold("EVOL00110", {"CARD_107", "CARD_112"}));
  player.Answer(true);
  EXPECT_TRUE(Asked());
}

TEST_F(Evolving, LeavesNothingBehindWhenThePageCloses) {
  page.SetBaseCard(player.Card(Page));
  page.RecvResult(std::make_shared<UserData_EvolutionResult>(player.Card(Runner), 1));
  player.Step();
  EXPECT_TRUE(player.Sees("Success/Flying"));
  page.Close(false);
  Open();
  EXPECT_FALSE(player.Sees("Success/Flying"));
}

// Whatever is missing, the server isn't bothered.
TEST_F(Evolving, TakesAllThatTheRecipeAsksFor) {
  UserData_Account::SetMoneyPP(100'000);
  player.DragCard(Knight, "Base");
  player.Press(Future(1) + "/Name");
  player.Press("More");
  player.DragCard(Knight + 1, "Copies");
  player.Press("Confirm");
  EXPECT_TRUE(player.IsTold("EVOL00100")) << "one copy is enough for one, not for two";
  player.Answer(true);
  player.Press("Suitable");
  player.DragCard(Page, "Copies");
  EXPECT_TRUE(player.IsTold("LIMITBREAK00102"));
  player.Press("Suitable");

  player.Press("More");
  player.Press("Recommend");
  player.Wait(0.3);
  EXPECT_EQ(player.Read("Item cell_0/Stock"), "45/60");
  player.Press("Confirm");
  EXPECT_TRUE(player.IsTold("NETMSG_00034"));
  UserData_Account::SetItemCount(c_crest, 1, 60, 0);
  player.Answer(true);
  EXPECT_EQ(player.Read("Item cell_0/Stock"), "60/60") << "more has come meanwhile";
  player.Press("Less");
  EXPECT_THAT(player.Listed(), SizeIs(4)) << "two copies have come back";
  player.Press("Confirm");
  EXPECT_TRUE(player.IsTold("EVOL00110", {"CARD_107", "CARD_112"}));
  EXPECT_FALSE(Asked());
}
