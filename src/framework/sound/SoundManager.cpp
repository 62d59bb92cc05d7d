#include "framework/sound/SoundManager.h"

#include <ranges>

#include "framework/assets/ResourceLoader.h"
#include "framework/sound/SoundObj.h"

REGISTER_SCENE_CLASS(SoundManager)

namespace {
std::shared_ptr<AudioClip> FindClip(const std::string& soundID) {
  return soundID.empty() ? nullptr : ResourceLoader::Load<AudioClip>(AppData::GetSoundPath(soundID));
}
}  // namespace

void SoundManager::Play(SoundPlayReqData& request) {
  if (!instance()) return;
  switch (request.soundType) {
    case eSoundType::BGM:
      return instance()->PlayBGM(request);
    case eSoundType::UI:
      return instance()->PlayUI(request);
    case eSoundType::FX:
      instance()->playSoundObj(request);
      return;
    case eSoundType::Voice:
      return instance()->PlayVoice(request);
  }
}

// Music that plays already goes on, even when it was fading out.
void SoundManager::PlayBGM(SoundPlayReqData& request) {
  if (m_currBgm && m_currBgm->soundID() == request.soundID()) {
    m_currBgm->CancelFadeOutStop();
    m_currBgm->ChangePlayReqData(request);
    return;
  }
  const Ref<SoundObj> previous = m_currBgm;
  m_currBgm = playSoundObj(request);
  if (m_currBgm) m_currBgm->SetPause(m_isPausedBGM);
  if (previous) previous->Stop();
}

// The same sound again begins anew instead of doubling.
void SoundManager::PlayUI(SoundPlayReqData& request) {
  if (!IsAudible(eSoundType::UI)) return;
  const auto same =
      std::ranges::find_if(m_lstSoundPlayObj, [&](const auto& playing) { return playing->IsSame(request); });
  if (same == m_lstSoundPlayObj.end()) {
    playSoundObj(request);
    return;
  }
  const Ref<SoundObj> soundObj = *same;
  const float volume = StartVolume(request);
  soundObj->ChangePlayReqData(request);
  soundObj->Replay(volume);
}

void SoundManager::PlayVoice(SoundPlayReqData& request) {
  if (!IsAudible(eSoundType::Voice)) return;
  const Ref<SoundPlayReqData> wanted = request;  // whoever is interrupted may let go of it
  StopAll([own = request.linkedSoundObj()](const SoundObj& playing) {
    return playing.soundType() == eSoundType::Voice && &playing != own;
  });
  if (wanted) playSoundObj(request);
}

SoundObj* SoundManager::playSoundObj(SoundPlayReqData& request) {
  const auto& group = Of(request.soundType).group;
  if (!group || !IsAudible(request.soundType)) return nullptr;
  const float volume = StartVolume(request);
  if (SoundObj* playing = request.linkedSoundObj()) {
    MakeRoomFor(*playing, request);
    playing->Replay(volume);
    return playing;
  }
  const auto clip = FindClip(request.soundID());
  if (!clip) return nullptr;
  const Ref<SoundObj> soundObj = TakeSoundObj();
  MakeRoomFor(*soundObj, request);
  soundObj->Play(request, clip, group, volume);
  return soundObj.Get();
}

float SoundManager::StartVolume(const SoundPlayReqData& request) const {
  const bool isAlone = request.isExclusiveVolume || request.soundType == eSoundType::Voice || !m_currExclusive;
  return isAlone ? 1 : m_audioData.volumeNotExclusive;
}

void SoundManager::MakeRoomFor(SoundObj& soundObj, const SoundPlayReqData& request) {
  if (request.isExclusiveVolume) {
    const Ref<SoundObj> previous = std::exchange(m_currExclusive, soundObj);
    if (!previous)
      SetVolumeOfOthers(&soundObj, m_audioData.volumeNotExclusive);
    else if (previous != &soundObj)
      previous->SetVolumeByExclusiveSound(m_audioData.volumeNotExclusive, false);
  } else if (request.adjVolumeBGM < 1) {
    std::erase_if(m_lstAdjustVolumeBgm, [&](const Ducking& ducking) { return ducking.soundObj == &soundObj; });
    m_lstAdjustVolumeBgm.push_back({soundObj, request.adjVolumeBGM});
    checkAdjustBGMVolume();
  }
}

void SoundManager::SetVolumeOfOthers(const SoundObj* exclusive, float volume) {
  for (const Ref<SoundObj>& playing : m_lstSoundPlayObj)
    if (playing != exclusive) playing->SetVolumeByExclusiveSound(volume, true);
}

