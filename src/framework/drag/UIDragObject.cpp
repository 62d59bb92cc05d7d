#include "framework/drag/UIDragObject.h"

#include <cmath>

#include "platform/core/Time.h"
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

bool UIDragObject::IsPulledOut(Vec2 way) const {
  if (!scrollRect() || !scrollRect()->IsActiveAndEnabled()) return true;
  const int along = scrollRect()->Scrolls(1) ? 1 : 0;
  const auto length = [along](const SceneObject* object) { return object->GetTransform().Size()[along]; };
  const bool hasMore = length(scrollRect()->Content()) > length(scrollRect()->Viewport());
  return !hasMore || std::abs(way[1 - along]) > std::abs(way[along]);  // where all is seen, nobody scrolls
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
