// Sounds and mixers as assets.
#include "platform/assets/AssetKind.h"
#include "platform/audio/AudioClip.h"
#include "platform/audio/AudioMixer.h"

namespace {
// The second function makes a clip of one silent mono sample, so even this one has a frame and a
// length above zero.
const AssetDecoder<AudioClip> s_sounds(
    {".wav"}, [](const std::string& file, const AssetBytes& bytes) { return AudioClip::Decode(file, bytes); },
    [] { return std::make_shared<AudioClip>("", 48000, 1, std::vector<int16_t>(1)); });
const AssetReader<AudioMixer> s_mixers;
}  // namespace