Ref<SoundObj> SoundManager::TakeSoundObj() {
  Ref<SoundObj> taken;
  if (m_lstEmptySoundObj.empty()) {
    taken = SoundObj::Create(Owner());
  } else {
    taken = m_lstEmptySoundObj.back();
    m_lstEmptySoundObj.pop_back();
  }
  m_lstSoundPlayObj.push_back(taken);
  return taken;
}

// The object is free for the next sound before anybody hears of it, since they may play one.
void SoundManager::Release(SoundObj& soundObj, eDone how) {
  if (!std::erase(m_lstSoundPlayObj, &soundObj)) return;
  const bool wasBgm = m_currBgm == &soundObj;
  if (wasBgm) m_currBgm = {};
  const bool wasExclusive = m_currExclusive == &soundObj;
  if (wasExclusive) m_currExclusive = {};
  const bool wasDucking =
      std::erase_if(m_lstAdjustVolumeBgm, [&](const Ducking& ducking) { return ducking.soundObj == &soundObj; });
  const Ref<SoundPlayReqData> request = soundObj.StopImmediatelyAndNoReport();
  m_lstEmptySoundObj.emplace_back(soundObj);

  if (request) request->OnPlayDone(soundObj, how == eDone::CutOff);
  if (wasBgm && !m_currBgm) playValidBGM();
  if (wasExclusive && !m_currExclusive) SetVolumeOfOthers(nullptr, 1);
  if (wasDucking && IsAudible(eSoundType::BGM)) checkAdjustBGMVolume();
}

void SoundManager::OnSoundPlayDone(SoundObj& soundObj) {
  if (instance()) instance()->Release(soundObj, eDone::ByItself);
}

// Music plays on without whoever asked for it.
void SoundManager::OnSoundPlayReqDataDestroy(SoundPlayReqData& request) {
  SoundObj* soundObj = request.linkedSoundObj();
  if (instance() && soundObj && instance()->m_currBgm != soundObj) instance()->Release(*soundObj, eDone::CutOff);
}

bool SoundManager::ChanageSoundID(SoundObj& soundObj, const std::string& soundID) {
  const auto clip = instance() ? FindClip(soundID) : nullptr;
  clip ? soundObj.ChangeAudioClip(soundID, clip) : soundObj.Stop();
  return clip != nullptr;
}

// Both go through a copy from its end: sounds drop out as they stop, and those who hear of it may play others.
void SoundManager::StopAll(const Which& isMeant) {
  const auto playing = m_lstSoundPlayObj;
  for (const Ref<SoundObj>& soundObj : playing | std::views::reverse)
    if (isMeant(*soundObj)) soundObj->Stop();
}
void SoundManager::CutOffAll(const Which& isMeant) {
  const auto playing = m_lstSoundPlayObj;
  for (const Ref<SoundObj>& soundObj : playing | std::views::reverse)
    if (isMeant(*soundObj)) Release(*soundObj, eDone::CutOff);
}

void SoundManager::Stop(const std::string& soundID) {
  if (instance()) instance()->StopAll([&](const SoundObj& playing) { return playing.soundID() == soundID; });
}
void SoundManager::Stop(eSoundType soundType) {
  if (instance()) instance()->StopAll([&](const SoundObj& playing) { return playing.soundType() == soundType; });
}
bool SoundManager::IsPlaying(const std::string& soundID) {
  return instance() && std::ranges::any_of(instance()->m_lstSoundPlayObj,
                                           [&](const auto& playing) { return playing->soundID() == soundID; });
}
bool SoundManager::IsPlaying(eSoundType soundType) {
  return instance() && std::ranges::any_of(instance()->m_lstSoundPlayObj,
                                           [&](const auto& playing) { return playing->soundType() == soundType; });
}

void SoundManager::StopBGM(bool bStop) {
  if (!instance()) return;
  instance()->m_isStoppedBGM = bStop;
  if (!bStop)
    PlayValidBGM();
  else if (instance()->m_currBgm)
    instance()->m_currBgm->Stop();
}

void SoundManager::SetPauseBGM(bool bPause) {
  if (!instance()) return;
  instance()->m_isPausedBGM = bPause;
  instance()->m_currBgm ? instance()->m_currBgm->SetPause(bPause) : PlayValidBGM();
}

void SoundManager::PlayValidBGM() {
  if (instance()) instance()->playValidBGM();
}
void SoundManager::playValidBGM() {
  if (IsAudible(eSoundType::BGM) && !m_isStoppedBGM && !m_isPausedBGM) onMusicWanted();
}

void SoundManager::RemovePrevPageSounds() {
  if (!instance()) return;
  SoundManager& manager = *instance();
  manager.CutOffAll([&](const SoundObj& playing) { return manager.m_currBgm != &playing; });
  if (manager.m_lstAdjustVolumeBgm.empty()) return;
  manager.m_lstAdjustVolumeBgm.clear();  // music that turned itself down
  manager.checkAdjustBGMVolume();
}
