#include <gmock/gmock.h>

#include "data/CardTables.h"
#include "framework/pages/PageBase.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/WindowManager.h"
#include "model/growth/UserData_EnhanceSettings.h"
#include "platform/draw/CanvasGroup.h"
#include "platform/draw/Text.h"
#include "ui/growth/GrowingPlayer.h"
#include "ui/growth/enhance/WinCardEnhance.h"

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using testing::UnorderedElementsAre;

// Windows that the lobby leads to.
REGISTER_SCENE_CLASS(WinOther)
REGISTER_SCENE_CLASS(WinOtherPage)

namespace {
constexpr char c_enhanceWindows[] =
    "<objectData guid='CardEnhance' path='window/enhance' type='WinCardEnhance'/>"
    "<objectData guid='Page' path='window/page' type='WinOtherPage'/>";

class Enhancing : public testing::Test {
 protected:
  // What has become of the player's copies, or is theirs from the beginning.
  enum : uint64_t {
    Ember = 1,
    Runner,
    Bellows,
    Brawler,
    Pudding,
    Twin,
    Learned,
    Broken,
    Locked,
    InDeck,
    InLockDeck,
    Top,
    Rare,
    Rarest
  };
  WinCardEnhance& Open() {
    auto& page = *WindowManager::OpenWindow<WinCardEnhance>();
    player.Wait(2);
    return page;
  }
  int FoodCount() const {
    int count = 0;
    const SceneObject& places = player.Find("Cells");
    for (size_t i = 0; i < places.ChildCount(); ++i) count += places.Child(i).FindInside("FoodInfo")->IsActive();
    return count;
  }
  // The server does as it was asked.
  void LetServerEnhance() {
    player.Wait(0.2);
    const auto* asked = player.server.requests.Find<Req_Card_Enhance>();
    ASSERT_TRUE(asked);
    const int exp = page.composeData().nextExp()->expTotal();
    const auto result =
        UserData_Account::Recv_Rpy_Card_Enhance({.iPP = UserData_Account::MoneyPP() - page.composeData().needTotalPP(),
                                                 .tTargetCard = {.byReward_Type = EREWARD_CARD,
                                                                 .lReward_UID = asked->tTargetCard.lUID,
                                                                 .iReward_PID = asked->tTargetCard.iPID,
                                                                 .iExp = exp},
                                                 .lst_source_card = asked->lst_source_card});
    page.RecvResult(result);
    player.Wait(1);
  }

  GrowingPlayer player{c_enhanceWindows,
                       {{.lUID = Ember, .iPID = 101},
                        {.lUID = Runner, .iPID = 102},
                        {.lUID = Bellows, .iPID = 103},
                        {.lUID = Brawler, .iPID = 104},
                        {.lUID = Pudding, .iPID = 911},
                        {.lUID = Twin, .iPID = 101},
                        {.lUID = Learned, .iPID = 102, .iCurExp = 500},
                        {.lUID = Broken, .iPID = 102, .byLimitCount = 1},
                        {.lUID = Locked, .iPID = 102, .iCurExp = 400, .byLock = 1},
                        {.lUID = InDeck, .iPID = 103},
                        {.lUID = InLockDeck, .iPID = 103, .iCurExp = 300},
                        {.lUID = Top, .iPID = 104, .iCurExp = 10'000'000},
                        {.lUID = Rare, .iPID = 108},
                        {.lUID = Rarest, .iPID = 913}},
                       {.iLockDeckIndex = 2,
                        .lst_deck = {{.byDeckIdx = 1, .lst_DeckSlot = {{InDeck, 103}}},
                                     {.byDeckIdx = 2, .lst_DeckSlot = {{InLockDeck, 103}}},
                                     {.byDeckIdx = 3, .lst_DeckSlot = {{InDeck, 103}}}}}};
  WinCardEnhance& page = Open();
};
}  // namespace

