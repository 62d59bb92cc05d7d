/*
 * Fills the panel that describes a war: its grade condition, title, period, remaining time and the
 * side the player is on. OnSetWarInfoValid writes the texts from the war and OnSetWarInfoNull
 * blanks them, while the remaining time comes separately through UpdateTimeString.
 */
#include "war/info/UIWarCondition.h"

#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/UICommon.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/UILinkerByGUID.h"
#include "model/filters/WinLimitSeriesFilterOpenParam.h"
#include "platform/draw/Text.h"
#include "util/Format.h"
#include "war/map/WarManager.h"

REGISTER_SCENE_CLASS(UIWarConditionBase)
REGISTER_SCENE_CLASS(UIWarCondition)

void UIWarConditionBase::OnLanguageChanged() {
  UIDeckLimitRuleBase::OnLanguageChanged();
  // The condition is set as a finished string and not as a text id, so it has to be fetched again
  // when the language changes.
  SetText(m_gradeCondition, deckLimitRule()->GetWarGradeCondition());
}
void UIWarConditionBase::OnSetWarInfoNull() {
  SetText(m_gradeCondition, "");
  UIDeckLimitRuleBase::OnSetWarInfoNull();
}

void UIWarCondition::OnSetWarInfoNull() {
  UIWarConditionBase::OnSetWarInfoNull();
  m_warTitle->SetEmpty();
  for (const Ref<Text>& text : {m_warStateTime, m_warPeriodBegin, m_warPeriodEnd}) SetText(text, "");
}

void UIWarCondition::OnSetWarInfoValid() {
  UIWarConditionBase::OnSetWarInfoValid();
  const UserData_WarInfo& war = *deckLimitRule();
  SetConvCode(m_warTitle, war.WarTitle());
  war.SetWarPeriodTextUI(m_warPeriodBegin.Get(), m_warPeriodEnd.Get());

  const CBDefine::COUNTRY country = WarManager::JoinCountry();
  const int number = static_cast<int>(country);
  SetConvCode(m_countryName, war.GetCountryName(country));
  SetActive(m_coutnryFlagRoot, war.IsNationWar());
  if (war.IsNationWar()) {
    // Countries count from 1 and the sprites from 0, so country 3 takes sprite 2.
    SetSprite(m_countryFlag, number - 1);
    m_teamFlag->SetEmpty();
  } else {
    m_teamFlag->SetSprite(Format(WarDefine::c_teamFlag, number));
  }
}

void UIWarCondition::UpdateTimeString(TimeSpan remaining) {
  SetText(m_warStateTime, UICommon::MakeDayTimeSimpleString(remaining));
}

void UIWarCondition::OnClickLimitSeries(Ref<UILinkerByGUID> linker) {
  // Id 0 still opens the filter; a negative id or a missing linker makes the click do nothing.
  if (linker && WarManager::WarUID() >= 0)
    linker->DoLinkWithArgs(WinLimitSeriesFilterOpenParam::CreateWarLimitSeriesOpenParam(WarManager::WarUID()));
}
