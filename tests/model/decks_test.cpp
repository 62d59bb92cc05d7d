#include <gmock/gmock.h>

#include "data/StageTables.h"
#include "model/account/AccountContext.h"
#include "model/account/ModelContext.h"
#include "model/decks/IDeckLimitRule.h"
#include "model/decks/UserData_EnemyDeck.h"
#include "model/decks/UserData_Popular.h"
#include "net/records/Battle.h"
#include "net/records/Card.h"
#include "net/records/Common.h"
#include "net/records/Deck.h"
#include "net/records/Login.h"
#include "net/records/Tournament.h"
#include "net/records/WarBattle.h"
#include "support/AccountPlayer.h"
#include "support/GameTalk.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
// A player with a copy of each of twelve cards; copy 10n is of card n, which costs n. Levels take 100 each.
class Decks : public testing::Test {
 protected:
  using eFlag = DeckDefine::eCellInvalidCodeFlag;
  using eEdit = DeckDefine::DECK_EDIT_TYPE;

  Decks() {
    UserData_Account::Recv_Rpy_GS_Login({.lUserNo = 12, .strNickname = "Wren", .byWarGrade = 1});
    Rpy_Card_List cards{.iPageMaxCnt = 1};
    for (int pid = 1; pid <= 12; ++pid) cards.lst_card.push_back({.lUID = 10u * pid, .iPID = pid, .iCurExp = 10 * pid});
    UserData_Account::Recv_Rpy_Card_List(cards, true);
    UserData_Account::Recv_Rpy_DeckSkill_List({.lst_deckskill = {{1, 0}, {2, 150}, {99, 5}}});
    UserData_Account::Recv_Rpy_DeckList({.byLastUseDeckIndex = 2,
                                         .iLockDeckIndex = 3,
                                         .byDeckBuyCount = 4,
                                         .byDeckMaxCount = 30,
                                         .lst_deck = {MakeDeck(1, {1, 2, 3}), MakeDeck(2, {4, 5}), MakeDeck(3, {1})}});
  }

  static std::vector<TDeckSlot> Slots(const std::vector<int>& pids) {
    std::vector<TDeckSlot> slots;
    for (const int pid : pids) slots.push_back({10u * pid, pid});
    return slots;
  }
  static TDeck MakeDeck(uint8_t id, const std::vector<int>& pids, int skill = 1) {
    return {.byDeckIdx = id,
            .iDeckSkillPID = skill,
            .byDeckSkillTurn = 3,
            .strDeckName = "Crew " + std::to_string(id),
            .lst_DeckSlot = Slots(pids)};
  }
  static std::shared_ptr<UserData_MyCard> Card(int pid) { return UserData_Account::GetCardByUID(10u * pid); }
  // Whose cards stand where; 0 for nobody's.
  static std::vector<int> Pids(const DeckData& deck) {
    std::vector<int> pids;
    deck.IterateCells(
        [&](const DeckCellData& cell) { pids.push_back(cell.isEmpty() ? 0 : cell.dataCardCommon()->PID()); });
    while (!pids.empty() && pids.back() == 0) pids.pop_back();
    return pids;
  }
  static std::vector<int> DeckIDs() {
    std::vector<int> ids;
    for (int i = 0; i < UserData_Account::GetDeckCount(); ++i)
      ids.push_back(UserData_Account::GetDeckByIndex(i, false)->deckID());
    return ids;
  }
  static int ID(const UserData_Account::DeckRef& deck) { return deck ? deck->deckID() : -1; }
  static bool Set(uint8_t type, std::vector<TDeck> decks, int locked = 3) {
    return UserData_Account::Recv_Rpy_DeckSet(
        {.byDeckSetType = type, .iLockDeckIndex = locked, .lst_deck = std::move(decks)});
  }

