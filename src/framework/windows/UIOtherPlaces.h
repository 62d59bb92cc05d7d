#pragma once

#include <string>
#include <vector>

#include "framework/base/BehaviourEx.h"
#include "platform/core/Geometry.h"

// Gives what lies in this object another place for as long as somebody asks for it:
//
//   <add.UIOtherPlaces><places of="@Menu" rect="bottom-fill 16 16 16 240"/></add.UIOtherPlaces>
class UIOtherPlaces : public BehaviourEx {
 public:
  void SetOther(bool isOther);

 private:
  struct OtherPlace {
    Ref<SceneObject> of;
    std::string rect;
    float scale = 1;
    SCENE_RECORD(of, rect, scale)

    // As it is authored.
    Vec2 anchorMin{}, anchorMax{}, position{}, sizeDelta{};
    Vec3 ownScale{};
  };

  std::vector<OtherPlace> m_places;
  bool m_isOther = false;
  SCENE_FIELDS(BehaviourEx, m_places)
};
