#pragma once

#include "platform/draw/DrawPart.h"

// Below it, only what lies in its rectangle is seen and can be touched. Rectangles in one another cut one another.
class RectMask : public DrawPart {
 public:
  void Cover(DrawContext& context, DrawnScene& scene) override;

 private:
  SCENE_FIELDS(DrawPart)
};

// Below it, only what lies on the picture beside it is seen, and only what lies in its rectangle can be touched. The
// picture's alpha counts, not its tint.
class PictureMask : public DrawPart {
 public:
  void Frame(DrawContext& context, DrawnScene&) override { context.isSeen = m_showPicture; }
  void Cover(DrawContext& context, DrawnScene& scene) override;

 private:
  bool m_showPicture = true;
  SCENE_FIELDS(DrawPart, m_showPicture)
};