  static std::string Levels(int count) {
    std::string text = "PID,expBegin,expNext";
    for (int level = 1; level <= count; ++level) text += Format("\n{0},{1},100", level, (level - 1) * 100);
    return text;
  }
  static std::string CardRows() {
    std::string text = "PID,cardName,cardClass,cost,initLevelMax,enableRowFlag,rarityType,genderType,attrType,packPID";
    for (int pid = 1; pid <= 12; ++pid)
      text += Format("\n{0},C{0},class{1},{0},40,{2},{3},Female,RED,{4}", pid, pid == 12 ? 1 : pid,
                     pid == 3 ? "Front" : "All", pid == 2 || pid == 5 ? "SR" : "C", pid % 2);
    return text;
  }

  AccountPlayer player{
      {{"Card_Level_Table.csv", Levels(50)},
       {"Card_Table.csv", CardRows()},
       {"Deck_Skill_Table.csv",
        "PID,skillName,enableTurnMin,effectVals,targetRangeType\n1,S1,2,10 20 30,SELF\n2,S2,1,100100 100200 "
        "100300,OTHER"
        "\n3,S3,1,5 6,BOTH"},
       {"Deck_Skill_Lvup_Table.csv", Levels(25)},
       {"War_Rank_Table.csv",
        "PID,reqRankPoint,nextReqRankPoint,deckQty\n1,0,10,20\n2,10,10,22\n3,20,10,26\n4,30,10,30"},
       {"Forbidden_Text_Table.csv", "PID,text,type\n1,barnacle,ALL"},
       {"Text_Table.csv",
        "PID,text\nUI00016,Deck\nUI00214,Defence\nTOURNA00068,Cup\nUI00317,Any\nUI00043,Men\nUI00044,Women\nUI00045,"
        "Others\nNPC,The Cook"}}};
  AccountContext context;
};

struct Limits : IDeckLimitRule {
  std::vector<uint8_t> costs, genders, attributes, rarities;
  std::vector<int> packs;
  std::string GetLimitDeckCostString() const override { return {}; }
  std::vector<uint8_t> GetLimitCardCost() const override { return costs; }
  std::vector<uint8_t> GetLimitGender() const override { return genders; }
  std::vector<uint8_t> GetLimitAttribute() const override { return attributes; }
  std::vector<uint8_t> GetLimitRarity() const override { return rarities; }
  std::vector<int> GetLimitCardPack() const override { return packs; }
};
struct War : WarContext {
  Limits limits;
  const IDeckLimitRule* GetDeckLimitRule() const override { return &limits; }
};
}  // namespace

TEST_F(Decks, OfOpponentsAreMadeOfWhateverTellsOfThem) {
  const std::vector<TBattle_Card> two{{.iCardPID = 2, .iCardExp = 450}, {.iCardPID = 99}};
  const UserData_EnemyDeck fought(TBattle_Deck{.lUserNo = 7,
                                               .strUserName = "Tern",
                                               .iDeckSkillPID = 1,
                                               .iDeckSkillLevel = 2,
                                               .byDeckSkillTurn = 4,
                                               .lst_card = two});
  EXPECT_EQ(fought.deckName(), "Tern");
  EXPECT_THAT(Pids(fought), ElementsAre(2));
  EXPECT_EQ(fought.GetCard(0)->level(), 5);
  EXPECT_EQ(fought.costSum(), 2);
  EXPECT_EQ(fought.deckSkill()->effectValueByLevel(), 20);
  const UserData_EnemyDeck tooMany(TBattle_Deck{.lst_card = std::vector<TBattle_Card>(12, {.iCardPID = 1})});
  EXPECT_EQ(tooMany.costSum(), 9);

  // In the arena a card without experience is of level 1, and limit breaks say how far it has come.
  const UserData_EnemyDeck met(TArenaInfo{
      .lst_def_deck = {{.iPID = 1, .iCurExp = -5}, {.iPID = 0}, {.iPID = 2, .iCurExp = 4850, .byLimitCount = 3}}});
  EXPECT_THAT(Pids(met), ElementsAre(1, 0, 2));
  EXPECT_EQ(met.GetCard(0)->level(), 1);
  EXPECT_EQ(met.GetCard(2)->level(), 43);

  BattleEnemyData cook{.enemyName = "NPC", .deckData = BattleEnemyDeckData{{{}, {.cardPID = 5, .cardLevel = 8}}}};
  BattleEnemyDeckSkillData& skill = cook.deckSkillData.emplace();
  skill.deckSkillPID = 2;
  skill.level = 3;
  skill.invokeTurn = 6;
  const UserData_EnemyDeck npc(cook), strongNpc(cook, 30);
  EXPECT_EQ(npc.deckName(), "The Cook");
  EXPECT_THAT(Pids(npc), ElementsAre(0, 5));
  EXPECT_EQ(npc.GetCard(0, 1)->level(), 8);
  EXPECT_EQ(strongNpc.GetCard(0, 1)->level(), 30);
  EXPECT_EQ(npc.deckSkill()->skillLevel(), 3);
  EXPECT_EQ(npc.deckSkillActiveTurn(), 6);

  // Against oneself one fights with the same cards.
  const UserData_EnemyDeck own(*UserData_Account::GetDeckByID(1, false)), copied(own);
  EXPECT_EQ(copied.GetCard(2), Card(3));
  EXPECT_EQ(copied.costSum(), 6);
  EXPECT_EQ(copied.userNo(), 12);
}

