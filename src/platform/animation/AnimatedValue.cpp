/*
 * Plays animation data onto scene objects. A BoundValue looks up its object and component once,
 * when it is built, and Apply then writes the state for a given time by one of three routes:
 * curves onto a transform, curves onto the numbers of a field, or steps that switch a whole value.
 * Each route remembers or compares what is there, so that setters and change notices run only on a
 * real change. The AnimatedValue is held by address and must outlive the BoundValue unchanged.
 */
#include "platform/animation/AnimatedValue.h"

#include <algorithm>

#include "platform/core/ContentReader.h"
#include "util/Log.h"

namespace {
// Each row has a name, a getter and a setter, all in terms of Vec3. Size has two numbers, so its
// setter drops the third.
constexpr AnimatedPlace c_places[] = {
    {"position", [](const Transform& t) { return t.LocalPosition(); },
     [](Transform& t, Vec3 value) { t.SetLocalPosition(value); }},
    {"anchoredPosition", [](const Transform& t) { return t.AnchoredPosition3D(); },
     [](Transform& t, Vec3 value) { t.SetAnchoredPosition3D(value); }},
    {"rotation", [](const Transform& t) { return t.LocalEuler(); },
     [](Transform& t, Vec3 value) { t.SetLocalEuler(value); }},
    {"scale", [](const Transform& t) { return t.LocalScale(); },
     [](Transform& t, Vec3 value) { t.SetLocalScale(value); }},
    {"size", [](const Transform& t) { return Vec3(t.Size()); },
     [](Transform& t, Vec3 value) { t.SetSize(value.XY()); }},
};

// Vectors and colours are rows of numbers.
bool SetNumber(void* numbers, size_t index, float value) {
  // The index isn't checked, so the caller must stay within the row. With 2 stored, writing 3
  // returns true and writing 3 again returns false.
  float& number = static_cast<float*>(numbers)[index];
  return std::exchange(number, value) != value;
}
}  // namespace

const AnimatedPlace* AnimatedPlace::Find(std::string_view name) {
  // The result points into the static table and stays valid; an unknown name gives nullptr.
  const auto found =
      std::find_if(std::begin(c_places), std::end(c_places), [&](const auto& one) { return one.name == name; });
  return found == std::end(c_places) ? nullptr : found;
}

float AnimatedValue::End() const {
  // Takes the last step as the latest, so steps must be sorted by time. A last step at 1.5 and a
  // curve ending at 2 give 2.
  float end = steps.empty() ? 0 : steps.back().time;
  for (const Part& part : parts) end = std::max(end, part.curve.End());
  return end;
}

BoundValue::BoundValue(const AnimatedValue& value, SceneObject& root)
    : m_value(&value), m_object(value.object.empty() ? &root : root.FindChild(value.object)) {
  // The first component that fits wins, derived classes included.
  if (m_object && value.component)
    for (const auto& component : m_object->Components())
      if (!m_component && component->Class().DerivesFrom(*value.component)) m_component = *component;
  // Rotation depends on this first reading, as ApplyPlace doesn't read it again.
  if (m_object && value.place) m_place = value.place->get(m_object->GetTransform());
  if (!m_object || (value.component && !m_component))
    Log::Error(Join("an animation of ", root.Name(), " finds no ", value.component ? value.component->name : "object",
                    " at '", value.object, "'"));
}

void BoundValue::Apply(float time) {
  // A failed lookup was logged once on building; here it is passed over quietly.
  if (!m_object || (m_value->component && !m_component)) return;
  if (m_value->place)
    ApplyPlace(time);
  else if (!m_value->parts.empty())
    ApplyNumbers(time);
  else
    ApplyStep(time);
}

void BoundValue::ApplyPlace(float time) {
  Transform& transform = m_object->GetTransform();
  // What isn't animated stays free to move, but angles change all together when they are read back.
  if (m_value->place->name != "rotation") m_place = m_value->place->get(transform);
  bool isChanged = false;
  // With |= each part is written even after a change was found; || would skip the rest.
  for (const auto& part : m_value->parts) isChanged |= SetNumber(&m_place, part.index, part.curve.At(time));
  if (isChanged) m_value->place->set(transform, m_place);
}

void BoundValue::ApplyNumbers(float time) {
  // Numbers without a place need both a field and a component.
  void* const numbers = m_value->field->at(*m_component);
  bool isChanged = false;
  for (const auto& part : m_value->parts) isChanged |= SetNumber(numbers, part.index, part.curve.At(time));
  if (isChanged) m_component->OnFieldsChanged();
}

void BoundValue::ApplyStep(float time) {
  // With steps at 0, 1 and 2, time 1 finds the step at 2, and the one before it, at 1, applies.
  const auto next =
      std::find_if(m_value->steps.begin(), m_value->steps.end(), [&](const auto& step) { return step.time > time; });
  // Before the first step, or without steps, the object keeps its state.
  if (next == m_value->steps.begin()) return;
  const AnimatedValue::Step* step = &*std::prev(next);
  // A step is applied once, so changes made by others last until the next step.
  if (std::exchange(m_step, step) == step) return;
  // Without a field the value must be a bool, which switches the component or, if none is named,
  // the object.
  if (m_value->field) {
    m_value->field->ops->copy(m_value->field->at(*m_component), step->value.get(), CloneScope());
    m_component->OnFieldsChanged();
  } else if (m_component) {
    m_component->SetEnabled(*static_cast<bool*>(step->value.get()));
  } else {
    m_object->SetActive(*static_cast<bool*>(step->value.get()));
  }
}
