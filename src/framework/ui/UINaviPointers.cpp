/*
 * Two pointers that show the player a target. The finger stays under its own parent and copies the
 * target's place in Follow, while the arrow becomes a child of the target and so moves along with
 * it.
 */
#include "framework/ui/UINaviPointers.h"

#include "framework/ui/UIManager.h"
#include "framework/ui/WindowManager.h"
#include "platform/draw/Canvas.h"

REGISTER_SCENE_CLASS(UINaviFingerEfx)
REGISTER_SCENE_CLASS(UINaviArrowEfx)

void UINaviFingerEfx::SetTarget(SceneObject* target) {
  SetActive(true);
  m_target = target;
  // Without a target Follow returns at once, so the finger rests at its anchors.
  if (!target) GetTransform().SetAnchoredPosition({});
  if (m_canvas) m_canvas->SetSortOrder(WindowManager::GetTopWindowCanvasDepth() + UIManager::SORT_ORDER_DIALOG);
  Follow();
}

void UINaviFingerEfx::Follow() {
  if (!m_target) return;
  const Transform& target = m_target->GetTransform();
  Transform& place = GetTransform();
  place.SetPosition(target.Position());
  const Vec2 toTheLowerRight{0.4f, -0.4f};
  // The offset grows with the target: a size of 100 by 50 shifts the finger by 40 and -20.
  place.SetAnchoredPosition(place.AnchoredPosition() + target.Size() * toTheLowerRight);
}

void UINaviFingerEfx::SetInactive(SceneObject* target) {
  // A call for a former target is ignored, so it can't hide a finger that already points at
  // another.
  if (m_target == target) SetActive(false);
}

void UINaviArrowEfx::SetTarget(SceneObject* target) {
  if (!target) return;
  Owner().SetParent(target);
  SetActive(true);
}
