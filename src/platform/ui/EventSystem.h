#pragma once

#include "platform/core/Component.h"
#include "platform/ui/Forward.h"

// Brings touches and keys to the objects that want them. One of these stands in the scene as long as the game runs.
class EventSystem : public Component {
 public:
  static EventSystem* Current() { return s_current.Get(); }

  // The object that the keyboard belongs to. Whoever loses it hears of it first.
  SceneObject* Selected() const { return m_selected.Get(); }
  void SetSelected(SceneObject* object, PointerEventData* event = nullptr);
  static void Select(SceneObject* object) {  // nothing without an event system
    if (EventSystem* events = Current()) events->SetSelected(object);
  }

  // How far a finger moves, in pixels, before a press becomes a drag.
  float DragThreshold() const { return m_dragThreshold; }

  void OnEnable() override;
  void OnDisable() override;

 private:
  void Process();

  static inline Ref<EventSystem> s_current;
  float m_dragThreshold = 20;
  Ref<SceneObject> m_selected;
  SCENE_FIELDS(Component, m_dragThreshold)
};
