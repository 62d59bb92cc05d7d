/*
 * Measures what a frame costs for a masked list of 300 pictures when nothing changes, when all of
 * it moves and when one picture is switched, and what a search for the target of a touch costs.
 * Each benchmark builds its own Window outside the timed loop, and its constructor already runs
 * one frame, so the first filling of the lists is not counted.
 */
#include <benchmark/benchmark.h>

#include "platform/core/Application.h"
#include "platform/core/RectText.h"
#include "platform/draw/Camera.h"
#include "platform/draw/Canvas.h"
#include "platform/draw/Hits.h"
#include "platform/draw/Image.h"
#include "platform/draw/Masks.h"
#include "platform/draw/ScenePainter.h"
#include "platform/draw/Sprite.h"

namespace {
// A window with a list of 300 pictures, each an object of its own in a row of three.
class Window {
 public:
  Window() {
    camera.SetOrthographic(true);
    camera.SetNearAndFar(-1000, 1000);
    canvas.SetCamera(&camera, 1000);
    SceneObject& view = Add(canvas.Owner(), "center 0 0 600 600");
    view.Add<RectMask>();
    content = &Add(view, "fill");
    for (int row = 0; row < 100; ++row) {
      SceneObject& line = Add(*content, "top-fill 0 0 0 24");
      // Rows are 24 high but only 6 apart, so 100 of them span 99 * 6 + 24 = 618, about the height
      // of the view, and hardly any picture falls outside the mask.
      line.GetTransform().SetAnchoredPosition({0, static_cast<float>(row) * -6});
      for (int i = 0; i < 3; ++i) images.push_back(&Add(line, "left 8 0 180 20").Add<Image>());
    }
    for (Image* image : images) image->SetSprite(sprite);
    Frame();
  }
  void Frame() {
    // The step comes first, so that the lists are filled from the scene as it stands after it.
    app.Step(0.016);
    painter.FillLists();
  }

  // Members are built in order of declaration, so the application exists before the camera and the
  // canvas are created.
  Application app;
  Camera& camera = SceneObject::Create("UICamera").Add<Camera>();
  Canvas& canvas = SceneObject::Create("MainCanvas").Add<Canvas>();
  ScenePainter painter;
  SceneObject* content;
  std::vector<Image*> images;

 private:
  static SceneObject& Add(SceneObject& parent, const char* rect) {
    SceneObject& object = SceneObject::Create("object", &parent);
    PlaceRect(rect, object.GetTransform());
    return object;
  }
  std::shared_ptr<Sprite> sprite = std::make_shared<Sprite>("panel", std::make_shared<Texture>(Picture(64, 64)),
                                                            Rect{{0, 0}, {64, 64}}, Insets{16, 16, 16, 16});
};

void NothingChanges(benchmark::State& state) {
  Window window;
  for (auto _ : state) window.Frame();
}
BENCHMARK(NothingChanges)->Unit(benchmark::kMicrosecond);

void EverythingMoves(benchmark::State& state) {
  Window window;
  float y = 0;
  for (auto _ : state) {
    // Switches between 1 and 0, so the content really moves in each frame without drifting away.
    window.content->GetTransform().SetAnchoredPosition({0, y = 1 - y});
    window.Frame();
  }
}
BENCHMARK(EverythingMoves)->Unit(benchmark::kMicrosecond);

void OneComesAndGoes(benchmark::State& state) {
  Window window;
  for (auto _ : state) {
    // Frames take turns with 299 and 300 enabled pictures, so both removal and return are in the
    // average.
    window.images[7]->SetEnabled(!window.images[7]->IsEnabled());
    window.Frame();
  }
}
BENCHMARK(OneComesAndGoes)->Unit(benchmark::kMicrosecond);

void ATouchLooksForItsTarget(benchmark::State& state) {
  Window window;
  // The scene stays as it is between searches. DoNotOptimize keeps the compiler from dropping the
  // unused result.
  for (auto _ : state) benchmark::DoNotOptimize(HitsAt({640, 360}));
}
BENCHMARK(ATouchLooksForItsTarget)->Unit(benchmark::kMicrosecond);
}  // namespace

BENCHMARK_MAIN();
