/*
 * Gives a button's image one of a list of sprites, chosen by index.
 */
#include "framework/controls/UIButtonImage.h"

#include "platform/draw/Image.h"
#include "platform/draw/Sprite.h"

REGISTER_SCENE_CLASS(UIButtonImage)

void UIButtonImage::Awake() {
  if (!m_image) m_image = Owner().FindInChildren<Image>(eInactive::Include);
}

void UIButtonImage::SetButtonSprtie(int idx) {
  // The sign is tested before the cast, which would make -1 a huge number. An index out of range
  // changes nothing.
  if (m_image && idx >= 0 && static_cast<size_t>(idx) < m_imgButtonImages.size())
    m_image->SetSprite(m_imgButtonImages[static_cast<size_t>(idx)]);
}
