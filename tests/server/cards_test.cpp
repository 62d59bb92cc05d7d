/*
 * Checks how cards eat others, break their limits and evolve, and how card lists, book and packs
 * report them. The growth tests first load the client's model with ReadLists(), let it foretell
 * price and result, then send the request and compare. Each reply is also handed to
 * UserData_Account, so that the model stays level with the server and the next forecast starts
 * from the right state. The refusals are tested against a snapshot of the database.
 */
#include <algorithm>

#include "data/CardGrowthTables.h"
#include "data/CardTables.h"
#include "model/growth/UserData_Enhance.h"
#include "model/growth/UserData_Evolution.h"
#include "model/growth/UserData_LimitBreak.h"
#include "server/KnownAccount.h"

namespace {
// For c_ember's limit break the first stone is accepted in place of a copy, while the second is
// refused for its rarity.
constexpr int c_stoneC = 901, c_stoneUC = 902, c_pudding = 911;

class CardsTest : public AccountTest {
 protected:
  // Looks in the client's model, not in the database, so a card given after the last ReadLists()
  // isn't found here.
  static std::shared_ptr<UserData_MyCard> Mine(const TDeckSlot& card) {
    return UserData_Account::GetCardByUID(card.lUID);
  }
  void GiveMoney() { Ann().Give(EITEM_PID_PP, 1'000'000); }
  // Gives exactly what the recipe takes for that many evolutions. Cards and money have to be given
  // separately.
  void GiveItems(const MasterData_CardEvolRecipe& recipe, int times) {
    for (const auto& item : recipe.mtrlItems) Ann().Give(item.pid, item.qty * times);
  }
  // Takes the first recipe, so the pid must be in the card table and have at least one.
  static const MasterData_CardEvolRecipe& RecipeOf(int pid) {
    return *MasterTable_Card::GetData(pid)->masterEvolRecipeList()[0];
  }
};
}  // namespace

TEST_F(CardsTest, GrowAsTheGameForetells) {
  const TDeckSlot card = Card(c_ember), copy = Card(c_ember, 300), pudding = Card(c_pudding), stone = Card(c_stoneC);
  const auto& recipe = RecipeOf(c_ember);
  GiveMoney();
  GiveItems(recipe, 1);
  ReadLists();

  UserData_Enhance eating;
  eating.SetBaseCard(Mine(card));
  eating.AddMaterialCard(Mine(pudding));
  // Both forecasts are read before the request, because Recv_Rpy_Card_Enhance below changes the
  // model they are reckoned from.
  const int exp = eating.nextExp()->expTotal(), priceOfEating = eating.needTotalPP();
  const auto eaten = caller.Ask(Req_Card_Enhance{card, {pudding}});
  EXPECT_EQ(eaten.byRet, ECARD_LIST_SUCCESS);
  EXPECT_EQ(eaten.tTargetCard.iExp, exp);
  EXPECT_EQ(eaten.iPP, 1'000'000 - priceOfEating);
  UserData_Account::Recv_Rpy_Card_Enhance(eaten);

  UserData_LimitBreak breaking;
  breaking.SetBaseCard(Mine(card));
  // Raises the wanted breaks from one to two, to match the 2 in the request. Each break takes one
  // material, so the copy and the stone leave nothing missing.
  breaking.SetComposeReqCountInc();
  breaking.AddMaterialCard(Mine(copy));
  breaking.AddMaterialCard(Mine(stone));
  ASSERT_EQ(breaking.remainMtrlCardNeedCount(), 0);
  const int priceOfBreaking = breaking.needTotalPP();
  const auto broken = caller.Ask(Req_Card_LimitBreak{card, 2, {copy, stone}});
  EXPECT_EQ(broken.byRet, ECARD_LIST_SUCCESS);
  EXPECT_EQ(broken.tTargetCard.byLimitCount, 2);
  EXPECT_EQ(broken.iPP, eaten.iPP - priceOfBreaking);
  UserData_Account::Recv_Rpy_Card_LimitBreak(broken);

  UserData_Evolution changing;
  changing.SetBaseCard(Mine(card));
  // The card has eaten by now and still may evolve, as it does so alone. What it has learnt counts
  // in the result's experience, so the forecast needs the model brought up to date by the two
  // replies before.
  const int priceOfChange = changing.needTotalPP(), expAfterwards = changing.currRecipeResultCard()->expTotal();
  const auto changed = caller.Ask(Req_Card_Evolution{recipe.PID, 1, {card}});
  EXPECT_EQ(changed.byRet, ECARD_LIST_SUCCESS);
  ASSERT_EQ(changed.lst_new_evolution_card.size(), 1u);
  EXPECT_EQ(changed.lst_new_evolution_card[0].iReward_PID, recipe.resultCardPID);
  EXPECT_EQ(changed.lst_new_evolution_card[0].iExp, expAfterwards);
  EXPECT_EQ(changed.iPP, broken.iPP - priceOfChange);
  UserData_Account::Recv_Rpy_Card_Evolution(changed);
  ExpectToKnowWhatTheServerHas(*this);
}

