#pragma once

#include <memory>

#include "battle/engine/BattlePlayTurn.h"

class BattleRoundLogList;
class IBattleLogPlayBlockPlayer;
class IDebugBattleLog;

// Deck against deck, for at most twenty turns.
class BattlePlayRound {
 public:
  BattlePlayRound(BattleTeamList& teamList, int idxRound, int idxLastRound);
  ~BattlePlayRound();

  int turnDataCount() const { return static_cast<int>(m_turnData.size()); }
  int turnCountMax() const { return m_turnCountMax; }  // the last turn and one more
  int winnerTeamIndex() const { return m_winnerTeamIndex; }
  const BattlePlayTurn* GetTurnData(int i) const { return i >= 0 && i < turnDataCount() ? m_turnData[i] : nullptr; }
  // The boards as the round began, as a turn began (counted from 1), and, past the last one, as the round ended.
  const BattleTurnDeckList* GetStartDeck() const { return GetTurnData(0); }
  const BattleTurnDeckList* GetTurnDeck(int turnNo) const;
  int GetCardCount(int idxTeam) const { return m_resultTurnDeckList->GetTeamCardCount(idxTeam); }
  int GetAboveRarityCardCount(int idxTeam, Card::eRarityType rarity) const {
    return m_resultTurnDeckList->GetAboveRarityTeamCardCount(idxTeam, rarity);
  }
  int GetLastTurnDeadCardCount(int idxTeam) const { return m_resultTurnDeckList->GetTeamDeadCardCount(idxTeam); }

  void MakeBattleRoundLogList(IBattleLogPlayBlockPlayer* player, const IBattleLogTextHelper& battleLogHelper,
                              IDebugBattleLog* battleLog);
  void MakeBattleTurnLogs(BattleRoundLogList& logList) const;
  BattleRoundLogList* battleLogList() const { return m_battleLogList.get(); }

  const int roundIndex;
  int leftDeckIndex = -1;
  int rightDeckIndex = -1;
  int leftAddSpGauge = 0;
  int rightAddSpGauge = 0;

 private:
  BattleVector<BattlePlayTurn*> m_turnData;
  const BattleTurnDeckList* m_resultTurnDeckList = nullptr;
  int m_turnCountMax = 0;
  int m_winnerTeamIndex = -1;
  std::unique_ptr<BattleRoundLogList> m_battleLogList;
};

// The winner's deck is made ready for the next round.
class BattlePlayRoundClear final : public IBattlePlayAct {
 public:
  BattlePlayRoundClear(const BattleArena& arena, const BattleDeck& winnerDeck, BattleVector<BattleCard*> uncreateTokens,
                       bool bAnyStatusCanceled, bool bShiftRow);
  void MakeBattleLog(BattleLogBlockGroup& log) const override;

  const int winnerTeamIndex;
  const BattleTurnDeck winnerTurnDeck;  // afterwards
  const BattleVector<BattleCard*> uncreateTokenList;
  const bool isAnyStatusCanceled;
  const bool isShiftRow;
};
