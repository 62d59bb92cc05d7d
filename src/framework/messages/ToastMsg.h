#pragma once

#include <string>

#include "framework/settings/Forward.h"
#include "framework/tweens/Forward.h"
#include "framework/windows/WinBaseWithCanvas.h"
#include "util/TextArg.h"

// A short notice that passes by itself, above all windows and messages. A new one takes the place of the old.
class ToastMsg : public WinBaseWithCanvasSingleton<ToastMsg> {
 public:
  static void OpenToastMessage(const std::string& idMsg);
  static void OpenToastMessageFormat(const std::string& form, const TextArgs& args);
  // For the application, which makes it when it is first needed.
  static void Validate(AppData* appData);
  static void SetMessage(const std::string& idMsg);

  void OnPlayDone() { SetActive(false); }

  void Awake() override;
  void SetTopWindow(bool) override {}  // its layer is above theirs

 private:
  void Open(const std::string& idMsg);

  Ref<SimpleTweenGroup> m_tweenGroup;
  Ref<Text> m_txtMsg;
  SCENE_FIELDS(WinBaseWithCanvasSingleton<ToastMsg>, m_tweenGroup, m_txtMsg)
  SCENE_HANDLERS(OnPlayDone)
};
