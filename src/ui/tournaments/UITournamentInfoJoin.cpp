/*
 * Handles what the player does with the tournament on display: joining, cancelling, and looking at
 * rewards, card packs and the bracket. By state, the entry button leads to a join request, with a
 * password popup in between for secret tournaments, or to an information request.
 * Recv_Rpy_Tournament_Info opens the match table, or first offers a replay of the player's last
 * battle. The handlers share m_tournamentInfo, which may be gone when a reply or a dialog button
 * comes, so those that read it late check it again.
 */
#include "data/ItemTables.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/TypedText.h"
#include "framework/windows/UILinkerByGUID.h"
#include "framework/windows/WindowManager.h"
#include "model/account/PlayerPrefManager.h"
#include "model/filters/WinLimitSeriesFilterOpenParam.h"
#include "net/messages/NetManager_GS.h"
#include "platform/ui/InputField.h"
#include "ui/tournaments/UITournamentInfo.h"
#include "ui/tournaments/WinTournamentMatchTable.h"
#include "ui/tournaments/WinTournamentReward.h"

REGISTER_SCENE_CLASS(UITournamentLocalizeEntryCount)
REGISTER_SCENE_CLASS(UITournamentPasswordPopup)

void UITournamentLocalizeEntryCount::Set(int count) {
  m_currJoinUserCount = count;
  // GetCombinedText reads the stored count, so it has to be set before the text is built again.
  ApplyConvertedText();
}
std::string UITournamentLocalizeEntryCount::GetCombinedText() const {
  return Format("{0} : {1:#,##0}", MasterTable_TextBase::GetText("TOURNA00033"), m_currJoinUserCount);
}

std::string UITournamentPasswordPopup::WithoutBlanks(std::string password) {
  // Only spaces go, wherever they stand: "12 34" becomes "1234", while a tab would stay.
  std::erase(password, ' ');
  return password;
}
void UITournamentPasswordPopup::OpenPopup(Delegate<void(std::string)> onApply) {
  SetActive(true);
  m_onApplyPassword = std::move(onApply);
  m_input->SetText({});
  m_input->StartEditing();
}
// It doesn't wait for somebody who has gone elsewhere.
void UITournamentPasswordPopup::OnDisable() {
  m_onApplyPassword = {};
  ClosePopup();
}
void UITournamentPasswordPopup::OnClick_Ok() {
  // The password is handed over before the popup closes, because OnDisable drops the callback.
  m_onApplyPassword(WithoutBlanks(m_input->GetText()));
  ClosePopup();
}

// ---- Joining.

void UITournamentInfo::OnClickTournamentEntry() {
  if (!m_tournamentInfo) return;
  const UserData_TournamentInfo& tournament = *m_tournamentInfo;
  // In these two states the click asks for information instead of joining;
  // Recv_Rpy_Tournament_Info accepts the same two.
  if (tournament.State == ETOURNAMNET_STATE_RESULT_MAINTAIN || tournament.State == ETOURNAMENT_STATE_READY)
    return Send_Req_Tournament_Info();
  if (tournament.State != ETOURNAMNET_STATE_JOIN || tournament.UserJoin) return;
  // Both ways end in Send_Req_Tournament_Join, which still asks for confirmation; a tournament
  // that isn't secret gets an empty password.
  if (tournament.Type != ETOURNAMENT_TYPE_USER_SECRET)
    Send_Req_Tournament_Join({});
  else
    m_passwordPopup->OpenPopup({this, &UITournamentInfo::Send_Req_Tournament_Join});
}

void UITournamentInfo::Send_Req_Tournament_Join(std::string password) {
  if (!m_tournamentInfo) return;
  const auto text = [](const char* id, TextArgs args = {}) { return MasterTable_TextBase::GetText(id, args); };
  const UserData_TournamentInfo& tournament = *m_tournamentInfo;
  const int itemCount = tournament.JoinNeedItemCount;
  const MasterData_Item* item = MasterTable_Item::GetData(tournament.JoinNeedItem);
  // With JoinNeedItemCount below 1 no item is named. Otherwise its name and count are filled in,
  // and an item that isn't found leaves the name empty.
  const std::string message =
      Format("{0}\n{1} {2}\n\n{3}", TypedText(tournament.GetTitleTextWithSubAndMain()), text("TOURNA00029"),
             text("TOURNA00030", {UserData_Tournament::GetRemainTimeString()}),
             itemCount < 1 ? text("TOURNA00101") : text("TOURNA00138", {item ? item->itemName : "", itemCount}));
  // The UID and password are copied, since the button is pressed after this method has returned,
  // when another tournament may be on display.
  const auto join = [uid = tournament.UID, password] {
    NetManager_GS::Send_Req_Tournament_Join({.lTournamentUID = uid, .strPassword = password});
  };
  WinMsgBox::OpenMessage(
      {.idTitle = "TOURNA00029", .idMsg = message, .buttonData = {{"UI00328", join}, eMsgBoxButton::Cancel}});
}

