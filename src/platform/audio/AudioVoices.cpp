/*
 * Mixes up to 64 voices at once, each resampled from its clip's rate to the speakers'. Start fills
 * a free voice and marks it Sounding; the device's thread then mixes it until it ends or has faded
 * out after a stop, and marks it Ended; Collect empties it and marks it Free. Volume and orders
 * cross between the threads as atomics, and the mixing thread follows them with a short ramp.
 */
#include "platform/audio/AudioVoices.h"

#include <algorithm>
#include <cmath>

#include "platform/audio/AudioListener.h"
#include "platform/core/Geometry.h"

namespace {
// A sound that begins, ends or changes its level within less than this clicks.
constexpr float c_rampSeconds = 0.004f;

// Between two samples, smoothly through their neighbours, since rates differ between clips and speakers.
float Between(float before, float a, float b, float after, float t) {
  return Hermite(a, 0.5f * (b - before), b, 0.5f * (after - a), t);
}
}  // namespace

AudioVoices::Id AudioVoices::Start(std::shared_ptr<const AudioClip> clip, std::shared_ptr<const AudioMixerGroup> group,
                                   float volume, bool isLoop) {
  // Voices that have ended become free first, so they can be taken right away.
  Collect();
  const auto voice = std::find_if(m_voices.begin(), m_voices.end(), [](const Voice& one) {
    return one.state.load(std::memory_order_acquire) == eState::Free;
  });
  if (!clip || clip->Frames() == 0 || voice == m_voices.end()) return 0;
  voice->id = ++m_lastId;
  voice->clip = std::move(clip);
  voice->group = std::move(group);
  voice->isLoop = isLoop;
  voice->order = eOrder::Play;
  voice->volume = volume;
  voice->frame = 0;
  voice->gain = 0;
  // The release comes last: a thread that sees Sounding also sees all the fields written above.
  voice->state.store(eState::Sounding, std::memory_order_release);
  return voice->id;
}

// Voices not in use have the id 0, so a search for 0 must find nothing.
AudioVoices::Voice* AudioVoices::Find(Id id) {
  for (Voice& voice : m_voices)
    if (id && voice.id == id) return &voice;
  return nullptr;
}

void AudioVoices::SetVolume(Id id, float volume) {
  if (Voice* voice = Find(id)) voice->volume = volume;
}

void AudioVoices::SetPaused(Id id, bool isPaused) {
  if (Voice* voice = Find(id)) voice->order = isPaused ? eOrder::Pause : eOrder::Play;
}

void AudioVoices::Stop(Id id) {
  Voice* voice = Find(id);
  if (!voice) return;
  // The voice stays taken until the device's thread has faded it out, but without its id no later
  // call can reach it and undo the stop.
  voice->order = eOrder::Stop;
  voice->id = 0;
}

size_t AudioVoices::Collect() {
  size_t sounding = 0;
  for (Voice& voice : m_voices) {
    const eState state = voice.state.load(std::memory_order_acquire);
    if (state == eState::Sounding) ++sounding;
    if (state != eState::Ended) continue;
    voice.id = 0;
    // The clip and group are let go here, so the device's thread needn't free memory while it
    // mixes.
    voice.clip.reset();
    voice.group.reset();
    voice.state.store(eState::Free, std::memory_order_relaxed);
  }
  return sounding;
}

void AudioVoices::Mix(std::span<float> stereo) {
  std::fill(stereo.begin(), stereo.end(), 0.0f);
  for (Voice& voice : m_voices)
    if (voice.state.load(std::memory_order_acquire) == eState::Sounding) Mix(voice, stereo);
}

void AudioVoices::Mix(Voice& voice, std::span<float> stereo) const {
  const AudioClip& clip = *voice.clip;
  const eOrder order = voice.order;
  const float level = voice.group ? voice.group->Gain() : 1;
  const bool isHeard = order == eOrder::Play && AudioListener::IsThere() && !m_isSilent;
  const float wanted = isHeard ? voice.volume * level : 0;
  const float ramp = 1 / (c_rampSeconds * static_cast<float>(m_rate));
  // Frames of the clip for one of the speakers: a clip of 24000 at 48000 moves by 0.5.
  const double step = static_cast<double>(clip.Rate()) / m_rate;
  const size_t count = clip.Frames();

  // Neighbours beyond the ends are silent, or in a loop come from the other end: with 100 frames,
  // -1 reads 99 and 101 reads 1.
  const auto sample = [&](size_t frame, ptrdiff_t offset, size_t side) {
    const auto last = static_cast<ptrdiff_t>(count) - 1;
    ptrdiff_t at = static_cast<ptrdiff_t>(frame) + offset;
    if (voice.isLoop)
      at = at < 0 ? last : at > last ? (at - last - 1) % (last + 1) : at;
    else if (at < 0 || at > last)
      return 0.0f;
    return clip.At(static_cast<size_t>(at), side);
  };

  for (size_t i = 0; i < stereo.size(); i += 2) {
    // At 48000 frames a second the ramp is 1/192, so from silence to full takes 192 frames.
    voice.gain += std::clamp(wanted - voice.gain, -ramp, ramp);
    // The last step down lands on exactly 0, so the comparison holds. A paused voice returns
    // without moving on and later resumes at the same frame; one that is merely unheard keeps
    // running.
    if (voice.gain == 0 && order != eOrder::Play) {
      if (order == eOrder::Stop) voice.state.store(eState::Ended, std::memory_order_release);
      return;
    }
    const auto frame = static_cast<size_t>(voice.frame);
    const auto part = static_cast<float>(voice.frame - static_cast<double>(frame));
    const double left = (static_cast<double>(count) - voice.frame) / clip.Rate();
    // The fade at the end goes by the time left: 0.001 seconds before it, a quarter remains.
    const float end = voice.isLoop ? 1 : std::min(1.0f, static_cast<float>(left) / c_rampSeconds);
    for (size_t side = 0; side < 2; ++side)
      stereo[i + side] += voice.gain * end *
                          Between(sample(frame, -1, side), sample(frame, 0, side), sample(frame, 1, side),
                                  sample(frame, 2, side), part);
    voice.frame += step;
    if (voice.frame < static_cast<double>(count)) continue;
    if (!voice.isLoop) {
      voice.state.store(eState::Ended, std::memory_order_release);
      return;
    }
    // Keeps the part beyond the end, so the loop doesn't drift: 100.5 of 100 frames goes on at
    // 0.5.
    voice.frame = std::fmod(voice.frame, static_cast<double>(count));
  }
}
