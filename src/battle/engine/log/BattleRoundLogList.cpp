/*
 * Writes the log of a round and plays it back. While the constructor runs, the round fills its
 * turns: lines go into one list shared by all turns, and steps are collected per turn and cut into
 * groups, each of which remembers how many lines can be read while it is shown. For the replay,
 * SetPlayTurn picks a turn and repeated calls of Play reveal the lines of a group, run its steps
 * and move on. The turns keep a pointer to the list that made them, so that list has to stay at
 * its address.
 */
#include "battle/engine/log/BattleRoundLogList.h"

#include <algorithm>

#include "battle/engine/BattlePlayRound.h"
#include "battle/engine/card/BattleCard.h"
#include "battle/engine/log/BattleLog.h"
#include "battle/engine/log/DebugLogUtil.h"
#include "battle/engine/log/IBattleLogPlayBlockPlayer.h"
#include "battle/engine/record/BattlePlayCard.h"

namespace {
const std::string c_Separator(76, '-');
}

// ---- Writing.

BattleLogBlockGroup::BattleLogBlockGroup(BattleRoundLogList& logList)
    : m_logList(&logList), m_battleLogTextStartIndex(logList.battleLogTextCount()) {}

const IBattleLogTextHelper& BattleLogBlockGroup::texts() const {
  return *m_logList->m_texts;
}

const std::string& BattleLogBlockGroup::CardName(const BattlePlayCard& card) {
  static const std::string s_nobody;
  if (!card.cardData) return s_nobody;
  // One slot for each cell of both teams, with the left team's behind the right's: cell 2 on the
  // left is slot CELL_COUNT + 2. A slot is filled anew when another card or attribute turns up
  // there. The reference handed out points into the slot, so its text changes with the next such
  // refill.
  auto& [known, attr, text] = m_logList->m_cardNames[card.cellIndex + (card.isLeftDeck ? Deck::CELL_COUNT : 0)];
  if (known == card.cardData && attr == card.defenseAttrType) return text;
  known = card.cardData;
  attr = card.defenseAttrType;
  const std::string name = texts().MakeText(card.cardData->cardName(), {});
  const std::string cell = BattleLog::GetCellName(texts(), card.isLeftDeck, card.cellIndex);
  const std::string level = Text("BTLOG_00012", card.cardData->level());
  text = BattleLog::MakeColoredText(
      texts(), card.isLeftDeck,
      Format("{0}{1}[{2}][{3}]", name, cell, texts().ConvAttrToText(card.defenseAttrType), level));
  return text;
}

void BattleLogBlockGroup::AddLineText() {
  m_logList->AddLine({});
}

// Stays one line even if the text has breaks, since it isn't split.
void BattleLogBlockGroup::Temp_AddNotYetSkillLogText(std::string text) {
  m_logList->AddLine(std::move(text));
}

void BattleLogBlockGroup::AddLogText(std::string text) {
  // An empty line is stored as the separator by FinishLines.
  if (text.empty()) return AddLineText();
  m_logList->AddLines(std::move(text));
}

void BattleLogBlockGroup::AddLogBlock(std::string text, std::vector<BattlePlayBlock> steps, eDelay delay) {
  AddLogText(std::move(text));
  AddLogBlock(std::move(steps), delay);
}

void BattleLogBlockGroup::AddLogBlock(std::vector<BattlePlayBlock> steps, eDelay delay) {
  std::ranges::move(steps, std::back_inserter(m_steps));
  if (delay == eDelay::Yes) Close();
}

void BattleLogBlockGroup::AddStep(BattlePlayBlock step, eDelay delay) {
  m_steps.push_back(std::move(step));
  if (delay == eDelay::Yes) Close();
}

void BattleLogBlockGroup::Close() {
  // Does nothing unless steps were added since the last group, so closing twice is harmless. With
  // 5 lines and 3 steps so far the group is {5, 3}; if 2 more steps and 1 line follow, the next is
  // {6, 5} and covers steps 3 and 4.
  if (m_steps.size() > BeginOf(m_groups.size())) m_groups.push_back({m_logList->battleLogTextCount(), m_steps.size()});
}

