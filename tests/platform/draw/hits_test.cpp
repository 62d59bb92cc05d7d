/*
 * Checks which graphics a point on the screen touches and in what order. Scenes are placed from
 * text, and the names of the hits, topmost first, are compared as one string. The cases cover
 * sorting by canvases, parts that take no touches, masks, graphics in the world that are touched
 * through a camera, and components that are about to be destroyed.
 */
#include "platform/draw/Hits.h"

#include "platform/draw/CanvasGroup.h"
#include "platform/draw/SceneFixture.h"

REGISTER_SCENE_CLASS(Plate)

namespace {
// Looks around once more before it goes.
class Leaver : public Plate {
 public:
  // Asks for hits in the middle of its own destruction. Whatever that lookup gathers must not keep
  // this graphic in later answers.
  void OnDestroy() override { HitsAt({640, 360}); }
  SCENE_FIELDS(Plate)
};
REGISTER_SCENE_CLASS(Leaver)

// What lies under a point, the topmost first.
std::string Under(Vec2 point) {
  std::string names;
  // A name appears once for each graphic hit, so an object with two of them is listed twice.
  for (const Hit& hit : HitsAt(point)) names += hit.graphic->Owner().Name() + " ";
  return names;
}
}  // namespace

using HitsTest = SceneFixture;

TEST_F(HitsTest, WhatIsDrawnLastIsHitFirst) {
  // Nested canvases that override sorting are ordered on their own: with -1 inside a canvas of 5,
  // b falls below c, which stands at 0. Without the override the inner canvas stays with the 5
  // around it, and b lies on top. A group that lets touches through also speaks for an overriding
  // canvas inside it.
  const struct {
    const char* scene;
    const char* hits;
  } cases[] = {
      {"<Plate name='a' rect='fill'><Plate name='b' rect='fill'/></Plate>", "b a "},
      {"<Object rect='fill'><Plate name='a' rect='fill'><Plate name='b' rect='fill'/></Plate>"
       "<Plate name='c' rect='fill'/></Object>",
       "c b a "},
      {"<Object rect='fill'><Canvas sortOrder='5' rect='fill'><Plate name='a' rect='fill'/></Canvas>"
       "<Plate name='b' rect='fill'/></Object>",
       "b a "},  // without override it has no order of its own
      {"<Object rect='fill'><Canvas overrideSorting='true' sortOrder='5' rect='fill'><Plate name='a' rect='fill'/>"
       "<Canvas rect='fill'><Plate name='b' rect='fill'/></Canvas></Canvas><Plate name='c' rect='fill'/></Object>",
       "b a c "},
      {"<Object rect='fill'><Canvas overrideSorting='true' sortOrder='5' rect='fill'><Plate name='a' rect='fill'/>"
       "<Canvas overrideSorting='true' sortOrder='-1' rect='fill'><Plate name='b' rect='fill'/></Canvas></Canvas>"
       "<Plate name='c' rect='fill'/></Object>",
       "a c b "},
      {"<Object rect='fill'><Plate name='a' rect='fill'/><Plate name='b' rect='fill' active='false'/>"
       "<Plate name='c' rect='fill' enabled='false'/><Plate name='d' rect='fill' raycastTarget='false'/></Object>",
       "a "},
      {"<Object rect='fill'><Plate name='a' rect='fill'/><CanvasGroup rect='fill' blocksRaycasts='false'>"
       "<Canvas overrideSorting='true' sortOrder='9' rect='fill'><Plate name='b' rect='fill'/></Canvas></CanvasGroup>"
       "</Object>",
       "a "},
  };
  for (const auto& one : cases) {
    SceneObject& scene = Place(one.scene);
    EXPECT_EQ(Under({640, 360}), one.hits) << one.scene;
    // Removes the scene at once; otherwise its plates could still be hit in the next case.
    scene.DestroyNow();
  }
}

TEST_F(HitsTest, MasksCutTouchesAway) {
  Place(R"(<RectMask name="outer" rect="left 0 0 640 720">
    <Plate name="wide" rect="fill 0 -640 0 0"/>
    <RectMask rect="bottom-fill 0 -640 0 100"><Plate name="inner" rect="fill 0 0 -600 0"/></RectMask>
  </RectMask>)");
  // Both plates reach beyond their masks. At height 150 the point is above the inner mask, which
  // is 100 high, and at x = 700 it is right of the outer one, which ends at 640.
  EXPECT_EQ(Under({100, 50}), "inner wide ");
  EXPECT_EQ(Under({100, 150}), "wide ");
  EXPECT_EQ(Under({700, 50}), "");
}

TEST_F(HitsTest, ThingsInTheWorldAreTouchedThroughTheirCamera) {
  Camera& eye = SceneObject::Create("eye").Add<Camera>();
  eye.GetTransform().SetLocalPosition({0, 0, -10});
  SceneObject& board = Place("<Canvas rect='center 0 0 2 2'><Plate name='card' rect='fill'/></Canvas>");
  // Takes the canvas off the fixture's canvas, so that it stands in the world and is seen in
  // perspective by the eye.
  board.SetParent(nullptr);
  board.GetTransform().SetLocalEuler({0, 180, 0});  // the back takes touches, too
  // Half the screen's height is 10 × tan 30° = 5.77 units.
  EXPECT_EQ(Under({640, 360 + 60}), "card ");
  // The card reaches one unit up from the middle, which is 360 / 5.77 = 62 pixels: 60 is still on
  // it and 65 is not.
  EXPECT_EQ(Under({640, 360 + 65}), "");
  Place("<Plate name='window' rect='fill'/>");
  EXPECT_EQ(Under({640, 360}), "window card ");
  // On another layer another camera shows it, in one order with the windows.
  board.SetLayer(Layers::Number("UI"));
  eye.SetSeenLayers({Layers::Mask("Default")});
  EXPECT_EQ(Under({640, 360}), "card window ");
}

TEST_F(HitsTest, WhatHasGoneIsNotUnderAFingerAnyMore) {
  SceneObject& object = Place("<Plate name='a' rect='fill'/>");
  // Destroy leaves the component in place until the next frame, so until Step both it and the
  // plate are hit.
  object.Add<Leaver>().Destroy();
  EXPECT_EQ(Under({640, 360}), "a a ");
  app.Step(0.01);
  EXPECT_EQ(Under({640, 360}), "a ");
}
