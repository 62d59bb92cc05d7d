/*
 * Measures what a frame of 16 milliseconds costs with 100 animated cards, with 20 particle
 * systems, and with the same systems plus the filling of the draw lists. Each benchmark starts its
 * own Application and creates its objects before the timed loop, so that parsing and setting up
 * stay out of the result.
 */
#include <benchmark/benchmark.h>

#include "platform/animation/Animator.h"
#include "platform/animation/ParticleSystem.h"
#include "platform/core/Application.h"
#include "platform/draw/Camera.h"
#include "platform/draw/ScenePainter.h"
#include "platform/draw/Screen.h"

namespace {
// Serves animations without files: the animation attribute holds the XML itself where a path would
// stand, and LoadAsset parses what it is given. For that, the inner XML has its opening brackets
// escaped.
class Animations : public AssetSource {
 public:
  std::shared_ptr<void> LoadAsset(std::string_view, std::string_view xml) override {
    std::string error;
    return AnimationMachine::Read("Bench.xml", xml, *this, error);
  }
  void Create(const std::string& xml, int count) {
    std::string error;
    const auto made = Template::Read("Bench.xml", xml, *this, error);
    // The XML is parsed once, and the template then makes count separate objects.
    for (int i = 0; i < count; ++i) made->Create();
  }
};

// A card that sways, pulses and glows.
constexpr const char* c_card = R"(<Animator animation="&lt;Animation>&lt;Layer>&lt;State name='Sway' loop='true'>
  &lt;Move value='position.x' keys='0 0 0 0, 0.5 12 0 0, 1 0 0 0'/>
  &lt;Move value='scale' keys='0 1, 0.5 1.1, 1 1'/>
  &lt;Move of='Glow' value='rotation.z' keys='0 0, 1 360'/>
  &lt;Move of='Glow' value='SpriteRenderer.color' keys='0 #FFFFFF00, 0.5 #FFFFFF, 1 #FFFFFF00'/>
  &lt;/State>&lt;/Layer>&lt;/Animation>"><SpriteRenderer name="Glow"/></Animator>)";

constexpr const char* c_sparks = R"(<ParticleSystem rate="100" lifetime="1" loop="true" speed="50 90" gravity="40"
  size="4 8" sizeOverLife="0 0, 0.2 1, 1 0" colorOverLife="0 #FFF0C4, 1 #D9772F00" turnOverLife="0 0, 1 90"/>)";

void Animators(benchmark::State& state) {
  Application app;
  Animations().Create(c_card, 100);
  for (auto _ : state) app.Step(0.016);
}
BENCHMARK(Animators)->Unit(benchmark::kMicrosecond);

void Particles(benchmark::State& state) {
  Application app;
  Animations().Create(c_sparks, 20);
  // These 1.6 seconds outlast the lifetime of 1 second, so sparks go as fast as they come before
  // timing begins: about 100 in each system at 100 per second.
  for (int i = 0; i < 100; ++i) app.Step(0.016);
  for (auto _ : state) app.Step(0.016);
}
BENCHMARK(Particles)->Unit(benchmark::kMicrosecond);

// With the quads that the graphics card is given.
void ParticlesInView(benchmark::State& state) {
  Application app;
  Screen::Resize({1280, 720});
  Camera& camera = SceneObject::Create("camera").Add<Camera>();
  camera.SetOrthographic(true);
  camera.SetNearAndFar(-100, 100);
  Animations().Create(c_sparks, 20);
  ScenePainter painter;
  for (int i = 0; i < 100; ++i) app.Step(0.016);
  for (auto _ : state) {
    app.Step(0.016);
    painter.FillLists();
  }
}
BENCHMARK(ParticlesInView)->Unit(benchmark::kMicrosecond);
}  // namespace

BENCHMARK_MAIN();
