/*
 * Holds the skill cells of one card, which share a single fold state. Init comes first, then
 * ApplyCardData for each card shown, while touches arrive through OnClickSkillCell.
 */
#pragma once

#include "framework/lists/UIFixedList.h"
#include "ui/info/UICardInfoSimple_SkillCell.h"

class UIScrollContentSimple;
class UserData_Card;

// A card's skills below each other. A touch unfolds them all, another folds them again.
class UICardInfoSimple_TabSkill : public UIFlexibleList<UICardInfoSimple_SkillCell> {
 public:
  void Init();
  void ApplyCardData(const UserData_Card& card);
  void OnClickSkillCell(Ref<SceneObject> cell);

  void OnDisable() override;

 private:
  void doToggleExpand(bool bExpand);
  void SetSkillData(int slot, const MasterData_Card& card, UISkillFuncType::eSkillType skillType,
                    const UISkillFuncType::CardSkill* cardSkill);
  Routine coScrollTo(Ref<SceneObject> cell);

  Ref<UIScrollContentSimple> m_scrollContent;
  // Init applies this value to the cells, and every touch on a skill flips it.
  bool m_isExpanded = false;
  // Kept so that a new touch or hiding the list can stop the waiting scroll.
  RoutineHandle m_coWaitLayoutGroupUpdateDone;
  SCENE_FIELDS(UIFlexibleListBase, m_scrollContent, m_isExpanded)
  SCENE_HANDLERS(OnClickSkillCell)
};
