#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/core/Geometry.h"
#include "util/Format.h"
#include "util/Json.h"

// Texts as the whole game writes them, and files of its own.
class CommonUtil {
 public:
  // Lines that fit a width in the default font. With tags each line has those that hold in it, else there are none.
  // Words stay whole, unless one is too long for any line, and every line feed ends a line. Only an empty text has no
  // line. Characters that the font lacks are left out.
  static std::vector<std::string> SplitText(std::string_view val, int spaceWidth, int fontSize, bool taggedText);

  static std::string MakeNumberWithComma(int64_t num) { return Format("{0:N0}", num); }
  static std::string MakeNumberWithSign(int64_t num) { return Format("{0:+#;-#;0}", num); }
  static std::string MakeNumberWithSignAndComma(int64_t num) { return Format("{0:+#,#;-#,#;0}", num); }
  static std::string MakeFractionalString(const FormatArg& numerator, const FormatArg& denominator);
  static std::string MakeColoredText(std::string_view color, const FormatArg& value);  // RRGGBB
  static std::string MakeColoredText(Color color, const FormatArg& value);             // whatever its alpha
  static std::string MakePrettySizeString(int64_t byteValue);                          // 1.5MB
  static std::string MakeNameWithTime();                                               // the local one
  static std::string MakeNameWithTime(std::string_view prefix);
  static bool IsNumeric(std::string_view str);

  // Where this device keeps the game's files.
  static std::string GetDataPath();
  static std::string GetPathWithoutExtension(const std::string& path);  // with a slash before a mere name

  // Both throw when it can't be done. A file changes as a whole or not at all; where there is none, none is read.
  template <class T>
  static void SaveToJsonFile(const T& data, const std::filesystem::path& path) {
    SaveText(Json::Write(data), path);
  }
  template <class T>
  static std::optional<T> LoadFromJsonFile(const std::filesystem::path& path) {
    const auto text = LoadText(path);
    return text ? std::optional<T>(Json::Read<T>(*text)) : std::nullopt;
  }

 private:
  static void SaveText(std::string_view json, const std::filesystem::path& path);
  static std::optional<std::string> LoadText(const std::filesystem::path& path);
};
