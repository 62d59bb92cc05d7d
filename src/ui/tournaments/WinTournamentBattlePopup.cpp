/*
 * Shows one match of the current tournament and lets a player who is part of it choose a deck or
 * get ready. Opening works out which side is the player's, and from that which buttons appear. The
 * buttons lead through a question, or straight, to the deck window; once readiness is fixed they
 * only say so. The reply to getting ready then updates the player's deck and the button's text.
 */
#include "ui/tournaments/WinTournamentBattlePopup.h"

#include "app/open/ContestWindows.h"
#include "framework/base/Parts.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "model/tournaments/UserData_Tournament.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "platform/ui/Button.h"
#include "ui/tournaments/WinTournamentDeck.h"

REGISTER_SCENE_CLASS(WinTournamentBattlePopup)

namespace {
constexpr int c_finalStep = 2;

int StepOf(const UserData_TournamentInfo& tournament, int round) {
  // The final is step 2, and each round before it doubles that: with a MaxRound of 5, round 5
  // gives 2, round 4 gives 4 and round 1 gives 32. The mask keeps the shift between 0 and 31, as
  // C++ leaves a negative or wider one undefined.
  return c_finalStep << ((tournament.MaxRound - round) & 31);
}
}  // namespace

void WinTournamentBattlePopup::OnDestroy() {
  m_curTournamentInfo = nullptr;
  WinPopupBase::OnDestroy();
}

void WinTournamentBattlePopup::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  const auto* opened = dynamic_cast<const WinTournamentBattlePopupOpenParam*>(args.get());
  // Holding the tournament here keeps it alive while the window is open, even if another one
  // becomes current.
  m_curTournamentInfo = UserData_Tournament::CurTournamentInfo();
  // Without the right arguments or a tournament there is nothing to show, and the lines below
  // would read through null.
  if (!opened || !m_curTournamentInfo) return Close(false);
  const UserData_TournamentInfo& tournament = *m_curTournamentInfo;
  m_isGetReadyFix = tournament.GetReadyFix;
  SetText(m_title,
          MakeTitle(opened->m_round, opened->m_winState, opened->m_preAtk.iEntryOrder, opened->m_afterAtk.iEntryOrder));

  const int64_t me = UserData_Account::userNo();
  // Stays null for an onlooker, who then gets neither of the two ready buttons.
  m_myData = opened->m_preAtk.lUserNo == me     ? m_preAtkUser
             : opened->m_afterAtk.lUserNo == me ? m_afterAtkUser
                                                : Ref<UITournamentBattleUserInfo>();
  // Before the first battle, with nothing chosen yet, OnClickDeckReady skips its question.
  m_bFirstTime = m_myData && tournament.ReadyState == ETOURNAMENT_DO_NOT_READY && tournament.CurRound == 1;
  // Only the match of the step now being played can be prepared for, not a past or later one.
  const bool isToBeFought = m_myData && StepOf(tournament, opened->m_round) == tournament.CurrentStep;
  SetActive(m_btnReady, isToBeFought);
  SetActive(m_btnGetReady, isToBeFought && tournament.TabType == ETOURNAMENT_TYPE_USER);
  ShowReadiness();
  m_battleUID = opened->m_battleUID;
  SetActive(m_btnReplay, m_battleUID > 0);
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);

  // Both sides get this, as it decides whether the opponent's deck is covered.
  const bool isBeforeBattle = opened->m_round == tournament.CurRound;
  ShowData(m_preAtkUser, opened->m_preAtk, isBeforeBattle, opened->m_winState == ETOURNAMNET_WIN_USER1);
  ShowData(m_afterAtkUser, opened->m_afterAtk, isBeforeBattle, opened->m_winState == ETOURNAMNET_WIN_USER2);
}

std::string WinTournamentBattlePopup::MakeTitle(int round, ETOURNAMENT_WIN_STATE winState, int entry1,
                                                int entry2) const {
  const int step = StepOf(*m_curTournamentInfo, round);
  std::string title = step == c_finalStep       ? MasterTable_TextBase::GetText("TOURNA00052")
                      : step == 2 * c_finalStep ? MasterTable_TextBase::GetText("TOURNA00051")
                                                : MasterTable_TextBase::GetText("WARBTLSEQ00006", {round});
  // Marks a match without a winner whose round isn't the current one.
  if (round != m_curTournamentInfo->CurRound && winState == ETOURNAMENT_BEFORE_BATTLE)
    title += " " + MasterTable_TextBase::GetText("TOURNA00080");
  // The final has no part of the bracket to name.
  if (step <= c_finalStep) return title;
  const std::string part = UserData_Tournament::GetTournamentDepthID(step);
  // Orders 3 and 7 give both places with "vs" between them. If one order is 0, only the other's
  // place is added.
  if (entry1 != 0 && entry2 != 0) return title + Format(" {0}{1} vs {2}{3}", part, entry1, part, entry2);
  return title + Format(" {0}{1}", part, entry1 == 0 ? entry2 : entry1);
}

void WinTournamentBattlePopup::OnClickReplay() {
  if (m_curTournamentInfo)
    NetManager_GS::Send_Req_Tournament_Battle_Replay(
        {.lTournamentUID = m_curTournamentInfo->UID, .lBattleUID = m_battleUID});
}

// ---- Getting ready.

void WinTournamentBattlePopup::ShowReadiness() {
  const bool isReady = m_curTournamentInfo && m_curTournamentInfo->ReadyState == ETOURNAMNET_READY;
  SetConvCode(m_txtReady, isReady ? "TOURNAMENT_IS_READY" : "TOURNAMENT_CHOOSE_DECK");
}

bool WinTournamentBattlePopup::TellIsFixed() const {
  // Tells the player and returns the flag in one go, so that callers just stop on true.
  if (m_isGetReadyFix) WinMsgBox::OpenMessage({.idMsg = "TOURNA00224", .buttonData = {eMsgBoxButton::OK}});
  return m_isGetReadyFix;
}
void WinTournamentBattlePopup::OpenDeckWindow(bool isGetReady) {
  WindowManager::OpenWindow<WinTournamentDeck>(std::make_shared<WinTournamentDeckOpenParam>(isGetReady));
}
void WinTournamentBattlePopup::AskForDeckWindow(const char* question, const char* answer, bool isGetReady) {
  // The window opens only from the answer button. The flag is captured by value because the answer
  // can come after this call has returned.
  const Action open(this, [this, isGetReady] { OpenDeckWindow(isGetReady); });
  WinMsgBox::OpenMessage({.idMsg = question, .buttonData = {{answer, open}, eMsgBoxButton::Cancel}});
}

void WinTournamentBattlePopup::OnClickGetReady() {
  if (!TellIsFixed()) AskForDeckWindow("TOURNA00222", "TOURNA00223", true);
}
void WinTournamentBattlePopup::OnClickDeckReady() {
  if (TellIsFixed()) return;
  if (m_bFirstTime)
    OpenDeckWindow(false);
  else
    AskForDeckWindow("TOURNA00220", "TOURNA00221", false);
}

void WinTournamentBattlePopup::Recv_Rpy_Tournament_Ready(uint8_t idDeck) {
  // Getting ready may have fixed the choice, so the copy taken at opening is renewed before the
  // next tap checks it.
  if (m_curTournamentInfo) m_isGetReadyFix = m_curTournamentInfo->GetReadyFix;
  if (m_myData) m_myData->ChangeDeckData(idDeck);
  ShowReadiness();
}
