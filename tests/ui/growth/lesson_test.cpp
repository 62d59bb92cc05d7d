#include <gtest/gtest.h>

#include "app/guide/NavigationSystem.h"
#include "app/story/UIScenarioPlayer.h"
#include "framework/tutorial/EventCheckSystem.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/WindowManager.h"
#include "net/records/Login.h"
#include "ui/growth/GrowingPlayer.h"
#include "ui/growth/enhance/WinCardEnhance.h"

namespace {
// Those who have come aboard a new player's ship, and puddings.
struct Crew {
  const char* name;
  std::vector<int> cards;
  Vec2 screen{1280, 720};
  int puddings = 3;
};
void PrintTo(const Crew& crew, std::ostream* out) {
  *out << crew.name;
}

class EnhanceLesson : public testing::TestWithParam<Crew> {
 protected:
  static std::vector<TCard> Cards() {
    std::vector<TCard> cards;
    for (const int pid : GetParam().cards) cards.push_back({.lUID = cards.size() + 1, .iPID = pid});
    for (int i = 0; i < GetParam().puddings; ++i) cards.push_back({.lUID = cards.size() + 1, .iPID = 911});
    return cards;
  }
  static TDeck Deck() {
    TDeck deck{.byDeckIdx = 1};
    for (const TCard& card : Cards())
      if (card.iPID != 911) deck.lst_DeckSlot.push_back({card.lUID, card.iPID});
    return deck;
  }

  GrowingPlayer player{
      "<objectData guid='CardEnhance' path='window/enhance' type='WinCardEnhance'/>", Cards(), {.lst_deck = {Deck()}}};
};
}  // namespace

TEST_P(EnhanceLesson, IsPlayedToItsEnd) {
  player.SetScreen(GetParam().screen);
  UserData_Account::Recv_Rpy_GS_Login({.lUserNo = 12, .iPP = 3000, .byCountry = 2, .byLastNavigationPID = 7});
  SceneObject::Create("Events").Add<EventCheckSystem>().Init(std::make_unique<NavigationSystem>());
  auto& page = *WindowManager::OpenWindow<WinCardEnhance>();
  player.Wait(3);
  ASSERT_TRUE(WinCardEnhance::IsInLesson());
  player.Look("lesson-1");
  while (UIScenarioPlayer::isPlayingScenario()) {
    player.Press("Story/Next");
    player.Wait(0.5);
  }
  player.Look("lesson-2");
  // Whoever has more cards than can be seen may look through them first.
  const auto dragOne = [&](const char* onto) {
    EXPECT_FALSE(player.CanPress("Recommend") || player.CanPress("Confirm"));
    for (int i = 0; i < 2 && player.Sees("Cards/List/Next"); ++i) {
      player.Press("Cards/List/Next");
      player.Wait(0.6);
    }
    player.DragShownCard(2, onto);
  };
  const int cards = static_cast<int>(GetParam().cards.size()), puddings = GetParam().puddings;
  EXPECT_EQ(player.CountListed(), cards) << "whoever can learn";
  dragOne("Base");
  ASSERT_TRUE(page.composeData().baseCard());
  EXPECT_NE(page.composeData().baseCard()->PID(), 911) << "a pudding that eats puddings";
  player.Look("lesson-3");
  EXPECT_EQ(player.CountListed(), puddings);
  dragOne("Food");
  ASSERT_EQ(page.composeData().materialCardCount(), 1);
  EXPECT_EQ(page.composeData().GetMaterialCard(0)->PID(), 911);
  EXPECT_EQ(player.CountListed(), cards + puddings - 2) << "all others are back";
  player.Look("lesson-4");
  player.Press("Confirm");
  player.Wait(0.5);
  player.server.Asked();
  player.Answer(true);
  EXPECT_EQ(player.server.Asked(), "Navigation_Complete") << "the server counts it first";
  page.Recv_Rpy_Navigation_Complete();
  player.Step(3);
  EXPECT_EQ(player.server.Asked(), "Card_Enhance");
  EXPECT_TRUE(UIManager::IsEnableTouch());
}

INSTANTIATE_TEST_SUITE_P(
    , EnhanceLesson,
    testing::Values(Crew{"First", {104, 102, 103, 101}}, Crew{"Second", {205, 201, 202, 203}},
                    Crew{"Third", {302, 303, 304, 301}}, Crew{"FourthUpright", {402, 403, 405, 401}, {720, 1280}},
                    Crew{"Late",
                         {101, 102, 103, 104, 201, 202, 203, 204, 301, 302, 303, 304, 401, 402, 403, 404},
                         {1280, 720},
                         30}),
    testing::PrintToStringParamName());
