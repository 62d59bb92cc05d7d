#pragma once

#include "ui/growth/WinCardComposeResult.h"

class UIEnhanceResultAbilityList;
class UIEnhanceResultLevel;
class UIEnhanceResultSkillList;
class UIEnhanceResultStatList;

// What a card has learnt: all that it was before, and beside it all that it is now.
class WinCardEnhanceResult : public WinCardComposeResult<UserData_EnhanceResult> {
 protected:
  void applyResult(const UserData_EnhanceResult& result) override;

 private:
  Ref<Text> m_currLevel;
  Ref<UIEnhanceResultLevel> m_nextLevel;
  Ref<UIEnhanceResultStatList> m_stat;
  Ref<UIEnhanceResultSkillList> m_skill;
  Ref<UIEnhanceResultAbilityList> m_ability;
  SCENE_FIELDS(WinCardComposeResultBase, m_currLevel, m_nextLevel, m_stat, m_skill, m_ability)
};