TEST_F(Decks, OfThePlayerHoldHisOwnCards) {
  const auto deck = UserData_Account::GetDeckByID(1, false);
  EXPECT_EQ(deck->deckName(), "Crew 1");
  EXPECT_EQ(deck->costSum(), 6);
  EXPECT_EQ(deck->GetCard(1), Card(2));
  EXPECT_EQ(deck->deckSkill(), UserData_Account::GetDeckSkill(1));
  EXPECT_EQ(deck->GetMainCard(), Card(2)) << "the rarest stands for the deck";
  EXPECT_EQ(deck->GetCell(9), nullptr);
  EXPECT_EQ(deck->GetCard(0, 4), deck->GetCard(1, 1));

  // Places that a list doesn't reach stay as they are; nobody's card empties one, and so does one that isn't his.
  Set(EDECKSET_UPDATE, {{.byDeckIdx = 1, .iDeckSkillPID = 3, .lst_DeckSlot = {{0, 0}, {50, 5}}}});
  EXPECT_THAT(Pids(*deck), ElementsAre(0, 5, 3));
  EXPECT_EQ(deck->deckSkill(), nullptr) << "he hasn't learned it";
  EXPECT_EQ(deck->deckSkillPID(), 3);
  deck->SetCard(1, std::make_shared<UserData_StaticCard>(MasterTable_Card::GetData(1), 1));
  EXPECT_THAT(Pids(*deck), ElementsAre(0, 0, 3));

  EXPECT_TRUE(Card(3)->IsDisableRecommendComposeMaterial()) << "he would miss it";
  EXPECT_FALSE(Card(6)->IsDisableRecommendComposeMaterial());
}

TEST_F(Decks, FollowTheServersList) {
  EXPECT_THAT(DeckIDs(), ElementsAre(1, 2, 3));
  EXPECT_EQ(ID(UserData_Account::GetCurrBattleDeck()), 2);
  EXPECT_EQ(ID(UserData_Account::GetCurrEditDeck()), 2);
  EXPECT_EQ(ID(UserData_Account::GetLockDeck()), 3);
  EXPECT_EQ(UserData_Account::warRankMax(), 3) << "26 of 30 places weren't bought";

  // A sign-in that had to begin anew brings the list again: decks stay who they are, and those that are gone are gone.
  const auto kept = UserData_Account::GetDeckByID(1, false);
  const auto editOfLocked = std::make_shared<UserData_MyDeckEdit>(UserData_Account::GetLockDeck().get());
  UserData_Account::Recv_Rpy_DeckList({.byLastUseDeckIndex = 9, .byDeckMaxCount = 20, .lst_deck = {MakeDeck(1, {6})}});
  EXPECT_THAT(DeckIDs(), ElementsAre(1));
  EXPECT_EQ(UserData_Account::GetCurrBattleDeck(), kept);
  EXPECT_EQ(UserData_Account::GetLockDeck(), nullptr);
  EXPECT_EQ(editOfLocked->SrcDeck(), nullptr);

  // There is always a deck; one that only stands in for others goes when they come.
  UserData_Account::Recv_Rpy_DeckList({.byDeckMaxCount = 20});
  EXPECT_THAT(DeckIDs(), ElementsAre(255));
  EXPECT_EQ(UserData_Account::GetCurrBattleDeck(), UserData_Account::GetCurrEditDeck());
  Set(EDECKSET_CREATE, {MakeDeck(1, {6})});
  EXPECT_THAT(DeckIDs(), ElementsAre(1));
  EXPECT_EQ(ID(UserData_Account::GetCurrBattleDeck()), 1);
}

