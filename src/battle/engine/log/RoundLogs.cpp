// What a battle, its rounds, turns and phases write into the log.
#include "battle/engine/BattlePlay.h"
#include "battle/engine/log/BattleLog.h"
#include "battle/engine/log/BattleRoundLogList.h"
#include "battle/engine/log/DebugLogUtil.h"
#include "battle/engine/log/IBattleLogPlayBlockPlayer.h"

void BattlePlay::MakeBattleRoundLogList(IBattleLogPlayBlockPlayer* player, const IBattleLogTextHelper& battleLogHelper,
                                        IDebugBattleLog* battleLog, std::string_view cbpdFileName) {
  if (battleLog) {
    DebugLogUtil::AddHtmlHead(
        *battleLog, {cbpdFileName, m_randomSeed, battleMode(), roundCount(), m_winnerTeamIndex, m_clearStarCount});
    battleLog->AddLine();
  }
  for (BattlePlayRound& round : m_roundData) {
    if (battleLog) {
      battleLog->AddLine();
      DebugLogUtil::AddHtmlRoundBattleLogBegin(*battleLog, round);
    }
    round.MakeBattleRoundLogList(player, battleLogHelper, battleLog);
    if (battleLog) DebugLogUtil::AddHtmlRoundBattleLogEnd(*battleLog);
  }
  if (battleLog) {
    battleLog->AddLine();
    DebugLogUtil::AddHtmlTail(*battleLog, m_winnerTeamIndex, m_clearStarCount);
  }
}

void BattlePlayRound::MakeBattleRoundLogList(IBattleLogPlayBlockPlayer* player,
                                             const IBattleLogTextHelper& battleLogHelper, IDebugBattleLog* battleLog) {
  m_battleLogList = std::make_unique<BattleRoundLogList>(*this, player, battleLogHelper, battleLog);
}

void BattlePlayRound::MakeBattleTurnLogs(BattleRoundLogList& logList) const {
  constexpr float c_pause = 1;
  BattleLogBlockGroup& begin = logList.AddTurn();
  if (leftAddSpGauge > 0) begin.AddLogTextCode("BTLOG_00100", "BTLOG_00001", leftAddSpGauge);
  if (rightAddSpGauge > 0) begin.AddLogTextCode("BTLOG_00100", "BTLOG_00002", rightAddSpGauge);
  if (leftAddSpGauge > 0 || rightAddSpGauge > 0) begin.AddLogBlock({BattlePlayBlock::Delay(c_pause)});
  for (const BattlePlayTurn* turn : m_turnData) turn->MakeBattleLog(logList.AddTurn());
  logList.LastTurn().AddLogBlock(
      {BattlePlayBlock::Delay(c_pause),
       {[](IBattleLogPlayBlockPlayer& player, bool& scaled) { return player.PB_SetRoundEnd(scaled); }}});
}

void BattlePlayTurn::MakeBattleLog(BattleLogBlockGroup& log) const {
  constexpr float c_pause = 1;
  log.AddLineText();
  log.AddLogBlock(
      Format("TURN{0}", turnNo),
      {{[this](IBattleLogPlayBlockPlayer& player, bool& scaled) { return player.PB_PlayFlashTurn(*this, scaled); }}});
  for (const BattlePlayPhase* phase : m_lstPhaseData) phase->MakeBattleLog(log, beginPhaseType());
  std::vector<BattlePlayBlock> end;
  if (m_isShiftRow) {
    log.AddLineText();
    log.AddLogTextCode("BTLOG_00139");
    end.push_back(BattlePlayBlock::Delay(c_pause));
  }
  end.push_back({[](IBattleLogPlayBlockPlayer& player, bool& scaled) { return player.PB_SetTurnEnd(scaled); }});
  log.AddLogBlock(std::move(end));
}

// The first phase in which anything happens needs no announcement of its own.
void BattlePlayPhase::MakeBattleLog(BattleLogBlockGroup& log, Battle::ePhaseType beginPhaseType) const {
  log.AddLineText();
  const std::string name = GetColoredPhaseName(log.texts());
  if (actCount() > 0 && phaseType() > beginPhaseType)
    log.AddLogBlock(name, {{[this](IBattleLogPlayBlockPlayer& player, bool& scaled) {
                      return player.PB_PlayFlashPhase(*this, scaled);
                    }}});
  else
    log.AddLogText(name);
  for (const IBattlePlayAct* act : m_lstActData) act->MakeBattleLog(log);
}

std::string BattlePlayPhaseStart::GetColoredPhaseName(const IBattleLogTextHelper& battleLogHelper) const {
  return BattleLog::MakeColoredText(battleLogHelper.START_PHASE_COLORTEXT(), phaseName());
}
std::string BattlePlayPhaseAction::GetColoredPhaseName(const IBattleLogTextHelper& battleLogHelper) const {
  return BattleLog::MakeColoredText(battleLogHelper.ACTION_PHASE_COLORTEXT(), phaseName());
}
std::string BattlePlayPhaseEnd::GetColoredPhaseName(const IBattleLogTextHelper& battleLogHelper) const {
  return BattleLog::MakeColoredText(battleLogHelper.END_PHASE_COLORTEXT(), phaseName());
}

void BattlePlayRoundClear::MakeBattleLog(BattleLogBlockGroup& log) const {
  using Show = float (IBattleLogPlayBlockPlayer::*)(const BattlePlayRoundClear&, bool&);
  const auto add = [&](std::string_view id, Show show) {
    log.AddLogBlock(
        log.Text(id),
        {{[this, show](IBattleLogPlayBlockPlayer& player, bool& scaled) { return (player.*show)(*this, scaled); }}});
  };
  if (!uncreateTokenList.empty()) add("BTLOG_00192", &IBattleLogPlayBlockPlayer::PB_PlayRoundClear_UncreateToken);
  if (isAnyStatusCanceled) add("BTLOG_00191", &IBattleLogPlayBlockPlayer::PB_PlayRoundClear_CancelStatus);
  if (isShiftRow) add("BTLOG_00139", &IBattleLogPlayBlockPlayer::PB_PlayRoundClear_ShiftRow);
}
