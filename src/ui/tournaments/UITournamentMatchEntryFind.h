#pragma once

#include "framework/base/BehaviourEx.h"
#include "platform/ui/Dropdown.h"
#include "platform/ui/Forward.h"

// The steps of a tournament, the final first. Those that nobody has reached yet can't be chosen.
class UITournamentMatchEntryDropdown : public Dropdown {
 public:
  void Init(int maxTournamentStep, int curTournamentStep);

 protected:
  Toggle& CreateItem(const Toggle& original) override;
  void DestroyItem(Toggle& item) override;

 private:
  int m_idx = 0;  // of the next item
  int m_curTournamentStep = 0;
  SCENE_FIELDS(Dropdown)
};

// Leads to the part of the bracket where somebody stands. The last rounds are shown at once, so nobody is asked for.
class UITournamentMatchEntryFind : public BehaviourEx {
 public:
  void Init(int64_t tournamentUID, int maxTournamentStep, int curTournamentStep);
  void SetData(int curStep, int curEntryOrder);
  void OnClickSearch();

  void Awake() override;

 private:
  void OnDropdownValueChange(int value);
  void OnInputFieldValueChange(std::string text);

  Ref<UITournamentMatchEntryDropdown> m_dropdown;
  Ref<InputField> m_inputEntryOrder;
  Ref<SceneObject> m_inputEntryOrderDisable;
  int64_t m_tournamentUID = 0;
  int m_maxTournamentStep = 0;
  int m_finalMatchDisplayStartStep = 0;  // with which the last rounds begin
  SCENE_FIELDS(BehaviourEx, m_dropdown, m_inputEntryOrder, m_inputEntryOrderDisable)
  SCENE_HANDLERS(OnClickSearch)
};
