#include "ui/unions/UIUnionSearch.h"

#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/TypedText.h"
#include "framework/texts/UICommon.h"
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
  if (m_emblem && found->MasterUnionEmblem()) m_emblem->SetSprite(found->MasterUnionEmblem()->Resource_Name);
  if (m_level) m_level->SetConvCode("UI00201", {found->UnionLvData().level()});
  UICommon::SetText(m_unionName.Get(), found->UnionName());
  UICommon::SetText(m_memberCount.Get(), found->UnionMemberCountString());
  UICommon::SetText(m_donate.Get(), std::to_string(found->SumDonate()));
}
void UIUnionSearchCell::OnClickInfo(Ref<UILinkerByGUID> linker) {
  if (linker) linker->DoLinkWithArgs(std::make_shared<WinUnionInfoOpenParam>(m_union));
}

void UIUnionSearch::Awake() {
  if (m_scrollContent) m_scrollContent->SetEventFunction(ShowEntries<UIUnionSearchCell>(this, m_lstUnion));
}
void UIUnionSearch::OnEnable() {
  if (WinUnionManagement::isOpened) OnClickRefresh();
  if (m_guide) m_guide->SetConvCode("UNION00123");
  SetActive(m_guide.Get(), true);
}
void UIUnionSearch::OnDisable() {
  if (m_inputName) m_inputName->SetText({});
  SetActive(m_guide.Get(), false);
}
void UIUnionSearch::OnClickRefresh() {
  NetManager_GS::Send_Req_Union_List({.iCurPage = m_nextPage});
}
void UIUnionSearch::OnClickSearch() {
  if (m_inputName) NetManager_GS::Send_Req_Union_Search({.strUnionName = m_inputName->GetText()});
}
void UIUnionSearch::Refresh() {
  m_lstUnion =
      UserData_Account::Union() ? UserData_Account::Union()->GetSearchUnionList() : UserData_Union::UnionList();
  if (m_scrollContent) m_scrollContent->SetDataCount(static_cast<int>(m_lstUnion.size()), 0);
}

void UIUnionWithdrawal::OnEnable() {
  const auto mine = UserData_Account::MyUnion();
  if (m_title && mine) m_title->SetConvCode("UNION00108", {TypedText(mine->UnionName())});
}
void UIUnionWithdrawal::OnClickQuit() {
  WinMsgBox::OpenMessage(
      {.idMsg = "UNION00110",
       .buttonData = {{eMsgBoxButton::Yes, [] { NetManager_GS::Send_Req_Union_Quit(); }}, eMsgBoxButton::No}});
}
