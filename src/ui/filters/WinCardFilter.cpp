/*
 * Runs the filter window: it gathers the tabs among its children, shows their heads in a scroll
 * list and keeps one tab selected. While the window is open it listens to UserData_CardFilter;
 * each change is passed on to the opener and then shown in the counts, the reset button and the
 * heads. A reset, or setting the open arguments, also makes all tabs read their data anew. The
 * listener goes in OnDisable, the opener's callbacks in onClosed.
 */
#include "ui/filters/WinCardFilter.h"

#include "framework/base/Parts.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/UILinkerByGUID.h"
#include "model/filters/WinFilterListOpenParam.h"
#include "platform/ui/Toggle.h"
#include "ui/cards/UICardListWithFilterBase.h"
#include "ui/filters/UIFilterTabParameter.h"

REGISTER_SCENE_CLASS(WinCardFilter)
REGISTER_SCENE_CLASS(UIFilterTabCell)

void UIFilterTabCell::SetTabData(int idxTab, const std::string& idName, Delegate<void(int, bool)> onToggleChanged) {
  m_tabIndex = idxTab;
  m_onToggleChanged = std::move(onToggleChanged);
  SetConvCode(m_texTabName, idName);
}
void UIFilterTabCell::ShowTab(bool bSelected, bool bChosen) {
  SetOn(m_toggle, bSelected);
  SetActive(m_chosenMark, bChosen);
}

void WinCardFilter::onCreated() {
  WinPopupBase::onCreated();
  for (auto* tab : Owner().FindAllInChildren<UIFilterTabContentBase>(eInactive::Include)) {
    m_filterTabContents.emplace_back(tab);
    tab->InitTabContent(*this);
    if (!m_filterParameterRef) m_filterParameterRef = dynamic_cast<UIFilterTabParameter*>(tab);
  }
  if (m_filterTabContents.empty()) return;
  m_tabScroll->SetEventFunction({this, &WinCardFilter::RefreshTabCell});
  // The selected index is still -1 here, so tab 0 passes the check and no other tab is switched
  // off. It comes before SetDataCount so that the heads are filled with a tab already selected.
  OnTabToggleChanged(0, true);
  m_tabScroll->SetDataCount(static_cast<int>(m_filterTabContents.size()), 0);
}

void WinCardFilter::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  const auto param = std::dynamic_pointer_cast<WinCardFilterOpenParam>(args);
  m_onFilterChanged = param ? param->onFilterChanged : Action();
  m_onClosed = param ? param->onClosed : Action();
  // Removed first, so that arguments set again while the window still listens don't register it
  // twice.
  UserData_CardFilter::RemoveFilterChangedEventListener({this, &WinCardFilter::OnFilterChanged});
  UserData_CardFilter::AddFilterChangedEventListener({this, &WinCardFilter::OnFilterChanged}, false);
  ApplyFilterData();  // it may have been reset meanwhile
}
void WinCardFilter::OnDisable() {
  WinPopupBase::OnDisable();
  UserData_CardFilter::RemoveFilterChangedEventListener({this, &WinCardFilter::OnFilterChanged});
}
void WinCardFilter::onClosed() {
  // Emptied before the call, so the callback runs once even if it leads back here.
  const Action closed = std::exchange(m_onClosed, {});
  m_onFilterChanged = {};
  closed();
  WinPopupBase::onClosed();
}

void WinCardFilter::OnFilterChanged() {
  // The opener hears first, so the count read afterwards includes whatever it did.
  m_onFilterChanged();
  ShowWhatIsChosen();
}
void WinCardFilter::ShowWhatIsChosen() {
  if (m_filterParameterRef) m_filterParameterRef->RefreshRarityCounts();
  const auto* cards = UserData_CardFilter::GetFilterGroup<CardFilterCardParameterGroup>();
  if (cards) m_cardCount->SetArgs({cards->filteredCardCount()});
  SetInteractable(m_btnReset, UserData_CardFilter::isFiltering());
  m_tabScroll->RefreshView();
}

void WinCardFilter::OnClickReset() {
  if (UserData_CardFilter::ResetCardFilter()) ApplyFilterData();
}
void WinCardFilter::ApplyFilterData() {
  for (const auto& tab : m_filterTabContents)
    if (tab) tab->ApplyFilterData();
  ShowWhatIsChosen();
}

void WinCardFilter::RefreshTabCell(UIScrollCell& cell, int idxData) {
  auto& shown = static_cast<UIFilterTabCell&>(cell);
  const UIFilterTabContentBase& tab = *m_filterTabContents[idxData];
  // The index has to be set before ShowTab touches the toggle: a cell used again for another tab
  // would otherwise report a change under its old index.
  shown.SetTabData(idxData, tab.tabNameCode(), {this, &WinCardFilter::OnTabToggleChanged});
  shown.ShowTab(idxData == m_selectedTabIndex, tab.isChosen());
}

// Whoever touches the tab that is there stays on it.
void WinCardFilter::OnTabToggleChanged(int idxTab, bool bOn) {
  // Going from tab 0 to tab 2, (2, true) passes and switches; a (0, false) from the old head then
  // agrees with the new index and is dropped.
  if (bOn == (idxTab == m_selectedTabIndex)) return;
  if (bOn) {
    if (m_selectedTabIndex >= 0) m_filterTabContents[m_selectedTabIndex]->OnToggleTab(false);
    m_selectedTabIndex = idxTab;
    m_filterTabContents[idxTab]->OnToggleTab(true);
  }
  // With bOn false this is reached only when the selected head was switched off: the index stays,
  // and the refresh turns that head on again.
  m_tabScroll->RefreshView();
  // The first call comes from onCreated, before the scroll has its data count.
  if (m_tabScroll->isInitialized()) m_tabScroll->SetCenterVisibleData(m_selectedTabIndex);
}

void WinCardFilter::OpenWinFilterList(const std::vector<std::string>& texts, int idxSelected,
                                      Delegate<void(int)> fnConfirm) {
  // With fewer than two texts fnConfirm is dropped uncalled, so no caller may wait for it.
  if (texts.size() >= 2)
    m_winFilterListLinker->DoLinkWithArgs(
        std::make_shared<WinFilterListOpenParam>(texts, idxSelected, std::move(fnConfirm)));
}

bool WinCardFilter::OnBackKey() {
  // All tabs are asked, not just the selected one. The first that answers true has used up the
  // key, and the base doesn't get it.
  for (const auto& tab : m_filterTabContents)
    if (tab && tab->OnBackKey()) return false;
  return WinPopupBase::OnBackKey();
}
