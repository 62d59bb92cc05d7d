#pragma once

#include <optional>

#include "platform/draw/Drawable.h"

// A picture or a text in the rectangle of its object, inside a canvas. It takes touches when it, or something above it,
// handles them; what covers others without doing anything says so itself. With an alpha of 0 it is a touch area that
// nobody sees.
class Graphic : public Drawable {
 public:
  std::optional<bool> RaycastTarget() const { return m_raycastTarget; }  // none: as above
  void SetRaycastTarget(bool takesTouches) { m_raycastTarget = takesTouches; }

  // What layout groups and fitters give it, on axis 0 (width) or 1 (height). A height may depend on the present width.
  virtual float PreferredSize([[maybe_unused]] int axis) const { return 0; }

  // By its own shape alone, without masks and what lies above.
  bool IsHitBy(const Ray& ray) const;

  void Draw(const DrawContext& context, DrawnScene& scene) override;

 protected:
  virtual bool IsInShape(Vec2 localPoint) const;

 private:
  std::optional<bool> m_raycastTarget;
  SCENE_FIELDS(Drawable, m_raycastTarget)
};
