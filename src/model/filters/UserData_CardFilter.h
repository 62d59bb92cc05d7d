#pragma once

#include <typeinfo>

#include "model/cards/UserData_Card.h"
#include "util/Event.h"
#include "util/Singleton.h"

class CardFilterOptionGroup;
class UILinkerWindow;

// Which of the player's cards lists show, and in which order. All lists share it, so what was chosen in one holds in
// the next. Its groups are made anew whenever the tables are; those who listen stay.
class UserData_CardFilter : public SingletonT<UserData_CardFilter> {
 public:
  using SortOptionChangedEvent = Event<const std::string&>;  // the id of its name
  using CardList = std::vector<std::shared_ptr<UserData_Card>>;

  // Base of all that can be chosen.
  class FilterBase : public RefTarget {
   public:
    virtual void OnFilterChanged() { InvokeFilterChangedEvent(); }
  };

  ~UserData_CardFilter() override;

  // Whenever all tables are about to be loaded.
  static void Create();
  static void OnLogOut();

  // While it is off, lists stay as they are.
  static bool isEnableFilter() { return instance() && instance()->m_enableFilter; }
  static void SetEnableFilter(bool isEnabled);

  static std::string GetSortOptionName();  // the id of a text
  static void OpenSortOptionListWindow(UILinkerWindow* winSortOptionLinker);
  static void AddSortOptionEventListener(SortOptionChangedEvent::Listener fn, bool bInitCall);
  static void RemoveSortOptionEventListener(const SortOptionChangedEvent::Listener& fn);

  static void AddFilterChangedEventListener(Action fn, bool bInitCall);
  static void RemoveFilterChangedEventListener(const Action& fn);
  static void InvokeFilterChangedEvent();

  // One of the groups of options, by its class.
  template <class T>
  static T* GetFilterGroup() {
    return static_cast<T*>(GetFilterGroup(typeid(T)));
  }
  static bool isFiltering();  // whether the player hides cards in any way
  // Shows all cards again. Whether any were hidden.
  static bool ResetCardFilter();

  // Cards that serve only for limit breaks are hidden from most lists.
  static bool CheckFiltered(bool bShowLimitBreakMtrlOnlyCard, UserData_Card& card);
  // Of a group it may hide only some copies; so lists make groups of their own.
  template <class T>
  static void ApplyFilterAndSortOption(bool bShowLimitBreakMtrlOnlyCard, bool bSeperateSortPuddingCard,
                                       std::vector<std::shared_ptr<T>>& list) {
    if (!isEnableFilter()) return;
    AsCardList(list, [&](CardList& cards) {
      instance()->doApplyFilter(bShowLimitBreakMtrlOnlyCard, cards);
      instance()->doSortCardList(bSeperateSortPuddingCard, cards);
    });
  }
  // Cards that are made to be eaten may stand in front of all others.
  template <class T>
  static void SortCardList(bool bSeperateSortPuddingCard, std::vector<std::shared_ptr<T>>& list) {
    if (instance())
      AsCardList(list, [&](CardList& cards) { instance()->doSortCardList(bSeperateSortPuddingCard, cards); });
  }

 private:
  static CardFilterOptionGroup* GetFilterGroup(const std::type_info& type);
  void InitCardFilterGroups();
  void doResetFilterGroups();
  void doApplyFilter(bool bShowLimitBreakMtrlOnlyCard, CardList& cards);
  void doSortCardList(bool bSeperateSortPuddingCard, CardList& cards) const;
  void onChangeSortOption(int idx);

  int m_sortOptionIndex = 0;
  bool m_enableFilter = true;
  std::vector<std::unique_ptr<CardFilterOptionGroup>> m_filterGroups;  // in the order in which they filter
  SortOptionChangedEvent m_onSortOptonChangedEvent;
  Event<> m_onFilterChanged;
};
