#include "ui/lobby/WinLobbyTop.h"

#include "app/notices/AlarmManager.h"
#include "data/CBDefine.h"
#include "data/NavigationTable.h"
#include "framework/windows/UIManager.h"
#include "model/content/UserData_Attendance.h"
#include "model/content/UserData_ChestGroup.h"
#include "model/war/UserData_War.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/Common.h"
#include "ui/lobby/UIContentsInfo.h"
#include "ui/lobby/UILobbyMenuContents.h"
#include "ui/lobby/UILobbyNpc.h"
#include "ui/lobby/UIUserMoneyInfo.h"

REGISTER_SCENE_CLASS(WinLobbyTop)

using eOpenType = UILinkerLobbyTop::eOpenType;

void WinLobbyTop::Awake() {
  WinLobbyTopBase::Awake();
  m_answers = std::make_unique<Answers>();
}

void WinLobbyTop::OnDestroy() {
  m_answers.reset();
  WinLobbyTopBase::OnDestroy();
}

// It never comes to the top by itself: it belongs to the window that asks for it.
void WinLobbyTop::onCreated() {
  WinLobbyTopBase::onCreated();
  m_ajdustCanvasDepthWhenActive = false;
}

bool WinLobbyTop::IsMenuContentActive() {
  return instance() && instance()->m_lobbyMenu && instance()->m_lobbyMenu->IsShown();
}

void WinLobbyTop::ChangeTitle(const std::string& sprName, const std::string& idTitle) {
  if (instance() && instance()->m_contentsInfo) instance()->m_contentsInfo->SetTitle(sprName, idTitle);
}

void WinLobbyTop::RestoreTitle() {
  if (const auto linker = instance() ? instance()->m_lastLobbyTopLinker : nullptr)
    ChangeTitle(linker->titleSpriteName, linker->idTitle);
}

void WinLobbyTop::SetChestGroupData(const std::shared_ptr<UserData_ChestGroup>& group) {
  m_moneyInfo->SetChestGroupData(group);
  const auto logo = group ? group->logoImg() : nullptr;
  logo ? m_contentsInfo->SetTitle(logo, {}) : RestoreTitle();
}

void WinLobbyTop::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinLobbyTopBase::onSetOpenArgs(args, bOnRestorePage);
  const auto* opened = dynamic_cast<const WinLobbyTopOpenParam*>(args.get());
  m_lastLobbyTopLinker = opened ? opened->lobbyTopLinker : nullptr;
  WinBase* owner = opened ? opened->winOwner.Get() : nullptr;
  ShowNewUserButton(UserData_Attendance::IsRecvData() && UserData_Attendance::IsNewUser());

  m_curOpenType = m_lastLobbyTopLinker ? m_lastLobbyTopLinker->openType() : eOpenType::NoChange;
  // Lessons that begin in the lobby don't do so while it lies over another window.
  winTag = static_cast<int>(IsLobbyMain() ? EWINDOW_TAG::LOBBY : EWINDOW_TAG::NONE);
  if (m_curOpenType != eOpenType::NoChange) Show(*m_lastLobbyTopLinker, owner);
  SetOverWindow(owner, true);
}

void WinLobbyTop::Show(const UILinkerLobbyTop& linker, const WinBase* owner) {
  const bool isLobbyMain = m_curOpenType == eOpenType::LobbyMain;
  const bool isMoneyOnly = m_curOpenType == eOpenType::MoneyOnly;
  SetActive(m_objBackground, !isMoneyOnly);
  m_contentsInfo->OnOpenLobbyTop(&linker, owner);
  m_moneyInfo->OnOpenLobbyTop(&linker);
  m_lobbyMenu->OnOpenLobbyTop(&linker, isLobbyMain, !isMoneyOnly);
  const bool isChatInBar = m_curOpenType == eOpenType::ChatContents;  // windows reach into its corner
  SetActive(m_objChatRoot, isLobbyMain || isChatInBar);
  for (size_t i = 0; i < m_chatSigns.size(); ++i)
    m_chatSigns[i]->SetParent((isChatInBar ? m_chatPlaces : m_chatCorners)[i].Get());
  SetActive(m_objLobbyMainList, isLobbyMain);
  if (isLobbyMain) {
    m_lobbyNpc->RefreshNpcImage();
    if (UserData_Attendance::IsRecvData()) NetManager_GS::Send_Rpy_C2S_Sync();
    AskAboutWar();
  }
  SetActive(m_btnCheat, !isMoneyOnly && CBDefine::isEnableCheat());
}

// While he is at war it says so here, and the list tells for how long.
void WinLobbyTop::AskAboutWar() {
  const bool isAtWar =
      AlarmManager::GetAlarm(EALARM_WAR_PLAYING) || AlarmManager::GetAlarm(EALARM_WAR_COUNTING_RESULTS);
  if (isAtWar && IsLobbyMain()) NetManager_GS::Send_Req_War_List();
}
void WinLobbyTop::Recv_Rpy_War_List() {
  if (instance()) instance()->m_nextWarState.Await(UserData_War::StateEnds(), {instance(), &WinLobbyTop::AskAboutWar});
}

void WinLobbyTop::ShowNewUserButton(bool bShow) {
  m_newUserAttendance->ShowButton(bShow);
}

bool WinLobbyTop::OnBackKey() {
  if (!activeInHierarchy()) return false;
  return m_lobbyMenu->OnBackKey() || m_winChat->OnBackKey();
}

void WinLobbyTop::OnBottomTweenPlayStartEvent() {
  UIManager::SetEnableTouchUI(*this, false);
}

void WinLobbyTop::OnBottomTweenPlayDoneEvent(bool isCanceled) {
  if (!isCanceled) doCheckLobbyEvent();
  UIManager::SetEnableTouchUI(*this, true);
}
