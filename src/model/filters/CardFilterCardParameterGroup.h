/*
 * Defines options for single values of a card and for the state of the player's copies, and the
 * groups made of them. Where a group asks CheckFilter, options that are off hide the cards they
 * fit, and a value without an option hides nothing. Rows and gender compare bits instead, while
 * species and faction keep to one chosen type. CardFilterCardParameterGroup owns the groups and
 * reaches them through m_groups to reset them and to build its test.
 */
#pragma once

#include <algorithm>

#include "data/CardDefine.h"
#include "model/filters/CardFilterOptionGroup.h"

// What is printed on cards, where they stand, and whether they are locked.

template <auto Printed>
using PrintedValue = std::remove_cvref_t<std::invoke_result_t<decltype(Printed), const UserData_Card&>>;

template <auto Printed>
class CardFilterPrinted : public CardFilterOptionBase<PrintedValue<Printed>> {
 public:
  using CardFilterOptionBase<PrintedValue<Printed>>::CardFilterOptionBase;
  // This isn't virtual: a group calls the one of its own option type, so a class that redefines
  // it, as the one for costs does, must itself be the group's option.
  bool CheckFilter(const UserData_Card& card) const { return (card.*Printed)() == this->filterData; }
};
using CardFilterCardAttribute = CardFilterPrinted<&UserData_Card::attrType>;
using CardFilterCardType = CardFilterPrinted<&UserData_Card::cardType>;
using CardFilterCardLimitSheet = CardFilterPrinted<&UserData_Card::limitedSheets>;

// Whatever costs less than the cheapest of them goes with it.
class CardFilterCardCost : public CardFilterPrinted<&UserData_Card::cost> {
 public:
  static constexpr uint8_t c_cheapest = 2;
  using CardFilterPrinted::CardFilterPrinted;
  // A card that costs 1 is raised to 2 and goes with option 2; one that costs 5 stays 5.
  bool CheckFilter(const UserData_Card& card) const { return std::max(card.cost(), c_cheapest) == filterData; }
};

class CardFilterCardRarity : public CardFilterPrinted<&UserData_Card::rarityType> {
 public:
  using CardFilterPrinted::CardFilterPrinted;

  // How many of them the last list showed.
  int filteredCardCount() const { return m_filteredCardCount; }
  void OnApplyFilterDone(const UserData_CardFilter::CardList& cards);

 private:
  int m_filteredCardCount = 0;
};

// Asks about single copies: the option `true` stands for those of which IsSo holds, `false` for
// the others.
template <bool (*IsSo)(const UserData_MyCard&)>
class CardFilterCopies : public CardFilterOptionBase<bool> {
 public:
  using CardFilterOptionBase::CardFilterOptionBase;
  bool CheckFilter(UserData_Card& card) const {
    // This may change the card: a group with one locked and two unlocked copies loses the locked
    // one when `true` is off, and stays with two. A card that isn't the player's gives false, so
    // these options don't hide it.
    return ApplyFilterToCopies(card, [this](const UserData_MyCard& copy) { return IsSo(copy) == filterData; }, false);
  }
};
bool IsLockedCopy(const UserData_MyCard& copy);
bool IsCopyInDeck(const UserData_MyCard& copy);
using CardFilterCardLock = CardFilterCopies<IsLockedCopy>;
using CardFilterDeckUse = CardFilterCopies<IsCopyInDeck>;

// Hides cards that may stand in a row that is off.
class CardFilterLimitPosGroup : public CardFilterOptionGroupWithAllBase<CardFilterOptionBase<Card::eRowFlag>> {
 public:
  using CardFilterOptionGroupWithAllBase::CardFilterOptionGroupWithAllBase;
  Test MakeTest(bool bShowLimitBreakMtrlOnlyCard) const override;
};

class CardFilterGenderGroup : public CardFilterOptionGroupWithAllBase<CardFilterOptionBase<Card::eGenderType>> {
 public:
  using CardFilterOptionGroupWithAllBase::CardFilterOptionGroupWithAllBase;
  Test MakeTest(bool bShowLimitBreakMtrlOnlyCard) const override;
};