TEST_F(Enhancing, FeedsACardUntilItHasLearnt) {
  player.Look("enhance-1");
  EXPECT_FALSE(player.CanPress("Reset") || player.CanPress("Recommend"));
  player.Press("Confirm");
  EXPECT_TRUE(player.IsTold("COMPOSE00101"));

  player.Heard();
  player.DragCard(Ember, "Base");
  EXPECT_THAT(player.Heard(), HasSubstr("drop-card"));
  EXPECT_EQ(player.Read("Name"), "Ember Page");
  EXPECT_THAT(player.Listed(), Not(Contains(Ember)));
  player.Press("Confirm");
  EXPECT_TRUE(player.IsTold("ENHAN00102"));

  player.DragCard(Pudding, "Food");
  player.HoldAndDragCard(Twin, "Food");
  player.Look("enhance-2");
  EXPECT_EQ(FoodCount(), 2);
  EXPECT_EQ(player.Read("Confirm/Cost"), "240");
  const int gain = page.composeData().enableGetExp();
  EXPECT_EQ(player.Read("GainText"), "+" + std::to_string(gain) + " experience");
  player.Press("Confirm");
  EXPECT_TRUE(player.IsTold("COMPOSE00100", {"CARD_101"}));
  player.Answer(false);
  EXPECT_FALSE(player.server.requests.Find<Req_Card_Enhance>());
  player.Press("Confirm");
  player.Answer(true);
  LetServerEnhance();
  player.Look("enhance-3");
  EXPECT_EQ(player.Card(Ember)->expTotal(), gain);
  EXPECT_EQ(FoodCount(), 0);
  EXPECT_THAT(player.Listed(), Not(Contains(testing::AnyOf(Ember, Pudding, Twin))));

  // The next meal: the same card lies there, and eats on.
  player.DragCard(Runner, "Food");
  player.Press("Confirm");
  player.Answer(true);
  LetServerEnhance();
  EXPECT_GT(player.Card(Ember)->expTotal(), gain);
  EXPECT_EQ(player.Read("Name"), "Ember Page");
}

TEST_F(Enhancing, AsksBeforeACardIsGivenAwayThatThePlayerMayMiss) {
  struct Case {
    uint64_t uid;
    const char* told;
    bool isTaken;  // once he has said yes
  };
  player.DragCard(Ember, "Base");
  int count = 0;
  for (const Case& one : {Case{Brawler, nullptr, true},
                          {Learned, "COMPOSE00107", true},
                          {Broken, "COMPOSE00108", true},
                          {InDeck, "COMPOSE00104", true},
                          {Locked, "DECK00112", false},
                          {InLockDeck, "DECK00118", false}}) {
    SCOPED_TRACE(one.uid);
    const TextArgs names{player.Card(one.uid)->cardName(), "CARD_101", one.uid == InDeck ? TextArg(2) : TextArg()};
    player.DragCard(one.uid, "Food");
    if (one.told && one.isTaken) {
      EXPECT_TRUE(player.IsTold(one.told, names));
      player.Answer(false);
      EXPECT_EQ(FoodCount(), count);
      player.DragCard(one.uid, "Food");
    }
    if (one.told) {
      EXPECT_TRUE(player.IsTold(one.told, names));
      player.Answer(true);
    }
    EXPECT_FALSE(player.Sees("Message")) << "one question is enough";
    EXPECT_EQ(FoodCount(), count += one.isTaken);
  }
  player.Press("Confirm");
  EXPECT_TRUE(player.IsTold("COMPOSE00100", {"CARD_101"}));
  EXPECT_FALSE(player.server.requests.Find<Req_Card_Enhance>());
  player.Answer(true);
  EXPECT_TRUE(player.server.requests.Find<Req_Card_Enhance>()) << "nobody is asked twice";
}

TEST_F(Enhancing, AsksAtLastWhatNobodyHasAskedYet) {
  const auto asksBeforeItBegins = [&](const char* question) {
    player.Press("Confirm");
    player.Answer(true);
    EXPECT_TRUE(player.IsTold(question));
    player.Answer(false);
    EXPECT_FALSE(player.server.requests.Find<Req_Card_Enhance>());
  };
  player.DragCard(Ember, "Base");
  player.Press("Recommend");
  ASSERT_THAT(page.composeData().GetMaterialCards(), Contains(player.Card(Learned)));
  asksBeforeItBegins("LIMITBREAK00103");

  player.Press("Reset");
  player.Card(Learned)->SetLevelMax(player.Card(Learned)->levelMax() + 1);
  player.DragCard(Ember, "Base");
  player.DragCard(Learned, "Food");
  EXPECT_TRUE(player.IsTold("COMPOSE00107", {player.Card(Learned)->cardName(), "CARD_101"}));
  player.Answer(true);
  asksBeforeItBegins("COMPOSE00110");
}

