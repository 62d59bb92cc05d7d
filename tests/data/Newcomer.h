#pragma once

#include <algorithm>
#include <random>

#include "battle/engine/BattlePlay.h"
#include "data/BattleMasterTableManager.h"
#include "data/CardGrowth.h"
#include "data/CardGrowthTables.h"
#include "data/CardTables.h"
#include "data/DeckRules.h"
#include "data/DeckSkillTables.h"
#include "data/ItemTables.h"
#include "data/LevelTables.h"
#include "data/MasterTable_Reward.h"
#include "data/OfferTables.h"
#include "data/RivalTable.h"
#include "data/StageTables.h"
#include "data/StartTable.h"

// Somebody who has just chosen his crew, and does what is obvious. Some put whoever joins them into the first free
// place. Others touch nothing until they lose: then the game advises new cards and stronger ones, and they do what they
// can.
class Newcomer {
 public:
  Newcomer(const MasterData_Start& start, int luck, bool isWelcoming)
      : m_isWelcoming(isWelcoming), m_seed(luck * 1000), m_dice(static_cast<unsigned>(luck)) {
    for (size_t cell = 0; cell < start.deck.size(); ++cell) m_crew[cell].cardPID = start.deck[cell];
    Open(MasterTable_Reward::GetData(start.boxPID));
    Light(1);  // the first lesson
  }

  // Fights until he has won, and answers how often. In the tower all enemies have the same level.
  int TriesFor(const MasterData_Stage& stage, int enemyLevel = 0) {
    const int tries = TriesAgainst<const IMasterDataStage*>(&stage, enemyLevel, stage.Consume_Force);
    Learn(stage);
    return tries;
  }
  int TriesFor(const MasterData_Rival& rival) {
    BattleDeckInfo deck{.deckSkillPID = rival.deckSkillPID, .deckSkillLevel = rival.deckSkillLevel};
    if (const MasterData_DeckSkill* skill = MasterTable_DeckSkill::GetData(rival.deckSkillPID))
      deck.deckSkillActiveTurn = static_cast<uint8_t>(skill->enableTurnMin);
    for (size_t cell = 0; cell < rival.cards.size(); ++cell)
      deck.deckCards[cell] = {.cardPID = rival.cards[cell], .cardLevel = rival.cardLevel};
    return TriesAgainst(deck, 0, 0);
  }

  const MasterData_BarqueLevel& Ship() const { return *MasterTable_BarqueLevel::GetLevelData(m_shipExp); }

  int forceUsed = 0;
  bool isTired = false;  // his strength was once too small for the next battle

 private:
  template <class Enemy>
  int TriesAgainst(const Enemy& enemy, int enemyLevel, int force) {
    constexpr int c_patience = 10;
    for (int tries = 1;; ++tries) {
      isTired |= m_force < force;
      m_force -= force;
      forceUsed += force;
      BattleDeckInfo deck{.deckName = "CREW", .deckSkillPID = 1, .deckSkillLevel = 1, .deckSkillActiveTurn = 1};
      deck.deckCards = m_crew;
      for (BattleCardInfo& card : deck.deckCards) card.cardLevel = CardGrowth::Level(card.cardExp, 0);
      const BattlePlay battle(Battle::eModeType::NORMAL_DUNGEON, *BattleMasterTableManager::instance(), deck, enemy,
                              {.seed = ++m_seed, .npcForceLevel = enemyLevel});
      if (battle.winnerTeamIndex() == Battle::LEFT_TEAM_INDEX || tries == c_patience) return tries;
      FollowAdvice();
    }
  }

  // He reads his letter, lights what he can pay for, and takes the best. Whoever has learnt least is fed, as long as
  // there are puddings and coins.
  void FollowAdvice() {
    constexpr int c_letter = 401, c_eleven = 103;
    if (!std::exchange(m_hasLetter, true)) Open(MasterTable_Reward::GetData(c_letter));
    for (const int price = MasterTable_Summon::GetData(c_eleven)->price; m_gems >= price; m_gems -= price)
      Light(c_eleven);
    for (const BattleCardInfo& card : std::exchange(m_crew, {}))
      if (card.cardPID) m_atHome.push_back(card);
    std::ranges::stable_sort(m_atHome, std::greater(), [](const BattleCardInfo& card) {
      return MasterTable_Card::GetData(card.cardPID)->rarityType;
    });
    std::erase_if(m_atHome, [this](const BattleCardInfo& card) { return Welcome(card); });
    for (; !m_puddings.empty(); m_puddings.pop_back()) {
      BattleCardInfo* hungry = nullptr;
      for (BattleCardInfo& card : m_crew)
        if (card.cardPID && (!hungry || card.cardExp < hungry->cardExp)) hungry = &card;
      const int price = MasterTable_CardCombinePrice::GetNeedPP(CardGrowth::Level(hungry->cardExp, 0));
      if (price > m_coins) return;
      m_coins -= price;
      const float exp = CardGrowth::MaterialExp(MasterTable_Card::GetData(hungry->cardPID), m_puddings.back(), 0);
      hungry->cardExp = CardGrowth::LearntExp(hungry->cardExp + static_cast<int>(exp), 0);
    }
  }

