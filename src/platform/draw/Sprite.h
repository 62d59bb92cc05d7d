#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "platform/core/Geometry.h"
#include "platform/draw/Texture.h"

// A named part of a picture, as images show it. Two sprites are the same only when they are the same object.
class Sprite {
 public:
  static constexpr std::string_view c_assetKind = "sprite";

  // `pixels` is the part of the texture, from its upper left. The border, in pixels too, keeps its size when the sprite
  // is stretched.
  Sprite(std::string name, std::shared_ptr<const Texture> texture, const Rect& pixels, Insets border = {},
         float pixelsPerUnit = 1)
      : m_name(std::move(name)),
        m_texture(std::move(texture)),
        m_pixels(pixels),
        m_border(border),
        m_pixelsPerUnit(pixelsPerUnit) {}
  // The whole texture.
  Sprite(std::string name, std::shared_ptr<const Texture> texture)
      : Sprite(std::move(name), texture, {{0, 0}, texture->Size()}) {}

  const std::string& Name() const { return m_name; }
  const std::shared_ptr<const Texture>& GetTexture() const { return m_texture; }
  const Rect& Pixels() const { return m_pixels; }
  const Insets& Border() const { return m_border; }
  float PixelsPerUnit() const { return m_pixelsPerUnit; }
  Vec2 Size() const { return m_pixels.Size() * (1 / m_pixelsPerUnit); }  // in units

 private:
  std::string m_name;
  std::shared_ptr<const Texture> m_texture;
  Rect m_pixels;
  Insets m_border;
  float m_pixelsPerUnit;
};
