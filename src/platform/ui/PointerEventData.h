#pragma once

#include <algorithm>
#include <optional>
#include <vector>

#include "platform/core/SceneObject.h"
#include "platform/draw/Forward.h"
#include "platform/ui/Forward.h"

enum class ePointerButton { Left, Right, Middle };

struct PointerHit {
  Ref<SceneObject> object;
  Ref<Raycaster> raycaster;
  Ref<Camera> camera;  // the one that shows the object there
};

// One gesture of one finger. It stays readable after the finger has gone, until it comes down again. Handlers may
// rewrite every field at any time: whoever stands in `dragged` gets the rest of the drag, and when neither `dragged`
// nor `rawPressed` is left, nobody hears of the release.
class PointerEventData : public RefTarget {
 public:
  int finger = 0;
  ePointerButton button = ePointerButton::Left;
  Vec2 position;  // in pixels from the screen's lower left
  Vec2 delta;     // since the frame before
  Vec2 pressPosition;
  Ref<Camera> pressCamera;
  PointerHit hit;  // what lies under the finger now

  Ref<SceneObject> pressed;     // who took the press; a click needs it to take the click, too
  Ref<SceneObject> rawPressed;  // what the finger came down on
  Ref<SceneObject> dragged;     // who takes a drag, known from the press on
  Ref<SceneObject> entered;     // what the finger is over
  // The same with all its ancestors: those that the finger has been over for longer in front, and among the others an
  // object before its parent.
  std::vector<Ref<SceneObject>> hovered;

  bool isDown = true;
  bool isDragging = false;
  bool isEligibleForClick = true;
  bool usesDragThreshold = true;
  bool isCanceled = false;  // lifted by the system: what it drags isn't dropped

  // Where the finger is on a rectangle's plane, seen from the rectangle; none when the camera can't tell.
  std::optional<Vec2> PointOn(const SceneObject& rectangle) const;
  bool IsHovering(const SceneObject& object) const {
    return std::find(hovered.begin(), hovered.end(), &object) != hovered.end();
  }
};
