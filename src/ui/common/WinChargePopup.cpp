/*
 * Runs the popup that refills one kind of stamina, with items or for GP, and a small one that
 * shows how the GP total is made up. StaminaKind holds what differs between the kinds and checks
 * the limit for both ways of charging. WinChargePopup passes the type from its arguments to both
 * halves and refreshes them when a reply arrives.
 */
#include "ui/common/WinChargePopup.h"

#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "ui/common/UIChargeByItem.h"
#include "ui/common/WinShopPurchaseResultPopup.h"

REGISTER_SCENE_CLASS(UIChargeByGP)
REGISTER_SCENE_CLASS(WinChargePopup)
REGISTER_SCENE_CLASS(WinGPInfoPopup)

using eStamina = Item::eTypeSub_Stamina;

const StaminaKind& StaminaKind::Of(eStamina type) {
  // Both halves of the popup keep a pointer to their row, so the table has to outlive this call.
  static constexpr StaminaKind c_kinds[] = {
      {c_strengthOffers[0], 11, "STAMINACHARGE00006", "STAMINACHARGE00003", "ITEM000010"},
      {c_strengthOffers[1], 12, "STAMINACHARGE00009", "STAMINACHARGE00007", "ITEM000020"},
      {c_strengthOffers[2], 13, "STAMINACHARGE00010", "STAMINACHARGE00008", "ITEM000030"}};
  for (const StaminaKind& kind : c_kinds)
    if (kind.type == type) return kind;
  // A type that isn't in the table gets the first row, so callers need no check.
  return c_kinds[0];
}
int StaminaKind::Have() const {
  return UserData_Account::GetStaminaHaveCount(type);
}
bool StaminaKind::HasRoomFor(int64_t more) const {
  const int have = Have();
  // The sum is taken in 64 bits because more is an int64_t. Reaching the maximum exactly is still
  // allowed.
  if (have < 1 || have + more <= CBDefine::STRENGTH_MAX) return true;
  // This message is looked up and joined here, as it consists of two texts, the second in red.
  WinMsgBox::OpenMessage(
      {.idMsg = MasterTable_TextBase::GetText("STAMINACHARGE00011", {name}) + "\n\n" +
                Format("<color=red>{0}</color>", MasterTable_TextBase::GetText("STAMINACHARGE00012", {name})),
       .buttonData = {eMsgBoxButton::OK}});
  return false;
}

void UIChargeByGP::Open(eStamina type) {
  m_kind = &StaminaKind::Of(type);
  SetConvCode(m_desc, m_kind->question);
  SetConvCode(m_maxText, m_kind->most);
  for (size_t i = 0; i < m_icons.size(); ++i) SetActive(m_icons[i], i + 1 == static_cast<size_t>(type));
  Refresh();
}
void UIChargeByGP::Refresh() {
  // Nothing can be shown until Open has chosen a kind.
  if (!m_kind) return;
  const int gp = UserData_Account::MoneyGP_Total(), have = m_kind->Have();
  SetText(m_befoneGP, CommonUtil::MakeNumberWithComma(gp));
  SetText(m_afterGP, CommonUtil::MakeNumberWithComma(gp - m_kind->price));
  SetText(m_befoneStamina, CommonUtil::MakeNumberWithComma(have));
  SetText(m_afterStamina, CommonUtil::MakeNumberWithComma(have + m_kind->amount));
}
void UIChargeByGP::OnClickCharge() {
  using Result = WinShopPurchaseResultPopupOpenParam;
  // Room is checked before money, so a player who is full hears of that and isn't told that he
  // lacks GP.
  if (!m_kind || !m_kind->HasRoomFor(m_kind->amount)) return;
  if (UserData_Account::MoneyGP_Total() < m_kind->price) {
    // There is no shop product to name, so the UID is 0. The price goes along as needGP, which the
    // popup uses when it finds no product.
    WindowManager::OpenWindow<WinShopPurchaseResultPopup>(
        std::make_shared<Result>(Result::PopupType::NOT_ENOUGH_CURRENCY, EGP_SHOP, 0, m_kind->price));
    return;
  }
  // Copied so that the answer for Yes holds only a number and doesn't depend on this object still
  // being there.
  const int itemPID = m_kind->itemPID;
  WinMsgBox::OpenMessage(
      {.idMsg = m_kind->question,
       .buttonData = {{eMsgBoxButton::Yes,
                       [itemPID] { NetManager_GS::Send_Req_Stamina_Buy({.iItemPID = itemPID, .byBuyCount = 1}); }},
                      eMsgBoxButton::No}});
}

void WinChargePopup::Open(eStamina type) {
  WindowManager::OpenWindow<WinChargePopup>(std::make_shared<WinChargePopupOpenParam>(type));
}
void WinChargePopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  const auto* opened = dynamic_cast<const WinChargePopupOpenParam*>(args.get());
  // Without the right arguments there is no type to show. The popup closes before either half is
  // opened.
  if (!opened) return Close(false);
  SetConvCode(m_title, StaminaKind::Of(opened->m_staminaType).name);
  m_chargeByItem->Open(opened->m_staminaType);
  m_chargeByGP->Open(opened->m_staminaType);
  // The base comes last because it opens the cash law notice, which a popup that has just closed
  // itself must not do.
  WinPopupWithCashLawDesc::onSetOpenArgs(args, bOnRestorePage);
}
void WinChargePopup::Refresh() {
  m_chargeByItem->Refresh();
  m_chargeByGP->Refresh();
}

void WinGPInfoPopup::onRefresh() {
  WinPopupBase::onRefresh();
  SetText(m_paidGP, CommonUtil::MakeNumberWithComma(UserData_Account::MoneyGP_Plus()));
  SetText(m_earnedGP, CommonUtil::MakeNumberWithComma(UserData_Account::MoneyGP()));
  SetText(m_totalGP, CommonUtil::MakeNumberWithComma(UserData_Account::MoneyGP_Total()));
}
