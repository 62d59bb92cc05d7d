/*
 * Keeps the tournaments of one tab filtered, sorted and cut into pages, and shows one page beside
 * the details of the selected tournament. Changes of tab, filter, sorting or page go through
 * Refresh, which has MakePages rebuild the pages if needed and sets the cell count. The scroll
 * list calls back to SetCellData for its cells and to OnSetDataDone, which settles the selection.
 * That selection is held by UserData_Tournament, not here. Until the list is closed, a timer keeps
 * asking the server for new data.
 */
#include "ui/tournaments/UITournamentList.h"

#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UIDropdownConverter.h"
#include "framework/texts/UITextConverter.h"
#include "model/account/UserData_Account.h"
#include "net/messages/NetManager_GS.h"
#include "ui/tournaments/UITournamentFilterPopup.h"
#include "ui/tournaments/UITournamentInfo.h"
#include "ui/tournaments/UITournamentListPageToggleGroup.h"
#include "util/LetterCase.h"

REGISTER_SCENE_CLASS(UITournamentList)

namespace {
using enum TournamentDefine::ESORT;
using enum TournamentDefine::ETOURNAMENT_STATE_FILTER;

constexpr int c_perPage = 20;
constexpr int64_t c_secondsShown = 30;  // before the list is asked for anew
// The position in the dropdown is stored as m_eSort and cast to ESORT, so the labels must keep the
// order of the enumerators.
constexpr const char* c_sortLabels[] = {"UI00355", "UI00356", "UI00254", "UI00255", "UI00357", "UI00358"};  // by ESORT

constexpr int Bit(TournamentDefine::ETOURNAMENT_STATE_FILTER state) {
  return static_cast<int>(state);
}
int BitOf(ETOURNAMENT_STATE state) {
  switch (state) {
    case ETOURNAMNET_STATE_JOIN:
      return Bit(TOURNAMENT_ACCEPTING);
    case ETOURNAMENT_STATE_READY:
    case ETOURNAMNET_STATE_MATCHING:
    case ETOURNAMNET_STATE_BATTLE:
      return Bit(TOURNAMENT_PLAYING);
    case ETOURNAMNET_STATE_RESULT_MAINTAIN:
    case ETOURNAMNET_STATE_COMLETE:
      return Bit(TOURNAMENT_QUIT);
    default:
      return 0;
  }
}
bool CanBeJoined(const UserData_TournamentInfo& tournament) {
  const int level = UserData_Account::battleLevel();
  // Both level limits are included, but the number of players must be below the maximum: 16 of 16
  // is full. Whether this player has joined already is left to IsWanted.
  return tournament.State == ETOURNAMNET_STATE_JOIN && level >= tournament.BattleLevelMin &&
         level <= tournament.BattleLevelMax && tournament.CurrJoinUserCount < tournament.MaxJoinUserCount;
}

UserData_Tournament::IsBefore<UserData_Tournament::TournamentRef> OrderOf(TournamentDefine::ESORT sort) {
  const auto by = [](auto key, bool isDescending) {
    return [key, isDescending](const auto& a, const auto& b) {
      // Descending swaps the operands instead of negating the result, so equal keys still don't
      // come before each other, as a sort requires. Both are dereferenced, which is why OnFilter
      // removes null entries first.
      return isDescending ? key(*b) < key(*a) : key(*a) < key(*b);
    };
  };
  const auto title = [](const UserData_TournamentInfo& tournament) {
    const std::string text = tournament.TitleText();
    // Case is ignored first, and the exact text then decides between titles that differ only in
    // case: "CUP" comes before "cup" when ascending.
    return std::pair(ToLower(text), text);
  };
  const auto date = [](const UserData_TournamentInfo& tournament) { return tournament.CreateTime; };
  const auto id = [](const UserData_TournamentInfo& tournament) { return tournament.UID; };
  switch (sort) {
    case ASCENDING_TITLE:
    case DESCENDING_TITLE:
      return by(title, sort == DESCENDING_TITLE);
    case ASCENDING_DATE:
    case DESCENDING_DATE:
      return by(date, sort == DESCENDING_DATE);
    default:
      return by(id, sort == DESCENDING_ID);
  }
}
}  // namespace

void UITournamentList::Awake() {
  m_sortDropdown->Init({this, &UITournamentList::OnSortChnage});
  for (const char* label : c_sortLabels) m_sortDropdown->AddLabel(true, label);
  m_sortDropdown->ApplyLabels();
  m_tournamentFilterPopup->InitPopup(*this);
  m_tournamentPageToggleGroup->Init({this, &UITournamentList::OnChangePageEvent});
  m_tournamentList->SetEventFunction({this, &UITournamentList::SetCellData});
  m_tournamentList->SetEventFunction_ApplyDataCountDone({this, &UITournamentList::OnSetDataDone});
}

