#pragma once

#include "framework/controls/UIFoldOut.h"
#include "model/filters/CardFilterCardGroups.h"
#include "ui/filters/UIFilterTabContentBase.h"
#include "ui/filters/UIFilterToggle.h"

// A box, and below it those of what belongs to it, as packs belong to a series. They are folded first.
class UIFilterFoldOutCell : public UIFoldOut<UIFilterToggle> {
 public:
  // The main one, and behind it as many others.
  const std::vector<UIFilterToggle*>& SetSubToggleCount(int count);
  void InitOption(CardFilterOption& option, Action onToggleChanged);
  void ApplyFilterData();
  void SetInteractable(bool bInteractable);

 private:
  Ref<UIFilterToggle> m_toggleMain;
  std::vector<UIFilterToggle*> m_toggles;
  SCENE_FIELDS(UIFoldOutBase, m_toggleMain)
};

class UIFilterFoldOutList : public UIFlexibleList<UIFilterFoldOutCell> {
  SCENE_FIELDS(UIFlexibleListBase)
};

// Base of tabs with so many options that they fold.
class UIFilterTabContentFoldOutBase : public UIFilterTabContentBase {
 public:
  void ApplyFilterData() override;
  void SetInteractable(bool bInteractable);

 protected:
  void doInitTabContent() override;
  virtual std::vector<CardFilterOption*> filterOptions() const = 0;

 private:
  void ApplyFilterDataToList();

  Ref<UIFilterToggle> m_toggleAll;
  Ref<UIFilterFoldOutList> m_list;
  SCENE_FIELDS(UIFilterTabContentBase, m_toggleAll, m_list)
};

template <class Group>
class UIFilterTabContentFoldOut : public UIFilterTabContent<Group, UIFilterTabContentFoldOutBase> {
 protected:
  std::vector<CardFilterOption*> filterOptions() const override {
    Group* group = this->filterData();
    return group ? group->All() : std::vector<CardFilterOption*>();
  }
};

// From which packs cards come.
class UIFilterTabPackSeries : public UIFilterTabContentFoldOut<CardFilterCardPackSeriesGroup> {
  SCENE_FIELDS(UIFilterTabContentFoldOutBase)
};

// What they can do by themselves.
class UIFilterTabAbility : public UIFilterTabContentFoldOut<FilterCardAbilityFamilyGroup> {
  SCENE_FIELDS(UIFilterTabContentFoldOutBase)
};
