/*
 * Runs coroutines and delayed calls as tasks in a list ordered by id. A wait stores in its task
 * what it waits for; BeginFrame moves the clocks, and the Step methods resume the tasks that are
 * due. Ending takes two stages: StopTask marks a task and frees its frames at once or, while its
 * code is running, leaves that to Resume or AskCondition; Sweep then drops the task itself.
 * m_depth is raised around work on the list, so nested calls don't free tasks or shift the list
 * before the outermost one is through.
 */
#include "platform/core/RoutineScheduler.h"

#include <algorithm>

#include "platform/core/Application.h"
#include "platform/core/SceneObject.h"
#include "util/Log.h"

void RoutineWait::Suspend(Routine::Frame frame, eWait wait, double amount, WaitCondition* condition) {
  RoutineTask& task = *frame.promise().task;
  task.scheduler->Suspend(task, wait, amount, condition);
}

// The child's frame passes from Run to the task, on top of its parent. Control then returns to the
// loop in Resume, which sees eWait::Child and goes on with the child without waiting for a step.
void Run::await_suspend(Routine::Frame frame) {
  m_task = frame.promise().task;
  const Routine::Frame child = m_routine.Release();
  child.promise().task = m_task;
  m_task->frames.push_back(child);
  m_task->wait = eWait::Child;
}

void Run::await_resume() {
  // Exchanged for null, so the child's exception is thrown once and a later Run of the same task
  // doesn't meet it again.
  if (m_task->childError) std::rethrow_exception(std::exchange(m_task->childError, nullptr));
}

bool RoutineHandle::IsRunning() const {
  Application* application = Application::Current();
  return m_id && application && application->Routines().IsRunning(*this);
}

void RoutineHandle::Stop() {
  if (Application* application = Application::Current(); m_id && application) application->Routines().Stop(*this);
  m_id = 0;
}

RoutineScheduler::~RoutineScheduler() {
  StopEverything();
}

RoutineTask& RoutineScheduler::AddTask(Component& owner) {
  RoutineTask& task = *m_tasks.emplace_back(std::make_unique<RoutineTask>());
  // Ids only grow and new tasks go to the back, so the list stays sorted for the binary search in
  // Find; 0 is left for handles to nothing.
  task.id = ++m_lastId;
  task.scheduler = this;
  task.owner = owner;
  return task;
}

RoutineHandle RoutineScheduler::Start(Component& owner, Routine routine) {
  // On an inactive owner the routine is destroyed without having run, and the empty handle reads
  // as not running.
  if (!owner.Owner().IsActive()) return {};
  RoutineTask& task = AddTask(owner);
  const RoutineHandle handle(task.id);
  ++owner.m_routines;
  task.isRoutine = true;
  task.frames.push_back(routine.Release());
  task.frames.back().promise().task = &task;
  ++m_depth;
  // The routine runs to its first wait before Start returns. It may end there, and Sweep then
  // frees the task, which is why the handle is made beforehand.
  Resume(task);
  --m_depth;
  Sweep();
  return handle;
}

RoutineHandle RoutineScheduler::CallAfter(Component& owner, float seconds, Action action) {
  RoutineTask& task = AddTask(owner);
  task.delayedCall = std::move(action);
  Suspend(task, eWait::Seconds, seconds, nullptr);
  return RoutineHandle(task.id);
}

RoutineTask* RoutineScheduler::Find(RoutineHandle handle) const {
  const auto found = std::lower_bound(m_tasks.begin(), m_tasks.end(), handle.m_id,
                                      [](const auto& task, uint64_t id) { return task->id < id; });
  return found != m_tasks.end() && (*found)->id == handle.m_id ? found->get() : nullptr;
}

bool RoutineScheduler::IsRunning(RoutineHandle handle) const {
  const RoutineTask* task = Find(handle);
  return task && !task->isStopped && task->owner;
}

void RoutineScheduler::Stop(RoutineHandle handle) {
  if (RoutineTask* task = Find(handle)) StopTask(*task);
  Sweep();
}

void RoutineScheduler::StopRoutinesOf(Component& owner) {
  if (!owner.m_routines) return;
  ++m_depth;
  // By index, because destroying a frame may start routines and grow the list; such newcomers are
  // reached as well.
  for (size_t i = 0; i < m_tasks.size(); ++i)
    if (m_tasks[i]->owner == &owner && m_tasks[i]->isRoutine) StopTask(*m_tasks[i]);
  --m_depth;
  Sweep();
}

void RoutineScheduler::StopEverything() {
  ++m_depth;
  for (size_t i = 0; i < m_tasks.size(); ++i) StopTask(*m_tasks[i]);
  --m_depth;
  Sweep();
}

void RoutineScheduler::Suspend(RoutineTask& task, eWait wait, double amount, WaitCondition* condition) const {
  constexpr double c_rounding = 1e-6;  // thirty frames may add up to a little less than half a second
  task.wait = wait;
  task.condition = condition;
  switch (wait) {
    case eWait::Frame:
      // Asked for in frame 10, three frames are due in frame 13; 0 or less counts as one.
      task.notBefore = m_frame + static_cast<uint64_t>(std::max(amount, 1.0));
      return;
    case eWait::FixedStep:
      task.notBefore = m_fixedStep + 1;
      return;
    case eWait::EndOfFrame:
      task.notBefore = m_frameEnd + 1;
      return;
    case eWait::Seconds:
      task.until = m_time + amount - c_rounding;
      break;
    case eWait::RealSeconds:
      task.until = m_realTime + amount - c_rounding;
      break;
    case eWait::Condition:
    case eWait::Child:
      break;
  }
  // Even a wait of no seconds lasts until the next frame.
  task.notBefore = m_frame + 1;
}

