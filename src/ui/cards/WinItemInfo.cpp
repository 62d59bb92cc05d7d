/*
 * Fills the popup with the name, description and picture of the item it is opened for.
 */
#include "ui/cards/WinItemInfo.h"

#include "app/open/ItemWindows.h"
#include "framework/base/Parts.h"
#include "framework/lists/UIObjectInstanceMaker.h"
#include "framework/lists/UIScrollContentSimple.h"
#include "framework/texts/UITextConverter.h"
#include "ui/widgets/UIItem.h"

REGISTER_SCENE_CLASS(WinItemInfo)

void WinItemInfo::Awake() {
  WinPopupBase::Awake();
  if (!m_uiItem) m_uiItem = m_itemMaker->Make<UIItemStandard>();
}

void WinItemInfo::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  // Arguments of another kind, or none, give a null item; the texts are then emptied, so those of
  // the last item don't remain.
  const auto param = std::dynamic_pointer_cast<WinItemInfoOpenParam>(args);
  const MasterData_Item* item = param ? param->dataItem : nullptr;
  SetConvCode(m_itemName, item ? item->itemName : std::string());
  SetConvCode(m_itemDesc, item ? item->itemDesc : std::string(), item ? item->DescArgs() : TextArgs());
  if (m_uiItem) m_uiItem->SetItemData(item);
  m_scrollContent->SetScrollRate(0);  // the last one may have been longer
}