TEST_F(Decks, AreLockedOneAtATime) {
  EXPECT_TRUE(Set(EDECKSET_UPDATE, {MakeDeck(1, {1})}, 1));
  EXPECT_FALSE(UserData_Account::GetDeckByID(3, false)->isLock());
  EXPECT_FALSE(Set(EDECKSET_UPDATE, {MakeDeck(1, {1})}, 1));
  EXPECT_EQ(ID(UserData_Account::GetLockDeck()), 1);
  EXPECT_FALSE(UserData_Account::IsDeckSetCard(*Card(6)));
  EXPECT_FALSE(Set(EDECKSET_UPDATE, {MakeDeck(1, {6}), MakeDeck(8, {1})}, 0));
  EXPECT_TRUE(UserData_Account::IsDeckSetCard(*Card(6)));
  EXPECT_EQ(UserData_Account::GetLockDeck(), nullptr);
  EXPECT_EQ(UserData_Account::GetDeckCount(), 3) << "an update brings no new deck";
}

TEST_F(Decks, AreTakenApartButForTheLast) {
  EXPECT_TRUE(UserData_Account::IsDeckSetCard(*Card(4)));
  Set(EDECKSET_DELETE, {{.byDeckIdx = 2}});
  EXPECT_FALSE(UserData_Account::IsDeckSetCard(*Card(4)));
  EXPECT_EQ(ID(UserData_Account::GetCurrEditDeck()), 1) << "the one before it";
  EXPECT_EQ(ID(UserData_Account::GetCurrBattleDeck()), 1);
  Set(EDECKSET_DELETE, {{.byDeckIdx = 1}, {.byDeckIdx = 77}});
  EXPECT_EQ(ID(UserData_Account::GetCurrEditDeck()), 3);
  Set(EDECKSET_DELETE, {{.byDeckIdx = 3}});
  EXPECT_THAT(DeckIDs(), ElementsAre(3));
  const auto last = UserData_Account::GetDeckByIndex(0, false);
  EXPECT_TRUE(last->IsEmpty());
  EXPECT_EQ(last->costSum(), 0);
  EXPECT_EQ(last->deckSkill(), nullptr);
}

TEST_F(Decks, FallApartWithTheirCards) {
  const auto defend = [](const std::vector<int>& pids) {
    Rpy_Arena_Info reply;
    for (const TDeckSlot& slot : Slots(pids)) reply.tMyArenaInfo.lst_def_deck.push_back({slot.lUID, slot.iPID});
    UserData_Account::Recv_Rpy_Arena_Info(reply);
  };
  EXPECT_EQ(UserData_Account::CountDecksWith(*Card(1)), 2);
  EXPECT_EQ(UserData_Account::CountDecksWith(*Card(6)), 0);
  defend({1, 2, 3});
  EXPECT_EQ(UserData_Account::CountDecksWith(*Card(1)), 2) << "no deck of its own defends him";
  defend({1, 6});
  EXPECT_EQ(UserData_Account::CountDecksWith(*Card(1)), 3);
  EXPECT_EQ(UserData_Account::CountDecksWith(*Card(6)), 1);
  UserData_Account::Recv_Rpy_Card_Enhance({.byLastUseDeckIdx = 3,
                                           .tTargetCard = {.lReward_UID = 60, .iReward_PID = 6, .iExp = 500},
                                           .lst_delete_deck_idx = {2},
                                           .lst_source_card = Slots({4, 5})});
  EXPECT_THAT(DeckIDs(), ElementsAre(1, 3));
  EXPECT_EQ(ID(UserData_Account::GetCurrBattleDeck()), 3);
}

