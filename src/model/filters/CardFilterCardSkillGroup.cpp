/*
 * Hides cards whose skills don't do what is looked for. The name list offers kinds of effect, then
 * parts or statuses, and a new kind refills these through OnChangeTypeIndex. MakeTestOfFunctions
 * turns the narrowest choice into a test of single functions, and
 * CardFilterCardSkillGroup::MakeTest puts it, together with the chosen rows and sides, to the
 * skills of a card.
 */
#include "model/filters/CardFilterCardSkillGroup.h"

#include <unordered_set>

CardFilterCardSkillNameList::CardFilterCardSkillNameList() {
  std::vector<std::string> names;
  for (const auto type : AllValues<Skill::eSkillFuncEffectType>())
    if (const auto* group = MasterTable_CardSkillEffect::GetData(static_cast<int>(type))) {
      // Grows together with the names, so that index n in the list belongs to entry n - 1 here,
      // the entry for all being put in front of the names only.
      m_effectTypeDataGroup.push_back(group);
      names.push_back(group->effectName);
    }
  SetTypeNames(std::move(names));
  // SetTypeNames doesn't call this, and without it no parts would be offered until a kind is
  // chosen.
  OnChangeTypeIndex();
}

const MasterData_CardSkillEffectGroup* CardFilterCardSkillNameList::GetMainEffectTypeData() const {
  return selectedIndex() > 0 ? m_effectTypeDataGroup[selectedIndex() - 1] : nullptr;
}

std::vector<const MasterData_CardSkillEffectSubGroupPack*> CardFilterCardSkillNameList::getSkillEffectSubGroupPackData()
    const {
  const MasterData_CardSkillEffectGroup* type = GetMainEffectTypeData();
  return type ? type->subGroupPackList() : MasterTable_CardSkillEffect::GetAllSkillEffectData();
}

// Of a kind with a single part there is nothing to choose.
void CardFilterCardSkillNameList::OnChangeTypeIndex() {
  std::vector<std::string> names;
  const auto packs = getSkillEffectSubGroupPackData();
  if (packs.size() > 1)
    for (const auto* pack : packs) names.push_back(pack->textName);
  subTypeNameList.SetTypeNames(std::move(names));
  const MasterData_CardSkillEffectGroup* type = GetMainEffectTypeData();
  statusCategoryList.OnChangeTypeIndex(type ? type->effectType : Skill::eSkillFuncEffectType::None);
}

std::string CardFilterCardSkillNameList::GetEffectSubTypeText(TextArgs& args) const {
  args.clear();
  if (!statusCategoryList.activeCategoryGroup()) return subTypeNameList.selectedText();
  if (statusCategoryList.isSelectedAll()) return TEXT_ALL;
  args = {static_cast<int>(statusCategoryList.GetSelectedEffects().size())};
  return "UI00470";
}

void CardFilterCardSkillNameList::Reset() {
  // The base calls OnChangeTypeIndex only if a kind was chosen. A part can be chosen without one,
  // as all packs are offered then, so it has to be reset here.
  subTypeNameList.Reset();
  CardFilterTypeNameList::Reset();
}

std::function<bool(const MasterData_CardSkillFunc&)> CardFilterCardSkillNameList::MakeTestOfFunctions() const {
  std::unordered_set<const MasterData_CardSkillEffect*> wanted;
  // Ticked statuses go before a part, and a part before the whole kind. An empty set fits no
  // function, while an empty result means that any function will do.
  if (!statusCategoryList.isSelectedAll()) {
    for (const auto* effect : statusCategoryList.GetSelectedEffects()) wanted.insert(&effect->masterData);
  } else if (const int idx = subTypeNameList.selectedIndex(); idx > 0) {
    // The vector is a temporary, but the effects belong to the pack it points to, so the loop can
    // go on using them. They are compared by address later, so functions have to point to these
    // same records.
    for (const MasterData_CardSkillEffect& effect : getSkillEffectSubGroupPackData()[idx - 1]->effectDataList)
      wanted.insert(&effect);
  } else {
    const MasterData_CardSkillEffectGroup* type = GetMainEffectTypeData();
    if (!type) return {};
    return [type](const MasterData_CardSkillFunc& function) { return function.effectType == type->effectType; };
  }
  return [wanted](const MasterData_CardSkillFunc& function) { return wanted.contains(function.masterSkillEffect); };
}

int CardFilterCardSkillEffectRangeGroup::ConvertToFilterFlag(Skill::eRangeType range) {
  switch (Skill::ConvToSimpleRangeType(range)) {
    case Skill::eRangeType::BOTH:
      return FLAG_BOTH;
    case Skill::eRangeType::SELF:
      return FLAG_SELF;
    case Skill::eRangeType::OTHER:
      return FLAG_OTHER;
    default:
      return 0;
  }
}

bool CardFilterCardSkillGroup::isChosen() const {
  return skillEffectNameList.isChosen() || !Category.isAllOn() || !EffectRange.isAllOn();
}
void CardFilterCardSkillGroup::Reset() {
  skillEffectNameList.Reset();
  Category.InitFlagAll(true);
  EffectRange.InitFlagAll(true);
}

// While nothing is looked for, a card may have skills that do nothing.
CardFilterOptionGroup::Test CardFilterCardSkillGroup::MakeTest(bool bShowLimitBreakMtrlOnlyCard) const {
  using eRow = Card::eRowFlag;
  const int rows = Category.MakeFiltersAsFlag(), sides = EffectRange.MakeFiltersAsFlag();
  const auto isWanted = skillEffectNameList.MakeTestOfFunctions();
  // Needed because a range that is none of the three gives 0, and 0 & 7 would rule it out even
  // with all sides on.
  const bool isAnySide = sides == CardFilterCardSkillEffectRangeGroup::FLAG_ALL;

  const auto hasWanted = [=](eRow row, const MasterData_CardSkillByLevel::CardSkill* skill) {
    for (int i = 0; skill && (rows & static_cast<int>(row)) && i < skill->Length(); ++i) {
      const MasterData_CardSkillFunc& function = *(*skill)[i];
      const int side = CardFilterCardSkillEffectRangeGroup::ConvertToFilterFlag(function.targetRangeType);
      // A single function has to fit both side and effect. With SELF and BOTH on, sides is 5, so a
      // function for OTHER gives 2 & 5 = 0 and is passed over.
      if ((isAnySide || (side & sides)) && (!isWanted || isWanted(function))) return true;
    }
    return false;
  };
  return TestOthers(bShowLimitBreakMtrlOnlyCard, [=](const UserData_Card& card) {
    const MasterData_CardSkillByLevel* skills = card.skillData();
    if (!skills || !rows || !sides) return true;
    if (isAnySide && !isWanted) return false;
    return !hasWanted(eRow::Front, skills->frontRowSkill()) && !hasWanted(eRow::Middle, skills->middleRowSkill()) &&
           !hasWanted(eRow::Back, skills->backRowSkill()) && !hasWanted(eRow::Special, skills->specialSkill());
  });
}

// With no row or no side chosen a list is empty, whatever else is to be seen in it.
void CardFilterCardSkillGroup::ApplyFilter(bool bShowLimitBreakMtrlOnlyCard, CardList& cards) const {
  // The test can't do this alone, as TestOthers lets cards that serve only for limit breaks stay
  // when they are to be shown.
  if (Category.MakeFiltersAsFlag() && EffectRange.MakeFiltersAsFlag())
    CardFilterOptionGroup::ApplyFilter(bShowLimitBreakMtrlOnlyCard, cards);
  else
    cards.clear();
}
