#include "framework/windows/UIOtherPlaces.h"

#include "framework/tutorial/UINaviBase.h"
#include "platform/core/RectText.h"
#include "util/Log.h"

REGISTER_SCENE_CLASS(UIOtherPlaces)

void UIOtherPlaces::SetOther(bool isOther) {
  if (isOther == m_isOther) return;
  m_isOther = isOther;
  for (OtherPlace& place : m_places) {
    if (!place.of) continue;
    Transform& part = UINaviBase::PlaceOf(*place.of);
    if (isOther) {
      place.anchorMin = part.AnchorMin();
      place.anchorMax = part.AnchorMax();
      place.position = part.AnchoredPosition();
      place.sizeDelta = part.SizeDelta();
      place.ownScale = part.LocalScale();
      if (!PlaceRect(place.rect, part)) Log::Error("'" + place.rect + "' is no place for " + place.of->Name());
      part.SetLocalScale(place.ownScale * place.scale);
    } else {
      part.SetAnchors(place.anchorMin, place.anchorMax);
      part.SetSizeDelta(place.sizeDelta);
      part.SetAnchoredPosition(place.position);
      part.SetLocalScale(place.ownScale);
    }
  }
}
