#pragma once

#include <string>
#include <vector>

#include "framework/base/BehaviourEx.h"
#include "platform/core/Geometry.h"

// Gives what lies in this object, which fills the screen, another place while that is held upright:
//
//   <add.UIUprightPlaces><places of="@Menu" rect="bottom-fill 16 16 16 240"/></add.UIUprightPlaces>
class UIUprightPlaces : public BehaviourEx {
 public:
  void OnEnable() override { Fit(); }
  void OnRectChanged() override { Fit(); }

 private:
  struct UprightPlace {
    Ref<SceneObject> of;
    std::string rect;
    float scale = 1;
    SCENE_RECORD(of, rect, scale)

    // As it is authored, for a wide screen.
    Vec2 anchorMin{}, anchorMax{}, position{}, sizeDelta{};
    Vec3 wideScale{};
  };

  void Fit();

  std::vector<UprightPlace> m_places;
  bool m_isUpright = false;
  SCENE_FIELDS(BehaviourEx, m_places)
};
