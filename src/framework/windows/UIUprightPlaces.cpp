#include "framework/windows/UIUprightPlaces.h"

#include "platform/core/RectText.h"
#include "util/Log.h"

REGISTER_SCENE_CLASS(UIUprightPlaces)

void UIUprightPlaces::Fit() {
  const Vec2 size = GetTransform().Size();
  const bool isUpright = size.y > size.x;
  if (isUpright == m_isUpright) return;
  m_isUpright = isUpright;
  for (UprightPlace& place : m_places) {
    if (!place.of) continue;
    Transform& part = place.of->GetTransform();
    if (isUpright) {
      place.anchorMin = part.AnchorMin();
      place.anchorMax = part.AnchorMax();
      place.position = part.AnchoredPosition();
      place.sizeDelta = part.SizeDelta();
      place.wideScale = part.LocalScale();
      if (!PlaceRect(place.rect, part)) Log::Error("'" + place.rect + "' is no place for " + place.of->Name());
      part.SetLocalScale(place.wideScale * place.scale);
    } else {
      part.SetAnchors(place.anchorMin, place.anchorMax);
      part.SetSizeDelta(place.sizeDelta);
      part.SetAnchoredPosition(place.position);
      part.SetLocalScale(place.wideScale);
    }
  }
}
