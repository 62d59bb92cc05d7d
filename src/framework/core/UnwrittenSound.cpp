// Everything here is still to be built; whoever does so deletes it.
#include "framework/core/BgmSoundLinkerBase.h"
#include "framework/core/SimpleSound.h"
#include "framework/core/SoundManager.h"
#include "framework/core/SoundPlayReqData.h"
#include "framework/core/Unwritten.h"

REGISTER_SCENE_CLASS(SoundManager)
REGISTER_SCENE_CLASS(BgmSoundLinkerBase)

void SoundManager::Create(SceneObject&, const AudioData&) {
  Unwritten();
}
void SoundManager::Play(SoundPlayReqData&) {
  Unwritten();
}
void SoundManager::Stop(const std::string&) {
  Unwritten();
}
void SoundManager::Stop(eSoundType) {
  Unwritten();
}
bool SoundManager::IsPlaying(const std::string&) {
  return Unwritten();
}
bool SoundManager::IsPlaying(eSoundType) {
  return Unwritten();
}
void SoundManager::StopBGM(bool) {
  Unwritten();
}
void SoundManager::SetPauseBGM(bool) {
  Unwritten();
}
void SoundManager::PlayValidBGM() {
  Unwritten();
}
void SoundManager::SetVolume(const SoundVolumes&) {
  Unwritten();
}
void SoundManager::SetVolume(const SoundSettings&) {
  Unwritten();
}
void SoundManager::SetVolumeOnMaster(bool) {
  Unwritten();
}
void SoundManager::SetVolumeOnBGM(bool) {
  Unwritten();
}
void SoundManager::SetVolumeOnUI(bool) {
  Unwritten();
}
void SoundManager::SetVolumeOnFX(bool) {
  Unwritten();
}
void SoundManager::SetVolumeOnVoice(bool) {
  Unwritten();
}
void SoundManager::SetVolumeMaster(float) {
  Unwritten();
}
void SoundManager::SetVolumeBGM(float) {
  Unwritten();
}
void SoundManager::SetVolumeUI(float) {
  Unwritten();
}
void SoundManager::SetVolumeFX(float) {
  Unwritten();
}
void SoundManager::SetVolumeVoice(float) {
  Unwritten();
}
SoundSettings SoundManager::GetVolumes() {
  return Unwritten();
}
void SoundManager::AdjustMasterVolume(float) {
  Unwritten();
}
float SoundManager::defaultVoiceAdjustBgmVol() {
  return Unwritten();
}
void SoundManager::InitSoundVolumeAfterLogin() {
  Unwritten();
}
void SoundManager::RemovePrevPageSounds() {
  Unwritten();
}

void SoundPlayReqData::Play(PlayDone) {
  Unwritten();
}
void SoundPlayReqData::PlayOrStop(bool) {
  Unwritten();
}
void SoundPlayReqData::Stop() {
  Unwritten();
}
void SoundPlayReqData::ChangeSoundID(std::string, bool) {
  Unwritten();
}
void SoundPlayReqData::OnPlayStart(SoundObj*) {
  Unwritten();
}
void SoundPlayReqData::OnPlayDone(SoundObj*, bool) {
  Unwritten();
}

void SimpleSound::InitSoundData() {
  Unwritten();
}
void SimpleSound::Play(SoundPlayReqData::PlayDone) {
  Unwritten();
}
void SimpleSound::PlayOrStop(bool) {
  Unwritten();
}
void SimpleSound::Stop() {
  Unwritten();
}
void SimpleSound::ChangeSoundID(std::string, bool) {
  Unwritten();
}
float SimpleSound::GetCurSoundPlayTime() const {
  return Unwritten();
}
void SimpleSound::doInitSoundData() {
  Unwritten();
}
float SimpleSoundVoice::rateAdjustBgmVolume() const {
  return Unwritten();
}
void UIButtonSound::doInitSoundData() {
  Unwritten();
}

void BgmSoundLinkerBase::InitSoundLinker() {
  Unwritten();
}

SoundPlayReqData::~SoundPlayReqData() = default;
SimpleSound& SimpleSound::operator=(const SimpleSound& other) {
  m_soundID = other.m_soundID;
  return *this;
}
bool UIButtonSound::FromText(std::string_view text, UIButtonSound& sound) {
  const auto kind = EnumFromName<eButtonSound>(text);
  sound.m_soundType = kind.value_or(eButtonSound::Custom);
  sound.m_soundID = kind ? "" : text;
  return true;
}
