/*
 * Shows the GP before and after buying the attendance pass. A click on OK then either sends the
 * purchase or tells that there isn't enough, going by the balance of the last onRefresh.
 */
#include "ui/daily/WinAttendanceSpecialPurchasePopup.h"

#include "data/CBDefine.h"
#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "ui/common/WinShopPurchaseResultPopup.h"

REGISTER_SCENE_CLASS(WinAttendanceSpecialPurchasePopup)

void WinAttendanceSpecialPurchasePopup::onRefresh() {
  WinPopupWithCashLawDesc::onRefresh();
  const int gp = UserData_Account::MoneyGP_Total();
  // May be negative: with 200 GP and a cost of 300 it is -100.
  m_afterGP = gp - CBDefine::ATTENDANCE_PASS_COST;
  SetText(m_textBeforeGP, CommonUtil::MakeNumberWithComma(gp));
  SetText(m_textAfterGP, CommonUtil::MakeNumberWithComma(m_afterGP));
}

void WinAttendanceSpecialPurchasePopup::OnClick_OK() {
  using Result = WinShopPurchaseResultPopupOpenParam;
  // Exactly 0 is still enough.
  if (m_afterGP >= 0) return NetManager_GS::Send_Req_Attendance_Special_Buy();
  WindowManager::OpenWindow<WinShopPurchaseResultPopup>(
      std::make_shared<Result>(Result::PopupType::NOT_ENOUGH_CURRENCY, EGP_SHOP, 0, CBDefine::ATTENDANCE_PASS_COST));
}
