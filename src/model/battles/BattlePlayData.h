#pragma once

#include "battle/engine/BattlePlay.h"
#include "model/battles/BattleRewards.h"
#include "model/battles/UserData_Battle.h"

class DeckData;
class UserData_ExploreStageBase;
class UserData_ReplayBattle;
class UserData_TutorialStage;

// A round as it is shown.
class BattleRoundPlayData {
 public:
  explicit BattleRoundPlayData(const BattlePlayRound& round) : m_roundPlayData(&round) {}

  int leftDeckIndex() const { return m_roundPlayData->leftDeckIndex; }  // who fights in it
  int rightDeckIndex() const { return m_roundPlayData->rightDeckIndex; }
  int turnCountMax() const { return m_roundPlayData->turnCountMax(); }
  int roundWinnerIndex() const { return m_roundPlayData->winnerTeamIndex(); }
  BattleRoundLogList* battleLogPlayer() const { return m_roundPlayData->battleLogList(); }
  const BattleTurnDeckList* GetStartDeck() const { return m_roundPlayData->GetStartDeck(); }
  const BattleTurnDeckList* GetTurnDeck(int turnNo) const { return m_roundPlayData->GetTurnDeck(turnNo); }

 private:
  const BattlePlayRound* m_roundPlayData;
};

// A battle that has been fought: how it went, who won, and what it has brought. The player's deck stands on the left.
//
// Where the server has fought it too, its result holds; what is shown is the battle as it went here.
class BattlePlayData {
 public:
  // On a stage of the campaign or a dungeon; with an outcome, on a floor of the tower, against enemies of that level.
  BattlePlayData(const DeckData& myDeck, const UserData_ExploreStageBase& stage);
  BattlePlayData(const DeckData& myDeck, const UserData_ExploreStageBase& stage, int npcForceLevel,
                 const RecvBattlePlayInfo& outcome);
  // In the arena.
  BattlePlayData(const DeckData& myDeck, const UserData_EnemyDeck& enemy, const RecvBattlePlayInfo& outcome);
  // For practice.
  BattlePlayData(const UserData_EnemyDeck& left, const UserData_EnemyDeck& right, int seed);
  explicit BattlePlayData(const UserData_TutorialStage& stage);
  explicit BattlePlayData(const UserData_ReplayBattle& replay);

  const BattlePlay& battlePlay() const { return m_playData; }
  int winnerTeamIndex() const { return m_playData.winnerTeamIndex(); }
  int roundCountMax() const { return m_playData.roundCountMax(); }
  int totalTurnCount() const { return m_playData.totalTurnCount(); }
  // A negative team watches: whoever wins has won.
  static EGAME_RESULT ConvWinnerIndexToBattleResult(int idxMyTeam, int idxWinnerTeam);
  EGAME_RESULT battleResult() const { return m_battleResult; }
  uint8_t byGameResult() const { return static_cast<uint8_t>(m_battleResult); }
  uint8_t clearStarCount() const { return m_clearStarCount; }
  bool isResultMissMatch() const { return m_isResultMissMatch; }    // the server came to another result
  bool showResultBothTeam() const { return m_showResultBothTeam; }  // instead of the player's own

  bool isTutorialPlay() const { return m_isTutorialPlay; }
  bool isClearedStage() const { return m_isClearedStage; }          // before this battle
  const std::string& ScenarioPID() const { return m_scenarioPID; }  // a story that follows
  uint8_t difficultyTowerOfGod() const { return m_difficultyTowerOfGod; }

  // Null until the server has told it.
  const std::shared_ptr<BattleExploreRewardData>& rewardData() const { return m_rewardData; }
  void OnRecvBattlePlayResult(std::shared_ptr<BattleExploreRewardData> rewardData);

  // Makes the battle ready to be shown. Both must last as long as it is. Until then there are no rounds.
  void MakeInGameDataAndBattleLog(IBattleLogPlayBlockPlayer* player, const IBattleLogTextHelper& texts);
  int roundCount() const { return static_cast<int>(m_roundData.size()); }
  const BattleRoundPlayData* Item(int i) const { return i >= 0 && i < roundCount() ? &m_roundData[i] : nullptr; }

  // All cards that appear in it, and whose they are.
  struct Team {
    int64_t userNo = 0;
    std::vector<std::string> deckNames;
  };
  struct InGameCards {
    std::vector<const BattleCard*> cards;
    Team left, right;
  };
  InGameCards CollectInGameCards() const;

 private:
  enum class eBattle { Mine, Practice, Replay };

  template <class Right>
  BattlePlayData(eBattle battle, Battle::eModeType mode, const BattleDeckInfo& left, const Right& right, int seed,
                 int npcForceLevel = 0);
  void AdjustServerClientBattleResult(const RecvBattlePlayInfo& outcome);

  BattlePlay m_playData;
  std::vector<BattleRoundPlayData> m_roundData;
  EGAME_RESULT m_battleResult = EGAME_RESULT_DRAW;
  uint8_t m_clearStarCount = 0;
  bool m_isResultMissMatch = false, m_showResultBothTeam;
  bool m_isTutorialPlay = false, m_isClearedStage = false;
  const MasterData_Reward* m_firstRewardData = nullptr;  // while the player hasn't had it
  std::string m_scenarioPID;
  uint8_t m_difficultyTowerOfGod = 0;
  std::shared_ptr<BattleExploreRewardData> m_rewardData;
};
