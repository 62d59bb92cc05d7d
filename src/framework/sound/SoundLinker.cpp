#include "framework/sound/SoundLinker.h"

#include "framework/sound/BgmSoundLinkerBase.h"
#include "util/ConvObj.h"

REGISTER_SCENE_CLASS(SoundLinker)
REGISTER_SCENE_CLASS(BgmSoundLinkerBase)
REGISTER_SCENE_CLASS(BgmSoundLinker)

SoundLinker& SoundLinker::Create(SceneObject& object, const Settings& settings) {
  SoundLinker& linker = object.Add<SoundLinker>();
  linker.m_soundType = settings.soundType;
  linker.m_loop = settings.isLoop;
  linker.m_exclusiveVolume = settings.isExclusiveVolume;
  linker.m_autoPlay = settings.autoPlay;
  linker.m_autoStop = settings.autoStop;
  linker.m_onPlayDone.Add(settings.onPlayDone);
  if (!settings.soundID.empty()) linker.ChangeSoundID(settings.soundID, false);
  if (settings.autoPlay) linker.Play();
  return linker;
}

void SoundLinker::Awake() {
  m_soundID = ConvObj::ReplaceAllSpaces(m_soundID);
  if (IsValidSoundLinker()) CreateSoundData();
}

void SoundLinker::OnEnable() {
  if (m_autoPlay) Play();
}

void SoundLinker::OnDisable() {
  if (m_autoStop) Stop();
}

void SoundLinker::OnDestroy() {
  m_soundData.reset();
}

void SoundLinker::CreateSoundData() {
  m_soundData = std::make_unique<SoundPlayReqData>(m_soundType, m_soundID, m_loop, m_exclusiveVolume, m_adjVolumeBGM);
}

void SoundLinker::Play() {
  if (m_soundData) m_soundData->Play({this, &SoundLinker::OnPlayDone});
}

void SoundLinker::Stop() {
  if (m_soundData) m_soundData->Stop();
}

void SoundLinker::ChangeSoundID(std::string soundID, bool bReplayIfPlaying) {
  m_soundID = std::move(soundID);
  m_soundData ? m_soundData->ChangeSoundID(m_soundID, bReplayIfPlaying) : CreateSoundData();
}

void SoundLinker::OnPlayDone(bool bCallByVolumeOff) {
  if (!bCallByVolumeOff) m_onPlayDone.Raise();
}

void BgmSoundLinkerBase::InitSoundLinker() {
  if (!m_soundData.isValidSound()) m_soundData.ChangeSoundID(GetBgmSoundID(), false);
}
