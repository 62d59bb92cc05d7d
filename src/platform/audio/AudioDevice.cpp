/*
 * Opens the default speakers and lets SDL's audio thread fill each buffer: the voices are mixed
 * into it, then the limiter turns the sum down in place. Only a device that opened is put into
 * s_open, through which the game reaches the voices.
 */
#include "platform/audio/AudioDevice.h"

#include <SDL.h>

#include "util/Log.h"

AudioDevice::AudioDevice() {
  SDL_AudioSpec wanted{};
  wanted.freq = c_rate;
  wanted.format = AUDIO_F32SYS;
  wanted.channels = 2;
  wanted.samples = 1024;
  wanted.userdata = this;
  wanted.callback = [](void* device, Uint8* bytes, int size) {
    const std::span stereo(reinterpret_cast<float*>(bytes), static_cast<size_t>(size) / sizeof(float));
    static_cast<AudioDevice*>(device)->m_voices.Mix(stereo);
    static_cast<AudioDevice*>(device)->m_limiter.Limit(stereo);
  };
  // Asked to open what isn't there, some drivers write a page of their own.
  const bool isThere = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 && SDL_GetNumAudioDevices(0) != 0;
  if (isThere) m_device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
  if (m_device == 0) {
    Log::Info(std::string("no sound: ").append(isThere ? SDL_GetError() : "there are no speakers"));
    return;
  }
  s_open = this;
  // SDL opens a device paused; the callback runs from here on.
  SDL_PauseAudioDevice(m_device, 0);
}

AudioDevice::~AudioDevice() {
  if (s_open == this) s_open = nullptr;
  // Closing ends the callback, which must happen before the voices and the limiter are destroyed.
  if (m_device) SDL_CloseAudioDevice(m_device);
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
}
