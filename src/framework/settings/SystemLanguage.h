/*
 * Numbers the languages from 0 to 41, with Unknown behind them, and declares the conversion from a
 * device's code.
 */
#pragma once

#include <string_view>

#include "util/EnumNames.h"

// Languages by the numbers that devices give them and that settings are saved with.
enum class SystemLanguage : int {
  // Values follow from the order alone. Inserting or moving a language renumbers those after it,
  // which changes what saved numbers mean and breaks the match with the codes in SystemLanguageOf.
  Afrikaans,
  Arabic,
  Basque,
  Belarusian,
  Bulgarian,
  Catalan,
  // For "zh" with no region or an unlisted one; the two written forms are 40 and 41 below.
  Chinese,
  Czech,
  Danish,
  Dutch,
  English,
  Estonian,
  Faroese,
  Finnish,
  French,
  German,
  Greek,
  Hebrew,
  Hungarian,
  Icelandic,
  Indonesian,
  Italian,
  Japanese,
  Korean,
  Latvian,
  Lithuanian,
  Norwegian,
  Polish,
  Portuguese,
  Romanian,
  Russian,
  // Stands for "sr", "hr" and "bs" alike.
  SerboCroatian,
  Slovak,
  Slovenian,
  Spanish,
  Swedish,
  Thai,
  Turkish,
  Ukrainian,
  Vietnamese,
  ChineseSimplified,
  ChineseTraditional,
  // 42, the answer for a code that isn't recognised.
  Unknown
};
ENUM_NAMES(SystemLanguage, Afrikaans, Arabic, Basque, Belarusian, Bulgarian, Catalan, Chinese, Czech, Danish, Dutch,
           English, Estonian, Faroese, Finnish, French, German, Greek, Hebrew, Hungarian, Icelandic, Indonesian,
           Italian, Japanese, Korean, Latvian, Lithuanian, Norwegian, Polish, Portuguese, Romanian, Russian,
           SerboCroatian, Slovak, Slovenian, Spanish, Swedish, Thai, Turkish, Ukrainian, Vietnamese, ChineseSimplified,
           ChineseTraditional, Unknown)

// From what a device says: "en", "zh_TW".
SystemLanguage SystemLanguageOf(std::string_view code);
