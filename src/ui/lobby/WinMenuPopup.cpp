#include "ui/lobby/WinMenuPopup.h"

#include "platform/device/Device.h"
#include "ui/common/WinWebView.h"

REGISTER_SCENE_CLASS(WinMenuPopup)

std::string WinMenuPopup::AddressOf(const std::string& page) const {
  return page.empty() ? m_webHost + "/notice/index?page=1&category=all" : page;
}

void WinMenuPopup::OnClickNotice() {
  WinWebView::OpenWebView(AddressOf(m_noticeURL));
}

void WinMenuPopup::OnClickHelpCenter() {
  Device::Current().OpenAddress(AddressOf(m_helpCenterURL));
}
