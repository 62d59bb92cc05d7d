#pragma once

#include <array>
#include <cmath>
#include <string_view>

class ValueSource;

// World and canvas: x to the right, y up, the camera looks along +z.
struct Vec2 {
  float x = 0, y = 0;

  static constexpr std::string_view c_typeName = "pair of numbers";
  static bool FromText(std::string_view text, Vec2& value);

  friend constexpr Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
  friend constexpr Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
  friend constexpr Vec2 operator*(Vec2 a, Vec2 b) { return {a.x * b.x, a.y * b.y}; }
  friend constexpr Vec2 operator*(Vec2 a, float k) { return {a.x * k, a.y * k}; }
  friend constexpr bool operator==(Vec2, Vec2) = default;
  constexpr float& operator[](int axis) { return axis == 0 ? x : y; }
  constexpr float operator[](int axis) const { return axis == 0 ? x : y; }
  float Length() const { return std::hypot(x, y); }
};

struct Vec3 {
  float x = 0, y = 0, z = 0;

  constexpr Vec3() = default;
  constexpr Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
  constexpr Vec3(Vec2 v, float z = 0) : x(v.x), y(v.y), z(z) {}
  constexpr Vec2 XY() const { return {x, y}; }

  static constexpr std::string_view c_typeName = "three numbers";
  static bool FromText(std::string_view text, Vec3& value);

  friend constexpr Vec3 operator+(Vec3 a, Vec3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
  friend constexpr Vec3 operator-(Vec3 a, Vec3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
  friend constexpr Vec3 operator*(Vec3 a, Vec3 b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
  friend constexpr Vec3 operator*(Vec3 a, float k) { return {a.x * k, a.y * k, a.z * k}; }
  friend constexpr bool operator==(Vec3, Vec3) = default;
  float Length() const { return std::sqrt(x * x + y * y + z * z); }
};

constexpr float Dot(Vec3 a, Vec3 b) {
  return a.x * b.x + a.y * b.y + a.z * b.z;
}
constexpr Vec3 Cross(Vec3 a, Vec3 b) {
  return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
constexpr Vec2 Lerp(Vec2 a, Vec2 b, float t) {
  return a + (b - a) * t;
}
constexpr Vec3 Lerp(Vec3 a, Vec3 b, float t) {
  return a + (b - a) * t;
}

// From one value to another with the given slopes at both ends; t runs from 0 to 1.
constexpr float Hermite(float from, float slope, float to, float endSlope, float t) {
  const float rise = to - from;
  return from + t * (slope + t * (3 * rise - 2 * slope - endSlope + t * (slope + endSlope - 2 * rise)));
}

struct Rect {
  Vec2 min, max;

  constexpr Vec2 Size() const { return max - min; }
  constexpr float Width() const { return max.x - min.x; }
  constexpr float Height() const { return max.y - min.y; }
  constexpr Vec2 Center() const { return (min + max) * 0.5f; }
  constexpr Vec2 At(Vec2 part) const { return min + Size() * part; }
  constexpr bool Contains(Vec2 p) const { return p.x >= min.x && p.y >= min.y && p.x < max.x && p.y < max.y; }
  constexpr bool IsEmpty() const { return max.x <= min.x || max.y <= min.y; }
  Rect Intersect(const Rect& other) const;
  friend constexpr bool operator==(const Rect&, const Rect&) = default;
};

// Distances from the four edges.
struct Insets {
  float left = 0, right = 0, top = 0, bottom = 0;

  static constexpr std::string_view c_typeName = "insets (left right top bottom)";
  static bool FromText(std::string_view text, Insets& value);
  constexpr float Horizontal() const { return left + right; }
  constexpr float Vertical() const { return top + bottom; }
  friend constexpr bool operator==(const Insets&, const Insets&) = default;
};

struct Color {
  float r = 1, g = 1, b = 1, a = 1;

  static constexpr std::string_view c_typeName = "colour (a name from colors.xml, #RRGGBB or #RRGGBBAA)";
  static bool FromText(std::string_view text, Color& value, ValueSource& source);
  static bool FromHex(std::string_view text, Color& value);
  constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
  friend constexpr Color operator*(Color a, Color b) { return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a}; }
  friend constexpr bool operator==(Color, Color) = default;
};

constexpr Color Lerp(Color a, Color b, float t) {
  return {a.r + (b.r - a.r) * t, a.g + (b.g - a.g) * t, a.b + (b.b - a.b) * t, a.a + (b.a - a.a) * t};
}

// A rotation. Angles are degrees about x, y and z, applied z first, then x, then y, and read back in 0..360.
struct Quaternion {
  float x = 0, y = 0, z = 0, w = 1;

  static Quaternion FromEuler(Vec3 degrees);
  Vec3 Euler() const;
  Quaternion Inverse() const { return {-x, -y, -z, w}; }
  Vec3 Rotate(Vec3 v) const;
  friend Quaternion operator*(Quaternion a, Quaternion b);
  friend constexpr bool operator==(Quaternion, Quaternion) = default;
};

// An affine map: three columns for the axes, one for the origin.
struct Matrix {
  Vec3 x{1, 0, 0}, y{0, 1, 0}, z{0, 0, 1}, origin;

  static Matrix Place(Vec3 position, Quaternion rotation, Vec3 scale);
  constexpr Vec3 Vector(Vec3 v) const { return x * v.x + y * v.y + z * v.z; }
  constexpr Vec3 Point(Vec3 p) const { return Vector(p) + origin; }
  Matrix Inverse() const;  // of a flat one (a scale of 0): everything goes to the origin
  friend Matrix operator*(const Matrix& a, const Matrix& b);
  friend constexpr bool operator==(const Matrix&, const Matrix&) = default;
};
