#pragma once

#include <string>
#include <vector>

#include "framework/settings/SystemLanguage.h"
#include "util/TypeOps.h"

// The languages that the player can choose from, in the order of the list in the settings.
struct AppDataLanguage {
  struct LanguageData {
    int seqSettingUI = 0;
    SystemLanguage sysLangType = SystemLanguage::Unknown;
    std::string filePostfix;  // behind the names of files that each language has its own of
    std::string langName;
    SCENE_RECORD(seqSettingUI, sysLangType, filePostfix, langName)
  };

  // In force where nothing else is known.
  static constexpr SystemLanguage LANGUAGE_DEFAULT = SystemLanguage::Japanese;

  std::vector<LanguageData> m_languageNames;
  int m_defLanguageIndex = 0;
  std::string m_msgNeedUpdate = "NETMSG_00195";
  std::string m_msgQuit = "MSG00001";
  SCENE_RECORD(m_languageNames, m_defLanguageIndex, m_msgNeedUpdate, m_msgQuit)

  int Count() const { return static_cast<int>(m_languageNames.size()); }
  int GetLanguageIndex(SystemLanguage language) const;  // -1 when it isn't offered
  // Outside the list: the default language, and no texts.
  SystemLanguage GetLanguageType(int i) const;
  SystemLanguage GetDefaultLanguageType() const { return GetLanguageType(m_defLanguageIndex); }
  std::vector<std::string> GetLanguageNames() const;
  std::string GetLanguageName(int i) const;
  std::string GetLanguageFilePostfix(int i) const;
  std::string GetLanguageName(SystemLanguage language) const { return GetLanguageName(GetLanguageIndex(language)); }
  std::string GetLanguageFilePostfix(SystemLanguage language) const {
    return GetLanguageFilePostfix(GetLanguageIndex(language));
  }
};
