#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "util/ParseNumber.h"

// A table written as lines of values with commas between them. The first line names the columns, data begins at line 1.
class CSVData {
 public:
  explicit CSVData(std::string_view csvText) { SetData(csvText); }
  // False, and an empty table, when two columns have the same name.
  bool SetData(std::string_view csvText);
  int LineCount() const { return lineCount; }

  std::optional<std::string> GetString(int index, std::string_view fieldName) const;
  // 0 where nothing stands; none where something else than such a number does.
  std::optional<int16_t> GetInt16(int index, std::string_view fieldName) const {
    return Get<int16_t>(index, fieldName);
  }
  std::optional<int32_t> GetInt32(int index, std::string_view fieldName) const {
    return Get<int32_t>(index, fieldName);
  }
  std::optional<uint32_t> GetUInt32(int index, std::string_view fieldName) const {
    return Get<uint32_t>(index, fieldName);
  }
  std::optional<int64_t> GetInt64(int index, std::string_view fieldName) const {
    return Get<int64_t>(index, fieldName);
  }
  std::optional<uint8_t> GetByte(int index, std::string_view fieldName) const { return Get<uint8_t>(index, fieldName); }
  std::optional<float> GetFloat(int index, std::string_view fieldName) const { return Get<float>(index, fieldName); }

  // A value in quotation marks may hold commas; a comma at the very end begins no further value.
  static std::vector<std::string> SplitCsvLine(std::string_view line);

  std::vector<std::vector<std::string>> grid;  // by line, then column
  std::map<std::string, size_t, std::less<>> rowFirstNames;
  int lineCount = 0;

 private:
  template <class T>
  std::optional<T> Get(int index, std::string_view fieldName) const {
    const auto text = GetString(index, fieldName);
    return text && !text->empty() ? ParseNumber<T>(*text) : T{};
  }
};
