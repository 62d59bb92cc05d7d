#pragma once

#include "framework/settings/AppData.h"

// The game's settings: texts, sounds and languages come from its own tables, volumes are as the player left them.
class CloudbarqueData : public AppData {
 public:
  static std::string GetUILobbyTopPath();
  static std::string GetUserNoSalt();

 protected:
  SystemLanguage appDefLangType() const override { return SystemLanguage::Japanese; }
  SystemLanguage getDefaultLanguageType() const override;
  std::string getLanguageText(const std::string& idName, const TextArgs& args) const override;
  void initSoundVolumeByLastSaved(const SoundVolumes& defVolumes) override;
  void initSoundVolumeAfterLogin(const SoundVolumes& defVolumes) override;
  std::string getSoundPath(const std::string& soundID) const override;
  std::string getButtonSoundID(eButtonSound type) const override;

 private:
  ObjectData m_uiLobbyTop;   // the bar above windows, for those that don't name another
  std::string m_userNoSalt;  // 16 characters; the web pages that a player's number leads to must know the same
  SCENE_FIELDS(AppData, m_uiLobbyTop, m_userNoSalt)
};
