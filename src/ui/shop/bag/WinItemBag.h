/*
 * The bag page, its tabbed list and the cells of that list. The page connects the list to count
 * changes, the list knows the current tab and reads the items from it, and a cell remembers the
 * tab and item it was last filled with, so that it can report a tap.
 */
#pragma once

#include "framework/lists/Forward.h"
#include "framework/lists/UIScrollCell.h"
#include "framework/windows/WinKinds.h"
#include "ui/shop/bag/UIItemTypeToggle.h"

class UIItem;
class UIObjectInstanceMaker;

// An item in the bag.
class UIItemBagScrollCell : public UIScrollCell {
 public:
  // A null item blanks the cell.
  void SetData(UIItemTypeToggle& tab, const std::shared_ptr<UserData_Item>& item);

  void OnCreated() override;
  void OnCellClick() override;

 private:
  Ref<UIObjectInstanceMaker> m_itemMaker;
  Ref<UIItem> m_uiItem;
  Ref<Text> m_itemQty;
  Ref<SceneObject> m_selMark;
  // Replaced with each SetData, as a cell may be filled for one tab and later for another.
  Ref<UIItemTypeToggle> m_selEventRecver;
  std::shared_ptr<UserData_Item> m_itemData;
  SCENE_FIELDS(UIScrollCell, m_itemMaker, m_itemQty, m_selMark)
};

// What is in the bag, by tabs. Every tab remembers what the player looked at.
class UIItemListForBag : public BehaviourEx {
 public:
  void OnWinOpened();
  void OnItemCountChanged(UserData_Item& item, bool isNew);

  // From its tabs.
  void ShowTab(UIItemTypeToggle& tab);
  // The pick before this one, or null; the new one is read from the current tab.
  void OnItemSelected(const UserData_Item* before);

 private:
  void ShowItems();
  void RefreshItem(const UserData_Item* item);
  void RefreshCell(UIScrollCell& cell, int idxData);

  Ref<UIScrollContent> m_scrollContent;
  Ref<UIItemInfo> m_itemInfo;
  Ref<SceneObject> m_listEmpty;
  // The tab for the first opening, then the one being shown, which is null until then.
  Ref<UIItemTypeToggle> m_tab0, m_currTab;
  std::vector<Ref<UIItemTypeToggle>> m_tabToggles;
  SCENE_FIELDS(BehaviourEx, m_scrollContent, m_itemInfo, m_listEmpty, m_tab0)
};

// The page with everything that the player carries along.
class WinItemBag : public WinPageBase {
 public:
  int helpPID() const override { return 16; }

 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  void StopListening();

  Ref<UIItemListForBag> m_itemList;
  SCENE_FIELDS(WinPageBase, m_itemList)
};
