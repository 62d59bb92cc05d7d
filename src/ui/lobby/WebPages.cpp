#include "ui/lobby/WebPages.h"

#include "app/guide/HelpWindows.h"
#include "framework/windows/NamedWindows.h"
#include "platform/device/Device.h"

WinBase* OpenWebPage(const std::string& url, const std::string& title, Action onClosed) {
  const auto page = std::make_shared<WinWebViewOpenParam>(url);
  page->title = title;
  page->closeEvent = onClosed;
  if (WinBase* window = NamedWindows::Open("WinWebView", page)) return window;
  Device::Current().OpenAddress(url);
  onClosed();
  return nullptr;
}
