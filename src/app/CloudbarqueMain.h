#pragma once

#include <memory>
#include <string>

#include "data/CBDefine.h"
#include "framework/pages/AppMain.h"

class UIPermissionPopup;
class UserData_Card;
class UserData_MyCard;
struct MasterData_Item;

// The game's main controller, alive from the first frame to the last. What it offers to the pages and windows works
// from anywhere, and does nothing while there is none.
class CloudbarqueMain : public AppMain {
 public:
  CloudbarqueMain();
  ~CloudbarqueMain() override;

  static void PreloadMasterTables();  // what is said and heard before the patch
  static void GameQuit();

  // The screen's sleep and the device's vibration, as the player wants them.
  static void InitSleepModeSettings();
  static bool GetSleepModeSettings();
  static void ChangeSleepModeUse(bool bUseAutoSleep);
  static void InitVibrationModeSettings();
  static bool GetVibrationModeSettings();
  static void ChangeVibrationModeUse(bool bUseVibration);
  static void Vibrate();

  // Asks a player who has something to be happy about, once, and goes on.
  static void OpenReviewMsgBox(Action fnNext = {});

  // Signing in, with the wait screen until the answer has come.
  static void ShowNetIndicator();
  static void HideNetIndicator();
  static void SendMemberCheck(const std::string& memberID, uint8_t memberType);
  static void Send_Req_GS_Login();

  // All that the player owns is on its way, from the login until the list of stages has been taken in.
  static bool isSettingUserDataList();

  // Leads to windows that whoever calls doesn't know.
  static void OpenWindow(CBDefine::ELINK link);
  static void OpenWinCardInfo(int cardPID, bool isRewardCard);
  static void OpenWinCardInfo(const std::shared_ptr<UserData_Card>& card, bool bCheckNewSkillEffect,
                              Action fnRefreshNewMark, bool isRewardCard);
  static void OpenWinItemInfo(int itemPID);
  static void OpenWinItemInfo(const MasterData_Item* item);
  static void Send_Req_Arena_Info();
  static void Send_Req_Card_LockToggle(const std::shared_ptr<UserData_MyCard>& card);

  void OnApplicationPause(bool isPaused) override;
  void OnQuit() override;
  void OnDestroy() override;

 protected:
  void Pre_Init() override;
  void onAwake() override;
  void onStartLoadMasterTableAll() override;
  void doLogOut(bool bLogOutByUser) override;
  std::string GetMarketPathString() const override;
  void playValidBGM() override;

 private:
  struct Answers;  // to those below, for as long as the game runs

  static CloudbarqueMain* Self() { return dynamic_cast<CloudbarqueMain*>(instance()); }
  void CreateServices();
  static void KeepWhatHeLeaves();
  void ApplySleepMode() const;

  Ref<UIPermissionPopup> m_uiPermissionPopup;  // where the device's storage is the player's to give
  bool m_useAutoSleepMode = false, m_useVibrationMode = true;
  RoutineHandle m_waitSendServerTimeSync;
  std::unique_ptr<Answers> m_answers;
  SCENE_FIELDS(AppMain, m_uiPermissionPopup)
};
