#include "app/guide/WindowTag.h"

REGISTER_SCENE_CLASS(WindowTag)

void WindowTag::Awake() {
  if (!win) win = Get<WinBase>();
  if (win) win->winTag = static_cast<int>(eWindowTag);
}
