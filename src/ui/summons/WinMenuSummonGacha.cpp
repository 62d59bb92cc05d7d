/*
 * Runs the summon page between the server's replies and the panels that show them. Opening the
 * page asks for the offers, and the reply goes to m_gachaMain through ShowOffers, unless the
 * result window is up; then m_requireSetData puts it off until the page has the focus again. The
 * cards of a draw go to the sub panel, and a UR card among them is remembered for the review
 * prompt.
 */
#include "ui/summons/WinMenuSummonGacha.h"

#include <algorithm>

#include "app/CloudbarqueMain.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/windows/NamedWindows.h"
#include "model/account/UserData_Account.h"
#include "model/content/UserData_Chest.h"
#include "net/messages/NetManager_GS.h"
#include "ui/lobby/WinLobbyTop.h"
#include "ui/summons/FirstSummon.h"
#include "ui/summons/UISummonGachaContentsMain.h"
#include "ui/summons/UISummonGachaContentsSub.h"

REGISTER_SCENE_CLASS(WinMenuSummonGacha)

namespace {
// Until somebody has come to stay. The lesson goes on for a little while.
bool IsFirstLightBurning() {
  constexpr auto c_lesson = static_cast<int>(MasterTable_Navigation::NAVI_PID::NAVI_GACHA);
  const std::vector<int> undone = UserData_Account::GetListNaviPID();
  return FirstSummon::IsRunning() && std::ranges::count(undone, c_lesson) > 0;
}
}  // namespace

std::shared_ptr<UserData_ChestGroup> WinMenuSummonGacha::openedChestGroupData() const {
  return m_gachaMain->openedChestGroupData();
}

void WinMenuSummonGacha::onCreated() {
  WinMenuPageCloudbarqueBase::onCreated();
  m_gachaMain->OnCreated();
}

void WinMenuSummonGacha::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinMenuPageCloudbarqueBase::onSetOpenArgs(args, bOnRestorePage);
  m_firstOpen = true;
  NetManager_GS::Send_Req_Gacha_List();
  NetManager_GS::Send_Req_Shop_List({.byShopType = EPP_SHOP});  // which may have what he lacks
}

void WinMenuSummonGacha::onClosed() {
  UserData_Chest::StopTimer();
  m_gachaMain->Hide();
  WinMenuPageCloudbarqueBase::onClosed();
}

bool WinMenuSummonGacha::OnBackKey() {
  // The panels are asked only if the base class lets the key through, and the result is true only
  // if both do.
  return WinMenuPageCloudbarqueBase::OnBackKey() && m_gachaMain->OnBackKey();
}

void WinMenuSummonGacha::ShowOffers(int groupId) {
  m_gachaMain->OnWinOpen(dynamic_cast<WinLobbyTop*>(winLobbyTop()), m_firstOpen, groupId);
}

void WinMenuSummonGacha::Recv_Rpy_Gacha_List() {
  if (NamedWindows::Find("WinSummonGachaResult")) {
    m_requireSetData = true;
    // The last button can be used again from the result window, so it is renewed now and the rest
    // waits.
    m_gachaMain->gachaSub()->Recv_Rpy_Gacha_List();
  } else {
    ShowOffers(IsFirstLightBurning() ? DEF_CHEST_TYPE_TUTORIAL : DEF_CHEST_TYPE_NONE);
  }
  m_firstOpen = false;
}

void WinMenuSummonGacha::RecvSummonGachaResult(const std::vector<UserData_RecvGachaCard>& cards, bool isTutorial) {
  if (cards.empty())
    return WinMsgBox::OpenMessage({.idMsg = "(Temp)Error", .buttonData = {{eMsgBoxButton::OK}}, .idxCancelButton = 0});
  // Added to what is there, so a UR card stays remembered through later draws without one.
  if (!isTutorial && UserData_Account::IsNeedAppReview())
    m_getURCard |= std::ranges::any_of(cards, [](const UserData_RecvGachaCard& card) {
      return card.myCard && card.myCard->rarityType() == Card::eRarityType::UR;
    });
  m_gachaMain->gachaSub()->RecvSummonGachaResult(cards);
}

void WinMenuSummonGacha::onRestoreFocus() {
  WinMenuPageCloudbarqueBase::onRestoreFocus();
  const auto opened = openedChestGroupData();
  const bool isFirstLightOut = opened && opened->gachaType() == DEF_CHEST_TYPE_TUTORIAL && !IsFirstLightBurning();
  // Hidden first, or OnWinOpen could find the tutorial group still open and stay with it.
  if (isFirstLightOut) m_gachaMain->Hide();
  // The exchange stands first so that the flag is cleared even when the other condition holds.
  if (std::exchange(m_requireSetData, false) || isFirstLightOut)
    ShowOffers(DEF_CHEST_TYPE_NONE);
  else
    m_gachaMain->OnRestoreFocus();
  // Cleared as it is read, so the prompt does not come again at the next return.
  if (std::exchange(m_getURCard, false)) CloudbarqueMain::OpenReviewMsgBox();
}
