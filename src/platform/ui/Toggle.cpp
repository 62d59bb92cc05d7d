#include "platform/ui/Toggle.h"

#include <algorithm>

#include "platform/core/SceneObject.h"

REGISTER_SCENE_CLASS(Toggle)
REGISTER_SCENE_CLASS(ToggleGroup)

void Toggle::SetOn(bool on) {
  if (on == m_on) return;
  const ToggleGroup* group = Owner().FindInParents<ToggleGroup>();
  const auto others = group ? group->TogglesThatAreOn(this) : std::vector<Ref<Toggle>>();
  if (group && !on && others.empty() && !group->AllowsNone()) return;
  m_on = on;
  ShowMark();
  if (on)
    for (const Ref<Toggle>& other : others)
      if (other) other->SetOn(false);
  if (m_on == on) onValueChanged.Raise(on);  // a listener of the others may have turned it back
}

void Toggle::SwitchOff() {
  if (!m_on) return;
  m_on = false;
  ShowMark();
  onValueChanged.Raise(false);
}

void Toggle::OnPointerClick(PointerEventData& event) {
  if (event.button == ePointerButton::Left && CanBeUsed()) SetOn(!m_on);
}

void Toggle::Awake() {
  Selectable::Awake();
  ShowMark();
}

void Toggle::OnFieldsChanged() {
  Selectable::OnFieldsChanged();
  ShowMark();
}

void Toggle::ShowMark() {
  if (m_mark) m_mark->SetActive(m_on);
}

std::vector<Ref<Toggle>> ToggleGroup::TogglesThatAreOn(const Toggle* except) const {
  std::vector<Ref<Toggle>> found;
  for (Toggle* toggle : Owner().FindAllInChildren<Toggle>(eInactive::Include))
    if (toggle != except && toggle->IsOn() && toggle->Owner().FindInParents<ToggleGroup>() == this)
      found.emplace_back(toggle);
  return found;
}
