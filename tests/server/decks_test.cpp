#include "data/CardGrowthTables.h"
#include "data/DeckSkillTables.h"
#include "data/LevelTables.h"
#include "net/records/Battle.h"
#include "server/KnownAccount.h"
#include "server/cards/DeckSkills.h"

namespace {
constexpr int c_sprite = 103, c_brawler = 104;

class DecksTest : public AccountTest {
 protected:
  Rpy_DeckSet Set(EDECKSET_TYPE type, const TDeck& deck, bool isLocked = false) {
    const auto reply = caller.Ask(Req_DeckSet{static_cast<uint8_t>(type), isLocked, deck});
    EXPECT_EQ(reply.byDeckSetType, type) << "the window that waits is found by it";
    return reply;
  }
  // By its cards, cell by cell.
  static TDeck Deck(std::vector<TDeckSlot> cards, const std::string& name = "Crew", uint8_t idx = 0) {
    return {.byDeckIdx = idx, .strDeckName = name, .lst_DeckSlot = std::move(cards)};
  }
};
}  // namespace

TEST_F(DecksTest, TheGameKnowsWhatItHasChanged) {
  const TDeckSlot ember = Card(c_ember), runner = Card(c_runner), sprite = Card(c_sprite);
  Ann().Give(EITEM_PID_GP, DeckDefine::DECK_PRICE_GP);
  Ann().GiveBoughtGP(7);
  ReadLists();
  const auto hear = [&](const Rpy_DeckSet& reply) {
    EXPECT_EQ(reply.byRet, EDECK_SUCCESS);
    UserData_Account::Recv_Rpy_DeckSet(reply);
    return reply.lst_deck.at(0);
  };
  const TDeck first = hear(Set(EDECKSET_CREATE, Deck({ember, runner, {}, sprite}), true));
  const TDeck second = hear(Set(EDECKSET_CREATE, Deck({runner}, "")));
  const TDeck third = hear(Set(EDECKSET_CREATE, Deck({sprite}, "Deck 3")));
  EXPECT_EQ(first.lst_DeckSlot.size(), 9u);

  const int skill = caller.Ask(Req_DeckSkill_List{}).lst_deckskill.at(0).iDeckSkillPID;
  TDeck changed{.byDeckIdx = second.byDeckIdx, .iDeckSkillPID = skill, .byDeckSkillTurn = 3};
  EXPECT_GT(hear(Set(EDECKSET_UPDATE_SKILL, changed)).iDeckSkillLevel, 0);
  changed.strDeckName = "Night watch";
  EXPECT_EQ(Set(EDECKSET_UPDATE_NAME, changed).byRet, EDECK_RESULT_NAME_SIZE_ERROR) << "eleven letters";
  changed.strDeckName = "Nightwatch";
  EXPECT_EQ(hear(Set(EDECKSET_UPDATE_NAME, changed)).iDeckSkillPID, skill);
  EXPECT_EQ(hear(Set(EDECKSET_UPDATE, Deck({runner, sprite}, "Two", third.byDeckIdx), true)).strDeckName, "Two");
  hear(Set(EDECKSET_DELETE, {.byDeckIdx = first.byDeckIdx}));
  EXPECT_EQ(hear(Set(EDECKSET_CREATE, Deck({ember}))).byDeckIdx, first.byDeckIdx) << "its number is free again";

  const auto bought = caller.Ask(Req_Deck_Buy{});
  EXPECT_EQ(bought.byDeckMaxCount, DeckDefine::DECK_COUNT_MAX_INIT + 1);
  EXPECT_EQ(UserData_Account::Recv_Rpy_Deck_Buy(bought), 1);
  EXPECT_EQ(caller.Ask(Req_Deck_Buy{}).byRet, ECOMMON_RESULT_NOT_ENOUGH_GP);
  EXPECT_EQ(caller.Ask(Req_DeckSelect{second.byDeckIdx}).byRet, EDECK_SUCCESS);
  UserData_Account::GetDeckList()->SetLastUseDeck(second.byDeckIdx);

  // The new one stands last, though its number is the lowest.
  const std::string known = Known();
  for (const char* line : {"deck 1 Nightwatch in use", "deck 2 Two locked", "deck 0 Crew, ", "0 PP, 0 + 7 GP"})
    EXPECT_NE(known.find(line), known.npos) << line << " in\n" << known;
  ExpectToKnowWhatTheServerHas(*this);

  hear(Set(EDECKSET_DELETE, {.byDeckIdx = second.byDeckIdx}));
  EXPECT_EQ(UserData_Account::GetCurrBattleDeck()->deckID(), third.byDeckIdx) << "the first of those that are left";
  ExpectToKnowWhatTheServerHas(*this);
}

