/*
 * Checks how the player's cards and items follow from server replies: listing, winning, enhancing,
 * limit breaks, evolution, sorting and use. Cards come in two kinds, those the server names by UID
 * and stacked copies whose UID is 0, and much of the testing is about a copy getting its name or
 * vanishing. Replies go into UserData_MyCardList or UserData_MyItemList, and the tests then read
 * groups, single cards, result objects or counted events. Small tables made up here keep the
 * arithmetic simple.
 */
#include <gmock/gmock.h>

#include "model/cards/UserData_MyCardList.h"
#include "model/cards/UserData_MyItemList.h"
#include "model/growth/ComposeResults.h"
#include "net/records/Card.h"
#include "net/records/Common.h"
#include "support/DataPlayer.h"

using testing::ElementsAre;

namespace {
// Levels take 100 each, up to 50; ten of them need limit breaks.
class Cards : public testing::Test {
 protected:
  // Level n begins at (n - 1) * 100, so 250 experience is level 3 with 50 to spare, and level 50
  // begins at 4900.
  static std::string Levels() {
    std::string text = "PID,expBegin,expNext";
    for (int level = 1; level <= 50; ++level) text += Format("\n{0},{1},100", level, (level - 1) * 100);
    return text;
  }

  // Who they are, by what the server calls them.
  std::vector<uint64_t> Names(int pid) {
    // Keeps the order of the group, and stacked copies show up as 0. The group has to exist, so
    // ask only for PIDs in the table.
    std::vector<uint64_t> names;
    for (const auto& card : cards.GetCardGroup(pid)->haveCards()) names.push_back(card->UID());
    return names;
  }
  static std::vector<uint64_t> Pids(const UserData_MyCardList::CardList& list) {
    std::vector<uint64_t> pids;
    for (const auto& card : list) pids.push_back(card->PID());
    return pids;
  }

  // Declared before the cards so that the tables are given before the list is built. Only cards 1
  // to 3 and items 7 and 8 exist; the tests use 99 for something unknown.
  DataPlayer player{
      {{"Card_Level_Table.csv", Levels()},
       {"Card_Table.csv", "PID,cardName,packPID,initLevelMax,rarityType\n1,One,1,40,C\n2,Two,1,40,SR\n3,Three,2,40,SR"},
       {"Item_Table.csv", "PID,typeMain,typeSub\n7,COMPOSITE_ITEM,0\n8,CONUSMEABLE_ITEM,1"}}};
  UserData_MyCardList cards;
};
}  // namespace

TEST_F(Cards, AreListedPageByPageAndTheListReplacesWhatWasThere) {
  // 700 experience is level 8. The copies of card 1 that are listed later have none, so the
  // group's level below can only come from the book.
  cards.Recv_Rpy_CardBook_List({.lst_cardbook = {{.iPID = 1, .iExp = 700, .byNew = 1}, {.iPID = 99}}});
  // The flag at the end is true with the last page. Card 5 from this page must still be there
  // after the second one.
  cards.Recv_Rpy_Card_List({.iPageCurCnt = 0, .iPageMaxCnt = 2, .lst_card = {{.lUID = 5, .iPID = 2, .iCurExp = 50}}},
                           false);
  cards.Recv_Rpy_Card_List({.iPageCurCnt = 1,
                            .iPageMaxCnt = 2,
                            .lst_card = {{.lUID = 6, .iPID = 2, .iCurExp = 250, .byLock = 1}, {.lUID = 7, .iPID = 99}}},
                           true);
  // Two nameless copies of card 1, none of card 3, and an unknown card that is skipped.
  cards.Recv_Rpy_CardStack_List({.lst_cardstack = {{1, 2}, {3, 0}, {99, 4}}});

  EXPECT_THAT(Names(2), ElementsAre(6, 5)) << "the strongest first";
  EXPECT_THAT(Names(1), ElementsAre(0, 0));
  EXPECT_EQ(cards.GetCardGroup(1)->level(), 8) << "the card book remembers a better one";
  EXPECT_EQ(cards.GetCardGroup(2)->level(), 3);
  EXPECT_EQ(cards.GetCardGroup(3)->albumCard(), nullptr);
  // With true the list has one card for each group; with false, as in the sorting test, it has
  // every copy.
  EXPECT_THAT(Pids(cards.GetHaveCardList(true)), ElementsAre(2, 1)) << "as they came";

  // A sign-in that had to begin anew brings all of it again.
  const auto kept = cards.GetCardByUID(6), lost = cards.GetCardByUID(5);
  // A new listing starts over: card 5 isn't in it and goes, while card 6 remains the same object,
  // so pointers held elsewhere stay good.
  cards.Recv_Rpy_Card_List({.iPageMaxCnt = 1, .lst_card = {{.lUID = 6, .iPID = 2, .iCurExp = 350}}}, true);
  cards.Recv_Rpy_CardStack_List({.lst_cardstack = {{1, 1}, {3, 1}}});
  EXPECT_THAT(Names(2), ElementsAre(6));
  EXPECT_THAT(Names(1), ElementsAre(0));
  EXPECT_THAT(Pids(cards.GetHaveCardList(true)), ElementsAre(2, 1, 3));
  EXPECT_EQ(cards.GetCardByUID(6), kept);
  EXPECT_TRUE(kept->isLock());
  EXPECT_EQ(lost->PID(), 2) << "who still holds it reads the card";
  EXPECT_EQ(lost->level(), 0);
  EXPECT_EQ(lost->HP(), 0);
}

