#pragma once

#include <string>

#include "framework/base/OpenParam.h"
#include "util/Delegate.h"

// A page of the web.
struct WinWebViewOpenParam : IWinOpenParam {
  explicit WinWebViewOpenParam(std::string url) : url(std::move(url)) {}

  std::string url;
  int width = 1248, height = 688;
  std::string title;  // a text's id
  Action closeEvent;
};

// The pages of a help entry.
struct WinTutorialPopupOpenParam : IWinOpenParam {
  explicit WinTutorialPopupOpenParam(int pidTutorialPopup) : pidTutorialPopup(pidTutorialPopup) {}

  int pidTutorialPopup;
};
