#pragma once

#include <string>

#include "platform/draw/Forward.h"
#include "util/TimeSpan.h"

// Texts that many windows write alike: what stands for nothing, and how long something still takes, in the player's
// language. A label that isn't there is skipped.
class UICommon {
 public:
  static constexpr const char* TEXT_NOT_SET_YET = "―";
  static constexpr const char* TEXT_ZERO = "0";

  static void SetText(Text* label, const std::string& text);
  static void SetText(Text* label, int number) { SetText(label, std::to_string(number)); }
  static void SetTextEmpty(Text* label) { SetText(label, std::string()); }
  static void SetTextZero(Text* label) { SetText(label, TEXT_ZERO); }
  static void SetNotYetSetText(Text* label) { SetText(label, TEXT_NOT_SET_YET); }

  static std::string MakeDayTimeSimpleString(TimeSpan span);        // days, and 03:04:05
  static std::string MakeRemainDayTimeSimpleString(TimeSpan span);  // says that this is left
  // The two largest units, and minutes after days. English words are long; they can give way to the simple form.
  static std::string MakeDayTimeString(TimeSpan span, bool bSimpleIfEnglish);
  static std::string MakeShopItemTimeString(TimeSpan span) { return MakeDayTimeString(span, false); }
  static std::string MakeGachaItemTimeString(TimeSpan span);  // the two largest units
  static std::string MakeWholeTimeString(TimeSpan span);      // from the largest unit down to seconds
};
