#include "battle/engine/BattlePlayRound.h"

#include <algorithm>

#include "battle/engine/BattleTeamList.h"
#include "battle/engine/BattleTrace.h"
#include "battle/engine/log/BattleRoundLogList.h"

BattlePlayRound::BattlePlayRound(BattleTeamList& teamList, int idxRound, int idxLastRound)
    : roundIndex(idxRound), m_turnData(teamList.arena()) {
  if (const BattleDeck* deck = teamList.GetDeck(0)) leftAddSpGauge = deck->addSpecialGauge();
  if (const BattleDeck* deck = teamList.GetDeck(1)) rightAddSpGauge = deck->addSpecialGauge();
  leftDeckIndex = teamList.GetTeam(0)->currDeckIndex();
  rightDeckIndex = teamList.GetTeam(1)->currDeckIndex();
  BattleTrace::Line("======== Round {0}", idxRound + 1);

  m_turnCountMax = Battle::TURN_LAST;
  int ascendingAG_RemainTurn = -1;
  int idxAllDeadTeam = -1;
  for (int i = Battle::TURN_START; i <= Battle::TURN_LAST && idxAllDeadTeam < 0; ++i) {
    BattleTrace::Line("-------- Turn {0}", i);
    BattlePlayTurn& turn = *teamList.arena().new_object<BattlePlayTurn>(i, teamList);
    m_turnData.push_back(&turn);
    idxAllDeadTeam = turn.PlayPhase<BattlePlayPhaseStart>(teamList, ascendingAG_RemainTurn);
    if (idxAllDeadTeam < 0) idxAllDeadTeam = turn.PlayPhase<BattlePlayPhaseAction>(teamList, ascendingAG_RemainTurn);
    if (idxAllDeadTeam < 0) idxAllDeadTeam = turn.PlayPhase<BattlePlayPhaseEnd>(teamList, ascendingAG_RemainTurn);
    if (idxAllDeadTeam < 0) {
      turn.CheckDeckShiftRow(teamList);
      continue;
    }
    m_turnCountMax = i;
    // When both have fallen together nobody wins.
    const int other = Battle::ConvToOtherTeamIndex(idxAllDeadTeam);
    m_winnerTeamIndex = teamList.IsTeamCardAllDead(other) ? -1 : other;
    if (idxRound < idxLastRound && m_winnerTeamIndex >= 0) teamList.SetRoundClear(m_winnerTeamIndex, turn);
  }
  ++m_turnCountMax;
  m_resultTurnDeckList = teamList.arena().new_object<BattleTurnDeckList>(teamList);
}

BattlePlayRound::~BattlePlayRound() = default;

const BattleTurnDeckList* BattlePlayRound::GetTurnDeck(int turnNo) const {
  const BattlePlayTurn* turn = GetTurnData(std::max(turnNo, 1) - 1);
  return turn ? turn : m_resultTurnDeckList;
}

BattlePlayRoundClear::BattlePlayRoundClear(const BattleArena& arena, const BattleDeck& winnerDeck,
                                           BattleVector<BattleCard*> uncreateTokens, bool bAnyStatusCanceled,
                                           bool bShiftRow)
    : winnerTeamIndex(winnerDeck.teamIndex()),
      winnerTurnDeck(arena, &winnerDeck),
      uncreateTokenList(std::move(uncreateTokens)),
      isAnyStatusCanceled(bAnyStatusCanceled),
      isShiftRow(bShiftRow) {}
