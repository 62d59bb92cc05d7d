/*
 * Checks rectangles written as text, their behaviour when a parent is resized, and the conversion
 * between local and world placement. The rectangle tests build objects through Make and compare
 * edges or corners in the parent's or the world's units. The parenting tests note where points
 * lie, move the object under another parent and compare again. The Geometry tests need no
 * application and work on Quaternion and Matrix alone.
 */
#include <gtest/gtest.h>

#include "platform/core/Application.h"
#include "platform/core/RectText.h"

namespace {
class TransformTest : public testing::Test {
 protected:
  SceneObject& Make(SceneObject* parent, const char* rect) {
    SceneObject& object = SceneObject::Create("rect", parent);
    EXPECT_TRUE(PlaceRect(rect, object.GetTransform())) << rect;
    return object;
  }
  Application app;
};

void ExpectNear(Vec3 a, Vec3 b, float tolerance = 1e-3f) {
  EXPECT_NEAR(a.x, b.x, tolerance);
  EXPECT_NEAR(a.y, b.y, tolerance);
  EXPECT_NEAR(a.z, b.z, tolerance);
}

// LocalRect is measured from the pivot, so adding the local position gives edges in the parent's
// units that no longer depend on the pivot.
Rect InParent(const Transform& t) {
  const Vec2 at = t.LocalPosition().XY();
  return {t.LocalRect().min + at, t.LocalRect().max + at};
}
}  // namespace

TEST_F(TransformTest, TemplateRectanglesLandWhereTheyAreWritten) {
  // Offsets count inwards from the named edge: "top-left 10 20 100 50" starts at x -200 + 10 =
  // -190 and reaches from y 100 - 20 = 80 down to 30. From the center they count right and up. The
  // four numbers of "fill" are left, right, top and bottom; "top-fill" takes left, right, distance
  // from the top and height.
  SceneObject& frame = Make(nullptr, "center 0 0 400 200");  // from (-200, -100) to (200, 100)
  const struct {
    const char* rect;
    Rect expected;
  } cases[] = {
      {"top-left 10 20 100 50", {{-190, 30}, {-90, 80}}},
      {"bottom-right 10 20 100 50", {{90, -80}, {190, -30}}},
      {"center 10 20 100 50", {{-40, -5}, {60, 45}}},
      {"fill 1 2 3 4", {{-199, -96}, {198, 97}}},
      {"top-fill 10 20 30 40", {{-190, 30}, {180, 70}}},
      {"left-fill 10 20 30 40", {{-170, -80}, {-130, 90}}},
      {"fill", {{-200, -100}, {200, 100}}},
  };
  for (const auto& one : cases) {
    for (const Vec2 pivot : {Vec2{0.5f, 0.5f}, Vec2{0, 1}}) {
      SceneObject& object = SceneObject::Create("rect", &frame);
      // Set before placing, because PlaceRect has to work out a position that suits the pivot it
      // finds.
      object.GetTransform().SetPivot(pivot);
      ASSERT_TRUE(PlaceRect(one.rect, object.GetTransform()));
      EXPECT_EQ(InParent(object.GetTransform()), one.expected) << one.rect;
    }
  }
  EXPECT_FALSE(PlaceRect("middle 1 2 3 4", frame.GetTransform()));
  EXPECT_FALSE(PlaceRect("top 1 2 3 4 5", frame.GetTransform()));
  EXPECT_FALSE(PlaceRect("top 1 b", frame.GetTransform()));
}

TEST_F(TransformTest, AStretchedRectangleFollowsItsParent) {
  SceneObject& frame = Make(nullptr, "center 0 0 400 200");
  Transform& inner = Make(&frame, "fill 10 10 10 10").GetTransform();
  Transform& corner = Make(&frame.Child(0), "top-right 0 0 20 20").GetTransform();
  // Corner 2 is the upper right one. The frame ends at (200, 100) and inner lies 10 inside it,
  // hence (190, 90).
  ExpectNear(corner.WorldCorners()[2], {190, 90, 0});
  frame.GetTransform().SetSize({600, 300});
  EXPECT_EQ(inner.Size(), (Vec2{580, 280}));
  ExpectNear(corner.WorldCorners()[2], {290, 140, 0});
  // Moves only the upper right corner of inner, to that of the frame at (300, 150); the lower left
  // offset must stay.
  inner.SetOffsetMax({0, 0});
  EXPECT_EQ(inner.OffsetMin(), (Vec2{10, 10}));
  ExpectNear(corner.WorldCorners()[2], {300, 150, 0});
}

