#pragma once

#include <memory>
#include <string>
#include <vector>

#include "app/LobbyContext.h"
#include "framework/base/BehaviourExSingleton.h"
#include "framework/base/FirstMoment.h"
#include "framework/windows/WinKinds.h"
#include "ui/common/UILinkerLobbyTop.h"
#include "ui/lobby/Forward.h"

class UserData_ChestGroup;
using WinLobbyTopBase = BehaviourExSingleton<class WinLobbyTop, WinSubBase>;

// The lobby: menu, purse, and somebody who greets. It lies right above the window in front, which says how much of it
// stays on the screen.
//
// What waits for the player when he comes in is shown one after another: whatever closes calls CheckLobbyEvent, and the
// next one opens.
class WinLobbyTop : public WinLobbyTopBase {
 public:
  // These do nothing without a lobby.
  static bool IsExist() { return instance() != nullptr; }
  static bool IsMenuContentActive();
  static bool IsLobbyMain() {
    return instance() && instance()->m_curOpenType == UILinkerLobbyTop::eOpenType::LobbyMain;
  }
  static void ChangeTitle(const std::string& sprName, const std::string& idTitle);
  static void RestoreTitle();
  static void CheckLobbyEvent();
  static void Recv_Rpy_War_List();

  // The summons that the player looks at, or null: he reads their name, and what he can pay with.
  void SetChestGroupData(const std::shared_ptr<UserData_ChestGroup>& group);

  // The menu slides in.
  void OnBottomTweenPlayStartEvent();
  void OnBottomTweenPlayDoneEvent(bool isCanceled);

  bool OnBackKey() override;
  void Awake() override;
  void OnDestroy() override;

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  // What rooms below ask of the lobby.
  struct Answers final : LobbyContext {
    bool IsOpen() const override { return WinLobbyTop::IsExist(); }
    bool IsLobbyMain() const override { return WinLobbyTop::IsLobbyMain(); }
    void CheckLobbyEvent() override { WinLobbyTop::CheckLobbyEvent(); }
    void Recv_Rpy_War_List() override { WinLobbyTop::Recv_Rpy_War_List(); }
  };

  void Show(const UILinkerLobbyTop& linker, const WinBase* owner);
  void AskAboutWar();
  void ShowNewUserButton(bool bShow);

  void doCheckLobbyEvent();
  bool OpenNextEvent();
  bool OpenWarRankUp();
  bool OpenEvent(const char* window);
  bool IsShowingEvent() const;
  static bool IsOpenedPanelMission();
  Routine co_WaitUserDataSettingDone();

  Ref<SceneObject> m_objBackground;
  Ref<UIContentsInfo> m_contentsInfo;
  Ref<UIUserMoneyInfo> m_moneyInfo;
  Ref<UILobbyMenuContents> m_lobbyMenu;
  Ref<SceneObject> m_objChatRoot;
  // Its button and its news, with their places in the lobby and in the bar of other windows.
  std::vector<Ref<SceneObject>> m_chatSigns, m_chatCorners, m_chatPlaces;
  Ref<WinBase> m_winChat;
  std::vector<Ref<SceneObject>> m_objLobbyMainList;
  Ref<UILobbyNpc> m_lobbyNpc;
  Ref<UILobby7DayAttendanceButton> m_newUserAttendance;
  Ref<SceneObject> m_btnCheat;

  UILinkerLobbyTop::eOpenType m_curOpenType = UILinkerLobbyTop::eOpenType::NoChange;
  Ref<UILinkerLobbyTop> m_lastLobbyTopLinker;
  std::unique_ptr<Answers> m_answers;
  Ref<WinBase> m_winEvent;  // what was shown last of all that waits
  RoutineHandle m_waiting;
  FirstMoment m_nextWarState;
  SCENE_FIELDS(WinLobbyTopBase, m_objBackground, m_contentsInfo, m_moneyInfo, m_lobbyMenu, m_objChatRoot, m_chatSigns,
               m_chatCorners, m_chatPlaces, m_winChat, m_objLobbyMainList, m_lobbyNpc, m_newUserAttendance, m_btnCheat)
  SCENE_HANDLERS(OnBottomTweenPlayStartEvent, OnBottomTweenPlayDoneEvent)
};
