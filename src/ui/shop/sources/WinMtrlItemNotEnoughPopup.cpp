/*
 * Shows the lacking materials in a fixed set of cells, and opens the popup with a material's
 * places when its cell is tapped. The PIDs come with the open arguments.
 */
#include "ui/shop/sources/WinMtrlItemNotEnoughPopup.h"

#include "app/open/ItemWindows.h"
#include "framework/lists/UIObjectInstanceMaker.h"
#include "framework/windows/WindowManager.h"
#include "ui/shop/sources/WinMtrlItemPosInfoPopup.h"
#include "ui/widgets/UIItem.h"

REGISTER_SCENE_CLASS(UINotEnoughItemCell)
REGISTER_SCENE_CLASS(UINotEnoughItemCellLIst)
REGISTER_SCENE_CLASS(WinMtrlItemNotEnoughPopup)

void UINotEnoughItemCell::SetData(const MasterData_Item* item) {
  m_masterItem = item;
  SetActive(item != nullptr);
  if (!m_uiItem) m_uiItem = m_itemMaker->Make<UIItemStandard>();
  if (m_uiItem) m_uiItem->SetItemData(item);
}
void UINotEnoughItemCell::OnPointerClick(PointerEventData&) {
  // An empty cell, or a material without an entry in the table, ignores the tap.
  const MasterData_ItemRecipePos* places =
      m_masterItem ? MasterTable_ItemRecipePos::GetData(m_masterItem->PID) : nullptr;
  if (places)
    WindowManager::OpenWindow<WinMtrlItemPosInfoPopup>(std::make_shared<WinMtrlItemPosInfoPopupOpenParam>(places));
}

void WinMtrlItemNotEnoughPopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  m_itemList->InitList();
  // Arguments of another type, or none, count as an empty list, so the cells are all hidden.
  const auto* opened = dynamic_cast<const WinMtrlItemNotEnoughPopupOpenParam*>(args.get());
  const std::vector<int> items = opened ? opened->lstMtrlItem : std::vector<int>();
  // With 5 cells and 3 materials, the last two cells get null and hide themselves.
  for (int i = 0; i < m_itemList->Count(); ++i)
    if (UINotEnoughItemCell* cell = m_itemList->GetObject(i))
      cell->SetData(i < std::ssize(items) ? MasterTable_Item::GetData(items[i]) : nullptr);
}
