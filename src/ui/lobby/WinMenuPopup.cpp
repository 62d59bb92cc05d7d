#include "ui/lobby/WinMenuPopup.h"

#include "platform/device/Device.h"
#include "ui/common/WinWebView.h"

REGISTER_SCENE_CLASS(WinMenuPopup)

void WinMenuPopup::OnClickNotice() {
  WinWebView::OpenWebView(m_noticeURL);
}

void WinMenuPopup::OnClickHelpCenter() {
  Device::Current().OpenAddress(m_helpCenterURL);
}
