/*
 * Shows how one player has fared in a tournament: who he is, how far he came in this one and the
 * one before, and his battles as a list. The window takes the record that is already stored when
 * it opens, passes the battles to the list, and lets the record go on closing. Each cell keeps its
 * battle, so that taps can ask for the opponent's record or for the match itself.
 */
#include "ui/tournaments/WinTournamentBattleRecordPopup.h"

#include "framework/base/Parts.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UITextConverter.h"
#include "model/tournaments/UserData_Tournament.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Friend.h"
#include "platform/draw/Text.h"
#include "ui/tournaments/TournamentTexts.h"

REGISTER_SCENE_CLASS(UITournamentBattleRecordCell)
REGISTER_SCENE_CLASS(UITournamentBattleRecordList)
REGISTER_SCENE_CLASS(WinTournamentBattleRecordPopup)

namespace {
constexpr const char* c_amongSo = "BEST\n{0}";
constexpr int c_semifinal = 4, c_final = 2;

void TellNobodyWasThere() {
  WinMsgBox::OpenMessage({.idMsg = "TOURNA00232", .buttonData = {eMsgBoxButton::OK}});
}
}  // namespace

// ---- A battle.

void UITournamentBattleRecordCell::SetData(const TTournament_Battle_Record& record) {
  m_battleRecord = record;
  const int step = record.iTournamentStep;
  // The last two rounds have names of their own. Earlier ones show half the step, so 16 reads as
  // BEST and 8.
  SetText(m_textRound, step == c_semifinal ? MasterTable_TextBase::GetText("TOURNA00051")
                       : step == c_final   ? MasterTable_TextBase::GetText("TOURNA00052")
                                           : Format(c_amongSo, step / 2));
  SetActive(m_blockNormal, step != c_final);
  SetActive(m_blockFinal, step == c_final);
  const std::string part = UserData_Tournament::GetTournamentDepthID(step);
  SetText(m_block1, Format("{0}{1}", part, record.iMy_EntryOrder));
  SetText(m_block2, Format("{0}{1}", part, record.iBattleUser_EntryOrder));
  SetText(m_userName, record.strBattle_UserName.empty() ? "---" : record.strBattle_UserName);
  ShowResult();
}

void UITournamentBattleRecordCell::ShowResult() {
  const auto tournament = UserData_Tournament::CurTournamentInfo();
  // A battle of the step now being played has no result yet. Without a current tournament, every
  // battle counts as fought.
  const bool isNotFought = tournament && m_battleRecord.iTournamentStep == tournament->CurrentStep;
  // Any draw reason replaces the victory or defeat picture with a sign of its own.
  const bool isFree = !isNotFought && m_battleRecord.byDrawReason != 0;
  SetActive(m_resultEmpty, isNotFought);
  SetActive(m_resultEanredWin, isFree);
  // The picture must be cleared, since a cell may still hold the one of an earlier battle.
  if (isNotFought || isFree)
    m_resultImg->SetEmpty();
  else
    m_resultImg->SetSprite(m_battleRecord.byWin ? "Logo_Tournament_Victory" : "Logo_Tournament_Defeat");
}

void UITournamentBattleRecordCell::OnClickPlayReplay() {
  const auto tournament = UserData_Tournament::CurTournamentInfo();
  // Asks for the opponent's own record in this tournament, which this window can show in turn.
  // Without an opponent's number there is only a message.
  if (m_battleRecord.lBattle_UserNo < 1 || !tournament) return TellNobodyWasThere();
  NetManager_GS::Send_Req_Tournament_Battle_Record(
      {.lTournamentUID = tournament->UID, .lTargetUserNo = m_battleRecord.lBattle_UserNo});
}
void UITournamentBattleRecordCell::OnClickBlockInfo() {
  const auto tournament = UserData_Tournament::CurTournamentInfo();
  if (m_battleRecord.iBattleOrder < 1 || !tournament) return TellNobodyWasThere();
  // Turns the step back into a round, counted from the end: with a MaxRound of 5 and 3 rounds left
  // it is round 3, with 1 left it is 5.
  const int round = tournament->MaxRound - RoundsLeftAtStep(m_battleRecord.iTournamentStep) + 1;
  UserData_Tournament::Send_Req_Tournament_Battle_Popup(tournament->UID, static_cast<uint8_t>(round),
                                                        m_battleRecord.iBattleOrder);
}

// ---- All of them.

void UITournamentBattleRecordList::Awake() {
  SetEventFunction(m_scrollContent, ShowEntries<UITournamentBattleRecordCell>(this, m_lstBattleRecord));
}
void UITournamentBattleRecordList::SetUserRecordData(std::vector<TTournament_Battle_Record> battles) {
  // The list came by value, so sorting it leaves the order in the stored record as it was.
  m_lstBattleRecord = std::move(battles);
  // The smallest step comes first, so the latest rounds are on top: 2, 4, 8. Battles of the same
  // step keep the order they came in.
  std::ranges::stable_sort(m_lstBattleRecord, {}, &TTournament_Battle_Record::iTournamentStep);
  SetActive(m_emptyText, m_lstBattleRecord.empty());
  SetActive(true);
  // Comes last, because the cells are filled from the list, which must be complete and sorted by
  // then.
  SetDataCount(m_scrollContent, static_cast<int>(m_lstBattleRecord.size()), 0);
}

// ---- The window.

void WinTournamentBattleRecordPopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  m_tournamentRecordData = UserData_Tournament::GetTournamentRecordData();
  if (!m_tournamentRecordData) return;
  const UserData_TournamentRecord& record = *m_tournamentRecordData;
  // The country becomes a plain number in the picture's name: 7 gives CountryMark_7.
  SetSprite(m_countryMark, Format("CountryMark_{0}", int{record.Country}));
  SetText(m_userName, record.UserName);
  SetText(m_unionName, record.UnionName);
  m_battleRecordList->SetUserRecordData(record.ListBattleRecord);
  const auto howFar = [](int step) {
    // Step 0 has a text of its own and doesn't reach HowFar.
    return step == 0 ? MasterTable_TextBase::GetText("PROFILE00010") : TournamentTexts::HowFar(step, c_amongSo);
  };
  SetText(m_curRecord, howFar(record.CurTournament_LastStep));
  SetText(m_lastRecord, howFar(record.BeforeTournament_LastStep));
}
void WinTournamentBattleRecordPopup::onClosed() {
  // Drops this window's hold on the record before the stored one is released, so that closing
  // doesn't keep it alive.
  m_tournamentRecordData = nullptr;
  UserData_Tournament::ReleseRecordData();
  WinPopupBase::onClosed();
}
void WinTournamentBattleRecordPopup::OnClickProfileButton() {
  // A record without a user number has no profile to ask for.
  if (m_tournamentRecordData && m_tournamentRecordData->UserNo > 0)
    NetManager_GS::Send_Req_User_Profile({.lUserNo = m_tournamentRecordData->UserNo});
}
