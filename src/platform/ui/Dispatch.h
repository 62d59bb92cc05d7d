#pragma once

#include "platform/core/SceneObject.h"
#include "util/Log.h"

// How an event finds its handlers. H is one of the handler interfaces.
namespace dispatch {

template <class H, class Call>
bool ForHandlers(SceneObject* object, Call call) {
  if (!object || !object->IsActive() || object->IsDoomed()) return false;
  bool isHandled = false;
  const size_t count = object->Components().size();  // a handler may add others
  for (size_t i = 0; i < count; ++i) {
    Component& component = *object->Components()[i];
    H* handler = component.IsActiveAndEnabled() ? dynamic_cast<H*>(&component) : nullptr;
    if (!handler) continue;
    isHandled = true;
    call(*handler);
  }
  return isHandled;
}

// The nearest object, from this one upwards, that would handle the event.
template <class H>
SceneObject* FindHandler(SceneObject* object) {
  while (object && !ForHandlers<H>(object, [](H&) {})) object = object->Parent();
  return object;
}

// Tells all handlers on this very object.
template <class H, class... Wanted, class... Given>
void Tell(SceneObject* object, void (H::*method)(Wanted...), Given&&... arguments) {
  ForHandlers<H>(object, [&](H& handler) { Guarded("a touch", [&] { (handler.*method)(arguments...); }); });
}

}  // namespace dispatch
