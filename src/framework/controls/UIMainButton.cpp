/*
 * Keeps a list of the enabled main buttons and presses the only one in reach. The press is fed to
 * the platform's input as a touch and release at the button's middle, so it runs through the input
 * like a real tap.
 */
#include "framework/controls/UIMainButton.h"

#include <algorithm>

#include "platform/core/Application.h"
#include "platform/draw/Screen.h"
#include "platform/draw/ScreenArea.h"
#include "platform/ui/PointerEventData.h"
#include "platform/ui/Raycaster.h"
#include "platform/ui/Selectable.h"

REGISTER_SCENE_CLASS(UIMainButton)

void UIMainButton::PressByKey() {
  const auto isInReach = [](const Ref<UIMainButton>& button) { return button->IsInReach(); };
  const auto found = std::ranges::find_if(s_shown, isInReach);
  // The search goes on behind the first match, and a second match cancels the press.
  if (found == s_shown.end() || std::find_if(found + 1, s_shown.end(), isInReach) != s_shown.end()) return;
  const Vec2 middle = ScreenArea((*found)->Owner()).Center();
  Input& input = Application::Current()->GetInput();
  input.Press(0, middle);
  input.Release(0, middle);
}

bool UIMainButton::IsInReach() const {
  // An object without a Selectable counts as usable.
  const auto* button = Owner().Get<Selectable>();
  if (button && !button->IsInteractable()) return false;
  const Vec2 middle = ScreenArea(Owner()).Center();
  if (!Rect{{}, Screen::Size()}.Contains(middle)) return false;  // it waits beside the screen
  const PointerHit hit = Raycaster::HitAt(middle);
  // The hit may be a part of the button, such as its caption, so whatever is inside the owner
  // counts.
  return hit.object && hit.object->IsInside(Owner());
}
