#pragma once

#include <memory>
#include <string_view>

#include "platform/core/Geometry.h"
#include "platform/draw/Forward.h"
#include "util/EnumNames.h"

// Gradient tints from _Color at the left edge to _Color2 at the right one. Dissolve shows _Image_B, or the image's own
// picture, and lets it go up in smoke while _Smoke_Power runs from 0 to 1.
enum class eMaterial { Plain, Gradient, Dissolve };
ENUM_NAMES(eMaterial, Plain, Gradient, Dissolve)

// How an image colours its picture beyond the tint. Every image has its own copy, so changing one leaves the others
// alone. In templates: "Gradient brass brass-light", "Dissolve".
class Material {
 public:
  Material() = default;
  explicit Material(eMaterial kind) : m_kind(kind) {}
  static constexpr std::string_view c_typeName = "material";
  static bool FromText(std::string_view text, Material& material, ValueSource& source);

  eMaterial Kind() const { return m_kind; }
  // By the names above; false for a name that the material doesn't know.
  bool SetColor(std::string_view name, Color color);
  bool SetFloat(std::string_view name, float value);
  bool SetTexture(std::string_view name, std::shared_ptr<Texture> texture);

  // Colours the quads of a picture in this rectangle.
  void Apply(Mesh& mesh, const Rect& place) const;

 private:
  eMaterial m_kind = eMaterial::Plain;
  Color m_left, m_right;
  float m_smokePower = 0;
  std::shared_ptr<Texture> m_texture;
};
