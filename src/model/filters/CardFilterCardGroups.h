/*
 * Declares the filter options for a card's pack, its abilities and its values. Packs and abilities
 * form two levels, a main option with its sub-options, built from the master tables when the group
 * is constructed. Values work differently: each holds a number and a way to compare, and the stat
 * group joins four of them. All three groups offer MakeTest, through which the choices become a
 * test on cards.
 */
#pragma once

#include "data/CardPackTables.h"
#include "data/CardSkillFuncTables.h"
#include "data/SkillEffectTables.h"
#include "model/filters/CardFilterOptionGroup.h"

// From which packs cards come.
class CardFilterCardPack : public CardFilterOptionSubBase<const MasterData_CardPack*> {
 public:
  using CardFilterOptionSubBase::CardFilterOptionSubBase;
  std::string name() const override { return filterData->packName; }
};

class CardFilterCardPackSeries : public CardFilterOptionMainBase<const MasterData_CardPackSeries*, CardFilterCardPack> {
 public:
  // The sub-options come from the series' own packs, so series and packs can't disagree.
  explicit CardFilterCardPackSeries(const MasterData_CardPackSeries* data)
      : CardFilterOptionMainBase(data, data->masterPacks()) {}
  std::string name() const override { return filterData->seriesName; }
};

class CardFilterCardPackSeriesGroup : public CardFilterOptionGroupWithAllBase<CardFilterCardPackSeries> {
 public:
  // Options follow the order in which the table hands out its series.
  CardFilterCardPackSeriesGroup()
      : CardFilterOptionGroupWithAllBase(MasterTable_CardPackSeries::GetPackSeriesListSortBySeq()) {}
  Test MakeTest(bool bShowLimitBreakMtrlOnlyCard) const override;
};

// What they can do by themselves. As soon as one ability is off, a card needs one that is on.
class CardFilterCardAbility : public CardFilterOptionSubBase<const MasterData_CardSkillAbility*> {
 public:
  using CardFilterOptionSubBase::CardFilterOptionSubBase;
  std::string name() const override { return filterData->abilityName; }
};

class CardFilterCardAbilityFamily
    : public CardFilterOptionMainBase<const MasterData_CardSkillAbilityFilter*, CardFilterCardAbility> {
 public:
  // The abilities listed in the filter row become the sub-options; the row itself gives the name.
  explicit CardFilterCardAbilityFamily(const MasterData_CardSkillAbilityFilter* data)
      : CardFilterOptionMainBase(data, data->groupData) {}
  std::string name() const override { return filterData->groupName; }
};

class FilterCardAbilityFamilyGroup : public CardFilterOptionGroupWithAllBase<CardFilterCardAbilityFamily> {
 public:
  FilterCardAbilityFamilyGroup()
      : CardFilterOptionGroupWithAllBase(MasterTable_CardSkillAbilityFilter::GetAsDataList()) {}
  Test MakeTest(bool bShowLimitBreakMtrlOnlyCard) const override;
};

// A value that a copy must have: so much at least, at most or exactly.
class CardFilterCardStat : public UserData_CardFilter::FilterBase {
 public:
  // AtLeast comes first and is the state at rest: with the value 0 it lets through whatever isn't
  // negative.
  enum eState { AtLeast, AtMost, Equal };

  int compareValue() const { return m_value; }
  int compareState() const { return m_state; }
  void SetCompareValue(int value) { setData(m_value, value); }
  void SetCompareState(int state) { setData(m_state, state); }
  // Either part is enough: "at most 0" is a choice although its value is 0.
  bool isChosen() const { return m_value != 0 || m_state != AtLeast; }
  // Writes the fields directly, so OnFilterChanged isn't called from here, unlike in the setters.
  void Reset() { m_value = 0, m_state = AtLeast; }
  bool CheckFilter(int value) const;

 private:
  void setData(int& field, int value) {
    // Setting the same value again tells nobody, which spares needless refreshes.
    if (std::exchange(field, value) != value) OnFilterChanged();
  }

  // The state is kept as an int so that setData can serve both fields.
  int m_value = 0, m_state = AtLeast;
};

class CardFilterCardStatGroup : public CardFilterOptionGroup {
 public:
  CardFilterCardStat Level, HP, AT, AG;

  bool isChosen() const override;
  void Reset() override;
  Test MakeTest(bool bShowLimitBreakMtrlOnlyCard) const override;
};
