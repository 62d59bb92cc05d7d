#pragma once

#include <algorithm>
#include <cmath>
#include <random>

#include "data/CardGrowth.h"
#include "data/CardTables.h"
#include "data/DeckRules.h"
#include "data/StageTables.h"
#include "data/StartTable.h"
#include "data/TowerRules.h"
#include "server/DailyRound.h"
#include "server/ServerTalk.h"
#include "server/battles/ArenaPlayers.h"
#include "server/battles/Fight.h"
#include "server/cards/PlayerDecks.h"

// The game's own servers, with chance as it is in life, but the same each time.
class Harbour : public ServerTest {
 public:
  Harbour() {
    chance.draw = [dice = std::mt19937(1)](int limit) mutable { return static_cast<int>(dice() % limit); };
  }
  void TestBody() override {}

  using ServerTest::At;
  using ServerTest::chance;
  using ServerTest::db;
  using ServerTest::desk;
  using ServerTest::MakePlayer;
  using ServerTest::time;
  using ServerTest::transport;
};

// Somebody who has just chosen his crew. He gets what anybody gets, and does what is obvious. The careful one feeds his
// cards, goes by their numbers, and follows the advice after a defeat. The careless one takes the rarest, and tries
// again.
class Newcomer {
 public:
  Newcomer(Harbour& harbour, const MasterData_Start& start, bool isCareful)
      : m_harbour(harbour), m_isCareful(isCareful) {
    harbour.db.Do("UPDATE player SET step = ? WHERE no = ?", EMEMBER_CHECK_SUCCESS_CARD_PICK, m_no);
    m_caller.Ask(Caller::HelloOf("Ann"));
    m_caller.Ask(Req_Card_Pick{.byCardPackPID = static_cast<uint8_t>(start.PID)});
    m_caller.Ask(Req_Navigation_Gacha{});
    Learn();
    ComeAboard();
  }
  // The next one meets only those whom everybody meets.
  ~Newcomer() {
    m_harbour.db.Do("DELETE FROM player WHERE no = ?", m_no);
    m_caller.Leave();
  }

  // All his battles there, until he has won or has had enough.
  std::vector<Fight> Play(const MasterData_Stage& stage) {
    constexpr size_t c_patience = 30, c_practice = 3;
    std::vector<Fight> fights{FightOn(stage)};
    while (fights.back().result != EGAME_RESULT_WIN && fights.size() < c_patience) {
      if (m_isCareful) FollowAdvice(stage);
      if (fights.size() >= c_practice && m_last) FightOn(*m_last);
      fights.push_back(FightOn(stage));
    }
    if (fights.back().result == EGAME_RESULT_WIN) m_last = &stage;
    m_beatenBy.clear();
    Learn();
    LookAround();
    return fights;
  }
  // Against whoever is offered to him.
  bool WinsInArena() {
    while (true) {
      m_caller.Ask(Req_Arena_Info{});
      const auto fought = m_caller.Ask(Req_Arena_Start{});
      if (fought.byRet == EARENA_RESULT_SUCCESS) return fought.byGameResult == EGAME_RESULT_WIN;
      Sleep();
    }
  }
  // If he went there: at its first difficulty.
  bool WouldWinOn(const MasterData_TowerOfGod& floor) {
    const MasterData_Stage& stage = *MasterTable_Stage::GetData(floor.stagePID);
    return Try(stage, TowerRules::EnemyLevel(floor, 1)).result == EGAME_RESULT_WIN;
  }
  void Sleep() {
    m_harbour.time.WindOn(86400);
    ++m_days;
    ComeAboard();
  }

  int Days() const { return m_days; }
  double CardLevel() const {  // of his crew, on average
    double sum = 0, count = 0;
    for (const Sailor& card : m_crew)
      if (card.master) sum += card.Level(), ++count;
    return sum / std::max(count, 1.0);
  }

 private:
  struct Sailor {
    TDeckSlot slot;
    const MasterData_Card* master = nullptr;
    int exp = 0;
    double worth = 0;
    int Level() const { return CardGrowth::Level(exp, 0); }
  };
  using Crew = std::array<Sailor, Deck::CELL_COUNT>;
  static constexpr uint8_t c_deck = 0;

