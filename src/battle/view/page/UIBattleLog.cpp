/*
 * Shows the battle's log in two interchangeable views, one of which is current. The page keeps the
 * line count and hands it to the current view; the scroll lists ask back for their lines through
 * RefreshCell, which fetches the text from the battle manager. A click on the header swaps the
 * views and passes the reading position over.
 */
#include "battle/view/page/UIBattleLog.h"

#include <algorithm>

#include "battle/view/page/InGameBattleManager.h"

REGISTER_SCENE_CLASS(UIBattleLogCell)
REGISTER_SCENE_CLASS(UIBattleLogScrollContent)
REGISTER_SCENE_CLASS(UIBattleLog)

void UIBattleLogCell::SetLine(const std::string& text) {
  // An empty text has to be ruled out first, because the search answers npos for it as well. "---"
  // becomes a rule, "-5" stays text.
  const bool isRule = !text.empty() && text.find_first_not_of('-') == text.npos;
  SetData(isRule ? std::string() : text);
  SetActive(m_rule, isRule);
}

void UIBattleLogScrollContent::Init(UIScrollContent::EventRefreshCell fnRefreshCell) {
  m_scrollContent->SetEventFunction(std::move(fnRefreshCell));
  m_scrollContent->SetDataCount(0, 0);
}

void UIBattleLogScrollContent::SetDataCount(int count, int idxFirst) {
  // Whether the reader is at the end has to be asked before the new count goes in.
  if (idxFirst == c_follow)
    idxFirst = m_scrollContent->IsAtEnd() ? std::max(count - 1, 0) : UIScrollContent::c_sameLine;
  m_scrollContent->SetDataCount(count, idxFirst);
}

void UIBattleLogScrollContent::SetCurrentBattleLog(int count, UIBattleLogScrollContent& prev) {
  const UIScrollContent& before = *prev.m_scrollContent;
  // Lines are matched at the bottom: a view that starts at 10 and fits 4 ends at 14, so one that
  // fits 10 starts at 4. Near the log's beginning the start is held at 0.
  const int end = before.dataStartIndex() + before.lineCountPerPageFit();
  prev.SetActive(false);
  SetActive(true);
  m_scrollContent->SetScrollCellOver(before.scrollCellOver());
  SetDataCount(count, std::max(end - m_scrollContent->lineCountPerPageFit(), 0));
}

void UIBattleLog::Awake() {
  m_currBattleLog = m_shortBattleLog;
  for (const Ref<UIBattleLogScrollContent>& view : {m_shortBattleLog, m_longBattleLog}) {
    if (!view) continue;
    view->SetActive(true);
    view->Init({this, &UIBattleLog::RefreshCell});
  }
}

// Whoever waits is forgotten when the page is hidden, as in a lesson.
void UIBattleLog::OnEnable() {
  BehaviourEx::OnEnable();
  for (const Ref<UIBattleLogScrollContent>& view : {m_shortBattleLog, m_longBattleLog})
    if (view && view != m_currBattleLog) StartRoutine(CoHideOther(view));
}

// It must have been seen once to know how many lines it has room for.
Routine UIBattleLog::CoHideOther(Ref<UIBattleLogScrollContent> other) {
  const auto isReady = [other] { return other->isReady(); };
  co_await Until(isReady);
  // The header may have been clicked during the wait, and then this view is the current one and
  // has to stay.
  if (other != m_currBattleLog) other->SetActive(false);
}

void UIBattleLog::SetDataCount(int count, int idxFirst) {
  m_dataCount = count;
  m_currBattleLog->SetDataCount(count, idxFirst);
}

void UIBattleLog::OnClickHeader() {
  const Ref<UIBattleLogScrollContent> prev = m_currBattleLog;
  const Ref<UIBattleLogScrollContent> next = prev == m_longBattleLog ? m_shortBattleLog : m_longBattleLog;
  if (!next) return;
  m_currBattleLog = next;
  next->SetCurrentBattleLog(m_dataCount, *prev);
}

void UIBattleLog::RefreshCell(UIScrollCell& cell, int idxLine) {
  if (auto* line = dynamic_cast<UIBattleLogCell*>(&cell))
    line->SetLine(m_battleMgr ? m_battleMgr->GetBattleLogText(idxLine) : std::string());
}
