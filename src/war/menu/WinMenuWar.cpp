/*
 * Runs the page of all wars around one request, the war list. Each refresh of the page sends it,
 * and the reply picks a tab, plans the next request for when a state ends, and refreshes the panel
 * in view. The static methods look up the open window, so callers need no reference to it.
 */
#include "war/menu/WinMenuWar.h"

#include "framework/base/Parts.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/WindowManager.h"
#include "model/war/UserData_War.h"
#include "net/messages/NetManager_GS.h"
#include "platform/ui/Toggle.h"
#include "war/map/WarWindows.h"
#include "war/menu/UIMenuCountryWar.h"
#include "war/menu/UIMenuWarInfo.h"
#include "war/menu/UIMenuWarList.h"

REGISTER_SCENE_CLASS(WinMenuWar)

void WinMenuWar::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPageBase::onSetOpenArgs(args, bOnRestorePage);
  // Lets the first list after this opening choose the tab. Later lists leave the player's tab
  // alone.
  m_initToggle = false;
}
void WinMenuWar::onRefresh() {
  WinPageBase::onRefresh();
  NetManager_GS::Send_Req_War_List();
}

void WinMenuWar::StopTime() {
  m_uiWarInfo->Release();
  // Otherwise the wait would still send a list request after the page has closed.
  m_nextState.Stop();
}
void WinMenuWar::onClosed() {
  StopTime();
  WinPageBase::onClosed();
}
void WinMenuWar::OnDestroy() {
  StopTime();
  WinPageBase::OnDestroy();
}

// ---- Tabs

void WinMenuWar::InitToggle() {
  if (auto* open = WindowManager::GetOpenedWindowAs<WinMenuWar>()) open->onInitToggle();
}

// The tab that the player has asked for, or else the kind of war that he was in last.
void WinMenuWar::onInitToggle() {
  const bool hasTeams = UserData_War::TeamWarInfoListCount() > 0,
             hasNations = UserData_War::CountryWarInfo() != nullptr;
  // The order must match ToggleType, because TurnOn uses that value as an index into the same
  // toggles.
  const bool isThere[] = {hasTeams, hasNations};
  for (size_t i = 0; i < std::min(m_toggles.size(), std::size(isThere)); ++i) m_toggles[i]->SetInteractable(isThere[i]);
  SetActive(m_btnCountryWar, !hasNations);

  const auto* asked = dynamic_cast<const WinMenuWarOpenParam*>(openArgs().get());
  // A wish counts only if both kinds of war are there. This way out leaves the remembered last war
  // as it was.
  if (asked && hasTeams && hasNations) return TurnOn(asked->toggleType);
  const bool wasInTeam = UserData_War::LastEntryWar() == WarDefine::WAR_TYPE::WAR_TYPE_TEAM_MATCH;
  // With both kinds there, a last war between teams opens the team tab and anything else the
  // nations. With one kind there, that one opens.
  if (hasTeams && (wasInTeam || !hasNations))
    TurnOn(ToggleType::TeamWar);
  else if (hasNations)
    TurnOn(ToggleType::Country);
  // The memory is good for one use. MAX isn't a team match, so the next choice between both kinds
  // falls to the nations unless a new entry is stored.
  UserData_War::SetLastEntryWar(WarDefine::WAR_TYPE::MAX);
}

void WinMenuWar::TurnOn(ToggleType tab) {
  const auto index = static_cast<size_t>(tab);
  if (index < m_toggles.size() && m_toggles[index]) m_toggles[index]->SetOn(true);
}

void WinMenuWar::OnClickDisableToggle() {
  WinMsgBox::OpenMessage({.idMsg = "NETMSG_00275", .buttonData = {{eMsgBoxButton::OK}}});
}

int64_t WinMenuWar::GetCurrentWarUID() {
  const auto* open = WindowManager::GetOpenedWindowAs<WinMenuWar>();
  if (!open) return -1;
  // Whichever panel is active in the scene tells which tab the player is on.
  if (open->m_uiWarList && open->m_uiWarList->activeInHierarchy()) return open->m_uiWarList->SelectedCellWarUID();
  if (open->m_uiCountryWar && open->m_uiCountryWar->activeInHierarchy()) return open->m_uiCountryWar->WarUID();
  return -1;
}

// ---- Replies

void WinMenuWar::Recv_Rpy_War_List() {
  if (eventTest) {
    BehaviourEx::SetActive(contents, false);
    NamedWindows::Open("WinWarBattleResultEvent", std::make_shared<WinWarBattleResultLogParam>());
    return;
  }
  // exchange gives back the old value, so this runs for the first reply only and marks it as done.
  if (!std::exchange(m_initToggle, true)) onInitToggle();
  m_nextState.Await(UserData_War::StateEnds(), [] { NetManager_GS::Send_Req_War_List(); });
  if (UserData_War::IsNotExistWar()) {
    ShowData(m_uiWarInfo, nullptr);
    WinMsgBox::OpenMessage({.idMsg = "WAR00122",
                            .buttonData = {{eMsgBoxButton::OK, Action(this, [this] { Close(false); })}},
                            .idxCancelButton = 0});
    return;
  }
  // A hidden country panel loses nothing by being left out, since it refreshes itself in OnEnable.
  if (m_uiWarList->activeInHierarchy()) m_uiWarList->Refresh();
  if (m_uiCountryWar->activeInHierarchy()) m_uiCountryWar->Refresh();
}

void WinMenuWar::Recv_Rpy_War_Finish_Result() {
  m_linkerWinWarResult->DoLink();
}

void WinMenuWar::Recv_Rpy_War_Nation_Match_Join_Check(uint8_t result) {
  m_uiWarInfo->Recv_Rpy_War_Nation_Match_Join_Check(result);
}
