/*
 * Checks how a canvas is fitted to the screen, how screen and world points map to each other, in
 * which order drawables come out, and when a graphic's mesh is built again. The tests share the
 * fixture's app, camera and canvas; scenes are placed from text or created as objects. Layout is
 * checked by projecting corners back to the screen, order by reading names from the current
 * DrawnScene. Rebuilding is counted by a graphic that tallies its own Build calls while a
 * ScenePainter fills its lists frame by frame.
 */
#include "platform/draw/DrawnScene.h"
#include "platform/draw/SceneFixture.h"
#include "platform/draw/ScenePainter.h"
#include "platform/draw/SceneRenderer.h"

namespace {
class Counter : public Graphic {
 public:
  // Counts Build calls; the test sets it back to zero before each case.
  int builds = 0;
  // The scale handed to the latest Build, which tells at what size the mesh now in use was made.
  float pixels = 0;

 protected:
  void Build(Mesh& mesh, float pixelsPerUnit) override {
    mesh.AddRect(GetTransform().LocalRect(), {});
    pixels = pixelsPerUnit;
    ++builds;
  }
  // Makes the mesh depend on the scale, so the scaling cases below can expect builds although the
  // rectangle's own size stays the same.
  bool FollowsPixelSize() const override { return true; }
  SCENE_FIELDS(Graphic)
};
REGISTER_SCENE_CLASS(Counter)

void ExpectNear(Vec3 a, Vec3 b, float tolerance = 1e-3f) {
  EXPECT_NEAR(a.x, b.x, tolerance);
  EXPECT_NEAR(a.y, b.y, tolerance);
  EXPECT_NEAR(a.z, b.z, tolerance);
}
}  // namespace

using CanvasTest = SceneFixture;

// The smaller of the two ratios of screen to reference wins, so the whole reference area fits and
// the other side gets more room. For 2340 × 1080 and 1280 × 720 that is min(1.83, 1.5) = 1.5,
// which gives 1560 × 720; for 1024 × 768 it is 0.8, which gives 1280 × 960.
TEST_F(CanvasTest, TheReferenceSizeFitsEveryScreen) {
  CanvasScaler& scaler = canvas.Owner().Add<CanvasScaler>();
  const Transform& place = canvas.GetTransform();
  const struct {
    Vec2 screen, reference, canvas;
  } cases[] = {
      {{1280, 720}, {1280, 720}, {1280, 720}},  {{2340, 1080}, {1280, 720}, {1560, 720}},
      {{2340, 1080}, {1324, 720}, {1560, 720}}, {{1024, 768}, {1280, 720}, {1280, 960}},
      {{900, 1600}, {720, 1280}, {720, 1280}},  {{640, 360}, {1280, 720}, {1280, 720}},
  };
  for (const auto& one : cases) {
    Screen::Resize(one.screen);
    app.Step(0.02);
    app.Step(0.02);
    scaler.SetReferenceSize(one.reference);  // holds at once
    ExpectNear(place.Size(), one.canvas);
    // The orthographic size is half the height seen, so twice that, spread over the canvas's
    // height, is the length of one canvas unit in the world.
    EXPECT_NEAR(place.LocalScale().x, 2 / one.canvas.y * camera.OrthographicSize(), 1e-6f);
    const auto corners = place.WorldCorners();
    // Corner 0 is the bottom left and corner 2 the top right; screen points count from the bottom
    // left.
    ExpectNear(camera.WorldToScreen(corners[0]).value(), {0, 0}, 0.01f);
    ExpectNear(camera.WorldToScreen(corners[2]).value(), one.screen, 0.01f);
  }
}

TEST_F(CanvasTest, ACanvasHangsBeforeItsCameraWhereverThatLooks) {
  camera.SetOrthographic(false);
  camera.SetNearAndFar(1, 500);
  // The distance of 200 lies between the near and far planes set above.
  canvas.SetCamera(&camera, 200);
  camera.GetTransform().SetLocalPosition({3, -4, 5});
  camera.GetTransform().SetLocalEuler({20, 130, 5});
  app.Step(0.02);
  app.Step(0.02);
  const auto corners = canvas.GetTransform().WorldCorners();
  // Corners 1 and 3 are the top left and the bottom right, the two that the test before this one
  // leaves out.
  ExpectNear(camera.WorldToScreen(corners[1]).value(), {0, 720}, 0.1f);
  ExpectNear(camera.WorldToScreen(corners[3]).value(), {1280, 0}, 0.1f);
}

TEST_F(CanvasTest, ScreenAndWorldPointsBelongTogether) {
  // 72 pixels make one unit here, so 72 to the right and 36 down from the middle is (1, -0.5).
  ExpectNear(camera.ScreenToWorld({640 + 72, 360 - 36}), {1, -0.5f, 0});
  SceneObject& board = SceneObject::Create("board");
  board.GetTransform().SetLocalPosition({0, 0, 20});
  board.GetTransform().SetLocalEuler({45, 0, 0});
  for (const bool isOrthographic : {true, false}) {
    camera.SetOrthographic(isOrthographic);
    const auto found = camera.ScreenToPlane({700, 500}, board.GetTransform());
    ASSERT_TRUE(found);
    ExpectNear(camera.WorldToScreen(*found).value(), {700, 500}, 0.01f);
    // The plane is the board's local z = 0, so a point found on it has no depth in the board's own
    // space.
    EXPECT_NEAR(board.GetTransform().PointFromWorld(*found).z, 0, 1e-3f);
  }
  // Turned by 90° the plane contains the ray through the screen's middle, so there is no single
  // point to return. The camera is in perspective by now, as the loop ended with that.
  board.GetTransform().SetLocalEuler({0, 90, 0});
  EXPECT_FALSE(camera.ScreenToPlane({640, 360}, board.GetTransform()));  // seen from its edge
  board.GetTransform().SetLocalEuler({});
  board.GetTransform().SetLocalPosition({0, 0, -20});
  EXPECT_FALSE(camera.ScreenToPlane({640, 360}, board.GetTransform()));  // behind
  EXPECT_FALSE(camera.WorldToScreen({0, 0, -20}));
}

