#pragma once

#include <string>

#include "framework/windows/WinKinds.h"

// News of the game, and help from those who make it.
class WinMenuPopup : public WinPopupBase {
 public:
  void OnClickNotice();
  void OnClickHelpCenter();

 private:
  std::string AddressOf(const std::string& page) const;

  std::string m_webHost;                     // "https://game.example"
  std::string m_noticeURL, m_helpCenterURL;  // whole addresses; empty for the list of all notices
  SCENE_FIELDS(WinPopupBase, m_webHost, m_noticeURL, m_helpCenterURL)
  SCENE_HANDLERS(OnClickNotice, OnClickHelpCenter)
};
