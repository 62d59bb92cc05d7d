#include "platform/draw/Drawable.h"

#include "platform/core/Transform.h"
#include "platform/draw/DrawList.h"

REGISTER_SCENE_CLASS(Drawable)

namespace {
bool IsOff(float now, float built, float tolerance) {
  return std::abs(now - built) > tolerance * now;
}
}  // namespace

DrawItem Drawable::ItemFor(const Projection& worldToPixels, const Rect& clip, Color tint) {
  const Transform& transform = GetTransform();
  const Projection place = worldToPixels * transform.ToWorld();
  const Rect rect = transform.LocalRect();
  const float pixels = FollowsPixelSize() ? place.PixelsPerUnit() : 1;
  const float softEdge = place.IsAslant() ? 1 / place.PixelsPerUnit() : 0;
  // Moving rounds a little away, too. While something grows or shrinks it keeps its quads as long as they look good: a
  // text would need the glyphs of every size on the way.
  const bool isResting = !IsOff(pixels, std::exchange(m_seenPixels, pixels), 1e-3f);
  const bool isScaled = pixels > 1.5f * m_builtPixels || (isResting && IsOff(pixels, m_builtPixels, 1e-3f));
  if (!m_isBuilt || rect != m_builtRect || isScaled || IsOff(softEdge, m_softEdge, 0.2f)) {
    m_isBuilt = true;
    m_builtRect = rect;
    m_builtPixels = pixels;
    m_softEdge = softEdge;
    m_mesh.Clear();
    if (pixels > 0) Build(m_mesh, pixels);
  }
  const eBlend blend = m_isLight ? eBlend::Light : eBlend::Normal;
  return {.mesh = &m_mesh, .place = place, .clip = clip, .tint = tint, .blend = blend};
}

void Drawable::Show(DrawList& list, const Projection& worldToPixels, const Rect& clip, Color tint) {
  list.Add(ItemFor(worldToPixels, clip, tint));
}

// Each piece of the outline gets a strip outside that fades over one pixel.
void Drawable::SmoothEdges(Mesh& mesh, const Rect& rect) const {
  if (m_softEdge == 0) return;
  const Mesh sharp = mesh;
  mesh.Clear();
  const auto addStrip = [&](const MeshVertex& from, const MeshVertex& to, Vec3 outwards) {
    const auto faded = [&](MeshVertex end) {
      end.at = end.at + outwards * m_softEdge;
      end.color.a = 0;
      return end;
    };
    const int parts = from.color == to.color ? 1 : 16;  // a long strip would take its colour from one end
    for (int i = 0; i < parts; ++i) {
      const MeshVertex a = Lerp(from, to, static_cast<float>(i) / static_cast<float>(parts));
      const MeshVertex b = Lerp(from, to, static_cast<float>(i + 1) / static_cast<float>(parts));
      mesh.Add({a, faded(a), faded(b), b});
    }
  };
  size_t next = 0;
  for (const Mesh::Run& run : sharp.Runs()) {
    mesh.SetTexture(run.texture);
    for (; next < run.end; ++next) {
      const Mesh::Quad& quad = sharp.Quads()[next];
      mesh.Add(quad);
      for (size_t i = 0; i < 4; ++i) {
        const MeshVertex &a = quad[i], &b = quad[(i + 1) % 4];
        if (a.at.x == b.at.x && a.at.x == rect.min.x) addStrip(a, b, {-1, 0});
        if (a.at.x == b.at.x && a.at.x == rect.max.x) addStrip(a, b, {1, 0});
        if (a.at.y == b.at.y && a.at.y == rect.min.y) addStrip(a, b, {0, -1});
        if (a.at.y == b.at.y && a.at.y == rect.max.y) addStrip(a, b, {0, 1});
      }
    }
  }
}