BattleRoundLogList::BattleRoundLogList(const BattlePlayRound& round, IBattleLogPlayBlockPlayer* player,
                                       const IBattleLogTextHelper& battleLogHelper, IDebug* debugLog)
    : m_player(player), m_texts(&battleLogHelper), m_debugLog(debugLog) {
  round.MakeBattleTurnLogs(*this);
  // Steps added with eDelay::No may still be waiting for a group, and without one they would never
  // be played.
  for (BattleLogBlockGroup& turn : m_turns) turn.Close();
  // From here on the pointer isn't needed, so the debug log may go away before this list does.
  m_debugLog = nullptr;
}

void BattleRoundLogList::AddLine(std::string text) {
  m_lines.push_back(std::move(text));
  FinishLines(m_lines.size() - 1);
}

void BattleRoundLogList::AddLines(std::string text) {
  const size_t first = m_lines.size();
  m_texts->SplitText(std::move(text), m_lines);
  // Otherwise FinishLines would turn the empty rest into a separator.
  if (m_lines.size() > first && m_lines.back().empty()) m_lines.pop_back();  // a text that ends with a break
  FinishLines(first);
}

void BattleRoundLogList::FinishLines(size_t first) {
  for (size_t i = first; i < m_lines.size(); ++i) {
    if (m_lines[i].empty()) m_lines[i] = c_Separator;
    if (m_debugLog) m_debugLog->Log(DebugLogUtil::ConvToHtml(m_lines[i]));
  }
}

// ---- Replay.

void BattleLogBlockGroup::SetPlayStart() {
  m_playIndex = 0;
  m_shownGroup = -1;
}

bool BattleLogBlockGroup::Play(IBattleLogPlayBlockPlayer* player, bool& bAllowScaledTime, float& delay) {
  delay = 0;
  if (m_playIndex >= m_groups.size()) return true;
  // Play is called several times for one group, but its steps are sorted and its lines revealed
  // only on the first of these calls.
  if (m_shownGroup != static_cast<int>(m_playIndex)) {
    m_shownGroup = static_cast<int>(m_playIndex);
    const Group& group = m_groups[m_playIndex];
    const size_t begin = BeginOf(m_playIndex);
    // The steps are copied, so m_steps remains complete and the turn can be played again.
    m_shown.emplace(std::span(m_steps).subspan(begin, group.end - begin));
    m_logList->BattleLogTextOut(group.visibleBattleLogCount);
  }
  if (m_shown->Play(player, bAllowScaledTime, delay)) ++m_playIndex;
  return m_playIndex >= m_groups.size();
}

int BattleRoundLogList::SetPlayTurn(int idxTurn) {
  // The next text output then counts from 0, so after a jump all lines up to that point are
  // reported as new.
  m_visibleCount = 0;
  m_turnIndex = idxTurn;
  if (idxTurn < 0) return 0;
  // Past the last turn no line is left to start from, and the next Play reports the end of the
  // round.
  if (idxTurn >= static_cast<int>(m_turns.size())) return battleLogTextCount();
  m_turns[idxTurn].SetPlayStart();
  return m_turns[idxTurn].battleLogTextStartIndex();
}

bool BattleRoundLogList::Play(bool& bAllowScaledTime, float& delay) {
  bAllowScaledTime = true;
  delay = 0;
  const auto isTurn = [this] { return m_turnIndex >= 0 && m_turnIndex < static_cast<int>(m_turns.size()); };
  // Also the case before the first SetPlayTurn, as the index starts at -1.
  if (!isTurn()) {
    if (m_player) delay = m_player->PB_SetRoundEnd(bAllowScaledTime);
    return true;
  }
  if (!m_turns[m_turnIndex].Play(m_player, bAllowScaledTime, delay)) return false;
  ++m_turnIndex;
  // The delay of the last turn's final beat is still handed back together with true.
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
  // Outside the range the text is emptied, so nothing from an earlier call remains in it.
  text = isLine ? m_lines[i] : std::string();
  return isLine;
}
