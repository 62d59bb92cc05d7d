#include "ui/decks/stages/UIStarConditionList.h"

#include "framework/texts/UITextConverter.h"

REGISTER_SCENE_CLASS(UIStarConditionCell)
REGISTER_SCENE_CLASS(UIStarConditionList)

void UIStarConditionCell::SetData(const MasterData_StarCond::ConditionData* condition) {
  SetActive(condition != nullptr);
  if (!condition) return;
  using enum Battle::eClearCondType;
  switch (condition->type) {
    case DefeatAllEnemy:
      return m_conditionText->SetConvCode("EXPL01001");
    case AliveTillTurnN:
      return m_conditionText->SetConvCode("EXPL01002", {condition->value});
    case StageClearWithinTurnN:
      return m_conditionText->SetConvCode("EXPL01011", {condition->value});
    case StageClearLessThanDeadCardN:
      return m_conditionText->SetConvCode("EXPL01012", {condition->value});
    default:
      return m_conditionText->SetEmpty();
  }
}

void UIStarConditionList::SetData(const MasterData_StarCond* conditions) {
  InitList();
  ValidateObjectList();
  const int count = conditions ? static_cast<int>(conditions->conditions.size()) : 0;
  for (int i = 0; i < Count(); ++i)
    if (UIStarConditionCell* cell = GetObject(i)) cell->SetData(i < count ? &conditions->conditions[i] : nullptr);
}
