#include "platform/ui/EventSystem.h"

#include "platform/core/Application.h"
#include "platform/ui/Dispatch.h"
#include "platform/ui/EventHandlers.h"
#include "platform/ui/InputModule.h"

REGISTER_SCENE_CLASS(EventSystem)

void EventSystem::OnEnable() {
  s_current = this;
  Application::Current()->onInput.Add(this, &EventSystem::Process);
}

void EventSystem::OnDisable() {
  Application::Current()->onInput.Remove(this, &EventSystem::Process);
  if (s_current == this) s_current = nullptr;
}

void EventSystem::SetSelected(SceneObject* object, PointerEventData* event) {
  if (m_selected == object) return;
  const Ref<SceneObject> old = m_selected, next = object;
  m_selected = next;
  dispatch::Tell(old.Get(), &IDeselectHandler::OnDeselect, event);
  // Somebody who lost the selection may have given it away again.
  if (m_selected == next) dispatch::Tell(next.Get(), &ISelectHandler::OnSelect, event);
}

void EventSystem::Process() {
  Owner().GetOrAdd<InputModule>().Process(Application::Current()->GetInput());
}