TEST_F(Enhancing, LeavesThePlayerADeck) {
  UserData_Account::Recv_Rpy_DeckList({.lst_deck = {{.byDeckIdx = 1, .lst_DeckSlot = {{InDeck, 103}}},
                                                    {.byDeckIdx = 2, .lst_DeckSlot = {{Brawler, 104}}}}});
  player.DragCard(Ember, "Base");
  player.DragCard(InDeck, "Food");
  player.Answer(true);
  EXPECT_EQ(FoodCount(), 1) << "he has another one";
  player.DragCard(Brawler, "Food");
  EXPECT_TRUE(player.IsTold("NETMSG_00176"));
  player.Answer(true);
  EXPECT_FALSE(player.Sees("Message"));
  EXPECT_EQ(FoodCount(), 1);
}

TEST_F(Enhancing, NamesRareCardsAndLastCopiesThatItTakes) {
  player.DragCard(Bellows, "Base");
  for (const uint64_t uid : {Runner, Rare, Rarest, Ember, Twin}) player.DragCard(uid, "Food");
  player.Press("Confirm");
  player.Answer(true);
  EXPECT_TRUE(player.IsTold("ENHAN00103", {"SR Furnace Colossus, C Ember Page", "CARD_103"}));
  player.Answer(false);
  EXPECT_FALSE(player.server.requests.Find<Req_Card_Enhance>());
  player.Press("Confirm");
  player.Answer(true);
  player.Answer(true);
  EXPECT_TRUE(player.server.requests.Find<Req_Card_Enhance>());
}

TEST_F(Enhancing, GivesBackWhatIsTakenOut) {
  player.DragCard(Ember, "Base");
  for (const uint64_t uid : {Runner, Bellows, Brawler, Pudding}) player.DragCard(uid, "Food");
  const auto food = [&] {
    std::vector<uint64_t> uids;
    for (const auto& card : page.composeData().GetMaterialCards()) uids.push_back(card->UID());
    return uids;
  };
  EXPECT_THAT(food(), ElementsAre(Runner, Bellows, Brawler, Pudding));
  player.Find("Cells").Child(1).SetName("Second place");
  player.Press("Second place");
  EXPECT_THAT(food(), ElementsAre(Runner, Brawler, Pudding));
  EXPECT_EQ(FoodCount(), 3);
  EXPECT_THAT(player.Listed(), Contains(Bellows));

  // Another one at the table: what was chosen stays.
  player.DragCard(Twin, "Base");
  EXPECT_THAT(food(), ElementsAre(Runner, Brawler, Pudding));
  EXPECT_TRUE(player.Sees("HP/New")) << "what it becomes can be seen at once";
  EXPECT_THAT(player.Listed(), Contains(Ember));

  player.DragCard(Rare, "Food");
  player.Press("Suitable");
  player.Find("Cells").Child(3).SetName("Fourth place");
  player.Press("Fourth place");
  EXPECT_THAT(food(), ElementsAre(Runner, Brawler, Pudding));
  EXPECT_THAT(player.Listed(), Not(Contains(Rare))) << "the list shows only what suits";
  player.Press("Suitable");
  EXPECT_THAT(player.Listed(), Contains(Rare));
  player.DragBy("Base", {-500, 0});
  EXPECT_THAT(food(), IsEmpty());
  EXPECT_EQ(player.Listed().size(), 12U);
  player.DragCard(Top, "Base");
  EXPECT_FALSE(player.Sees("Who")) << "it can't be picked up";
}

TEST_F(Enhancing, LetsTheGameChooseWhatTheSettingsAllow) {
  player.DragCard(Learned, "Base");
  player.Press("Choice");
  player.Look("enhance-settings");
  player.Press("onlyPudding");
  player.Key(eKey::Back);
  player.Press("Recommend");
  EXPECT_THAT(page.composeData().GetMaterialCards(), UnorderedElementsAre(player.Card(Pudding), player.Card(Rarest)));
  EXPECT_EQ(FoodCount(), 2);

  player.Press("Choice");
  player.Press("As it was");
  player.Press("Settings/OK");
  player.Press("Recommend");
  player.Wait(0.3);
  const auto& chosen = page.composeData().GetMaterialCards();
  EXPECT_GT(chosen.size(), 3U);
  for (const uint64_t uid : {Locked, InDeck, InLockDeck, Broken, Top, Rare})
    EXPECT_THAT(chosen, Not(Contains(player.Card(uid)))) << uid;
  EXPECT_EQ(std::ranges::count(chosen, 101, &UserData_MyCard::PID), 1) << "one of two stays";
}

