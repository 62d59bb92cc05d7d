/*
 * Finds the offered languages by their place in the list. A place outside it, such as the -1 for a
 * language that isn't offered, gives the default language or an empty text, so results can be
 * passed on unchecked.
 */
#include "framework/settings/AppDataLanguage.h"

#include <algorithm>

int AppDataLanguage::GetLanguageIndex(SystemLanguage language) const {
  // If a language is listed twice, the first entry counts.
  const auto found = std::ranges::find(m_languageNames, language, &LanguageData::sysLangType);
  return found == m_languageNames.end() ? -1 : static_cast<int>(found - m_languageNames.begin());
}

SystemLanguage AppDataLanguage::GetLanguageType(int i) const {
  return i >= 0 && i < Count() ? m_languageNames[static_cast<size_t>(i)].sysLangType : LANGUAGE_DEFAULT;
}

std::vector<std::string> AppDataLanguage::GetLanguageNames() const {
  std::vector<std::string> names;
  for (const LanguageData& language : m_languageNames) names.push_back(language.langName);
  return names;
}

std::string AppDataLanguage::GetLanguageName(int i) const {
  return i >= 0 && i < Count() ? m_languageNames[static_cast<size_t>(i)].langName : "";
}

std::string AppDataLanguage::GetLanguageFilePostfix(int i) const {
  return i >= 0 && i < Count() ? m_languageNames[static_cast<size_t>(i)].filePostfix : "";
}
