#include "ui/growth/UIComposeSuccAnimationWithMtrlMove.h"

#include "platform/core/Time.h"
#include "platform/draw/CanvasGroup.h"

REGISTER_SCENE_CLASS(UIComposeSuccAnimationWithMtrlMove)

namespace {
constexpr float c_alphaOnArrival = 0.1F;
}  // namespace

void UIComposeSuccAnimationWithMtrlMove::OnInitAnimation(UserData_ComposeBase& record) {
  UIComposeSuccAnimation::OnInitAnimation(record);
  if (!m_moveMtrlsParent) m_moveMtrlsParent = Owner();
}

void UIComposeSuccAnimationWithMtrlMove::OnPlayStart() {
  if (!m_baseCardTarget) return UIComposeSuccAnimation::OnPlayStart();
  if (!std::exchange(m_isCollected, true)) CollectMtrlAnimation(*m_moveMtrlsParent);
  m_movingMtrls.clear();
  PlayAnimationStart(m_movingMtrls);
  StartRoutine(MoveMaterials());
}

Routine UIComposeSuccAnimationWithMtrlMove::MoveMaterials() {
  const Vec3 target = MiddleOf(*m_baseCardTarget);
  for (float time = 0; !m_movingMtrls.empty() && time < m_mtrlsMoveTime; time += Time::Delta()) {
    const float t = time / m_mtrlsMoveTime;
    m_moveMtrlsCanvasGroup->SetAlpha(1 + (c_alphaOnArrival - 1) * t);
    for (const auto& mtrl : m_movingMtrls)
      if (mtrl) mtrl->LerpPos(target, t);
    co_await NextFrame();
  }
  HideMaterials();
  UIComposeSuccAnimation::OnPlayStart();
}

void UIComposeSuccAnimationWithMtrlMove::HideMaterials() {
  for (const auto& mtrl : m_movingMtrls)
    if (mtrl) mtrl->SetActive(false);
}
void UIComposeSuccAnimationWithMtrlMove::OnDisable() {
  HideMaterials();
  UIComposeSuccAnimation::OnDisable();
}
