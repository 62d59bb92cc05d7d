#pragma once

#include "model/battles/UserData_ArenaInfo.h"
#include "model/battles/UserData_Battle.h"
#include "model/decks/UserData_EnemyDeck.h"

// One battle of a run through the arena.
class UserData_ArenaMultiBattleResult : public UserData_Battle, public IUserData_ArenaResultReward {
 public:
  explicit UserData_ArenaMultiBattleResult(const TArena_ContinuousBattle& battle)
      : m_matchUserDeck(battle.tMatchUser),
        m_recvPlayInfo(battle),
        m_addBarqueExp(battle.iAdd_UserExp),
        m_rewardData(battle),
        m_battle(Fight()) {}

  int addBarqueExp() const override { return m_addBarqueExp; }
  const UserData_ArenaReward& rewardData() const override { return m_rewardData; }
  EGAME_RESULT gameResult() const { return m_recvPlayInfo.gameResult; }
  const std::string& matchUserName() const { return m_matchUserDeck.deckName(); }
  int64_t matchUserNo() const { return m_matchUserDeck.userNo(); }
  std::shared_ptr<BattlePlayData> CreateBattlePlayData() override { return m_battle; }

 private:
  std::shared_ptr<BattlePlayData> Fight() const;

  const UserData_EnemyDeck m_matchUserDeck;
  const RecvBattlePlayInfo m_recvPlayInfo;
  const int m_addBarqueExp;
  const UserData_ArenaReward m_rewardData;
  const std::shared_ptr<BattlePlayData> m_battle;  // fought at once: later the deck is another one
};

// The arena: a battle against the deck with which another player defends himself, or several such battles at once. The
// server fights them.
class UserData_ArenaStage : public UserData_BattleBase {
 public:
  using MultiBattleRef = std::shared_ptr<UserData_ArenaMultiBattleResult>;
  static constexpr int MULTI_BATTLE_COUNT = 5;

  UserData_ArenaStage()
      : UserData_BattleBase({Battle::eModeType::ARENA, eBattleCostType::BattlePower,
                             Item::eTypeSub_Consume::Heal_BattlePower, "BATTLE000100"}) {}

  std::string stageName() const override { return "BATTLE00003"; }
  int battleRandomSeed() const override { return m_recvBattlePlayInfo.randomSeed; }
  bool IsBattleCostEnough() const override;
  bool IsMultiBattleCostEnough() const;
  int GetDeckCount() const override { return m_matchUserDeck ? 1 : 0; }
  std::shared_ptr<UserData_EnemyDeck> GetDeck(int /*i*/) const override { return m_matchUserDeck; }
  std::shared_ptr<BattlePlayData> CreateBattlePlayData() override;
  void OnInGamePageDestroy() override { m_currMultiBattleResultForInGame = nullptr; }

  int enableGetBattlePoint() const { return m_enableGetBattlePoint; }  // to be won
  bool isRandomEnemy = false;                                          // the player wants to meet anybody
  bool HasFought() const { return m_hasFought; }                       // and whoever was offered to him is gone

  // The last run. It is there until the player has seen all its results; each of its battles can be watched.
  bool isSingleArenaBattle() const { return m_arenaMultiBattleResult.empty(); }
  int multiArenaBattleResultCount() const { return static_cast<int>(m_arenaMultiBattleResult.size()); }
  MultiBattleRef GetMultiArenaBattleResult(int i) const {
    return i >= 0 && i < multiArenaBattleResultCount() ? m_arenaMultiBattleResult[i] : nullptr;
  }
  void SetCurrentMultiArenaBattleForReplay(int i);
  int currMultiBattleIndexForReplay() const { return std::max(0, m_currMultiBattleIndexForReplay); }
  const MultiBattleRef& currMultiBattleResultForInGame() const { return m_currMultiBattleResultForInGame; }
  void OnMultiArenaBattleResultPopupAllClosed() { ClearArenaMultiBattleResult(); }
  void ClearArenaMultiBattleResult();

  void Recv_Rpy_Arena_Info(const Rpy_Arena_Info& reply);
  void Recv_Rpy_Arena_Start(const Rpy_Arena_Start& reply);
  void Recv_Rpy_Arena_Continuous_Start(const Rpy_Arena_Continuous_Start& reply);

 private:
  std::shared_ptr<UserData_EnemyDeck> m_matchUserDeck;
  int m_enableGetBattlePoint = 0;
  bool m_hasFought = false;
  RecvBattlePlayInfo m_recvBattlePlayInfo;
  std::vector<MultiBattleRef> m_arenaMultiBattleResult;
  int m_currMultiBattleIndexForReplay = -1;
  MultiBattleRef m_currMultiBattleResultForInGame;
};
