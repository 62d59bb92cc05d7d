#pragma once

#include <memory>

#include "app/guide/HelpWindows.h"
#include "framework/texts/Forward.h"
#include "framework/windows/WinKinds.h"
#include "platform/device/Device.h"
#include "platform/draw/Forward.h"

// Shows a page of the web. Where the machine can't do so within the game, the player's browser does, and the window
// says so.
class WinWebView : public WinPopupBase {
 public:
  static void OpenWebView(const std::string& url);
  static void OpenWebView(const std::string& url, int width, int height, const std::string& title, Action closeEvent);

  // In pixels.
  void SetViewSize(int width, int height);
  void Close(bool bCallByCloseAll) override;
  void OnClickOpenAgain();

  void OnDestroy() override;

 protected:
  void onCreated() override;
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;
  void onClosed() override;

 private:
  void ShowAddress(const std::string& url);

  Ref<SceneObject> m_rectBg, m_titleBG;
  Ref<UITextConverter> m_title;
  Ref<Text> m_url;  // hidden
  Ref<UITextConverter> m_state;
  Ref<SceneObject> m_btnOpenAgain;

  std::unique_ptr<WebView> m_webView;
  Action m_closeEvent;
  Vec2 m_preWindowSize, m_ratio;  // pixels; pixels for each unit of the design
  SCENE_FIELDS(WinPopupBase, m_rectBg, m_titleBG, m_title, m_url, m_state, m_btnOpenAgain)
  SCENE_HANDLERS(OnClickOpenAgain)
};
