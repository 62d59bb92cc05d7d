#include "ui/unions/UIUnionSearch.h"

#include "framework/base/Parts.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/TypedText.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/UILinkerByGUID.h"
#include "model/account/UserData_Account.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "platform/ui/InputField.h"
#include "ui/unions/WinMenuUnion.h"
#include "ui/unions/WinUnionManagement.h"

REGISTER_SCENE_CLASS(UIUnionSearchCell)
REGISTER_SCENE_CLASS(UIUnionSearch)
REGISTER_SCENE_CLASS(UIUnionWithdrawal)

void UIUnionSearchCell::SetData(const std::shared_ptr<UserData_UnionInfoBase>& found) {
  m_union = found;
  if (found->MasterUnionEmblem()) m_emblem->SetSprite(found->MasterUnionEmblem()->Resource_Name);
  SetConvCode(m_level, "UI00201", {found->UnionLvData().level()});
  SetText(m_unionName, found->UnionName());
  SetText(m_memberCount, found->UnionMemberCountString());
  SetText(m_donate, std::to_string(found->SumDonate()));
}
void UIUnionSearchCell::OnClickInfo(Ref<UILinkerByGUID> linker) {
  if (linker) linker->DoLinkWithArgs(std::make_shared<WinUnionInfoOpenParam>(m_union));
}

void UIUnionSearch::Awake() {
  SetEventFunction(m_scrollContent, ShowEntries<UIUnionSearchCell>(this, m_lstUnion));
}
void UIUnionSearch::OnEnable() {
  if (WinUnionManagement::isOpened) OnClickRefresh();
  SetConvCode(m_guide, "UNION00123");
  SetActive(m_guide, true);
}
void UIUnionSearch::OnDisable() {
  SetText(m_inputName, "");
  SetActive(m_guide, false);
}
void UIUnionSearch::OnClickRefresh() {
  NetManager_GS::Send_Req_Union_List({.iCurPage = m_nextPage});
}
void UIUnionSearch::OnClickSearch() {
  NetManager_GS::Send_Req_Union_Search({.strUnionName = m_inputName->GetText()});
}
void UIUnionSearch::Refresh() {
  m_lstUnion =
      UserData_Account::Union() ? UserData_Account::Union()->GetSearchUnionList() : UserData_Union::UnionList();
  SetDataCount(m_scrollContent, static_cast<int>(m_lstUnion.size()), 0);
}

void UIUnionWithdrawal::OnEnable() {
  const auto mine = UserData_Account::MyUnion();
  if (mine) m_title->SetConvCode("UNION00108", {TypedText(mine->UnionName())});
}
void UIUnionWithdrawal::OnClickQuit() {
  WinMsgBox::OpenMessage(
      {.idMsg = "UNION00110",
       .buttonData = {{eMsgBoxButton::Yes, [] { NetManager_GS::Send_Req_Union_Quit(); }}, eMsgBoxButton::No}});
}
