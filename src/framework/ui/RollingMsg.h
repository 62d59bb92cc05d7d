#pragma once

#include <string>

#include "framework/core/Forward.h"
#include "framework/ui/WinBaseWithCanvas.h"

// News from the operators that run once across the screen.
class RollingMsg : public WinBaseWithCanvasSingleton<RollingMsg> {
 public:
  static void OpenRollingMsg(const std::string& noticeMsg);
  static void Validate(AppData* appData);
  static void SetMessage(const std::string& noticeMsg);

 private:
  SCENE_FIELDS(WinBaseWithCanvasSingleton<RollingMsg>)
};
