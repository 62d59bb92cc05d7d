#pragma once

#include <string_view>

// Whether a text is an IP address or a name that may be looked up. Servers tell us where others are, so this is checked
// before anybody is asked.
bool IsHostName(std::string_view text);
