#pragma once

#include <memory>
#include <vector>

#include "platform/core/Component.h"
#include "platform/core/Routine.h"

// One started routine: the coroutine itself and, on top of it, those that it runs to their end.
struct RoutineTask {
  uint64_t id = 0;
  RoutineScheduler* scheduler = nullptr;
  Ref<Component> owner;
  std::vector<Routine::Frame> frames;
  Action delayedCall;  // instead of frames
  eWait wait = eWait::Frame;
  uint64_t notBefore = 0;  // a frame, fixed step or frame's end, by the kind of wait
  double until = 0;
  WaitCondition* condition = nullptr;
  std::exception_ptr childError;
  bool isRoutine = false;  // counted by its owner
  bool isRunning = false;
  bool isStopped = false;
};

// Steps all routines and delayed calls of an application. A coroutine may stop, restart, hide or destroy its own owner:
// its frame is freed only when none of its code is on the stack.
class RoutineScheduler {
 public:
  RoutineScheduler() = default;
  ~RoutineScheduler();
  RoutineScheduler(const RoutineScheduler&) = delete;
  RoutineScheduler& operator=(const RoutineScheduler&) = delete;

  RoutineHandle Start(Component& owner, Routine routine);
  RoutineHandle CallAfter(Component& owner, float seconds, Action action);
  bool IsRunning(RoutineHandle handle) const;
  void Stop(RoutineHandle handle);
  void StopRoutinesOf(Component& owner);  // delayed calls stay
  void StopEverything();
  size_t Count() const { return m_tasks.size(); }

  void BeginFrame(double scaledStep, double realStep);
  void StepFrame();
  void StepFixed();
  void StepEndOfFrame();

  void Suspend(RoutineTask& task, eWait wait, double amount, WaitCondition* condition) const;

 private:
  template <class Due>
  void ResumeAll(Due isDue);
  bool IsDue(RoutineTask& task);
  bool AskCondition(RoutineTask& task);
  void Resume(RoutineTask& task);
  void RunDelayedCall(RoutineTask& task);
  void StopTask(RoutineTask& task);
  void End(RoutineTask& task);
  void Sweep();
  RoutineTask* Find(RoutineHandle handle) const;
  RoutineTask& AddTask(Component& owner);

  std::vector<std::unique_ptr<RoutineTask>> m_tasks;  // by id
  uint64_t m_lastId = 0;
  uint64_t m_frame = 0, m_fixedStep = 0, m_frameEnd = 0;
  double m_time = 0, m_realTime = 0;
  int m_depth = 0;
  bool m_hasEnded = false;
};
