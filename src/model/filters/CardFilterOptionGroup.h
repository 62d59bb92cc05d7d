#pragma once

#include "model/filters/CardFilterOption.h"

// Cards are hidden by groups. Each makes a test of what is chosen in it, and every card is put to that.
class CardFilterOptionGroup : public UserData_CardFilter::FilterBase {
 public:
  using CardList = UserData_CardFilter::CardList;
  // True when a card is to be hidden. One that is a group of copies may lose some, and is hidden without any.
  using Test = std::function<bool(UserData_Card&)>;

  virtual bool isChosen() const = 0;                                  // whether the player hides cards by it
  virtual void Reset() = 0;                                           // nobody hears of it
  virtual Test MakeTest(bool bShowLimitBreakMtrlOnlyCard) const = 0;  // empty when no card is hidden

  bool CheckFiltered(bool bShowLimitBreakMtrlOnlyCard, UserData_Card& card) const {
    const Test isFiltered = MakeTest(bShowLimitBreakMtrlOnlyCard);
    return isFiltered && isFiltered(card);
  }
  virtual void ApplyFilter(bool bShowLimitBreakMtrlOnlyCard, CardList& cards) const {
    if (const Test isFiltered = MakeTest(bShowLimitBreakMtrlOnlyCard))
      std::erase_if(cards, [&](const auto& card) { return isFiltered(*card); });
  }

 protected:
  // Many groups have nothing against cards that serve only for limit breaks, once these are to be seen.
  template <class Hides>
  static Test TestOthers(bool bShowLimitBreakMtrlOnlyCard, Hides hides) {
    if (!bShowLimitBreakMtrlOnlyCard) return hides;
    return [hides](UserData_Card& card) { return !card.isLimitBreakMaterialOnlyCard() && hides(card); };
  }
};

// One whose options are ticked one by one or all at once.
template <class Option>
class CardFilterOptionGroupWithAllBase : public CardFilterOptionGroup, public CardFilterOptions<Option> {
 public:
  using CardFilterOptions<Option>::CardFilterOptions;

  bool isChosen() const override { return !this->isAllOn(); }
  void Reset() override { this->InitFlagAll(true); }
  void SetCheckAll(bool isOn) {
    this->InitFlagAll(isOn);
    OnFilterChanged();
  }
};

// Hides cards that are something that is off.
template <class Option>
class CardFilterOptionGroupBase : public CardFilterOptionGroupWithAllBase<Option> {
 public:
  using CardFilterOptionGroupWithAllBase<Option>::CardFilterOptionGroupWithAllBase;

  CardFilterOptionGroup::Test MakeTest(bool bShowLimitBreakMtrlOnlyCard) const override {
    std::vector<const Option*> off;
    for (const Option& option : this->filters())
      if (!option.isOn()) off.push_back(&option);
    if (off.empty()) return {};
    return this->TestOthers(bShowLimitBreakMtrlOnlyCard, [off](UserData_Card& card) {
      return std::ranges::any_of(off, [&](const Option* option) { return option->CheckFilter(card); });
    });
  }
};

// Names of which one is chosen. The first stands for all.
class CardFilterTypeNameList : public UserData_CardFilter::FilterBase {
 public:
  static constexpr const char* TEXT_ALL = "ALL";

  const std::vector<std::string>& typeNameList() const { return m_typeNameList; }  // ids of texts
  // All the others. Nobody hears of it that all is chosen now.
  void SetTypeNames(std::vector<std::string> names) {
    m_typeNameList = std::move(names);
    m_typeNameList.insert(m_typeNameList.begin(), TEXT_ALL);
    m_filterTypeIndex = 0;
  }

  int selectedIndex() const { return m_filterTypeIndex; }
  const std::string& selectedText() const { return m_typeNameList[m_filterTypeIndex]; }
  void SetSelectedIndex(int idx) {
    if (idx == m_filterTypeIndex || idx < 0 || idx >= static_cast<int>(m_typeNameList.size())) return;
    m_filterTypeIndex = idx;
    OnChangeTypeIndex();
    OnFilterChanged();
  }
  virtual bool isChosen() const { return m_filterTypeIndex != 0; }
  virtual void Reset() {
    if (std::exchange(m_filterTypeIndex, 0) != 0) OnChangeTypeIndex();
  }

 protected:
  virtual void OnChangeTypeIndex() {}

 private:
  std::vector<std::string> m_typeNameList{TEXT_ALL};
  int m_filterTypeIndex = 0;
};