TEST_F(Decks, GrowInBattle) {
  const auto grown = UserData_Account::GetDeckList()->Recv_Rpy_BattlePlayResult(60);
  ASSERT_EQ(grown.size(), 2u);
  EXPECT_EQ(grown[1].card, Card(5));
  EXPECT_EQ(Card(5)->expTotal(), 110);
  EXPECT_TRUE(grown[1].bLevelUp());
  EXPECT_EQ(grown[1].addExp, 60);
  EXPECT_FLOAT_EQ(grown[1].prevExpRate, 0.5f);
  EXPECT_FALSE(grown[1].isChecked);
  EXPECT_TRUE(UserData_Account::GetDeckList()->Recv_Rpy_BattlePlayResult(0)[0].isChecked);
}

TEST_F(Decks, AreMadeFromOthers) {
  const auto made = UserData_Account::CreateNewDeckTemp(UserData_Account::GetDeckByID(1, false).get());
  EXPECT_EQ(made->deckName(), "Deck 3");
  EXPECT_EQ(made->deckID(), DeckDefine::DECK_INDEX_INVALID);
  EXPECT_THAT(Pids(*made), ElementsAre(1, 2, 3));
  EXPECT_EQ(made->costSum(), 6);
  EXPECT_EQ(UserData_Account::GetCurrEditDeck(), made);
  UserData_Account::GetDeckByIndex(0, true);
  UserData_Account::SetEditDeckToBattleDeck();
  EXPECT_EQ(ID(UserData_Account::GetCurrBattleDeck()), 1) << "a new one can't fight yet";
  UserData_Account::SetConfirmEditDeckData(nullptr, eEdit::NORMAL);
  EXPECT_EQ(ID(UserData_Account::GetCurrEditDeck()), 1) << "given up";

  EXPECT_EQ(UserData_Account::Recv_Rpy_Deck_Buy({.byDeckBuyCount = 0, .byDeckMaxCount = 3}), -27);
  EXPECT_EQ(UserData_Account::CreateNewDeckTemp(nullptr), nullptr) << "there is no place left";
}

TEST_F(Decks, StandForThePlayerElsewhere) {
  UserData_Account::Recv_Rpy_Arena_Info(
      {.iBattlePower = 3,
       .tMyArenaInfo = {.iDeckSkillPID = 2, .byDeckSkillTurn = 5, .lst_def_deck = {{.lUID = 70, .iPID = 7}}}});
  const auto defence = UserData_Account::GetArenaDefDeck();
  EXPECT_EQ(defence->deckName(), "Defence");
  EXPECT_THAT(Pids(*defence), ElementsAre(7));
  EXPECT_EQ(defence->deckSkill(), UserData_Account::GetDeckSkill(2));
  EXPECT_TRUE(UserData_Account::IsDeckSetCard(*Card(7)));
  EXPECT_EQ(UserData_Account::BattlePowerCount(), 3);

  EXPECT_EQ(UserData_Account::Recv_Rpy_War_Info({.iDeckSkillPID = 1, .byDeckMaxCount = 34, .lst_war_deck = Slots({8})}),
            4);
  EXPECT_EQ(UserData_Account::GetWarDeck()->deckName(), "Wren");
  EXPECT_EQ(UserData_Account::warRankMax(), 4);
  UserData_Account::Recv_Rpy_War_Battle_Join({.lst_war_deck = Slots({9})});
  EXPECT_THAT(Pids(*UserData_Account::GetWarDeck()), ElementsAre(9));

  // In front of all others stands the deck that is in a tournament already.
  const auto shown = [] {
    std::vector<int> ids;
    for (int i = 0; i < UserData_Account::GetTournamentDeckCount(); ++i)
      ids.push_back(ID(UserData_Account::GetTournamentDeckByIndex(i, false)));
    return ids;
  };
  EXPECT_THAT(shown(), ElementsAre(1, 2, 3));
  UserData_Account::SetReserveTournamentDeckSkill(1, 7);
  UserData_Account::Recv_Rpy_Tournament_Ready({.lst_tournament_deck = Slots({10})});
  EXPECT_THAT(shown(), ElementsAre(255, 1, 2, 3));
  EXPECT_EQ(UserData_Account::GetCurrEditTournamentDeckIndex(), 2);
  EXPECT_EQ(UserData_Account::GetTournamentDeck()->deckName(), "Cup");
  EXPECT_EQ(UserData_Account::GetTournamentDeck()->deckSkillActiveTurn(), 7);
  UserData_Account::Recv_Rpy_Tournament_Info(
      {.byReady = ETOURNAMENT_DO_NOT_READY, .lst_my_tournament_deck = Slots({1})});
  EXPECT_THAT(shown(), ElementsAre(1, 2, 3));
}

