/*
 * Ties together the bag's tabs, its scrolling list and the details panel. Opening the page
 * collects the items of the tabs and turns one of them on; a tab that is turned on calls ShowTab,
 * which fills the list and the panel. A tapped cell reports to its tab, and the tab answers
 * through OnItemSelected. Count changes reach the list from the account data until the page
 * closes.
 */
#include "ui/shop/bag/WinItemBag.h"

#include "framework/base/Parts.h"
#include "framework/lists/UIObjectInstanceMaker.h"
#include "framework/lists/UIScrollContent.h"
#include "model/account/UserData_Account.h"
#include "platform/draw/Text.h"
#include "ui/shop/bag/UIItemInfo.h"
#include "ui/widgets/UIItem.h"

REGISTER_SCENE_CLASS(UIItemBagScrollCell)
REGISTER_SCENE_CLASS(UIItemListForBag)
REGISTER_SCENE_CLASS(WinItemBag)

void UIItemBagScrollCell::OnCreated() {
  UIScrollCell::OnCreated();
  if (!m_uiItem) m_uiItem = m_itemMaker->Make<UIItem>();
}
void UIItemBagScrollCell::SetData(UIItemTypeToggle& tab, const std::shared_ptr<UserData_Item>& item) {
  m_selEventRecver = tab;
  m_itemData = item;
  if (m_uiItem) m_uiItem->SetItemData(item ? &item->masterItem() : nullptr);
  const int count = item ? item->Count() : 0;
  SetText(m_itemQty, count != 0 ? Format("x{0}", count) : std::string());
  // Without the first check, an empty cell would be marked whenever the tab has no pick, since
  // null equals null.
  SetActive(m_selMark, item && item == tab.selectedItem());
}
void UIItemBagScrollCell::OnCellClick() {
  if (m_selEventRecver) m_selEventRecver->SetSelectedItem(m_itemData);
}

void UIItemListForBag::OnWinOpened() {
  // The tabs are looked up and connected on the first opening; later ones find the vector filled
  // and skip this.
  if (m_tabToggles.empty()) {
    SetEventFunction(m_scrollContent, {this, &UIItemListForBag::RefreshCell});
    for (UIItemTypeToggle* tab : Owner().FindAllInChildren<UIItemTypeToggle>(eInactive::Include)) {
      m_tabToggles.emplace_back(tab);
      tab->SetItemList(*this);
    }
  }
  // Has to come before a tab is turned on, as ShowTab reads the counts and the picks.
  for (const auto& tab : m_tabToggles)
    if (tab) tab->CollectItems();
  // Later openings return to the tab that was shown last.
  if (!m_currTab) m_currTab = m_tab0;
  if (m_currTab) m_currTab->SetForceToggle(true);
}

void UIItemListForBag::ShowTab(UIItemTypeToggle& tab) {
  m_currTab = tab;
  ShowItems();
  ShowData(m_itemInfo, tab.selectedItem());
}
void UIItemListForBag::ShowItems() {
  const int count = m_currTab ? m_currTab->itemCount() : 0;
  SetDataCount(m_scrollContent, count, UIScrollContent::c_sameLine);
  SetActive(m_listEmpty, count < 1);
}
void UIItemListForBag::RefreshCell(UIScrollCell& cell, int idxData) {
  auto* shown = dynamic_cast<UIItemBagScrollCell*>(&cell);
  if (shown && m_currTab && idxData >= 0 && idxData < m_currTab->itemCount())
    shown->SetData(*m_currTab, m_currTab->items()[idxData]);
}
void UIItemListForBag::RefreshItem(const UserData_Item* item) {
  const int idxData = m_currTab ? m_currTab->IndexOf(item) : -1;
  UIScrollCell* cell = idxData >= 0 ? m_scrollContent->GetScrollCell(idxData, eOutOfView::LeaveThere) : nullptr;
  if (cell) RefreshCell(*cell, idxData);
}

void UIItemListForBag::OnItemSelected(const UserData_Item* before) {
  if (!m_currTab) return;
  // The old pick loses its mark and the new one gains it. Either may be null or out of view, and
  // then no cell is touched.
  RefreshItem(before);
  RefreshItem(m_currTab->selectedItem().get());
  ShowData(m_itemInfo, m_currTab->selectedItem());
}

void UIItemListForBag::OnItemCountChanged(UserData_Item& item, bool isNew) {
  // An item that came or ran out shifts the positions in the lists, so the hidden tabs collect
  // again too. Any other change needs just the one cell redrawn.
  if (isNew || item.Count() < 1) {
    for (const auto& tab : m_tabToggles)
      if (tab) tab->CollectItems();
    ShowItems();
  } else {
    RefreshItem(&item);
  }
  m_itemInfo->OnItemCountChanged(item);
}

void WinItemBag::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPageBase::onSetOpenArgs(args, bOnRestorePage);
  StopListening();  // it may be open already
  UserData_Account::AddEventListener_ItemCount({m_itemList.Get(), &UIItemListForBag::OnItemCountChanged});
  m_itemList->OnWinOpened();
}
void WinItemBag::onClosed() {
  StopListening();
  WinPageBase::onClosed();
}
void WinItemBag::StopListening() {
  UserData_Account::RemoveEventListener_ItemCount({m_itemList.Get(), &UIItemListForBag::OnItemCountChanged});
}
