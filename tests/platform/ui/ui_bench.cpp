#include <benchmark/benchmark.h>

#include "platform/draw/ScenePainter.h"
#include "platform/ui/LayoutGroup.h"
#include "platform/ui/ScrollView.h"
#include "support/Player.h"

namespace {
constexpr float c_rowHeight = 60;
constexpr int c_rowsInView = 9;

// A list that shows as many rows as there is room for and hangs them in again at the other end, as the game's lists do.
void ScrollingList(benchmark::State& state) {
  Player player;
  const auto rows = static_cast<float>(state.range(0));
  std::string xml = R"(<ScrollView rect="center 0 0 400 480"><add.Image/><RectMask rect="fill">
    <Object as="m_content" name="content" pivot="0 1" rect="top-fill 0 0 0 100">
      <VerticalGroup name="rows" pivot="0 1" rect="top-fill 0 0 0 540">)";
  for (int i = 0; i < c_rowsInView; ++i)
    xml += "<Image rect='center 0 0 400 60'><Image rect='left 0 0 50 50'/><Image rect='right 0 0 200 50'/></Image>";
  player.Place(xml + "</VerticalGroup></Object></RectMask></ScrollView>");
  player.Find("content").GetTransform().SetSize(1, rows * c_rowHeight);

  SceneObject& lines = player.Find("rows");
  ScrollView& view = player.Get<ScrollView>("ScrollView");
  int first = 0;
  view.onValueChanged.Add([&](Vec2) {
    const int now = static_cast<int>(player.Find("content").GetTransform().AnchoredPosition().y / c_rowHeight);
    if (now == first) return;
    now > first ? lines.Child(0).SetAsLastSibling() : lines.Child(c_rowsInView - 1).SetAsFirstSibling();
    lines.GetTransform().SetAnchoredPosition({0, static_cast<float>(-now) * c_rowHeight});
    first = now;
  });
  ScenePainter painter;
  float position = 0, step = 20 / (rows * c_rowHeight);
  for (auto _ : state) {
    if (position + step < 0 || position + step > 1) step = -step;
    position += step;
    view.SetPosition(1, 1 - position);
    player.Step();
    painter.FillLists();
  }
}
BENCHMARK(ScrollingList)->Arg(20)->Arg(10'000)->Unit(benchmark::kMicrosecond);

// 300 widgets in nested groups: untouched, with one that wants another size, and in a window that changes its size.
void LayoutOfAWindow(benchmark::State& state) {
  Player player;
  std::string xml = "<VerticalGroup name='window' rect='center 0 0 1200 700' controls='Both' expands='Both'>";
  for (int row = 0; row < 20; ++row) {
    xml += "<HorizontalGroup rect='center 0 0 10 10' controls='Both' expands='Both'>";
    for (int i = 0; i < 14; ++i) xml += "<Image rect='center 0 0 10 10' LayoutElement.preferred='40 20'/>";
    xml += "</HorizontalGroup>";
  }
  SceneObject& window = player.Place(xml + "</VerticalGroup>");
  LayoutElement& one = *window.Child(7).Child(3).Get<LayoutElement>();
  float size = 0;
  for (auto _ : state) {
    size = size == 0 ? 1 : 0;
    if (state.range(0) == 1) one.SetPreferred({40 + size, 20});
    if (state.range(0) == 2) window.GetTransform().SetSize({1200 - size, 700});
    player.Step();
  }
}
BENCHMARK(LayoutOfAWindow)->ArgName("change")->DenseRange(0, 2)->Unit(benchmark::kMicrosecond);

// Rows of a picture with a label and a button that has another one.
std::string Rows(int count) {
  std::string xml = "<VerticalGroup name='window' rect='center 0 0 1200 700' controls='Both' expands='Both'>";
  for (int i = 0; i < count; ++i)
    xml += R"(<Image rect="center 0 0 10 10"><Text rect="left 0 0 200 20" text="Ember Knight"/>
      <Button rect="right 0 0 100 20"><add.Image/><Text rect="fill" text="Fight"/></Button></Image>)";
  return xml + "</VerticalGroup>";
}

void WindowOf300Widgets(benchmark::State& state) {
  Player player;
  player.Place(Rows(75));
  ScenePainter painter;
  for (auto _ : state) {
    player.Step();
    painter.FillLists();
  }
}
BENCHMARK(WindowOf300Widgets)->Unit(benchmark::kMicrosecond);

void CloneFiftyWidgets(benchmark::State& state) {
  Player player;
  SceneObject& window = player.Place(Rows(12));
  for (auto _ : state) {
    window.Clone(window.Parent()).DestroyNow();
    player.app.Clearing().FreeMemory();
  }
}
BENCHMARK(CloneFiftyWidgets)->Unit(benchmark::kMicrosecond);
}  // namespace

BENCHMARK_MAIN();
