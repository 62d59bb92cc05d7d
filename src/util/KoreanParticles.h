#pragma once

#include <string>
#include <string_view>

// Appends what stands behind a value. Which form a Korean particle has depends on the sound before it, so texts that
// don't know the value yet write both, as in "{0}이(가)" or "'{0}'을(를)". The one that fits stays; where nobody can
// tell how the value is read, both do.
void AppendBehindValue(std::string& out, size_t valueStart, std::string_view text);