void UITournamentList::SetTournamentList(ETOURNAMENT_TYPE type) {
  // It belongs to another tab, or has been called off.
  const TournamentRef current = UserData_Tournament::CurTournamentInfo();
  if (current && (current->TabType != type || !UserData_Tournament::GetTournamentInfoByUID(current->UID)))
    UserData_Tournament::SetCurrTournamentInfo(nullptr);
  // Only a change of tab resets the filters and the page; called again for the same tab, the
  // player keeps his place.
  if (type != m_currType) {
    m_tournamentFilterPopup->SetDefault(type);
    m_curPage = 1;
    m_isFromTop = true;
    m_currType = type;
  }
  // Without pages, even Refresh(false) has to build them again.
  m_dicTournamentList.clear();
  Refresh(false);
}

// ---- What is shown.

bool UITournamentList::IsWanted(const UserData_TournamentInfo& tournament) const {
  // All three states are all there are, also those that have no bit.
  if (m_eFilterState != Bit(TOURNAMENT_STATE_ALL) && !(BitOf(tournament.State) & m_eFilterState)) return false;
  const bool wantsOpen = m_eFilterState & Bit(TOURNAMENT_PARTIN);
  const bool wantsJoined = m_eFilterState & Bit(TOURNAMENT_PARTIN_COMP);
  // With neither bit set, this test lets everything through. Otherwise a joined tournament needs
  // wantsJoined, and one not joined needs wantsOpen and must also be open to this player.
  if ((wantsOpen || wantsJoined) && !(tournament.UserJoin ? wantsJoined : wantsOpen && CanBeJoined(tournament)))
    return false;
  const auto has = [](const std::string& text, const std::string& part) {
    return text.find(part) != std::string::npos;
  };
  if (!has(tournament.TitleText(), m_strTitleFilter) || !has(tournament.DescText(), m_strDescFilter)) return false;
  if (m_currType == ETOURNAMENT_TYPE_GM && !has(tournament.SubTitleText(), m_strSubTitleFilter)) return false;
  // Compares the upper limit alone: a filter of 30 keeps levels 10 to 30 but not 1 to 40.
  return m_levelFilter < 1 || tournament.BattleLevelMax == m_levelFilter;
}

UITournamentList::Tournaments UITournamentList::OnFilter() const {
  Tournaments shown = UserData_Tournament::GetTournamentList(m_currType);
  std::erase_if(shown, [this](const TournamentRef& tournament) { return !tournament || !IsWanted(*tournament); });
  UserData_Tournament::SortTournamentInfoList(shown, OrderOf(static_cast<TournamentDefine::ESORT>(m_eSort)));
  return shown;
}

void UITournamentList::MakePages() {
  m_dicTournamentList.clear();
  const Tournaments all = OnFilter();
  for (size_t i = 0; i < all.size(); ++i) {
    // A new page starts at 0, 20, 40 and so on, so 45 tournaments give pages of 20, 20 and 5.
    if (i % c_perPage == 0) m_dicTournamentList.emplace_back();
    m_dicTournamentList.back().push_back(all[i]);
  }
  const int pages = static_cast<int>(m_dicTournamentList.size());
  // If the list has shrunk, the last page takes over: page 3 becomes 2 when 21 tournaments are
  // left. With none at all this gives 0, which SetToggles puts back to 1 through its reference.
  m_curPage = std::min(m_curPage, pages);
  m_tournamentPageToggleGroup->SetToggles(pages, m_curPage);
  m_curPage = std::max(m_curPage, 1);
}

void UITournamentList::Refresh(bool bGetNewList) {
  if (bGetNewList || m_dicTournamentList.empty()) MakePages();
  const size_t page = m_curPage - 1;
  const int cntData = page < m_dicTournamentList.size() ? static_cast<int>(m_dicTournamentList[page].size()) : 0;
  m_textTournamentListEmpty->SetActive(cntData == 0);
  m_textTournamentListEmpty->SetConvCode(m_currType == ETOURNAMENT_TYPE_GM ? "TOURNA00234" : "TOURNA00235");
  // The list jumps to the top once after a change of page or tab; other refreshes keep the line
  // the player has scrolled to.
  SetDataCount(m_tournamentList, cntData, std::exchange(m_isFromTop, false) ? 0 : UIScrollContent::c_sameLine);
}

void UITournamentList::SetCellData(UIScrollCell& cell, int idx) {
  auto* shown = dynamic_cast<UITournamentListCell*>(&cell);
  const size_t page = m_curPage - 1;
  if (!shown || idx < 0 || page >= m_dicTournamentList.size()) return;
  const Tournaments& tournaments = m_dicTournamentList[page];
  if (static_cast<size_t>(idx) < tournaments.size())
    shown->SetData(tournaments[idx], {this, &UITournamentList::SelectTournamentCell});
}

