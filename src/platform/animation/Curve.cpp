/*
 * Reads curves and gradients from text and evaluates them at a time. Both texts are keys between
 * commas whose times may repeat but not go back, and old keys are replaced only when every piece
 * was understood. Evaluation finds the keys around a time by binary search, which needs that
 * order.
 */
#include "platform/animation/Curve.h"

#include <algorithm>

#include "platform/core/NumberText.h"

namespace {
// The first key behind the time.
template <class Key>
auto KeyBehind(const std::vector<Key>& keys, float time) {
  // A key at exactly `time` counts as passed. Of two keys at one time the later therefore holds,
  // and the pair around a time is never of length 0, by which At would divide.
  return std::upper_bound(keys.begin(), keys.end(), time, [](float t, const Key& key) { return t < key.time; });
}

// Calls `read` with each piece between commas until it answers false.
template <class Read>
bool ReadPieces(std::string_view text, Read read) {
  for (;;) {
    const size_t end = text.find(',');
    if (!read(text.substr(0, end))) return false;
    if (end == text.npos) return true;
    text.remove_prefix(end + 1);
  }
}
}  // namespace

bool Curve::FromText(std::string_view text, Curve& curve) {
  std::vector<CurveKey> keys;
  std::vector<bool> isStraight;
  const bool isRead = ReadPieces(text, [&](std::string_view piece) {
    float n[4];
    const int count = ReadNumbers(piece, n);
    // A lone number must be the whole text: "5" is a constant, "0 1, 5" is refused.
    if (count == 1 && piece.size() == text.size()) {
      keys = {{0, n[0], 0, 0}};
      return true;
    }
    if ((count != 2 && count != 4) || (!keys.empty() && n[0] < keys.back().time)) return false;
    keys.push_back(count == 4 ? CurveKey{n[0], n[1], n[2], n[3]} : CurveKey{n[0], n[1], 0, 0});
    isStraight.push_back(count == 2);
    return true;
  });
  if (!isRead) return false;
  for (size_t i = 1; i < keys.size(); ++i) {
    CurveKey &from = keys[i - 1], &to = keys[i];
    const float rise = to.time > from.time ? (to.value - from.value) / (to.time - from.time) : 0;
    // Only keys without tangents of their own are filled in: "0 0, 0.5 1 0 0" starts with the rise
    // 2 and ends softly.
    if (isStraight[i - 1]) from.outTangent = rise;
    if (isStraight[i]) to.inTangent = rise;
  }
  curve.m_keys = std::move(keys);
  return true;
}

float Curve::At(float time) const {
  if (m_keys.empty()) return 0;
  const auto next = KeyBehind(m_keys, time);
  if (next == m_keys.begin()) return next->value;
  const CurveKey& from = *std::prev(next);
  if (next == m_keys.end()) return from.value;
  // Tangents are rises by time, but Hermite gets a position from 0 to 1, so they are scaled by the
  // length.
  const float length = next->time - from.time;
  return Hermite(from.value, from.outTangent * length, next->value, next->inTangent * length,
                 (time - from.time) / length);
}

bool Gradient::FromText(std::string_view text, Gradient& gradient, ValueSource& source) {
  std::vector<GradientKey> keys;
  const bool isRead = ReadPieces(text, [&](std::string_view piece) {
    // The colour is what follows the last blank, so it can't hold one itself.
    const size_t last = piece.find_last_of(' ');
    GradientKey key{};
    if (last == piece.npos || ReadNumbers(piece.substr(0, last), {&key.time, 1}) != 1) return false;
    if (!Color::FromText(piece.substr(last + 1), key.color, source)) return false;
    if (!keys.empty() && key.time < keys.back().time) return false;
    keys.push_back(key);
    return true;
  });
  if (isRead) gradient.m_keys = std::move(keys);
  return isRead;
}

Color Gradient::At(float time) const {
  if (m_keys.empty()) return {};
  const auto next = KeyBehind(m_keys, time);
  if (next == m_keys.begin()) return next->color;
  const GradientKey& from = *std::prev(next);
  if (next == m_keys.end()) return from.color;
  return Lerp(from.color, next->color, (time - from.time) / (next->time - from.time));
}
