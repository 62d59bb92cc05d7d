#pragma once

#include <algorithm>
#include <string>
#include <string_view>

#include "util/DateTime.h"
#include "util/Format.h"
#include "util/Text16.h"

// What somebody can type into the chat. The server passes on nothing else.
struct ChatRules {
  static constexpr int c_lengthMax = 120;
  static constexpr ptrdiff_t c_linesMax = 5;

  static bool Admit(std::string_view text) {
    return Text16::Length(text) <= c_lengthMax && std::ranges::count(text, '\n') < c_linesMax;
  }
};

// Between a line that was kept and the number of who said it.
constexpr std::string_view c_userNoMark = "&*!";

// What somebody says in the chat, as it travels. Above it stands who says it, and when.
inline std::string ChatLine(std::string_view name, DateTime moment, std::string_view text) {
  const DateTime::Fields at = moment.Split();
  return Format("{0} <color=#B4B4B4><size=16>{1:00}/{2:00} {3:00}:{4:00}</size></color>\n{5}", name, at.month, at.day,
                at.hour, at.minute, text);
}
