// What the player has set, and how the mixer follows.
#include <cmath>

#include "framework/sound/SoundManager.h"
#include "framework/sound/SoundObj.h"
#include "platform/audio/AudioListener.h"
#include "platform/core/Time.h"

namespace {
constexpr float c_fadeTime = 2;  // seconds of scaled time
}

void SoundManager::Create(SceneObject& parent, const AudioData& audioData) {
  SceneObject& object = SceneObject::Create("SoundManager", &parent);
  object.SetAsFirstSibling();
  object.Add<SoundManager>().Init(audioData);
  if (!AudioListener::IsThere()) object.Add<AudioListener>();
}

void SoundManager::Init(const AudioData& audioData) {
  m_audioData = audioData;
  Of(eSoundType::BGM).group = audioData.groupBGM;
  Of(eSoundType::UI).group = audioData.groupUI;
  Of(eSoundType::FX).group = audioData.groupFX;
  Of(eSoundType::Voice).group = audioData.groupVoice;

  const auto takeOver = [this](Fader& fader) {
    fader.defVolume = ReadBack(fader);
    fader.volume = {fader.defVolume > 0, fader.defVolume};
  };
  takeOver(m_master);
  for (Fader& channel : m_channels)
    if (channel.group) takeOver(channel);
  StartRoutine(coInitVolumes());
}

Routine SoundManager::coInitVolumes() {
  co_await NextFrame();
  AppData::InitSoundVolumeByLastSaved(DefaultVolumes());
}

void SoundManager::InitSoundVolumeAfterLogin() {
  if (instance()) AppData::InitSoundVolumeAfterLogin(instance()->DefaultVolumes());
}

SoundVolumes SoundManager::DefaultVolumes() const {
  const auto& [bgm, ui, fx, voice] = m_channels;
  return {m_master.defVolume, bgm.defVolume, ui.defVolume, fx.defVolume, voice.defVolume};
}

SoundSettings SoundManager::GetVolumes() {
  if (!instance()) return {};
  const auto& [bgm, ui, fx, voice] = instance()->m_channels;
  return {instance()->m_master.volume, bgm.volume, ui.volume, fx.volume, voice.volume};
}

void SoundManager::SetVolume(const SoundVolumes& volumes) {
  SetVolumeMaster(volumes.master);
  SetVolumeUI(volumes.ui);
  SetVolumeFX(volumes.fx);
  SetVolumeVoice(volumes.voice);
  SetVolumeBGM(volumes.bgm);
}

void SoundManager::SetVolume(const SoundSettings& settings) {
  if (!instance()) return;
  SoundManager& manager = *instance();
  manager.Set(manager.m_master, settings.master);
  manager.Set(manager.Of(eSoundType::BGM), settings.bgm);
  manager.Set(manager.Of(eSoundType::UI), settings.ui);
  manager.Set(manager.Of(eSoundType::FX), settings.fx);
  manager.Set(manager.Of(eSoundType::Voice), settings.voice);
}

void SoundManager::SetVolumeMaster(float volume) {
  if (instance()) instance()->Set(instance()->m_master, {instance()->m_master.volume.isOn, volume});
}
void SoundManager::SetVolumeOf(eSoundType soundType, float volume) {
  if (!instance()) return;
  Fader& channel = instance()->Of(soundType);
  instance()->Set(channel, {channel.volume.isOn, volume});
}

// Unlike the others, music ends at 0 and comes back with the volume.
void SoundManager::SetVolumeBGM(float volume) {
  if (!instance()) return;
  const bool wasSilent = instance()->Of(eSoundType::BGM).volume.volume <= 0;
  SetVolumeOf(eSoundType::BGM, volume);
  if (volume <= 0)
    instance()->CutOffAll([](const SoundObj& playing) { return playing.soundType() == eSoundType::BGM; });
  else if (wasSilent)
    PlayValidBGM();
}

void SoundManager::SetVolumeOnMaster(bool isOn) {
  if (!instance()) return;
  SoundManager& manager = *instance();
  const bool wasAudible = manager.m_master.volume.IsAudible();
  manager.Set(manager.m_master, {isOn, manager.m_master.volume.volume});
  if (wasAudible && !manager.m_master.volume.IsAudible()) {
    manager.CutOffAll([](const SoundObj&) { return true; });
  } else if (!wasAudible && manager.IsAudible(eSoundType::BGM)) {
    manager.Set(manager.Of(eSoundType::BGM), manager.Of(eSoundType::BGM).volume);  // it may have been turned down
    PlayValidBGM();
  }
}

void SoundManager::SwitchChannel(eSoundType soundType, bool isOn) {
  if (!instance()) return;
  SoundManager& manager = *instance();
  const bool wasAudible = manager.IsAudible(soundType);
  manager.Set(manager.Of(soundType), {isOn, manager.Of(soundType).volume.volume});
  if (wasAudible && !manager.IsAudible(soundType))
    manager.CutOffAll([soundType](const SoundObj& playing) { return playing.soundType() == soundType; });
  else if (soundType == eSoundType::BGM && !wasAudible)
    PlayValidBGM();
}

float SoundManager::defaultVoiceAdjustBgmVol() {
  return instance() ? instance()->m_audioData.voiceAdjustBgmVol : 1;
}

// What the player sets holds against any fade under way.
void SoundManager::Set(Fader& fader, SoundVolume volume) {
  fader.fade.Stop();
  fader.volume = volume;
  Apply(fader, volume);
}

void SoundManager::Apply(const Fader& fader, SoundVolume volume) {
  if (!m_audioData.audioMixer) return;
  const float range = m_audioData.dB_VolumnMax - m_audioData.dB_VolumnMin;
  const float level = volume.IsAudible() ? m_audioData.dB_VolumnMin + range * volume.volume : AudioMixer::c_minLevel;
  m_audioData.audioMixer->SetLevel(fader.parameter, level);
}

float SoundManager::ReadBack(const Fader& fader) const {
  const auto level = m_audioData.audioMixer ? m_audioData.audioMixer->Level(fader.parameter) : std::nullopt;
  const float range = m_audioData.dB_VolumnMax - m_audioData.dB_VolumnMin;
  return level && range > 0 ? (*level - m_audioData.dB_VolumnMin) / range : 0;
}

void SoundManager::AdjustMasterVolume(float rate) {
  if (instance()) instance()->FadeTo(instance()->m_master, rate);
}

void SoundManager::checkAdjustBGMVolume() {
  FadeTo(Of(eSoundType::BGM), m_lstAdjustVolumeBgm.empty() ? 1 : m_lstAdjustVolumeBgm.back().adjVolumeBGM);
}

void SoundManager::FadeTo(Fader& fader, float rate) {
  fader.fade.Stop();
  fader.fade = StartRoutine(coFade(&fader, ReadBack(fader), fader.volume.volume * rate));
}

Routine SoundManager::coFade(const Fader* fader, float from, float to) {
  co_await NextFrame();
  if (from == to) co_return;
  for (float time = Time::Delta(); time < c_fadeTime; time += Time::Delta()) {
    Apply(*fader, {true, std::lerp(from, to, time / c_fadeTime)});
    co_await NextFrame();
  }
  Apply(*fader, {true, to});
}