TEST_F(CardsTest, SeveralChangeAtOnce) {
  const TDeckSlot one = Card(c_ember), other = Card(c_ember);
  const auto& recipe = RecipeOf(c_ember);
  GiveMoney();
  // One set more than is used, so that the reply can be checked against what is left. If a recipe
  // takes 5 of an item, 15 are given and 10 spent: the count is 5 and the delta -10, which is -2 *
  // 5.
  GiveItems(recipe, 3);
  ReadLists();
  const auto reply = caller.Ask(Req_Card_Evolution{recipe.PID, 2, {one, other}});
  EXPECT_EQ(reply.lst_new_evolution_card.size(), 2u);
  for (const TReward& item : reply.lst_source_item) EXPECT_EQ(item.iReward_DeltaCnt, -2 * item.iReward_Cnt);
  UserData_Account::Recv_Rpy_Card_Evolution(reply);
  ExpectToKnowWhatTheServerHas(*this);
}

TEST_F(CardsTest, NoCardLearnsMoreThanItsLimitAdmits) {
  // The experience at which the highest level begins is the most a card can hold. Starting one
  // below it, the first meal is cut down to a gain of 1, and the second is refused because nothing
  // can be gained any more.
  const int top = MasterTable_CardLevel::GetData(MasterTable_Card::GetData(c_ember)->initLevelMax)->expBegin;
  const TDeckSlot card = Card(c_ember, top - 1), meal = Card(c_pudding), another = Card(c_pudding);
  GiveMoney();
  EXPECT_EQ(caller.Ask(Req_Card_Enhance{card, {meal}}).tTargetCard.iExp, top);
  EXPECT_EQ(caller.Ask(Req_Card_Enhance{card, {another}}).byRet, ECARD_LIST_MAX_ENHANCE);
}