TEST_F(Decks, AreEditedAsCopies) {
  const auto deck = UserData_Account::GetDeckByID(1, false);
  UserData_MyDeckEdit edit(deck.get());
  EXPECT_FALSE(edit.IsChanged());
  EXPECT_EQ(edit.ValidCheck(), DeckDefine::eInvalidCode::None);

  // Lines fill up from the front.
  edit.SetCard(6, Card(6));
  EXPECT_THAT(edit.OnDeckCardSetChanged(6), ElementsAre(3)) << "the place between them";
  EXPECT_EQ(edit.costSum(), 12);
  EXPECT_TRUE(edit.GetCellData(3)->isNeedCard());
  EXPECT_EQ(edit.ValidCheck(), DeckDefine::eInvalidCode::PrevRowCellEmpty);
  edit.SetCard(6, nullptr);
  EXPECT_THAT(edit.OnDeckCardSetChanged(6), ElementsAre(3));
  EXPECT_THAT(edit.OnDeckCardSetChanged(6), IsEmpty());
  EXPECT_FALSE(edit.IsChanged());

  const auto slots = edit.GetDeckSlotList();
  EXPECT_EQ(slots.size(), 9u);
  EXPECT_EQ(slots[2].lUID, 30u);
  EXPECT_EQ(slots[3].lUID, 0u);

  edit.SetLock(true);
  EXPECT_TRUE(edit.IsChanged());
  edit.SetLock(false);
  edit.SetDeckSkill(2, 3);
  EXPECT_TRUE(edit.IsChanged());
  EXPECT_TRUE(UserData_MyDeckEdit(nullptr).IsChanged());
  EXPECT_EQ(UserData_MyDeckEdit(nullptr).ValidCheck(), DeckDefine::eInvalidCode::Empty);

  // The deck for the arena has neither a number nor a name of its own.
  UserData_Account::Recv_Rpy_Arena_Defence_Deck({.lst_def_deck = Slots({7})});
  UserData_MyDeckEdit defence(UserData_Account::GetArenaDefDeck().get());
  defence.SetDeckName("Wall");
  EXPECT_FALSE(defence.IsChanged());
  defence.SetCard(0, Card(8));
  EXPECT_TRUE(defence.IsChanged());
}

