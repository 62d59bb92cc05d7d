#pragma once

#include "framework/controls/UIToggleText.h"
#include "model/cards/UserData_MyItemList.h"
#include "ui/shop/Forward.h"
#include "util/EnumNames.h"

// Hears which item the player has tapped.
class IItemSelectEventRecv {
 public:
  virtual void SetSelectedItem(const std::shared_ptr<UserData_Item>& item) = 0;

 protected:
  ~IItemSelectEventRecv() = default;
};

// A tab of the bag: what is in it, and which of that the player looks at.
class UIItemTypeToggle : public UIToggleWithText, public IItemSelectEventRecv {
 public:
  enum class eTabType { All, Heal, Comsume, ComposeMtrl, Etc };
  using ItemRef = std::shared_ptr<UserData_Item>;

  void SetItemList(UIItemListForBag& list);
  void CollectItems();
  int itemCount() const { return static_cast<int>(m_itemDataList.size()); }
  const UserData_MyItemList::ItemList& items() const { return m_itemDataList; }
  int IndexOf(const UserData_Item* item) const;  // -1 for none
  const ItemRef& selectedItem() const { return m_selectedItemData; }
  void SetSelectedItem(const ItemRef& item) override;

 protected:
  void onToggleValue(bool bOn) override;

 private:
  eTabType m_tabType = eTabType::All;
  Ref<UIItemListForBag> m_itemList;
  UserData_MyItemList::ItemList m_itemDataList;
  ItemRef m_selectedItemData;
  SCENE_FIELDS(UIToggleWithText, m_tabType)
};
ENUM_NAMES(UIItemTypeToggle::eTabType, All, Heal, Comsume, ComposeMtrl, Etc)
