#include "ui/decks/info/UIDeckLimitRule.h"

#include <algorithm>

#include "framework/base/Parts.h"
#include "framework/windows/UILinkerByGUID.h"
#include "model/filters/WinLimitSeriesFilterOpenParam.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UIDeckLimitRuleBase)
REGISTER_SCENE_CLASS(UIWarDeckRule)

namespace {
constexpr Color c_admitted{1, 1, 1, 1}, c_excluded{0.5f, 0.5f, 0.5f, 1};
constexpr size_t c_lowestCost = 2;

bool Has(const std::vector<uint8_t>& excluded, size_t value) {
  return std::ranges::count(excluded, value) > 0;
}
}  // namespace

void ShowDeckLimits(const IDeckLimitRule& rule, std::span<const Ref<Text>> costs,
                    std::span<const Ref<SceneObject>> attributes, std::span<const Ref<SceneObject>> rarities) {
  for (size_t i = 0; i < costs.size(); ++i)
    if (costs[i]) costs[i]->SetColor(Has(rule.GetLimitCardCost(), i + c_lowestCost) ? c_excluded : c_admitted);
  for (size_t i = 0; i < attributes.size(); ++i)
    BehaviourEx::SetActive(attributes[i], !Has(rule.GetLimitAttribute(), i));
  for (size_t i = 0; i < rarities.size(); ++i) BehaviourEx::SetActive(rarities[i], Has(rule.GetLimitRarity(), i));
}

void UIDeckLimitRuleBase::SetRule(std::shared_ptr<const IDeckLimitRule> info) {
  m_deckLimitRule = std::move(info);
  if (m_deckLimitRule)
    OnSetWarInfoValid();
  else
    OnSetWarInfoNull();
}
void UIDeckLimitRuleBase::OnDestroy() {
  m_deckLimitRule = nullptr;
  UILanguageConverter::OnDestroy();
}

void UIDeckLimitRuleBase::OnSetWarInfoValid() {
  OnLanguageChanged();
  ShowDeckLimits(*m_deckLimitRule, m_limitCardCost, m_limitAttribute, m_limitRarity);
}
void UIDeckLimitRuleBase::OnSetWarInfoNull() {
  SetText(m_limitDeckCost, "");
  SetText(m_limitGender, "");
  for (const Ref<Text>& cost : m_limitCardCost)
    if (cost) cost->SetColor(c_excluded);
  SetActive(m_limitAttribute, false);
  SetActive(m_limitRarity, false);
}

void UIDeckLimitRuleBase::OnLanguageChanged(SystemLanguage) {
  if (m_deckLimitRule) OnLanguageChanged();
}
void UIDeckLimitRuleBase::OnLanguageChanged() {
  SetText(m_limitDeckCost, m_deckLimitRule->GetLimitDeckCostString());
  SetText(m_limitGender, m_deckLimitRule->GetLimitGenderString());
}

void UIWarDeckRule::OnWarRule(bool on) {
  SetActive(on);
  SetActive(m_OpenWarRuleBtn, !on);
}
void UIWarDeckRule::OnClickLimitSeries(Ref<UILinkerByGUID> linker) {
  if (rule() && linker)
    linker->DoLinkWithArgs(std::make_shared<WinLimitSeriesFilterOpenParam>(rule()->GetLimitCardPack()));
}
