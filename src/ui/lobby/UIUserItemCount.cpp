#include "ui/lobby/UIUserItemCount.h"

#include <algorithm>

#include "framework/base/CommonUtil.h"
#include "framework/tweens/SimpleTweenNumber.h"
#include "model/account/UserData_Account.h"
#include "model/content/UserData_ChestGroup.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UIUserItemCount)
REGISTER_SCENE_CLASS(UIUserTicketInfo)
REGISTER_SCENE_CLASS(UIUserFormingInfo)
REGISTER_SCENE_CLASS(UIUserGachaTickets)

int UIUserItemCount::haveCount() const {
  return m_ticketItem ? m_ticketItem->Count() : 0;
}

void UIUserItemCount::OnEnable() {
  m_ticketItem = UserData_Account::GetHaveItem(m_ticketPID);
  ShowCount();
  UserData_Account::AddEventListener_ItemCount({this, &UIUserItemCount::onItemCountChanged});
}

void UIUserItemCount::OnDisable() {
  m_ticketItem = nullptr;
  UserData_Account::RemoveEventListener_ItemCount({this, &UIUserItemCount::onItemCountChanged});
}

void UIUserItemCount::onItemCountChanged(UserData_Item& item, bool) {
  if (item.PID() != m_ticketPID) return;
  m_ticketItem = item.Count() != 0 ? UserData_Account::GetHaveItem(m_ticketPID) : nullptr;
  ShowCount();
}

void UIUserItemCount::ShowCount() {
  m_ticketCount->PlayTo(haveCount());
}

void UIUserItemCount::RefreshCount(Ref<Text> label, int value) {
  if (label) label->SetText(CommonUtil::MakeNumberWithComma(value));
}

void UIUserTicketInfo::SetActiveIf(const std::vector<int>& payTypes) {
  SetActive(std::ranges::count(payTypes, ticketPID()) > 0);
}

void UIUserGachaTickets::Awake() {
  for (UIUserTicketInfo* ticket : Owner().FindAllInChildren<UIUserTicketInfo>(eInactive::Include))
    m_ticketInfos.emplace_back(ticket);
}

void UIUserGachaTickets::SetData(const std::shared_ptr<UserData_ChestGroup>& group) {
  SetActive(group != nullptr);
  if (!group) return;
  const std::vector<int> payTypes = group->GetUsePayTypeList();
  for (const Ref<UIUserTicketInfo>& ticket : m_ticketInfos)
    if (ticket) ticket->SetActiveIf(payTypes);
}
