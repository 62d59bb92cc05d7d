#pragma once

#include "platform/core/Component.h"

// On a template that others fill: what stands inside an element that uses it goes into this room.
class Frame : public Component {
 public:
  SceneObject* Room() const { return m_room.Get(); }

 private:
  Ref<SceneObject> m_room;
  SCENE_FIELDS(Component, m_room)
};
