#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "util/Fields.h"

// Tables as people write them. Both answer what is wrong, with its place, and nothing when all is well.
//
// CSV has a line for each row. The first names the columns; empty lines and those that begin with # count for nothing.
// They are added to those that are there. What isn't written stays as it is in a new record. A cell may hold a list:
// texts are divided by |, all else by blanks; \n is a line feed. Rows that hold records are written as JSON.
std::vector<std::string> ReadCsvTable(std::string_view text, const ValueInfo& rows, void* to);
std::vector<std::string> ReadJsonTable(std::string_view text, const ValueInfo& content, void* to);
