#pragma once

#include "data/StageTables.h"
#include "model/battles/UserData_Battle.h"
#include "model/decks/UserData_EnemyDeck.h"
#include "net/records/Values.h"

// A stage of the campaign, of a dungeon or of the tower, and how far the player has come there. Its enemies are its
// decks.
class UserData_ExploreStageBase : public UserData_BattleDeckListBase<UserData_EnemyDeck> {
 public:
  const MasterData_Stage* masterStage() const { return m_masterStage; }  // may be null: a stage that no table knows
  int PID() const { return m_masterStage ? m_masterStage->PID : 0; }
  std::string stageName() const override { return m_masterStage ? m_masterStage->stageName : std::string(); }
  std::string simpleName() const { return m_masterStage ? m_masterStage->simpleName() : std::string(); }
  int needForce() const;
  int maxStarCount() const { return m_masterStage ? m_masterStage->clearRankStarMaxCount() : 0; }
  const MasterData_StarCond* masterStarCondition() const {
    return m_masterStage ? m_masterStage->masterClearCond() : nullptr;
  }
  const MasterData_Reward* masterReward() const { return m_masterStage ? m_masterStage->masterReward() : nullptr; }
  const MasterData_Reward* masterFirstReward() const {
    return m_masterStage ? m_masterStage->masterFirstClearReward() : nullptr;
  }

  bool isOpenStage() const { return m_clearRankStarCount >= 0; }
  bool isJustOpenedStage() const { return m_clearRankStarCount == 0; }
  bool isClearedStage() const { return m_clearRankStarCount > 0; }
  int currStarCount() const { return std::max(0, m_clearRankStarCount); }
  bool firstRewardRecv() const { return m_firstRewardRecv; }
  // Only more stars than before count. None at all opens the stage.
  void SetClearStarCount(int cntClearStar, bool firstRewardRecv);
  void OpenStage() { SetClearStarCount(0, false); }
  void Reset() { m_clearRankStarCount = c_closed; }

  virtual uint8_t diffculty() const { return 1; }
  uint8_t GetMapType() const { return static_cast<uint8_t>(battleMode()); }  // as the server is told
  // Null when there is none that he could go on with.
  virtual std::shared_ptr<UserData_ExploreStageBase> GetNextStage() const = 0;

  bool IsBattleCostEnough() const override;
  std::shared_ptr<BattlePlayData> CreateBattlePlayData() override;
  // Asks the server for the battle, with that deck of the player's.
  virtual void SendStart(uint8_t deckID) const;
  // Tells the server how it went. False when nobody need be told, and no reply will come.
  virtual bool SendResult(const BattlePlayData& playData) const;
  // The first enemy's, for a server that fights the battle itself.
  TBattle_Deck GetNpcDeckAsServerBattleDeck() const;

 protected:
  // From level 1 on all cards of its enemies have this level.
  UserData_ExploreStageBase(const BattleKind& kind, const MasterData_Stage* stage, int cardLevel = 0);
  static constexpr BattleKind Kind(Battle::eModeType mode,
                                   Item::eTypeSub_Consume healItem = Item::eTypeSub_Consume::Heal_Force) {
    return {mode, eBattleCostType::Force, healItem, "EXPL000102"};
  }
  virtual void OnClearStarCountChanged() {}

 private:
  static constexpr int c_closed = -1;

  const MasterData_Stage* m_masterStage;
  int m_clearRankStarCount = c_closed;
  bool m_firstRewardRecv = false;
};
