#pragma once

#include <span>
#include <string_view>

// Numbers with blanks between them, as templates write them. Answers how many there were; -1 when there are more than
// fit, or anything else stands in the text.
int ReadNumbers(std::string_view text, std::span<float> numbers);