TEST_F(CardsTest, WhatBreaksTheRulesIsRefusedAndCostsNothing) {
  const int64_t bob = MakePlayer("Bob");
  const TDeckSlot his{At(bob).GiveCard(c_ember).lReward_UID, c_ember};
  const TDeckSlot card = Card(c_ember), copy = Card(c_ember), skilled = Card(c_ember, 100), runner = Card(c_runner),
                  stone = Card(c_stoneC), otherStone = Card(c_stoneUC), locked = Card(c_ember),
                  broken = Card(c_ember, 0, 10);
  std::vector<TDeckSlot> many;
  // Eleven cards are too many for one meal and for one evolution alike.
  for (int i = 0; i < 11; ++i) many.push_back(Card(c_ember));
  const auto& recipe = RecipeOf(c_ember);
  ASSERT_EQ(caller.Ask(Req_Card_Lock{static_cast<int64_t>(locked.lUID), c_ember, 1}).tTargetCard.byCardLock, 1);

  const auto eat = [&](TDeckSlot target, std::vector<TDeckSlot> eaten) {
    return int{caller.Ask(Req_Card_Enhance{target, std::move(eaten)}).byRet};
  };
  const auto breakLimit = [&](TDeckSlot target, uint8_t count, std::vector<TDeckSlot> used) {
    return int{caller.Ask(Req_Card_LimitBreak{target, count, std::move(used)}).byRet};
  };
  const auto evolve = [&](int recipePID, uint8_t count, std::vector<TDeckSlot> used) {
    return int{caller.Ask(Req_Card_Evolution{recipePID, count, std::move(used)}).byRet};
  };
  // One row sums up all cards, the others list the items. The 0 only gives both halves of the
  // UNION three columns.
  const auto state = [&] {
    return db.All<int64_t, int64_t, int64_t>(
        "SELECT count(*), sum(exp), sum(breaks) FROM card UNION ALL "
        "SELECT pid, count, 0 FROM item");
  };
  // Must come before GiveMoney(), for it is the empty purse that is tested. The snapshot is taken
  // after the money has come, or the gift itself would count as a change.
  EXPECT_EQ(eat(card, {copy}), ECOMMON_RESULT_NOT_ENOUGH_PP);
  GiveMoney();
  const auto before = state();
  EXPECT_EQ(eat(card, {}), ECARD_LIST_FAILED);
  EXPECT_EQ(eat(card, {card}), ECARD_LIST_FAILED);
  // Naming a card twice doesn't make it two: the second mention counts as a card he doesn't have.
  EXPECT_EQ(eat(card, {copy, copy}), ECARD_LIST_NOT_HAVE_CARD);
  EXPECT_EQ(eat(card, many), ECARD_LIST_FAILED);
  EXPECT_EQ(eat(card, {his}), ECARD_LIST_NOT_HAVE_CARD);
  EXPECT_EQ(eat(his, {copy}), ECARD_LIST_NOT_HAVE_CARD);
  // The uid is right but the pid belongs to another card; both must fit.
  EXPECT_EQ(eat(card, {{copy.lUID, c_runner}}), ECARD_LIST_INVALID_CARD_INFO);
  // One locked card spoils the whole meal, and the copy beside it survives as well.
  EXPECT_EQ(eat(card, {copy, locked}), ECOMMON_RESULT_CARD_LOCKED);

  EXPECT_EQ(breakLimit(card, 1, {}), ECARD_LIST_LIMITBREAK_NOT_ENOUGH_SOURCE_COUNT);
  EXPECT_EQ(breakLimit(card, 1, {copy, stone}), ECARD_LIST_FAILED) << "one is enough";
  EXPECT_EQ(breakLimit(card, 0, {}), ECARD_LIST_FAILED);
  EXPECT_EQ(breakLimit(card, 1, {card}), ECARD_LIST_FAILED);
  EXPECT_EQ(breakLimit(card, 1, {runner}), ECARD_LIST_LIMITBREAK_IMPOSSIBLE_SAME_PID);
  EXPECT_EQ(breakLimit(card, 1, {otherStone}), ECARD_LIST_LIMITBREAK_IMPOSSIBLE_SAME_RAIRTY);
  EXPECT_EQ(breakLimit(broken, 1, {copy}), ECARD_LIST_MAX_LIMIT_BREAK);
  EXPECT_EQ(breakLimit(stone, 1, {stone}), ECARD_LIST_INVALID_CARD_INFO);

  EXPECT_EQ(evolve(0, 1, {card}), ECARD_LIST_EVOLUTION_INVALID_RECEIPE_INFO);
  // No items are given in this test, so a fitting card gets as far as the check for items. The
  // cases below fail on their cards instead, which shows that cards are checked first.
  EXPECT_EQ(evolve(recipe.PID, 1, {card}), ECARD_LIST_EVOLUTION_NOT_ENOUGH_SOUCRE_ITEM);
  EXPECT_EQ(evolve(recipe.PID, 1, {runner}), ECARD_LIST_EVOLUTION_RECEIPE_INFO_ERROR);
  EXPECT_EQ(evolve(recipe.PID, 1, {}), ECARD_LIST_EVOLUTION_NOT_ENOUGH_SOUCRE_CARD);
  EXPECT_EQ(evolve(recipe.PID, 1, {card, copy}), ECARD_LIST_EVOLUTION_RECEIPE_INFO_ERROR);
  EXPECT_EQ(evolve(recipe.PID, 11, many), ECARD_LIST_EVOLUTION_RECEIPE_INFO_ERROR);
  // Several cards can evolve at once only if none has experience; a single one may have some.
  EXPECT_EQ(evolve(recipe.PID, 2, {card, skilled}), ECARD_LIST_NOT_EXP_0);
  EXPECT_EQ(state(), before);
}

