#pragma once

#include <string>
#include <string_view>

#include "util/DateTime.h"
#include "util/Format.h"

// What somebody says in the chat, as it travels. Above it stands who says it, and when.
inline std::string ChatLine(std::string_view name, DateTime moment, std::string_view text) {
  const DateTime::Fields at = moment.Split();
  return Format("{0} <color=#B4B4B4><size=16>{1:00}/{2:00} {3:00}:{4:00}</size></color>\n{5}", name, at.month, at.day,
                at.hour, at.minute, text);
}
