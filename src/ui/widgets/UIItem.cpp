/*
 * Fills the pictures, names and amounts of items, alone and in the cells of lists. The standard
 * item and the cells don't draw the item themselves: they have an inner object made once by their
 * maker and pass the data on to it. A cell also remembers the item's PID, which a later tap uses
 * to open the window about it.
 */
#include "ui/widgets/UIItem.h"

#include "app/CloudbarqueMain.h"
#include "data/ItemTables.h"
#include "framework/base/ExtensionRectTransform.h"
#include "framework/base/Parts.h"
#include "framework/lists/UIObjectInstanceMaker.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/UITextConverter.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UIItem)
REGISTER_SCENE_CLASS(UIItemSimple)
REGISTER_SCENE_CLASS(UIItemStandard)
REGISTER_SCENE_CLASS(UIItemScrollCellBase)
REGISTER_SCENE_CLASS(UIItemSimpleScrollCell)
REGISTER_SCENE_CLASS(UIItemStandardScrollCell)

namespace {
constexpr int c_firstRarityText = 6;  // in the collection of items, behind the frames
}  // namespace

// Without an item the rarity counts as 0 and the icon's name is empty. The rarity also picks the
// sprites by number: rarity 2 takes frame 2 and, where there is a picture for the rarity's name,
// sprite 2 + 6 = 8.
void UIItem::SetItemData(const MasterData_Item* item) {
  const int rarity = item ? static_cast<int>(item->rarityType) : 0;
  SetSprite(m_imgItem, item ? item->itemIconName : std::string());
  SetSprite(m_imgFrame, rarity);
  if (!m_imgRarityText) return;
  m_imgRarityText->SetSprite(rarity + c_firstRarityText);
  ExtensionRectTransform::SetSizeEqualAspectRatio(m_imgRarityText->GetTransform(), m_rarityTextAspectRatio);
}

void UIItemSimple::SetItemAmount(int qty) {
  SetText(m_textItemAmount, "x" + std::to_string(qty));
}

// SetItemData may have come before the inner item was made, so the item kept from that call is
// handed on here.
void UIItemStandard::Awake() {
  if (!m_uiItem) m_uiItem = m_itemMaker->Make<UIItem>();
  if (m_uiItem && m_dataItem) m_uiItem->SetItemData(m_dataItem);
}

void UIItemStandard::SetItemData(const MasterData_Item* item) {
  // Kept for Awake, in case there is no inner item yet. It is a bare pointer, so the item's data
  // has to outlive this widget's use of it.
  m_dataItem = item;
  SetActive(item != nullptr);
  SetConvCode(m_itemName, item ? item->itemName : std::string());
  SetSprite(m_outFrame, item ? static_cast<int>(item->rarityType) : 0);
  if (m_uiItem) m_uiItem->SetItemData(item);
}

void UIItemScrollCellBase::OnCellClick() {
  CloudbarqueMain::OpenWinItemInfo(m_itemPID);
}

void UIItemSimpleScrollCell::OnCreated() {
  UIItemScrollCellBase::OnCreated();
  // An inner item that is there already is kept, so a second call makes no second one.
  if (itemMaker() && !m_uiItem) m_uiItem = itemMaker()->Make<UIItemSimple>();
}

void UIItemSimpleScrollCell::SetData(const MasterData_Item* item, int qty) {
  m_itemPID = item ? item->PID : 0;
  if (!item || !m_uiItem) return;
  m_uiItem->SetItemData(item);
  m_uiItem->SetItemAmount(qty);
}

void UIItemStandardScrollCell::OnCreated() {
  UIItemScrollCellBase::OnCreated();
  if (itemMaker() && !m_uiItem) m_uiItem = itemMaker()->Make<UIItemStandard>();
}

// An empty item is passed on too, and the standard item then hides itself. The amount is a text of
// the cell's own, so it has to be emptied here: 5 gives x5, while 0 or no item gives nothing.
void UIItemStandardScrollCell::SetData(const MasterData_Item* item, int qty) {
  m_itemPID = item ? item->PID : 0;
  if (m_uiItem) m_uiItem->SetItemData(item);
  SetText(m_itemQty, item && qty != 0 ? "x" + std::to_string(qty) : std::string());
}
