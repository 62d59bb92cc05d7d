/*
 * Tints a whole banner by giving one colour to the graphics below it; the maker passes the colour
 * to the banner it shows now.
 */
#include "ui/summons/UISummonGachaImage.h"

#include "platform/draw/Graphic.h"

REGISTER_SCENE_CLASS(UISummonGachaImage)
REGISTER_SCENE_CLASS(UISummonGachaImageMaker)

void UISummonGachaImage::SetColor(Color color) {
  // Gathered once and kept, so graphics added later are not tinted.
  if (m_graphics.empty())
    for (Graphic* graphic : Owner().FindAllInChildren<Graphic>(eInactive::Include)) m_graphics.emplace_back(graphic);
  for (const Ref<Graphic>& graphic : m_graphics)
    if (graphic) graphic->SetColor(color);
}

void UISummonGachaImageMaker::SetColor(Color color) {
  if (auto* image = currInstObj() ? currInstObj()->Get<UISummonGachaImage>() : nullptr) image->SetColor(color);
}
