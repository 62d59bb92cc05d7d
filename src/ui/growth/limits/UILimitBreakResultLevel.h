#pragma once

#include "platform/core/Geometry.h"
#include "ui/growth/UIComposeResults.h"

class UserData_LimitBreak;
class UserData_LimitBreakResult;

// How far a card can grow once its limit is broken: on the page, and in the window that tells of it.
class UILimitBreakResultLevel : public UIComposeResultLevel {
 public:
  void SetData(const UserData_LimitBreak& data);
  void SetData(const UserData_LimitBreakResult& result);

 private:
  void ApplyLevel(int level, int nextLevelMax, int remainLimitBreakCount);

  Color m_colorNextLevelMax{50 / 255.F, 120 / 255.F, 1, 1};
  SCENE_FIELDS(UIComposeResultLevel, m_colorNextLevelMax)
};
