#pragma once

#include <algorithm>
#include <concepts>
#include <cstdint>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// A message that nobody can go on with; whoever handles messages drops it and lives on.
class MessageError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

template <class T>
concept MessageNumber = (std::integral<T> && !std::same_as<T, bool>) || std::same_as<T, float>;

// What goes over the wire: numbers little-endian in their own width, counts and texts with a compact length. Numbers
// and texts are read in the order in which they were written. A read that finds too few bytes gives 0 or an empty text
// and consumes nothing, so a message that was cut short still reads to its end.
class MessageBuffer {
 public:
  static constexpr int32_t c_maxText = 1'048'576;

  MessageBuffer() = default;
  explicit MessageBuffer(std::vector<uint8_t> bytes) : m_bytes(std::move(bytes)) {}

  template <MessageNumber T>
  void Write(T number) {
    WriteBytes({reinterpret_cast<const uint8_t*>(&number), sizeof number});
  }
  void WriteCount(int32_t count);
  void WriteText(std::string_view text);  // throws when longer than c_maxText in 16-bit units
  void WriteBytes(std::span<const uint8_t> bytes) { m_bytes.insert(m_bytes.end(), bytes.begin(), bytes.end()); }

  template <MessageNumber T>
  bool Read(T& number) {
    return ReadBytes({reinterpret_cast<uint8_t*>(&number), sizeof number});
  }
  bool ReadCount(int32_t& count);            // on failure the count stays as it is
  bool ReadText(std::string& text);          // throws when its length can't be right
  bool ReadBytes(std::span<uint8_t> bytes);  // all or zeros

  std::span<const uint8_t> Bytes() const { return m_bytes; }
  std::span<const uint8_t> Rest() const { return Bytes().subspan(m_readOffset); }
  size_t ReadOffset() const { return m_readOffset; }
  void SetReadOffset(size_t offset) { m_readOffset = std::min(offset, m_bytes.size()); }

  // Whether some read has found too few bytes.
  bool IsTruncated() const { return m_isTruncated; }

  // Counts as plain numbers of eight bytes. Our servers don't use it.
  void SetSimplePacketMode(bool isSimple) { m_isSimplePacket = isSimple; }

 private:
  bool Missing();

  std::vector<uint8_t> m_bytes;
  size_t m_readOffset = 0;
  bool m_isTruncated = false;
  bool m_isSimplePacket = false;
};
