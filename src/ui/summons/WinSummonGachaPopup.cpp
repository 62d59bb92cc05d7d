/*
 * Asks the player to confirm a draw and sends the request. The open arguments are copied into
 * members, onRefresh shows the price and the balance from them, and OnClickAccept checks that the
 * offer still holds before it picks the request to send.
 */
#include "ui/summons/WinSummonGachaPopup.h"

#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/base/TimeUtil.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/NamedWindows.h"
#include "model/account/UserData_Account.h"
#include "model/content/UserData_ChestData.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Common.h"
#include "net/records/Shop.h"
#include "platform/draw/Text.h"
#include "ui/summons/FirstSummon.h"

REGISTER_SCENE_CLASS(WinSummonGachaPopup)

void WinSummonGachaPopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  if (const auto* param = dynamic_cast<const WinSummonGachaPopupOpenParam*>(args.get())) {
    // Set before the base class runs, since isOpenCashLawDesc answers from m_cost and
    // m_isOpenCashLaw.
    m_cost = param->cost;
    m_chestData = param->dataChest;
    m_payItemData = param->dataItem;
    m_eventTargetTime = param->eventTargetTime;
    m_isOpenCashLaw = param->isAgainGacha;
  }
  WinPopupWithCashLawDesc::onSetOpenArgs(args, bOnRestorePage);
}

void WinSummonGachaPopup::onRefresh() {
  WinPopupWithCashLawDesc::onRefresh();
  if (!m_chestData || !m_payItemData) return;
  const int have = UserData_Account::GetHaveItemCount(*m_payItemData);
  SetConvCode(m_title, m_chestData->chestTitle(), {m_chestData->gachaCount()});
  SetConvCode(m_contentText, "GACHA00100", {m_chestData->chestDesc()});
  // The number is padded to four digits, so item 7 gives Item_0007.
  for (const auto& icon : {m_prevPayIcon, m_revPayIcon})
    if (icon) icon->SetSprite(Format("Item_{0:D4}", m_payItemData->PID));
  SetActive(m_objPaid, m_cost > 0);
  SetActive(m_objFree, m_cost == 0);
  SetText(m_prevPayQty, CommonUtil::MakeNumberWithComma(have));
  // With 1200 held and a cost of 300 the two amounts are 1200 and 900.
  SetText(m_revPayQty, CommonUtil::MakeNumberWithComma(have - m_cost));
}

void WinSummonGachaPopup::OnClickAccept() {
  if (!m_chestData || !m_payItemData) return;
  // The first lantern is one for the lesson, and stays in the list until others have come.
  const bool isLessonOver = m_chestData->m_gachaType == DEF_CHEST_TYPE_TUTORIAL && !FirstSummon::IsRunning();
  // An end time equal to now already counts as over, while 0 means that there is no end.
  if (isLessonOver || (m_eventTargetTime > 0 && m_eventTargetTime <= TimeUtil::DateTimeToUnixTimestamp())) {
    const auto leave = [] {
      // A repeated draw opens this popup from the result window, so both are closed.
      NamedWindows::PressClose("WinSummonGachaPopup");
      NamedWindows::PressClose("WinSummonGachaResult");
    };
    return WinMsgBox::OpenMessage(
        {.idMsg = "NETMSG_00269", .buttonData = {{eMsgBoxButton::OK, leave}}, .idxCancelButton = 0});
  }
  // During the first summon the draw goes out as a navigation request, which names neither chest
  // nor payment.
  if (FirstSummon::IsRunning()) return NetManager_GS::Send_Req_Navigation_Gacha();
  const bool isPaidInGP = m_payItemData->PID == EITEM_PID_GP;
  NetManager_GS::Send_Req_Gacha(
      {.iGachaPID = m_chestData->m_gachaPID,
       .byPayType = static_cast<uint8_t>(isPaidInGP ? EGACHA_PAY_TYPE_GP : EGACHA_PAY_TYPE_TICKET)});
}