TEST_F(CanvasTest, APixelHasItsSizeWhereTheObjectStands) {
  SceneObject& card = SceneObject::Create("card");
  card.GetTransform().SetLocalPosition({12, 5, 20});
  for (const auto& [isOrthographic, turn] : {std::pair(true, 60.0f), {false, 60.0f}, {false, 90.0f}}) {
    camera.SetOrthographic(isOrthographic);
    card.GetTransform().SetLocalEuler({10, turn, 0});
    const auto at = [&](Vec3 local) {
      return camera.WorldToScreen(card.GetTransform().PointToWorld(local)).value_or(Vec2());
    };
    // Measures pixels per unit along the card's own axes. The step is a hundredth of a unit so
    // that perspective hardly bends it, and the factor 100 brings it back to a whole unit.
    const Vec2 across = (at({0.01f, 0, 0}) - at({})) * 100, up = (at({0, 0.01f, 0}) - at({})) * 100;
    const Projection place = camera.WorldToPixels() * card.GetTransform().ToWorld();
    // The larger of the two directions counts: a card seen nearly from its side still needs the
    // detail of its height.
    EXPECT_NEAR(place.PixelsPerUnit(), std::max(across.Length(), up.Length()), 0.1f);
  }
}

TEST_F(CanvasTest, EffectsStandBetweenWindows) {
  const auto order = [] {
    std::string names;
    // Items are listed in the order of drawing, so the name that comes last lies on top.
    for (const auto& item : DrawnScene::Current().Views().back().items) names += item.drawable->Owner().Name() + " ";
    return names;
  };
  SceneObject& windows = Place(R"(<Object rect="fill">
    <Canvas name="first" overrideSorting="true" sortOrder="1000">
      <SortingGroup name="effect" sortOrder="1001">
        <SpriteRenderer name="spark" sortOrder="2"/><SpriteRenderer name="glow" sortOrder="-1"/>
        <SpriteRenderer name="ring" sortOrder="2"/>
      </SortingGroup>
      <SpriteRenderer name="shadow"/>
      <Plate name="panel"/>
      <SpriteRenderer name="flash" sortOrder="5000"/>
    </Canvas>
    <Canvas overrideSorting="true" sortOrder="1100"><Plate name="second"/></Canvas>
    <Plate name="page"/>
  </Object>)");
  // The group's 1001 is compared with the canvases' 1000 and 1100, while the orders -1, 2 and 2
  // count just inside the group; spark and ring are equal and keep their sibling order. The flash
  // stands outside the group, and its 5000 puts it above the second window.
  EXPECT_EQ(order(), "page shadow panel glow spark ring second flash ");
  windows.FindChild("first")->Get<Canvas>()->SetSortOrder(1200);
  windows.FindChild("first/effect")->Get<SortingGroup>()->SetSortOrder(1201);
  EXPECT_EQ(order(), "page second shadow panel glow spark ring flash ");
  windows.FindChild("first/effect/ring")->SetAsFirstSibling();
  windows.FindChild("first/panel")->SetActive(false);
  windows.FindChild("first/shadow")->Get<SpriteRenderer>()->SetEnabled(false);
  EXPECT_EQ(order(), "page second glow ring spark flash ");
}

// The cases run on one counter and each starts from the state the last one left, so their order
// matters. While opening, the scale grows to 1.4 in the eighth frame and then rests, which costs
// one build; popping up shows two resting scales, 0.3 and 1, and costs two. A new size costs a
// build in each of the ten frames.
TEST_F(CanvasTest, OnlyWhatHasChangedIsBuiltAgain) {
  Counter& counter = *Place("<Counter rect='center 0 0 40 40'/>").Get<Counter>();
  Transform& place = counter.GetTransform();
  ScenePainter painter;
  const struct {
    const char* what;
    std::function<void(float part)> change;  // over ten frames
    int builds;
  } cases[] = {
      {"appearing", [](float) {}, 1},
      {"moving", [&](float part) { place.SetAnchoredPosition({part * 77, part * 9}); }, 0},
      {"fading", [&](float part) { counter.SetAlpha(1 - part / 2); }, 0},
      {"opening", [&](float part) { place.SetLocalScale(Vec3{1, 1, 1} * (1 + std::min(part / 2, 0.4f))); }, 1},
      {"hiding", [&](float part) { place.SetLocalScale(Vec3{1, 1, 1} * std::max(0.35f - part, 0.0f)); }, 0},
      {"popping up", [&](float part) { place.SetLocalScale(Vec3{1, 1, 1} * (part < 0.35f ? 0.3f : 1)); }, 2},
      {"stretching", [&](float part) { place.SetSize({40 + part, 40}); }, 10},
      {"another text",
       [&](float part) {
         // 5 / 10 is exact as a float, so this holds in the fifth frame and in no other.
         if (part == 0.5f) counter.MarkChanged();
       },
       1},
  };
  for (const auto& one : cases) {
    counter.builds = 0;
    for (int i = 1; i <= 10; ++i) {
      one.change(static_cast<float>(i) / 10);
      painter.FillLists();
    }
    EXPECT_EQ(counter.builds, one.builds) << one.what;
  }
  // The last builds happened at scale 1, where a canvas unit is one pixel.
  EXPECT_NEAR(counter.pixels, 1, 1e-3f);
}
