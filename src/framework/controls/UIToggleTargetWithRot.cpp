/*
 * Turns its object about the z axis to one of two angles, following a toggle.
 */
#include "framework/controls/UIToggleTargetWithRot.h"

#include "platform/ui/Toggle.h"

REGISTER_SCENE_CLASS(UIToggleTargetWithRot)

void UIToggleTargetWithRot::Awake() {
  if (!m_toggle) return;
  m_toggle->onValueChanged.Add(this, &UIToggleTargetWithRot::OnClickToggle);
  // The listener hears only later changes, so the present value is applied here.
  OnClickToggle(m_toggle->IsOn());
}

void UIToggleTargetWithRot::OnClickToggle(bool bOn) {
  const Vec3 angles = GetTransform().LocalEuler();
  GetTransform().SetLocalEuler({angles.x, angles.y, bOn ? m_rotZ_on : m_rotZ_off});
}
