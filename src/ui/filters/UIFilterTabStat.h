#pragma once

#include "model/filters/CardFilterCardGroups.h"
#include "platform/ui/Forward.h"
#include "ui/filters/UIFilterTabContentBase.h"

class UIButtonTextState;

// How much there must be of something.
class UIFilterStat : public BehaviourEx {
 public:
  void InitStat(CardFilterCardStat& stat);
  void ApplyFilterData();
  void OnInputDone(std::string text);
  void OnClickType(int state);

 private:
  Ref<InputField> m_input;
  Ref<UIButtonTextState> m_btnState;  // in the order of CardFilterCardStat::eState
  Ref<CardFilterCardStat> m_stat;
  SCENE_FIELDS(BehaviourEx, m_input, m_btnState)
  SCENE_HANDLERS(OnInputDone, OnClickType)
};

// The strength of the player's copies.
class UIFilterTabStat : public UIFilterTabContent<CardFilterCardStatGroup> {
 public:
  void ApplyFilterData() override;

 protected:
  void doInitTabContent() override;

 private:
  Ref<UIFilterStat> m_level, m_HP, m_AT, m_AG;
  SCENE_FIELDS(UIFilterTabContentBase, m_level, m_HP, m_AT, m_AG)
};
