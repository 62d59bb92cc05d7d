/*
 * Reads the text of a table into content that ValueInfo describes. ReadCsvTable takes the columns
 * from the first line, adds a record for each line of cells and hands the cells to ReadCell, which
 * chooses by kind and is called again for what lists, optionals and values of several types hold.
 * Refuse throws, and guarded turns that into a fault with line and column, so one bad cell doesn't
 * hide the next. JSON is left to Json::ReadValue.
 */
#include "tables/TableText.h"

#include <algorithm>
#include <stdexcept>

#include "util/CSVData.h"
#include "util/Json.h"
#include "util/ParseNumber.h"

namespace {
[[noreturn]] void Refuse(std::string_view cell, std::string_view expected) {
  throw std::runtime_error("'" + std::string(cell) + "' is no " + std::string(expected));
}

std::string WithLineFeeds(std::string_view cell) {
  std::string text(cell);
  for (size_t at = 0; (at = text.find("\\n", at)) != text.npos; ++at) text.replace(at, 2, "\n");
  return text;
}

template <class T>
void ReadReal(std::string_view cell, void* to) {
  const auto number = ParseNumber<T>(cell);
  if (!number) Refuse(cell, "number");
  *static_cast<T*>(to) = *number;
}

void ReadWhole(std::string_view cell, const ValueInfo& value, void* to) {
  auto number = value.enumeration ? value.enumeration->fromText(cell) : std::nullopt;
  if (!number) number = ParseNumber<int64_t>(cell);
  if (!number) Refuse(cell, value.enumeration ? value.enumeration->name : "whole number");
  SetInteger(value, to, *number);
  // Reading it back shows whether the type could hold it: 300 in eight unsigned bits comes back as
  // 44.
  if (GetInteger(value, to) != *number) Refuse(cell, "number that fits");
}

void ReadCell(std::string_view cell, const ValueInfo& value, void* to);

// The cell a|b| gives two texts, as a divider at the very end adds no element, while a||b has an
// empty one in the middle. An empty cell leaves the list as it is.
void ReadCellList(std::string_view cell, const ValueInfo& list, void* to) {
  const char divider = list.element->kind == eValueKind::Text ? '|' : ' ';
  for (size_t i = 0; !cell.empty(); ++i) {
    const size_t end = std::min(cell.find(divider), cell.size());
    std::byte* element = list.list->resize(to, i + 1) + i * list.element->size;
    ReadCell(cell.substr(0, end), *list.element, element);
    // At the last element end is the size of the cell, and one more would go past it.
    cell.remove_prefix(std::min(end + 1, cell.size()));
  }
}

// A number when it can be one, otherwise a text.
void ReadCellOneOf(std::string_view cell, const ValueInfo& value, void* to) {
  const auto& types = value.oneOf->types;
  // The first pass tries what isn't text, because a text takes whatever is written and would leave
  // nothing to the numbers. With a text among the types, Refuse is not reached.
  for (const bool isText : {false, true})
    for (size_t i = 0; i < types.size(); ++i) {
      if ((types[i]->kind == eValueKind::Text) != isText) continue;
      try {
        return ReadCell(cell, *types[i], value.oneOf->emplace(to, i));
      } catch (const std::exception&) {  // then it is one of the others
      }
    }
  Refuse(cell, "value of these types");
}

void ReadCell(std::string_view cell, const ValueInfo& value, void* to) {
  switch (value.kind) {
    case eValueKind::Text:
      *static_cast<std::string*>(to) = WithLineFeeds(cell);
      break;
    case eValueKind::Bool:
      if (cell != "true" && cell != "false") Refuse(cell, "true or false");
      *static_cast<bool*>(to) = cell == "true";
      break;
    case eValueKind::Float:
      return ReadReal<float>(cell, to);
    case eValueKind::Double:
      return ReadReal<double>(cell, to);
    case eValueKind::List:
      return ReadCellList(cell, value, to);
    case eValueKind::Optional:
      return ReadCell(cell, *value.element, value.optional->emplace(to));
    case eValueKind::OneOf:
      return ReadCellOneOf(cell, value, to);
    case eValueKind::Record:
    case eValueKind::Map:
      throw std::runtime_error("a table with such a column is written as JSON");
    default:
      ReadWhole(cell, value, to);
  }
}
}  // namespace

std::vector<std::string> ReadCsvTable(std::string_view text, const ValueInfo& rows, void* to) {
  const CSVData csv(text);
  if (csv.grid.empty()) return {"line 1: two columns have the same name"};
  std::vector<std::string> faults;
  const auto guarded = [&](size_t line, std::string_view column, auto action) {
    try {
      action();
    } catch (const std::exception& error) {
      faults.push_back("line " + std::to_string(line + 1) + ", " + std::string(column) + ": " + error.what());
    }
  };

  const RecordInfo& record = *rows.element->element->record;
  const std::vector<std::string>& columns = csv.grid[0];
  for (const std::string& column : columns)
    if (!record.Find(column)) faults.push_back("line 1: no " + std::string(record.name) + " has a " + column);
  // Find is dereferenced for the cells below, so unknown columns have to end it here.
  if (!faults.empty()) return faults;

  // Starts behind the rows of earlier files: with 5 there, the first new one lies 5 sizes in.
  size_t count = rows.list->size(to);
  for (size_t line = 1; line < csv.grid.size(); ++line) {
    const std::vector<std::string>& cells = csv.grid[line];
    if (cells.empty() || cells[0].starts_with('#')) continue;
    void* row = rows.list->resize(to, count + 1) + count * rows.element->size;
    ++count;
    row = rows.element->optional->emplace(row);
    if (cells.size() > columns.size())
      faults.push_back("line " + std::to_string(line + 1) + ": there is a cell too much");
    for (size_t i = 0; i < std::min(cells.size(), columns.size()); ++i) {
      const RecordField& field = *record.Find(columns[i]);
      // An empty cell is skipped, so an optional field stays unset instead of being refused as no
      // number.
      if (!cells[i].empty()) guarded(line, columns[i], [&] { ReadCell(cells[i], *field.value, field.In(row)); });
    }
  }
  return faults;
}

// Reading ends at the first fault, so there is at most one.
std::vector<std::string> ReadJsonTable(std::string_view text, const ValueInfo& content, void* to) {
  try {
    Json::ReadValue(text, content, to, eUnknownMembers::Refuse);
    return {};
  } catch (const std::exception& error) {
    return {error.what()};
  }
}
