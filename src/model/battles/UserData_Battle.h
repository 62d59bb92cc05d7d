#pragma once

#include <memory>
#include <string_view>

#include "battle/engine/Battle.h"
#include "data/ItemTables.h"
#include "net/records/Battle.h"
#include "util/RandomUtil.h"

class BattlePlayData;
class UserData_EnemyDeck;

// What a battle is paid with, and which of it is shown beside it: a bit each.
enum class eBattleCostType : int { None = 0, Force = 1, BattlePower = 2, WarPower = 4, FormRing = 8, GP = 16, PP = 32 };
FLAG_NAMES(eBattleCostType, None, Force, BattlePower, WarPower, FormRing, GP, PP)

// How a battle went that the server has fought.
struct RecvBattlePlayInfo {
  static constexpr uint8_t c_allStars = 3;

  RecvBattlePlayInfo() = default;
  explicit RecvBattlePlayInfo(const Rpy_TowerofGod_Start& reply)
      : randomSeed(reply.iRandomSeed),
        iRoundCountMax(reply.iRoundCountMax),
        iRouundCount(reply.iRouundCount),
        byStarCount(reply.byStarCount),
        gameResult(static_cast<EGAME_RESULT>(reply.byGameResult)) {}
  explicit RecvBattlePlayInfo(const Rpy_Arena_Start& reply)
      : RecvBattlePlayInfo(reply.iRandomSeed, reply.iRoundCountMax, reply.iRouundCount, reply.byGameResult) {}
  explicit RecvBattlePlayInfo(const TArena_ContinuousBattle& battle)
      : RecvBattlePlayInfo(battle.iRandomSeed, battle.iRoundCountMax, battle.iRoundCount, battle.byGameResult) {}

  int randomSeed = 0;
  int myTeamIndex = Battle::LEFT_TEAM_INDEX;
  int iRoundCountMax = 0, iRouundCount = 0;
  uint8_t byStarCount = 0;
  EGAME_RESULT gameResult = EGAME_RESULT_LOSE;

 private:
  RecvBattlePlayInfo(int seed, int roundsMax, int rounds, uint8_t result)
      : randomSeed(seed),
        iRoundCountMax(roundsMax),
        iRouundCount(rounds),
        byStarCount(result == EGAME_RESULT_WIN ? c_allStars : uint8_t(0)),
        gameResult(static_cast<EGAME_RESULT>(result)) {}
};

// A battle that can be fought or seen.
class UserData_Battle : public RefTarget {
 public:
  // Null when there is nothing to fight with, or nobody to fight.
  virtual std::shared_ptr<BattlePlayData> CreateBattlePlayData() = 0;
};

// What all battles of one kind have in common.
struct BattleKind {
  Battle::eModeType mode;
  eBattleCostType money = eBattleCostType::None;
  Item::eTypeSub_Consume healItem = Item::eTypeSub_Consume::None;  // brings back what it costs
  std::string_view notEnoughMsgID{};                               // says that it is short
};

// A battle that the player prepares for: whom he meets, what it costs him, and which chance it follows.
class UserData_BattleBase : public UserData_Battle {
 public:
  Battle::eModeType battleMode() const { return m_kind.mode; }
  eBattleCostType contentsMoney() const { return m_kind.money; }
  Item::eTypeSub_Consume battleCostHealItemType() const { return m_kind.healItem; }
  std::string_view battleCostNotEnoughMsgID() const { return m_kind.notEnoughMsgID; }

  virtual std::string stageName() const { return {}; }  // id of a text
  // Another one for every battle, unless the server has chosen it.
  virtual int battleRandomSeed() const { return RandomUtil::PickRandomSeed(); }
  virtual bool IsBattleCostEnough() const { return true; }
  virtual void OnInGamePageDestroy() {}

  // Opponents, as far as they are shown before.
  virtual int GetDeckCount() const { return 0; }
  virtual std::shared_ptr<UserData_EnemyDeck> GetDeck(int /*i*/) const { return nullptr; }

 protected:
  explicit UserData_BattleBase(const BattleKind& kind) : m_kind(kind) {}

 private:
  const BattleKind m_kind;
};

// One with a list of decks. T is UserData_EnemyDeck or derives from it.
template <class T>
class UserData_BattleDeckListBase : public UserData_BattleBase {
 public:
  int GetDeckCount() const override { return static_cast<int>(m_battleDecks.size()); }
  std::shared_ptr<UserData_EnemyDeck> GetDeck(int i) const override {
    return i >= 0 && i < UserData_BattleDeckListBase::GetDeckCount() ? m_battleDecks[i] : nullptr;
  }

 protected:
  using UserData_BattleBase::UserData_BattleBase;
  std::vector<std::shared_ptr<T>> m_battleDecks;
};
