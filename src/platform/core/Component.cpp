#include "platform/core/Component.h"

#include <string>

#include "platform/core/Application.h"
#include "util/Log.h"

Component::Component() = default;
Component::~Component() = default;

const ClassInfo& Component::StaticClass() {
  static const ClassInfo info{"Component", nullptr, nullptr, 0, {}, {}};
  return info;
}

Transform& Component::GetTransform() const {
  return m_owner->GetTransform();
}

void Component::SetEnabled(bool enabled) {
  if (enabled == m_isEnabled) return;
  m_isEnabled = enabled;
  if (!m_isAwake) return;
  enabled ? Enable() : Disable();
  m_owner->PreferredSizeChanged();
}

bool Component::IsActiveAndEnabled() const {
  return m_isEnabled && m_owner->IsActive();
}

void Component::Destroy() {
  if (m_isDoomed) return;
  m_isDoomed = true;
  if (Application* application = Application::Current()) application->Clearing().Doom(*this);
}

RoutineHandle Component::StartRoutine(Routine routine) {
  Application* application = Application::Current();
  return application ? application->Routines().Start(*this, std::move(routine)) : RoutineHandle();
}

void Component::StopAllRoutines() {
  if (Application* application = Application::Current()) application->Routines().StopRoutinesOf(*this);
}

RoutineHandle Component::CallAfter(float seconds, Action action) {
  Application* application = Application::Current();
  return application ? application->Routines().CallAfter(*this, seconds, std::move(action)) : RoutineHandle();
}

void Component::RunHook(std::string_view name, void (Component::*hook)()) {
  try {
    (this->*hook)();
  } catch (...) {
    Log::Caught(std::string(Class().name).append(".").append(name));
  }
}

void Component::Wake() {
  if (m_isAwake || m_isTornDown) return;
  m_isAwake = true;
  RunHook("Awake", &Component::Awake);
}

void Component::Enable() {
  if (m_isRunning || !m_isAwake || m_isTornDown || !IsActiveAndEnabled() || m_owner->OnlyWakes()) return;
  m_isRunning = true;
  SceneObject::TreeChanged();
  Application::Current()->Hooks().Add(*this);
  RunHook("OnEnable", &Component::OnEnable);
}

void Component::Disable() {
  if (!m_isRunning) return;
  m_isRunning = false;
  SceneObject::TreeChanged();
  Application::Current()->Hooks().Remove(*this);
  RunHook("OnDisable", &Component::OnDisable);
}

void Component::TearDown() {
  if (std::exchange(m_isTornDown, true)) return;  // its last hooks can't bring it back
  Disable();
  StopAllRoutines();
  if (!m_isAwake) return;
  m_isAwake = false;
  RunHook("OnDestroy", &Component::OnDestroy);
}
