#include "platform/core/Layers.h"

#include <algorithm>
#include <string>
#include <vector>

int Layers::Number(std::string_view name) {
  static std::vector<std::string> s_names{"Default", "UI"};
  const auto found = std::find(s_names.begin(), s_names.end(), name);
  if (found != s_names.end()) return static_cast<int>(found - s_names.begin());
  if (s_names.size() == c_count) return -1;
  s_names.emplace_back(name);
  return static_cast<int>(s_names.size()) - 1;
}

bool LayerMask::FromText(std::string_view text, LayerMask& mask) {
  mask.bits = 0;
  while (!text.empty()) {
    const size_t end = std::min(text.find(' '), text.size());
    const int layer = Layers::Number(text.substr(0, end));
    if (end == 0 || layer < 0) return false;
    mask.bits |= 1u << layer;
    text.remove_prefix(std::min(end + 1, text.size()));
  }
  return true;
}
