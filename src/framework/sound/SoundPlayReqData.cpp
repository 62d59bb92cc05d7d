#include "framework/sound/SoundPlayReqData.h"

#include "framework/sound/SoundManager.h"
#include "framework/sound/SoundObj.h"

SoundPlayReqData SoundPlayReqData::CreateVoiceData(std::string id) {
  return CreateVoiceData(std::move(id), false, SoundManager::defaultVoiceAdjustBgmVol());
}

SoundPlayReqData::~SoundPlayReqData() {
  m_onPlayDone = {};
  if (m_soundObj) SoundManager::OnSoundPlayReqDataDestroy(*this);
}

void SoundPlayReqData::Play(PlayDone onPlayDone) {
  m_onPlayDone = std::move(onPlayDone);
  const Ref<SoundPlayReqData> self = this;  // other sounds end for this one, and whoever hears of it may let this go
  SoundManager::Play(*this);
  if (self && !isPlaying()) m_onPlayDone = {};
}

// A loop fades out, and only then tells that it is done.
void SoundPlayReqData::Stop() {
  if (const Ref<SoundObj> soundObj = std::exchange(m_soundObj, {})) soundObj->Stop();
}

void SoundPlayReqData::ChangeSoundID(std::string id, bool bReplayIfPlaying) {
  m_soundID = std::move(id);
  if (!bReplayIfPlaying || !m_soundObj || !SoundManager::ChanageSoundID(*m_soundObj, m_soundID)) Stop();
}

void SoundPlayReqData::OnPlayStart(SoundObj& soundObj) {
  m_soundObj = soundObj;
}

void SoundPlayReqData::OnPlayDone(const SoundObj& soundObj, bool bCallByVolumeOff) {
  if (m_soundObj && m_soundObj != &soundObj) return;  // stopped, and played anew while it was fading
  m_soundObj = {};
  const PlayDone onPlayDone = std::exchange(m_onPlayDone, {});
  onPlayDone(bCallByVolumeOff);
}
