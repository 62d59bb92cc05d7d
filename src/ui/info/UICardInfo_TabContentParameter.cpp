/*
 * Fills the tab with a card's traits, stats, abilities and skills. SetData first writes through
 * SetPrinted what comes from the master data, then chooses between base and present values for the
 * stats and the skills alike. Closing the window is passed on to every button.
 */
#include "ui/info/UICardInfo_TabContentParameter.h"

#include "data/CardDefine.h"
#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "model/cards/UserData_MyCardGroup.h"
#include "platform/draw/Text.h"
#include "ui/info/UICardInfo_AbilityButton.h"
#include "ui/info/UICardInfo_SkillButton.h"

REGISTER_SCENE_CLASS(UICardInfo_TabContentParameter)

void UICardInfo_TabContentParameter::SetData(const std::shared_ptr<UserData_Card>& card, bool,
                                             bool bCheckNewSkillEffect, bool bRewardCard) {
  if (!card || !card->masterCard()) return;
  SetPrinted(*card->masterCard());

  // Only a reward that is a whole card group takes its base values; a reward that is a single copy
  // keeps its own.
  const bool isAsItComes = bRewardCard && dynamic_cast<const UserData_MyCardGroup*>(card.get());
  const UserData_Stat& stat = isAsItComes ? card->baseStatData() : card->statData();
  SetText(m_txtHP, stat.HP);
  SetText(m_txtAT, stat.AT);
  SetText(m_txtAG, stat.AG);

  const MasterData_CardSkillByLevel* skills = isAsItComes ? card->baseSkillData() : card->skillData();
  // Without skill data the span is empty, and every ability button is handed null.
  const auto abilities = skills ? skills->abilitySkills() : std::span<const UICardInfo_AbilityButton::AbilitySkill>();
  for (size_t i = 0; i < m_btnAbilities.size(); ++i) {
    if (!m_btnAbilities[i]) continue;
    // The loop goes over the buttons, not the abilities: with three buttons and two abilities the
    // third gets null, and with four abilities the last isn't shown.
    const bool isThere = i < abilities.size();
    m_btnAbilities[i]->SetData(isThere ? &abilities[i] : nullptr, isThere && bCheckNewSkillEffect);
  }

  using eSkillType = UISkillFuncType::eSkillType;
  const auto show = [&](UICardInfo_SkillButton* button, eSkillType type, const UISkillFuncType::CardSkill* skill) {
    // All four buttons get the same recommended row, the special one too; without skill data it is
    // None.
    const Card::eRowFlag best = skills ? card->masterCard()->recommendRow : Card::eRowFlag::None;
    if (button) button->SetData(type, skill, best, bCheckNewSkillEffect);
  };
  show(m_btnSpecialSkill.Get(), eSkillType::Special, skills ? skills->specialSkill() : nullptr);
  show(m_btnFrontRowSkill.Get(), eSkillType::FrontRow, skills ? skills->frontRowSkill() : nullptr);
  show(m_btnMiddleRowSkill.Get(), eSkillType::MiddleRow, skills ? skills->middleRowSkill() : nullptr);
  show(m_btnBackRowSkill.Get(), eSkillType::BackRow, skills ? skills->backRowSkill() : nullptr);
}

// Reads nothing but master data, so a reward and a card that has grown give the same result here.
void UICardInfo_TabContentParameter::SetPrinted(const MasterData_Card& card) {
  SetText(m_txtCost, card.cost);
  CardDefine::SetAttrText(m_txtAttr.Get(), card.attrType);
  SetConvCode(m_txtSpecies, CardDefine::GetSpeciesTextCode(card.speciesType));
  SetConvCode(m_txtFaction, CardDefine::GetFactionTextCode(card.factionType));
  CardDefine::SetLimitSheetsText(m_txtLimitSheets.Get(), card);
  CardDefine::SetPositionRowFlagText(m_txtPosFrontRow.Get(), card.enableRowFlag, Card::eRowFlag::Front);
  CardDefine::SetPositionRowFlagText(m_txtPosMiddleRow.Get(), card.enableRowFlag, Card::eRowFlag::Middle);
  CardDefine::SetPositionRowFlagText(m_txtPosBackRow.Get(), card.enableRowFlag, Card::eRowFlag::Back);
}

void UICardInfo_TabContentParameter::OnOwnerWindowClosed() {
  for (const auto& button : m_btnAbilities)
    if (button) button->OnOwnerWindowClosed();
  // The list copies the references, which does no harm because only the buttons behind them are
  // called.
  for (const auto& button : {m_btnSpecialSkill, m_btnFrontRowSkill, m_btnMiddleRowSkill, m_btnBackRowSkill})
    if (button) button->OnOwnerWindowClosed();
}