  void Light(int summonPID) {
    const MasterData_Summon& summon = *MasterTable_Summon::GetData(summonPID);
    for (int i = 1; i <= summon.cardCount; ++i) {
      const bool isLast = i == summon.cardCount && summon.lastChancePID;
      int dice = static_cast<int>(m_dice() % MasterData_SummonChance::c_certain), rarity = 0;
      for (const int share :
           MasterTable_SummonChance::GetData(isLast ? summon.lastChancePID : summon.chancePID)->chances)
        if (dice >= 0 && (dice -= share) >= 0) ++rarity;
      std::vector<int> cards;
      for (const int pid : MasterTable_SummonCards::GetData(summon.packPID)->cardPIDs)
        if (static_cast<int>(MasterTable_Card::GetData(pid)->rarityType) == rarity) cards.push_back(pid);
      Join(cards.at(m_dice() % cards.size()));
    }
  }
  void Join(int cardPID) {
    const BattleCardInfo card{.cardPID = cardPID};
    if (!m_isWelcoming || !Welcome(card)) m_atHome.push_back(card);
  }

  void Learn(const MasterData_Stage& stage) {
    for (BattleCardInfo& card : m_crew)
      if (card.cardPID) card.cardExp = CardGrowth::LearntExp(card.cardExp + stage.Reward_CardExp, 0);
    const int before = Ship().level();
    m_shipExp += stage.Reward_UserExp;
    if (Ship().level() > before) m_force = std::max(m_force, Ship().Force);
    m_coins += stage.Reward_PP;
    Open(stage.masterReward());
    Open(stage.masterFirstClearReward());
  }

  void Open(const MasterData_Reward* box) {
    static const int s_force = MasterTable_Item::GetStaminaItem(Item::eTypeSub_Stamina::Force)->PID;
    static const int s_coins = MasterTable_Item::GetCurrencyItem(Item::eTypeSub_Currency::PP)->PID;
    static const int s_gems = MasterTable_Item::GetCurrencyItem(Item::eTypeSub_Currency::GP)->PID;
    if (!box) return;
    for (const auto& thing : box->data) {
      if (static_cast<int>(m_dice() % MasterData_Reward::RewardData::c_certain) >= thing.per) continue;
      if (thing.type == MasterData_Reward::ObjectType::Item) {
        if (thing.pid == s_force) m_force += thing.qty;
        if (thing.pid == s_coins) m_coins += thing.qty;
        if (thing.pid == s_gems) m_gems += thing.qty;
        continue;
      }
      const MasterData_Card* card = MasterTable_Card::GetData(thing.pid);
      if (card->cardType == Card::eCardType::Weak)
        m_puddings.insert(m_puddings.end(), static_cast<size_t>(thing.qty), card);
      else
        Join(thing.pid);
    }
  }

  // False when the deck has no place left, or would break a rule.
  bool Welcome(const BattleCardInfo& newcomer) {
    for (BattleCardInfo& card : m_crew) {
      if (card.cardPID) continue;
      card = newcomer;
      DeckRules::Cells cells{};
      for (int i = 0; i < Deck::CELL_COUNT; ++i) cells[i] = MasterTable_Card::GetData(m_crew[i].cardPID);
      if (DeckRules::CheckDeck(cells, DeckDefine::COST_MAX) == DeckDefine::eInvalidCode::None) return true;
      card = {};
    }
    return false;
  }

  const bool m_isWelcoming;
  std::array<BattleCardInfo, Deck::CELL_COUNT> m_crew{};
  std::vector<BattleCardInfo> m_atHome;
  std::vector<const MasterData_Card*> m_puddings;
  int m_force = 0, m_coins = 0, m_gems = 0, m_shipExp = 0, m_seed;
  bool m_hasLetter = false;
  std::mt19937 m_dice;
};
