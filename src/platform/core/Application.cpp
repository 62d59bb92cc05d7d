/*
 * Runs the game frame by frame and owns its scenes from the first to the last. Step moves the
 * clock, then calls routines, hooks and events in a fixed order, so later stages see what earlier
 * ones did in the same frame. Time reads the clock of the current application. Shutdown tells the
 * components first and destroys the scenes after that, and from then on Step does nothing.
 */
#include "platform/core/Application.h"

#include <algorithm>

#include "util/Log.h"

namespace {
class SceneUnload final : public AsyncOperation {
 public:
  SceneUnload() : m_frame(Time::Frame()) {}
  // An unload begun in frame 10 is done from frame 11 on.
  bool IsDone() const override { return Time::Frame() > m_frame; }

 private:
  uint64_t m_frame;
};
}  // namespace

void FrameTime::Advance(double seconds) {
  ++frame;
  unscaledDelta = static_cast<float>(seconds);
  delta = static_cast<float>(seconds * scale);
  realNow += seconds;
  now += seconds * scale;
}

// Without an application the clock is reset at each call, so nothing written to it lasts.
FrameTime& Time::Get() {
  static FrameTime s_none;
  Application* application = Application::Current();
  if (application) return application->Clock();
  s_none = {};
  return s_none;
}

void Time::SetScale(float scale) {
  Get().scale = std::max(scale, 0.0f);
}

Application::Application() {
  s_current = this;
  // Must be the first scene, since KeptScene takes the front of the list.
  m_scenes.push_back(std::make_unique<Scene>("Kept"));
  m_activeScene = &CreateScene("Start");
}

Application::~Application() {
  // Runs while s_current is still set, so components can reach the application as they quit.
  Shutdown();
  s_current = nullptr;
}

void Application::Step(double seconds) {
  // A Step called from within a frame is ignored, as is one during or after the shutdown.
  if (m_isStepping || m_isShuttingDown) return;
  m_isStepping = true;
  m_time.Advance(seconds);
  m_routines.BeginFrame(seconds * m_time.scale, seconds);
  m_background.BeginFrame();

  // After a long stall only the last second is caught up, or the steps themselves would be the next stall.
  m_time.fixedRest = std::min(m_time.fixedRest + seconds, 1.0);
  // A frame of 0.05 seconds from a rest of 0 makes two steps and leaves about 0.01 for the next.
  for (; m_time.fixedRest >= c_fixedStep; m_time.fixedRest -= c_fixedStep) {
    m_hooks.Run(eFrameHook::FixedUpdate);
    m_routines.StepFixed();
  }

  m_input.BeginFrame();
  onInput.Raise();
  m_hooks.BeginUpdates();
  m_hooks.StartNew();
  m_hooks.Run(eFrameHook::Update);
  m_routines.StepFrame();
  m_hooks.Run(eFrameHook::Animate);
  m_hooks.Run(eFrameHook::LateUpdate);
  m_hooks.Run(eFrameHook::Scroll);
  m_clearing.Clear();
  onLayout.Raise();
  onDraw.Raise();
  m_routines.StepEndOfFrame();
  m_clearing.FreeMemory();
  m_isStepping = false;
}

Scene& Application::CreateScene(std::string name) {
  return *m_scenes.emplace_back(std::make_unique<Scene>(std::move(name)));
}

void Application::SetActiveScene(Scene& scene) {
  m_activeScene = &scene;
  m_time.sceneStart = m_time.now;
}

std::shared_ptr<AsyncOperation> Application::UnloadScene(Scene& scene) {
  scene.DestroyRoots();
  // The active and the kept scene are only emptied: m_activeScene would point to nothing, and the
  // front of the list would be another scene.
  if (&scene != m_activeScene && &scene != &KeptScene())
    std::erase_if(m_scenes, [&](const auto& one) { return one.get() == &scene; });
  return std::make_shared<SceneUnload>();
}

void Application::KeepOverScenes(SceneObject& object) {
  if (object.Parent()) object.SetParent(nullptr, ePlace::KeepWorld);
  object.MoveToScene(KeptScene());
}

template <class Call>
void Application::ForAllAwake(Call call) {
  // Everything is gathered before the first call, since a call may change the scenes or destroy
  // components; those gone by their turn are skipped.
  std::vector<Ref<Component>> all;
  for (const auto& scene : m_scenes)
    for (const auto& root : scene->Roots())
      for (Component* component : root->FindAllInChildren<Component>(eInactive::Include)) all.emplace_back(component);
  for (const Ref<Component>& component : all)
    if (component && component->m_isAwake) Guarded(component->Class().name, [&] { call(*component); });
}

void Application::SetPaused(bool isPaused) {
  if (isPaused == m_isPaused) return;
  m_isPaused = isPaused;
  ForAllAwake([&](Component& component) { component.OnApplicationPause(isPaused); });
}

void Application::Shutdown() {
  if (m_isShuttingDown) return;
  // Set before the calls, so a component that shuts down again from OnQuit doesn't start it anew.
  m_isShuttingDown = true;
  ForAllAwake([](Component& component) { component.OnQuit(); });
  m_routines.StopEverything();
  // Scenes go in reverse order, the kept one last.
  for (size_t i = m_scenes.size(); i-- > 0;) m_scenes[i]->DestroyRoots();
  m_clearing.Clear();
  m_clearing.FreeMemory();
}
