/*
 * Finds the device in use and sends web pages to the browser; a direct request and the web view
 * both pass through OpenAddress, which checks the address before the virtual Browse sees it.
 */
#include "platform/device/Device.h"

#include <algorithm>

#include "util/LetterCase.h"

namespace {
// Shows a page in the browser, for machines without web pages of their own.
class BrowserView final : public WebView {
 public:
  void Load(std::string address) override {
    m_address = std::move(address);
    m_isShown = false;
    SetVisible(m_isVisible);
  }
  // An address opens once, as soon as the view is visible and has one; hiding and showing again
  // opens nothing until Load resets m_isShown.
  void SetVisible(bool isVisible) override {
    m_isVisible = isVisible;
    if (!isVisible || m_isShown || m_address.empty()) return;
    m_isShown = true;
    Device::Current().OpenAddress(m_address);
  }
  void SetMargins(int, int, int, int) override {}

 private:
  std::string m_address;
  bool m_isVisible = false;
  bool m_isShown = false;
};
}  // namespace

Device& Device::Current() {
  // The constructor of s_none enters itself as s_current, so the pointer below is set even before
  // another device was made.
  if (!s_current) static Device s_none;
  return *s_current;
}

bool Device::IsWebAddress(std::string_view address) {
  // Without the cast, bytes above 127 would be negative where char is signed, and so count as odd.
  const auto isOdd = [](char c) {
    return static_cast<unsigned char>(c) <= ' ' || c == '\x7F' || c == '"' || c == '\\';
  };
  const auto startsWith = [&](std::string_view scheme) {
    return address.size() > scheme.size() && EqualInAnyCase(address.substr(0, scheme.size()), scheme);
  };
  return (startsWith("http://") || startsWith("https://")) && std::ranges::none_of(address, isOdd);
}

bool Device::OpenAddress(const std::string& address) {
  const bool isGood = IsWebAddress(address);
  if (isGood) Browse(address);
  return isGood;
}

std::unique_ptr<WebView> Device::CreateWebView() {
  return std::make_unique<BrowserView>();
}