// Shows only cards of one type, or of all.
template <auto Printed>
class CardFilterTypeCheckGroupBase : public CardFilterOptionGroup {
 public:
  using Type = PrintedValue<Printed>;

  CardFilterTypeCheckGroupBase(std::vector<Type> types, std::string (*name)(Type)) : m_types(std::move(types)) {
    std::vector<std::string> names(m_types.size());
    // Reads m_types, since `types` has been moved from by now. Names keep the order of the types,
    // on which MakeTest relies.
    std::ranges::transform(m_types, names.begin(), name);
    typeNameList.SetTypeNames(std::move(names));
  }

  CardFilterTypeNameList typeNameList;

  bool isChosen() const override { return typeNameList.isChosen(); }
  void Reset() override { typeNameList.Reset(); }
  // The flag is ignored, so cards that serve only for limit breaks are hidden here like others.
  Test MakeTest(bool /*bShowLimitBreakMtrlOnlyCard*/) const override {
    const int idx = typeNameList.selectedIndex();
    if (idx == 0) return {};
    // Index 0 is the entry for all, so index 3 means m_types[2]. The type is copied, so the test
    // keeps to what was chosen when it was made.
    return [type = m_types[idx - 1]](const UserData_Card& card) { return (card.*Printed)() != type; };
  }

 private:
  std::vector<Type> m_types;
};

using CardFilterRarityGroup = CardFilterOptionGroupBase<CardFilterCardRarity>;
using CardFilterCostGroup = CardFilterOptionGroupBase<CardFilterCardCost>;
using CardFilterAttributeGroup = CardFilterOptionGroupBase<CardFilterCardAttribute>;
using CardFilterCardTypeGroup = CardFilterOptionGroupBase<CardFilterCardType>;
using CardFilterLimitSheetGroup = CardFilterOptionGroupBase<CardFilterCardLimitSheet>;
using CardFilterCardLockGroup = CardFilterOptionGroupBase<CardFilterCardLock>;
using CardFilterDeckUseGroup = CardFilterOptionGroupBase<CardFilterDeckUse>;
using CardFilterSpeciesGroup = CardFilterTypeCheckGroupBase<&UserData_Card::speciesType>;
using CardFilterFactionGroup = CardFilterTypeCheckGroupBase<&UserData_Card::factionType>;

class CardFilterCardParameterGroup : public CardFilterOptionGroup {
 public:
  CardFilterRarityGroup Rarity{AllValues<Card::eRarityType>()};
  // A card that costs 10 fits none of these and isn't hidden by its cost.
  CardFilterCostGroup Cost{{CardFilterCardCost::c_cheapest, 3, 4, 5, 6, 7, 8, 9}};
  CardFilterAttributeGroup Attribute{AllValues<Card::eAttributeType>()};
  CardFilterCardTypeGroup CardType{AllValues<Card::eCardType>()};
  CardFilterLimitSheetGroup LimitSheets{{0, 1, 2}};
  CardFilterLimitPosGroup LimitPos{{Card::eRowFlag::Front, Card::eRowFlag::Middle, Card::eRowFlag::Back}};
  CardFilterGenderGroup Gender{{Card::eGenderType::Male, Card::eGenderType::Female, Card::eGenderType::Other}};
  CardFilterCardLockGroup CardLock{{true, false}};
  CardFilterDeckUseGroup DeckUse{{true, false}};
  CardFilterSpeciesGroup Species;
  CardFilterFactionGroup Faction{AllValues<Card::eFactionType>(), CardDefine::GetFactionTextCode};

  CardFilterCardParameterGroup();

  bool isChosen() const override;
  void Reset() override;
  Test MakeTest(bool bShowLimitBreakMtrlOnlyCard) const override;
  // Counts what is left.
  void OnApplyFilterDone(const CardList& cards);
  int filteredCardCount() const;

 private:
  // These point to the members above, so the object must stay where it was built: a copy would
  // point to the groups of the first one. A new group takes part only once the constructor lists
  // it here.
  const std::vector<CardFilterOptionGroup*> m_groups;  // all of them, in the order in which they filter
};