TEST_F(Decks, TellWhichCardsCantStandWhere) {
  const UserData_MyDeckEdit edit(UserData_Account::GetDeckByID(1, false).get());
  const auto check = [&](int pid, int idxCell, eEdit type = eEdit::NORMAL) {
    return edit.ValidateCardSetToCell(type, idxCell, Card(pid).get());
  };
  EXPECT_EQ(check(12, 4), eFlag::ExitSameClassCard);
  EXPECT_EQ(check(12, 0), eFlag::None) << "in place of its like";
  EXPECT_EQ(check(3, 4), eFlag::ExitSameClassCard | eFlag::LimitPos_Middle) << "twice the same, too";
  EXPECT_EQ(edit.ValidateCardExchange(2, Card(3).get(), 8, Card(6).get()), eFlag::LimitPos_Back);
  EXPECT_EQ(edit.ValidateCardExchange(2, Card(3).get(), 9, nullptr), eFlag::None);

  War war;
  war.limits.costs = {6};
  war.limits.genders = {0, 2};
  war.limits.packs = {1};
  EXPECT_EQ(check(6, 3), eFlag::None);
  EXPECT_EQ(check(6, 3, eEdit::TOURNAMENT), eFlag::None) << "there is no tournament";
  EXPECT_EQ(check(6, 3, eEdit::WAR), eFlag::LimitCost | eFlag::LimitGender);
  war.limits.genders = {};
  EXPECT_EQ(check(7, 3, eEdit::WAR), eFlag::LimitSeries);
  war.limits.packs = {};
  war.limits.attributes = {static_cast<uint8_t>(Card::eAttributeType::RED)};
  war.limits.rarities = {static_cast<uint8_t>(Card::eRarityType::SR)};
  EXPECT_EQ(check(5, 3, eEdit::WAR), eFlag::LimitAttr | eFlag::LimitRarity);

  EXPECT_EQ(war.limits.GetLimitGenderString(), "Any");
  war.limits.genders = {1};
  EXPECT_EQ(war.limits.GetLimitGenderString(), "WomenㆍOthers");
}

TEST_F(Decks, AreNamedWithinLimits) {
  const auto deck = UserData_Account::GetDeckByID(1, false);
  UserData_MyDeckEdit edit(deck.get());
  const struct {
    std::string typed, shown, name;
  } cases[] = {{"Gannets", "Gannets", "Gannets"},
               {"", "Gannets", "Gannets"},
               {"Twelve gulls", "Twelve gul", "Twelve gul"},
               {"123456789⚓0", "123456789⚓", "123456789⚓"},
               {"123456789🦀0", "123456789", "123456789"},  // half a crab is none
               {"Barnacles", "Barnacles", "123456789"}};
  for (const auto& [typed, shown, name] : cases) {
    std::string text = typed;
    edit.OnDeckNameEditConfirm(text);
    EXPECT_EQ(text, shown);
    EXPECT_EQ(edit.deckName(), name);
  }
  EXPECT_TRUE(player.Sees("Message"));
  EXPECT_EQ(deck->deckName(), "Crew 1");
}

TEST_F(Decks, AreKeptByTheServer) {
  GrantingServer server;
  server.Open(player);
  NetGS::Connect_GS();
  player.Step(6);
  const auto sent = [&]() -> Req_DeckSet {
    player.Step(3);
    const auto* request = server.Asked() == "DeckSet" ? server.requests.Find<Req_DeckSet>() : nullptr;
    return request ? *request : Req_DeckSet{.byDeckSetType = 99};
  };
  sent();

  const auto deck = UserData_Account::GetDeckByID(3, true);
  UserData_MyDeckEdit edit(deck.get());
  UserData_Account::SetConfirmEditDeckData(&edit, eEdit::NORMAL);
  Req_DeckSet saved = sent();
  EXPECT_EQ(saved.byDeckSetType, EDECKSET_UPDATE);
  EXPECT_EQ(saved.byLock, 1);
  EXPECT_EQ(saved.tDeck.byDeckIdx, 3);
  EXPECT_EQ(saved.tDeck.iDeckSkillPID, 1);
  EXPECT_EQ(saved.tDeck.byDeckSkillTurn, 3);
  EXPECT_EQ(saved.tDeck.strDeckName, "Crew 3");
  EXPECT_EQ(saved.tDeck.lst_DeckSlot.size(), 9u);

  UserData_MyDeckEdit made(UserData_Account::CreateNewDeckTemp(nullptr).get());
  UserData_Account::SetConfirmEditDeckData(&made, eEdit::EXPLORE);
  saved = sent();
  EXPECT_EQ(saved.byDeckSetType, EDECKSET_CREATE);
  EXPECT_EQ(saved.tDeck.byDeckIdx, 0);

  std::string name = "Terns";
  deck->OnDeckNameEditConfirm(name);
  saved = sent();
  EXPECT_EQ(saved.byDeckSetType, EDECKSET_UPDATE_NAME);
  EXPECT_EQ(saved.tDeck.strDeckName, "Terns");
  EXPECT_EQ(deck->deckName(), "Crew 3") << "until the server has answered";
  name = deck->deckName();
  deck->OnDeckNameEditConfirm(name);
  EXPECT_EQ(sent().byDeckSetType, 99) << "nothing was asked for";

  EXPECT_TRUE(deck->SaveDeckSkill(1, 3));
  EXPECT_EQ(sent().byDeckSetType, 99);
  EXPECT_FALSE(deck->SaveDeckSkill(2, 3));
  saved = sent();
  EXPECT_EQ(saved.byDeckSetType, EDECKSET_UPDATE_SKILL);
  EXPECT_EQ(saved.tDeck.iDeckSkillPID, 2);

  UserData_Account::RemoveCurrEditDeck();
  saved = sent();
  EXPECT_EQ(saved.byDeckSetType, EDECKSET_DELETE);
  EXPECT_EQ(saved.tDeck.byDeckIdx, 3);

  UserData_Account::SetConfirmEditDeckData(&edit, eEdit::ARENA_DEF);
  player.Step(3);
  EXPECT_EQ(server.Asked(), "Arena_Defence_Deck");
  EXPECT_EQ(server.requests.Find<Req_Arena_Defence_Deck>()->lst_def_deck[0].lUID, 10u);
}

