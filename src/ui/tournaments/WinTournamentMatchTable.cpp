#include "ui/tournaments/WinTournamentMatchTable.h"

#include "battle/view/flash/UIBattleResultFlash.h"
#include "framework/base/Parts.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pages/AppMain.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "model/tournaments/UserData_Tournament.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "platform/ui/Button.h"
#include "ui/tournaments/TournamentMatchTableEfxManager.h"
#include "ui/tournaments/UITournamentMatchEntryFind.h"
#include "ui/tournaments/WinTournamentBattleRecordPopup.h"
#include "ui/tournaments/WinTournamentResultPopup.h"

REGISTER_SCENE_CLASS(WinTournamentMatchTable)

namespace {
constexpr const char *c_victory = "Logo_Tournament_Victory", *c_defeat = "Logo_Tournament_Defeat";

void TellIsShownAlready() {
  WinMsgBox::OpenMessage({.idMsg = "TOURNA00230", .buttonData = {eMsgBoxButton::OK}});
}
bool Fights(const UserData_TournamentMatch& match) {
  return match.MyUserNoIdx != 0;
}
}  // namespace

void WinTournamentMatchTable::OnEnable() {
  WinPageBase::OnEnable();
  SetText(m_txtRemainTime, "");
  UserData_Tournament::AddListenerUpdateTimeEvent({this, &WinTournamentMatchTable::SetRemainTime});
}
void WinTournamentMatchTable::OnDisable() {
  UserData_Tournament::RemoveListenerUpdateTimeEvent({this, &WinTournamentMatchTable::SetRemainTime});
  WinPageBase::OnDisable();
}
void WinTournamentMatchTable::OnDestroy() {
  m_tournamentInfo = nullptr;
  m_lstTournamentMatch.clear();
  WinPageBase::OnDestroy();
}

// Only while decks are made ready and once all is decided. In between the bracket changes.
bool WinTournamentMatchTable::IsToBeSeen() const {
  if (!m_tournamentInfo) return false;
  const ETOURNAMENT_STATE state = m_tournamentInfo->State;
  return (state == ETOURNAMENT_STATE_READY || state == ETOURNAMNET_STATE_RESULT_MAINTAIN) &&
         TimeUtil::DateTimeToUnixTimestamp() < m_tournamentInfo->TargetTime;
}

void WinTournamentMatchTable::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  m_tournamentInfo = UserData_Tournament::CurTournamentInfo();
  if (!IsToBeSeen()) return Close(false);
  Refresh();
  const int step = m_tournamentInfo->CurrentStep;
  m_tournamentMatchEntryFind->Init(m_tournamentInfo->UID, m_tournamentInfo->MaxStep, step);
  m_tournamentMatchEntryFind->SetData(step, m_tournamentInfo->CurMatchEntryOrder);
  WinPageBase::onSetOpenArgs(args, bOnRestorePage);
}
void WinTournamentMatchTable::onRestoreFocus() {
  SetStateText();
  SetButtonState();
  WinPageBase::onRestoreFocus();
}
void WinTournamentMatchTable::onClosed() {
  m_tournamentMatchEfxManager->ReleaseData();
  WinPageBase::onClosed();
}

// ---- What is shown.

void WinTournamentMatchTable::Refresh() {
  if (!m_tournamentInfo) return;
  const UserData_TournamentInfo& tournament = *m_tournamentInfo;
  m_lstTournamentMatch = tournament.ListTournamentMatch_Display();
  const TournamentBlock block = m_tournamentGroup->SetMatchData(m_lstTournamentMatch, tournament.State);
  const bool isFinalBracket = block.IsFinalBracket();
  m_backgroundImage->SetTexture(isFinalBracket ? 1 : 0);
  SetActive(m_finalMatchObject, isFinalBracket);
  ShowData(m_tournamentMatchInfo, tournament.CurrJoinUserCount, tournament.LastMyStep,
           tournament.State == ETOURNAMNET_STATE_RESULT_MAINTAIN || tournament.ReadyState == ETOURNAMNET_LOSE,
           tournament.UserJoin);

  const bool isElsewhere = tournament.IsDiffrentCurMatchAndDisplayMatch();
  SetActive(m_objResetDisplayUI, isElsewhere && tournament.UserJoin);
  SetActive(m_objFinalMatchBtn, tournament.CurTournamentStep_display() > tournament.CurrentStep);
  if (!isElsewhere) FindMyMatch(block);
  SetHeadline(block);
  SetStateText();
  SetButtonState();
  if (tournament.WinLoseEffectShow) OpenBattleResultFlash();
  ShowData(m_tournamentMatchEfxManager, block);
}

// The one that he has come furthest with.
void WinTournamentMatchTable::FindMyMatch(const TournamentBlock& block) {
  UserData_TournamentInfo::MatchRef mine;
  const auto find = [&](const UserData_TournamentInfo::MatchList& matches) {
    for (const auto& match : matches)
      if (Fights(*match)) mine = match;
  };
  if (block.finalMatch) find({block.finalMatch});
  if (!mine) find(block.secondMatches);
  if (!mine) find(block.firstMatches);
  if (!mine) return;
  m_tournamentInfo->LastMyRound = mine->Round;
  m_tournamentInfo->CurMatchBattleOrder = mine->BattleOrder;
  m_tournamentInfo->CurMatchEntryOrder =
      mine->MyUserNoIdx == 1 ? mine->MatchUser_EntryOrder1 : mine->MatchUser_EntryOrder2;
}