  Member Me() { return m_harbour.At(m_no); }
  void Learn() { m_caller.Ask(Req_Navigation_Complete{.byNavigationPID = m_lesson++}); }
  void ComeAboard() {
    m_caller.Ask(Req_Login{.strUserID = std::string("Ann"), .byLoginType = eLoginType_User});
    m_caller.Ask(Req_Attendance_List{});
    LookAround();
  }

  // When he is tired he comes again the next day.
  Fight FightOn(const MasterData_Stage& stage) {
    constexpr uint8_t c_map = EGAME_MAP_NORMAL_DUNGEON;
    constexpr int c_seconds = 120;
    while (m_caller.Ask(Req_Game_Start{c_map, stage.PID, c_deck, 1}).byRet == EINGAME_RESULT_NOT_ENOUGH_FORCE) Sleep();
    const Fight fight = Try(stage);
    m_harbour.time.WindOn(c_seconds);
    const auto told = m_caller.Ask(Req_Game_Success{static_cast<uint8_t>(fight.result), c_map, stage.PID, fight.stars});
    EXPECT_EQ(told.byRet, EINGAME_RESULT_SUCCESS) << stage.PID;
    return fight;
  }
  Fight Try(const MasterData_Stage& stage, int enemyLevel = 0) {
    Member me = Me();
    return Fight::InTower(me, ArenaPlayers(me).Me(PlayerDecks(me).Find(c_deck)), stage, enemyLevel);
  }

  // ---- In the harbour
  void LookAround() {
    const auto ask = [this](const auto& request) { return m_caller.Ask(request); };
    DailyRound::TakeGifts(ask);
    DailyRound::LightLanterns(Me(), ask);
    // Eleven at once: the careful one waits until the bright ones cost less, or he needs somebody.
    const int pack = 100 * m_harbour.chance.Below(2);
    if (m_isCareful) Light(114 + pack);
    if (!m_isCareful || !m_beatenBy.empty()) Light(103 + pack);
    ChooseCrew();
    if (m_isCareful) Feed();
  }
  void Light(int summon) { m_caller.Ask(Req_Gacha{summon, static_cast<uint8_t>(EGACHA_PAY_TYPE_GP)}); }
  // New cards, for coins, too, and stronger ones.
  void FollowAdvice(const MasterData_Stage& stage) {
    m_beatenBy.clear();
    for (const MasterData_NpcDeck* deck : stage.npcDeckList())
      for (const BattleEnemyDeckCellData& cell : deck->enemyData.deckData->deckCells)
        if (const MasterData_Card* card = MasterTable_Card::GetData(cell.cardPID)) m_beatenBy.push_back(card);
    for (const int tickets : {107, 106, 108})
      while (m_caller.Ask(Req_Shop_Buy{tickets, EPP_SHOP, 1}).byRet == ESHOP_RESULT_SUCCESS) {
      }
    LookAround();
  }
  // Puddings go to whoever of the crew has learnt least. After a defeat common cards that have no place do, too.
  void Feed() {
    for (const Sailor& food : Cards()) {
      const bool isSpare = !m_beatenBy.empty() && food.master->rarityType <= Card::eRarityType::UC && !IsAboard(food);
      if (!IsFood(food) && !isSpare) continue;
      Sailor* hungry = nullptr;
      for (Sailor& card : m_crew)
        if (card.master && (!hungry || card.exp < hungry->exp)) hungry = &card;
      if (m_caller.Ask(Req_Card_Enhance{.tTargetCard = hungry->slot, .lst_source_card = {food.slot}}).byRet != 1)
        return;
      hungry->exp = m_harbour.db.Get<int>("SELECT exp FROM card WHERE uid = ?", hungry->slot.lUID);
    }
  }

