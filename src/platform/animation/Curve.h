#pragma once

#include <string_view>
#include <vector>

#include "platform/core/Geometry.h"

struct CurveKey {
  float time = 0;
  float value = 0;
  float inTangent = 0;  // rise by time, before and behind the key
  float outTangent = 0;
};

// How a number runs over time: smoothly from key to key by their tangents; before the first and behind the last key it
// stands still.
class Curve {
 public:
  static constexpr std::string_view c_typeName = "curve (time value, time value, …)";
  // A key is a time and a value; the curve runs straight between such keys. Two further numbers are its tangents:
  // "0 0 0 0, 0.3 1 0 0" starts and ends softly. A single number stands for itself at all times.
  static bool FromText(std::string_view text, Curve& curve);

  Curve() = default;
  explicit Curve(float value) : m_keys{{0, value, 0, 0}} {}
  explicit Curve(std::vector<CurveKey> keys) : m_keys(std::move(keys)) {}  // in the order of time

  const std::vector<CurveKey>& Keys() const { return m_keys; }
  float At(float time) const;
  float End() const { return m_keys.empty() ? 0 : m_keys.back().time; }

 private:
  std::vector<CurveKey> m_keys;
};

struct GradientKey {
  float time;
  Color color;
};

// How a colour runs over time, straight from key to key: "0 white/0, 0.2 white, 1 white/0".
class Gradient {
 public:
  static constexpr std::string_view c_typeName = "gradient (time colour, time colour, …)";
  static bool FromText(std::string_view text, Gradient& gradient, ValueSource& source);

  Gradient() = default;
  explicit Gradient(std::vector<GradientKey> keys) : m_keys(std::move(keys)) {}

  const std::vector<GradientKey>& Keys() const { return m_keys; }
  Color At(float time) const;  // white without keys

 private:
  std::vector<GradientKey> m_keys;
};
