#pragma once

#include <functional>
#include <string_view>
#include <type_traits>

#include "app/story/UIScenarioPlayer.h"
#include "framework/messages/LogOutMsgScreen.h"
#include "framework/messages/NetIndicatorScreen.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pages/AppMain.h"
#include "framework/pages/LoadingScreen.h"

// What a window or a page needs to show anything: makes what the player must have by then, and may return what it is
// opened with.
struct WindowNeed {
  template <class Prepare>
  WindowNeed(std::string_view name, Prepare prepare, double seconds = 1.2)
      : name(name),
        prepare([prepare]() -> OpenArgs {
          if constexpr (!std::is_void_v<decltype(prepare())>) return prepare();
          prepare();
          return nullptr;
        }),
        seconds(seconds) {}

  std::string_view name;  // in windows.xml or pages.xml
  std::function<OpenArgs()> prepare;
  double seconds;  // until everything stands still
};

inline OpenArgs Message(MsgBoxData data) {
  return std::make_shared<WinMsgBoxOpenParam>(std::move(data));
}

// Whatever needs nothing has no line here; whatever can look quite different has several.
inline const WindowNeed c_windowNeeds[] = {
    {"Message",
     [] {
       using enum eMsgBoxButton;
       return Message({.idMsg = "MSG00001", .buttonData = {{Yes}, {No}}, .idxSpecialButton = 0});
     }},
    {"Message",
     [] {
       using enum eMsgBoxButton;
       return Message({.idMsg = "NETMSG_00195", .buttonData = {{Update}, {Quit}, {Login}}, .isErrorMsg = true});
     }},

    // These aren't windows, and show themselves.
    {"Toast", [] { AppMain::OpenToastMsg("NETMSG_00332"); }, 0.5},
    {"News", [] { AppMain::OpenRollingMsg("Fair winds"); }, 9},  // half its way
    {"Wait", [] { NetIndicatorScreen::Open(1); }},
    {"LogOut", [] { LogOutMsgScreen::Open(); }},
    {"Story", [] { UIScenarioPlayer::OpenScenarioPlayer("00000001", false); }, 4},
    {"Loading",
     [] {
       LoadingScreenMgr::OnLoadingStart({.needLoadingScreen = true});
       LoadingScreenMgr::GetLoadingSlider()->SetLoadingValue(1, "");
     }},
};
