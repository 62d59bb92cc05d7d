#pragma once

#include <map>
#include <memory>

#include "platform/core/Component.h"
#include "platform/core/Input.h"
#include "platform/ui/PointerEventData.h"

// Turns what fingers and keys do into presses, clicks, drags and drops. Nothing hovers unless a finger is down.
class InputModule : public Component {
 public:
  void Process(Input& input);
  // The finger's present gesture, or its last one; null before it has touched anything.
  PointerEventData* LastEvent(int finger) const;

  void OnApplicationPause(bool isPaused) override;

 private:
  EventSystem& Events() const;  // on the same object
  void Press(int finger, Vec2 position);
  bool IsMeantFor(Vec2 position) const;
  void Move(PointerEventData& event, Vec2 position);
  void Release(PointerEventData& event, Vec2 position);
  void Cancel(PointerEventData& event);
  void End(PointerEventData& event);
  void LookBelow(PointerEventData& event);
  void Enter(PointerEventData& event, Ref<SceneObject> target);
  void Turn(Vec2 position, Vec2 steps);
  void SendKey(const InputEvent& event, Input& input);

  std::map<int, std::unique_ptr<PointerEventData>> m_gestures;
  Ref<SceneObject> m_tapped;
  SCENE_FIELDS(Component)
};
