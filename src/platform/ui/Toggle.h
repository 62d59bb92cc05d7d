#pragma once

#include "platform/ui/Selectable.h"
#include "util/Event.h"

// Is on or off, and turns over when it is pressed.
class Toggle : public Selectable, public IPointerClickHandler {
 public:
  Event<bool> onValueChanged;

  bool IsOn() const { return m_on; }
  // In a group, switching one on switches the others off first; the last one that is on stays on.
  void SetOn(bool on);
  void SwitchOff();  // in a group, too, when no other one is on

  void OnPointerClick(PointerEventData& event) override;
  void Awake() override;
  void OnFieldsChanged() override;

 private:
  void ShowMark();

  bool m_on = false;
  Ref<SceneObject> m_mark;  // seen while it is on
  SCENE_FIELDS(Selectable, m_on, m_mark, onValueChanged)
};

// Of the toggles below it, seen or not, one is on at a time.
class ToggleGroup : public Component {
 public:
  bool AllowsNone() const { return m_allowNone; }
  void SetAllowNone(bool allow) { m_allowNone = allow; }
  std::vector<Ref<Toggle>> TogglesThatAreOn(const Toggle* except = nullptr) const;

 private:
  bool m_allowNone = false;
  SCENE_FIELDS(Component, m_allowNone)
};
