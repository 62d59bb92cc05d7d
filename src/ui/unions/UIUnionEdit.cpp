#include "ui/unions/UIUnionEdit.h"

#include "data/LevelTables.h"
#include "data/MasterTable_ForbiddenText.h"
#include "framework/base/Parts.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pictures/ImageEx.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "model/social/UserData_MyUnionInfo.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "platform/ui/InputField.h"
#include "platform/ui/Toggle.h"
#include "ui/unions/WinUnionManagement.h"

REGISTER_SCENE_CLASS(UIUnionEdit)
REGISTER_SCENE_CLASS(UIUnionEmblemCell)
REGISTER_SCENE_CLASS(WinUnionEmblemChnagePopup)

void UIUnionEdit::SetUI() {
  const auto mine = UserData_Account::MyUnion();
  if (!mine) return;
  m_shown = Written();  // nothing of it is his own
  ShowCrew();
}

void UIUnionEdit::ShowCrew() {
  const auto mine = UserData_Account::MyUnion();
  if (!mine) return;
  SetText(m_leaderName, mine->LeaderName());
  SetText(m_memberCount, mine->UnionMemberCountString());
  // What others in charge have changed meanwhile, unless he has changed it himself. What is the same keeps its caret.
  const Req_Union_Supervise his = Written(), before = m_shown;
  m_shown = {.strUnionName = mine->UnionName(),
             .byMemberRecruit = mine->MemberRecruit(),
             .iEmblem = mine->MasterUnionEmblem() ? mine->MasterUnionEmblem()->PID : m_emblemID,
             .strNotice = mine->Notice()};
  const auto isNews = [&](auto field) { return his.*field == before.*field && his.*field != m_shown.*field; };
  if (isNews(&Req_Union_Supervise::strUnionName)) m_inputName->SetText(m_shown.strUnionName);
  if (isNews(&Req_Union_Supervise::byMemberRecruit)) SetOn(m_toggleRecruit, m_shown.byMemberRecruit != 0);
  if (isNews(&Req_Union_Supervise::iEmblem)) RefreshEmblem(m_shown.iEmblem);
  if (isNews(&Req_Union_Supervise::strNotice)) m_inputNotice->SetText(m_shown.strNotice);
}

Req_Union_Supervise UIUnionEdit::Written() const {
  return {.strUnionName = m_inputName->GetText(),
          .byMemberRecruit = static_cast<uint8_t>(m_toggleRecruit->IsOn()),
          .iEmblem = m_emblemID,
          .strNotice = m_inputNotice->GetText()};
}

void UIUnionEdit::RefreshEmblem(int emblemID) {
  m_emblemID = emblemID;
  const MasterData_UnionEmblem* emblem = MasterTable_UnionEmblem::GetData(emblemID);
  if (emblem) m_emblem->SetSprite(emblem->Resource_Name);
}
void UIUnionEdit::OnClickEmblem() {
  WindowManager::OpenWindow<WinUnionEmblemChnagePopup>(
      std::make_shared<WinUnionEmblemChnagePopupOpenParam>(Delegate<void(int)>(this, &UIUnionEdit::RefreshEmblem)));
}

void UIUnionEdit::OnClickConfirm() {
  const auto& name = m_inputName->GetText();
  const auto& notice = m_inputNotice->GetText();
  const char* wrong = name.empty()                                               ? "UNION00120"
                      : MasterTable_ForbiddenText::ContainsForbiddenText(name)   ? "NETMSG_00187"
                      : MasterTable_ForbiddenText::ContainsForbiddenText(notice) ? "NETMSG_00188"
                                                                                 : nullptr;
  if (wrong) return WinMsgBox::OpenMessage({.idMsg = wrong, .buttonData = {eMsgBoxButton::Close}});
  Owner().FindInParents<WinUnionManagement>()->SaveEdit();
}
void UIUnionEdit::Save() {
  NetManager_GS::Send_Req_Union_Supervise(Written());
}

void UIUnionEmblemCell::SetData(const MasterData_UnionEmblem& emblem, const OnSelect& onClick) {
  m_emblemID = emblem.PID;
  m_onClick = onClick;
  SetSprite(m_emblem, emblem.Resource_Name);
}

// Some are for everybody, the others for one nation.
void WinUnionEmblemChnagePopup::onCreated() {
  WinPopupBase::onCreated();
  for (const MasterData_UnionEmblem* emblem : MasterTable_UnionEmblem::GetAsDataList())
    if (emblem->Nation_ID == 0 || emblem->Nation_ID == UserData_Account::userCountryByte())
      m_lstEmblem.push_back(emblem);
  const auto show = [this](UIUnionEmblemCell& cell, const MasterData_UnionEmblem* emblem) {
    cell.SetData(*emblem, {this, &WinUnionEmblemChnagePopup::OnSelect});
  };
  SetEventFunction(m_scrollContent, ShowEntries<UIUnionEmblemCell>(this, m_lstEmblem, show));
}
void WinUnionEmblemChnagePopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  const auto param = std::dynamic_pointer_cast<WinUnionEmblemChnagePopupOpenParam>(args);
  m_onSelectEmblem = param ? param->onSelectEmblem : UIUnionEmblemCell::OnSelect();
  SetDataCount(m_scrollContent, static_cast<int>(m_lstEmblem.size()), 0);
}
void WinUnionEmblemChnagePopup::OnSelect(int emblemID) {
  const auto onSelect = m_onSelectEmblem;
  Close(false);
  onSelect(emblemID);
}
