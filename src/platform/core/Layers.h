#pragma once

#include <cstdint>
#include <string_view>

// Layers by name: cameras choose what they show by a mask of layers. A new one is a name more in Layers.cpp.
class Layers {
 public:
  static int Number(std::string_view name);  // -1 when there is none of that name
  static uint32_t Mask(std::string_view name) { return 1u << Number(name); }
};

// Some of the layers; in templates their names with blanks between.
struct LayerMask {
  uint32_t bits = ~0u;

  static constexpr std::string_view c_typeName = "list of layers";
  static bool FromText(std::string_view text, LayerMask& mask);
  bool Has(int layer) const { return bits >> layer & 1; }
};