TEST_F(CardsTest, ManyCardsComeInPages) {
  EXPECT_EQ(caller.Ask(Req_Card_List{}).iPageMaxCnt, 1) << "one page, also without cards";
  // The experience serves as a serial number. With 500 cards to a page, 1001 make pages 0, 1 and
  // 2, and the last holds just the card numbered 1000.
  for (int i = 0; i < 1001; ++i) Ann().GiveCard(c_ember, i);
  const auto last = caller.Ask(Req_Card_List{});
  EXPECT_EQ(caller.order, std::vector<std::string>(3, "Rpy_Card_List"));
  EXPECT_EQ(last.iPageCurCnt, 2);
  EXPECT_EQ(last.iPageMaxCnt, 3);
  ASSERT_EQ(last.lst_card.size(), 1u);
  EXPECT_EQ(last.lst_card[0].iCurExp, 1000);
}

TEST_F(CardsTest, TheBookRemembersWhatIsGone) {
  const TDeckSlot card = Card(c_ember), skilled = Card(c_runner, 500);
  GiveMoney();
  // The runner is eaten here, yet its entry in the book must keep the 500 it had learnt.
  caller.Ask(Req_Card_Enhance{card, {skilled}});
  const auto book = caller.Ask(Req_CardBook_List{}).lst_cardbook;
  const auto runner = std::ranges::find(book, c_runner, &TCardBook::iPID);
  ASSERT_NE(runner, book.end());
  EXPECT_EQ(runner->iExp, 500);
  EXPECT_EQ(runner->byNew, 1);
  EXPECT_EQ(caller.Ask(Req_CardBook_Read{c_runner}).iCardPID, c_runner);
  EXPECT_EQ(caller.Ask(Req_CardBook_Read{c_stoneC}).byRet, ECARD_LIST_NOT_HAVE_CARD);
  // Reading one entry takes the mark from that one alone; the refused reading of the stone adds
  // nothing.
  for (const TCardBook& entry : caller.Ask(Req_CardBook_List{}).lst_cardbook)
    EXPECT_EQ(entry.byNew, entry.iPID != c_runner);
}

TEST_F(CardsTest, APackIsCompleteWithItsLastCard) {
  const int pack = MasterTable_Card::GetData(c_ember)->packPID;
  const auto cards = MasterTable_Card::GetAsDataList([&](const MasterData_Card& card) { return card.packPID == pack; });
  // Asks before each card is added, so the pack is also refused when just one card is missing.
  for (const MasterData_Card* card : cards) {
    EXPECT_EQ(caller.Ask(Req_Card_Pack_Collect_Complete{pack}).byRet, ECARD_LIST_NOT_HAVE_CARD);
    Card(card->PID);
  }
  EXPECT_EQ(caller.Ask(Req_Card_Pack_Collect_Complete{pack}).iCardPackPID, pack);
  EXPECT_EQ(db.Get<int>("SELECT pack FROM pack_collected WHERE player = ?", no), pack);
}

TEST_F(CardsTest, ACardMayHoldBack) {
  const int exp = MasterTable_CardLevel::GetData(5)->expBegin;
  const auto card = static_cast<int64_t>(Card(c_ember, exp).lUID);
  EXPECT_EQ(caller.Ask(Req_Card_LevelSet{card, 6}).byRet, ECARD_LIST_OVER_MAXLEVEL);
  // Only the level shown is lowered, by way of iSetExp. The experience really earned stays, as the
  // list confirms below.
  EXPECT_EQ(caller.Ask(Req_Card_LevelSet{card, 3}).card.iSetExp, MasterTable_CardLevel::GetData(3)->expBegin);
  EXPECT_EQ(caller.Ask(Req_Card_List{}).lst_card[0].iCurExp, exp);
}
