#include "framework/windows/UIPopupFrame.h"

#include <algorithm>

#include "framework/lists/UIScrollContentBase.h"
#include "framework/windows/WinBase.h"

REGISTER_SCENE_CLASS(UIPopupFrame)

void UIPopupFrame::OnClickClose() {
  if (auto* window = Owner().FindInParents<WinBase>()) window->OnClickClose();
}
void UIPopupFrame::OnClickHelp() {
  if (auto* window = Owner().FindInParents<WinBase>()) window->OnClickHelp();
}

void UIPopupFrame::OnEnable() {
  const auto* window = Owner().FindInParents<WinBase>();
  m_help->SetActive(window && window->helpPID() > 0);
  Fit();
}

void UIPopupFrame::Fit() {
  constexpr Vec2 c_margins{48, 48};
  constexpr float c_shortest = 64;  // an empty list says so
  const Vec2 room = GetTransform().Size() - c_margins;
  if (!m_box || room.x <= 0 || room.y <= 0) return;
  const float width = std::min(m_size.x, room.x);
  float height = std::min(m_size.y * m_size.x / width, room.y);
  if (m_content && m_content->Parent()) {
    const auto* list = m_content->Get<UIScrollContentBase>();
    const float content = std::max(list ? list->Length() : m_content->GetTransform().Size().y, c_shortest);
    height = std::min(height, m_box->GetTransform().Size().y + content - m_content->Parent()->GetTransform().Size().y);
  }
  m_box->GetTransform().SetSizeDelta({width, height});
}
