/*
 * Checks flag arithmetic in which flag n stands for bit n - 1: flag 3 is 4, and numbers outside
 * the width give 0.
 */
#include <gtest/gtest.h>

#include "net/records/SBitOperatorCalc.h"

TEST(SBitOperatorCalc, CountsFlagsFromOne) {
  using Bits = SBitOperatorCalc;
  EXPECT_EQ(Bits::GetBitValue_Int(3), 4);
  EXPECT_EQ(Bits::GetBitValue_Int(32), INT32_MIN);
  EXPECT_TRUE(Bits::IsInValue_Int(5, 3));
  EXPECT_FALSE(Bits::IsInValue_Int(5, 2));
  for (const int none : {-1, 0, 33}) EXPECT_EQ(Bits::GetBitValue_Int(none), 0);
  EXPECT_EQ(Bits::GetBitValue_Byte(9), 0);

  // The flags go 1, 5, 4; the byte goes 0x80, 0x81, 1.
  int32_t flags = 0;
  uint8_t byte = 0x80;
  Bits::AddBit_Int(flags, 1);
  Bits::AddBit_Int(flags, 3);
  Bits::DelBit_Int(flags, 1);
  Bits::AddBit_Byte(byte, 1);
  Bits::DelBit_Byte(byte, 8);
  EXPECT_EQ(flags, 4);
  EXPECT_EQ(byte, 1);
}
