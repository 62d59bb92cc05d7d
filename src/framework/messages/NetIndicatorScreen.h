#pragma once

#include <map>

#include "framework/base/BehaviourExSingleton.h"

// Turns round while something is awaited from a server, and covers the game: nobody can ask twice. Only a message comes
// first; whoever has answered it waits on. Every wait has an id: that of the request, or one of these. Who waits holds
// a WaitScreen.
class NetIndicatorScreen : public BehaviourExSingleton<NetIndicatorScreen> {
 public:
  static constexpr int c_NetIndicatorID_WaitLoginDone = 2147483647;
  static constexpr int c_NetIndicatorID_WaitWindowOpen = 2147483646;
  static constexpr int c_NetIndicatorID_WaitLoadInGameTutorial = 2147483645;
  static constexpr int c_NetIndicatorID_WaitCalcBattlePlayData = 2147483644;
  static constexpr int c_NetIndicatorID_ToolBattleTest = 2147483643;
  static constexpr int c_NetIndicatorID_TestBattle = 2147483642;
  static constexpr int c_NetIndicatorID_Navigation = 2147483641;
  static constexpr int c_NetIndicatorID_PlatformAuthentication = 2147483640;
  static constexpr int c_NetIndicatorID_DownloadBanner = 2147483638;
  static constexpr int c_NetIndicatorID_WaitOpenWindows = 2147483637;
  static constexpr int c_NetIndicatorID_WaitLink = 2147483636;

  // Shown until every id has been closed as often as opened.
  static void Open(int iRmiID);
  static void Close(int iRmiID);
  static void ForceClose();  // the player begins anew, and nobody waits for anything
  static void OnMessage();   // one has come or gone
  static void ValidateNetIndicatorScreen();

 private:
  void ShowWhileWaiting();

  std::map<int, int> m_reqPacketRmiID;  // how often each id is open
  SCENE_FIELDS(BehaviourExSingleton<NetIndicatorScreen>)
};
