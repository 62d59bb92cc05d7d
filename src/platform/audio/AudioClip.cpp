/*
 * Turns the bytes of a WAV file into 16-bit samples of one or two channels at the file's own rate.
 * SDL loads the file, an SDL stream converts the format, and the result is moved into a clip. A
 * failure on the way goes through Refuse, which logs it and gives null.
 */
#include "platform/audio/AudioClip.h"

#include <SDL.h>

#include "util/Log.h"

namespace {
struct Freed {
  void operator()(Uint8* wave) const { SDL_FreeWAV(wave); }
  void operator()(SDL_AudioStream* stream) const { SDL_FreeAudioStream(stream); }
};

std::shared_ptr<AudioClip> Refuse(const std::string& name, std::string_view reason) {
  Log::Error(std::string("the sound ").append(name).append(" can't be read: ").append(reason));
  return nullptr;
}
}  // namespace

// The frames are counted from m_samples, as the parameter is already moved away by then: 6 samples
// in 2 channels are 3 frames.
AudioClip::AudioClip(std::string name, int rate, int channels, std::vector<int16_t> samples)
    : m_name(std::move(name)),
      m_rate(rate),
      m_channels(channels),
      m_samples(std::move(samples)),
      m_frames(m_samples.size() / static_cast<size_t>(channels)) {}

std::shared_ptr<AudioClip> AudioClip::Decode(std::string name, std::span<const uint8_t> wav) {
  // Or half a file would pass for a short sound.
  [[maybe_unused]] static const SDL_bool s_isStrict = SDL_SetHint(SDL_HINT_WAVE_TRUNCATION, "strict");
  SDL_AudioSpec spec{};
  Uint8* loaded = nullptr;
  Uint32 size = 0;
  SDL_RWops* source = SDL_RWFromConstMem(wav.data(), static_cast<int>(wav.size()));
  // The 1 makes SDL close the source, whether or not the load succeeds.
  if (!source || !SDL_LoadWAV_RW(source, 1, &spec, &loaded, &size)) return Refuse(name, SDL_GetError());
  const std::unique_ptr<Uint8, Freed> bytes(loaded);
  if (size == 0) return Refuse(name, "it is empty");

  // The rate stays: voices are brought to the speakers' rate while they play.
  const Uint8 channels = spec.channels == 1 ? 1 : 2;
  const std::unique_ptr<SDL_AudioStream, Freed> stream(
      SDL_NewAudioStream(spec.format, spec.channels, spec.freq, AUDIO_S16SYS, channels, spec.freq));
  if (!stream || SDL_AudioStreamPut(stream.get(), loaded, static_cast<int>(size)) != 0)
    return Refuse(name, SDL_GetError());
  // Without the flush the stream could hold back the sound's last samples.
  SDL_AudioStreamFlush(stream.get());
  std::vector<int16_t> samples(static_cast<size_t>(SDL_AudioStreamAvailable(stream.get())) / sizeof(int16_t));
  SDL_AudioStreamGet(stream.get(), samples.data(), static_cast<int>(samples.size() * sizeof(int16_t)));
  return std::make_shared<AudioClip>(std::move(name), spec.freq, channels, std::move(samples));
}
