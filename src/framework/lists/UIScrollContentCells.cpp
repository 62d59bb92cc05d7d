#include <cmath>

#include "framework/lists/UIScrollContent.h"
#include "platform/core/SceneObject.h"

// The view itself says nothing while all that is in the list fits: it is off then.
void UIScrollContent::LateUpdate() {
  if (!isInitialized() || viewSize() == m_viewSize) return;
  // While all could be seen, the last wish says where it begins now. Who stood at the end stays there.
  int idxFirst = m_reqFirstVisibleDataIndex;
  if (m_dataScrollLegth > 0)
    idxFirst =
        CheckDataInversedAndConvertIndex(IsAtEnd() ? m_dataCountApplied - 1 : dataStartIndex() * m_cellCountPerLine);
  AdjustScrollContentSize();
  SetDataCount(m_dataCountReq, idxFirst);
  HookDragObjects();
}

void UIScrollContent::OnValueChanged() {
  const float pos = scrollPos();
  if (pos == m_scrollPos) return;
  if (m_isDragging) m_currScrollDir = pos > m_scrollPos ? 1 : -1;
  // Nobody else may take the list half a page away from where it is gliding.
  const float most = std::min(m_dataScrollLegth, m_viewSize[scrollAxis()]) / 2;
  if (IsScrollingSmoothly() && std::abs(pos - m_scrollPos) > most) return SetScrollPos(m_scrollPos);
  Recycle();
}

void UIScrollContent::applyScrollPosition(float pos) {
  m_currScrollDir = 0;
  SetScrollPos(pos);
  Recycle();
}

void UIScrollContent::Recycle() {
  m_scrollPos = scrollPos();
  // Fractions of a unit get lost on the way to a line.
  const int line = IsAtEnd() ? m_dataLineIndexStartLastPage
                             : std::max(static_cast<int>((m_scrollPos + c_sliver) / m_scrollStride), 0);
  TurnLines(line);
  m_dataLineIndexStart = line;
  m_scrollCellOver = std::max(m_scrollPos - m_scrollStride * static_cast<float>(line), 0.0f);
  RefreshView();
  Arrows().SetPrevActive(m_scrollPos > c_sliver);
  Arrows().SetNextActive(!IsAtEnd());
  SetScrollBarAutoHide();
}

// Lines go over to the other end, and the cells of what can still be seen keep their items.
void UIScrollContent::TurnLines(int line) {
  if (m_lstScrollLine.empty()) return;
  const auto first = m_lstScrollLine.begin(), end = m_lstScrollLine.end();
  const int way = line - m_dataLineIndexStart;
  const bool isNear = std::abs(way) < std::ssize(m_lstScrollLine);
  for (int i = 0; isNear && i < way; ++i) {
    std::rotate(first, first + 1, end);
    m_lstScrollLine.back().Object().SetAsLastSibling();
  }
  for (int i = 0; isNear && i > way; --i) {
    std::rotate(first, end - 1, end);
    m_lstScrollLine.front().Object().SetAsFirstSibling();
  }
  const int axis = scrollAxis();
  Vec2 at;
  at[axis] = m_scrollStride * static_cast<float>(axis == 0 ? line : -line);
  m_layoutGroup->GetTransform().SetAnchoredPosition(at);
}

void UIScrollContent::RefreshView() {
  int idx = CheckDataInversedAndConvertIndex(m_dataLineIndexStart * m_cellCountPerLine);
  const int step = CheckDataInversedAndConvertIndex(1) - CheckDataInversedAndConvertIndex(0);
  for (UIScrollCell* cell : Cells()) {
    cell->RefreshCell(idx, m_dataCountApplied, m_adjDataIndexForChatScroll, m_onRefreshCell);
    idx += step;
  }
  if (!IsScrollingSmoothly()) m_onStopScroll(dataStartIndex());
}

std::vector<UIScrollCell*> UIScrollContent::Cells() const {
  std::vector<UIScrollCell*> cells;
  for (const UIScrollLine& line : m_lstScrollLine)
    for (const Ref<UIScrollCell>& cell : line.Cells())
      if (cell) cells.push_back(cell.Get());
  return cells;
}

bool UIScrollContent::IsAtEnd() const {
  return m_scrollPos > m_dataScrollLegth - c_sliver;
}

bool UIScrollContent::IsAtLineStart() const {
  return m_scrollCellOver < c_sliver || IsSliverLeft();
}

// So little of the first line that the next one counts as the first.
bool UIScrollContent::IsSliverLeft() const {
  return m_scrollCellOver > m_scrollStride * 0.98f;
}

int UIScrollContent::dataStartIndex() const {
  return m_dataLineIndexStart + (IsSliverLeft() ? 1 : 0);
}

void UIScrollContent::SetScrollCellOver(float scrollCellOver) {
  const float from = m_scrollStride * static_cast<float>(m_dataLineIndexStart);
  applyScrollPosition(std::clamp(from + scrollCellOver, 0.0f, m_dataScrollLegth));
}

UIScrollCell* UIScrollContent::GetScrollCell(int idxData, eOutOfView outOfView) {
  const int idx = CheckDataInversedAndConvertIndex(idxData + m_adjDataIndexForChatScroll);
  if (idx < 0 || idx >= m_dataCountApplied) return nullptr;
  const int offset = calcLineIndex(idx) - m_dataLineIndexStart;
  const float from = m_scrollStride * static_cast<float>(offset) - m_scrollCellOver;
  if (offset >= 0 && from < m_viewSize[scrollAxis()])
    return GetVisibleScrollCell(offset * m_cellCountPerLine + idx % m_cellCountPerLine);
  if (outOfView == eOutOfView::ScrollThere) applyScrollByButtonClick(calcLineIndex(idx));
  return nullptr;
}

UIScrollCell* UIScrollContent::GetVisibleScrollCell(int idxVisibleCell) const {
  const auto cells = Cells();
  return idxVisibleCell >= 0 && idxVisibleCell < std::ssize(cells) ? cells[idxVisibleCell] : nullptr;
}

std::vector<UIScrollCell*> UIScrollContent::GetVisibleScrollCellsAll() const {
  auto cells = Cells();
  std::erase_if(cells, [](const UIScrollCell* cell) { return !cell->activeSelf(); });
  return cells;
}