  // ---- His crew
  std::vector<Sailor> Cards() {
    std::vector<Sailor> cards;
    for (const auto& [uid, pid, exp] :
         m_harbour.db.All<uint64_t, int, int>("SELECT uid, pid, exp FROM card WHERE player = ?", m_no))
      cards.push_back({{uid, pid}, MasterTable_Card::GetData(pid), exp});
    return cards;
  }
  static bool IsFood(const Sailor& card) { return card.master->cardType == Card::eCardType::Weak; }
  bool IsAboard(const Sailor& card) const {
    return std::ranges::any_of(m_crew, [&](const Sailor& each) { return each.slot.lUID == card.slot.lUID; });
  }
  // What it bears, how hard it hits, and how soon; and whether it has the better colour.
  double WorthOf(const Sailor& card) const {
    int hp = 0, at = 0, ag = 0;
    MasterTable_CardLevel::GetData(card.Level())->GetStat(*card.master, hp, at, ag);
    double advantage = 0;
    for (const MasterData_Card* enemy : m_beatenBy)
      advantage += Battle::CalcDamageByAttr(1000, card.master->attrType, enemy->attrType) -
                   Battle::CalcDamageByAttr(1000, enemy->attrType, card.master->attrType);
    return std::sqrt(1.0 * hp * at * ag) * (1 + 0.0004 * advantage / std::max<double>(1, m_beatenBy.size()));
  }
  // 0 when it breaks a rule. Cards are worth more where they are at home.
  static double WorthOf(const Crew& crew) {
    DeckRules::Cells cells{};
    double worth = 0;
    for (int cell = 0; cell < Deck::CELL_COUNT; ++cell) {
      cells[cell] = crew[cell].master;
      if (!cells[cell]) continue;
      const int row = 1 << Deck::ConvCellIndexToRowIndex(cell);
      worth += crew[cell].worth * (static_cast<int>(cells[cell]->recommendRow) & row ? 1.3 : 1);
    }
    return DeckRules::CheckDeck(cells, DeckDefine::COST_MAX) == DeckDefine::eInvalidCode::None ? worth : 0;
  }
  // Each goes into the first place that is free: the rarest first, or those who cost least. The careful one then puts
  // others into their places, as long as it gets better.
  void ChooseCrew() {
    std::vector<Sailor> cards = Cards();
    std::erase_if(cards, IsFood);
    for (Sailor& card : cards) card.worth = WorthOf(card);
    std::ranges::stable_sort(cards, [this](const Sailor& a, const Sailor& b) {
      return m_isCareful ? a.master->cost < b.master->cost : a.master->rarityType > b.master->rarityType;
    });
    m_crew = {};
    const auto put = [this](const Sailor& card, Sailor& place) {
      const Crew before = m_crew;
      const auto its = std::ranges::find(m_crew, card.slot.lUID, [](const Sailor& each) { return each.slot.lUID; });
      if (its != m_crew.end()) *its = place;
      place = card;
      if (WorthOf(m_crew) > WorthOf(before)) return true;
      m_crew = before;
      return false;
    };
    for (const Sailor& card : cards)
      for (Sailor& place : m_crew)
        if (!place.master && put(card, place)) break;
    for (bool isBetter = m_isCareful; isBetter;) {
      isBetter = false;
      for (Sailor& place : m_crew)
        for (const Sailor& card : cards) isBetter |= put(card, place);
    }
    Member me = Me();
    TDeck deck = PlayerDecks(me).Find(c_deck);
    deck.lst_DeckSlot.clear();
    for (const Sailor& card : m_crew) deck.lst_DeckSlot.push_back(card.slot);
    EXPECT_EQ(m_caller.Ask(Req_DeckSet{.byDeckSetType = EDECKSET_UPDATE, .tDeck = deck}).byRet, EDECK_SUCCESS);
  }

  Harbour& m_harbour;
  const bool m_isCareful;
  const int64_t m_no = m_harbour.MakePlayer();
  Caller m_caller{m_harbour.transport, m_harbour.desk};
  Crew m_crew{};
  const MasterData_Stage* m_last = nullptr;
  std::vector<const MasterData_Card*> m_beatenBy;
  uint8_t m_lesson = 5;
  int m_days = 0;
};
