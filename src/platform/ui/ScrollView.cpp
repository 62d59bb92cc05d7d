#include "platform/ui/ScrollView.h"

#include <algorithm>
#include <cmath>

#include "platform/core/Time.h"
#include "platform/ui/Dispatch.h"
#include "platform/ui/Slider.h"

REGISTER_SCENE_CLASS(ScrollView)

namespace {
constexpr float c_wheelStep = 120;
constexpr float c_wheelGlide = 1e-6f;  // the share of its way that is left after a second
}  // namespace

// Content smaller than the view counts as just as large, so that it has one place to be.
ScrollView::Place ScrollView::GetPlace() const {
  const Transform& content = m_content->GetTransform();
  const Rect view = Viewport()->GetTransform().LocalRect(), own = content.LocalRect();
  const Vec2 at = content.LocalPosition().XY(), scale = content.LocalScale().XY();
  Rect area{at + own.min * scale, at + own.max * scale};
  for (const int axis : {0, 1}) {
    const float missing = std::max(view.Size()[axis] - area.Size()[axis], 0.0f);
    area.min[axis] -= missing * content.Pivot()[axis];
    area.max[axis] += missing * (1 - content.Pivot()[axis]);
  }
  return {area, view};
}

float ScrollView::Hidden(int axis) const {
  if (!Viewport()) return 0;
  const Place place = GetPlace();
  const float hidden = place.content.Size()[axis] - place.view.Size()[axis];
  return hidden > 0.01f ? hidden : 0;
}

float ScrollView::Position(int axis) const {
  const float hidden = Hidden(axis);
  if (hidden == 0) return axis == 0 ? 0 : 1;
  const Place place = GetPlace();
  return std::clamp((place.view.min[axis] - place.content.min[axis]) / hidden, 0.0f, 1.0f);
}

void ScrollView::SetPosition(int axis, float position) {
  if (!Viewport()) return;
  const Place place = GetPlace();
  Vec2 way;
  way[axis] = place.view.min[axis] - std::clamp(position, 0.0f, 1.0f) * Hidden(axis) - place.content.min[axis];
  m_velocity[axis] = 0;
  Push(way);
}

void ScrollView::SetAxis(int axis) {
  m_horizontal = axis == 0;
  m_vertical = axis == 1;
  m_isDragging = false;
  StopMovement();
}

void ScrollView::Push(Vec2 way) {
  Transform& content = m_content->GetTransform();
  content.SetAnchoredPosition(content.AnchoredPosition() + way);
}

// An end that is reached stops the movement.
void ScrollView::KeepInside() {
  const Place place = GetPlace();
  Vec2 back;
  for (const int axis : {0, 1}) {
    if (!Scrolls(axis)) continue;
    back[axis] = std::min(place.view.min[axis] - place.content.min[axis], 0.0f) +
                 std::max(place.view.max[axis] - place.content.max[axis], 0.0f);
    if (back[axis] != 0) m_velocity[axis] = m_toGo[axis] = 0;
  }
  Push(back);
}

void ScrollView::OnInitializePotentialDrag(PointerEventData&) {
  StopMovement();
}

// A row of items in a list of rows: a finger that moves across it means the list.
ScrollView* ScrollView::OuterFor(const PointerEventData& event) const {
  const Vec2 way = event.position - event.pressPosition;
  const int axis = std::abs(way.x) > std::abs(way.y) ? 0 : 1;
  if (Scrolls(axis)) return nullptr;
  for (const SceneObject* above = Owner().Parent(); above; above = above->Parent())
    if (auto* outer = above->Get<ScrollView>(); outer && outer->IsEnabled() && outer->Scrolls(axis)) return outer;
  return nullptr;
}

