#pragma once

#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "model/war/UserData_WarInfo.h"
#include "ui/decks/info/UIDeckLimitRule.h"
#include "util/TimeSpan.h"

// Which decks a war admits, and players of which grades.
class UIWarConditionBase : public UILocalizeDeckLimitRule<UserData_WarInfo> {
 protected:
  using UIDeckLimitRuleBase::OnLanguageChanged;
  void OnLanguageChanged() override;
  void OnSetWarInfoNull() override;

 private:
  Ref<Text> m_gradeCondition;
  SCENE_FIELDS(UIDeckLimitRuleBase, m_gradeCondition)
};

// The same for the war on the map, with what it is called, how long it lasts, and whom the player fights for.
class UIWarCondition : public UIWarConditionBase {
 public:
  void UpdateTimeString(TimeSpan remaining);
  void OnClickLimitSeries(Ref<UILinkerByGUID> linker);

 protected:
  void OnSetWarInfoNull() override;
  void OnSetWarInfoValid() override;

 private:
  Ref<UITextConverter> m_warTitle;
  Ref<Text> m_warStateTime, m_warPeriodBegin, m_warPeriodEnd;
  Ref<UITextConverter> m_countryName;
  Ref<SceneObject> m_coutnryFlagRoot;
  Ref<ImageEx> m_countryFlag, m_teamFlag;
  SCENE_FIELDS(UIWarConditionBase, m_warTitle, m_warStateTime, m_warPeriodBegin, m_warPeriodEnd, m_countryName,
               m_coutnryFlagRoot, m_countryFlag, m_teamFlag)
  SCENE_HANDLERS(OnClickLimitSeries)
};
