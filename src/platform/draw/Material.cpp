/*
 * Recolours a finished mesh in place: a gradient multiplies the corner colours, while a dissolve
 * cuts each quad into a fine grid whose corners fade and drift. The noise behind it depends only
 * on the position in the rectangle and not on time, so the same power gives the same picture.
 * Values are set by name, and a setter refuses names that don't belong to the material's kind.
 */
#include "platform/draw/Material.h"

#include <algorithm>
#include <cstdint>

#include "platform/draw/Mesh.h"
#include "platform/draw/Texture.h"

namespace {
// Lumps between 0 and 1 that look the same every time, some `x` and `y` apart.
float Lumps(float x, float y) {
  // Mixes the grid position into a fixed number and takes 16 bits of it as a value from 0 to 1.
  const auto at = [](int column, int row) {
    uint32_t mixed = static_cast<uint32_t>(column) * 0x9E3779B1u ^ static_cast<uint32_t>(row) * 0x85EBCA77u;
    mixed = (mixed ^ mixed >> 15) * 0x2C1B3C6Du;
    return static_cast<float>((mixed ^ mixed >> 12) & 0xFFFF) / 0xFFFF;
  };
  // The cast cuts towards zero, so x and y mustn't be negative or the fractions below would be
  // too.
  const int column = static_cast<int>(x), row = static_cast<int>(y);
  // The curve is flat at 0 and 1, so neighbouring cells join without a crease.
  const auto ease = [](float t) { return t * t * (3 - 2 * t); };
  const float u = ease(x - static_cast<float>(column)), v = ease(y - static_cast<float>(row));
  return std::lerp(std::lerp(at(column, row), at(column + 1, row), u),
                   std::lerp(at(column, row + 1), at(column + 1, row + 1), u), v);
}

// At 0 the whole picture, at 1 nothing. It thins out in lumps that drift upwards as they go.
void GoUpInSmoke(Mesh& mesh, const Rect& place, float power) {
  constexpr int c_pieces = 24;
  constexpr float c_softness = 0.45f, c_rise = 0.4f;
  const auto smoke = [&](MeshVertex vertex) {
    const Vec2 part{(vertex.at.x - place.min.x) / place.Width(), (vertex.at.y - place.min.y) / place.Height()};
    // Large lumps with finer ones on top; the weights add up to 1, so the sum stays between 0 and
    // 1. The 40 takes the fine ones from another region of the noise.
    const float lumps = 0.65f * Lumps(part.x * 5, part.y * 6) + 0.35f * Lumps(part.x * 13 + 40, part.y * 15 + 40);
    // The stretched power makes both ends exact: at 0 nothing is gone, at 1 even the highest lump
    // is. With power 0.5 and a lump of 0.5 it is (0.725 - 0.5) / 0.45, one half.
    const float gone = std::clamp((power * (1 + c_softness) - lumps) / c_softness, 0.0f, 1.0f);
    // Corners on the border ignore the lumps and are gone by a power of 0.1.
    const bool isEdge = std::min({part.x, part.y, 1 - part.x, 1 - part.y}) < 1e-3f;
    vertex.color.a *= 1 - (isEdge ? std::min(10 * power, 1.0f) : gone);  // no hard outline once it moves
    const float drift = power * power * c_rise;  // in waves wider than the lumps, or the picture would fold
    vertex.at.y += drift * place.Height() * Lumps(part.x * 3 + 90, part.y * 2);
    // Taking off a half lets it drift to both sides, by at most a fifth of the width.
    vertex.at.x += drift * place.Width() * (Lumps(part.x * 2, part.y * 3 + 90) - 0.5f);
    return vertex;
  };

  // The mesh is emptied and filled again, so the quads are read from a copy. Each becomes 24 x 24
  // = 576.
  const Mesh whole = mesh;
  mesh.Clear();
  // Counts on across the runs, as each begins where the one before ended.
  size_t first = 0;
  for (const Mesh::Run& run : whole.Runs()) {
    mesh.SetTexture(run.texture);
    for (; first < run.end; ++first) {
      const Mesh::Quad& quad = whole.Quads()[first];
      // Pieces side by side compute their shared corners from the same column and row, so they
      // move together and no gaps open.
      const auto at = [&](int column, int row) {
        const float u = static_cast<float>(column) / c_pieces, v = static_cast<float>(row) / c_pieces;
        return smoke(Lerp(Lerp(quad[0], quad[3], u), Lerp(quad[1], quad[2], u), v));
      };
      for (int row = 0; row < c_pieces; ++row)
        for (int column = 0; column < c_pieces; ++column)
          mesh.Add({at(column, row), at(column, row + 1), at(column + 1, row + 1), at(column + 1, row)});
    }
  }
}
}  // namespace

bool Material::FromText(std::string_view text, Material& material, ValueSource& source) {
  const size_t end = std::min(text.find(' '), text.size());
  const auto kind = EnumFromName<eMaterial>(text.substr(0, end));
  if (!kind) return false;
  // Overwritten before the colours are read, so a false below can leave the new kind with only
  // some of them.
  material = Material(*kind);
  text.remove_prefix(std::min(end + 1, text.size()));
  if (text.empty()) return true;
  // Only a gradient takes further words, and then it needs two. "Gradient brass brass-light"
  // leaves "brass brass-light" here, split at 5.
  const size_t middle = text.find(' ');
  return *kind == eMaterial::Gradient && middle != text.npos &&
         Color::FromText(text.substr(0, middle), material.m_left, source) &&
         Color::FromText(text.substr(middle + 1), material.m_right, source);
}

bool Material::SetColor(std::string_view name, Color color) {
  if (m_kind != eMaterial::Gradient) return false;
  if (name == "_Color") m_left = color;
  if (name == "_Color2") m_right = color;
  return name == "_Color" || name == "_Color2";
}

bool Material::SetFloat(std::string_view name, float value) {
  if (m_kind != eMaterial::Dissolve || name != "_Smoke_Power") return false;
  m_smokePower = value;
  return true;
}

bool Material::SetTexture(std::string_view name, std::shared_ptr<Texture> texture) {
  if (m_kind != eMaterial::Dissolve || name != "_Image_B") return false;
  m_texture = std::move(texture);
  return true;
}

void Material::Apply(Mesh& mesh, const Rect& place) const {
  if (m_kind == eMaterial::Gradient) {
    // The tint follows each corner's own position: a quarter of the way across it is three parts
    // left colour and one part right.
    for (Mesh::Quad& quad : mesh.Quads())
      for (MeshVertex& corner : quad)
        corner.color = corner.color * Lerp(m_left, m_right, (corner.at.x - place.min.x) / place.Width());
  } else if (m_kind == eMaterial::Dissolve) {
    // A texture of its own replaces whatever the image has built, before the smoke cuts it up.
    if (m_texture) {
      mesh.Clear();
      mesh.SetTexture(m_texture);
      mesh.AddRect(place, {{0, 0}, {1, 1}});
    }
    GoUpInSmoke(mesh, place, m_smokePower);
  }
}
