#pragma once

#include "data/CardSkillFuncTables.h"
#include "model/filters/CardFilterCardSkillStatus.h"
#include "model/filters/CardFilterOptionGroup.h"
#include "util/TextArg.h"

// What skills do: first the kind of effect, then one of its parts or, where these are statuses, several of them.
class CardFilterCardSkillNameList : public CardFilterTypeNameList {
 public:
  CardFilterCardSkillNameList();

  CardFilterTypeNameList subTypeNameList;
  CardFilterCardSkillStatusCategoryList statusCategoryList;

  const MasterData_CardSkillEffectGroup* GetMainEffectTypeData() const;  // null for all
  // What is chosen behind the kind.
  std::string GetEffectSubTypeText(TextArgs& args) const;

  bool isChosen() const override { return CardFilterTypeNameList::isChosen() || subTypeNameList.isChosen(); }
  void Reset() override;
  // Whether a function does it; empty when nothing is looked for.
  std::function<bool(const MasterData_CardSkillFunc&)> MakeTestOfFunctions() const;

 protected:
  void OnChangeTypeIndex() override;

 private:
  std::vector<const MasterData_CardSkillEffectSubGroupPack*> getSkillEffectSubGroupPackData() const;

  std::vector<const MasterData_CardSkillEffectGroup*> m_effectTypeDataGroup;  // without one for all
};

// Whom skills are meant for.
class CardFilterCardSkillEffectRangeGroup : public CardFilterOptions<CardFilterOptionBase<int>> {
 public:
  static constexpr int FLAG_SELF = 1, FLAG_OTHER = 2, FLAG_BOTH = 4, FLAG_ALL = 7;

  CardFilterCardSkillEffectRangeGroup() : CardFilterOptions({FLAG_SELF, FLAG_OTHER, FLAG_BOTH}) {}
  static int ConvertToFilterFlag(Skill::eRangeType range);
};

// Shows cards that can do something: in some of their rows or as their special skill, to one side or the other.
class CardFilterCardSkillGroup : public CardFilterOptionGroup {
 public:
  CardFilterCardSkillNameList skillEffectNameList;
  CardFilterOptions<CardFilterOptionBase<Card::eRowFlag>> Category{
      {Card::eRowFlag::Front, Card::eRowFlag::Middle, Card::eRowFlag::Back, Card::eRowFlag::Special}};
  CardFilterCardSkillEffectRangeGroup EffectRange;

  bool isChosen() const override;
  void Reset() override;
  Test MakeTest(bool bShowLimitBreakMtrlOnlyCard) const override;
  void ApplyFilter(bool bShowLimitBreakMtrlOnlyCard, CardList& cards) const override;
};
