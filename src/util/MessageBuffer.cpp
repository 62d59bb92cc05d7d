#include "util/MessageBuffer.h"

#include <bit>

#include "util/Text16.h"

static_assert(std::endian::native == std::endian::little, "numbers travel as they lie in memory");

namespace {
constexpr size_t c_maxCountBytes = 10;
}  // namespace

bool MessageBuffer::Missing() {
  m_isTruncated = true;
  return false;
}

bool MessageBuffer::ReadBytes(std::span<uint8_t> bytes) {
  if (Rest().size() < bytes.size()) {
    std::ranges::fill(bytes, 0);
    return Missing();
  }
  std::ranges::copy(Rest().first(bytes.size()), bytes.begin());
  m_readOffset += bytes.size();
  return true;
}

// Seven bits a byte, lowest first, bit 7 for "more follows". The last byte has only six: its bit 6 says that the number
// is negative and was written inverted.
void MessageBuffer::WriteCount(int32_t count) {
  if (m_isSimplePacket) return Write(int64_t{count});
  const bool isNegative = count < 0;
  auto left = static_cast<uint32_t>(isNegative ? ~count : count);
  for (; left >= 0x40; left >>= 7) m_bytes.push_back(static_cast<uint8_t>(left | 0x80));
  m_bytes.push_back(static_cast<uint8_t>(left | (isNegative ? 0x40 : 0)));
}

bool MessageBuffer::ReadCount(int32_t& count) {
  if (m_isSimplePacket) {
    int64_t plain;
    if (!Read(plain)) return false;
    count = static_cast<int32_t>(plain);
    return true;
  }
  const std::span<const uint8_t> bytes = Rest();
  uint64_t number = 0;
  for (size_t i = 0; i < std::min(bytes.size(), c_maxCountBytes); ++i) {
    const uint64_t bits = bytes[i] & (bytes[i] & 0x80 ? 0x7F : 0x3F);
    number |= bits << (7 * i);
    if (bytes[i] & 0x80) continue;
    count = static_cast<int32_t>(bytes[i] & 0x40 ? ~number : number);  // the low half of what peers may send
    m_readOffset += i + 1;
    return true;
  }
  return Missing();
}

void MessageBuffer::WriteText(std::string_view text) {
  const size_t units = Text16::Length(text);
  if (units > c_maxText) throw MessageError("a text of " + std::to_string(units) + " characters can't be sent");
  WriteCount(static_cast<int32_t>(units) * 2);
  Text16::Write(m_bytes, text);
}

bool MessageBuffer::ReadText(std::string& text) {
  text.clear();
  int32_t size = 0;
  if (!ReadCount(size)) return false;
  if (size < 0 || size > c_maxText) throw MessageError("a text of " + std::to_string(size) + " bytes");
  if (Rest().size() < static_cast<size_t>(size)) return Missing();
  text = Text16::Read(Rest().first(size));
  m_readOffset += size;
  return true;
}
