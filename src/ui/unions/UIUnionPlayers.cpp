#include "ui/unions/UIUnionPlayers.h"

#include <algorithm>
#include <utility>

#include "framework/base/Parts.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/TypedText.h"
#include "model/account/UserData_Account.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Friend.h"
#include "platform/draw/Text.h"
#include "platform/ui/InputField.h"
#include "ui/unions/WinUnionManagement.h"

REGISTER_SCENE_CLASS(UIUnionLocalizeUserArenaHistory)
REGISTER_SCENE_CLASS(UIUnionApplicantCell)
REGISTER_SCENE_CLASS(UIUnionMemberScoutCell)
REGISTER_SCENE_CLASS(UIUnionApplicantsList)
REGISTER_SCENE_CLASS(UIUnionMemberScout)

void UIUnionLocalizeUserArenaHistory::Set(int win, int lose, int draw) {
  m_win = win;
  m_lose = lose;
  m_draw = draw;
  ApplyConvertedText();
}
std::string UIUnionLocalizeUserArenaHistory::GetCombinedText() const {
  return MasterTable_TextBase::GetText("UI00454", {m_win}) + " " + MasterTable_TextBase::GetText("UI00455", {m_lose}) +
         " " + MasterTable_TextBase::GetText("UI00456", {m_draw});
}

void UIUnionApplicantCell::SetData(const std::shared_ptr<UserData_ScoutMember>& player) {
  m_userNo = player->UserNo;
  m_userName = player->UserName;
  SetText(m_txtName, m_userName);
  SetConvCode(m_barqueLevel, "UI00201", {player->UserLv});
  SetConvCode(m_warGrade, player->WarGradeString());
  SetConvCode(m_battleLevel, "UI00201", {player->BattleLv});
  m_arenaHistory->Set(player->BattleWinCount, player->BattleLoseCount, player->BattleDrawCount);
}
void UIUnionApplicantCell::OnCellClick() {
  NetManager_GS::Send_Req_User_Profile({.lUserNo = m_userNo});
}
void UIUnionApplicantCell::OnClickAccept() {
  const auto answer = [cell = Ref<UIUnionApplicantCell>(this), userNo = m_userNo,
                       name = m_userName](EUNION_MANAGE_TYPE type) {
    return [=] {
      if (cell) cell->m_onAnswer.Raise(type == EUNION_USER_JOIN_ACCEPT ? name : "");
      NetManager_GS::Send_Req_Union_Member_Supervise(
          {.byManageType = static_cast<uint8_t>(type), .lTargetUserNo = userNo});
    };
  };
  WinMsgBox::OpenMessage(
      {.idMsg = "UNION00107",
       .argsMsg = {TypedText(m_userName)},
       .buttonData = {{"UI00369", answer(EUNION_USER_JOIN_ACCEPT)}, {"UI00386", answer(EUNION_USER_JOIN_REJECT)}},
       .idxCancelButton = 2});
}

void UIUnionMemberScoutCell::OnClickScout() {
  const auto scout = [cell = Ref<UIUnionMemberScoutCell>(this), userNo = m_userNo] {
    NetManager_GS::Send_Req_Union_Member_Scout({.lUserNo = userNo});
    if (cell) cell->m_onScout.Raise(userNo);
  };
  WinMsgBox::OpenMessage({.idMsg = "UNION00106",
                          .argsMsg = {TypedText(m_userName)},
                          .buttonData = {{eMsgBoxButton::Yes, scout}, eMsgBoxButton::No}});
}

void UIUnionApplicantsList::Awake() {
  const auto show = [this](UIUnionApplicantCell& cell, const auto& player) {
    cell.SetData(player);
    if (!cell.m_onAnswer.HasListeners()) cell.m_onAnswer.Add(this, &UIUnionApplicantsList::OnAnswer);
  };
  SetEventFunction(m_scrollContent, ShowEntries<UIUnionApplicantCell>(this, m_lstPlayer, show));
}
void UIUnionApplicantsList::OnEnable() {
  if (WinUnionManagement::isOpened) OnClickRefresh();
}
void UIUnionApplicantsList::OnClickRefresh() {
  if (const auto mine = UserData_Account::MyUnion())
    NetManager_GS::Send_Req_Union_Member_Join_List({.lUnionNo = mine->UnionNo()});
}
void UIUnionApplicantsList::ShowAnswer(bool isIn) {
  if (const std::string welcomed = std::exchange(m_welcomed, {}); !isIn && !welcomed.empty())
    WinMsgBox::OpenMessage(
        {.idMsg = "UNION_THOUGHT_BETTER", .argsMsg = {TypedText(welcomed)}, .buttonData = {eMsgBoxButton::OK}});
  Refresh();
}
void UIUnionApplicantsList::Refresh() {
  m_lstPlayer =
      UserData_Account::Union() ? UserData_Account::Union()->GetApplicantsList() : UserData_Union::ScoutMemberList();
  SetActive(m_listEmpty, m_lstPlayer.empty());
  SetDataCount(m_scrollContent, static_cast<int>(m_lstPlayer.size()), 0);
}

void UIUnionMemberScout::Awake() {
  const auto show = [this](UIUnionMemberScoutCell& cell, const auto& player) {
    cell.SetData(player);
    if (!cell.m_onScout.HasListeners()) cell.m_onScout.Add(this, &UIUnionMemberScout::OnScout);
  };
  SetEventFunction(m_scrollContent, ShowEntries<UIUnionMemberScoutCell>(this, m_lstPlayer, show));
}
void UIUnionMemberScout::OnEnable() {
  if (WinUnionManagement::isOpened) OnClickRefresh();
  SetConvCode(m_guide, "UNION00122");
  SetActive(m_guide, true);
}
void UIUnionMemberScout::OnDisable() {
  SetText(m_inputName, "");
  SetActive(m_guide, false);
}
void UIUnionMemberScout::ShowInvited() {
  const auto invited = std::ranges::find(m_lstPlayer, m_curUserNo, [](const auto& player) { return player->UserNo; });
  if (invited != m_lstPlayer.end()) SetConvCode(m_guide, "UNION_INVITED", {TypedText((*invited)->UserName)});
}
void UIUnionMemberScout::OnClickRefresh() {
  NetManager_GS::Send_Req_Union_Member_ScoutList();
}
void UIUnionMemberScout::OnClickSearch() {
  NetManager_GS::Send_Req_Union_User_Search({.strUserName = m_inputName->GetText()});
}
void UIUnionMemberScout::Refresh() {
  m_lstPlayer =
      UserData_Account::Union() ? UserData_Account::Union()->GetScoutMemberList() : UserData_Union::ScoutMemberList();
  SetDataCount(m_scrollContent, static_cast<int>(m_lstPlayer.size()), 0);
}
