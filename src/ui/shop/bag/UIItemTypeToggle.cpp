/*
 * Keeps the items of one tab and the one picked among them. CollectItems has to run before the
 * count, the items or IndexOf mean anything. The tab tells its list when it is turned on and when
 * the pick changes.
 */
#include "ui/shop/bag/UIItemTypeToggle.h"

#include <algorithm>

#include "model/account/UserData_Account.h"
#include "ui/shop/bag/WinItemBag.h"

REGISTER_SCENE_CLASS(UIItemTypeToggle)

namespace {
UserData_MyItemList::ItemList ItemsOf(UIItemTypeToggle::eTabType tab) {
  switch (tab) {
    case UIItemTypeToggle::eTabType::Heal:
      return UserData_Account::GetHaveItemsHealType();
    case UIItemTypeToggle::eTabType::Comsume:
      return UserData_Account::GetHaveItemsConsumeType();
    case UIItemTypeToggle::eTabType::ComposeMtrl:
      return UserData_Account::GetHaveItemsComposeMtrlType();
    case UIItemTypeToggle::eTabType::Etc:
      return UserData_Account::GetHaveItemsEtcType();
    default:
      return UserData_Account::GetHaveItemsAll();
  }
}
}  // namespace

void UIItemTypeToggle::SetItemList(UIItemListForBag& list) {
  m_itemList = list;
}
void UIItemTypeToggle::CollectItems() {
  m_itemDataList = ItemsOf(m_tabType);
  std::ranges::sort(m_itemDataList, {}, &UserData_Item::PID);
  // An item that has left the tab can't stay picked.
  if (IndexOf(m_selectedItemData.get()) < 0) m_selectedItemData = nullptr;
}
int UIItemTypeToggle::IndexOf(const UserData_Item* item) const {
  // Compares addresses, so a different object with the same PID isn't found.
  const auto found = std::ranges::find(m_itemDataList, item, &ItemRef::get);
  return found == m_itemDataList.end() ? -1 : static_cast<int>(found - m_itemDataList.begin());
}

void UIItemTypeToggle::onToggleValue(bool bOn) {
  if (bOn && m_itemList) m_itemList->ShowTab(*this);
}

void UIItemTypeToggle::SetSelectedItem(const ItemRef& item) {
  if (item == m_selectedItemData) return;
  // The new pick is stored first, because OnItemSelected reads it back. The old one is kept alive
  // here until that call is over.
  const ItemRef before = std::exchange(m_selectedItemData, item);
  if (m_itemList) m_itemList->OnItemSelected(before.get());
}
