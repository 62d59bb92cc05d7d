#include "framework/lists/UIScrollContent.h"

#include <cmath>

#include "framework/base/ExtensionRectTransform.h"
#include "framework/base/ExtensionSceneObject.h"
#include "framework/base/TouchLock.h"
#include "framework/lists/RectMask2DEx.h"
#include "platform/draw/Canvas.h"
#include "platform/ui/LayoutGroup.h"
#include "platform/ui/Raycaster.h"
#include "platform/ui/ScrollView.h"

REGISTER_SCENE_CLASS(UIScrollContent)

void UIScrollContent::SetEventFunction(EventRefreshCell fnRefreshCell, Delegate<void(int)> fnStopScroll,
                                       Action fnEnableView) {
  m_onRefreshCell = std::move(fnRefreshCell);
  m_onStopScroll = std::move(fnStopScroll);
  m_onEnableView = std::move(fnEnableView);
}

void UIScrollContent::SetEventFunction_ApplyDataCountDone(Action fnApplyDataCountDone) {
  m_onApplyDataCountDone = std::move(fnApplyDataCountDone);
}

void UIScrollContent::onAwake() {
  UIScrollContentBase::onAwake();
  m_templateCell ? m_templateCell->SetActive(false) : SetActive(false);
}

void UIScrollContent::OnDestroy() {
  TouchLock::Remove(m_rayCaster.Get());
}

void UIScrollContent::doInit() {
  InitView();
  adjustCellTemplate();
  AdjustScrollContentSize();
  onEnableScrollView();
  applyDataCount();
}

void UIScrollContent::onEnableScrollView() {
  // It may have been hidden on its way from one line to the next.
  const bool isBetween = m_scrollCellOver > c_sliver && m_scrollPos < m_dataScrollLegth - c_sliver;
  if (m_isScrollStopFit && isBetween) applyScrollStartLine(static_cast<int>(std::lround(m_scrollPos / m_scrollStride)));
  m_onEnableView();
}

void UIScrollContent::InitView() {
  // Cells come and go at straight edges, which cost less than those of a picture.
  SceneObject* port = m_scrollRect->Viewport();
  if (PictureMask* mask = port->Get<PictureMask>()) {
    mask->Destroy();
    port->GetOrAdd<RectMask2DEx>();
  }
  SceneObject& view = m_scrollRect->Owner();
  view.GetOrAdd<Canvas>();
  m_rayCaster = view.GetOrAdd<Raycaster>();
  SetEnableTouch(m_isEnableTouch);
}

void UIScrollContent::SetEnableTouch(bool bEnable) {
  m_isEnableTouch = bEnable;
  if (!m_rayCaster) return;
  // A list without touches must not get them back with those of the windows.
  TouchLock::Remove(m_rayCaster.Get());
  m_rayCaster->SetEnabled(bEnable);
  if (bEnable && m_isActWithMainRayCaster) TouchLock::Add(m_rayCaster.Get());
}

void UIScrollContent::SetActWithMainRayCaster(bool isLockedWithWindows) {
  m_isActWithMainRayCaster = isLockedWithWindows;
  SetEnableTouch(m_isEnableTouch);
}

void UIScrollContent::adjustCellTemplate() {
  m_templateCell->GetTransform().MakeRect();
  m_cellSize = m_templateCell->GetTransform().Size();
  UIScrollCell::ValidateRaycastTarget(*m_templateCell);
}

// How many cells have their beginning in the area, or all of them.
int UIScrollContent::calcBlockCount(float area, float cell, float gap, eCount count) {
  constexpr float c_rounding = 0.001f;
  if (cell <= 0) return 1;
  const float cells = count == eCount::Begun ? std::ceil(area / (cell + gap) - c_rounding)
                                             : std::floor((area + gap) / (cell + gap) + c_rounding);
  return std::max(static_cast<int>(cells), 1);
}

// What is dragged out of it goes to another panel. The list runs across that way, or the same move would scroll it.
void UIScrollContent::TurnAcross() {
  if (m_cellSizeAside == Vec2()) return;
  const auto* panels = Owner().FindInParents<TurningGroup>();
  const int axis = panels && panels->LineAxis() == 1 ? 0 : 1;
  if (m_scrollRect->Scrolls(axis)) return;
  HideArrows();
  m_scrollRect->SetAxis(axis);
  std::swap(m_cellSize, m_cellSizeAside);
  m_templateCell->GetTransform().SetSize(m_cellSize);  // before it is copied, or what stands in a new cell won't fit
}

