#include "platform/ui/Button.h"

REGISTER_SCENE_CLASS(Button)

void Button::OnPointerClick(PointerEventData& event) {
  if (event.button == ePointerButton::Left && CanBeUsed()) onClick.Raise();
}
