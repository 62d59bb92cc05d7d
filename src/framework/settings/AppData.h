#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "framework/settings/AppDataLanguage.h"
#include "framework/settings/AppDataObject.h"
#include "framework/settings/SoundTypes.h"
#include "platform/audio/AudioMixer.h"
#include "platform/core/Geometry.h"
#include "platform/core/Template.h"
#include "platform/draw/Forward.h"
#include "util/TextArg.h"

// Which folder the files of a table lie in; the others lie in the root folder.
struct MasterTableFolderData {
  std::string type, folder;
  SCENE_RECORD(type, folder)
};

// How sounds are mixed. Volumes from 0 to 1 are spread over the range of decibels.
struct AudioData {
  std::shared_ptr<AudioMixer> audioMixer;
  std::shared_ptr<AudioMixerGroup> groupBGM, groupUI, groupFX, groupVoice;
  float dB_VolumnMin = 0, dB_VolumnMax = 0;
  float volumeNotExclusive = 0;  // of all others while an exclusive sound plays
  float voiceAdjustBgmVol = 0;   // what is left of the music while somebody speaks
  SCENE_RECORD(audioMixer, groupBGM, groupUI, groupFX, groupVoice, dB_VolumnMin, dB_VolumnMax, volumeNotExclusive,
               voiceAdjustBgmVol)
};

// The game's settings, read when it starts and again when a patch has brought new ones. Static operations may be called
// at any time; without settings they answer with empty texts, null and the defaults below.
class AppData : public AppAssetObjectSingleton<AppData> {
 public:
  static constexpr Vec2 s_defResolution{1280, 720};

  static Vec2 RESOLUTION();
  static float AspectRatio();
  static std::shared_ptr<const Font> DefaultFont();  // the platform's when no other is set
  static std::shared_ptr<Template> TouchEfx();

  // By the name of the table's class.
  static std::string GetMasterTableBasePath(std::string_view type);
  static std::string GetMasterTablePath(std::string_view type, std::string_view fileName);

  static int GetLanguageCount();
  static SystemLanguage GetDefaultLanguageType();
  static int GetLanguageIndex(SystemLanguage langType);
  static SystemLanguage GetLanguageType(int i);
  static std::vector<std::string> GetLanguageNames();
  static std::string GetLanguageName(int i);
  static std::string GetLanguageFilePostfix(int i);
  static std::string GetLanguageName(SystemLanguage langType) { return GetLanguageName(GetLanguageIndex(langType)); }
  static std::string GetLanguageFilePostfix(SystemLanguage langType) {
    return GetLanguageFilePostfix(GetLanguageIndex(langType));
  }
  // The text itself when it is no text's id.
  static std::string GetLanguageText(const std::string& idName, const TextArgs& args = {});

  static void InitSoundVolumeByLastSaved(const SoundVolumes& defVolumes);
  static void InitSoundVolumeAfterLogin(const SoundVolumes& defVolumes);
  static std::string GetSoundPath(const std::string& soundID);
  static std::string GetButtonSoundID(eButtonSound type);

  static std::string GetPagePath(std::string_view guid);
  static std::string GetWindowPath(std::string_view guid);
  static std::string GetObjectPath(std::string_view guid);
  static std::string GetPagePath(const ClassInfo* type);
  static std::string GetWindowPath(const ClassInfo* type);
  static std::string GetPageGuid(const ClassInfo* type);
  static const ClassInfo* GetWinTypeByGuid(std::string_view guid);
  static const ClassInfo* GetWinTypeByPath(std::string_view path);
  static const ClassInfo* GetPageTypeByGuid(std::string_view guid);
  static const ClassInfo* GetPageTypeByPath(std::string_view path);
  // Whether it is of a class derived from T; not of T itself.
  template <class T>
  static bool CheckWinTypeByGuid(std::string_view guid) {
    return IsKindOf(GetWinTypeByGuid(guid), T::StaticClass());
  }
  template <class T>
  static bool CheckWinTypeByPath(std::string_view path) {
    return IsKindOf(GetWinTypeByPath(path), T::StaticClass());
  }
  template <class T>
  static bool CheckPageTypeByGuid(std::string_view guid) {
    return IsKindOf(GetPageTypeByGuid(guid), T::StaticClass());
  }
  template <class T>
  static bool CheckPageTypeByPath(std::string_view path) {
    return IsKindOf(GetPageTypeByPath(path), T::StaticClass());
  }

  std::string GetStartPagePath() const;
  std::string GetRestartPagePath() const;
  std::string GetLoadingScreenPath() const;
  std::string GetNetIndicatorScreenPath() const;
  std::string GetLogOutMsgScreenPath() const;
  std::string GetToastMsgPath() const;
  std::string GetRollingMsgPath() const;
  std::string GetScenarioManagerPath() const;
  std::string GetFingerEffectPath() const;
  std::string GetArrowEffectPath() const;
  std::string GetSwordScenarioPlayOnceEffectPath() const;
  std::string GetLightningScenarioPlayOnceEffectPath() const;
  std::string GetSmokeScenarioPlayOnceEffectPath() const;
  std::string GetSmokeScenarioEffectPath() const;
  const std::string& GetAppQuitMessageText() const { return m_languageData.m_msgQuit; }
  const std::string& GetUpdateMessageText() const { return m_languageData.m_msgNeedUpdate; }
  const AudioData& GetAudioData() const { return m_audioData; }

  void Init() override;
  void Release() override;

 protected:
  // What the game knows better.
  virtual SystemLanguage appDefLangType() const { return AppDataLanguage::LANGUAGE_DEFAULT; }
  virtual Vec2 appResolution() const { return s_defResolution; }
  virtual SystemLanguage getDefaultLanguageType() const { return m_languageData.GetDefaultLanguageType(); }
  virtual std::string getLanguageText(const std::string& idName, const TextArgs& args) const;
  virtual void initSoundVolumeByLastSaved([[maybe_unused]] const SoundVolumes& defVolumes) {}
  virtual void initSoundVolumeAfterLogin([[maybe_unused]] const SoundVolumes& defVolumes) {}
  virtual std::string getSoundPath([[maybe_unused]] const std::string& soundID) const { return {}; }
  virtual std::string getButtonSoundID([[maybe_unused]] eButtonSound type) const { return {}; }

 private:
  static bool IsKindOf(const ClassInfo* type, const ClassInfo& base) {
    return type && type != &base && type->DerivesFrom(base);
  }

  std::shared_ptr<Font> m_defaultFont;
  std::shared_ptr<Template> m_touchEfx;
  std::string m_masterTableRootFolder = "Table";
  std::vector<MasterTableFolderData> m_masterTableData;
  AppDataLanguage m_languageData;
  AudioData m_audioData;
  std::shared_ptr<AppDataPage> m_appDataPage;
  std::shared_ptr<AppDataWindow> m_appDataWindow;
  std::shared_ptr<AppDataObject> m_appDataObject;
  std::shared_ptr<AppDataDialog> m_appDataDialog;
  std::vector<std::shared_ptr<AppAssetObject>> m_etcData;
  SCENE_FIELDS(AppAssetObjectSingleton<AppData>, m_defaultFont, m_touchEfx, m_masterTableRootFolder, m_masterTableData,
               m_languageData, m_audioData, m_appDataPage, m_appDataWindow, m_appDataObject, m_appDataDialog, m_etcData)
};
