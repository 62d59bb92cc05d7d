/*
 * Pins down the byte layout of the messages and the behaviour of reads that find too little data.
 * Values are written at the end and read from a separate offset, so one buffer can serve a whole
 * round trip. Missing bytes make a read return false and mark the message as truncated, whereas an
 * impossible text length throws MessageError.
 */
#include <gtest/gtest.h>

#include <limits>

#include "util/MessageBuffer.h"

namespace {
using Bytes = std::vector<uint8_t>;

Bytes BytesOf(const MessageBuffer& message) {
  return {message.Bytes().begin(), message.Bytes().end()};
}

TEST(MessageBuffer, NumbersTravelLittleEndianInTheirOwnWidth) {
  MessageBuffer message;
  // The braces fix the type and so the number of bytes: 5042 is 0x13B2 and travels as B2 13.
  message.Write(uint8_t{200});
  message.Write(uint16_t{5042});
  message.Write(int16_t{-2});
  message.Write(int32_t{-8'388'608});
  message.Write(uint32_t{0xC0A80102});
  message.Write(int64_t{-1});
  message.Write(uint64_t{1} << 63);
  message.Write(12.5F);
  EXPECT_EQ(BytesOf(message),
            (Bytes{200,  0xB2, 0x13, 0xFE, 0xFF, 0x00, 0x00, 0x80, 0xFF, 0x02, 0x01, 0xA8, 0xC0, 0xFF, 0xFF, 0xFF, 0xFF,
                   0xFF, 0xFF, 0xFF, 0xFF, 0,    0,    0,    0,    0,    0,    0,    0x80, 0x00, 0x00, 0x48, 0x41}));
  uint8_t flag;
  uint16_t id;
  int16_t port;
  int32_t number;
  // && keeps the reads in the order of writing. They take 1 + 2 + 2 + 4 = 9 of the 33 bytes and
  // leave 24.
  EXPECT_TRUE(message.Read(flag) && message.Read(id) && message.Read(port) && message.Read(number));
  EXPECT_EQ(std::tuple(flag, id, port, number), std::tuple(200, 5042, -2, -8'388'608));
  EXPECT_EQ(message.ReadOffset(), 9U);
  EXPECT_EQ(message.Rest().size(), 24U);
}

TEST(MessageBuffer, CountsAreCompact) {
  // Each byte but the last carries seven bits, lowest first, with 0x80 set to announce another.
  // The last has six bits and 0x40 as the sign, so 64 needs a second byte. A negative count stores
  // its complement: -65 becomes 64 and is written C0 40.
  const std::pair<int32_t, Bytes> cases[] = {
      {0, {0x00}},
      {5, {0x05}},
      {63, {0x3F}},
      {64, {0xC0, 0x00}},
      {127, {0xFF, 0x00}},
      {128, {0x80, 0x01}},
      {300, {0xAC, 0x02}},
      {8192, {0x80, 0xC0, 0x00}},
      {-1, {0x40}},
      {-64, {0x7F}},
      {-65, {0xC0, 0x40}},
      {std::numeric_limits<int32_t>::max(), {0xFF, 0xFF, 0xFF, 0xFF, 0x07}},
      {std::numeric_limits<int32_t>::min(), {0xFF, 0xFF, 0xFF, 0xFF, 0x47}},
  };
  for (const auto& [count, bytes] : cases) {
    MessageBuffer message;
    message.WriteCount(count);
    EXPECT_EQ(BytesOf(message), bytes) << count;
    int32_t read = 7;
    EXPECT_TRUE(message.ReadCount(read));
    EXPECT_EQ(read, count);
    EXPECT_TRUE(message.Rest().empty());
  }

  // Nine bytes with a 1 each and a closing zero. The ones land at bits 0, 7, 14, 21, 28 and
  // higher, and those above 31 are dropped.
  Bytes nineMore(9, 0x81);
  nineMore.push_back(0x00);
  int32_t read = 7;
  EXPECT_TRUE(MessageBuffer(nineMore).ReadCount(read)) << "ten bytes are the most";
  EXPECT_EQ(read, 0b0001'0000001'0000001'0000001'0000001) << "the low 32 bits";

  // Now the tenth byte announces yet another, so the count never ends. A failed count leaves both
  // the variable and the offset as they were.
  nineMore.back() = 0x80;
  for (const Bytes& bytes : {nineMore, Bytes{}, Bytes{0xC0}}) {
    MessageBuffer message(bytes);
    read = 7;
    EXPECT_FALSE(message.ReadCount(read));
    EXPECT_EQ(read, 7);
    EXPECT_EQ(message.ReadOffset(), 0U);
    EXPECT_TRUE(message.IsTruncated());
  }
}

TEST(MessageBuffer, TextsTravelWithTheirLengthInBytes) {
  // Texts travel as UTF-16, low byte first, after a count of bytes rather than characters. The
  // emoji needs a surrogate pair, hence 4.
  const std::pair<std::string_view, Bytes> cases[] = {
      {"", {0x00}},
      {"abc", {0x06, 0x61, 0x00, 0x62, 0x00, 0x63, 0x00}},
      {"\U0001F600", {0x04, 0x3D, 0xD8, 0x00, 0xDE}},
  };
  for (const auto& [text, bytes] : cases) {
    MessageBuffer message;
    message.WriteText(text);
    EXPECT_EQ(BytesOf(message), bytes) << text;
    std::string read = "old";
    EXPECT_TRUE(message.ReadText(read));
    EXPECT_EQ(read, text);
  }
  std::string read;
  // Three bytes are one whole unit and half of another, which reads as the replacement character.
  EXPECT_TRUE(MessageBuffer(Bytes{0x03, 0x61, 0x00, 0x62}).ReadText(read));
  EXPECT_EQ(read, "a\uFFFD") << "an odd length is no error";
}

TEST(MessageBuffer, ATextOfImpossibleLengthIsAnError) {
  const std::string longest(MessageBuffer::c_maxText, 'x');
  MessageBuffer message;
  message.WriteText(longest);
  EXPECT_EQ(message.Bytes().size(), 4 + 2 * longest.size());
  message = {};
  EXPECT_THROW(message.WriteText(longest + 'x'), MessageError);
  EXPECT_TRUE(message.Bytes().empty()) << "nothing was written";

  // No text follows the count, yet the result is an error and not a truncated read: the length is
  // judged first.
  for (const int32_t size : {-1, MessageBuffer::c_maxText + 1}) {
    MessageBuffer bad;
    bad.WriteCount(size);
    std::string text = "old";
    EXPECT_THROW(bad.ReadText(text), MessageError) << size;
    EXPECT_EQ(text, "");
  }
}

TEST(MessageBuffer, WhatIsCutShortReadsAsNothingAndConsumesNothing) {
  MessageBuffer message(Bytes{7, 8, 9});
  int32_t number = 5;
  uint8_t flag = 0;
  // Unlike a failed count, a failed number is set to 0. The three bytes stay unread, so the flag
  // still gets the first.
  EXPECT_FALSE(message.Read(number));
  EXPECT_EQ(number, 0);
  EXPECT_TRUE(message.IsTruncated());
  EXPECT_TRUE(message.Read(flag));
  EXPECT_EQ(flag, 7);

  std::string text = "old";
  EXPECT_FALSE(message.ReadText(text)) << "eight bytes are promised, one is there";
  EXPECT_EQ(text, "");
  EXPECT_EQ(message.ReadOffset(), 2U) << "only the length was consumed";
  // An offset past the end is allowed and leaves nothing to read.
  message.SetReadOffset(99);
  EXPECT_TRUE(message.Rest().empty());
}

TEST(MessageBuffer, SimplePacketsHavePlainCounts) {
  MessageBuffer message;
  // In this mode the length takes eight plain bytes instead of the compact form, for reading as
  // well as writing, so both sides must use the same mode.
  message.SetSimplePacketMode(true);
  message.WriteText("a");
  EXPECT_EQ(BytesOf(message), (Bytes{2, 0, 0, 0, 0, 0, 0, 0, 'a', 0}));
  std::string text;
  EXPECT_TRUE(message.ReadText(text));
  EXPECT_EQ(text, "a");
}
}  // namespace
