/*
 * Measures what a frame costs when nothing happens, and what it costs to copy a small tree. The
 * first benchmarks build their scene once and time Step alone; the last one never steps and times
 * a clone together with its removal.
 */
#include <benchmark/benchmark.h>

#include "platform/core/Application.h"
#include "platform/core/Template.h"

namespace {
class Idle : public Component {
 public:
  std::string m_text = "a label that is long";
  int m_size = 20;
  Ref<SceneObject> m_next;
  // That is over thirty years, so none of the routines ends while it is measured.
  Routine WaitLong() { co_await Seconds(1e9); }
  SCENE_FIELDS(Component, m_text, m_size, m_next)
};
REGISTER_SCENE_CLASS(Idle)

class Looking : public Idle {
 public:
  void Update() override { benchmark::DoNotOptimize(m_size); }
  void LateUpdate() override { benchmark::DoNotOptimize(m_size); }
  SCENE_FIELDS(Idle)
};
REGISTER_SCENE_CLASS(Looking)

// Ten thousand that have nothing to do: without hooks, and with two that look whether there is something.
template <class T>
void IdleComponents(benchmark::State& state) {
  Application app;
  for (int i = 0; i < 10'000; ++i) SceneObject::Create("idle").Add<T>();
  for (auto _ : state) app.Step(0.016);
}
BENCHMARK(IdleComponents<Idle>)->Unit(benchmark::kMicrosecond);
BENCHMARK(IdleComponents<Looking>)->Unit(benchmark::kMicrosecond);

void WaitingRoutines(benchmark::State& state) {
  Application app;
  Idle& idle = SceneObject::Create("idle").Add<Idle>();
  for (int i = 0; i < 1'000; ++i) idle.StartRoutine(idle.WaitLong());
  for (auto _ : state) app.Step(0.016);
}
BENCHMARK(WaitingRoutines)->Unit(benchmark::kMicrosecond);

void CloneFiftyObjects(benchmark::State& state) {
  Application app;
  SceneObject& root = SceneObject::Create("root");
  for (int i = 0; i < 49; ++i) {
    SceneObject& child = SceneObject::Create("child", &root);
    // Points from each child back to the root that is cloned.
    child.Add<Idle>().m_next = root;
    child.Add<Idle>();
  }
  for (auto _ : state) {
    root.Clone().DestroyNow();
    // Without a Step in this loop, what the destroyed clones leave is freed by hand in each round.
    app.Clearing().FreeMemory();
  }
}
BENCHMARK(CloneFiftyObjects)->Unit(benchmark::kMicrosecond);
}  // namespace

BENCHMARK_MAIN();