TEST_F(Decks, ShareSkillsThatGrow) {
  const auto skill = UserData_Account::GetDeckSkill(2);
  EXPECT_EQ(skill->skillLevel(), 2);
  EXPECT_EQ(skill->ConvEffectValueToValueAndRate().value, 200);
  EXPECT_EQ(skill->skillExpRateString(), "50/100");
  EXPECT_EQ(UserData_Account::GetDeckSkillInfos().size(), 3u);
  EXPECT_FALSE(UserData_Account::GetDeckSkillMsg()) << "he knows what he had";

  const auto tell = [](int pid, int exp) {
    UserData_Account::Recv_Ntf_Update_DeckSkill_List({.lst_deckskill = {{pid, exp}}});
  };
  tell(2, 190);
  EXPECT_FALSE(UserData_Account::GetDeckSkillMsg());
  tell(3, 0);
  tell(2, 210);
  tell(3, 120);
  const auto first = UserData_Account::GetDeckSkillMsg(), second = UserData_Account::GetDeckSkillMsg();
  ASSERT_TRUE(first && second);
  EXPECT_EQ(first->deckSkill, skill);
  EXPECT_EQ(first->prevLevel, 2);
  EXPECT_EQ(first->prevEffectValue, 100200);
  EXPECT_EQ(second->msgType, DeckSkillMsg::eMsgType::LevelUp) << "that it was new is old news";
  EXPECT_FALSE(UserData_Account::GetDeckSkillMsg());

  tell(2, 5000);
  EXPECT_EQ(skill->skillLevel(), DeckDefine::DECKSKILL_LEVEL_MAX);
  EXPECT_FALSE(skill->isMaxLevel());
}

TEST_F(Decks, ThatArePopularAreShownAsTheTablesKnowThem) {
  UserData_PopularDeck deck({.iDeckSkillPID = 2, .lst_deck = {1, 0, 99, 4, 5, 6, 7, 8, 9, 10}});
  EXPECT_EQ(deck.deckData()[0]->PID, 1);
  EXPECT_EQ(deck.deckData()[2], nullptr);
  EXPECT_EQ(deck.deckData()[8]->PID, 9);
  deck.SetRankingData({.lst_deck = {2}});
  EXPECT_EQ(deck.deckData()[0]->PID, 2);
  EXPECT_EQ(deck.deckData()[8], nullptr);
  EXPECT_EQ(deck.deckSkillData(), nullptr);

  EXPECT_EQ(UserData_PopularCard({.iCardPID = 5}).GetCardRarityText(), "SR");
  const UserData_PopularCard unknown({.iCardPID = 99});
  EXPECT_EQ(unknown.GetCardRarityText(), "C");
  EXPECT_EQ(unknown.GetCardNameText() + unknown.GetCardPackName() + unknown.GetCardSummonText(), "");
}
