#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/core/BackgroundWork.h"
#include "platform/core/Forward.h"
#include "platform/core/FrameHooks.h"
#include "platform/core/Input.h"
#include "platform/core/RoutineScheduler.h"
#include "platform/core/Scene.h"
#include "platform/core/Time.h"
#include "util/Event.h"

// The running game: its scenes, its clock, and the one call that moves everything on by a frame. There is one at a
// time; a test makes its own and drives it by hand.
class Application : public RefTarget {
 public:
  static constexpr double c_fixedStep = 0.02;

  Application();
  ~Application() override;
  static Application* Current() { return s_current; }

  // One frame, always in this order: clock, what the background has done, fixed steps, input, updates, routines,
  // animation, late updates, scroll views, clearing of destroyed objects, layout, drawing, the frame's end.
  void Step(double seconds);

  // Where toolkits join the frame.
  Event<> onInput;
  Event<> onLayout;
  Event<> onDraw;

  RoutineScheduler& Routines() { return m_routines; }
  FrameHooks& Hooks() { return m_hooks; }
  SceneClearing& Clearing() { return m_clearing; }
  FrameTime& Clock() { return m_time; }
  Input& GetInput() { return m_input; }
  const Input& GetInput() const { return m_input; }
  BackgroundWork& Background() { return m_background; }

  Scene& ActiveScene() { return *m_activeScene; }
  void SetActiveScene(Scene& scene);
  Scene& CreateScene(std::string name);
  // Destroys its objects at once; the operation is done a frame later.
  std::shared_ptr<AsyncOperation> UnloadScene(Scene& scene);
  // Objects here outlive page changes.
  Scene& KeptScene() { return *m_scenes.front(); }
  void KeepOverScenes(SceneObject& object);
  const std::vector<std::unique_ptr<Scene>>& Scenes() const { return m_scenes; }

  template <class T>
  T* FindAny(eInactive inactive = eInactive::Skip) const {
    for (const auto& scene : m_scenes)
      for (const auto& root : scene->Roots())
        if (T* found = root->template FindInChildren<T>(inactive)) return found;
    return nullptr;
  }

  // Frames a second, as far as the screen allows; 0 leaves it to the screen.
  void SetTargetFrameRate(int rate) { m_targetFrameRate = rate; }
  int TargetFrameRate() const { return m_targetFrameRate; }

  void SetPaused(bool isPaused);
  bool HasFocus() const { return !m_isPaused; }
  void Quit() { m_wantsToQuit = true; }
  bool WantsToQuit() const { return m_wantsToQuit; }
  // Tells everybody, then destroys everything. The destructor does it too.
  void Shutdown();

 private:
  template <class Call>
  void ForAllAwake(Call call);

  static inline Application* s_current = nullptr;

  FrameTime m_time;
  Input m_input;
  FrameHooks m_hooks;
  RoutineScheduler m_routines;
  SceneClearing m_clearing;
  std::vector<std::unique_ptr<Scene>> m_scenes;  // the first one is kept over page changes
  Scene* m_activeScene = nullptr;
  BackgroundWork m_background;
  int m_targetFrameRate = 0;
  bool m_isStepping = false;
  bool m_isPaused = false;
  bool m_wantsToQuit = false;
  bool m_isShuttingDown = false;
};
