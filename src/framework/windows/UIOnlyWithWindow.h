#pragma once

#include <string>
#include <string_view>

#include "framework/base/BehaviourEx.h"

// What leads to a window is seen only when the game has that window:
//
//   <ButtonEx use="widget/button-icon" UIOnlyWithWindow.window="WinChargePopup"/>
class UIOnlyWithWindow : public BehaviourEx {
 public:
  static bool IsThere(std::string_view className);

  void OnEnable() override;

 private:
  std::string m_window;  // its class
  SCENE_FIELDS(BehaviourEx, m_window)
};
