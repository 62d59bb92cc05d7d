#include <cmath>

#include "framework/lists/UIScrollContent.h"
#include "platform/core/Time.h"
#include "platform/ui/ScrollView.h"

bool UIScrollContent::SetFirstVisibleData(int idxData) {
  const int line = calcLineIndex(CheckDataInversedAndConvertIndex(idxData));
  return scrollTo(line, calcScrollPos(line));
}

bool UIScrollContent::SetCenterVisibleData(int idxData) {
  const int line = calcLineIndex(CheckDataInversedAndConvertIndex(idxData));
  return scrollTo(line, calcScrollPos(line - m_lineCountPerPageFit / 2));
}

void UIScrollContent::FillSmoothScrollDestDataIndex(int& idxStartDataIndex) const {
  const int line = IsScrollingSmoothly() ? m_smoothScrollStartDataIndex : dataStartIndex();
  idxStartDataIndex = CheckDataInversedAndConvertIndex(line * m_cellCountPerLine);
}

void UIScrollContent::StopScroll() {
  UIScrollContentBase::StopScroll();
  m_coBtnSmoothScroll.Stop();
}

void UIScrollContent::OnDisable() {
  m_coBtnSmoothScroll.Stop();
  UIScrollContentBase::OnDisable();
}

bool UIScrollContent::scrollTo(int line, float pos) {
  StopScroll();
  if (std::abs(pos - scrollPos()) < c_sliver) return false;
  OnEndDragEventForSound();
  m_smoothScrollStartDataIndex = line;
  if (IsActiveAndEnabled())
    m_coBtnSmoothScroll = StartRoutine(coUpdateSmoothScroll(scrollPos(), pos));
  else
    applyScrollPosition(pos);
  return true;
}

Routine UIScrollContent::coUpdateSmoothScroll(float from, float to) {
  constexpr float c_time = 0.5f;
  for (float elapsed = 0; elapsed < c_time;) {
    co_await EndOfFrame();
    elapsed += Time::UnscaledDelta();
    if (elapsed >= c_time) m_coBtnSmoothScroll = {};  // the last move counts as standing there
    applyScrollPosition(std::lerp(from, to, std::min(elapsed / c_time, 1.0f)));
  }
}

void UIScrollContent::applyScrollStartLine(int line) {
  const int last = m_dataLineIndexStartLastPage;
  scrollTo(std::clamp(line, 0, last), line > last ? m_dataScrollLegth : calcScrollPos(line));
}

void UIScrollContent::applyScrollByButtonClick(int line) {
  if (!IsScrollingSmoothly() && m_scrollRect->Velocity() == Vec2()) applyScrollStartLine(line);
}

void UIScrollContent::OnClickPrevButton() {
  const int lines = m_pageScrollByArrowButton ? m_lineCountPerPageFit : 1;
  applyScrollByButtonClick(IsAtLineStart() ? dataStartIndex() - lines : m_dataLineIndexStart);
}

void UIScrollContent::OnClickNextButton() {
  applyScrollByButtonClick(dataStartIndex() + (m_pageScrollByArrowButton ? m_lineCountPerPageFit : 1));
}

// A list that always rests at a line glides on when it is merely touched.
void UIScrollContent::OnPress() {
  if (!m_isScrollStopFit) UIScrollContentBase::OnPress();
}

void UIScrollContent::OnBeginDrag() {
  UIScrollContentBase::OnBeginDrag();
  m_isDragging = true;
  m_currScrollDir = 0;
  m_dataLineIndexStartWhenBeginDragForStopFit = dataStartIndex();
}

void UIScrollContent::OnEndDrag() {
  UIScrollContentBase::OnEndDrag();
  if (!m_isDragging) return;
  OnValueChanged();  // the finger may have moved in this very frame
  m_isDragging = false;
  if (m_isScrollStopFit) applyScrollStartLine(FindLineForStopFit());
}

int UIScrollContent::FindLineForStopFit() const {
  const int begin = m_dataLineIndexStartWhenBeginDragForStopFit, current = dataStartIndex();
  int direction = current > begin ? 1 : current < begin ? -1 : 0;
  if (direction == 0 && !IsAtLineStart()) direction = m_currScrollDir;
  if (!m_isScrollOnePageByOneDrag) return direction > 0 && !IsAtLineStart() ? current + 1 : current;
  if (direction < 0 && current == begin) return begin;  // pushed on, and a little back
  return begin + direction * m_lineCountPerPageFit;
}

// A list that always rests at a line goes from one to the next.
void UIScrollContent::OnWheel(Vec2 steps) {
  const float back = scrollAxis() == 0 ? -steps.x : steps.y;
  if (!m_isScrollStopFit || !m_scrollRect->IsEnabled() || back == 0) return;
  m_scrollRect->StopMovement();
  back > 0 ? OnClickPrevButton() : OnClickNextButton();
}
