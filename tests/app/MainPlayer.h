#pragma once

#include <string>
#include <vector>

#include "framework/pages/LoadingManager.h"
#include "model/account/UserData_Account.h"
#include "support/GamePlayer.h"

// One who is signed in, and plays with the main controller and all tables. The game has no windows but those that the
// test names; they are empty unless it says more.
class MainPlayer : public GamePlayer {
 public:
  explicit MainPlayer(const std::vector<std::string>& windows = {}, Files files = {})
      : GamePlayer(WithWindows(windows, std::move(files)), "<CloudbarqueMain appDataPath='config/game'/>") {
    Load();
    AppMain::ReloadAppDataAndLoadMasterTableAll();
    Load();
    UserData_Account::Create("guest");
    UserData_Account::CreateIncludeTableData();
    Load();
  }

 private:
  void Load() {
    LoadingManager::BackGroundLoadingStart();
    while (!LoadingManager::IsLoadingQueueEmpty()) Step();
    Step(3);
  }

  static Files WithWindows(const std::vector<std::string>& windows, Files files) {
    std::string list = "<objectData guid='Message' path='window/message' type='WinMsgBox'/>";
    for (const std::string& window : windows) {
      list += "<objectData guid='" + window + "' path='window/" + window + "' type='" + window + "'/>";
      files.try_emplace("window/" + window + ".xml", "<" + window + "/>");
    }
    files["config/windows.xml"] =
        "<AppDataWindow>" + list + "<toastMsg guid='Toast' path='overlay/toast'/></AppDataWindow>";
    return files;
  }
};
