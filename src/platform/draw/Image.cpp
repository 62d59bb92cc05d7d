/*
 * Turns sprites and textures into meshes that fill the object's rectangle. Setters mark the
 * graphic as changed, and those that replace the main picture also report a new preferred size to
 * the layout. Build then makes the quads, lets the material colour them and smooths the edges, in
 * that order, since the material may replace the quads.
 */
#include "platform/draw/Image.h"

#include <algorithm>

#include "platform/core/SceneObject.h"
#include "platform/draw/Sprite.h"
#include "platform/draw/SpriteMesh.h"

REGISTER_SCENE_CLASS(ImageBase)
REGISTER_SCENE_CLASS(Image)
REGISTER_SCENE_CLASS(RawImage)

Material& ImageBase::EditMaterial() {
  // The mark is set before the caller changes anything, so a reference kept for later edits would
  // change the material without a mark.
  MarkChanged();
  return m_material;
}

void ImageBase::SetNativeSize() {
  const Vec2 size = PictureSize();
  // Without a picture the rectangle keeps the size it has.
  if (size != Vec2()) GetTransform().SetSize(size);
}

void ImageBase::PictureChanged() {
  MarkChanged();
  Owner().PreferredSizeChanged();
}

void Image::SetSprite(std::shared_ptr<Sprite> sprite) {
  if (sprite == m_sprite) return;
  m_sprite = std::move(sprite);
  PictureChanged();
}

void Image::SetStateSprite(std::shared_ptr<Sprite> sprite) {
  if (sprite == m_stateSprite) return;
  m_stateSprite = std::move(sprite);
  // The preferred size comes from the main sprite alone, so the layout needn't hear of this one.
  MarkChanged();
}

void Image::SetType(eImageType type) {
  m_type = type;
  MarkChanged();
}

void Image::SetFillAmount(float amount) {
  // Clamped before comparing, so asking for 1.5 on a full dial changes nothing.
  amount = std::clamp(amount, 0.0f, 1.0f);
  if (amount == m_fillAmount) return;
  m_fillAmount = amount;
  MarkChanged();
}

Vec2 Image::PictureSize() const {
  return m_sprite ? m_sprite->Size() : Vec2();
}

void Image::Build(Mesh& mesh, float pixelsPerUnit) {
  const Rect place = GetTransform().LocalRect();
  const Sprite* sprite = ShownSprite().get();
  // Dial and Stretch take a null sprite; KeepBorder needs a real one, which the second condition
  // ensures.
  if (m_type == eImageType::Dial)
    sprite_mesh::Dial(mesh, place, sprite, std::clamp(m_fillAmount, 0.0f, 1.0f), pixelsPerUnit);
  else if (!sprite || m_type == eImageType::Simple)
    sprite_mesh::Stretch(mesh, place, sprite);
  else
    sprite_mesh::KeepBorder(mesh, place, *sprite, m_type == eImageType::Tiled ? eMiddle::Repeated : eMiddle::Stretched);
  GetMaterial().Apply(mesh, place);
  SmoothEdges(mesh, place);
}

void RawImage::SetTexture(std::shared_ptr<Texture> texture) {
  if (texture == m_texture) return;
  m_texture = std::move(texture);
  PictureChanged();
}

Vec2 RawImage::PictureSize() const {
  return m_texture ? m_texture->Size() : Vec2();
}

Rect RawImage::SeenPart(Vec2 room) const {
  const Vec2 picture = PictureSize();
  // The whole texture is shown unless it has to cover; empty sizes end here too, before they are
  // divided by.
  if (!m_covers || picture.x <= 0 || picture.y <= 0 || room.x <= 0 || room.y <= 0) return {{0, 0}, {1, 1}};
  // The larger scale fills both directions. A 100 x 100 picture in a room of 200 x 100 is scaled
  // by 2, and of its height only the part from 0.25 to 0.75 is seen.
  const float scale = std::max(room.x / picture.x, room.y / picture.y);
  const Vec2 half{room.x / (picture.x * scale) / 2, room.y / (picture.y * scale) / 2};
  return {Vec2{0.5f, 0.5f} - half, Vec2{0.5f, 0.5f} + half};
}

void RawImage::Build(Mesh& mesh, float) {
  const Rect place = GetTransform().LocalRect();
  mesh.SetTexture(m_texture);
  mesh.AddRect(place, SeenPart(place.Size()));
  GetMaterial().Apply(mesh, place);
  SmoothEdges(mesh, place);
}
