#pragma once

#include <vector>

#include "framework/controls/UIToggleText.h"
#include "model/filters/CardFilterOption.h"

// A box of the filter: for one option, for several at once, or for whatever else can be on and off.
class UIFilterToggle : public UIToggleWithText {
 public:
  // The last argument hears when the player has changed something.
  void InitToggle(CardFilterOption* option, Action onToggle = {});
  void InitToggleAll(const std::vector<CardFilterOption*>& options, Action onToggle);
  void InitToggle(Delegate<bool()> isOn, Delegate<void(bool)> onToggle);
  void ApplyFilterData();  // shows how it is

  void Awake() override;

 protected:
  void onToggleValue(bool bOn) override;
  virtual void onApplyFilterData() {}

  Ref<CardFilterOption> m_filterData;  // when it is for one

 private:
  Delegate<bool()> m_isFilterOn;
  Delegate<void(bool)> m_onToggle;
  SCENE_FIELDS(UIToggleWithText)
};

// It also tells how many cards of its rarity the list shows.
class UIFilterRarityToggle : public UIFilterToggle {
 protected:
  void onApplyFilterData() override;

 private:
  SCENE_FIELDS(UIFilterToggle)
};
