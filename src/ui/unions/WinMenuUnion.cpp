#include "ui/unions/WinMenuUnion.h"

#include "framework/base/Parts.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/texts/TypedText.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Union.h"
#include "platform/draw/Text.h"
#include "platform/ui/Toggle.h"
#include "ui/unions/UIEliminatorInfo.h"
#include "ui/unions/WinUnionManagement.h"

REGISTER_SCENE_CLASS(WinMenuUnion)

void WinMenuUnion::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPageBase::onSetOpenArgs(args, bOnRestorePage);
  const auto other = std::dynamic_pointer_cast<WinUnionInfoOpenParam>(args);
  m_unionData = other ? other->unionData : UserData_Account::MyUnion();
  if (other && other->unionData) NetManager_GS::Send_Req_Union_Rank({.lUnionNo = other->unionData->UnionNo()});
  for (size_t i = 0; i < m_menu.size(); ++i) m_menu[i]->SetOn(i == 0);
  if (m_menu.size() > 1) m_menu[1]->SetInteractable(false);
  SetInteractable(m_btnEliminator, true);
  OnToggleUnionInfo(true);
}

bool WinMenuUnion::IsMine() const {
  return std::dynamic_pointer_cast<UserData_MyUnionInfo>(m_unionData) != nullptr;
}
void WinMenuUnion::onRestoreFocus() {
  WinPageBase::onRestoreFocus();
  Reload();
}
void WinMenuUnion::Reload() {
  if (IsMine()) NetManager_GS::Send_Req_Union_Info();
}

void WinMenuUnion::OnFadeInDone() {
  WinPageBase::OnFadeInDone();
  if (IsMine()) WindowManager::CloseWindow<WinUnionManagement>();
}

void WinMenuUnion::OnToggleUnionInfo(bool isOn) {
  SetActive(m_unionInfo, isOn);
  if (isOn) m_unionInfo->SetUI(m_unionData);
}
void WinMenuUnion::OnToggleEliminator(bool isOn) {
  SetActive(m_eliminatorInfo, isOn);
  if (isOn && m_unionData) m_eliminatorInfo->SetUI(*m_unionData);
}
void WinMenuUnion::OnClickEliminator() {
  WinMsgBox::OpenMessage({.idMsg = "NETMSG_00274", .buttonData = {eMsgBoxButton::OK}});
}

void WinMenuUnion::Recv_Rpy_Union_Info() {
  m_unionData = UserData_Account::MyUnion();
  m_unionInfo->SetUI(m_unionData);
  WindowManager::CloseWindow<WinUnionManagement>();  // where he has found this union, and led another one
}
// Whoever was invited sees at once that the union is his own now.
void WinMenuUnion::Recv_Rpy_Union_Join(const Rpy_Union_Join& reply) {
  const bool isAsked = reply.lUnionNo != 0;
  isAsked ? m_unionInfo->Recv_Rpy_Union_Join() : NetManager_GS::Send_Req_Union_Info();
  WinMsgBox::OpenMessage({.idMsg = isAsked ? "UNION00112" : "UNION00119",
                          .argsMsg = {TypedText(m_unionData->UnionName())},
                          .buttonData = {eMsgBoxButton::OK}});
}
void WinMenuUnion::Recv_Rpy_Union_Rank(int rank) {
  m_unionInfo->SetUnionRank(rank);
}
