/*
 * Keeps a sound's id and, once prepared, the play request made from it. InitSoundData or a change
 * to a non-empty id creates the request; playing and stopping pass through it and do nothing
 * before that.
 */
#include "framework/sound/SimpleSound.h"

#include "framework/settings/AppData.h"
#include "framework/sound/SoundManager.h"
#include "framework/sound/SoundObj.h"

SimpleSound& SimpleSound::operator=(const SimpleSound& other) {
  if (this == &other) return *this;
  m_soundID = other.m_soundID;
  // The old request belongs to the old id. The sound has to be prepared again before it plays.
  m_soundData.reset();
  return *this;
}

void SimpleSound::InitSoundData() {
  if (!m_soundData) doInitSoundData();
}

void SimpleSound::doInitSoundData() {
  m_soundID.empty() ? onInvalidSoundID() : CreateSoundData();
}

void SimpleSound::CreateSoundData() {
  // The virtual functions are asked once, here. What they answer later doesn't reach an existing
  // request.
  m_soundData =
      std::make_unique<SoundPlayReqData>(soundType(), m_soundID, isLoop(), isExclusive(), rateAdjustBgmVolume());
}

void SimpleSound::Play(SoundPlayReqData::PlayDone onPlayDone) {
  // If the sound isn't prepared or has no id, onPlayDone is dropped without being called.
  if (m_soundData && !m_soundID.empty()) m_soundData->Play(std::move(onPlayDone));
}

void SimpleSound::PlayOrStop(bool bPlay) {
  bPlay ? Play() : Stop();
}

void SimpleSound::Stop() {
  if (m_soundData) m_soundData->Stop();
}

// An empty id stops the sound but keeps the request for a later id. A request created here doesn't
// start to play by itself.
void SimpleSound::ChangeSoundID(std::string soundID, bool bReplayIfPlaying) {
  m_soundID = std::move(soundID);
  if (m_soundID.empty())
    Stop();
  else if (m_soundData)
    m_soundData->ChangeSoundID(m_soundID, bReplayIfPlaying);
  else
    CreateSoundData();
}

void SimpleSound::PlaySound(std::string soundID, SoundPlayReqData::PlayDone onPlayDone) {
  ChangeSoundID(std::move(soundID), false);
  Play(std::move(onPlayDone));
}

float SimpleSound::GetCurSoundPlayTime() const {
  return isPlaying() ? m_soundData->linkedSoundObj()->playTime() : 0;
}

float SimpleSoundVoice::rateAdjustBgmVolume() const {
  return m_isExclusiveVolume ? 1 : SoundManager::defaultVoiceAdjustBgmVol();
}

void SimpleSoundVoice::PlayVoiceExclusive(std::string soundID) {
  // Has to come before PlaySound, which creates the request and reads the flag then. Once there is
  // a request, the flag stays as it is.
  if (!isValidSound()) m_isExclusiveVolume = true;
  PlaySound(std::move(soundID));
}

// "OK" gives that kind and no id; "se0001" is no kind's name, so it becomes Custom with the text
// as its id. No text is refused.
bool UIButtonSound::FromText(std::string_view text, UIButtonSound& sound) {
  const auto kind = EnumFromName<eButtonSound>(text);
  sound.m_soundType = kind.value_or(eButtonSound::Custom);
  sound.m_soundID = kind ? "" : text;
  return true;
}

void UIButtonSound::doInitSoundData() {
  // No request is created, so Play stays silent.
  if (m_soundType == eButtonSound::Mute) return;
  // If the settings know no sound for the kind, the id is empty and onInvalidSoundID turns the
  // button to Mute, so they aren't asked again.
  if (m_soundType != eButtonSound::Custom) m_soundID = AppData::GetButtonSoundID(m_soundType);
  SimpleSoundUI::doInitSoundData();
}
