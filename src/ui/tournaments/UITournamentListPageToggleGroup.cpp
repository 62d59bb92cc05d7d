/*
 * Shows a row of page buttons and moves it along when there are more pages than buttons.
 * SetToggles takes the page count and corrects the caller's page; a click on another page raises
 * the change event. SetToggleUI redraws the row from m_startIdx after each of these and after the
 * arrows.
 */
#include "ui/tournaments/UITournamentListPageToggleGroup.h"

#include "framework/base/Parts.h"
#include "framework/controls/ButtonEx.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UITournamentListPageToggle)
REGISTER_SCENE_CLASS(UITournamentListPageToggleGroup)

void UITournamentListPageToggle::Init(Delegate<void(int)> clickEvent) {
  m_onClickEvent.Add(std::move(clickEvent));
  m_button->onClick.Add(this, &UITournamentListPageToggle::OnClickEvent);
}
void UITournamentListPageToggle::SetPage(int page, const std::string& text, bool isOn) {
  SetActive(true);
  m_curPage = page;
  SetText(m_text, text);
  SetText(m_textOn, text);
  SetInteractable(m_button, !isOn);
}

void UITournamentListPageToggleGroup::Awake() {
  std::erase_if(m_lstTournamentToggle, [](const auto& toggle) { return !toggle; });
  // Counted after the empty slots are gone, since SetToggleUI uses the count as its bound for
  // indexing.
  m_uiCount = static_cast<int>(m_lstTournamentToggle.size());
  for (const auto& toggle : m_lstTournamentToggle)
    toggle->Init({this, &UITournamentListPageToggleGroup::OnClickToggle});
}

void UITournamentListPageToggleGroup::SetToggles(int maxCnt, int& curPage) {
  m_pageCnt = std::max(maxCnt, 1);
  curPage = std::clamp(curPage, 1, m_pageCnt);
  m_curSelPageNum = curPage;
  // With 5 buttons and 12 pages, page 7 gives 6 / 5 * 5 = 5 and shows pages 6 to 10. Page 12 gives
  // 10, cut to 7 on the next line, so that the last row is full: 8 to 12.
  const int start = curPage < m_uiCount ? 0 : (curPage - 1) / std::max(m_uiCount, 1) * m_uiCount;
  m_startIdx = std::max(std::min(start, m_pageCnt - m_uiCount), 0);
  SetToggleUI();
}

void UITournamentListPageToggleGroup::SetToggleUI() {
  for (int i = 0; i < m_uiCount; ++i) {
    const int page = m_startIdx + i + 1;
    if (page <= m_pageCnt)
      m_lstTournamentToggle[i]->SetPage(page, std::to_string(page), page == m_curSelPageNum);
    else
      m_lstTournamentToggle[i]->SetActive(false);
  }
  SetActive(m_arrowsRight, m_pageCnt - m_startIdx > m_uiCount);
  SetActive(m_arrowsLeft, m_startIdx != 0);
}

void UITournamentListPageToggleGroup::OnClickToggle(int page) {
  if (page == m_curSelPageNum) return;
  m_curSelPageNum = page;
  m_onChangeTournamentListPageEvent.Raise(page);
  SetToggleUI();
}

// The arrows only show other buttons; the page stays.
void UITournamentListPageToggleGroup::OnClickNextArrow() {
  m_startIdx = std::max(std::min(m_startIdx + m_uiCount, m_pageCnt - m_uiCount), 0);
  SetToggleUI();
}
void UITournamentListPageToggleGroup::OnClickPrevArrow() {
  if (m_startIdx == 0 || m_uiCount == 0) return;
  // After such a cut the start may lie between two blocks: with 5 buttons, 7 goes back by 2 to 5,
  // and then by 5 to 0.
  const int rest = m_startIdx % m_uiCount;
  m_startIdx = std::max(m_startIdx - (rest ? rest : m_uiCount), 0);
  SetToggleUI();
}
