#pragma once

#include <string>

#include "util/TimeSpan.h"

// How long something still takes, in the player's language.
class UICommon {
 public:
  static std::string MakeDayTimeSimpleString(TimeSpan span);        // days, and 03:04:05
  static std::string MakeRemainDayTimeSimpleString(TimeSpan span);  // says that this is left
  // The two largest units, and minutes after days. English words are long; they can give way to the simple form.
  static std::string MakeDayTimeString(TimeSpan span, bool bSimpleIfEnglish);
  static std::string MakeShopItemTimeString(TimeSpan span) { return MakeDayTimeString(span, false); }
  static std::string MakeGachaItemTimeString(TimeSpan span);  // the two largest units
  static std::string MakeWholeTimeString(TimeSpan span);      // from the largest unit down to seconds
};
