#pragma once

#include <array>
#include <memory>
#include <vector>

#include "platform/core/Geometry.h"
#include "platform/draw/Forward.h"

struct MeshVertex {
  Vec3 at;
  Vec2 uv;  // of the texture, (0, 0) at its upper left
  Color color;
};

inline MeshVertex Lerp(const MeshVertex& a, const MeshVertex& b, float t) {
  return {Lerp(a.at, b.at, t), Lerp(a.uv, b.uv, t), Lerp(a.color, b.color, t)};
}

// Quads in the space of the object that shows them. Corners go round: lower left, upper left, upper right, lower right.
class Mesh {
 public:
  using Quad = std::array<MeshVertex, 4>;
  // Quads that follow one another with the same texture.
  struct Run {
    std::shared_ptr<const Texture> texture;  // null: plain colour
    size_t end;                              // the first quad behind the run
  };

  void Clear();
  // For the quads that follow.
  void SetTexture(std::shared_ptr<const Texture> texture);
  void Add(const Quad& quad);
  // `uv.min` belongs to the upper left corner of the place, `uv.max` to the lower right one.
  void AddRect(const Rect& place, const Rect& uv, Color color = {});

  bool IsEmpty() const { return m_quads.empty(); }
  // To change them; what was drawn of the old ones is out of date.
  std::vector<Quad>& Quads();
  const std::vector<Quad>& Quads() const { return m_quads; }
  const std::vector<Run>& Runs() const { return m_runs; }
  // Equal for equal content only, in whichever mesh it is.
  unsigned Stamp() const { return m_stamp; }

  // An upright object's corners keep to whole pixels: for glyphs and the edges of panels, which blur otherwise.
  bool isOnWholePixels = false;

 private:
  std::vector<Quad> m_quads;
  std::vector<Run> m_runs;
  unsigned m_stamp = 0;
};