TEST_F(DecksTest, WhatBreaksTheRulesIsRefused) {
  const int64_t bob = MakePlayer("Bob");
  const TDeckSlot his{At(bob).GiveCard(c_sprite).lReward_UID, c_sprite};
  const TDeckSlot ember = Card(c_ember), copy = Card(c_ember), runner = Card(c_runner), none;
  const auto change = [&](EDECKSET_TYPE type, const TDeck& deck) { return int{Set(type, deck).byRet}; };
  const auto create = [&](std::vector<TDeckSlot> cards, const char* name = "Crew") {
    return change(EDECKSET_CREATE, Deck(std::move(cards), name));
  };
  EXPECT_EQ(create({}), EDECK_RESULT_EMPTY_DECK);
  EXPECT_EQ(create({his}), EDECK_RESULT_NOT_HAVE_CARD);
  EXPECT_EQ(create({ember, ember}), EDECK_RESULT_NOT_REG_SAME_CARD);
  EXPECT_EQ(create({ember, copy}), EDECK_RESULT_NOT_REG_SAME_CARD);
  EXPECT_EQ(create({ember, none, none, none, runner}), EDECK_RESULT_INVALID_DECK_INFO) << "nobody in front";
  EXPECT_EQ(create({ember}, "Moderator"), EDECK_RESULT_NOT_USE_STRING);
  EXPECT_EQ(create({ember}, "Eleven long"), EDECK_RESULT_NAME_SIZE_ERROR);
  EXPECT_EQ(change(EDECKSET_UPDATE, Deck({ember})), EDECK_RESULT_INVALID_DECK_INFO) << "there is none yet";
  EXPECT_EQ(caller.Ask(Req_DeckSelect{0}).byRet, EDECK_RESULT_INVALID_DECK_INFO);
  EXPECT_EQ(caller.Ask(Req_Deck_Lock{0, 1}).byRet, EDECK_RESULT_INVALID_DECK_INFO);

  for (int i = 0; i < DeckDefine::DECK_COUNT_MAX_INIT; ++i) EXPECT_EQ(create({ember}), EDECK_SUCCESS);
  EXPECT_EQ(create({ember}), EDECK_RESULT_MAX_CNT);
  const int skill = caller.Ask(Req_DeckSkill_List{}).lst_deckskill.at(0).iDeckSkillPID;
  EXPECT_EQ(change(EDECKSET_UPDATE_SKILL, {.iDeckSkillPID = skill}), EDECK_RESULT_INVALID_DECKSKILL_INFO) << "no turn";
  EXPECT_EQ(change(EDECKSET_UPDATE_SKILL, {.iDeckSkillPID = 9, .byDeckSkillTurn = 9}),
            EDECK_RESULT_INVALID_DECKSKILL_INFO)
      << "not learnt";
  EXPECT_EQ(change(EDECKSET_UPDATE_NAME, {}), EDECK_RESULT_NAME_SIZE_ERROR);
  EXPECT_EQ(caller.Ask(Req_Deck_Lock{1, 1}).iLockDeckIndex, 1);
  EXPECT_EQ(change(EDECKSET_DELETE, {.byDeckIdx = 1}), EDECK_RESULT_LOCKED);
  EXPECT_EQ(caller.Ask(Req_Deck_Lock{1, 0}).iLockDeckIndex, -1);
  for (int i = 1; i < DeckDefine::DECK_COUNT_MAX_INIT; ++i)
    EXPECT_EQ(change(EDECKSET_DELETE, {.byDeckIdx = static_cast<uint8_t>(i)}), EDECK_SUCCESS);
  EXPECT_EQ(change(EDECKSET_DELETE, {}), EDECK_RESULT_LAST_DECK);

  Ann().Give(EITEM_PID_GP, 10'000);
  for (int i = 0; i < DeckDefine::DECK_COUNT_MAX_BUY; ++i) EXPECT_EQ(caller.Ask(Req_Deck_Buy{}).byDeckBuyCount, i + 1);
  EXPECT_EQ(caller.Ask(Req_Deck_Buy{}).byRet, EDECK_RESULT_OVER_BUY_COUNT);
}

TEST_F(DecksTest, FallApartWithTheCardsThatAreUsedUp) {
  const TDeckSlot ember = Card(c_ember), runner = Card(c_runner), sprite = Card(c_sprite), brawler = Card(c_brawler);
  Ann().Give(EITEM_PID_PP, 100'000);
  Set(EDECKSET_CREATE, Deck({ember, runner}));
  Set(EDECKSET_CREATE, Deck({runner, sprite}));
  Set(EDECKSET_CREATE, Deck({sprite}), true);
  ReadLists();
  const auto eat = [&](const TDeckSlot& eaten) { return caller.Ask(Req_Card_Enhance{brawler, {eaten}}); };
  EXPECT_EQ(eat(sprite).byRet, ECOMMON_RESULT_DECK_LOCKED);
  const auto reply = eat(runner);
  EXPECT_EQ(reply.lst_delete_deck_idx, (std::vector<uint8_t>{0, 1}));
  EXPECT_EQ(reply.byLastUseDeckIdx, 2) << "the first was in use";
  UserData_Account::Recv_Rpy_Card_Enhance(reply);
  ExpectToKnowWhatTheServerHas(*this);
  caller.Ask(Req_Deck_Lock{2, 0});
  EXPECT_EQ(eat(sprite).byRet, ECARD_LIST_ALL_DECK_DELETE);
  EXPECT_EQ(caller.Ask(Req_DeckList{}).lst_deck.size(), 1u);
}

TEST_F(DecksTest, SkillsAreLearntByFighting) {
  const auto known = caller.Ask(Req_DeckSkill_List{}).lst_deckskill;
  const auto byBattles = MasterTable_DeckSkill::GetAsDataList([](const MasterData_DeckSkill& skill) {
    return skill.learnCondType == MasterData_DeckSkill::eLearnCondType::BTL_CNT && skill.learnConvVal <= 20;
  });
  ASSERT_EQ(byBattles.size(), 1u);
  TDeck deck = Deck({Card(c_ember)});
  deck.iDeckSkillPID = known.at(0).iDeckSkillPID;
  deck.byDeckSkillTurn = 3;
  Set(EDECKSET_CREATE, deck);

  Member ann = Ann();
  const auto fight = [&](int result) { DeckSkills::AfterBattle(ann, EGAME_MAP_NORMAL_DUNGEON, result, 0); };
  const MasterData_DeckSkillExp& gains = *MasterTable_DeckSkillExp::GetData(1);
  fight(EGAME_RESULT_WIN);
  fight(EGAME_RESULT_LOSE);
  EXPECT_EQ(caller.Ask(Req_DeckSkill_List{}).lst_deckskill.at(0).iDeckSkillExp,
            known[0].iDeckSkillExp + gains.win_Exp + gains.lose_Exp);
  chance.draw = [](int limit) { return limit - 1; };
  for (int i = 2; i < byBattles[0]->learnConvVal; ++i) {
    EXPECT_EQ(caller.Ask(Req_DeckSkill_List{}).lst_deckskill.size(), known.size());
    fight(EGAME_RESULT_LOSE);
  }
  const auto learnt = caller.Ask(Req_DeckSkill_List{}).lst_deckskill;
  ASSERT_EQ(learnt.size(), known.size() + 1);
  EXPECT_EQ(learnt.back().iDeckSkillPID, byBattles[0]->PID);
}

TEST_F(AccountTest, ItemsRestoreStrengthUpToALimit) {
  constexpr int c_wind = 11, c_little = 1010, c_all = 1013;
  const int most = Ann().Ship()->Force;
  Ann().Give(c_little, 50);
  Ann().Give(c_all, 100);
  Ann().Give(311, 2);
  ReadLists();
  const auto use = [&](int item, int count) { return caller.Ask(Req_Item_Use{item, item, count}); };
  const auto used = use(c_little, 3);
  const int amount = MasterTable_Item::GetData(c_little)->effectAmount;
  EXPECT_EQ(used.iRewardItemPID, c_wind);
  EXPECT_EQ(used.iRewardItemCnt, 3 * amount);
  UserData_Account::Recv_Rpy_Item_Use(used);
  EXPECT_EQ(UserData_Account::ForceCount(), 3 * amount);
  ExpectToKnowWhatTheServerHas(*this);
  EXPECT_EQ(use(c_all, 1).iRewardItemCnt, 3 * amount + most);

  EXPECT_EQ(use(c_all, 100).byRet, EITEM_LIST_NOT_EOUNGH_CNT);
  EXPECT_EQ(use(c_all, 0).byRet, EITEM_LIST_INVALID_INFO);
  EXPECT_EQ(use(c_all, -1).byRet, EITEM_LIST_INVALID_INFO);
  EXPECT_EQ(use(311, 1).byRet, EITEM_LIST_NOT_USE_ITEM_TYPE);
  EXPECT_EQ(use(5555, 1).byRet, EITEM_LIST_INVALID_INFO);
  EXPECT_EQ(use(c_little, 1000 / amount).byRet, EITEM_LIST_NOT_EOUNGH_CNT);
  EXPECT_EQ(use(c_all, CBDefine::STRENGTH_MAX / most).byRet, EITEM_LIST_NOT_USE_ITEM_TYPE);
}
