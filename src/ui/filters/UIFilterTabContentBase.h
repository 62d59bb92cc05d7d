#pragma once

#include <string>
#include <vector>

#include "framework/base/BehaviourEx.h"
#include "model/filters/UserData_CardFilter.h"

class WinCardFilter;

// One side of the filter, seen while its tab is chosen.
class UIFilterTabContentBase : public BehaviourEx {
 public:
  const std::string& tabNameCode() const { return m_tabNameCode; }
  bool isChosen() const;  // whether cards are hidden by what stands here

  void InitTabContent(WinCardFilter& win);
  virtual void ApplyFilterData() = 0;         // shows what the filter says
  virtual bool OnBackKey() { return false; }  // true when the tab has used the key itself
  void OnToggleTab(bool bOn) { SetActive(bOn); }
  // Nothing where there is no choice.
  void OpenWinFilterList(const std::vector<std::string>& texts, int idxSelected, Delegate<void(int)> fnConfirm);

 protected:
  virtual void doInitTabContent() = 0;
  virtual CardFilterOptionGroup* filterGroup() const = 0;

 private:
  std::string m_tabNameCode;  // the id of a text
  Ref<WinCardFilter> m_winCardFilter;
  SCENE_FIELDS(BehaviourEx, m_tabNameCode)
};

// One that knows its group of the filter.
template <class T, class Base = UIFilterTabContentBase>
class UIFilterTabContent : public Base {
 protected:
  T* filterData() const { return UserData_CardFilter::GetFilterGroup<T>(); }
  CardFilterOptionGroup* filterGroup() const override { return filterData(); }
};
