#include "framework/sound/SoundObj.h"

#include <cmath>

#include "framework/sound/SoundManager.h"
#include "platform/core/Time.h"

REGISTER_SCENE_CLASS(SoundObj)

SoundObj& SoundObj::Create(SceneObject& parent) {
  SoundObj& made = SceneObject::Create("empty", &parent).Add<SoundObj>();
  made.m_audioSource = made.Owner().Add<AudioSource>();
  made.m_audioSource->SetPlayOnEnable(false);
  return made;
}

void SoundObj::Play(SoundPlayReqData& request, std::shared_ptr<AudioClip> clip, std::shared_ptr<AudioMixerGroup> group,
                    float volume) {
  SetActive(true);
  m_state = eState::Playing;
  m_soundType = request.soundType;
  Link(request);
  m_audioSource->SetClip(std::move(clip));
  m_audioSource->SetGroup(std::move(group));
  m_audioSource->SetLoop(request.isLoop);
  m_audioSource->SetVolume(request.isLoop ? 0 : volume);
  m_volume = volume;
  ApplyVolume(volume, request.isLoop);
  StartSource();
}

void SoundObj::Link(SoundPlayReqData& request) {
  m_reqSoundData = request;
  m_soundID = request.soundID();
  request.OnPlayStart(*this);
}

void SoundObj::StartSource() {
  m_coCheckPlayDone.Stop();
  m_audioSource->Play();
  if (m_isPaused) m_audioSource->Pause();
  if (!m_audioSource->IsLoop()) m_coCheckPlayDone = StartRoutine(coPlayDone());
}

void SoundObj::Replay(float volume) {
  if (m_state == eState::Idle) return;
  m_state = eState::Playing;
  m_volume = volume;
  ApplyVolume(volume, m_audioSource->IsLoop());
  StartSource();
}

void SoundObj::Stop() {
  if (m_state != eState::Playing) return;
  if (m_audioSource->IsLoop() && m_audioSource->Volume() > 0) {
    m_state = eState::FadingOut;
    ApplyVolume(0, true);
  } else {
    SoundManager::OnSoundPlayDone(*this);
  }
}

Ref<SoundPlayReqData> SoundObj::StopImmediatelyAndNoReport() {
  m_state = eState::Idle;
  m_isPaused = false;
  m_soundID.clear();
  m_audioSource->SetClip(nullptr);
  SetActive(false);  // ends the routines, too
  return std::exchange(m_reqSoundData, {});
}

void SoundObj::SetPause(bool bPause) {
  m_isPaused = bPause;
  bPause ? m_audioSource->Pause() : m_audioSource->Resume();
}

void SoundObj::ChangePlayReqData(SoundPlayReqData& request) {
  const Ref<SoundPlayReqData> old = m_reqSoundData;
  Link(request);
  if (old && old != &request) old->OnPlayDone(*this, true);
}

void SoundObj::ChangeAudioClip(std::string soundID, std::shared_ptr<AudioClip> clip) {
  m_soundID = std::move(soundID);
  m_audioSource->SetClip(std::move(clip));
  StartSource();
}

void SoundObj::SetVolumeByExclusiveSound(float volume, bool bFade) {
  if (m_soundType == eSoundType::Voice || m_state != eState::Playing) return;
  m_volume = volume;
  ApplyVolume(volume, bFade);
}

void SoundObj::CancelFadeOutStop() {
  if (m_state != eState::FadingOut) return;
  m_state = eState::Playing;
  ApplyVolume(m_volume, true);
}

void SoundObj::ApplyVolume(float volume, bool bFade) {
  m_coCtrlVolume.Stop();
  if (m_audioSource->Volume() == volume) return;
  if (bFade)
    m_coCtrlVolume = StartRoutine(coVolumeFadeInOut(volume));
  else
    m_audioSource->SetVolume(volume);
}

Routine SoundObj::coVolumeFadeInOut(float volume) {
  const float start = m_audioSource->Volume();
  co_await NextFrame();
  for (float time = Time::UnscaledDelta(); time <= c_volumeFadeTime; time += Time::UnscaledDelta()) {
    m_audioSource->SetVolume(std::lerp(start, volume, time / c_volumeFadeTime));
    co_await NextFrame();
  }
  m_audioSource->SetVolume(volume);
  if (m_state == eState::FadingOut) SoundManager::OnSoundPlayDone(*this);
}

Routine SoundObj::coPlayDone() {
  while (m_isPaused || m_audioSource->IsPlaying()) {
    co_await FixedStep();
  }
  SoundManager::OnSoundPlayDone(*this);
}

bool SoundObj::IsSame(const SoundPlayReqData& request) const {
  return m_soundType == request.soundType && m_soundID == request.soundID() &&
         m_audioSource->IsLoop() == request.isLoop;
}

float SoundObj::playTime() const {
  return m_audioSource->Clip() ? m_audioSource->Clip()->Length() : 0;
}
