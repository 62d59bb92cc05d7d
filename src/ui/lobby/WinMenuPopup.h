#pragma once

#include <string>

#include "framework/windows/WinKinds.h"

// News of the game, and help from those who make it.
class WinMenuPopup : public WinPopupBase {
 public:
  void OnClickNotice();
  void OnClickHelpCenter();

 private:
  std::string m_noticeURL, m_helpCenterURL;
  SCENE_FIELDS(WinPopupBase, m_noticeURL, m_helpCenterURL)
  SCENE_HANDLERS(OnClickNotice, OnClickHelpCenter)
};
