#pragma once

#include <deque>
#include <optional>
#include <string_view>

#include "battle/engine/BattlePlayRound.h"
#include "battle/engine/BattleTeamList.h"
#include "util/IDebug.h"

// A whole battle. It is fought to its end as it is made: the same decks, tables and seed always give the same battle,
// here and on the servers.
class BattlePlay {
 public:
  struct Options {
    std::optional<int> seed;  // left out, the clock gives one
    int npcForceLevel = 0;    // see StageEnemies
    IDebug* log = nullptr;
    BattlePlayFileData* savePlayData = nullptr;  // takes down what it needs to fight this battle again
  };
  BattlePlay(Battle::eModeType mode, const IMasterTableManager& tblMgr, const BattleDeckInfo& leftDeck,
             const IMasterDataStage* stage, const Options& options);
  BattlePlay(Battle::eModeType mode, const IMasterTableManager& tblMgr, const BattleDeckInfo& leftDeck, int stagePID,
             const Options& options)
      : BattlePlay(mode, tblMgr, leftDeck, tblMgr.GetStage(stagePID), options) {}
  BattlePlay(Battle::eModeType mode, const IMasterTableManager& tblMgr, const BattleDeckInfo& leftDeck,
             const BattleDeckInfo& rightDeck, const Options& options, int starCondPID = 0);
  // Fights a recorded battle again.
  BattlePlay(const IMasterTableManager& tblMgr, const BattlePlayFileData& playDataFile, const Options& options);
  BattlePlay(const BattlePlay&) = delete;
  BattlePlay& operator=(const BattlePlay&) = delete;

  Battle::eModeType battleMode() const { return m_teamList.battleMode; }
  const BattleTeamList& teamList() const { return m_teamList; }
  int randomSeed() const { return m_randomSeed; }
  int roundCountMax() const { return m_roundCountMax; }
  int roundCount() const { return static_cast<int>(m_roundData.size()); }
  const BattlePlayRound* GetRound(int i) const { return i >= 0 && i < roundCount() ? &m_roundData[i] : nullptr; }
  BattlePlayRound* GetRound(int i) { return i >= 0 && i < roundCount() ? &m_roundData[i] : nullptr; }
  int totalTurnCount() const { return m_totalTurnCount; }
  int winnerTeamIndex() const { return m_winnerTeamIndex; }  // -1 for a draw
  uint8_t drawReason() const { return m_drawReason; }
  uint8_t clearStarCount() const { return m_clearStarCount; }
  std::string_view GetWinnerName() const;  // of a draw there is none

  // Whether the server came to the same result. Its winner holds in any case, and so do its stars when the left team
  // won.
  bool ValidatePlayResult(int idxWinner, int iRoundCountMax, int iRouundCount, uint8_t byStarCount);
  void MakeBattleRoundLogList(IBattleLogPlayBlockPlayer* player, const IBattleLogTextHelper& battleLogHelper,
                              IDebugBattleLog* battleLog = nullptr, std::string_view cbpdFileName = {});

 private:
  int SetRandomSeed(const std::optional<int>& seed);
  void MakePlayBattleData(const IMasterDataStageStarCond* starCond, const Options& options);
  uint8_t calcClearStarCount(const IMasterDataStageStarCond* starCond) const;
  bool IsStarEarned(const IMasterDataStarCond& cond) const;

  BattleMemory m_memory;
  int m_randomSeed;
  BattleTeamList m_teamList;
  int m_roundCountMax = 0;
  std::deque<BattlePlayRound> m_roundData;
  int m_totalTurnCount = 0;
  int m_winnerTeamIndex = -1;
  uint8_t m_clearStarCount = 0;
  uint8_t m_drawReason = 0;
};
