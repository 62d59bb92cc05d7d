#pragma once

#include <memory>
#include <string>

#include "framework/base/BehaviourExSingleton.h"
#include "framework/base/OpenParam.h"
#include "framework/pages/MasterTableManager.h"
#include "framework/settings/AppData.h"
#include "framework/tutorial/Forward.h"

class NaviObject;

// The game itself: starts its services, changes pages, logs the player out. It stands in the first scene and stays to
// the end.
class AppMain : public BehaviourExSingleton<AppMain> {
 public:
  static void ChangePage(const std::string& guidPage, const std::string& pagePath, bool needLoadingScreen,
                         PageOpenArgs args = {});
  // Nothing for a page that the settings don't list.
  template <class T>
  static void ChangePage(bool needLoadingScreen, PageOpenArgs args = {}) {
    ChangePage(&T::StaticClass(), needLoadingScreen, std::move(args));
  }
  static void ChangePage(const ClassInfo* type, bool needLoadingScreen, PageOpenArgs args);

  // After a patch.
  static void ReloadAppDataAndLoadMasterTableAll();
  static void LoadSomeMasterTables(const MasterTableManager::ClassList& lstMasterTableType);

  static void DoLogOut(bool bLogOutByUser);
  static void GameQuit();
  static void PlayValidBGM();
  static void OpenToastMsg(const std::string& idMsg);
  static void OpenRollingMsg(const std::string& noticeMsg);
  static void OpenNetDisconnectedMsgBox(const std::string& idMsg, Action fnOK);
  static void QuitAppMsgBox();
  static void OpenAppUpdateMsgBox(Action fnMarketOpened = {});
  static NaviObject* InitScenarioPlayer(const ClassInfo* type);
  static void InitNaviFingerEfx();
  static void InitNaviArrowEfx();

  std::string GetAppQuitMessageText() const;
  std::string GetUpdateMessageText() const;
  void OpenMarket() const;

  void Awake() override;
  void OnDestroy() override;

 protected:
  // An override may ask the player for something first, and calls Init once when it may go on.
  virtual void Pre_Init() { Init(); }
  void Init();
  virtual void onAwake() {}  // all services are there, the first page isn't
  virtual void onStartLoadMasterTableAll() {}
  virtual void doLogOut(bool bLogOutByUser);
  virtual std::string GetMarketPathString() const { return {}; }
  virtual void QuitApp();
  virtual void playValidBGM();

 private:
  Routine CoChangePage(std::string guidPage, std::string pagePath, bool needLoadingScreen, PageOpenArgs args);
  bool LoadAppData();
  void OpenLogOutMsgBox();

  bool m_allowMultiTouch = false;
  bool m_checkDeviceRotation = false;
  bool m_useTargetFrameRate = false;
  int m_targetFrameRate = 60;
  std::string m_appDataPath;

  std::shared_ptr<AppData> m_appData;
  std::unique_ptr<MasterTableManager> m_mgrMasterTable;
  SCENE_FIELDS(BehaviourExSingleton<AppMain>, m_allowMultiTouch, m_checkDeviceRotation, m_useTargetFrameRate,
               m_targetFrameRate, m_appDataPath)
};
