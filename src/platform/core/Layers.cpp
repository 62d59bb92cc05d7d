/*
 * Turns layer names into numbers and blank-separated lists of them into masks; a name's place in
 * the table is its bit, so "UI_Navi" is bit 2.
 */
#include "platform/core/Layers.h"

#include <algorithm>
#include <iterator>

namespace {
constexpr std::string_view c_names[] = {"Default", "UI", "UI_Navi"};  // 32 at most
}

int Layers::Number(std::string_view name) {
  const auto found = std::find(std::begin(c_names), std::end(c_names), name);
  return found == std::end(c_names) ? -1 : static_cast<int>(found - c_names);
}

bool LayerMask::FromText(std::string_view text, LayerMask& mask) {
  mask.bits = 0;
  while (!text.empty()) {
    const size_t end = std::min(text.find(' '), text.size());
    const int layer = Layers::Number(text.substr(0, end));
    // An end of 0 is a leading or doubled blank and is refused; one trailing blank passes.
    if (end == 0 || layer < 0) return false;
    mask.bits |= 1u << layer;
    text.remove_prefix(std::min(end + 1, text.size()));
  }
  return true;
}
