#include "ui/lobby/WinMenuPopup.h"

#include "platform/device/Device.h"
#include "ui/lobby/WebPages.h"

REGISTER_SCENE_CLASS(WinMenuPopup)

void WinMenuPopup::OnClickNotice() {
  OpenWebPage(m_noticeURL);
}

void WinMenuPopup::OnClickHelpCenter() {
  Device::Current().OpenAddress(m_helpCenterURL);
}