void RoutineScheduler::BeginFrame(double scaledStep, double realStep) {
  ++m_frame;
  m_time += scaledStep;
  m_realTime += realStep;
}

void RoutineScheduler::StepFrame() {
  ResumeAll([this](RoutineTask& task) { return IsDue(task); });
}

void RoutineScheduler::StepFixed() {
  ++m_fixedStep;
  ResumeAll([this](RoutineTask& task) { return task.wait == eWait::FixedStep && m_fixedStep >= task.notBefore; });
}

void RoutineScheduler::StepEndOfFrame() {
  ++m_frameEnd;
  ResumeAll([this](RoutineTask& task) { return task.wait == eWait::EndOfFrame && m_frameEnd >= task.notBefore; });
}

bool RoutineScheduler::IsDue(RoutineTask& task) {
  // For FixedStep and EndOfFrame notBefore belongs to another counter; that does no harm here, as
  // both end in the default branch.
  if (m_frame < task.notBefore) return false;
  switch (task.wait) {
    case eWait::Frame:
      return true;
    case eWait::Seconds:
      return m_time >= task.until;
    case eWait::RealSeconds:
      return m_realTime >= task.until;
    case eWait::Condition:
      return AskCondition(task);
    default:
      return false;
  }
}

// The condition lives in the coroutine's frame, and may stop its own routine.
bool RoutineScheduler::AskCondition(RoutineTask& task) {
  bool isMet = true;  // a condition that fails doesn't hold its routine for ever
  // Marked as running, so that a stop from within the condition doesn't destroy the frame it
  // stands in; End follows below.
  task.isRunning = true;
  Guarded("a routine's condition", [&] { isMet = task.condition->IsMet(); });
  task.isRunning = false;
  if (task.isStopped) End(task);
  return isMet && !task.isStopped;
}

template <class Due>
void RoutineScheduler::ResumeAll(Due isDue) {
  ++m_depth;
  // Tasks started during the pass lie beyond count and are left for a later one. A growing list
  // moves only its pointers, so the reference to a task stays valid.
  const size_t count = m_tasks.size();
  for (size_t i = 0; i < count; ++i) {
    RoutineTask& task = *m_tasks[i];
    if (task.isStopped || task.isRunning) continue;
    if (!task.owner)
      StopTask(task);
    else if (isDue(task))
      task.delayedCall ? RunDelayedCall(task) : Resume(task);
  }
  --m_depth;
  Sweep();
}

void RoutineScheduler::RunDelayedCall(RoutineTask& task) {
  const Action action = std::move(task.delayedCall);
  // Stopped before the call, so the handle already reads as not running inside the action, which
  // lives on in the local.
  StopTask(task);
  Guarded("a delayed call", [&] { action(); });
}

void RoutineScheduler::Resume(RoutineTask& task) {
  task.isRunning = true;
  while (!task.frames.empty()) {
    const Routine::Frame frame = task.frames.back();
    frame.resume();
    // StopTask left the frames alone while the routine ran; End below the loop destroys them.
    if (task.isStopped) break;
    if (frame.done()) {
      // Copied out, since the promise goes with its frame. With a parent left the error waits for
      // await_resume; otherwise it is rethrown inside Guarded.
      const std::exception_ptr error = frame.promise().error;
      task.frames.pop_back();
      frame.destroy();
      if (error && !task.frames.empty()) task.childError = error;
      if (error && task.frames.empty()) Guarded("a routine", [&] { std::rethrow_exception(error); });
      if (task.isStopped) break;
    } else if (task.wait != eWait::Child) {
      break;
    }
  }
  task.isRunning = false;
  if (task.isStopped || task.frames.empty()) End(task);
}

void RoutineScheduler::StopTask(RoutineTask& task) {
  task.isStopped = true;
  if (!task.isRunning) End(task);
}

void RoutineScheduler::End(RoutineTask& task) {
  task.isStopped = true;
  m_hasEnded = true;
  auto frames = std::move(task.frames);  // what the routine held may start and stop others as it goes
  task.frames.clear();
  // End can come twice for one task, by another stop before the sweep; the exchange lowers the
  // owner's count only once.
  if (Component* owner = task.owner.Get(); owner && std::exchange(task.isRoutine, false)) --owner->m_routines;
  // From the back, so a child goes before the parent that runs it.
  while (!frames.empty()) {
    const Routine::Frame frame = frames.back();
    frames.pop_back();
    frame.destroy();
  }
}

void RoutineScheduler::Sweep() {
  if (m_depth || !m_hasEnded) return;
  m_hasEnded = false;
  std::vector<std::unique_ptr<RoutineTask>> ended;  // freed last: an action may hold what stops routines
  for (auto& task : m_tasks)
    if (task->isStopped && !task->isRunning) ended.push_back(std::move(task));
  // The list has no gaps again before ended is freed, so destructors that stop routines can search
  // it.
  std::erase(m_tasks, nullptr);
}
