/*
 * Lets players improve their cards by hand, with real answers from the servers that come with the
 * game. The first test takes one account through breaking limits, evolving and enhancing, and then
 * signs in again to see whether the servers have kept the same. The other two concern the lesson
 * on the first visit to the enhancing page: one finishes it in spite of interruptions, the other
 * declines it. Much happens a little after a press, so the waits between the steps are part of the
 * tests.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <map>

#include "client/Interruptions.h"
#include "client/KnownPlayer.h"
#include "framework/windows/NamedWindows.h"
#include "model/account/UserData_Account.h"
#include "model/filters/CardFilterCardParameterGroup.h"
#include "model/filters/UserData_CardFilter.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Deck.h"
#include "ui/growth/CardHands.h"

namespace {
using Account = UserData_Account;

// Who makes his cards grow, with the servers that come with the game.
class Growing : public testing::Test {
 protected:
  static void Give(Member& member) {
    member.Give(MasterTable_Item::GetCurrencyItem(Item::eTypeSub_Currency::PP)->PID, 1'000'000);
    for (const int item : {311, 312, 313}) member.Give(item, 90);
    for (int i = 0; i < 16; ++i) member.GiveCard(107);
    for (int i = 0; i < 14; ++i) member.GiveCard(911);
  }
  // There may be no group for a card, which counts as none.
  static int Count(int pid) {
    const auto group = Account::GetCardGroup(pid);
    return group ? group->haveCount() : 0;
  }
  // Makes a snapshot that can be compared as a whole. Cards that agree in PID, level and limit
  // share one entry with their number, so it doesn't matter in which order they are listed.
  static std::map<std::string, int> Belongings() {
    std::map<std::string, int> all{{"PP", Account::MoneyPP()}};
    for (const auto& card : Account::GetHaveCardList(false))
      ++all[Format("{0} of level {1}/{2}", card->PID(), card->level(), card->levelMax())];
    for (const int item : {311, 312, 313}) all["item " + std::to_string(item)] = Account::GetHaveItem(item)->Count();
    return all;
  }

  void Open(std::string_view page) {
    ASSERT_TRUE(NamedWindows::Open(page));
    ann.Game().Wait(1);
  }
  // One that hasn't grown yet.
  void DragOne(int pid) {
    // Picks a copy whose limit hasn't been broken, so a card grown earlier in the test isn't used
    // up. The caller must have one left.
    const auto copies = Account::GetCardGroup(pid)->haveCards();
    const auto young = std::ranges::find_if(copies, [](const auto& card) { return !card->isLimitBreakCard(); });
    CardHands(ann.Game()).DragCard((*young)->UID(), "Base");
  }
  // Lets the game choose what it takes, says yes to all questions, and reads the result.
  std::string Confirm() {
    GamePlayer& game = ann.Game();
    game.Press("Recommend");
    game.Wait(0.3);
    game.Press("Confirm");
    // The number of questions differs from page to page, so each is answered when it can be
    // pressed, until the result appears or ten seconds are over.
    for (int i = 0; i < 100 && !game.Sees("Result/What"); ++i) {
      if (game.Sees("Message") && game.CanPress("Message/First")) game.Press("Message/First");
      game.Wait(0.1);
    }
    game.Wait(0.5);
    const std::string told = game.Read("Result/What");
    game.Press("Result/Touch");
    game.Wait(0.5);
    return told;
  }

  KnownPlayer ann{Give};
};
}  // namespace

TEST_F(Growing, CardsBreakTheirLimitsBecomeOthersAndLearn) {
  Open("WinCardLimitBreak");
  DragOne(107);
  EXPECT_EQ(Confirm(), "From now on it can reach level 41.");
  // The card is still in its place after the first result, so it needn't be dragged again, and its
  // limit rises by one more.
  EXPECT_EQ(Confirm(), "From now on it can reach level 42.");
  NamedWindows::Find("WinCardLimitBreak")->Close(false);

  Open("WinCardEvolution");
  DragOne(107);
  ann.Game().Press("Item cell_0");
  ann.Game().Wait(0.5);
  EXPECT_EQ(ann.Game().Read("Sources/Picture"), "Furnace Glass");
  ann.Game().Press("Sources/Close");
  ann.Game().Wait(0.5);
  for (int i = 1; i <= 2; ++i) {
    // The first card has become another one, so the second round needs a new copy. The first round
    // uses the one dragged above.
    if (i > 1) DragOne(107);
    EXPECT_EQ(Confirm(), "R Ember Knight has become SR+ Ember Captain.");
    EXPECT_EQ(Count(111), i);
  }

  NamedWindows::Find("WinCardEvolution")->Close(false);

  Open("WinCardEnhance");
  DragOne(107);
  for (int i = 0; i < 2; ++i) {
    // Measured on the group's album card, not on the copy that was dragged.
    const int before = Account::GetCardGroup(107)->albumCard()->expTotal();
    EXPECT_NE(Confirm(), "");
    EXPECT_GT(Account::GetCardGroup(107)->albumCard()->expTotal(), before);
  }

  // Taken before signing in again: the first is what the client worked out from the answers, the
  // second what the servers have stored.
  const auto all = Belongings();
  ann.ComeBack();
  EXPECT_EQ(Belongings(), all) << "another day";
}

// Somebody who opens the page for the first time is shown how, and the servers count it. A pudding fights in his deck,
// his filter hides all cards, and he is asked something else on the way.
TEST(FirstEnhancing, IsALesson) {
  KnownPlayer ann([](Member& member) {
    for (const int card : {104, 102, 911, 911, 911}) member.GiveCard(card);
    member.Give(MasterTable_Item::GetCurrencyItem(Item::eTypeSub_Currency::PP)->PID, 1000);
    // From this stage the enhancing page begins its lesson.
    member.db.Do("UPDATE player SET navigation = 7 WHERE no = ?", member.no);
  });
  GamePlayer& game = ann.Game();
  const auto inDeck = Account::GetCardGroup(911)->haveCard0();
  NetManager_GS::Send_Req_DeckSet(
      {.byDeckSetType = EDECKSET_CREATE, .tDeck = {.byDeckIdx = 1, .lst_DeckSlot = {{inDeck->UID(), inDeck->PID()}}}});
  game.Wait(1);
  // The deck must have been accepted before the lesson begins, or the check at the end would say
  // nothing about the pudding in it.
  ASSERT_TRUE(Account::IsDeckSetCard(*inDeck));
  UserData_CardFilter::GetFilterGroup<CardFilterCardParameterGroup>()->CardLock.SetCheckAll(false);
  ASSERT_TRUE(NamedWindows::Open("WinMenuCraft"));
  game.Wait(2);
  game.Press("Ways/Enhance");
  game.Wait(2);
  Interruptions questions;
  // The number of pages in the story isn't fixed here; a question comes up before each is turned.
  while (game.Sees("Story/Next")) {
    questions.Ask(game);
    game.Press("Story/Next");
    game.Wait(0.5);
  }
  CardHands hands(game);
  for (const char* place : {"Base", "Food"}) {
    questions.Ask(game);
    hands.DragFirstCard(place);
    EXPECT_FALSE(game.Sees("Message")) << "the finger raises no question";
  }
  questions.Ask(game);
  EXPECT_EQ(questions.Count(), 4u);
  game.Press("Enhance/Confirm");
  game.Wait(0.5);
  game.Press("Message/First");
  for (int i = 0; i < 100 && !game.Sees("Result/What"); ++i) game.Wait(0.1);
  EXPECT_EQ(game.Read("Result/What"), "+60 experience");
  game.Wait(1);
  game.Press("Result/Touch");
  game.Wait(1);
  // Of three puddings one has been eaten, and it must not be the one in the deck.
  EXPECT_EQ(Account::GetCardGroup(911)->haveCount(), 2);
  EXPECT_TRUE(Account::IsDeckSetCard(*inDeck));
  EXPECT_TRUE(game.CanPress("Recommend")) << "all is free again";

  ann.ComeBack();  // to the last lesson, which leads to the missions
  // Waits up to twenty seconds for the missions and turns the story's pages whenever they can be
  // turned.
  for (int i = 0; i < 200 && !ann.Game().Sees("Missions/Close"); ++i) {
    ann.Game().Wait(0.1);
    if (ann.Game().Sees("Story/Next") && ann.Game().CanPress("Story/Next")) ann.Game().Press("Story/Next");
  }
  ann.Press("Missions/Close");
  ASSERT_TRUE(NamedWindows::Open("WinCardEnhance"));
  ann.Game().Wait(2);
  EXPECT_NE(NavigationSystemBase::instance()->currnetNaviPID(), 8) << "once is enough";
}

// Whoever says no and goes away can use the game as ever, and is shown it another time.
TEST(FirstEnhancing, HoldsNobodyWhoDoesNotWant) {
  KnownPlayer ann([](Member& member) {
    for (const int card : {104, 911}) member.GiveCard(card);
    member.Give(MasterTable_Item::GetCurrencyItem(Item::eTypeSub_Currency::PP)->PID, 1000);
    member.db.Do("UPDATE player SET navigation = 7 WHERE no = ?", member.no);
  });
  GamePlayer& game = ann.Game();
  const NavigationSystemBase& lessons = *NavigationSystemBase::instance();
  // The second visit must go just like the first, because a lesson that was declined isn't
  // finished.
  for (int visit = 0; visit < 2; ++visit) {
    ASSERT_TRUE(NamedWindows::Open("WinCardEnhance"));
    game.Wait(2);
    while (game.Sees("Story/Next")) {
      game.Press("Story/Next");
      game.Wait(0.5);
    }
    EXPECT_EQ(lessons.currentNaviStep(), 4);
    CardHands hands(game);
    hands.DragFirstCard("Base");
    hands.DragFirstCard("Food");
    game.Press("Enhance/Confirm");
    game.Wait(0.5);
    // The second button says no to enhancing. Back then raises another question, whose first
    // button says yes to leaving.
    game.Press("Message/Second");
    game.Key(eKey::Back);
    game.Press("Message/First");  // he wants to leave
    game.Wait(1);
    EXPECT_FALSE(game.Sees("Enhance"));
    EXPECT_TRUE(game.CanPress("Buttons/Campaign"));
  }
  // Back must work again outside the lesson, so it raises the usual question here.
  game.Key(eKey::Back);
  game.Wait(0.5);
  EXPECT_TRUE(game.Sees("Message")) << "whether he wants to leave the game";
}
