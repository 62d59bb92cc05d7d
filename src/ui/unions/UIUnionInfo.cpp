#include "ui/unions/UIUnionInfo.h"

#include "data/SignalColors.h"
#include "framework/base/Parts.h"
#include "framework/controls/UISlider.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/lists/UITextLines.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/TypedText.h"
#include "model/account/UserData_Account.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Friend.h"
#include "platform/draw/Text.h"
#include "ui/widgets/ShowExp.h"
#include "util/Format.h"
#include "util/RichText.h"

REGISTER_SCENE_CLASS(UIUnionInfo)

void UIUnionInfo::Awake() {
  SetEventFunction(m_memberList, ShowEntries<UIUnionMemberListCell>(this, m_lstMember));
}

void UIUnionInfo::SetUI(const UnionRef& shown) {
  if (!shown) return;
  const auto* mine = dynamic_cast<const UserData_MyUnionInfo*>(shown.get());
  m_shownName = shown->UnionName();
  m_unionNo = mine ? -1 : shown->UnionNo();
  m_leaderUserNo = shown->LeaderUserNo();
  if (shown->MasterUnionEmblem()) m_emblem->SetSprite(shown->MasterUnionEmblem()->Resource_Name);
  SetSprite(m_countryFlag, Format("Characters_Flag_{0:D2}", int{UserData_Account::userCountryByte()}));
  SetText(m_unionName, m_shownName);
  m_nationName->SetConvCode(shown->NationNameTextCode());
  m_nationName->SetColor(SignalColors::OnPanel(CBDefine::GetCountryColor(shown->Country())));
  SetConvCode(m_level, "UI00201", {shown->UnionLvData().level()});
  ShowExp(m_levelExp, shown->UnionLvData(), MasterTable_UnionLevel::maxLevel());
  SetText(m_leaderName, shown->LeaderName());
  SetText(m_memberCount, shown->UnionMemberCountString());
  SetConvCode(m_score, "UI00280", {CommonUtil::MakeNumberWithComma(shown->UnionExp())});
  SetText(m_bonus, shown->UnionBonusString());
  SetUnionRank(mine ? mine->MyUnionRank() : 0);
  ShowNotice(shown->Notice());
  ShowMembers(mine);
}

void UIUnionInfo::SetUnionRank(int rank) {
  m_rank->SetIsPrefixConvCode(true);
  m_rank->SetPrefix(rank ? "UI00413" : "");
  rank ? m_rank->SetConvCode("UI00286", {CommonUtil::MakeNumberWithComma(rank)}) : m_rank->SetConvCode("UI00412");
}

void UIUnionInfo::ShowNotice(const std::string& notice) {
  constexpr int c_width = 444, c_fontSize = 22;
  UITextLines::Show(m_noticeList, RichText::Escape(notice), c_width, c_fontSize);
}

// Only who is alone in his union may join another one.
void UIUnionInfo::ShowMembers(const UserData_MyUnionInfo* mine) {
  const auto own = UserData_Account::MyUnion();
  SetActive(m_memberListBlock, !mine);
  SetActive(m_btnManagement, mine != nullptr);
  SetActive(m_btnJoin, !mine && own && own->IsSoloUnion());
  m_lstMember = mine ? mine->GetUnionMemberList() : UserData_MyUnionInfo::MemberList();
  SortUnionMembers(m_lstMember);
  SetDataCount(m_memberList, static_cast<int>(m_lstMember.size()), 0);
}

void UIUnionInfo::OnClickJoin() {
  const auto own = UserData_Account::MyUnion();
  const std::string asked = own ? own->ReqJoinUnionName() : std::string();
  const std::string shown = TypedText(m_shownName);
  const auto join = [unionNo = m_unionNo] { NetManager_GS::Send_Req_Union_Join({.lUnionNo = unionNo}); };
  WinMsgBox::OpenMessage({.idMsg = asked.empty() ? "UNION00111" : "UNION00113",
                          .argsMsg = asked.empty() ? TextArgs{shown} : TextArgs{TypedText(asked), shown},
                          .buttonData = {{eMsgBoxButton::Yes, join}, eMsgBoxButton::No}});
}

void UIUnionInfo::OnClick_Leader() {
  NetManager_GS::Send_Req_User_Profile({.lUserNo = m_leaderUserNo});
}

void UIUnionInfo::Recv_Rpy_Union_Join() {
  if (const auto own = UserData_Account::MyUnion()) own->SetReqJoinUnionName(m_shownName);
}
