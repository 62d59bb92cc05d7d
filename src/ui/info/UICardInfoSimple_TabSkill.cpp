/*
 * Fills four skill cells from a card and folds or unfolds them together. Init must come before the
 * first card, since it prepares the cells and gives them the current fold state. A touch flips
 * that state for all cells, then a routine waits for the layout and scrolls to the touched one.
 */
#include "ui/info/UICardInfoSimple_TabSkill.h"

#include "framework/lists/UIScrollContentSimple.h"
#include "model/cards/UserData_Card.h"

REGISTER_SCENE_CLASS(UICardInfoSimple_TabSkill)

namespace {
constexpr int c_skills = 4;
constexpr int c_framesForLayout = 3;
}  // namespace

void UICardInfoSimple_TabSkill::Init() {
  // All four cells are brought up here so that each gets its Init; ApplyCardData may later ask for
  // none.
  SetActiveObjectCount(c_skills);
  for (int i = 0; i < c_skills; ++i)
    if (auto* cell = GetObject(i)) cell->Init();
  doToggleExpand(m_isExpanded);
}

void UICardInfoSimple_TabSkill::ApplyCardData(const UserData_Card& card) {
  const MasterData_CardSkillByLevel* skills = card.masterCard() ? card.skillData() : nullptr;
  // A card without master data or skills leaves the list with no active cells.
  SetActiveObjectCount(skills ? c_skills : 0);
  if (skills) {
    using enum UISkillFuncType::eSkillType;
    // The slot fixes the order on screen: special skill first, then front, middle and back row.
    SetSkillData(0, *card.masterCard(), Special, skills->specialSkill());
    SetSkillData(1, *card.masterCard(), FrontRow, skills->frontRowSkill());
    SetSkillData(2, *card.masterCard(), MiddleRow, skills->middleRowSkill());
    SetSkillData(3, *card.masterCard(), BackRow, skills->backRowSkill());
  }
  m_scrollContent->SetScrollRate(0);
}

void UICardInfoSimple_TabSkill::SetSkillData(int slot, const MasterData_Card& card,
                                             UISkillFuncType::eSkillType skillType,
                                             const UISkillFuncType::CardSkill* cardSkill) {
  if (auto* cell = GetObject(slot)) cell->SetSkillData(card, skillType, cardSkill);
}

void UICardInfoSimple_TabSkill::doToggleExpand(bool bExpand) {
  m_isExpanded = bExpand;
  for (int i = 0; i < Count(); ++i)
    if (auto* cell = GetObject(i)) cell->SetExpand(bExpand);
}

// The touched skill stays in sight while the others grow.
void UICardInfoSimple_TabSkill::OnClickSkillCell(Ref<SceneObject> cell) {
  doToggleExpand(!m_isExpanded);
  // At most one scroll waits at a time; after two quick touches, only the later cell is scrolled
  // to.
  m_coWaitLayoutGroupUpdateDone.Stop();
  m_coWaitLayoutGroupUpdateDone = StartRoutine(coScrollTo(cell));
}

Routine UICardInfoSimple_TabSkill::coScrollTo(Ref<SceneObject> cell) {
  for (int i = 0; i < c_framesForLayout; ++i) {
    co_await NextFrame();
  }
  // The cell is tested only now because it may have gone during the three frames of waiting.
  if (cell) m_scrollContent->SetFirstVisibleCell(*cell);
}

void UICardInfoSimple_TabSkill::OnDisable() {
  m_coWaitLayoutGroupUpdateDone.Stop();
  UIFlexibleListBase::OnDisable();
}
