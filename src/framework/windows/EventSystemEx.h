#pragma once

#include "framework/base/BehaviourEx.h"
#include "platform/ui/EventSystem.h"
#include "platform/ui/PointerEventData.h"

// What the game asks of the touches.
class EventSystemEx : public EventSystem {
 public:
  static void CreateEventSystem(SceneObject& parent);

  static void ReleaseIfSelected(SceneObject* go);
  // The finger's present gesture, or its last one. Null before it has touched anything.
  static PointerEventData* GetLastPointerEventData(int fingerID = 0);
  static bool IsFingerOverUI(int fingerID, const Camera& uiCamera);
  // Takes the finger off whatever it drags, or only off what lies within `root`. Nobody hears of a drop.
  static void ForceCanceDragEvent(SceneObject* root = nullptr);

 private:
  SCENE_FIELDS(EventSystem)
};