TEST_F(TransformTest, WorldPlaceIsKeptUnderAnotherParent) {
  SceneObject& a = SceneObject::Create("a");
  SceneObject& b = SceneObject::Create("b");
  a.GetTransform().SetLocalPosition({5, 0, 1});
  a.GetTransform().SetLocalEuler({0, 0, 90});
  b.GetTransform().SetLocalScale({2, 2, 2});
  b.GetTransform().SetLocalEuler({0, 40, 0});
  SceneObject& child = SceneObject::Create("child", &a);
  child.GetTransform().SetLocalPosition({3, 0, 0});
  // The parent's quarter turn carries (3, 0, 0) to (0, 3, 0), and its position adds (5, 0, 1).
  ExpectNear(child.GetTransform().Position(), {5, 3, 1});
  child.SetParent(&b, ePlace::KeepWorld);
  ExpectNear(child.GetTransform().Position(), {5, 3, 1});
  ExpectNear(child.GetTransform().Euler(), {0, 0, 90});
  ExpectNear(child.GetTransform().PointToWorld({1, 0, 0}), {5, 4, 1});
  // Without KeepWorld the local values stay as they are. This uncovers the 0.5 that had made up
  // for the scale of 2 in b.
  child.SetParent(nullptr);
  ExpectNear(child.GetTransform().LocalScale(), {0.5f, 0.5f, 0.5f});
}

TEST_F(TransformTest, AMirroredObjectStaysMirroredUnderAnotherParent) {
  SceneObject& plain = SceneObject::Create("plain");
  SceneObject& mirrored = SceneObject::Create("mirrored");
  // The scale has the same size on all axes, so a turned child can be expressed under it without
  // shearing.
  mirrored.GetTransform().SetLocalScale({-2, 2, 2});
  mirrored.GetTransform().SetLocalEuler({0, 0, 30});
  for (const Vec3 scale : {Vec3{1, 1, 1}, {-1, 3, 1}, {1, -1, 1}}) {
    SceneObject& child = SceneObject::Create("child", &plain);
    Transform& place = child.GetTransform();
    place.SetLocalPosition({1, 2, 0});
    place.SetLocalEuler({0, 0, 50});
    place.SetLocalScale(scale);
    // Points are compared instead of angles, because a mirroring in x equals one in y plus a half
    // turn about z. Two points show the handedness whichever form is chosen.
    const Vec3 right = place.PointToWorld({1, 0, 0}), top = place.PointToWorld({0, 1, 0});
    for (SceneObject* parent : {&mirrored, &plain}) {
      child.SetParent(parent, ePlace::KeepWorld);
      ExpectNear(place.PointToWorld({1, 0, 0}), right);
      ExpectNear(place.PointToWorld({0, 1, 0}), top);
    }
    // Back under the first parent, even the signs must be on their original axes.
    ExpectNear(place.LocalScale(), scale);
  }
}

TEST(Geometry, AnglesComeBackWithinOneTurn) {
  for (const Vec3 angles : {Vec3{10, 20, 30}, {350, 180, 0}, {0, 0, 270}, {80, 300, 45}})
    ExpectNear(Quaternion::FromEuler(angles).Euler(), angles);
  // At 90 degrees about x the turns about y and z fall together, so precision drops and the
  // tolerance is wider. The whole turn is expected in y.
  ExpectNear(Quaternion::FromEuler({90, 30, 0}).Euler(), {90, 30, 0}, 0.05f);
  ExpectNear(Quaternion::FromEuler({0, 0, -90}).Euler(), {0, 0, 270});
  ExpectNear(Quaternion::FromEuler({0, 90, 0}).Rotate({0, 0, 1}), {1, 0, 0});
}

TEST(Geometry, InverseUndoesAPlacement) {
  const Matrix place = Matrix::Place({1, 2, 3}, Quaternion::FromEuler({10, 20, 30}), {2, 3, 0.5f});
  ExpectNear(place.Inverse().Point(place.Point({4, -5, 6})), {4, -5, 6});
  // A scale of 0 flattens an axis and has no true inverse; the result must be the default vector,
  // not infinite or undefined numbers.
  ExpectNear(Matrix::Place({1, 2, 3}, {}, {1, 0, 1}).Inverse().Point({7, 7, 7}), {});
}
