#include "app/guide/NavigationSystem.h"

#include <algorithm>

#include "app/story/UIScenarioPlayer.h"
#include "framework/messages/NetIndicatorScreen.h"
#include "framework/tutorial/DialogManager.h"
#include "framework/tutorial/VTTag.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Login.h"

namespace {
using enum MasterTable_Navigation::NAVI_PID;
using Account = UserData_Account;

constexpr auto c_none = static_cast<int>(EWINDOW_TAG::NONE);
constexpr int c_conditionTurn = 3;  // a step in a battle waits for its turn, not for a result

enum eEndTiming { eEndTiming_Close, eEndTiming_Start, eEndTiming_Step };

bool Is(const MasterData_Navigation& navi, MasterTable_Navigation::NAVI_PID pid) {
  return navi.PID == static_cast<int>(pid);
}

// The server hears of those for a new account from the page that makes it.
void Report(const MasterData_Navigation* navi) {
  if (navi && navi->PID > static_cast<int>(TUTO_SELECT_CARD_PACK))
    NetManager_GS::Send_Req_Navigation_Complete({.byNavigationPID = static_cast<uint8_t>(navi->PID)});
}

// Of those that are still to come. What can't be played holds up nobody.
const MasterData_Navigation* FindNext() {
  for (const int pid : Account::GetListNaviPID())
    if (const auto* navi = MasterTable_Navigation::GetData(pid); navi && !navi->lstNavigationData.empty()) return navi;
  return nullptr;
}

bool IsReadyFor(const MasterData_Navigation& navi) {
  return navi.eConditionType != MasterData_Navigation::ECONDITION_TYPE::MORE_LEVEL ||
         Account::barqueLevel() >= navi.conditionValue;
}
}  // namespace

bool NavigationSystem::isPlayingNavi() const {
  return Account::HasCurrentNaviData();
}

int NavigationSystem::currnetNaviPID() const {
  const MasterData_Navigation* navi = Account::GetCurrentNaviData();
  return navi ? navi->PID : -1;
}

int NavigationSystem::currentNaviStep() const {
  return Account::GetCurrentNaviStep();
}

void NavigationSystem::StartTutorial(int eMakeAccountStep, Action onStepNaviEvent, Action onFinishNaviEvent) {
  m_uiTag = c_none;
  if (eMakeAccountStep >= static_cast<int>(TUTO_NICKNAME_MAKE) &&
      eMakeAccountStep <= static_cast<int>(TUTO_SELECT_CARD_PACK))
    Account::SetNaviData(eMakeAccountStep);
  m_onStepNaviDirectEvent.RemoveAll();
  m_onStepNaviDirectEvent.Add(std::move(onStepNaviEvent));
  SetFinishNaviEvent(std::move(onFinishNaviEvent));
  if (!StartNavigation()) CloseNavigation();
}

bool NavigationSystem::StartNavigation() {
  m_isPausing = m_isAway = false;  // somebody may have left in the middle of another one
  const MasterData_Navigation* navi = Account::GetCurrentNaviData();
  if (navi && navi->endTiming == eEndTiming_Start) Report(navi);
  return PlayStep();
}

bool NavigationSystem::ObserveChangeWindow(int winTag) {
  if (m_ignoreWindowOpenEvent) return false;
  const bool isBack = winTag == m_uiTag;
  const bool isOver = isPlayingNavi() && !Account::PeekNavigationStepQueue();
  if (isOver && !(IsPointing() && (isBack || winTag == c_none))) CloseNavigation();
  if (HasStrayed(winTag)) LetGo();
  if (winTag == c_none || UIScenarioPlayer::isPlayingScenario()) return false;
  m_uiTag = winTag;
  if (!isPlayingNavi()) return CheckStartNaviEvent();
  if (isBack && IsPointing()) return false;  // he still has to press what it points at
  return CheckCurNaviEvent();
}

bool NavigationSystem::IsPointing() const {
  return m_currentFocusVTObject && m_currentFocusVTObject->activeInHierarchy();
}

// He had left the lesson's first window, and has come back to that or to the lobby, though the next step is elsewhere.
bool NavigationSystem::HasStrayed(int winTag) {
  constexpr auto c_lobby = static_cast<int>(EWINDOW_TAG::LOBBY);
  const MasterData_Navigation* navi = Account::GetCurrentNaviData();
  const int home = navi ? static_cast<int>(navi->locationType) : c_none;
  if (home == c_none) return false;
  const auto isHome = [home](const WinBase& win) { return win.winTag == home; };
  m_isAway |= home == c_lobby ? winTag > c_lobby : !WindowManager::FindVisibleWindow(isHome);
  const StepData* next = Account::PeekNavigationStepQueue();
  return m_isAway && (winTag == home || winTag == c_lobby) && next && next->locationType != winTag;
}

