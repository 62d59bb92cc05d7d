#pragma once

#include "ui/growth/WinCardComposeResult.h"

class UILimitBreakResultLevel;

// How far a card can grow from now on.
class WinCardLimitBreakResult : public WinCardComposeResult<UserData_LimitBreakResult> {
 protected:
  void applyResult(const UserData_LimitBreakResult& result) override;

 private:
  Ref<Text> m_currLevel;
  Ref<UILimitBreakResultLevel> m_nextLevel;
  SCENE_FIELDS(WinCardComposeResultBase, m_currLevel, m_nextLevel)
};
