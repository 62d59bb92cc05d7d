#include "platform/draw/PixelFixture.h"

using DrawListTest = PixelFixture;

TEST_F(DrawListTest, HigherOrdersLieOnTopAndEqualOnesInTheOrderOfAdding) {
  const Mesh red = Box({{0, 0}, {40, 48}}, {1, 0, 0}), green = Box({{20, 0}, {64, 48}}, {0, 1, 0}),
             blue = Box({{0, 0}, {64, 10}}, {0, 0, 1});
  list.Begin(c_all);
  list.Add({.mesh = &blue, .clip = c_all, .order = 5});
  list.Add({.mesh = &red, .clip = c_all, .order = -1});
  list.Add({.mesh = &green, .clip = c_all, .order = -1});
  Show(list);
  EXPECT_EQ(At(19, 10), c_red);
  EXPECT_EQ(At(20, 10), c_green);
  EXPECT_EQ(At(19, 9), c_blue);
  EXPECT_EQ(At(63, 9), c_blue);
}
