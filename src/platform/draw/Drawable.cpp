#include "platform/draw/Drawable.h"

#include "platform/core/Transform.h"
#include "platform/draw/DrawList.h"

REGISTER_SCENE_CLASS(DrawPart)
REGISTER_SCENE_CLASS(Drawable)

DrawItem Drawable::ItemFor(const Projection& worldToPixels, const Rect& clip, Color tint) {
  const Transform& transform = GetTransform();
  const Projection place = worldToPixels * transform.ToWorld();
  const Rect rect = transform.LocalRect();
  const float pixels = FollowsPixelSize() ? place.PixelsPerUnit() : 1;
  const bool isScaled = std::abs(pixels - m_builtPixels) > 1e-3f * pixels;  // more than what moving rounds away
  if (!m_isBuilt || rect != m_builtRect || isScaled) {
    m_mesh.Clear();
    Build(m_mesh, pixels);
    m_isBuilt = true;
    m_builtRect = rect;
    m_builtPixels = pixels;
  }
  return {.mesh = &m_mesh, .place = place, .clip = clip, .tint = tint};
}

void Drawable::Show(DrawList& list, const Projection& worldToPixels, const Rect& clip, Color tint) {
  list.Add(ItemFor(worldToPixels, clip, tint));
}
