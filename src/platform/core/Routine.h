#pragma once

#include <coroutine>
#include <cstdint>
#include <exception>
#include <memory>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "platform/core/AsyncOperation.h"
#include "platform/core/Forward.h"
#include "util/Delegate.h"
#include "util/Ref.h"

// Work that goes on over several frames: a coroutine that is a member of a component or a free function, takes values
// and Refs, and runs once it is started on a component.
class [[nodiscard]] Routine {
 public:
  struct Promise;
  using Frame = std::coroutine_handle<Promise>;

  explicit Routine(Frame frame) : m_frame(frame) {}
  Routine(Routine&& other) noexcept : m_frame(std::exchange(other.m_frame, {})) {}
  Routine& operator=(Routine&&) = delete;
  ~Routine() {
    if (m_frame) m_frame.destroy();
  }
  Frame Release() { return std::exchange(m_frame, {}); }

 private:
  Frame m_frame;
};

struct RoutineTask;

struct Routine::Promise {
  RoutineTask* task = nullptr;
  std::exception_ptr error;

  Routine get_return_object() { return Routine(Frame::from_promise(*this)); }
  std::suspend_always initial_suspend() noexcept { return {}; }
  std::suspend_always final_suspend() noexcept { return {}; }
  void return_void() {}
  void unhandled_exception() { error = std::current_exception(); }
};

namespace routine_rules {
template <class A>
constexpr bool IsSafeParameter = !std::is_reference_v<A> && !std::is_same_v<A, std::string_view> &&
                                 !(std::is_pointer_v<A> && std::is_base_of_v<RefTarget, std::remove_pointer_t<A>>);
}  // namespace routine_rules

// Parameters live as long as the routine only when they are values, and a lambda's captures die with its statement.
template <class... A>
struct std::coroutine_traits<Routine, A...> {
  static_assert((routine_rules::IsSafeParameter<A> && ...), "a routine takes values, and scene objects as Ref<T>");
  using promise_type = Routine::Promise;
};
template <class C, class... A>
  requires std::is_class_v<C>
struct std::coroutine_traits<Routine, C&, A...> {
  static_assert(std::is_base_of_v<RefTarget, C>, "a routine is a member of a component or a free function, no lambda");
  static_assert((routine_rules::IsSafeParameter<A> && ...), "a routine takes values, and scene objects as Ref<T>");
  using promise_type = Routine::Promise;
};

// A started routine or delayed call. Reads as not running once it has ended or was stopped.
class RoutineHandle {
 public:
  RoutineHandle() = default;
  bool IsRunning() const;
  void Stop();

 private:
  friend class RoutineScheduler;
  explicit RoutineHandle(uint64_t id) : m_id(id) {}
  uint64_t m_id = 0;
};

enum class eWait : uint8_t { Frame, Seconds, RealSeconds, FixedStep, EndOfFrame, Condition, Child };

class WaitCondition {
 public:
  virtual bool IsMet() = 0;

 protected:
  ~WaitCondition() = default;
};

// What a routine can wait for. Every wait has a constructor and is awaited alone in its statement.
class RoutineWait {
 public:
  bool await_ready() const noexcept { return false; }
  void await_resume() const noexcept {}

 protected:
  static void Suspend(Routine::Frame frame, eWait wait, double amount = 0, WaitCondition* condition = nullptr);
};

// The frame in which it is asked for never counts.
class NextFrame : public RoutineWait {
 public:
  explicit NextFrame(int frames = 1) : m_frames(frames) {}
  void await_suspend(Routine::Frame frame) { Suspend(frame, eWait::Frame, m_frames); }

 private:
  int m_frames;
};

class Seconds : public RoutineWait {  // scaled time
 public:
  explicit Seconds(double seconds) : m_seconds(seconds) {}
  void await_suspend(Routine::Frame frame) { Suspend(frame, eWait::Seconds, m_seconds); }

 private:
  double m_seconds;
};

class RealSeconds : public RoutineWait {
 public:
  explicit RealSeconds(double seconds) : m_seconds(seconds) {}
  void await_suspend(Routine::Frame frame) { Suspend(frame, eWait::RealSeconds, m_seconds); }

 private:
  double m_seconds;
};

class FixedStep : public RoutineWait {
 public:
  FixedStep() {}
  void await_suspend(Routine::Frame frame) { Suspend(frame, eWait::FixedStep); }
};

class EndOfFrame : public RoutineWait {
 public:
  EndOfFrame() {}
  void await_suspend(Routine::Frame frame) { Suspend(frame, eWait::EndOfFrame); }
};

// Asks at once, then every frame.
template <class Condition>
class Until final : public RoutineWait, public WaitCondition {
 public:
  explicit Until(Condition condition) : m_condition(std::move(condition)) {}
  bool await_ready() { return m_condition(); }
  void await_suspend(Routine::Frame frame) { Suspend(frame, eWait::Condition, 0, this); }
  bool IsMet() override { return m_condition(); }

 private:
  Condition m_condition;
};

class Done final : public RoutineWait, public WaitCondition {
 public:
  explicit Done(std::shared_ptr<AsyncOperation> operation) : m_operation(std::move(operation)) {}
  bool await_ready() { return IsMet(); }
  void await_suspend(Routine::Frame frame) { Suspend(frame, eWait::Condition, 0, this); }
  bool IsMet() override { return !m_operation || m_operation->IsDone(); }

 private:
  std::shared_ptr<AsyncOperation> m_operation;
};

// Another started routine has ended, or somebody stopped it.
class Finished final : public RoutineWait, public WaitCondition {
 public:
  explicit Finished(RoutineHandle routine) : m_routine(routine) {}
  bool await_ready() { return IsMet(); }
  void await_suspend(Routine::Frame frame) { Suspend(frame, eWait::Condition, 0, this); }
  bool IsMet() override { return !m_routine.IsRunning(); }

 private:
  RoutineHandle m_routine;
};

// Runs another routine to its end as a part of this one; its exception arrives here.
class Run : public RoutineWait {
 public:
  explicit Run(Routine routine) : m_routine(std::move(routine)) {}
  void await_suspend(Routine::Frame frame);
  void await_resume();

 private:
  Routine m_routine;
  RoutineTask* m_task = nullptr;
};
