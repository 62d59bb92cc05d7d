/*
 * Reads curves and gradients from text and samples them between, on and beyond their keys. Bad
 * text must be refused; for a curve, the old value must also survive.
 */
#include "platform/animation/Curve.h"

#include <gtest/gtest.h>

#include "support/ColorSource.h"

TEST(Curve, RunsFromKeyToKeyByItsTangentsAndHoldsItsEnds) {
  // A key is time, value and, if given, the slopes coming in and going out. In the last case the
  // first key leaves with slope 0 and the second arrives with the straight line's slope 1: 0.5 -
  // 0.125 = 0.375. The 9 leads in from before the first key and has no effect.
  const struct {
    const char* text;
    float time, value;
  } cases[] = {
      {"3", -1, 3},
      {"3", 9, 3},
      {"0 1, 2 5", -1, 1},
      {"0 1, 2 5", 0.5f, 2},
      {"0 1, 2 5", 3, 5},
      {"0 1, 1 2, 1 7, 2 8", 0.999f, 1.999f},  // a jump
      {"0 1, 1 2, 1 7, 2 8", 1, 7},
      {"0 0 0 1, 1 1 1 0", 0.3f, 0.3f},
      {"0 0 0 0, 1 1 0 0", 0.25f, 0.15625f},
      {"0 0 0 0, 4 1 0 0", 1, 0.15625f},
      {"0 0 0 2, 1 0 0 0", 0.5f, 0.25f},
      {"0 0 9 0, 1 1", 0.5f, 0.375f},  // soft at the start only
  };
  for (const auto& one : cases) {
    Curve curve;
    ASSERT_TRUE(Curve::FromText(one.text, curve)) << one.text;
    EXPECT_NEAR(curve.At(one.time), one.value, 1e-5f) << one.text << " at " << one.time;
  }
  for (const char* bad : {"", "a", "0 0 1", "0 0,", "1 0, 0 1", "0 0 0 0 0", "0 nan"}) {
    Curve curve(4);
    EXPECT_FALSE(Curve::FromText(bad, curve)) << bad;
    EXPECT_EQ(curve.At(0), 4);
  }
  EXPECT_EQ(Curve().At(1), 0);
}

TEST(Gradient, RunsFromColourToColour) {
  ColorSource colors;
  Gradient gradient;
  EXPECT_EQ(gradient.At(0.5f), Color());
  ASSERT_TRUE(Gradient::FromText("0 #FF0000, 0.5 green, 1 green/0", gradient, colors));
  EXPECT_EQ(gradient.At(-1), (Color{1, 0, 0, 1}));
  EXPECT_EQ(gradient.At(0.25f), (Color{0.5f, 0.5f, 0, 1}));
  // Alpha blends like the other parts, halfway from 1 to 0.
  EXPECT_EQ(gradient.At(0.75f), (Color{0, 1, 0, 0.5f}));
  EXPECT_EQ(gradient.At(2), (Color{0, 1, 0, 0}));
  for (const char* bad : {"", "#FF0000", "0 #FF00", "1 #FF0000, 0 #FF0000", "0 0 #FF0000", "0 rust", "0"})
    EXPECT_FALSE(Gradient::FromText(bad, gradient, colors)) << bad;
}
