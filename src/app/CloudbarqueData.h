#pragma once

#include "framework/settings/AppData.h"

// The game's settings: texts, sounds and languages come from its own tables.
class CloudbarqueData : public AppData {
 protected:
  SystemLanguage appDefLangType() const override { return SystemLanguage::Japanese; }
  std::string getLanguageText(const std::string& idName, const TextArgs& args) const override;
  void initSoundVolumeByLastSaved(const SoundVolumes& defVolumes) override;
  std::string getSoundPath(const std::string& soundID) const override;
  std::string getButtonSoundID(eButtonSound type) const override;

 private:
  SCENE_FIELDS(AppData)
};
