/*
 * Fills a panel with the details of one item and lets the player choose how many of it to use.
 * SetData and OnItemCountChanged settle the item and the number, then ApplyData redraws the whole
 * panel; the count buttons go through ChangeUsingCount, which redraws the number alone.
 * OnClickUsing opens a question, and the request is sent from its Yes button. Nothing here lowers
 * the owned count: a new count has to arrive through OnItemCountChanged.
 */
#include "ui/shop/bag/UIItemInfo.h"

#include <algorithm>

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
#include "ui/common/WinChargePopup.h"
#include "ui/widgets/UIItem.h"

REGISTER_SCENE_CLASS(UIItemInfo)

namespace {
constexpr int64_t c_secondsPerDay = 86400;

const char* KindOf(const MasterData_Item& item) {
  switch (item.typeMain) {
    case Item::eTypeMain::CONUSMEABLE_ITEM:
      return "INVEN00014";
    case Item::eTypeMain::COMPOSITE_ITEM:
      return "INVEN00015";
    case Item::eTypeMain::SUMMON_ITEM:
      return "INVEN00016";
    default:
      return "INVEN00017";
  }
}
bool IsInvitation(const MasterData_Item& item) {
  return item.typeMain == Item::eTypeMain::COUNTRY_INVITATION;
}
const StaminaKind& StrengthOf(int subType) {
  return StaminaKind::Of(static_cast<Item::eTypeSub_Stamina>(subType));
}
}  // namespace

void UIItemInfo::Awake() {
  if (!m_uiItem) m_uiItem = m_itemMaker->Make<UIItem>();
}

void UIItemInfo::SetData(const ItemRef& item) {
  // Another item starts at 1 again, while setting the same one once more keeps the number already
  // chosen.
  if (item != m_itemData) m_wannaUsingCount = 1;
  m_itemData = item;
  ApplyData();
}
void UIItemInfo::OnItemCountChanged(const UserData_Item& item) {
  if (!m_itemData || m_itemData->PID() != item.PID()) return;
  // With 5 chosen and 3 left, the number falls back to 1, not to 3. With none left the item is
  // dropped as well, and ApplyData then hides the panel.
  if (item.Count() < m_wannaUsingCount) m_wannaUsingCount = 1;
  if (item.Count() < 1) m_itemData = nullptr;
  ApplyData();
}

void UIItemInfo::ApplyData() {
  SetActive(m_itemData != nullptr);
  if (!m_itemData) return;
  const MasterData_Item& item = m_itemData->masterItem();
  Awake();  // hidden until now, it may not have woken
  if (m_uiItem) m_uiItem->SetItemData(&item);
  SetText(m_itemQty, Format("x{0}", m_itemData->Count()));
  SetText(m_itemHaveCount, m_itemData->Count());
  SetConvCode(m_itemName, item.itemName);
  SetText(m_itemRarity, EnumText(item.rarityType));
  SetConvCode(m_itemKinds, KindOf(item));
  SetConvCode(m_itemDesc, item.itemDesc, item.DescArgs());
  ShowNotice();
  SetActive(m_rootUsing, IsInvitation(item) || item.IsUseConsumeItem());
  ShowUsingCount();
}

// What it gives back, or how long it can be used.
void UIItemInfo::ShowNotice() {
  const MasterData_Item& item = m_itemData->masterItem();
  // Whole days, rounded down: 100000 seconds give 1.
  const int64_t days = m_itemData->RemainTime() / c_secondsPerDay;
  if (item.effectType >= 1 && item.effectType <= 3)
    m_notice->SetConvCode("INVEN00101", {StrengthOf(item.effectType).name});
  else if (!IsInvitation(item))
    m_notice->SetConvCode({});
  else if (m_itemData->RemainTime() > 0)
    m_notice->SetConvCode("INVEN00103", {MasterTable_TextBase::GetText("UI00226", {days})});
  else
    m_notice->SetConvCode("INVEN00103", {"UI00443"});
}

void UIItemInfo::ChangeUsingCount(int by) {
  if (!m_itemData) return;
  // The inner max keeps the upper bound from dropping below 1, as std::clamp is undefined when its
  // bounds cross. With 3 owned, a plus at 3 stays at 3 and a minus at 1 stays at 1.
  m_wannaUsingCount = std::clamp(m_wannaUsingCount + by, 1, std::max(1, m_itemData->Count()));
  ShowUsingCount();
}
void UIItemInfo::ShowUsingCount() {
  SetText(m_usingCount, CommonUtil::MakeFractionalString(
                            CommonUtil::MakeColoredText(m_colorUsingCount, m_wannaUsingCount), m_itemData->Count()));
}

void UIItemInfo::OnClickUsing() {
  if (!m_itemData) return;
  const MasterData_Item& item = m_itemData->masterItem();
  if (item.IsHealItem()) AskToHeal();
  if (IsInvitation(item) && item.typeSub >= 1 && item.typeSub <= 4) AskToMove();
}

Req_Item_Use UIItemInfo::MakeRequest() const {
  // Takes the number as it is at this moment. Both questions build their request while opening, so
  // later changes to the number or the item don't reach it.
  return {.iItemPID = m_itemData->PID(), .lItemUID = m_itemData->UID(), .iItemUseCnt = m_wannaUsingCount};
}

void UIItemInfo::AskToHeal() {
  const MasterData_Item& item = m_itemData->masterItem();
  const StaminaKind& strength = StrengthOf(item.typeSub);
  const UserData_BarqueExp* ship = UserData_Account::barqueExpData();
  // Widened to 64 bits before multiplying, so that a large number of items can't overflow an int.
  // 30 for one item and 3 items make 90.
  const int64_t amount = int64_t{StrengthFrom(item, ship ? ship->masterLevel() : nullptr)} * m_wannaUsingCount;
  // Room is checked when Yes is pressed, not when the question opens, because the stamina may have
  // changed in between; without room nothing is sent. The amount is the one named in the text. The
  // kind is captured by reference, so what StaminaKind::Of returns has to outlive the message box.
  const auto use = [&strength, amount, request = MakeRequest()] {
    if (strength.HasRoomFor(amount)) NetManager_GS::Send_Req_Item_Use(request);
  };
  const auto text = MasterTable_TextBase::GetText("UI00139", {amount});
  WinMsgBox::OpenMessage({.idMsg = "INVEN00100",
                          .argsMsg = {CommonUtil::MakeColoredText(m_colorMsgHealItemName, item.itemNameText()),
                                      CommonUtil::MakeColoredText(m_colorMsgUseCount, m_wannaUsingCount), strength.name,
                                      CommonUtil::MakeColoredText(m_colorMsgEffect, text)},
                          .buttonData = {{eMsgBoxButton::Yes, use}, eMsgBoxButton::No}});
}

void UIItemInfo::AskToMove() {
  const MasterData_Item& item = m_itemData->masterItem();
  const auto use = [request = MakeRequest()] { NetManager_GS::Send_Req_Item_Use(request); };
  // The nation's text key is padded to five digits: typeSub 3 gives NATIONNAME_00003.
  WinMsgBox::OpenMessage(
      {.idMsg = "INVEN00102",
       .argsMsg = {item.itemNameText(), CommonUtil::MakeColoredText(m_colorMsgUseCount, m_wannaUsingCount),
                   Format("NATIONNAME_{0:D5}", int{item.typeSub})},
       .buttonData = {{eMsgBoxButton::Yes, use}, eMsgBoxButton::No}});
}
