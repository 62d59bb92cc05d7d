/*
 * Checks name lookup both ways for a nested enum with a signed underlying type: unnamed values
 * give their number, and case matters in names.
 */
#include <gtest/gtest.h>

#include "util/EnumNames.h"

namespace {
struct Deck {
  enum class eSide : signed char { Left = -1, Rigth = 4 };
};
}  // namespace
ENUM_NAMES(Deck::eSide, Left, Rigth)

TEST(EnumNames, GiveTheDeclaredNameAndTheNumberOfAnUnknownValue) {
  EXPECT_EQ(EnumText(Deck::eSide::Rigth), "Rigth");
  EXPECT_EQ(EnumText(static_cast<Deck::eSide>(-3)), "-3");
  EXPECT_EQ(EnumFromName<Deck::eSide>("Left"), Deck::eSide::Left);
  EXPECT_EQ(EnumFromName<Deck::eSide>("left"), std::nullopt);
}
