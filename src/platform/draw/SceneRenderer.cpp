/*
 * Enters sprites and textured quads of the world into the drawn scene and builds their meshes.
 * Draw settles the order, with the context that a SortingGroup has marked as sorted; Build makes
 * the quads. A new sprite or texture marks only the drawable as changed, while a new sort order
 * changes the tree.
 */
#include "platform/draw/SceneRenderer.h"

#include "platform/core/SceneObject.h"
#include "platform/draw/DrawnScene.h"
#include "platform/draw/Sprite.h"
#include "platform/draw/SpriteMesh.h"

REGISTER_SCENE_CLASS(SceneRenderer)
REGISTER_SCENE_CLASS(SortingGroup)
REGISTER_SCENE_CLASS(SpriteRenderer)
REGISTER_SCENE_CLASS(QuadRenderer)

void SceneRenderer::SetSortOrder(int order) {
  if (order == m_sortOrder) return;
  m_sortOrder = order;
  SceneObject::TreeChanged();
}

void SceneRenderer::Draw(const DrawContext& context, DrawnScene& scene) {
  DrawContext own = context;
  // With order 5 outside a group, the item takes place 5 in the whole scene. In a group of order 3
  // it keeps 3, and the 5 is passed on separately to sort within the group.
  if (!context.isSorted && m_sortOrder) own.order = m_sortOrder;
  scene.Add(*this, nullptr, own, context.isSorted ? m_sortOrder : 0);
}

void SceneRenderer::OnFieldsChanged() {
  MarkChanged();
  SceneObject::TreeChanged();
}

Rect SceneRenderer::Place(Vec2 size) const {
  const Transform& transform = GetTransform();
  // A size of 2 by 4 reaches from (-1, -2) to (1, 2).
  return transform.IsRect() ? transform.LocalRect() : Rect{size * -0.5f, size * 0.5f};
}

void SortingGroup::SetSortOrder(int order) {
  if (order == m_sortOrder) return;
  m_sortOrder = order;
  SceneObject::TreeChanged();
}

void SortingGroup::Frame(DrawContext& context, DrawnScene&) {
  context.order = m_sortOrder;
  context.isSorted = true;
}

void SpriteRenderer::SetSprite(std::shared_ptr<Sprite> sprite) {
  m_sprite = std::move(sprite);
  MarkChanged();
}

void SpriteRenderer::Build(Mesh& mesh, float) {
  if (!m_sprite) return;
  const Rect place = Place(m_sprite->Size());
  sprite_mesh::Stretch(mesh, place, m_sprite.get());
  SmoothEdges(mesh, place);
}

void QuadRenderer::SetTexture(std::shared_ptr<Texture> texture) {
  m_texture = std::move(texture);
  MarkChanged();
}

void QuadRenderer::Build(Mesh& mesh, float) {
  if (!m_texture) return;
  mesh.SetTexture(m_texture);
  const Rect place = Place(m_texture->Size());
  mesh.AddRect(place, {{0, 0}, {1, 1}});
  SmoothEdges(mesh, place);
}
