#include "framework/tutorial/UINaviPointers.h"

#include "framework/windows/UIManager.h"
#include "framework/windows/WindowManager.h"
#include "platform/animation/Animator.h"
#include "platform/draw/Canvas.h"

REGISTER_SCENE_CLASS(UINaviFingerEfx)
REGISTER_SCENE_CLASS(UINaviArrowEfx)

namespace {
Vec3 MiddleOf(const SceneObject& object) {
  const Vec2 middle = object.GetTransform().LocalRect().Center();
  return object.GetTransform().PointToWorld({middle.x, middle.y, 0});
}
}  // namespace

void UINaviFingerEfx::SetTarget(SceneObject* target) {
  SetActive(true);
  m_target = target;
  DragTo(nullptr);
  GetTransform().SetLocalEuler({});
  if (!target) GetTransform().SetAnchoredPosition({});
  Show(true);
  if (m_canvas) m_canvas->SetSortOrder(WindowManager::GetTopWindowCanvasDepth() + UIManager::SORT_ORDER_DIALOG);
  Follow();
}

void UINaviFingerEfx::DragTo(SceneObject* goal) {
  m_goal = goal;
  if (auto* animator = Owner().Get<Animator>()) animator->Play(goal ? "Drag" : "Press");
}

void UINaviFingerEfx::Update() {
  if (m_target) Show(m_target->IsActive() && !WindowManager::IsCovered(*m_target));
  Follow();
}

void UINaviFingerEfx::Show(bool isShown) {
  for (size_t i = 0; i < Owner().ChildCount(); ++i) Owner().Child(i).SetActive(isShown);
}

void UINaviFingerEfx::Follow() {
  if (!m_target) return;
  const Vec3 start = MiddleOf(*m_target);
  GetTransform().SetPosition(start);
  StayOnScreen();
  if (m_goal) GetTransform().SetPosition(start + (MiddleOf(*m_goal) - start) * m_way);
}

// Where the hand would lie beyond an edge, it comes straight from above or from below.
void UINaviFingerEfx::StayOnScreen() {
  const SceneObject* screen = UIManager::GetSafeAreaRectTransform();
  if (!screen) return;
  constexpr float c_length = 120, c_fromAbove = 130, c_fromBelow = -50;  // degrees
  const Rect room = screen->GetTransform().LocalRect();
  const Vec2 tip = screen->GetTransform().PointFromWorld(GetTransform().Position()).XY();
  const float besideEdge = room.max.x - tip.x < c_length ? c_fromBelow : 0;
  GetTransform().SetLocalEuler({0, 0, tip.y - room.min.y < c_length ? c_fromAbove : besideEdge});
}

void UINaviFingerEfx::SetInactive(SceneObject* target) {
  if (m_target == target) SetActive(false);
}

void UINaviArrowEfx::SetTarget(SceneObject* target) {
  if (!target) return;
  Owner().SetParent(target);
  SetActive(true);
}
