/*
 * Ties a toggle to an on/off state through two delegates, one that reads it and one that changes
 * it. ApplyFilterData goes from the state to the box, onToggleValue from the box to the state, and
 * neither does anything until the delegates are set.
 */
#include "ui/filters/UIFilterToggle.h"

#include "model/filters/CardFilterCardParameterGroup.h"

REGISTER_SCENE_CLASS(UIFilterToggle)
REGISTER_SCENE_CLASS(UIFilterRarityToggle)

void UIFilterToggle::InitToggle(CardFilterOption* option, Action onToggle) {
  m_filterData = option;
  const auto toggle = [option, onToggle](bool bOn) {
    option->SetIsOn(bOn);
    onToggle();
  };
  InitToggle({option, &CardFilterOption::isOn}, {option, toggle});
}

void UIFilterToggle::InitToggleAll(const std::vector<CardFilterOption*>& options, Action onToggle) {
  if (options.empty()) return;
  // With two of three options on, the box shows off, and the next touch turns all three on.
  const auto isAllOn = [options] { return std::ranges::all_of(options, &CardFilterOption::isAllOn); };
  const auto toggleAll = [options, onToggle](bool bOn) {
    for (CardFilterOption* option : options) option->InitFlagAll(bOn);
    UserData_CardFilter::InvokeFilterChangedEvent();
    onToggle();
  };
  InitToggle({options[0], isAllOn}, {options[0], toggleAll});  // they come and go together
}

void UIFilterToggle::InitToggle(Delegate<bool()> isOn, Delegate<void(bool)> onToggle) {
  m_isFilterOn = std::move(isOn);
  m_onToggle = std::move(onToggle);
}

void UIFilterToggle::ApplyFilterData() {
  if (!m_isFilterOn) return;
  setToggleValue(m_isFilterOn());
  onApplyFilterData();
}
void UIFilterToggle::onToggleValue(bool bOn) {
  // A value the state already has is dropped, so a box set by ApplyFilterData doesn't write back
  // into the filter.
  if (m_isFilterOn && m_isFilterOn() != bOn) m_onToggle(bOn);
}

// What it was before doesn't count.
void UIFilterToggle::Awake() {
  // InitToggle may have run before Awake. While the reader is taken away, onToggleValue ignores
  // whatever the base reports; then it is put back and the true state shown.
  const auto isOn = std::exchange(m_isFilterOn, {});
  UIToggleWithText::Awake();
  m_isFilterOn = isOn;
  ApplyFilterData();
}

void UIFilterRarityToggle::onApplyFilterData() {
  const auto* rarity = dynamic_cast<const CardFilterCardRarity*>(m_filterData.Get());
  SetTextArg({rarity ? rarity->filteredCardCount() : 0});
}