TEST_F(Cards, ThatAreWonAreToldOf) {
  int added = 0, brandNew = 0, grown = 0;
  cards.m_onAddCardEvent.Add([&](UserData_MyCardGroup&) { ++added; });
  cards.m_onAddBrandNewCardEvent.Add([&](const std::shared_ptr<UserData_MyCard>&) { ++brandNew; });
  cards.m_onChangeCardExpEvent.Add([&](const std::shared_ptr<UserData_MyCard>&) { ++grown; });

  // One reward brings three copies. Only the first gets the UID and the other two are stacked, yet
  // each event is raised once, not three times.
  const TReward three{
      .byReward_Type = EREWARD_CARD, .lReward_UID = 9, .iReward_PID = 1, .iReward_DeltaCnt = 3, .byNewOnCardBook = 1};
  EXPECT_EQ(cards.AddNewCard(three)->UID(), 0u) << "the last of them";
  EXPECT_THAT(Names(1), ElementsAre(9, 0, 0));
  EXPECT_TRUE(cards.GetCardGroup(1)->isNew());
  EXPECT_THAT((std::vector{added, brandNew, grown}), ElementsAre(1, 1, 1));

  // The same name again: that copy has grown.
  EXPECT_EQ(
      cards.AddNewCard({.lReward_UID = 9, .iReward_PID = 1, .iReward_DeltaCnt = 1, .iExp = 130, .byLimitCount = 2}),
      cards.GetCardByUID(9));
  EXPECT_EQ(cards.GetCardByUID(9)->level(), 2);
  EXPECT_THAT((std::vector{added, brandNew, grown}), ElementsAre(1, 1, 2));

  // None of them, but the card book has been looked at.
  EXPECT_EQ(cards.AddNewCard({.iReward_PID = 1}), nullptr);
  EXPECT_FALSE(cards.GetCardGroup(1)->isNew());
  EXPECT_EQ(cards.AddNewCard({.iReward_PID = 99, .iReward_DeltaCnt = 1}), nullptr);
  EXPECT_THAT((std::vector{added, brandNew, grown}), ElementsAre(2, 1, 2));

  cards.AddNewCard({.lReward_UID = 8, .iReward_PID = 1, .iReward_DeltaCnt = 1, .iExp = 250});
  EXPECT_THAT(Names(1), ElementsAre(8, 9, 0, 0)) << "the strongest first";

  // What has broken limits before may grow beyond them, the same as when it is listed.
  const auto broken =
      cards.AddNewCard({.lReward_UID = 7, .iReward_PID = 2, .iReward_DeltaCnt = 1, .iExp = 4400, .byLimitCount = 5});
  EXPECT_EQ(broken->level(), 45);
  EXPECT_EQ(broken->levelMax(), 45);
  // The new limit has to be in force before the experience is counted. Held to the old maximum,
  // 4700 would stop at level 45 instead of reaching 48.
  cards.AddNewCard({.lReward_UID = 7, .iReward_PID = 2, .iReward_DeltaCnt = 1, .iExp = 4700, .byLimitCount = 9});
  EXPECT_EQ(broken->level(), 48);
  EXPECT_EQ(broken->levelMax(), 49);
}

