#include "framework/windows/UIOnlyWithWindow.h"

#include "framework/settings/AppData.h"

REGISTER_SCENE_CLASS(UIOnlyWithWindow)

bool UIOnlyWithWindow::IsThere(std::string_view className) {
  return !AppData::GetWindowPath(ClassInfo::Find(className)).empty();
}

void UIOnlyWithWindow::OnEnable() {
  if (!IsThere(m_window)) SetActive(false);
}
