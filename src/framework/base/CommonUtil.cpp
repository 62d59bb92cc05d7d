/*
 * Builds the texts that the game shows, such as coloured values, sizes and names from the time,
 * and reads and writes its text files. The JSON templates in the header go through SaveText and
 * LoadText, which throw on failure.
 */
#include "framework/base/CommonUtil.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "platform/device/Device.h"
#include "util/Clock.h"
#include "util/ConvObj.h"
#include "util/Files.h"
#include "util/MathUtil.h"

namespace fs = std::filesystem;

std::string CommonUtil::MakeFractionalString(const FormatArg& numerator, const FormatArg& denominator) {
  return ConvObj::ToString(numerator) + "/" + ConvObj::ToString(denominator);
}

std::string CommonUtil::MakeColoredText(std::string_view color, const FormatArg& value) {
  return Format("<color=#{0}>{1}</color>", color, ConvObj::ToString(value));
}

std::string CommonUtil::MakeColoredText(Color color, const FormatArg& value) {
  // Channels are clamped first, so each fits two hex digits: 0.5 gives 127.5, rounded to 128 and
  // written as 80.
  const auto part = [](float channel) { return static_cast<int>(std::lround(std::clamp(channel, 0.0f, 1.0f) * 255)); };
  return MakeColoredText(Format("{0:X2}{1:X2}{2:X2}", part(color.r), part(color.g), part(color.b)), value);
}

std::string CommonUtil::MakePrettySizeString(int64_t byteValue) {
  const double kilo = static_cast<double>(byteValue) / 1024, mega = kilo / 1024, giga = mega / 1024;
  // The unit is chosen before rounding, so 1048575 bytes are still "1024KB". Halves go to the even
  // neighbour: 2560 bytes are 2.5 and become "2KB".
  if (kilo < 1) return Format("{0}Byte", byteValue);
  if (mega < 1) return Format("{0}KB", MathUtil::RoundHalfEven(kilo));
  if (giga < 1) return Format("{0}MB", MathUtil::RoundHalfEven(mega, 1));
  return Format("{0}GB", MathUtil::RoundHalfEven(giga, 2));
}

std::string CommonUtil::MakeNameWithTime() {
  return Format("{0:yyyyMMdd_HHmmssfff}", DateTime(Clock::LocalNow()));
}
std::string CommonUtil::MakeNameWithTime(std::string_view prefix) {
  return Format("{0}_{1}", prefix, MakeNameWithTime());
}

bool CommonUtil::IsNumeric(std::string_view str) {
  // Spaces are taken out before parsing, so "1 000" counts as a number.
  return ParseNumber<double>(ConvObj::ReplaceAllSpaces(str)).has_value();
}

std::string CommonUtil::GetDataPath() {
  return Device::Current().PersistentFolder().string();
}

std::string CommonUtil::GetPathWithoutExtension(const std::string& path) {
  const fs::path whole(path);
  // Only the last extension goes: "a/b.tar.gz" becomes "a/b.tar".
  return whole.parent_path().string() + "/" + whole.stem().string();
}

void CommonUtil::SaveText(std::string_view json, const fs::path& path) {
  // The three bytes in front are the UTF-8 byte order mark. LoadText doesn't strip it, so it
  // reaches Json::Read with the text.
  if (!Files::Replace(path, std::string("\xEF\xBB\xBF").append(json)))
    throw std::runtime_error("can't write " + path.string());
}

std::optional<std::string> CommonUtil::LoadText(const fs::path& path) {
  // A missing file is an ordinary answer, while one that exists but can't be read throws, so
  // callers can tell a first start from a failure.
  if (!fs::exists(path)) return std::nullopt;
  const auto bytes = Files::Read(path);
  if (!bytes) throw std::runtime_error("can't read " + path.string());
  return std::string(bytes->begin(), bytes->end());
}