// ---- The one that the player looks at.

// Somebody who hasn't chosen any sees the first one.
void UITournamentList::OnSetDataDone() {
  const bool isEmpty = m_tournamentList->dataCount() == 0;
  const TournamentRef current = UserData_Tournament::CurTournamentInfo();
  if (current && !isEmpty) return SelectTournamentCell(current);
  auto* first = isEmpty
                    ? nullptr
                    : dynamic_cast<UITournamentListCell*>(m_tournamentList->GetScrollCell(0, eOutOfView::LeaveThere));
  // The forced click comes back through the callback given in SetCellData to SelectTournamentCell,
  // as if the player had pressed the cell.
  if (first)
    first->OnCellClick_Force();
  else
    OpenTournamentInfo();
}

void UITournamentList::SelectTournamentCell(const TournamentRef& tournament) {
  // Has to come first, because OpenTournamentInfo calls AwaitOthers, which leaves the current
  // tournament out.
  UserData_Tournament::SetCurrTournamentInfo(tournament);
  OpenTournamentInfo();
  if (!tournament) return;
  // Cells out of sight get their outline from their own Refresh when they are filled.
  for (UIScrollCell* cell : m_tournamentList->GetVisibleScrollCellsAll())
    if (auto* shown = dynamic_cast<UITournamentListCell*>(cell))
      shown->EnableOutline(shown->CheckIsCurrentTournament(tournament));
}

void UITournamentList::OpenTournamentInfo() {
  AwaitOthers();
  m_tournamentInfo->Open(m_currType);
}

// That one has a clock of its own. What players join, set up and call off is known a little later.
void UITournamentList::AwaitOthers() {
  // The moment 30 seconds ahead is there from the start, so there is something to wait for even
  // without other tournaments.
  std::vector<int64_t> ends{TimeUtil::DateTimeToUnixTimestamp() + c_secondsShown};
  for (const TournamentRef& tournament : UserData_Tournament::GetTournamentList(m_currType))
    if (tournament != UserData_Tournament::CurTournamentInfo()) ends.push_back(tournament->TargetTime);
  m_nextState.Await(ends, {this, &UITournamentList::AskAnew});
}

// The answer may be lost with the connection, so the next question doesn't wait for it.
void UITournamentList::AskAnew() {
  AwaitOthers();
  NetManager_GS::Quietly(NetManager_GS::Send_Req_Tournament_List);
}

void UITournamentList::onClosed() {
  m_currType = ETOURNAMENT_TYPE_USER_SECRET;
  // AskAnew sets the clock again each time, so the questions would go on after closing if it
  // weren't stopped.
  m_nextState.Stop();
}

// ---- What the player changes.

void UITournamentList::OnChangePageEvent(int page) {
  if (std::exchange(m_curPage, page) == page) return;
  m_isFromTop = true;
  Refresh(false);
}
void UITournamentList::OnSortChnage(int idx) {
  m_eSort = idx;
  // The order runs across all pages, so they are all built anew; the page number stays if it still
  // exists.
  Refresh(true);
}
void UITournamentList::OnClick_Filter() {
  m_tournamentFilterPopup->OpenPopup();
}
bool UITournamentList::OnBackKey() {
  // The details get the key first, then the filter popup; the caller sees true only if neither has
  // used it.
  if (!m_tournamentInfo->OnBackKey()) return false;
  if (!m_tournamentFilterPopup->activeSelf()) return true;
  m_tournamentFilterPopup->OnClick_Close();
  return false;
}

void UITournamentList::RefreshIf(bool callRefreshFunc) {
  // With false, several filters can be set in a row and the pages built once at the end.
  if (callRefreshFunc) Refresh(true);
}
void UITournamentList::OnFilter_Title(const std::string& text, bool callRefreshFunc) {
  m_strTitleFilter = text;
  RefreshIf(callRefreshFunc);
}
void UITournamentList::OnFilter_SubTitle(const std::string& text, bool callRefreshFunc) {
  m_strSubTitleFilter = text;
  RefreshIf(callRefreshFunc);
}
void UITournamentList::OnFilter_Desc(const std::string& text, bool callRefreshFunc) {
  m_strDescFilter = text;
  RefreshIf(callRefreshFunc);
}
void UITournamentList::OnFilter_BattleLevel(int level, bool callRefreshFunc) {
  m_levelFilter = level;
  RefreshIf(callRefreshFunc);
}
void UITournamentList::OnFilter_State(int state, bool bAdd, bool callRefreshFunc) {
  // Other bits stay as they are: taking 1 from 3 leaves 2.
  m_eFilterState = bAdd ? m_eFilterState | state : m_eFilterState & ~state;
  RefreshIf(callRefreshFunc);
}
