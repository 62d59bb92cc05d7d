/*
 * Lets the player choose a stamina item and how many of it to use, shows what he would have
 * afterwards, and asks before the request is sent. Open sets the kind and has to come first.
 * Refresh then fills the cells and hands the choice to ChangeItem, which works out the amount each
 * item gives, the count and the state of the button. The buttons for plus, minus and max all
 * change the count through Change, and RefreshCount redraws it.
 */
#include "ui/common/UIChargeByItem.h"

#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/lists/UIObjectInstanceMaker.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UITextConverter.h"
#include "model/account/UserData_Account.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Card.h"
#include "platform/draw/Text.h"
#include "ui/widgets/UIItem.h"

REGISTER_SCENE_CLASS(UIChargeItemCell)
REGISTER_SCENE_CLASS(UIChargeByItem)

void UIChargeItemCell::Awake() {
  ToggleEx::Awake();
  // Whichever of Awake and SetData runs first makes the icon, and the other finds it there.
  if (!m_uiItem) m_uiItem = m_itemMaker->Make<UIItem>();
}
bool UIChargeItemCell::SetData(int itemPID) {
  m_masterData = MasterTable_Item::GetData(itemPID);
  if (!m_uiItem) m_uiItem = m_itemMaker->Make<UIItem>();
  if (m_uiItem) m_uiItem->SetItemData(m_masterData);
  // An item without master data counts as none: the cell shows x0 and can't be pressed.
  const int count = m_masterData ? UserData_Account::GetHaveItemCount(itemPID) : 0;
  SetInteractable(count > 0);
  SetText(m_count, Format("x{0}", count));
  return count > 0;
}

void UIChargeByItem::Open(Item::eTypeSub_Stamina type) {
  m_kind = &StaminaKind::Of(type);
  m_curSelectItem = nullptr;
  SetConvCode(m_maxText, m_kind->most);
  // Types count from 1 and icons from 0, so type 2 shows m_icons[1] and hides the others.
  for (size_t i = 0; i < m_icons.size(); ++i) SetActive(m_icons[i], i + 1 == static_cast<size_t>(type));
  Refresh();
}

// What he has chosen stays chosen while he has any of it. Else it is the first that he has.
void UIChargeByItem::Refresh() {
  if (!m_kind) return;
  // Cell i stands for item first + i. For type 2 that is 1020, 1021 and so on, ten numbers before
  // the next type begins.
  const int first = 1000 + 10 * static_cast<int>(m_kind->type);  // so the four kinds of food are numbered
  const int chosen = m_curSelectItem ? m_curSelectItem->PID() : 0;
  UIChargeItemCell* select = nullptr;
  for (size_t i = 0; i < m_chargeItems.size(); ++i) {
    UIChargeItemCell* cell = m_chargeItems[i].Get();
    const int itemPID = first + static_cast<int>(i);
    if (!cell) continue;
    const bool isThere = cell->SetData(itemPID);
    // The first cell with a stock is taken for want of a better one, and the chosen item replaces
    // it if it turns up later. Cells after that match neither condition.
    if (isThere && (!select || itemPID == chosen)) select = cell;
  }
  // When he has none of them, select is null: all cells go off and ChangeItem gets null, which
  // disables the use button.
  for (const auto& cell : m_chargeItems)
    if (cell) cell->SetOn(cell == select);
  ChangeItem(select ? select->masterData() : nullptr);
}
void UIChargeByItem::OnToggleItem(bool bOn) {
  if (!bOn) return;
  for (const auto& cell : m_chargeItems)
    if (cell && cell->IsOn()) ChangeItem(cell->masterData());
}
void UIChargeByItem::ChangeItem(const MasterData_Item* item) {
  m_curSelectItem = item ? UserData_Account::GetHaveItem(item->PID) : nullptr;
  const UserData_BarqueExp* ship = UserData_Account::barqueExpData();
  // item may be dereferenced here because m_curSelectItem is set only when item isn't null.
  m_onceHealAmount = m_curSelectItem ? StrengthFrom(*item, ship ? ship->masterLevel() : nullptr) : 0;
  m_hasCount = m_curSelectItem ? m_curSelectItem->Count() : 0;
  // Refresh comes through here too, so the count starts again at one after each reply from the
  // server.
  m_useCount = m_curSelectItem ? 1 : 0;
  SetInteractable(m_useButton, m_curSelectItem != nullptr);
  RefreshCount();
}

// From one end to the other.
void UIChargeByItem::Change(int count) {
  if (!m_curSelectItem) return;
  // With 5 in the bag, plus at 5 asks for 6 and gets 1, and minus at 1 asks for 0 and gets 5.
  m_useCount = count < 1 ? m_hasCount : count > m_hasCount ? 1 : count;
  RefreshCount();
}
void UIChargeByItem::OnClickMax() {
  // An item that gives nothing would make the division below one by zero.
  if (!m_curSelectItem || m_onceHealAmount <= 0) return;
  // Rounded down to stay within the maximum: with 250 missing and 60 from each, it is 4. At least
  // one stays chosen even when there is no room, since HasRoomFor decides when he uses it.
  const int room = std::max(0, CBDefine::STRENGTH_MAX - m_kind->Have()) / m_onceHealAmount;
  Change(std::clamp(room, 1, m_hasCount));
}
void UIChargeByItem::RefreshCount() {
  const int have = m_kind->Have();
  SetText(m_countText, Format("<color=white>{0}</color>/{1}", m_useCount, m_hasCount));
  SetText(m_beforeStamina, CommonUtil::MakeNumberWithComma(have));
  SetText(m_afterStamina, CommonUtil::MakeNumberWithComma(have + m_onceHealAmount * m_useCount));
}

void UIChargeByItem::OnClickUse() {
  const int amount = m_onceHealAmount * m_useCount;
  // HasRoomFor tells the player itself why it refuses, so nothing more is said here.
  if (!m_curSelectItem || !m_kind->HasRoomFor(amount)) return;
  // The request is put together now and copied into the answer for Yes, so it sends what the
  // question named even if the choice changes meanwhile.
  const Req_Item_Use use{
      .iItemPID = m_curSelectItem->PID(), .lItemUID = m_curSelectItem->UID(), .iItemUseCnt = m_useCount};
  const auto colored = [](Color color, const FormatArg& value) { return CommonUtil::MakeColoredText(color, value); };
  WinMsgBox::OpenMessage(
      {.idMsg = "INVEN00100",
       .argsMsg = {colored({0, 1, 0}, MasterTable_TextBase::GetText(m_curSelectItem->masterItem().itemName)),
                   colored({0, 1, 1}, m_useCount), m_kind->name,
                   colored({1, 235 / 255.0f, 4 / 255.0f}, MasterTable_TextBase::GetText("UI00139", {amount}))},
       .buttonData = {{eMsgBoxButton::Yes, [use] { NetManager_GS::Send_Req_Item_Use(use); }}, eMsgBoxButton::No}});
}
