/*
 * Keeps a source's state by the frame clock and passes the same orders on to a voice of the
 * device, if there is one. Whether it is playing is decided by the state and the end time alone,
 * never by the voice.
 */
#include "platform/audio/AudioSource.h"

#include <limits>

#include "platform/audio/AudioDevice.h"
#include "platform/audio/AudioRecording.h"
#include "platform/core/Time.h"

REGISTER_SCENE_CLASS(AudioSource)

void AudioSource::OnEnable() {
  if (m_playOnEnable) Play();
}

void AudioSource::SetClip(std::shared_ptr<AudioClip> clip) {
  Stop();
  m_clip = std::move(clip);
}

void AudioSource::SetVolume(float volume) {
  m_volume = volume;
  if (AudioVoices* voices = AudioDevice::Voices()) voices->SetVolume(m_voice, volume);
}

void AudioSource::Play() {
  // Comes before the checks, so a Play that can't start still ends the old sound.
  Stop();
  if (!m_clip || !IsActiveAndEnabled()) return;
  m_state = eState::Playing;
  m_endTime = m_loop ? std::numeric_limits<double>::infinity() : Time::RealNow() + m_clip->Length();
  // The voice may be 0 when all are taken; the source then runs its time unheard.
  if (AudioVoices* voices = AudioDevice::Voices()) m_voice = voices->Start(m_clip, m_group, m_volume, m_loop);
  AudioRecording::Note(*this);
}

void AudioSource::Stop() {
  // The speakers are a little behind the frame clock: what has ended by the clock rings out by itself.
  AudioVoices* voices = AudioDevice::Voices();
  if (voices && (IsPlaying() || m_state == eState::Paused)) voices->Stop(m_voice);
  m_state = eState::Stopped;
  m_voice = 0;
}

void AudioSource::Pause() {
  if (!IsPlaying()) return;
  m_state = eState::Paused;
  // Turns the end into a remainder: an end at 12.5, paused at 10, leaves 2.5, and resuming at 20
  // ends it at 22.5. A loop's infinity stays infinite.
  m_endTime -= Time::RealNow();
  if (AudioVoices* voices = AudioDevice::Voices()) voices->SetPaused(m_voice, true);
}

void AudioSource::Resume() {
  if (m_state != eState::Paused) return;
  m_state = eState::Playing;
  m_endTime += Time::RealNow();
  if (AudioVoices* voices = AudioDevice::Voices()) voices->SetPaused(m_voice, false);
}

bool AudioSource::IsPlaying() const {
  return m_state == eState::Playing && Time::RealNow() < m_endTime;
}