void UITournamentInfo::OnClickTournamentCancel() {
  if (!UserData_Tournament::CanTournamentCancel()) return;
  // Until he has said so, he goes on looking at it.
  const auto cancel = [uid = UserData_Tournament::CreateTournamentUID()] {
    // The dialog may have been open for a while, so the current tournament is dropped only if it
    // is still the one to be cancelled. The request goes out for the remembered UID in either
    // case.
    const auto current = UserData_Tournament::CurTournamentInfo();
    if (current && current->UID == uid) UserData_Tournament::SetCurrTournamentInfo(nullptr);
    NetManager_GS::Send_Req_Tournament_Cancel({.lTournamentUID = uid});
  };
  WinMsgBox::OpenMessage({.idMsg = "TOURNA00136", .buttonData = {{eMsgBoxButton::OK, cancel}, eMsgBoxButton::No}});
}

// ---- What can be won, and with which cards.

void UITournamentInfo::OnClickTournamentReward(Ref<UILinkerByGUID> linker) {
  if (!m_tournamentInfo) return;
  // Only ETOURNAMENT_TYPE_USER shows the reward list already at hand. For other types the server
  // is asked, and Recv_Rpy_Tournament_Reward_Info opens the window without the linker.
  if (m_tournamentInfo->Type != ETOURNAMENT_TYPE_USER)
    NetManager_GS::Send_Req_Tournament_Reward_Info({.lTournamentUID = m_tournamentInfo->UID});
  else if (linker)
    linker->DoLinkWithArgs(
        std::make_shared<WinTournamentRewardOpenParam>(m_tournamentInfo->Type, m_tournamentInfo->ListReward));
}
void UITournamentInfo::Recv_Rpy_Tournament_Reward_Info() {
  if (m_tournamentInfo)
    WindowManager::OpenWindow<WinTournamentReward>(
        std::make_shared<WinTournamentRewardOpenParam>(m_tournamentInfo->Type, m_tournamentInfo->ListReward));
}
void UITournamentInfo::OnClickTournamentLimitSeries(Ref<UILinkerByGUID> linker) {
  if (m_tournamentInfo && linker)
    linker->DoLinkWithArgs(std::make_shared<WinLimitSeriesFilterOpenParam>(m_tournamentInfo->GetLimitCardPack()));
}

// ---- The way to the bracket.

void UITournamentInfo::Send_Req_Tournament_Info() {
  UserData_Tournament::Send_Req_Tournament_Info(m_tournamentInfo->UID, m_tournamentInfo->CurEntryDepth,
                                                m_tournamentInfo->CurEntryID);
}
void UITournamentInfo::DoLink_MatchTable() {
  WindowManager::OpenWindow<WinTournamentMatchTable>();
}

// Before the bracket tells how the player's last battle went, he may watch it: once on each device.
void UITournamentInfo::Recv_Rpy_Tournament_Info() {
  if (!m_tournamentInfo) return;
  const UserData_TournamentInfo& tournament = *m_tournamentInfo;
  if (tournament.State != ETOURNAMENT_STATE_READY && tournament.State != ETOURNAMNET_STATE_RESULT_MAINTAIN) return;
  const int battle = static_cast<int>(tournament.RecentBattleUID);
  if (tournament.RecentBattleUID < 1 || !tournament.WinLoseEffectShow ||
      PlayerPrefManager::HasKeyTournamentPlayReplay(tournament.UID, tournament.LastMyStep, battle))
    return DoLink_MatchTable();
  WinMsgBox::OpenMessage({.idMsg = "TOURNA00216",
                          .buttonData = {{"BATTLE000101", {this, &UITournamentInfo::WatchBattle}},
                                         {"TOURNA00038", {this, &UITournamentInfo::DoLink_MatchTable}}}});
  // Saved as soon as the question is put, whichever button is pressed, so that the same battle
  // isn't offered again.
  PlayerPrefManager::SaveTournamentPlayReplay(tournament.UID, tournament.LastMyStep, battle);
}
void UITournamentInfo::WatchBattle() {
  if (!m_tournamentInfo) return;
  // Taking the UID out leaves 0 behind, so a second call finds no battle and shows the message
  // that leads on to the match table.
  const int64_t battle = std::exchange(m_tournamentInfo->RecentBattleUID, 0);
  if (battle < 1)
    WinMsgBox::OpenMessage(
        {.idMsg = "NETMSG_00142", .buttonData = {{eMsgBoxButton::OK, {this, &UITournamentInfo::DoLink_MatchTable}}}});
  else
    NetManager_GS::Send_Req_Tournament_Battle_Replay({.lTournamentUID = m_tournamentInfo->UID, .lBattleUID = battle});
}
