#pragma once

#include <string>

#include "framework/settings/Forward.h"
#include "framework/windows/WinBaseWithCanvas.h"

// News from the operators that run once across the screen, which its object fills.
class RollingMsg : public WinBaseWithCanvasSingleton<RollingMsg> {
 public:
  static void OpenRollingMsg(const std::string& noticeMsg);
  // For the application, which makes it when it is first needed.
  static void Validate(AppData* appData);
  static void SetMessage(const std::string& noticeMsg);

  void Awake() override;
  void SetTopWindow(bool) override {}  // its layer is above theirs

 private:
  void Open(const std::string& noticeMsg);
  Routine Roll();

  Ref<Text> m_txtMsg;  // as wide as its text, and centred on its anchor
  RoutineHandle m_routine;
  SCENE_FIELDS(WinBaseWithCanvasSingleton<RollingMsg>, m_txtMsg)
};
