#pragma once

#include "data/StageTables.h"
#include "framework/lists/UIFixedList.h"
#include "framework/texts/Forward.h"

// What must be done for one star.
class UIStarConditionCell : public BehaviourEx {
 public:
  void SetData(const MasterData_StarCond::ConditionData* condition);  // null: nothing

 private:
  Ref<UITextConverter> m_conditionText;
  SCENE_FIELDS(BehaviourEx, m_conditionText)
};

class UIStarConditionList : public UIFixedList<UIStarConditionCell> {
 public:
  void SetData(const MasterData_StarCond* conditions);  // null: none

 private:
  SCENE_FIELDS(UIFixedListBase)
};