void WinTournamentMatchTable::SetHeadline(const TournamentBlock& block) {
  const auto roundOf = [this](int step) { return m_tournamentInfo->MaxRound + 1 - RoundsLeftAtStep(step); };
  if (block.IsFinalBracket())
    m_txtAlarm->SetConvCode("TOURNA00204");
  else if (block.isFinishedGroup)
    m_txtAlarm->SetConvCode("TOURNA00203", {roundOf(block.maxStep), roundOf(block.minStep)});
  else
    m_txtAlarm->SetConvCode("WARBTLSEQ00006", {int{m_tournamentInfo->CurRound}});
}

void WinTournamentMatchTable::SetStateText() {
  if (m_tournamentInfo)
    SetText(m_txtRemainTime,
            Format("{0}\n{1}", MasterTable_TextBase::GetText(m_tournamentInfo->GetTournamentStateString()),
                   UserData_Tournament::GetRemainTimeString()));
}

void WinTournamentMatchTable::SetButtonState() {
  if (!m_tournamentInfo) return;
  const bool isJoined = m_tournamentInfo->UserJoin, hasLost = m_tournamentInfo->ReadyState == ETOURNAMNET_LOSE;
  const bool isReadyTime = m_tournamentInfo->State == ETOURNAMENT_STATE_READY;
  const bool canFight = isReadyTime && !hasLost;
  const bool isReady = m_tournamentInfo->ReadyState == ETOURNAMNET_READY;
  m_btnReady->Owner().SetActive(isJoined);
  m_btnReady->SetInteractable(canFight);
  SetActive(m_readyEffect, canFight);
  SetActive(m_imgGetReady, canFight && !isReady);
  SetActive(m_imgGetReadyOn, canFight && isReady);
  // Who only watches has neither won nor lost.
  m_imgResult->SetSprite(canFight || !isJoined ? "" : hasLost ? c_defeat : c_victory);
}

// ---- How the last battle went.

void WinTournamentMatchTable::OpenBattleResultFlash() {
  const bool hasLost = m_tournamentInfo->ReadyState == ETOURNAMNET_LOSE;
  UIBattleResultFlash::PlayAboveWindows(m_battleResultFlash, hasLost ? EGAME_RESULT_LOSE : EGAME_RESULT_WIN,
                                        {this, &WinTournamentMatchTable::OpenResultWindow});
}
void WinTournamentMatchTable::OpenResultWindow() {
  if (!m_tournamentInfo) return;
  m_tournamentInfo->WinLoseEffectShow = false;
  if (m_tournamentInfo->HasFinished)
    WindowManager::OpenWindow<WinTournamentResultPopup>(std::make_shared<WinTournamentResultPopupOpenParam>(
        m_tournamentInfo->LastMyStep, m_tournamentInfo->ReadyState));
}

// ---- Looking around.

void WinTournamentMatchTable::OnClick_Attacker(int64_t userNo) {
  if (m_tournamentInfo)
    NetManager_GS::Send_Req_Tournament_Battle_Record(
        {.lTournamentUID = m_tournamentInfo->UID, .lTargetUserNo = userNo});
}
void WinTournamentMatchTable::OnClickMyRecord() {
  OnClick_Attacker(UserData_Account::userNo());
}
void WinTournamentMatchTable::OnClick_DeckSetting() {
  if (m_tournamentInfo)
    UserData_Tournament::Send_Req_Tournament_Battle_Popup(m_tournamentInfo->UID, m_tournamentInfo->LastMyRound,
                                                          m_tournamentInfo->CurMatchBattleOrder);
}
void WinTournamentMatchTable::OnClickBackMyBlock() {
  if (!m_tournamentInfo) return;
  m_tournamentInfo->ResetMatchTableUI();
  ShowData(m_tournamentMatchEntryFind, m_tournamentInfo->LastMyStep, m_tournamentInfo->CurMatchEntryOrder);
  Refresh();
}

void WinTournamentMatchTable::Send_Req_Tournament_Find_Entry(int64_t tournamentUID, int tournamentStep,
                                                             int entryOrder) {
  const bool isShown = std::ranges::any_of(m_lstTournamentMatch, [&](const auto& match) {
    return match->BattleTournamentStep == tournamentStep &&
           (match->MatchUser_EntryOrder1 == entryOrder || match->MatchUser_EntryOrder2 == entryOrder);
  });
  if (isShown) return TellIsShownAlready();
  NetManager_GS::Send_Req_Tournament_Find_Entry(
      {.lTournamentUID = tournamentUID, .iTournamentStep = tournamentStep, .iEntryOrder = entryOrder});
}
void WinTournamentMatchTable::Send_Req_Tournament_TopRound_Move() {
  if (!m_tournamentInfo) return;
  const int step = std::max(m_tournamentInfo->CurrentStep, 2);
  if (std::ranges::any_of(m_lstTournamentMatch,
                          [step](const auto& match) { return match->BattleTournamentStep == step; }))
    return TellIsShownAlready();
  NetManager_GS::Send_Req_Tournament_TopRound_Move({.lTournamentUID = m_tournamentInfo->UID});
}
void WinTournamentMatchTable::Recv_Rpy_Tournament_TopRound_Move(int32_t entryOrder) {
  Refresh();
  if (m_tournamentInfo) m_tournamentMatchEntryFind->SetData(m_tournamentInfo->CurTournamentStep_display(), entryOrder);
}

void WinTournamentMatchTable::Recv_Rpy_Tournament_Battle_Record(const Rpy_Tournament_Battle_Record& reply) {
  if (reply.lst_battle_record.empty())
    WinMsgBox::OpenMessage({.idMsg = "NETMSG_00199", .buttonData = {eMsgBoxButton::OK}});
  else
    WindowManager::OpenWindow<WinTournamentBattleRecordPopup>();
}
void WinTournamentMatchTable::StartBattleReplay() {
  AppMain::ChangePage(ClassInfo::Find("PageInGame"), true, {});
}
