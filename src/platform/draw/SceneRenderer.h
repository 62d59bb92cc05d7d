#pragma once

#include "platform/draw/Drawable.h"

// Something that stands in the world, not on a canvas, though it may be an effect inside a window. Masks and canvas
// groups don't touch it.
class SceneRenderer : public Drawable {
 public:
  // Among all there is to see, or inside a sorting group among the group's own. With 0 it is drawn where it stands: in
  // the order of the canvas around it.
  int SortOrder() const { return m_sortOrder; }
  void SetSortOrder(int order);

  void Draw(const DrawContext& context, DrawnScene& scene) override;
  void OnFieldsChanged() override;

 protected:
  // The object's rectangle, or this size around its origin when it has none.
  Rect Place(Vec2 size) const;

 private:
  int m_sortOrder = 0;
  SCENE_FIELDS(Drawable, m_sortOrder)
};

// Gives everything below it one place in the drawing order.
class SortingGroup : public DrawPart {
 public:
  int SortOrder() const { return m_sortOrder; }
  void SetSortOrder(int order);

  void Frame(DrawContext& context, DrawnScene& scene) override;

 private:
  int m_sortOrder = 0;
  SCENE_FIELDS(DrawPart, m_sortOrder)
};

// A sprite in the world. An object without a rectangle shows it in its own size.
class SpriteRenderer : public SceneRenderer {
 public:
  const std::shared_ptr<Sprite>& GetSprite() const { return m_sprite; }
  void SetSprite(std::shared_ptr<Sprite> sprite);

 protected:
  void Build(Mesh& mesh, float pixelsPerUnit) override;

 private:
  std::shared_ptr<Sprite> m_sprite;
  SCENE_FIELDS(SceneRenderer, m_sprite)
};

// A texture in the world: the floor of a battle, a map.
class QuadRenderer : public SceneRenderer {
 public:
  const std::shared_ptr<Texture>& GetTexture() const { return m_texture; }
  void SetTexture(std::shared_ptr<Texture> texture);

 protected:
  void Build(Mesh& mesh, float pixelsPerUnit) override;

 private:
  std::shared_ptr<Texture> m_texture;
  SCENE_FIELDS(SceneRenderer, m_texture)
};
