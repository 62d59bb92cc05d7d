#include "platform/ui/Slider.h"

#include <algorithm>
#include <cmath>

#include "platform/draw/Graphic.h"

REGISTER_SCENE_CLASS(HandleControl)
REGISTER_SCENE_CLASS(Slider)
REGISTER_SCENE_CLASS(ScrollBar)

namespace {
int AxisOf(eDirection direction) {
  return direction == eDirection::LeftToRight || direction == eDirection::RightToLeft ? 0 : 1;
}
bool IsReversed(eDirection direction) {
  return direction == eDirection::RightToLeft || direction == eDirection::TopToBottom;
}
}  // namespace

void HandleControl::Awake() {
  Selectable::Awake();
  ShowValue();
}

void HandleControl::OnFieldsChanged() {
  Selectable::OnFieldsChanged();
  ShowValue();
}

std::optional<float> HandleControl::PartUnder(const PointerEventData& event) const {
  const SceneObject* track = m_handle ? m_handle->Parent() : nullptr;
  const auto point = track ? event.PointOn(*track) : std::nullopt;
  if (!point) return std::nullopt;
  const int axis = AxisOf(m_direction);
  const Rect area = track->GetTransform().LocalRect();
  const float part = ((*point)[axis] - area.min[axis]) / std::max(area.Size()[axis], 1.0f);
  return IsReversed(m_direction) ? 1 - part : part;
}

void HandleControl::OnPointerDown(PointerEventData& event) {
  Selectable::OnPointerDown(event);
  const auto part = PartUnder(event);
  if (!part || !CanBeUsed()) return;
  const auto onHandle = event.PointOn(*m_handle);
  const bool isOnHandle = onHandle && m_handle->GetTransform().LocalRect().Contains(*onHandle);
  m_grip = isOnHandle ? HandleSpan().Center() - *part : 0;
  MoveHandle(*part + m_grip);
}

void HandleControl::OnInitializePotentialDrag(PointerEventData& event) {
  event.usesDragThreshold = false;
}

void HandleControl::OnDrag(PointerEventData& event) {
  const auto part = PartUnder(event);
  if (part && CanBeUsed()) MoveHandle(*part + m_grip);
}

float HandleControl::TrackLength() const {
  const SceneObject* track = m_handle ? m_handle->Parent() : nullptr;
  return track ? track->GetTransform().Size()[AxisOf(m_direction)] : 0;
}

void HandleControl::Place(SceneObject* part, Span span) const {
  if (!part) return;
  const int axis = AxisOf(m_direction);
  Transform& place = part->GetTransform();
  Vec2 min = place.AnchorMin(), max = place.AnchorMax();
  min[axis] = IsReversed(m_direction) ? 1 - span.to : span.from;
  max[axis] = IsReversed(m_direction) ? 1 - span.from : span.to;
  place.SetAnchors(min, max);
}

void Slider::SetValue(float value) {
  value = std::clamp(m_wholeNumbers ? std::round(value) : value, m_min, std::max(m_min, m_max));
  if (value == m_value) return;
  m_value = value;
  ShowValue();
  onValueChanged.Raise(value);
}

void Slider::SetRange(float min, float max) {
  m_min = min;
  m_max = max;
  SetValue(m_value);
  ShowValue();
}

HandleControl::Span Slider::HandleSpan() const {
  const float part = m_max > m_min ? std::clamp((m_value - m_min) / (m_max - m_min), 0.0f, 1.0f) : 0;
  return {part, part};
}

void Slider::MoveHandle(float center) {
  SetValue(m_min + (m_max - m_min) * center);
}

void Slider::ShowValue() {
  HandleControl::ShowValue();
  Place(m_fill.Get(), {0, HandleSpan().to});
}

// What it is filled with goes pale with the handle.
void Slider::DoStateTransition(eSelectionState state, bool isInstant) {
  HandleControl::DoStateTransition(state, isInstant);
  Graphic* fill = m_fill && Transition() != eTransition::None ? m_fill->Get<Graphic>() : nullptr;
  if (fill) fill->SetStateTint(state == eSelectionState::Disabled ? StateColor(state) : Color());
}

void ScrollBar::SetValue(float value) {
  value = std::clamp(value, 0.0f, 1.0f);
  if (value == m_value) return;
  m_value = value;
  ShowValue();
  onValueChanged.Raise(value);
}

void ScrollBar::SetSize(float size) {
  size = std::clamp(size, 0.0f, 1.0f);
  if (size == m_size) return;
  m_size = size;
  ShowValue();
}

// However much there is to scroll, a finger must find the handle.
float ScrollBar::ShownSize() const {
  constexpr float c_shortest = 32;
  return std::max(m_size, std::min(c_shortest / std::max(TrackLength(), 1.0f), 1.0f));
}

HandleControl::Span ScrollBar::HandleSpan() const {
  const float size = ShownSize(), from = m_value * (1 - size);
  return {from, from + size};
}

void ScrollBar::MoveHandle(float center) {
  const float size = ShownSize();
  if (size < 1) SetValue((center - size * 0.5f) / (1 - size));
}