TEST_F(Cards, GrowWithOthersThatAreUsedUp) {
  cards.Recv_Rpy_CardStack_List({.lst_cardstack = {{1, 2}, {2, 1}}});
  const auto base = cards.GetCardGroup(1)->haveCard0();
  // The base is a stacked copy without a name, so the reply's UID 4 can't find it. Setting it as
  // the target beforehand is what ties the two together.
  cards.SetTargetBaseCard(base);
  const auto enhanced =
      cards.Recv_Rpy_Card_Enhance({.tTargetCard = {.lReward_UID = 4, .iReward_PID = 1, .iExp = 5000},
                                   .lst_source_card = {{.lUID = 8, .iPID = 2}, {.lUID = 3, .iPID = 99}}});
  EXPECT_EQ(enhanced->baseCard(), base);
  EXPECT_EQ(enhanced->prevLevel(), 1);
  // The result tells the full gain, while the card itself stops at the start of level 40, which is
  // 39 * 100 = 3900.
  EXPECT_EQ(enhanced->getExp(), 5000);
  EXPECT_EQ(base->UID(), 4u) << "the server has named it";
  EXPECT_EQ(base->levelText(), "40/40");
  EXPECT_EQ(base->expTotal(), 3900) << "what is too much is lost";
  EXPECT_THAT(Pids(cards.GetHaveCardList(true)), ElementsAre(1));

  const auto broken =
      cards.Recv_Rpy_Card_LimitBreak({.tTargetCard = {.lReward_UID = 4, .iReward_PID = 1, .byLimitCount = 2}});
  // The result keeps the maximum from before the change, as the card already has the new one: 40 +
  // 2.
  EXPECT_EQ(broken->prevLevelMax(), 40);
  EXPECT_EQ(base->levelMax(), 42);
  EXPECT_EQ(cards.GetCardGroup(1)->levelMax(), 42);

  const auto evolved = cards.Recv_Rpy_Card_Evolution(
      {.lst_source_card = {{.lUID = 4, .iPID = 1}},
       .lst_new_evolution_card = {{.lReward_UID = 20, .iReward_PID = 3, .iReward_DeltaCnt = 1, .byNewOnCardBook = 1},
                                  {.lReward_UID = 21, .iReward_PID = 3, .iReward_DeltaCnt = 1}}});
  // The base has left the list by now, and only the pointer held by this test keeps it alive for
  // its name to be read.
  evolved->SetBaseCardName(base.get());
  EXPECT_EQ(evolved->GetBaseCardName(), "C One");
  EXPECT_EQ(evolved->resultCard()->UID(), 20u);
  EXPECT_EQ(evolved->resultCardCount(), 2);
  // Of the two copies at the start, the named one was used up and the stacked one remains.
  EXPECT_THAT(Names(1), ElementsAre(0));
}

TEST_F(Cards, GrowEvenWhenTheyWereListedAnewInTheMeantime) {
  cards.Recv_Rpy_CardStack_List({.lst_cardstack = {{1, 3}}});
  cards.SetTargetBaseCard(cards.GetCardGroup(1)->haveCard0());
  // The listing gives UID 4 to a card while the target is still the nameless copy chosen before
  // it.
  cards.Recv_Rpy_Card_List({.iPageMaxCnt = 1, .lst_card = {{.lUID = 4, .iPID = 1}}}, true);
  cards.Recv_Rpy_CardStack_List({.lst_cardstack = {{1, 1}}});
  cards.Recv_Rpy_Card_Enhance({.tTargetCard = {.lReward_UID = 4, .iReward_PID = 1, .iExp = 250}});
  // The card that already bears the name grows. Naming the old target as well would leave two
  // cards with UID 4.
  EXPECT_THAT(Names(1), ElementsAre(4, 0));
  EXPECT_EQ(cards.GetCardByUID(4)->level(), 3);

  // Now neither the target nor a card named 5 is there. The reply's card takes the place of the
  // stacked copy of card 2, so the group still has one card, not two.
  cards.Recv_Rpy_CardStack_List({.lst_cardstack = {{1, 0}, {2, 1}}});
  cards.Recv_Rpy_Card_Enhance({.tTargetCard = {.lReward_UID = 5, .iReward_PID = 2, .iExp = 150}});
  EXPECT_THAT(Names(2), ElementsAre(5)) << "the one that was sent is gone";
}

