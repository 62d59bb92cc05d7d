/*
 * Sets, clears and tests numbered flags in a 32-bit or an 8-bit word, with Bit turning each number
 * into its mask.
 */
#pragma once

#include <cstdint>

// Flags by their numbers, as in a header's iAlarm: flag n is bit n - 1, and number 0 is no flag.
class SBitOperatorCalc {
 public:
  static constexpr int32_t GetBitValue_Int(int32_t n) { return Bit<int32_t>(n); }
  static constexpr bool IsInValue_Int(int32_t flags, int32_t n) { return flags & Bit<int32_t>(n); }
  static constexpr void AddBit_Int(int32_t& flags, int32_t n) { flags |= Bit<int32_t>(n); }
  static constexpr void DelBit_Int(int32_t& flags, int32_t n) { flags &= ~Bit<int32_t>(n); }

  static constexpr uint8_t GetBitValue_Byte(uint8_t n) { return Bit<uint8_t>(n); }
  static constexpr bool IsInValue_Byte(uint8_t flags, uint8_t n) { return flags & Bit<uint8_t>(n); }
  static constexpr void AddBit_Byte(uint8_t& flags, uint8_t n) { flags |= Bit<uint8_t>(n); }
  static constexpr void DelBit_Byte(uint8_t& flags, uint8_t n) { flags &= static_cast<uint8_t>(~Bit<uint8_t>(n)); }

 private:
  template <class Word>
  static constexpr Word Bit(int n) {
    // Numbers outside the word give an empty mask, so adding or deleting them changes nothing and
    // testing them is false. For a byte, 1 gives 1, 8 gives 128 and 9 gives 0. The shift is
    // unsigned so that flag 32 can reach the sign bit.
    return n > 0 && n <= static_cast<int>(8 * sizeof(Word)) ? static_cast<Word>(uint32_t{1} << (n - 1)) : Word{0};
  }
};
