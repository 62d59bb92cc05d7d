/*
 * Keeps the team wars in order, shows them as cells and holds one of them selected. Refresh takes
 * the list from UserData_War, sorts it and gives its size to the scroll content; once that has
 * been applied, FinishRefreshCell settles the selection. A click on a cell takes the same way
 * through OnSelectWar, which moves the outline and passes the war to UIMenuWarInfo. The selection
 * is a UID and not an index, so it survives a new order.
 */
#include "war/menu/UIMenuWarList.h"

#include <algorithm>
#include <tuple>

#include "data/SignalColors.h"
#include "framework/base/Parts.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/UITextConverter.h"
#include "platform/draw/Text.h"
#include "war/menu/UIMenuWarInfo.h"

REGISTER_SCENE_CLASS(UIMenuWarListCell)
REGISTER_SCENE_CLASS(UIMenuWarList)

using enum WarDefine::WAR_STATE;

namespace {
// What is false comes first, and what stands further left counts more.
auto OrderOf(const UserData_War::WarRef& war) {
  const auto state = war->WarState();
  // A joined war whose reward is still to be fetched has false in the first place and so beats any
  // war without one, whatever follows. Next come wars that can be joined before the counting
  // starts, then those being played. The last place works the other way round: among wars equal so
  // far, those already at the counting or past it come first.
  return std::tuple(!(war->IsUserJoin() && !war->RecvReward()), !(war->IsJoinable() && state < WAR_COUNTING_RESULTS),
                    state != WAR_PLAYING, state > WAR_BATTLE_READTY, !war->IsUserJoin(), state < WAR_COUNTING_RESULTS);
}
}  // namespace

void UIMenuWarList::Awake() {
  m_scrollContent->SetEventFunction(ShowEntries<UIMenuWarListCell>(this, m_warList), {},
                                    {this, &UIMenuWarList::Refresh});
  m_scrollContent->SetEventFunction_ApplyDataCountDone({this, &UIMenuWarList::FinishRefreshCell});
}

void UIMenuWarList::Refresh() {
  if (!UserData_War::instance()) return;
  m_warList = UserData_War::GetTeamWarList();
  // Stable, so wars with equal keys keep the order in which UserData_War gave them.
  std::ranges::stable_sort(m_warList, {}, OrderOf);
  SetDataCount(m_scrollContent, static_cast<int>(m_warList.size()), UIScrollContent::c_sameLine);
}

void UIMenuWarList::FinishRefreshCell() {
  // The selected war may be gone or have no cell any more. Then -1 makes OnSelectWar take the
  // first one in view.
  if (!GetWarListCell(m_selectedCell_UID)) m_selectedCell_UID = -1;
  OnSelectWar(m_selectedCell_UID);
}

UIMenuWarListCell* UIMenuWarList::GetWarListCell(int64_t warUID) const {
  for (int i = 0; i < m_scrollContent->dataCount(); ++i) {
    auto* cell = dynamic_cast<UIMenuWarListCell*>(m_scrollContent->GetScrollCell(i, eOutOfView::LeaveThere));
    if (cell && cell->WarUID() == warUID) return cell;
  }
  return nullptr;
}

void UIMenuWarList::OnSelectWar(int64_t warUID) {
  const auto cells = m_scrollContent->GetVisibleScrollCellsAll();
  if (warUID == -1 && !cells.empty())
    if (const auto* first = dynamic_cast<const UIMenuWarListCell*>(cells.front())) warUID = first->WarUID();
  m_selectedCell_UID = warUID;
  // Runs over all visible cells, so the old outline goes out in the same pass that lights the new
  // one.
  for (UIScrollCell* cell : cells)
    if (auto* shown = dynamic_cast<UIMenuWarListCell*>(cell)) shown->ShowOutLine(shown->WarUID() == warUID);
  const auto found = std::ranges::find(m_warList, warUID, [](const auto& war) { return war->UID(); });
  // With an empty list the UID is still -1, nothing is found, and the panel keeps what it had.
  if (found != m_warList.end()) m_uiWarInfo->SetData(*found);
}

// ---- One of them

void UIMenuWarListCell::SetData(const UserData_War::WarRef& war) {
  m_warInfo = war;
  SetSprite(m_background, war->WarState() < WAR_RESULT_MAINTAIN ? "UI_Rarity_BG_03" : "UI_Rarity_BG_05");
  const auto write = [&](const Ref<UITextConverter>& label, const std::string& id) {
    if (!label) return;
    label->SetColor(war->GetWarJoinable_Color());
    label->SetConvCode(id);
  };
  write(m_warTitle, war->WarTitle());
  write(m_warState, war->GetWarJoinable_TextCode());

  const bool isNationWar = war->IsNationWar();
  SetActive(m_objCountryList, isNationWar);
  SetActive(m_objTeamList, !isNationWar);
  const auto& counts = isNationWar ? m_userCount : m_teamUserCount;
  for (size_t i = 0; i < counts.size(); ++i) {
    const int count = std::min(war->GetJoinUserCount(static_cast<int>(i)), WarDefine::WAR_JOIN_USER_COUNT_MAX);
    SetText(counts[i], count);
    // Red means that the side is full: with room for 30, a shown count of 29 is white and 30 is
    // red.
    if (counts[i]) counts[i]->SetColor(count < war->MaxJoinUserCount() ? SignalColors::c_white : SignalColors::c_red);
  }
  SetActive(m_joinMark, war->IsUserJoin());
  // The cell may be filled after the selection was made, so it asks the list for the selected UID.
  ShowOutLine(m_uiWarList && m_uiWarList->SelectedCellWarUID() == war->UID());
}

void UIMenuWarListCell::OnCellClick() {
  UIScrollCell::OnCellClick();
  if (m_uiWarList) m_uiWarList->OnSelectWar(WarUID());
}
