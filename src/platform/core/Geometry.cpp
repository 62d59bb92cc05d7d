#include "platform/core/Geometry.h"

#include <algorithm>
#include <charconv>
#include <numbers>

#include "platform/core/NamedColors.h"
#include "platform/core/NumberText.h"
#include "util/TypeOps.h"

namespace {
constexpr float c_toRadians = std::numbers::pi_v<float> / 180;

float Turn(float degrees) {
  const float turned = std::fmod(degrees, 360.0f);
  const float positive = turned < 0 ? turned + 360 : turned;
  return positive < 360 ? positive : 0;  // a tiny negative angle rounds up to a full turn
}
}  // namespace

bool Vec2::FromText(std::string_view text, Vec2& value) {
  float n[2];
  if (ReadNumbers(text, n) != 2) return false;
  value = {n[0], n[1]};
  return true;
}

bool Vec3::FromText(std::string_view text, Vec3& value) {
  float n[3];
  if (ReadNumbers(text, n) != 3) return false;
  value = {n[0], n[1], n[2]};
  return true;
}

bool Insets::FromText(std::string_view text, Insets& value) {
  float n[4];
  if (ReadNumbers(text, n) != 4) return false;
  value = {n[0], n[1], n[2], n[3]};
  return true;
}

bool Color::FromText(std::string_view text, Color& value, ValueSource& source) {
  if (text.starts_with('#')) return FromHex(text, value);
  const auto names =
      std::static_pointer_cast<NamedColors>(source.LoadAsset(NamedColors::c_assetKind, NamedColors::c_path));
  return names && names->Find(text, value);
}

bool Color::FromHex(std::string_view text, Color& value) {
  if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9)) return false;
  float parts[4] = {1, 1, 1, 1};
  for (size_t i = 0; i < text.size() / 2; ++i) {
    unsigned part = 0;
    const char* at = text.data() + 1 + 2 * i;
    const auto result = std::from_chars(at, at + 2, part, 16);
    if (result.ptr != at + 2) return false;
    parts[i] = static_cast<float>(part) / 255;
  }
  value = {parts[0], parts[1], parts[2], parts[3]};
  return true;
}

Rect Rect::Intersect(const Rect& other) const {
  return {{std::max(min.x, other.min.x), std::max(min.y, other.min.y)},
          {std::min(max.x, other.max.x), std::min(max.y, other.max.y)}};
}

Quaternion operator*(Quaternion a, Quaternion b) {
  return {a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y - a.x * b.z + a.y * b.w + a.z * b.x,
          a.w * b.z + a.x * b.y - a.y * b.x + a.z * b.w, a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
}

Quaternion Quaternion::FromEuler(Vec3 degrees) {
  const Vec3 half = degrees * (0.5f * c_toRadians);
  const Quaternion x{std::sin(half.x), 0, 0, std::cos(half.x)};
  const Quaternion y{0, std::sin(half.y), 0, std::cos(half.y)};
  const Quaternion z{0, 0, std::sin(half.z), std::cos(half.z)};
  return y * x * z;
}

Vec3 Quaternion::Euler() const {
  const float sinX = std::clamp(2 * (w * x - y * z), -1.0f, 1.0f);
  Vec3 angles;
  angles.x = std::asin(sinX);
  if (std::abs(sinX) > 0.99999f) {  // looking straight up or down: y and z turn about the same axis
    angles.y = std::atan2(2 * (w * y - x * z), 1 - 2 * (y * y + z * z));
  } else {
    angles.y = std::atan2(2 * (w * y + x * z), 1 - 2 * (x * x + y * y));
    angles.z = std::atan2(2 * (w * z + x * y), 1 - 2 * (x * x + z * z));
  }
  return {Turn(angles.x / c_toRadians), Turn(angles.y / c_toRadians), Turn(angles.z / c_toRadians)};
}

Vec3 Quaternion::Rotate(Vec3 v) const {
  const Vec3 axis{x, y, z};
  const Vec3 twice = Cross(axis, v) * 2;
  return v + twice * w + Cross(axis, twice);
}

Matrix Matrix::Place(Vec3 position, Quaternion rotation, Vec3 scale) {
  if (rotation == Quaternion()) return {{scale.x, 0, 0}, {0, scale.y, 0}, {0, 0, scale.z}, position};
  return {rotation.Rotate({scale.x, 0, 0}), rotation.Rotate({0, scale.y, 0}), rotation.Rotate({0, 0, scale.z}),
          position};
}

Matrix operator*(const Matrix& a, const Matrix& b) {
  return {a.Vector(b.x), a.Vector(b.y), a.Vector(b.z), a.Point(b.origin)};
}

Matrix Matrix::Inverse() const {
  const Vec3 yz = Cross(y, z);
  const float volume = Dot(x, yz);
  if (volume == 0) return {{}, {}, {}, {}};
  const float k = 1 / volume;
  const Vec3 rowX = yz * k, rowY = Cross(z, x) * k, rowZ = Cross(x, y) * k;
  const Matrix turned{{rowX.x, rowY.x, rowZ.x}, {rowX.y, rowY.y, rowZ.y}, {rowX.z, rowY.z, rowZ.z}, {}};
  return {turned.x, turned.y, turned.z, turned.Vector(origin) * -1};
}
