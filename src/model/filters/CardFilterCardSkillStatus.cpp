/*
 * Keeps which statuses are looked for, as boxes in categories and as a list of those that are on.
 * Ticking changes the boxes and the caller's list, and only ApplySelectedEffects makes that list
 * the choice which GetSelectedEffects returns. RefreshActiveCategoryGroupSelectionFlags sets the
 * boxes from that choice again, which drops ticks that weren't applied.
 */
#include "model/filters/CardFilterCardSkillStatus.h"

#include "model/filters/UserData_CardFilter.h"

void CardFilterCardSkillStatusEffect::Select(bool isOn, List& selection) {
  if (isOn == m_isOn) return;
  m_isOn = isOn;
  // InitFlag changes the box without the list, so the effect may still be in there; taking it out
  // first keeps it from standing there twice.
  std::erase(selection, this);
  if (isOn) selection.push_back(this);
}

void CardFilterCardSkillStatusEffect::ChangeFlag(bool isOn, List& selection) {
  Select(isOn, selection);
  category.RefreshAllOnFlag();
}

CardFilterCardSkillStatusCategory::CardFilterCardSkillStatusCategory(
    const MasterData_CardSkillEffectStatusGroup& data, int index,
    const std::vector<const MasterData_CardSkillEffect*>& effects)
    : masterData(data), categoryIndex(index) {
  // Category 2 numbers its effects 200, 201 and so on, which stays unique only up to 100 effects
  // in a category.
  int sequence = index * 100;
  for (const MasterData_CardSkillEffect* effect : effects) m_effectList.emplace_back(*effect, *this, sequence++);
}

void CardFilterCardSkillStatusCategory::InitFlagsAll(bool isOn) {
  m_isOn = isOn;
  for (CardFilterCardSkillStatusEffect& effect : m_effectList) effect.InitFlag(isOn);
}

void CardFilterCardSkillStatusCategory::ChangeFlag(bool isOn, EffectList& selection) {
  // A category with just some of its effects on counts as off, so turning it off leaves those as
  // they are.
  if (isOn == m_isOn) return;
  m_isOn = isOn;
  for (CardFilterCardSkillStatusEffect& effect : m_effectList) effect.Select(isOn, selection);
}

void CardFilterCardSkillStatusCategory::RefreshAllOnFlag() {
  m_isOn = !m_effectList.empty() && std::ranges::all_of(m_effectList, &CardFilterCardSkillStatusEffect::isOn);
}

CardFilterCardSkillStatusCategoryGroup::CardFilterCardSkillStatusCategoryGroup(EffectsOfGroup effects) {
  MasterTable_CardSkillEffectStatusGroup::IterateTable([&](const MasterData_CardSkillEffectStatusGroup& data) {
    auto& category = m_categoryList.emplace_back(data, static_cast<int>(m_categoryList.size()), data.*effects);
    // These pointers, and each effect's reference to its category, stay valid because a deque
    // doesn't move its elements when it grows at the end.
    for (CardFilterCardSkillStatusEffect& effect : category.effectList()) m_allEffects.push_back(&effect);
  });
}

bool CardFilterCardSkillStatusCategoryGroup::isOn() const {
  return std::ranges::all_of(m_categoryList, &CardFilterCardSkillStatusCategory::isOn);
}

bool CardFilterCardSkillStatusCategoryGroup::SetToggleAllOn(EffectList& selection) {
  if (m_categoryList.empty()) return false;
  const bool isOnNow = !isOn();
  for (CardFilterCardSkillStatusCategory& category : m_categoryList) category.InitFlagsAll(isOnNow);
  selection = isOnNow ? m_allEffects : EffectList();
  return true;
}

void CardFilterCardSkillStatusCategoryGroup::RefreshSelectionFlags(const EffectList& selection) {
  for (CardFilterCardSkillStatusEffect* effect : m_allEffects) effect->InitFlag(false);
  for (CardFilterCardSkillStatusEffect* effect : selection) effect->InitFlag(true);
  // Comes last, as it reads the boxes set above.
  for (CardFilterCardSkillStatusCategory& category : m_categoryList) category.RefreshAllOnFlag();
}

void CardFilterCardSkillStatusCategoryList::OnChangeTypeIndex(Type type) {
  m_activeCategoryGroup = type == Type::STATUS   ? &m_groupStatus
                          : type == Type::AURA   ? &m_groupAura
                          : type == Type::AURA_R ? &m_groupAuraR
                                                 : nullptr;
  // Cleared before the refresh, so that the new group starts with all of its boxes ticked.
  m_selectedEffects.reset();
  RefreshActiveCategoryGroupSelectionFlags();
}

CardFilterCardSkillStatusCategoryList::EffectList CardFilterCardSkillStatusCategoryList::GetSelectedEffects() const {
  if (m_selectedEffects) return *m_selectedEffects;
  return m_activeCategoryGroup ? m_activeCategoryGroup->allEffects() : EffectList();
}

// Nothing ticked is as good as everything, but only as long as that is chosen already.
bool CardFilterCardSkillStatusCategoryList::ApplySelectedEffects(const EffectList& selectedNew) {
  // Vectors are compared in order, so the same statuses ticked in another order are a new choice.
  if (!m_activeCategoryGroup || selectedNew == m_selectedEffects.value_or(EffectList())) return false;
  m_selectedEffects.reset();
  // The size is enough as long as the list holds effects of this group, each once: of 12 effects,
  // 12 ticked are stored as none, which means all, and 5 as a list.
  if (selectedNew.size() != m_activeCategoryGroup->allEffects().size()) m_selectedEffects = selectedNew;
  UserData_CardFilter::InvokeFilterChangedEvent();
  return true;
}

void CardFilterCardSkillStatusCategoryList::RefreshActiveCategoryGroupSelectionFlags() {
  if (m_activeCategoryGroup) m_activeCategoryGroup->RefreshSelectionFlags(GetSelectedEffects());
}