bool NavigationSystem::CheckWindowEvent(int uiTag) {
  return uiTag != c_none && ObserveChangeWindow(uiTag);
}

bool NavigationSystem::CheckStartNaviEvent() {
  const MasterData_Navigation* next = FindNext();
  if (!next) DisableNaviObject();
  if (!next || static_cast<int>(next->locationType) != m_uiTag || !IsReadyFor(*next)) return false;
  const StepData& first = next->lstNavigationData.front();
  if (first.eDirectType != EDIRECT_TYPE::PLAY_SCENARIO && !FindVTTag(first.pickingObjectPID)) return false;
  Account::SetNaviData(next->PID);
  DisableNaviObject();
  return StartNavigation();
}

bool NavigationSystem::CheckCurNaviEvent() {
  const StepData* next = Account::PeekNavigationStepQueue();
  if (!next || next->locationType != m_uiTag) return false;
  DisableNaviObject();
  return !m_isPausing && PlayStep();
}

void NavigationSystem::CheckNextNaviEvent() {
  if (m_isPausing || !isPlayingNavi()) return;
  const StepData* next = Account::PeekNavigationStepQueue();
  if (!next)
    CloseNavigation();
  else if (next->locationType == m_uiTag)
    PlayStep();
}

void NavigationSystem::CheckScenarioEvent() {
  const StepData* next = Account::PeekNavigationStepQueue();
  if (!m_isPausing && next && next->scenarioPID == m_playingScenarioPID &&
      next->conditionType == UIScenarioPlayer::currentStepIndex() + 1)
    PlayStep();
}

void NavigationSystem::CheckInGameEvent() {
  if (m_inGameBattleManager) CheckInGameEvent(m_inGameBattleManager->currTurn(), 0, -1);
}

bool NavigationSystem::CheckInGameEvent(int currTurn, int actCardPID, int resultIdx) {
  if (!isPlayingNavi()) return false;
  const StepData* next = Account::PeekNavigationStepQueue();
  if (!next) CloseNavigation();
  if (!next || next->locationType != c_inGame || next->inGameActCardPID != actCardPID) return false;
  const bool isOver = resultIdx >= 0;
  const bool isNow = !isOver && next->conditionType == c_conditionTurn ? next->inGameTurn == currTurn
                                                                       : next->conditionType == resultIdx;
  if (!isNow) return false;
  m_uiTag = isOver ? c_none : c_inGame;
  if (!m_isPausing) PlayStep();
  return true;
}

void NavigationSystem::ForceNextStep() {
  m_isPausing = false;
  PlayStep();
}

void NavigationSystem::PauseNavi() {
  m_isPausing = true;
  if (m_currentFocusVTObject) m_currentFocusVTObject->AddClickEvent({this, &NavigationSystem::DisableNaviObject});
}

void NavigationSystem::DisableNaviObject() {
  if (const Ref<VTObjectTag> focused = std::exchange(m_currentFocusVTObject, nullptr)) focused->SetNaviDisable();
  DialogManager::DisableFingerEfx(nullptr);
}

// Whatever the last step waited for has come.
void NavigationSystem::EndStep() {
  NetIndicatorScreen::Close(NetIndicatorScreen::c_NetIndicatorID_Navigation);
  m_onNextStepEvent.Raise();
  m_onNextStepEvent.RemoveAll();
}

// Everything is free again, and nothing counts as done. Whoever shows a step in his own way hears that there is none.
void NavigationSystem::LetGo() {
  m_onNaviStepEvent.Raise(0);
  Account::ReleaseNaviData();
  m_isPausing = false;
  DisableNaviObject();
  EndStep();
}

// Everything is free before anybody hears of it: he may begin the next one.
void NavigationSystem::CloseNavigation() {
  const MasterData_Navigation* navi = Account::GetCurrentNaviData();
  LetGo();
  m_onNaviStepEvent.RemoveAll();
  m_onStepNaviDirectEvent.RemoveAll();
  const Event<> finished = std::exchange(m_onFinishNavi, {});
  if (navi) {
    Account::RemoveNaviPID(navi->PID);
    if (navi->endTiming == eEndTiming_Close) Report(navi);
    if (Is(*navi, NAVI_COMPLETE_BEGINNER_GUIDE)) NamedWindows::Open("WinPanelMission");
  }
  finished.Raise();
}

void NavigationSystem::Release() {
  m_currentFocusVTObject = nullptr;
  NavigationSystemBase::Release();
}

void NavigationSystem::NotifyInGameManagerActive(IGuidedBattle& battle, bool isActive) {
  auto* system = dynamic_cast<NavigationSystem*>(instance());
  if (!system) return;
  if (isActive)
    system->m_inGameBattleManager = battle;
  else if (system->m_inGameBattleManager == &battle)
    system->m_inGameBattleManager = nullptr;
}

void NavigationSystem::Send_Req_Navigation_Complete() {
  Report(Account::GetCurrentNaviData());
}
