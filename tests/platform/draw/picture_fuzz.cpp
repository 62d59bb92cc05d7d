// Reads whatever comes to mind as a picture. To look for something new:
//
//   cmake --preset fuzz && ninja -C build/fuzz content picture_fuzz && mkdir -p build/pictures
//   build/fuzz/tests/picture_fuzz -max_len=20000 -max_total_time=900 build/pictures build/fuzz/content/ui
//
// What it finds belongs into a test.
#include <zlib.h>

#include <cstdlib>

#include "platform/draw/Picture.h"
#include "util/Log.h"

namespace {
constexpr int c_large = 1 << 18;  // writing so many pixels takes too long here

// Nearly every change to a PNG spoils a checksum and is noticed by it. With the right ones it gets further.
std::vector<uint8_t> WithChecksums(std::vector<uint8_t> png) {
  const auto read = [&](size_t at) { return png[at] << 24u | png[at + 1] << 16 | png[at + 2] << 8 | png[at + 3]; };
  for (size_t at = 8; at + 12 <= png.size();) {
    const size_t size = static_cast<uint32_t>(read(at));
    if (size > png.size() - at - 12) break;
    const auto sum = static_cast<uint32_t>(crc32_z(0, &png[at + 4], size + 4));
    for (size_t i = 0; i < 4; ++i) png[at + 8 + size + i] = static_cast<uint8_t>(sum >> (24 - 8 * i));
    at += size + 12;
  }
  return png;
}

// What can be read is written, and reads as the same again.
void Read(const std::vector<uint8_t>& file) {
  const auto picture = Picture::Decode("fuzz", file);
  if (!picture || picture->Width() * picture->Height() > c_large) return;
  const auto again = Picture::Decode("fuzz", picture->EncodePng());
  if (!again || again->Width() != picture->Width() || again->Height() != picture->Height()) std::abort();
  for (int y = 0; y < picture->Height(); ++y)
    for (int x = 0; x < picture->Width(); ++x)
      if (again->At(x, y) != picture->At(x, y)) std::abort();
}
}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  Log::SetEnabled(false);
  Read({data, data + size});
  Read(WithChecksums({data, data + size}));
  return 0;
}
