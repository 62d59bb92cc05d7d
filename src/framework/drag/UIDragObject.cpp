#include "framework/drag/UIDragObject.h"

#include <algorithm>
#include <cmath>

#include "platform/core/Time.h"
#include "platform/draw/ScreenArea.h"
#include "platform/ui/ScrollView.h"

REGISTER_SCENE_CLASS(UIDragObject)
REGISTER_SCENE_CLASS(UIDragObjectLongPress)

void UIDragObject::OnPointerDownEvent(PointerEventData& event) {
  m_beganTouchPos = event.position;
  m_dragging = false;
}

void UIDragObject::OnInitializePotentialDragEvent(PointerEventData& event) {
  event.usesDragThreshold = false;
}

bool UIDragObject::OnDragEvent(PointerEventData& event) {
  const Vec2 way = event.position - m_beganTouchPos;
  if (way.x * way.x + way.y * way.y <= static_cast<float>(m_pixelDragThreshold)) return true;
  if (m_dragging) return false;
  m_dragging = true;
  IsPulledOut(way) ? CreateDragDropObject(event) : TossBeginDragEvent(event);
  return true;
}

// Across its list, or less steeply towards a place that may take it.
bool UIDragObject::IsPulledOut(Vec2 way) const {
  if (!scrollRect() || !scrollRect()->IsActiveAndEnabled()) return true;
  const int along = scrollRect()->Scrolls(1) ? 1 : 0;
  const float out = std::abs(way[1 - along]), onwards = std::abs(way[along]);
  return !scrollRect()->HasMore(along) || out > onwards || (out > 0.4f * onwards && LeadsToPlace(way));
}

// Within 18 degrees.
bool UIDragObject::LeadsToPlace(Vec2 way) const {
  return std::ranges::any_of(Places(), [&](const SceneObject* place) {
    const Vec2 there = ScreenArea(*place).Center() - m_beganTouchPos;
    return there.x * way.x + there.y * way.y > 0.95f * there.Length() * way.Length();
  });
}

void UIDragObjectLongPress::OnPointerDownEvent(PointerEventData& event) {
  m_pointDownTime = Time::SinceSceneLoad();
  stopCheckLongPress();
  if (m_longPressTime > 0) m_coCheckLongPress = StartRoutine(co_CheckLongPress(event));
}

Routine UIDragObjectLongPress::co_CheckLongPress(Ref<PointerEventData> event) {
  co_await Seconds(m_longPressTime);
  if (event) CreateDragDropObject(*event);
}

bool UIDragObjectLongPress::OnBeginDragEvent(PointerEventData& event) {
  stopCheckLongPress();
  const float pressTime = Time::SinceSceneLoad() - m_pointDownTime;
  if (m_longPressTime > 0 || (m_maxPressTimeBeforeBeginDrag > 0 && pressTime > m_maxPressTimeBeforeBeginDrag))
    return false;
  CreateDragDropObject(event);
  return true;
}