void ScrollView::OnBeginDrag(PointerEventData& event) {
  if (const ScrollView* outer = OuterFor(event)) {
    event.dragged = outer->Owner();
    return dispatch::Tell(&outer->Owner(), &IBeginDragHandler::OnBeginDrag, event);
  }
  const auto pointer = Viewport() ? event.PointOn(*Viewport()) : std::nullopt;
  if (!pointer || event.button != ePointerButton::Left) return;
  m_isDragging = true;
  m_dragPointer = *pointer;
  m_dragContent = m_content->GetTransform().AnchoredPosition();
}

void ScrollView::OnDrag(PointerEventData& event) {
  if (!m_isDragging) OnBeginDrag(event);  // handed on without its beginning
  const auto pointer = m_isDragging && Viewport() ? event.PointOn(*Viewport()) : std::nullopt;
  if (!pointer) return;
  Vec2 way = m_dragContent + *pointer - m_dragPointer - m_content->GetTransform().AnchoredPosition();
  for (const int axis : {0, 1})
    if (!Scrolls(axis)) way[axis] = 0;
  Push(way);
  KeepInside();
}

void ScrollView::OnEndDrag(PointerEventData&) {
  m_isDragging = false;
}

bool ScrollView::OnWheel(Vec2 steps) {
  if (m_isDragging) return false;
  bool isMoving = false;
  for (const int axis : {0, 1}) {
    if (steps[axis] == 0 || !Scrolls(axis) || !HasMore(axis)) continue;
    m_velocity[axis] = 0;
    m_toGo[axis] -= steps[axis] * c_wheelStep;
    isMoving = true;
  }
  return isMoving;
}

void ScrollView::OnEnable() {
  if (m_horizontalBar) m_horizontalBar->onValueChanged.Add(this, &ScrollView::OnHorizontalBar);
  if (m_verticalBar) m_verticalBar->onValueChanged.Add(this, &ScrollView::OnVerticalBar);
}

void ScrollView::OnDisable() {
  if (m_horizontalBar) m_horizontalBar->onValueChanged.Remove(this, &ScrollView::OnHorizontalBar);
  if (m_verticalBar) m_verticalBar->onValueChanged.Remove(this, &ScrollView::OnVerticalBar);
  m_isDragging = false;
  StopMovement();
}

void ScrollView::OnBar(int axis, float value) {
  if (!m_isTellingBars) SetPosition(axis, value);
}

void ScrollView::ShowOnBars() {
  m_isTellingBars = true;
  for (const int axis : {0, 1})
    if (ScrollBar* bar = Bar(axis)) {
      const float all = m_told.content.Size()[axis];
      bar->SetSize(all > 0 ? m_told.view.Size()[axis] / all : 1);
      bar->SetValue(Position(axis));
    }
  m_isTellingBars = false;
}

void ScrollView::Scroll() {
  if (!Viewport()) return;
  const float seconds = Time::UnscaledDelta();
  if (m_isDragging && seconds > 0) {
    // The speed of the last moments, so that a finger that stops before it lifts throws nothing.
    const Vec2 moved = m_content->GetTransform().AnchoredPosition() - m_lastAt;
    m_velocity = Lerp(m_velocity, moved * (1 / seconds), std::min(10 * seconds, 1.0f));
  } else if (m_velocity != Vec2()) {
    for (const int axis : {0, 1}) {
      m_velocity[axis] *= std::pow(m_glide, seconds);
      if (std::abs(m_velocity[axis]) < 1) m_velocity[axis] = 0;
    }
    Push(m_velocity * seconds);
  }
  if (m_toGo != Vec2()) {
    const bool isNear = m_toGo.Length() < 1;
    const Vec2 way = m_toGo * (isNear ? 1 : 1 - std::pow(c_wheelGlide, seconds));
    m_toGo = isNear ? Vec2() : m_toGo - way;
    Push(way);
  }
  KeepInside();
  m_lastAt = m_content->GetTransform().AnchoredPosition();

  const Place place = GetPlace();
  if (place == m_told) return;
  m_told = place;
  ShowOnBars();
  onValueChanged.Raise({Position(0), Position(1)});
}