void UIScrollContent::AdjustScrollContentSize() {
  TurnAcross();
  const int along = scrollAxis(), across = 1 - along;
  const int idxFirst = m_dataLineIndexStart * m_cellCountPerLine;
  m_viewSize = viewSize();
  m_isRoomNew = true;
  // One that fills the view keeps doing so when that changes.
  const Transform& cell = m_templateCell->GetTransform();
  for (const int axis : {0, 1})
    if (cell.AnchorMin()[axis] != cell.AnchorMax()[axis]) m_cellSize[axis] = m_viewSize[axis];
  m_scrollStride = std::max(m_cellSize[along] + m_spacing[along], 1.0f);
  m_cellCountPerLine = calcBlockCount(m_viewSize[across], m_cellSize[across], m_spacing[across], eCount::Whole);
  if (m_cellCountMaxPerLine > 0) m_cellCountPerLine = std::min(m_cellCountPerLine, m_cellCountMaxPerLine);
  m_lineCountPerPage = calcBlockCount(m_viewSize[along], m_cellSize[along], m_spacing[along], eCount::Begun);
  m_lineCountPerPageFit = calcBlockCount(m_viewSize[along], m_cellSize[along], m_spacing[along], eCount::Whole);

  const Ref<SceneObject> before = m_layoutGroup;  // of another size of the view, or of the list this is a copy of
  m_layoutGroup = SceneObject::Create("LayoutGroup", &Owner());
  ExtensionRectTransform::SetAnchorLeftTop(GetTransform(), m_viewSize);
  Vec2 size;
  size[along] = m_scrollStride * static_cast<float>(m_lineCountPerPage) - m_spacing[along];
  const float line =
      (m_cellSize[across] + m_spacing[across]) * static_cast<float>(m_cellCountPerLine) - m_spacing[across];
  size[across] = std::max(line, m_viewSize[across]);  // the alignment says where a line stands in it
  ExtensionRectTransform::SetAnchorLeftTop(m_layoutGroup->GetTransform(), size);
  ExtensionSceneObject::AddLayoutGroup(*m_layoutGroup, along == 1 ? eLineOf::Rows : eLineOf::Columns, m_spacing[along])
      .SetChildAlignment(m_childAlignment);

  MakeLines({m_cellSize, m_spacing[across], across, m_childAlignment}, idxFirst);
  if (before) before->DestroyNow();
}

// Cells stay, each with its item: one may be picked up just now, or play something. Only what is missing is made.
void UIScrollContent::MakeLines(const UIScrollLine::Shape& shape, int idxFirst) {
  auto cells = Cells();
  const size_t perLine = m_cellCountPerLine, lines = m_lineCountPerPage + 1;
  while (cells.size() < perLine * lines || cells.size() % perLine != 0)
    cells.push_back(&UIScrollCell::Create(*m_layoutGroup, *m_templateCell));
  // The first item is in the middle of its line now.
  std::rotate(cells.begin(), cells.end() - idxFirst % m_cellCountPerLine, cells.end());
  m_dataLineIndexStart = calcLineIndex(idxFirst);
  m_lstScrollLine.clear();
  for (size_t i = 0; i < cells.size(); i += perLine)
    m_lstScrollLine.emplace_back(*m_layoutGroup, shape, std::span(cells).subspan(i, perLine));
}

void UIScrollContent::SetDataCount(int cntData, int idxFirstVisibleData) {
  m_dataCountReq = std::max(cntData, 0);
  m_reqFirstVisibleDataIndex = idxFirstVisibleData;
  m_isDataCountApplied = false;
  if (isInitialized()) applyDataCount();
}

void UIScrollContent::applyDataCount() {
  StopScroll();
  m_isDataCountApplied = true;
  m_adjDataIndexForChatScroll = m_isChatScroll ? std::max(m_lineCountPerPageFit - m_dataCountReq, 0) : 0;
  const int count = m_dataCountReq + m_adjDataIndexForChatScroll;
  const bool isNew = m_isRoomNew || count != m_dataCountApplied;
  m_dataCountApplied = count;
  if (isNew) calcScrollValues();
  applyScrollPosition(calcFirstScrollPos());
  m_onApplyDataCountDone();
}

float UIScrollContent::Length() const {
  return std::max(m_scrollStride * static_cast<float>(LineCount()) - m_spacing[scrollAxis()], 0.0f);
}

void UIScrollContent::calcScrollValues() {
  const int axis = scrollAxis();
  const int lines = LineCount();
  const int linesOfLastPage = m_isLastPageFit ? m_lineCountPerPageFit : m_lineCountPerPage;
  const bool isLong = lines > m_lineCountPerPageFit;
  m_isRoomNew = false;
  m_dataLineIndexStartLastPage = std::max(lines - linesOfLastPage, 0);
  m_dataScrollLegth = 0;
  if (isLong && m_isLastPageFit)
    m_dataScrollLegth = m_scrollStride * static_cast<float>(m_dataLineIndexStartLastPage);
  else if (isLong)
    m_dataScrollLegth = Length() - m_viewSize[axis];

  Vec2 size = m_viewSize;
  size[axis] += m_dataScrollLegth;
  GetTransform().SetSize(size);
  SetEnableScrollRect(isLong);
}

int UIScrollContent::CheckDataInversedAndConvertIndex(int idxData) const {
  return m_isDataInversed && m_dataCountApplied > 1 ? m_dataCountApplied - 1 - idxData : idxData;
}

float UIScrollContent::calcScrollPos(int line) const {
  return std::clamp(m_scrollStride * static_cast<float>(line), 0.0f, m_dataScrollLegth);
}

float UIScrollContent::calcFirstScrollPos() const {
  // In a reversed list, no wish leads to its end.
  const int idx = CheckDataInversedAndConvertIndex(m_reqFirstVisibleDataIndex);
  const int line = idx >= 0 ? calcLineIndex(idx) : m_dataLineIndexStart;
  const bool isChatsEnd = m_isChatScroll && !m_isDataInversed && (line == 0 || line >= m_dataLineIndexStartLastPage);
  return isChatsEnd ? m_dataScrollLegth : calcScrollPos(line);
}
