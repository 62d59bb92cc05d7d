#pragma once

#include "framework/base/BehaviourExSingleton.h"
#include "platform/ui/Forward.h"

// Holds the one thing that travels with a finger, above all windows.
class DragLayer : public BehaviourExSingleton<DragLayer> {
 public:
  static void Take(const PointerEventData& eventData, SceneObject& object);
  static void MoveUnder(const PointerEventData& eventData, SceneObject& object);
  void Clear(const SceneObject* except = nullptr);

 private:
  SCENE_FIELDS(BehaviourExSingleton<DragLayer>)
};
