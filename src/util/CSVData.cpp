/*
 * Reads a table from comma-separated text into a grid of strings and finds values by line number
 * and column name. SetData cuts the text into lines, numbers the columns by the first one and then
 * undoes doubled quotation marks.
 */
#include "util/CSVData.h"

#include <algorithm>

bool CSVData::SetData(std::string_view csvText) {
  grid.clear();
  rowFirstNames.clear();
  lineCount = 0;

  // Cuts at line breaks even inside quotation marks. At least one line is stored, so grid[0]
  // exists for an empty text too. A break at the very end adds an empty line that counts as data.
  while (true) {
    const size_t end = csvText.find('\n');
    std::string_view line = csvText.substr(0, end);
    if (end != csvText.npos && line.ends_with('\r')) line.remove_suffix(1);
    grid.push_back(SplitCsvLine(line));
    if (end == csvText.npos) break;
    csvText.remove_prefix(end + 1);
  }
  for (const std::string& name : grid[0]) {
    if (!rowFirstNames.emplace(name, rowFirstNames.size()).second) {
      grid.clear();
      rowFirstNames.clear();
      return false;
    }
  }
  for (auto& line : grid)
    for (std::string& cell : line)
      for (size_t at = 0; (at = cell.find("\"\"", at)) != cell.npos; ++at) cell.erase(at, 1);
  lineCount = static_cast<int>(grid.size()) - 1;
  return true;
}

std::optional<std::string> CSVData::GetString(int index, std::string_view fieldName) const {
  const auto column = rowFirstNames.find(fieldName);
  if (index < 1 || index > lineCount || column == rowFirstNames.end()) return std::nullopt;
  const auto& line = grid[index];
  // A line may be shorter than the first one; its missing columns give no value.
  return column->second < line.size() ? std::optional(line[column->second]) : std::nullopt;
}

std::vector<std::string> CSVData::SplitCsvLine(std::string_view line) {
  std::vector<std::string> fields;
  while (!line.empty()) {
    // Finds the closing mark, stepping over doubled ones. For "a,b",c it is at 4, so the value is
    // a,b and the rest begins at 5 with the comma. Without a closing mark the value ends at the
    // next comma like a plain one.
    size_t quote = line[0] == '"' ? line.find('"', 1) : line.npos;
    while (quote != line.npos && line.substr(quote + 1).starts_with('"')) quote = line.find('"', quote + 2);
    const size_t end = quote != line.npos ? quote + 1 : std::min(line.find(','), line.size());
    fields.emplace_back(quote != line.npos ? line.substr(1, quote - 1) : line.substr(0, end));
    line.remove_prefix(end);
    if (line.starts_with(',')) line.remove_prefix(1);
  }
  return fields;
}