TEST_F(Cards, OfOthersStayAtOneLevel) {
  // A card built from a level has that level as its maximum too, whatever the table says.
  const UserData_StaticCard card(MasterTable_Card::GetData(2), 30);
  EXPECT_EQ(card.levelText(), "30/30");
  EXPECT_EQ(card.baseExpRateText(), "0/100");
  cards.Recv_Rpy_Card_List({.iPageMaxCnt = 1, .lst_card = {{.lUID = 1, .iPID = 2, .iCurExp = 250}}}, true);
  // Copying a card of the player's own takes over its maximum of 40 and its progress: 250 is 50
  // into level 3.
  const UserData_StaticCard copied(*cards.GetCardByUID(1));
  EXPECT_EQ(copied.levelText(), "03/40");
  EXPECT_EQ(copied.expRateText(), "50/100");
  EXPECT_EQ(copied.baseExpRateText(), "0/100");
  // Both are card 2 and equally rare, so here the one at level 30 goes before the one at level 3.
  EXPECT_TRUE(card.IsMoreRareThanForDeckMainCard(&copied));

  // Without master data each of these readings falls back to zero or empty text, and the card
  // can't win the comparison.
  const UserData_Card unknown(nullptr, 30);
  EXPECT_EQ(unknown.PID() + unknown.levelMax() + unknown.HP(), 0);
  EXPECT_EQ(unknown.cardNameText(), "");
  EXPECT_EQ(unknown.expRate(), 0);
  EXPECT_FALSE(unknown.IsMoreRareThanForDeckMainCard(&card));
}

TEST_F(Cards, StandInTheOrderThatWasAskedFor) {
  cards.Recv_Rpy_Card_List({.iPageMaxCnt = 1,
                            .lst_card = {{.lUID = 1, .iPID = 3},
                                         {.lUID = 2, .iPID = 1, .iCurExp = 300},
                                         {.lUID = 3, .iPID = 2, .iCurExp = 300},
                                         {.lUID = 4, .iPID = 1, .iCurExp = 300, .byLock = 1}}},
                           true);
  // Sorts a copy of the list, so one order doesn't influence the next.
  const auto sorted = [&](const CardOrder& order) {
    auto list = cards.GetHaveCardList(false);
    order.Sort(list);
    std::vector<uint64_t> names;
    for (const auto& card : list) names.push_back(card->UID());
    return names;
  };
  EXPECT_THAT(sorted(UserData_Card::FilterCompareTo_PIDAscending), ElementsAre(4, 2, 3, 1));
  // Cards 4 and 2 differ only in name and lock. 4 comes first in all four orders, so descending
  // doesn't turn that tie around.
  EXPECT_THAT(sorted(UserData_Card::FilterCompareTo_PIDDescending), ElementsAre(1, 3, 4, 2));
  EXPECT_THAT(sorted(UserData_Card::FilterCompareTo_ExpDescending), ElementsAre(4, 2, 3, 1));
  // Cards 3 and 1 are both SR and so come before the C cards, the one with more experience
  // leading.
  EXPECT_THAT(sorted(UserData_Card::FilterCompareTo_RairtyDescending), ElementsAre(3, 1, 4, 2));
}

TEST_F(Cards, LieBesideItemsInABag) {
  UserData_MyItemList bag;
  // Each entry is the count after the change and whether the item was new to the bag.
  std::vector<std::pair<int, bool>> told;
  bag.m_onItemChangedEvent.Add([&](UserData_Item& item, bool isNew) { told.emplace_back(item.Count(), isNew); });
  bag.Recv_Rpy_Item_List(
      {.lst_item = {{.iPID = 7, .iCnt = 3}, {.iPID = 8, .iCnt = 1}, {.iPID = 99, .iCnt = 1}, {.iPID = 9}}});
  EXPECT_EQ(bag.GetHaveItemsComposeMtrlType().size(), 1u);
  EXPECT_EQ(bag.GetHaveItemsHealType(Item::eTypeSub_Consume::Heal_Force).size(), 1u);
  // The healing item has a list of its own and isn't repeated among the other consumables.
  EXPECT_TRUE(bag.GetHaveItemsConsumeType().empty());

  // The count in the reply is what remains, not what was used, so 0 takes the item out of the bag.
  bag.Recv_Rpy_Item_Use({.tUseItem = {.iReward_PID = 8, .iReward_Cnt = 0}});
  EXPECT_EQ(bag.GetHaveItem(8), nullptr);
  // What an item list leaves out is removed and told of with a count of 0. That is item 7, the
  // last entry below.
  bag.Recv_Rpy_Item_List({.lst_item = {}});
  EXPECT_TRUE(bag.GetHaveItemsAll().empty());
  EXPECT_THAT(told, ElementsAre(std::pair(3, true), std::pair(1, true), std::pair(0, false), std::pair(0, false)));
}
