#pragma once

#include <algorithm>
#include <deque>
#include <functional>

#include "model/filters/UserData_CardFilter.h"
#include "util/EnumNames.h"

class UserData_MyCard;

// Something that a card may be, with a box to tick: whoever unticks it doesn't want to see such cards.
class CardFilterOption : public UserData_CardFilter::FilterBase {
 public:
  bool isOn() const { return m_isOn; }
  void SetIsOn(bool isOn) {
    if (isOn == m_isOn) return;
    m_isOn = isOn;
    OnFilterChanged();
  }

  // Nobody hears of these. Some options have others below them, which are meant, too.
  void InitFlag(bool isOn) { m_isOn = isOn; }
  virtual void InitFlagAll(bool isOn) { m_isOn = isOn; }
  virtual bool isAllOn() const { return m_isOn; }

  virtual std::string name() const { return {}; }  // the id of a text, where the tables know one
  virtual std::vector<CardFilterOption*> SubOptions() { return {}; }

 private:
  bool m_isOn = true;
};

// One that stands for a value.
template <class T>
class CardFilterOptionBase : public CardFilterOption {
 public:
  using Data = T;
  explicit CardFilterOptionBase(const T& data) : filterData(data) {}

  const T filterData;
};

// Several of them.
template <class Option>
class CardFilterOptions {
 public:
  using Data = typename Option::Data;

  explicit CardFilterOptions(const std::vector<Data>& values) {
    for (const Data& value : values) m_filters.emplace_back(value);
  }

  const std::deque<Option>& filters() const { return m_filters; }
  std::deque<Option>& filters() { return m_filters; }
  Option* GetFilter(const Data& value) {  // null when none stands for it
    const auto found = std::ranges::find(m_filters, value, &Option::filterData);
    return found == m_filters.end() ? nullptr : &*found;
  }
  std::vector<CardFilterOption*> All() {
    std::vector<CardFilterOption*> all;
    for (Option& option : m_filters) all.push_back(&option);
    return all;
  }

  bool isAllOn() const { return std::ranges::all_of(m_filters, &Option::isAllOn); }
  void InitFlagAll(bool isOn) {
    for (Option& option : m_filters) option.InitFlagAll(isOn);
  }
  // Of those that are on, whose values are bits.
  int MakeFiltersAsFlag() const {
    int flags = 0;
    for (const Option& option : m_filters)
      if (option.isOn()) flags |= static_cast<int>(option.filterData);
    return flags;
  }

 private:
  std::deque<Option> m_filters;
};

class ICardFilterOptionMain {
 public:
  virtual void OnSubFilterChanged() = 0;

 protected:
  ~ICardFilterOptionMain() = default;
};

// One below another.
template <class T>
class CardFilterOptionSubBase : public CardFilterOptionBase<T> {
 public:
  using CardFilterOptionBase<T>::CardFilterOptionBase;

  void SetMainOption(ICardFilterOptionMain& main) { m_mainOption = &main; }
  void OnFilterChanged() override {
    if (m_mainOption) m_mainOption->OnSubFilterChanged();
    CardFilterOptionBase<T>::OnFilterChanged();
  }

 private:
  ICardFilterOptionMain* m_mainOption = nullptr;
};

// One with others below it, as a series has packs. It is on as long as they all are.
template <class T, class Sub>
class CardFilterOptionMainBase : public CardFilterOptionBase<T>, public ICardFilterOptionMain {
 public:
  CardFilterOptionMainBase(const T& data, const std::vector<typename Sub::Data>& subData)
      : CardFilterOptionBase<T>(data), subOptions(subData) {
    for (Sub& sub : subOptions.filters()) sub.SetMainOption(*this);
  }

  CardFilterOptions<Sub> subOptions;

  void InitFlagAll(bool isOn) override {
    this->InitFlag(isOn);
    subOptions.InitFlagAll(isOn);
  }
  bool isAllOn() const override { return this->isOn() && subOptions.isAllOn(); }
  std::vector<CardFilterOption*> SubOptions() override { return subOptions.All(); }
  void OnFilterChanged() override {
    subOptions.InitFlagAll(this->isOn());
    CardFilterOptionBase<T>::OnFilterChanged();
  }
  void OnSubFilterChanged() override { this->InitFlag(subOptions.isAllOn()); }
};

template <class E>
std::vector<E> AllValues() {
  std::vector<E> values;
  for (const auto& item : EnumItems<E>()) values.push_back(item.value);
  return values;
}

// Whether all copies behind a card are filtered. A group loses those that are. Cards that aren't the player's have no
// copies, and are what `other` says.
bool ApplyFilterToCopies(UserData_Card& card, const std::function<bool(const UserData_MyCard&)>& isFiltered,
                         bool other);
