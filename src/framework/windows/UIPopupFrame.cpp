#include "framework/windows/UIPopupFrame.h"

#include <algorithm>

#include "framework/windows/WinBase.h"

REGISTER_SCENE_CLASS(UIPopupFrame)

void UIPopupFrame::OnClickClose() {
  if (auto* window = Owner().FindInParents<WinBase>()) window->OnClickClose();
}

void UIPopupFrame::Fit() {
  constexpr Vec2 c_margins{48, 48};
  const Vec2 room = GetTransform().Size() - c_margins;
  if (!m_box || room.x <= 0 || room.y <= 0) return;
  const float width = std::min(m_size.x, room.x);
  m_box->GetTransform().SetSizeDelta({width, std::min(m_size.y * m_size.x / width, room.y)});
}
