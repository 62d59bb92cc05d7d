// Reads whatever comes to mind as a sound. To look for something new:
//
//   cmake --preset fuzz && ninja -C build/fuzz content sound_fuzz && mkdir -p build/sounds
//   build/fuzz/tests/sound_fuzz -malloc_limit_mb=5000 -max_total_time=900 build/sounds build/fuzz/content/sound
//
// What it finds belongs into a test.
#include <cmath>
#include <cstdlib>

#include "platform/audio/AudioClip.h"
#include "util/Log.h"

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  Log::SetEnabled(false);
  const auto sound = AudioClip::Decode("fuzz", {data, size});
  if (!sound) return 0;
  if (!std::isfinite(sound->Length())) std::abort();
  for (size_t frame = 0; frame < sound->Frames(); ++frame)
    if (std::abs(sound->At(frame, 0)) > 1 || std::abs(sound->At(frame, 1)) > 1) std::abort();
  return 0;
}
