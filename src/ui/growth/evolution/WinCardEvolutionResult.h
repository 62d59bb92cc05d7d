#pragma once

#include "ui/growth/WinCardComposeResult.h"

class UICardInfo_LocalizeAbilityNames;

// What a card has become. Of several new ones, which are all alike, one is shown with their number.
class WinCardEvolutionResult : public WinCardComposeResult<UserData_EvolutionResult> {
 protected:
  void applyResult(const UserData_EvolutionResult& result) override;

 private:
  Ref<Text> m_txtLevel, m_txtHP, m_txtAT, m_txtAG;
  Ref<UICardInfo_LocalizeAbilityNames> m_txtAbility;
  SCENE_FIELDS(WinCardComposeResultBase, m_txtLevel, m_txtHP, m_txtAT, m_txtAG, m_txtAbility)
};
