#include "app/CloudbarqueData.h"

#include "data/MasterTable_Text.h"
#include "data/SoundTables.h"
#include "framework/sound/SoundManager.h"
#include "model/account/PlayerPrefManager.h"
#include "platform/device/Device.h"

REGISTER_SCENE_CLASS(CloudbarqueData)

// The first of those on the player's computer that the game has.
SystemLanguage CloudbarqueData::getDefaultLanguageType() const {
  for (const std::string& spoken : Device::Current().Languages())
    if (const SystemLanguage language = SystemLanguageOf(spoken); GetLanguageIndex(language) >= 0) return language;
  return AppData::getDefaultLanguageType();
}

std::string CloudbarqueData::getLanguageText(const std::string& idName, const TextArgs& args) const {
  return MasterTable_Text::GetText(idName, args);
}

std::string CloudbarqueData::GetUILobbyTopPath() {
  const auto* data = dynamic_cast<const CloudbarqueData*>(instance());
  return data ? data->m_uiLobbyTop.path : std::string();
}

std::string CloudbarqueData::GetUserNoSalt() {
  const auto* data = dynamic_cast<const CloudbarqueData*>(instance());
  return data ? data->m_userNoSalt : std::string();
}

void CloudbarqueData::initSoundVolumeByLastSaved(const SoundVolumes& defVolumes) {
  SoundManager::SetVolume({.master = PlayerPrefManager::LoadLastSavedSoundVolumeMaster(defVolumes.master),
                           .bgm = PlayerPrefManager::LoadLastSavedSoundVolumeBGM(defVolumes.bgm),
                           .ui = PlayerPrefManager::LoadLastSavedSoundVolumeUI(defVolumes.ui),
                           .fx = defVolumes.fx,
                           .voice = defVolumes.voice});
}

void CloudbarqueData::initSoundVolumeAfterLogin(const SoundVolumes& defVolumes) {
  SoundSettings settings;
  const auto load = [](SoundVolume& channel, auto loadVolume, float missing) {
    channel.volume = loadVolume(missing, channel.isOn);
  };
  load(settings.master, PlayerPrefManager::LoadSoundVolumeMaster, defVolumes.master);
  load(settings.bgm, PlayerPrefManager::LoadSoundVolumeBGM, defVolumes.bgm);
  load(settings.ui, PlayerPrefManager::LoadSoundVolumeUI, defVolumes.ui);
  load(settings.fx, PlayerPrefManager::LoadSoundVolumeFX, defVolumes.fx);
  load(settings.voice, PlayerPrefManager::LoadSoundVolumeVoice, defVolumes.voice);
  SoundManager::SetVolume(settings);
}

std::string CloudbarqueData::getSoundPath(const std::string& soundID) const {
  return MasterTable_Sound::GetFileName(soundID);
}

std::string CloudbarqueData::getButtonSoundID(eButtonSound type) const {
  switch (type) {
    case eButtonSound::Select:
      return "se0000";
    case eButtonSound::OK:
      return "se0001";
    case eButtonSound::Cancel:
      return "se0003";
    default:
      return {};
  }
}
