#pragma once

#include <deque>
#include <optional>

#include "data/SkillEffectTables.h"

class CardFilterCardSkillStatusCategory;

// A single status that skills may bring, with a box to tick. Whoever ticks boxes gathers those that are on.
class CardFilterCardSkillStatusEffect : public RefTarget {
 public:
  using List = std::vector<CardFilterCardSkillStatusEffect*>;

  CardFilterCardSkillStatusEffect(const MasterData_CardSkillEffect& data, CardFilterCardSkillStatusCategory& owner,
                                  int sequence)
      : masterData(data), category(owner), sequence(sequence) {}

  const MasterData_CardSkillEffect& masterData;
  CardFilterCardSkillStatusCategory& category;
  const int sequence;  // its place among all that are shown with it
  const std::string& effectName() const { return masterData.textFilteredName; }

  bool isOn() const { return m_isOn; }
  void InitFlag(bool isOn) { m_isOn = isOn; }
  void ChangeFlag(bool isOn, List& selection);

 private:
  friend CardFilterCardSkillStatusCategory;
  void Select(bool isOn, List& selection);

  bool m_isOn = true;
};

// Several of a kind, with a box for all of them.
class CardFilterCardSkillStatusCategory : public RefTarget {
 public:
  using EffectList = CardFilterCardSkillStatusEffect::List;

  CardFilterCardSkillStatusCategory(const MasterData_CardSkillEffectStatusGroup& data, int index,
                                    const std::vector<const MasterData_CardSkillEffect*>& effects);

  const MasterData_CardSkillEffectStatusGroup& masterData;
  const int categoryIndex;
  const std::string& categoryName() const { return masterData.groupName; }
  std::deque<CardFilterCardSkillStatusEffect>& effectList() { return m_effectList; }

  bool isOn() const { return m_isOn; }
  void InitFlagsAll(bool isOn);
  void ChangeFlag(bool isOn, EffectList& selection);
  // On as long as all of its effects are; one without any isn't.
  void RefreshAllOnFlag();

 private:
  std::deque<CardFilterCardSkillStatusEffect> m_effectList;
  bool m_isOn = true;
};

// All that one kind of skill can bring.
class CardFilterCardSkillStatusCategoryGroup : public RefTarget {
 public:
  using EffectList = CardFilterCardSkillStatusEffect::List;
  using EffectsOfGroup = std::vector<const MasterData_CardSkillEffect*> MasterData_CardSkillEffectStatusGroup::*;

  explicit CardFilterCardSkillStatusCategoryGroup(EffectsOfGroup effects);

  std::deque<CardFilterCardSkillStatusCategory>& categoryList() { return m_categoryList; }
  const EffectList& allEffects() const { return m_allEffects; }

  bool isOn() const;
  // All of them, or none when all are on. False when there are none.
  bool SetToggleAllOn(EffectList& selection);
  void RefreshSelectionFlags(const EffectList& selection);

 private:
  std::deque<CardFilterCardSkillStatusCategory> m_categoryList;
  EffectList m_allEffects;
};

// The statuses that cards are looked for by, once it is chosen how they are brought: by a skill at once, or by an aura.
class CardFilterCardSkillStatusCategoryList {
 public:
  using EffectList = CardFilterCardSkillStatusEffect::List;
  using Type = Skill::eSkillFuncEffectType;

  // All are chosen again.
  void OnChangeTypeIndex(Type type);

  // Null while something else is looked for.
  CardFilterCardSkillStatusCategoryGroup* activeCategoryGroup() const { return m_activeCategoryGroup; }
  bool isSelectedAll() const { return !m_selectedEffects; }
  EffectList GetSelectedEffects() const;

  // What was ticked holds from now on; or it doesn't, and the boxes are as before.
  bool ApplySelectedEffects(const EffectList& selectedNew);
  void RefreshActiveCategoryGroupSelectionFlags();

 private:
  CardFilterCardSkillStatusCategoryGroup m_groupStatus{&MasterData_CardSkillEffectStatusGroup::groupStatus};
  CardFilterCardSkillStatusCategoryGroup m_groupAura{&MasterData_CardSkillEffectStatusGroup::groupAura};
  CardFilterCardSkillStatusCategoryGroup m_groupAuraR{&MasterData_CardSkillEffectStatusGroup::groupAuraR};
  CardFilterCardSkillStatusCategoryGroup* m_activeCategoryGroup = nullptr;
  std::optional<EffectList> m_selectedEffects;  // none: all of them
};
