#include "battle/engine/log/BattleRoundLogList.h"

#include <algorithm>

#include "battle/engine/BattlePlay.h"
#include "battle/engine/log/IBattleLogPlayBlockPlayer.h"
#include "battle/engine/log/IDebugBattleLog.h"

namespace {
const std::string c_Separator(76, '-');
}

// ---- Writing.

BattleLogBlockGroup::BattleLogBlockGroup(BattleRoundLogList& logList)
    : m_logList(&logList), m_battleLogTextStartIndex(logList.battleLogTextCount()) {}

const IBattleLogTextHelper& BattleLogBlockGroup::texts() const {
  return *m_logList->m_texts;
}

void BattleLogBlockGroup::AddLine(std::string text) {
  if (text.empty()) text = c_Separator;
  m_logList->AddLine(std::move(text));
}

void BattleLogBlockGroup::AddLineText() {
  AddLine({});
}

void BattleLogBlockGroup::Temp_AddNotYetSkillLogText(std::string text) {
  AddLine(std::move(text));
}

void BattleLogBlockGroup::AddLogText(const std::string& text) {
  if (text.empty()) return AddLineText();
  std::vector<std::string> lines = texts().SplitText(text);
  if (!lines.empty() && lines.back().empty()) lines.pop_back();  // a text that ends with a break
  for (std::string& line : lines) AddLine(std::move(line));
}

void BattleLogBlockGroup::AddLogBlock(const std::string& text, std::vector<BattlePlayBlock> steps, eDelay delay) {
  AddLogText(text);
  AddLogBlock(std::move(steps), delay);
}

void BattleLogBlockGroup::AddLogBlock(std::vector<BattlePlayBlock> steps, eDelay delay) {
  std::ranges::move(steps, std::back_inserter(m_pending));
  if (delay == eDelay::Yes) Close();
}

void BattleLogBlockGroup::Close() {
  if (m_pending.empty()) return;
  m_lstPlayBlockGroup.emplace_back(m_logList->battleLogTextCount(), std::move(m_pending));
  m_pending.clear();
}

BattleRoundLogList::BattleRoundLogList(const BattlePlayRound& round, IBattleLogPlayBlockPlayer* player,
                                       const IBattleLogTextHelper& battleLogHelper, IDebug* debugLog)
    : m_player(player), m_texts(&battleLogHelper), m_debugLog(debugLog) {
  round.MakeBattleTurnLogs(*this);
  for (BattleLogBlockGroup& turn : m_turns) turn.Close();
  m_debugLog = nullptr;
}

void BattleRoundLogList::AddLine(std::string text) {
  if (m_debugLog) m_debugLog->Log(DebugLogUtil::ConvToHtml(text));
  m_lines.push_back(std::move(text));
}

// ---- Replay.

void BattleLogBlockGroup::SetPlayStart() {
  m_playIndex = 0;
  m_shownGroup = -1;
  for (BattlePlayBlockGroup& group : m_lstPlayBlockGroup) group.PlayStart();
}

bool BattleLogBlockGroup::Play(IBattleLogPlayBlockPlayer* player, bool& bAllowScaledTime, float& delay) {
  delay = 0;
  if (m_playIndex >= m_lstPlayBlockGroup.size()) return true;
  BattlePlayBlockGroup& group = m_lstPlayBlockGroup[m_playIndex];
  if (m_shownGroup != static_cast<int>(m_playIndex)) {
    m_shownGroup = static_cast<int>(m_playIndex);
    m_logList->BattleLogTextOut(group.visibleBattleLogCount);
  }
  if (group.Play(player, bAllowScaledTime, delay)) ++m_playIndex;
  return m_playIndex >= m_lstPlayBlockGroup.size();
}

int BattleRoundLogList::SetPlayTurn(int idxTurn) {
  m_visibleCount = 0;
  m_turnIndex = idxTurn;
  if (idxTurn < 0) return 0;
  if (idxTurn >= static_cast<int>(m_turns.size())) return battleLogTextCount();
  m_turns[idxTurn].SetPlayStart();
  return m_turns[idxTurn].battleLogTextStartIndex();
}

bool BattleRoundLogList::Play(bool& bAllowScaledTime, float& delay) {
  bAllowScaledTime = true;
  delay = 0;
  const auto isTurn = [this] { return m_turnIndex >= 0 && m_turnIndex < static_cast<int>(m_turns.size()); };
  if (!isTurn()) {
    if (m_player) delay = m_player->PB_SetRoundEnd(bAllowScaledTime);
    return true;
  }
  if (!m_turns[m_turnIndex].Play(m_player, bAllowScaledTime, delay)) return false;
  ++m_turnIndex;
  if (!isTurn()) return true;
  m_turns[m_turnIndex].SetPlayStart();
  return false;
}

void BattleRoundLogList::BattleLogTextOut(int visibleCount) {
  if (visibleCount == m_visibleCount) return;
  const int before = std::exchange(m_visibleCount, visibleCount);
  if (m_player) m_player->PB_SetBattleLogTextCount(*this, before, visibleCount);
}

bool BattleRoundLogList::GetBattleLogText(int i, std::string& text) const {
  const bool isLine = i >= 0 && i < battleLogTextCount();
  text = isLine ? m_lines[i] : std::string();
  return isLine;
}

// ---- What rounds, turns and phases write.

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
