#include "ui/social/rankings/UIRankingContent.h"

#include "framework/base/Parts.h"
#include "framework/controls/ToggleEx.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UIDropdownConverter.h"
#include "framework/texts/UITextConverter.h"
#include "model/social/UserData_Ranking.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UIRankingContent)

void UIRankingContent::Awake() {
  SetEventFunction(m_contentsScroll, {this, &UIRankingContent::RefreshCell});
  m_countryFilter->Init({this, &UIRankingContent::OnChangedCountry});
  m_pageFilter->Init({this, &UIRankingContent::OnChangedPage});
}

void UIRankingContent::InitRanking() {
  m_toggleArena->IsOn() ? m_toggleArena->onValueChanged.Raise(true) : m_toggleArena->SetOn(true);
}

void UIRankingContent::SetActive(bool bActive) {
  BehaviourEx::SetActive(bActive);
  SetActive(m_countryFilter, bActive);
  SetActive(m_pageFilter, bActive);
}

void UIRankingContent::ResetCountry() {
  m_resetDropDown = true;
  m_countryFilter->SetSelection(0);
  m_resetDropDown = false;
}

void UIRankingContent::SetData(ERANK_TYPE type) {
  m_rankType = type;
  m_lstRankingData = UserData_Ranking::GetRankingList(type);
  ShowMyRank();
  RefreshFilter();
  const int count = static_cast<int>(m_lstRankingData.size());
  m_maxRankingPage = (count + m_maxScrollCellCount - 1) / m_maxScrollCellCount;
  TRank mine;
  const bool isListed =
      UserData_Ranking::TryGetMyRank(type, mine) && mine.iRank >= 1 && mine.iRank <= count && m_maxRankingPage > 1;
  ChoosePage(isListed ? (mine.iRank + m_maxScrollCellCount - 1) / m_maxScrollCellCount : 1);
}

// The best in the war has no row of his own: he stands at the top.
void UIRankingContent::ShowMyRank() {
  TRank mine;
  const bool isThere = UserData_Ranking::TryGetMyRank(m_rankType, mine);
  const bool isShown = isThere && mine.iRank > (m_rankType == ERANK_WAR_GRADE ? 1 : 0);
  SetActive(m_myRanking, isShown);
  SetActive(m_outOfTheRanking, isThere && !isShown && m_rankType != ERANK_ARENA);
  SetConvCode(m_outOfTheRankingText, m_rankType == ERANK_UNION ? "RANK10006" : "RANK00100");
  if (isShown) m_myRanking->SetData(mine, m_rankType);
}

void UIRankingContent::RefreshFilter() {
  m_countryFilter->SetActive(m_rankType != ERANK_ARENA);
  m_countryFilter->ClearLabels();
  for (const char* id : {"UI00030", "NATIONNAME_00001", "NATIONNAME_00002", "NATIONNAME_00003", "NATIONNAME_00004"})
    m_countryFilter->AddLabel(true, id);
  m_countryFilter->ApplyLabels();
}

// The list of pages is made before one of them is chosen.
void UIRankingContent::ChoosePage(int page) {
  m_curRankingPage = page;
  m_pageFilter->SetActive(m_maxRankingPage > 1);
  m_pageFilter->ClearLabels();
  for (int i = 0; i < m_maxRankingPage; ++i)
    m_pageFilter->AddLabel(false, Format("{0}-{1}", i * m_maxScrollCellCount + 1, (i + 1) * m_maxScrollCellCount));
  m_pageFilter->ApplyLabels();
  m_resetDropDown = true;
  m_pageFilter->SetSelection(page - 1);
  m_resetDropDown = false;
  RefreshRankingList();
}

void UIRankingContent::RefreshRankingList() {
  const int left = static_cast<int>(m_lstRankingData.size()) - PageStart();
  SetDataCount(m_contentsScroll, std::clamp(left, 0, m_maxScrollCellCount), 0);
}

void UIRankingContent::RefreshCell(UIScrollCell& cell, int idx) {
  auto* shown = dynamic_cast<UIRankingCell*>(&cell);
  const int i = PageStart() + idx;
  if (shown && idx >= 0 && i < std::ssize(m_lstRankingData))
    shown->SetData(m_lstRankingData[static_cast<size_t>(i)], m_rankType);
}

void UIRankingContent::OnChangedCountry(int idx) {
  if (!m_resetDropDown)
    NetManager_GS::Send_Req_Rank(
        {.byRankType = static_cast<uint8_t>(m_rankType), .byCountry = static_cast<uint8_t>(idx)});
}
void UIRankingContent::OnChangedPage(int idx) {
  if (m_resetDropDown) return;
  m_curRankingPage = idx + 1;
  RefreshRankingList();
}
