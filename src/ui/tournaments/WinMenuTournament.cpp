/*
 * Runs the page with the two tabs of tournaments. Choosing a tab stores it and requests the list,
 * and the reply is shown for the stored tab. A fresh opening starts with the official ones and
 * asks at once, while a restored page waits for the focus to ask. Other replies go on to the list
 * or its info panel.
 */
#include "ui/tournaments/WinMenuTournament.h"

#include "framework/windows/WindowManager.h"
#include "net/messages/NetManager_GS.h"
#include "platform/ui/Toggle.h"
#include "ui/tournaments/UITournamentInfo.h"
#include "ui/tournaments/UITournamentList.h"
#include "ui/tournaments/WinTournamentMatchTable.h"

REGISTER_SCENE_CLASS(WinMenuTournament)

void WinMenuTournament::onCreated() {
  WinMenuPageCloudbarqueBase::onCreated();
  const auto listen = [this](size_t tab, void (WinMenuTournament::*onToggle)(bool)) {
    // A page with fewer toggles, or an empty entry, is left without that listener.
    if (tab < m_modeToggles.size() && m_modeToggles[tab]) m_modeToggles[tab]->onValueChanged.Add(this, onToggle);
  };
  listen(0, &WinMenuTournament::OnClick_TournamnetOfficialTab);
  listen(1, &WinMenuTournament::OnClick_TournamnetUserTab);
}

void WinMenuTournament::OnClick_TournamnetOfficialTab(bool isOn) {
  // A toggle reports being switched off as well; only the one that goes on may ask.
  if (isOn) ChooseTab(ETOURNAMENT_TYPE_GM);
}
void WinMenuTournament::OnClick_TournamnetUserTab(bool isOn) {
  if (isOn) ChooseTab(ETOURNAMENT_TYPE_USER);
}
void WinMenuTournament::ChooseTab(ETOURNAMENT_TYPE tab) {
  // The request carries no tab, so it must be stored before the reply comes.
  m_currentTournamentTab = tab;
  NetManager_GS::Send_Req_Tournament_List();
}
void WinMenuTournament::AskForTab() {
  const auto tab = static_cast<size_t>(m_currentTournamentTab);
  Toggle* toggle = tab < m_modeToggles.size() ? m_modeToggles[tab].Get() : nullptr;
  // Switching on a toggle that is on already changes nothing and would ask for nothing, so the
  // request is sent directly. The same goes for a tab without a toggle.
  if (!toggle || toggle->IsOn())
    ChooseTab(m_currentTournamentTab);
  else
    toggle->SetOn(true);  // which asks, too
}

void WinMenuTournament::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinMenuPageCloudbarqueBase::onSetOpenArgs(args, bOnRestorePage);
  if (!bOnRestorePage) {
    if (!WindowManager::GetWindowIfLoaded<WinTournamentMatchTable>())
      WindowManager::PreloadWindow<WinTournamentMatchTable>(false);
    m_currentTournamentTab = ETOURNAMENT_TYPE_GM;
    return AskForTab();
  }
  m_requestTournamentPacket = true;
  m_tournamentList->AwaitOthers();
  const auto current = UserData_Tournament::CurTournamentInfo();
  // Goes back to the tab of the tournament that was looked at last; from ETOURNAMENT_TYPE_ROYAL_J
  // on, the types leave the tab as it is.
  if (current && current->Type < ETOURNAMENT_TYPE_ROYAL_J) m_currentTournamentTab = current->TabType;
}

void WinMenuTournament::onRestoreFocus() {
  if (m_requestTournamentPacket)
    AskForTab();
  else
    m_tournamentList->SetTournamentList(m_currentTournamentTab);  // some may have gone on meanwhile
  WinMenuPageCloudbarqueBase::onRestoreFocus();
}

bool WinMenuTournament::OnBackKey() {
  // The list comes first: if it returns false, the base class isn't asked.
  return m_tournamentList->OnBackKey() && WinMenuPageCloudbarqueBase::OnBackKey();
}

void WinMenuTournament::onClosed() {
  // The current tournament is shared with other windows and mustn't outlast this page.
  UserData_Tournament::SetCurrTournamentInfo(nullptr);
  m_tournamentList->onClosed();
  WinMenuPageCloudbarqueBase::onClosed();
}

void WinMenuTournament::Recv_Rpy_Tournament_List() {
  // A reply that arrives while the page is hidden is dropped.
  if (activeInHierarchy()) m_tournamentList->SetTournamentList(m_currentTournamentTab);
}
void WinMenuTournament::Recv_Rpy_Tournament_Join() {
  m_tournamentList->Refresh(false);
}
void WinMenuTournament::Recv_Rpy_Tournament_Simple_Info() {
  m_tournamentList->Refresh(true);
}
void WinMenuTournament::Recv_Rpy_Tournament_Info() {
  m_tournamentList->tournamentInfo()->Recv_Rpy_Tournament_Info();
}
void WinMenuTournament::Recv_Rpy_Tournament_Reward_Info() {
  m_tournamentList->tournamentInfo()->Recv_Rpy_Tournament_Reward_Info();
}
