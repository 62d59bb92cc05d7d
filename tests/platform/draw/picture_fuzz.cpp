// Reads whatever comes to mind as a picture. To look for something new:
//
//   cmake --preset fuzz && ninja -C build/fuzz content picture_fuzz && mkdir -p build/pictures
//   build/fuzz/tests/picture_fuzz -max_len=20000 -max_total_time=900 build/pictures build/fuzz/content/ui
//
// What it finds belongs into a test.
#include <cstdlib>

#include "platform/draw/Picture.h"
#include "util/Log.h"

// What can be read is written, and reads as the same again.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  Log::SetEnabled(false);
  const auto picture = Picture::Decode("fuzz", {data, size});
  if (!picture) return 0;
  const auto again = Picture::Decode("fuzz", picture->EncodePng());
  if (!again || again->Width() != picture->Width() || again->Height() != picture->Height()) std::abort();
  for (int y = 0; y < picture->Height(); ++y)
    for (int x = 0; x < picture->Width(); ++x)
      if (again->At(x, y) != picture->At(x, y)) std::abort();
  return 0;
}
