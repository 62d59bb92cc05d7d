#pragma once

#include "platform/core/Forward.h"
#include "platform/core/Routine.h"
#include "util/ClassInfo.h"
#include "util/Delegate.h"

// The hooks that run every frame; an object pays only for those its class overrides.
enum class eFrameHook { FixedUpdate, Update, Animate, LateUpdate, Scroll };
constexpr size_t c_frameHookCount = 5;

// A piece of behaviour or looks on a scene object.
class Component : public RefTarget {
 public:
  Component();
  ~Component() override;

  SceneObject& Owner() const { return *m_owner; }
  Transform& GetTransform() const;
  template <class T>
  T* Get() const;  // on the same object

  // The component's own switch, beside the object's active flag.
  bool IsEnabled() const { return m_isEnabled; }
  void SetEnabled(bool enabled);
  bool IsActiveAndEnabled() const;

  // Takes this component off its object at the next clearing point of the frame.
  void Destroy();

  // The first step runs inside the call. Nothing starts on an object that isn't active in the hierarchy.
  RoutineHandle StartRoutine(Routine routine);
  void StopAllRoutines();
  // Scaled time. A delayed call survives hiding the object and ends with the component.
  RoutineHandle CallAfter(float seconds, Action action);

  virtual const ClassInfo& Class() const { return StaticClass(); }
  static const ClassInfo& StaticClass();

  // Hooks. Awake comes once, when the object is first active in the hierarchy, inside the call that made it so; Start
  // before the first update. Any of them may hide or destroy the object itself.
  virtual void Awake() {}
  virtual void OnEnable() {}
  virtual void Start() {}
  virtual void OnDisable() {}
  virtual void OnDestroy() {}
  virtual void OnQuit() {}  // on everything, before the first destroy
  virtual void OnApplicationPause([[maybe_unused]] bool isPaused) {}
  virtual void OnRectChanged() {}           // the rectangle's size
  virtual void OnChildrenChanged() {}       // a child came, went, changed its place among the others or its active flag
  virtual void OnPreferredSizeChanged() {}  // what layout asks of this object or a child has another answer now
  virtual void OnFieldsChanged() {}         // an animation has written authored fields past their setters
  virtual void FixedUpdate() {}             // 50 times a second of real time
  virtual void Update() {}
  virtual void Animate() {}  // after updates and routines
  virtual void LateUpdate() {}
  virtual void Scroll() {}  // after all late updates

  void SceneFieldsOwner_();
  void SceneHandlersOwner_();
  using Hook_ = void (Component::*)();
  template <class F, class U, class A, class L, class S>
  static constexpr unsigned FrameHookBits_(F, U, A, L, S) {
    return !std::is_same_v<F, Hook_> | !std::is_same_v<U, Hook_> << 1 | !std::is_same_v<A, Hook_> << 2 |
           !std::is_same_v<L, Hook_> << 3 | !std::is_same_v<S, Hook_> << 4;
  }

 private:
  friend class SceneObject;
  friend class RoutineScheduler;
  friend class FrameHooks;
  friend class SceneClearing;
  friend class Application;

  void Wake();
  void Enable();
  void Disable();
  void TearDown();  // disabled and without routines, then OnDestroy for what was awake
  void RunHook(std::string_view name, void (Component::*hook)());

  SceneObject* m_owner = nullptr;
  uint32_t m_routines = 0;  // how many run on this component
  uint32_t m_hookPlaces[c_frameHookCount] = {};
  bool m_isEnabled = true;
  bool m_isAwake = false;
  bool m_isRunning = false;  // OnEnable has been told, OnDisable not yet
  bool m_isStarted = false;
  bool m_isDoomed = false;
  bool m_isTornDown = false;
};
