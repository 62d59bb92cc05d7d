#include "model/account/UserData_Account.h"
#include "model/cards/UserData_BrandNewCardPlayController.h"
#include "model/content/UserData_Quest.h"
#include "model/content/UserData_Shop.h"
#include "model/social/UserData_MyMailList.h"
#include "net/records/Event.h"
#include "net/records/Quest.h"
#include "net/records/Shop.h"

// Cards among them that he has never had wait to be shown.
void UserData_Account::onRecvShownRewards(const std::vector<TReward>& rewards, const std::vector<TReward>& more) {
  UserData_BrandNewCardPlayController::OnRecvRewardBegin();
  onRecvRewardList(rewards);
  onRecvRewardList(more);
  UserData_BrandNewCardPlayController::OnRecvRewardEnd();
}

void UserData_Account::Recv_Rpy_AttendanceReward(const std::vector<TReward>& rewards) {
  if (instance()) instance()->onRecvShownRewards(rewards);
}

void UserData_Account::Recv_Rpy_Attendance_Special_Buy(const Rpy_Attendance_Special_Buy& reply) {
  if (!instance()) return;
  instance()->m_specialLogin = reply.bySpecialLogin != 0;
  instance()->onRecvReward(reply.tSource);
  instance()->setMoneyGP(reply.iNormalGP, reply.iCashGP);
}

void UserData_Account::Recv_Rpy_Mail_List(const Rpy_Mail_List& reply) {
  UserData_MyMailList::Recv_Rpy_Mail_List(reply);
}
void UserData_Account::Recv_Rpy_Mail_Read(const Rpy_Mail_Read& reply) {
  UserData_MyMailList::Recv_Rpy_Mail_Read(reply);
}
UserData_MyMailList::MailList UserData_Account::GetMailList(EMAIL_STATE type, bool& bAddMoreButton) {
  return UserData_MyMailList::GetMailList(type, bAddMoreButton);
}

void UserData_Account::Recv_Rpy_Mail_Recv(const Rpy_Mail_Recv& reply) {
  if (!instance()) return;
  UserData_MyMailList::Recv_Rpy_Mail_Recv(reply);
  instance()->onRecvShownRewards(reply.lst_reward);
  instance()->setMoneyGP(reply.iNormalGP, reply.iCashGP);
}

void UserData_Account::Recv_Rpy_Mail_Recv_All(const Rpy_Mail_Recv_All& reply) {
  if (!instance()) return;
  UserData_MyMailList::Recv_Rpy_Mail_Recv_All(reply);
  instance()->onRecvShownRewards(reply.lst_reward);
  instance()->setMoneyGP(reply.iNormalGP, reply.iCashGP);
}

void UserData_Account::Recv_Rpy_Event_Reward(const Rpy_Event_Reward& reply) {
  if (instance()) instance()->onRecvShownRewards(reply.lst_reward);
}

void UserData_Account::Recv_Rpy_PanelMission_Complete(const Rpy_PanelMission_Complete& reply) {
  if (instance()) instance()->onRecvShownRewards(reply.lst_mission_reward, reply.lst_sheet_reward);
}

void UserData_Account::Recv_Rpy_PanelMission_Complete_All(const Rpy_PanelMission_Complete_All& reply) {
  if (instance()) instance()->onRecvShownRewards(reply.lst_mission_reward, reply.lst_sheet_reward);
}

void UserData_Account::Recv_Rpy_Quest_Complete(const Rpy_Quest_Complete& reply) {
  if (!instance()) return;
  UserData_MyQuest::Recv_Rpy_Quest_Complete(reply);
  instance()->onRecvRewardList(reply.lst_reward);
}

void UserData_Account::Recv_Rpy_All_Quest_Complete(const Rpy_All_Quest_Complete& reply) {
  if (!instance()) return;
  UserData_MyQuest::Recv_Rpy_All_Quest_Complete(reply);
  instance()->onRecvRewardList(reply.lst_reward);
}

void UserData_Account::SetNavigationShopData() {
  if (Shop()) Shop()->SetNavigationShopData();
}

void UserData_Account::Recv_Rpy_Shop_List(const Rpy_Shop_List& reply) {
  if (Shop()) Shop()->Recv_Rpy_Shop_List(reply);
}

int UserData_Account::Recv_Rpy_Shop_Buy(const Rpy_Shop_Buy& reply) {
  if (!instance()) return 0;
  const int count = instance()->m_shop->Recv_Rpy_Shop_Buy(reply);
  instance()->onRecvShownRewards(reply.byShopType ? reply.lst_source : std::vector<TReward>(), reply.lst_reward);
  instance()->setMoneyGP(reply.iNormalGP, reply.iCashGP);
  return count;
}
