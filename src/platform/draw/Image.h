#pragma once

#include <memory>

#include "platform/draw/Graphic.h"
#include "platform/draw/Material.h"

// Sliced keeps the size of the sprite's border and stretches what lies between; a sprite without a border is just
// stretched, as Simple does with all. Tiled repeats the part inside the border. Dial shows a share of the picture, from
// the top round clockwise.
enum class eImageType { Sliced, Simple, Tiled, Dial };
ENUM_NAMES(eImageType, Sliced, Simple, Tiled, Dial)

// What both kinds of images share: a way to colour the picture that is each image's own.
class ImageBase : public Graphic {
 public:
  const Material& GetMaterial() const { return m_material; }
  Material& EditMaterial();  // to change it

  // The rectangle takes the picture's size.
  virtual void SetNativeSize();
  float PreferredSize(int axis) const override { return PictureSize()[axis]; }

 protected:
  virtual Vec2 PictureSize() const = 0;
  // The whole picture was or is another one.
  void PictureChanged();

 private:
  Material m_material;
  SCENE_FIELDS(Graphic, m_material)
};

// A sprite in a rectangle. Without one, a rectangle of its colour.
class Image : public ImageBase {
 public:
  const std::shared_ptr<Sprite>& GetSprite() const { return m_sprite; }
  void SetSprite(std::shared_ptr<Sprite> sprite);
  // Shown in its place while a control is pressed or disabled; null: its own.
  void SetStateSprite(std::shared_ptr<Sprite> sprite);
  const std::shared_ptr<Sprite>& ShownSprite() const { return m_stateSprite ? m_stateSprite : m_sprite; }
  eImageType Type() const { return m_type; }
  void SetType(eImageType type);
  // Of a dial, from 0 to 1.
  float FillAmount() const { return m_fillAmount; }
  void SetFillAmount(float amount);

 protected:
  void Build(Mesh& mesh, float pixelsPerUnit) override;
  bool FollowsPixelSize() const override { return m_type == eImageType::Dial; }
  Vec2 PictureSize() const override;

 private:
  std::shared_ptr<Sprite> m_sprite, m_stateSprite;
  eImageType m_type = eImageType::Sliced;
  float m_fillAmount = 1;
  SCENE_FIELDS(ImageBase, m_sprite, m_type, m_fillAmount)
};

// A whole texture in a rectangle: downloaded pictures, banners.
class RawImage : public ImageBase {
 public:
  const std::shared_ptr<Texture>& GetTexture() const { return m_texture; }
  void SetTexture(std::shared_ptr<Texture> texture);

 protected:
  void Build(Mesh& mesh, float pixelsPerUnit) override;
  Vec2 PictureSize() const override;

 private:
  Rect SeenPart(Vec2 room) const;  // 0 to 1

  std::shared_ptr<Texture> m_texture;
  bool m_covers = false;  // keeps the picture's shape; what doesn't fit into the rectangle isn't seen
  SCENE_FIELDS(ImageBase, m_texture, m_covers)
};
