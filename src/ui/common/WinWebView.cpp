#include "ui/common/WinWebView.h"

#include <cmath>

#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/WindowManager.h"
#include "platform/draw/Screen.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(WinWebView)

void WinWebView::OpenWebView(const std::string& url) {
  WindowManager::OpenWindow<WinWebView>(std::make_shared<WinWebViewOpenParam>(url));
}

void WinWebView::OpenWebView(const std::string& url, int width, int height, const std::string& title,
                             Action closeEvent) {
  auto args = std::make_shared<WinWebViewOpenParam>(url);
  args->width = width;
  args->height = height;
  args->title = title;
  args->closeEvent = std::move(closeEvent);
  WindowManager::OpenWindow<WinWebView>(args);
}

void WinWebView::onCreated() {
  WinPopupBase::onCreated();
  m_webView = Device::Current().CreateWebView();
}

void WinWebView::OnDestroy() {
  m_webView.reset();
  m_closeEvent = {};
  WinPopupBase::OnDestroy();
}

void WinWebView::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  const auto* page = dynamic_cast<const WinWebViewOpenParam*>(args.get());
  if (!page) return;
  m_closeEvent = page->closeEvent;
  SetConvCode(m_title, page->title.empty() ? "WEB_TITLE" : page->title);
  const Vec2 screen = Screen::Size(), design = AppData::RESOLUTION();
  m_ratio = {screen.x / design.x, screen.y / design.y};
  const auto inPixels = [](float ratio, int size) {
    return static_cast<int>(std::lround(ratio * static_cast<float>(size)));
  };
  SetViewSize(inPixels(m_ratio.x, page->width), inPixels(m_ratio.y, page->height));
  ShowAddress(page->url);
}

void WinWebView::ShowAddress(const std::string& url) {
  SetText(m_url, url);
  const bool isGood = Device::IsWebAddress(url);
  SetConvCode(m_state, isGood ? "WEB_IN_BROWSER" : "WEB_NO_PAGE");
  SetActive(m_btnOpenAgain, isGood);
  m_webView->Load(url);
  m_webView->SetVisible(true);
}

void WinWebView::OnClickOpenAgain() {
  ShowAddress(m_url->GetText());
}

// The page lies within the frame, below its title.
void WinWebView::SetViewSize(int width, int height) {
  const Vec2 size{static_cast<float>(width), static_cast<float>(height)};
  if (size == m_preWindowSize) return;
  m_preWindowSize = size;
  constexpr float c_edge = 25;
  const Transform &frame = m_rectBg->GetTransform(), &title = m_titleBG->GetTransform();
  const Vec3 at = frame.LocalPosition();
  const float belowTitle = title.Size().y / 2 - title.AnchoredPosition().y - at.y - frame.Size().y / 2;
  const int side = static_cast<int>((2 * at.x + c_edge) * m_ratio.x);
  const int top = static_cast<int>((belowTitle + c_edge) * m_ratio.y);
  const int bottom = static_cast<int>((c_edge - 2 * at.y) * m_ratio.y);
  m_webView->SetMargins(side, top, side, bottom);
}

void WinWebView::Close(bool bCallByCloseAll) {
  WinPopupBase::Close(bCallByCloseAll);
  std::exchange(m_closeEvent, {})();
}

void WinWebView::onClosed() {
  m_webView->SetVisible(false);
  WinPopupBase::onClosed();
}
