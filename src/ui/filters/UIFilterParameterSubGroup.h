#pragma once

#include <algorithm>
#include <vector>

#include "framework/texts/Forward.h"
#include "model/filters/CardFilterOptionGroup.h"
#include "ui/filters/UIFilterToggle.h"

class UIFilterTabContentBase;

// Options of one kind: a box for each, and one for all of them.
class UIFilterParameterSubGroup : public BehaviourEx {
 public:
  // There are as many boxes as options, in the same order.
  void InitOptions(const std::vector<CardFilterOption*>& options);
  template <class Group, class... Value>
  void InitGroup(Group& group, Value... values) {
    InitOptions({group.GetFilter(static_cast<typename Group::Data>(values))...});
  }
  void ApplyFilterData();

 private:
  std::vector<Ref<UIFilterToggle>> m_toggles;
  Ref<UIFilterToggle> m_toggleAll;
  SCENE_FIELDS(BehaviourEx, m_toggles, m_toggleAll)
};

// A button that says which of several names is chosen, and lets the player choose another one.
class UIFilterNameButton : public BehaviourEx {
 public:
  void InitNames(UIFilterTabContentBase& tab, CardFilterTypeNameList& names, Action onChanged = {});
  void ApplyFilterData();
  void OnClickChoose();

 private:
  void onChoose(int idx);

  Ref<UITextConverter> m_selectedName;
  Ref<UIFilterTabContentBase> m_tab;
  Ref<CardFilterTypeNameList> m_names;
  Action m_onChanged;
  SCENE_FIELDS(BehaviourEx, m_selectedName)
  SCENE_HANDLERS(OnClickChoose)
};