TEST_F(Enhancing, AsksWhoeverLeavesWithACardOnThePage) {
  const auto leaveBy = [&](const char* way) {
    if (way == std::string_view("key")) player.Key(eKey::Back);
    if (way == std::string_view("home")) PageBase::OnClickHomeButton();
    if (way == std::string_view("menu"))
      PageBase::OnClickContentsButton(&WinOtherPage::StaticClass(), "window/page", {});
    player.Wait(0.5);
  };
  player.Place("<PageBase rect='fill'/>");
  for (const char* way : {"key", "home", "menu"}) {
    SCOPED_TRACE(way);
    player.DragCard(Ember, "Base");
    leaveBy(way);
    EXPECT_TRUE(player.IsTold("COMPOSE00102"));
    player.Answer(false);
    EXPECT_TRUE(player.Sees("Who"));
    leaveBy(way);
    player.Answer(true);
    EXPECT_FALSE(player.Sees("Who"));
    Open();
    EXPECT_TRUE(player.Sees("Nobody")) << "it begins anew";
    leaveBy(way);
    EXPECT_FALSE(player.Sees("Message") || player.Sees("Enhance"));
    Open();
  }
  player.Press("Choice");
  leaveBy("home");
  Open();
  EXPECT_FALSE(player.Sees("Settings"));
}

TEST_F(Enhancing, HasToBePaid) {
  player.DragCard(Ember, "Base");
  player.DragCard(Runner, "Food");
  const int price = page.composeData().needTotalPP();
  const auto look = [&] { return player.Get<Text>("Confirm/Cost").GetText(); };
  const std::string enough = look();
  UserData_Account::SetMoneyPP(price - 1);
  EXPECT_NE(look(), enough) << "it is red now";
  player.Press("Confirm");
  EXPECT_TRUE(player.IsTold("COMPOSE00105"));
  player.Answer(true);
  UserData_Account::SetMoneyPP(price);
  EXPECT_EQ(look(), enough);
  player.Press("Confirm");
  EXPECT_TRUE(player.IsTold("COMPOSE00100", {"CARD_101"}));
}

TEST_F(Enhancing, EndsAtTheHighestLevel) {
  EXPECT_FALSE(page.SetBaseCard(player.Card(Top)));
  player.Wait(0.5);
  EXPECT_TRUE(player.IsTold("ENHAN00101"));
  player.Answer(true);
  const int nearlyAll = MasterTable_CardLevel::GetData(40)->expBegin - 50;
  UserData_Account::Recv_Rpy_Card_Enhance(
      {.iPP = 100'000, .tTargetCard = {.lReward_UID = Ember, .iReward_PID = 101, .iExp = nearlyAll}});
  player.DragCard(Ember, "Base");
  player.DragCard(Runner, "Food");
  player.DragCard(Bellows, "Food");
  EXPECT_TRUE(player.IsTold("ENHAN00100"));
  EXPECT_EQ(FoodCount(), 1);
  player.Press("Confirm");
  player.Answer(true);
  LetServerEnhance();
  player.Wait(1);
  player.Look("enhance-top");
  EXPECT_TRUE(player.Sees("Nobody")) << "it has learnt all there is";
}

TEST_F(Enhancing, BeginsAnewWhenNoCardHasGrown) {
  for (const bool isClosed : {false, true}) {
    player.DragCard(Ember, "Base");
    player.DragCard(Runner, "Food");
    page.RecvResult(nullptr);
    EXPECT_FALSE(UIManager::IsEnableTouch());
    if (isClosed) page.Close(false);
    player.Wait(2);
    EXPECT_TRUE(UIManager::IsEnableTouch());
    if (isClosed) Open();
    EXPECT_TRUE(player.Sees("Nobody"));
    EXPECT_EQ(FoodCount(), 0);
  }
}

// The cards lie above the places then, and their list runs to the side.
TEST_F(Enhancing, IsPlayedWithAThumb) {
  player.SetScreen({720, 1280});
  player.Wait(0.5);
  const auto& bars = *player.Find("BarAside").FindInParents<CanvasGroup>();
  const std::vector<uint64_t> first = player.Listed();
  player.DragBy("Cards/List", {-200, 0});
  EXPECT_NE(player.Listed(), first) << "scrolled";
  EXPECT_GT(bars.Alpha(), 0);
  player.DragCard(Ember, "Base");
  player.Wait(1);
  EXPECT_TRUE(player.Sees("Who"));
  EXPECT_EQ(bars.Alpha(), 0) << "nothing moves any more";
  player.HoldAndDragCard(Runner, "Food");
  EXPECT_EQ(FoodCount(), 1);
  player.Look("enhance-upright");
}
