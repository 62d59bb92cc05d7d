#include "ui/lobby/WebPages.h"

#include "app/guide/HelpWindows.h"
#include "framework/windows/NamedWindows.h"
#include "platform/device/Device.h"

void OpenWebPage(const std::string& url, const std::string& title, Action onClosed) {
  const auto page = std::make_shared<WinWebViewOpenParam>(url);
  page->title = title;
  page->closeEvent = onClosed;
  if (NamedWindows::Open("WinWebView", page)) return;
  Device::Current().OpenAddress(url);
  onClosed();
}
