#pragma once

#include <algorithm>

// The row of a table in which a column has this value: FindRow(c_colours, &Colour::name, "red"). Null when there is
// none.
template <class Table, class Column, class Value>
constexpr auto* FindRow(Table& rows, Column column, const Value& value) {
  const auto row = std::ranges::find(rows, value, column);
  return row == std::ranges::end(rows) ? nullptr : &*row;
}
