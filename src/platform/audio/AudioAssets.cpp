// Sounds and mixers as assets.
#include "platform/assets/AssetKind.h"
#include "platform/audio/AudioClip.h"
#include "platform/audio/AudioMixer.h"

namespace {
const AssetDecoder<AudioClip> s_sounds({".wav"}, [](const std::string& file, const AssetBytes& bytes) {
  return AudioClip::Decode(file, bytes);
});
const AssetReader<AudioMixer> s_mixers;
}  // namespace
