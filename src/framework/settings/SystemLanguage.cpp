/*
 * Turns a device's language code into a SystemLanguage. The whole code is tried first, then the
 * part before the underscore, each with other names replaced by the known one.
 */
#include "framework/settings/SystemLanguage.h"

#include <algorithm>
#include <utility>

SystemLanguage SystemLanguageOf(std::string_view code) {
  // In the order of their numbers, and the other names of some.
  static constexpr std::string_view s_codes[] = {"af", "ar", "eu", "be", "bg", "ca", "zh", "cs",    "da",   "nl", "en",
                                                 "et", "fo", "fi", "fr", "de", "el", "he", "hu",    "is",   "id", "it",
                                                 "ja", "ko", "lv", "lt", "no", "pl", "pt", "ro",    "ru",   "sr", "sk",
                                                 "sl", "es", "sv", "th", "tr", "uk", "vi", "zh_CN", "zh_TW"};
  static constexpr std::pair<std::string_view, std::string_view> s_others[] = {
      {"zh_SG", "zh_CN"}, {"zh_HK", "zh_TW"}, {"zh_MO", "zh_TW"}, {"nb", "no"},
      {"nn", "no"},       {"hr", "sr"},       {"bs", "sr"}};
  // Without an underscore this is the whole code again.
  const std::string_view language = code.substr(0, code.find('_'));
  // "zh_HK" becomes "zh_TW" and is found at once, while "nb_NO" is found only as "nb", which
  // becomes "no".
  for (std::string_view name : {code, language}) {
    for (const auto& [other, known] : s_others)
      if (name == other) name = known;
    // The place in s_codes is the enum's value, so both must keep the same order: "ja" is at 22,
    // as is Japanese.
    if (const auto found = std::ranges::find(s_codes, name); found != std::end(s_codes))
      return static_cast<SystemLanguage>(found - s_codes);
  }
  return SystemLanguage::Unknown;
}
