#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/animation/Curve.h"
#include "platform/core/SceneObject.h"

// A part of an object's place that can be animated: its position, its size.
struct AnimatedPlace {
  std::string_view name;
  Vec3 (*get)(const Transform& transform);
  void (*set)(Transform& transform, Vec3 value);
  static const AnimatedPlace* Find(std::string_view name);
};

// One value that a state of an animation changes, and how. It belongs to an object's place or is a field of a
// component; without either it is the object's active flag, without a field alone the component's enabled flag.
struct AnimatedValue {
  struct Part {
    size_t index;  // x, y, z or r, g, b, a
    Curve curve;
  };
  struct Step {
    float time;
    std::shared_ptr<void> value;
  };

  std::string object;  // path below the animator's object; empty for that object itself
  const AnimatedPlace* place = nullptr;
  const ClassInfo* component = nullptr;
  const FieldInfo* field = nullptr;
  // Numbers run along curves, anything else changes at once.
  std::vector<Part> parts;
  std::vector<Step> steps;

  float End() const;
};

// An animated value found in a scene.
class BoundValue {
 public:
  BoundValue(const AnimatedValue& value, SceneObject& root);
  // May run hooks of the object that is animated.
  void Apply(float time);

 private:
  void ApplyPlace(float time);
  void ApplyNumbers(float time);
  void ApplyStep(float time);

  const AnimatedValue* m_value;
  Ref<SceneObject> m_object;
  Ref<Component> m_component;
  Vec3 m_place;
  const AnimatedValue::Step* m_step = nullptr;
};
