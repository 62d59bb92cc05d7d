#include "app/CloudbarqueData.h"

#include "data/MasterTable_Text.h"
#include "data/SoundTables.h"
#include "framework/sound/SoundManager.h"

REGISTER_SCENE_CLASS(CloudbarqueData)

std::string CloudbarqueData::getLanguageText(const std::string& idName, const TextArgs& args) const {
  return MasterTable_Text::GetText(idName, args);
}

void CloudbarqueData::initSoundVolumeByLastSaved(const SoundVolumes& defVolumes) {
  SoundManager::SetVolume(defVolumes);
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
