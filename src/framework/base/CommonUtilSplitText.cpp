#include "framework/base/CommonUtil.h"
#include "framework/settings/AppData.h"
#include "platform/draw/Font.h"
#include "util/RichText.h"
#include "util/Text16.h"

namespace {
std::string WithoutMissingGlyphs(std::string_view text, const Font& font, int fontSize) {
  std::string known;
  while (!text.empty()) {
    const char32_t character = Text16::TakeCodePoint(text);
    if (character == '\n' || font.Advance(character, fontSize)) Text16::Append(known, character);
  }
  return known;
}
}  // namespace

std::vector<std::string> CommonUtil::SplitText(std::string_view val, int spaceWidth, int fontSize, bool taggedText) {
  const auto font = AppData::DefaultFont();
  const RichText text(WithoutMissingGlyphs(val, *font, fontSize));
  const std::string plain = text.Plain();

  std::vector<std::string> lines;
  std::string_view rest = plain, line = plain;
  size_t lineAt = 0;  // in 16-bit units
  int width = 0;
  while (!rest.empty()) {
    const std::string_view upToHere = line.substr(0, line.size() - rest.size());
    const char32_t character = Text16::TakeCodePoint(rest);
    const bool isFeed = character == '\n';
    const int advance = isFeed ? 0 : *font->Advance(character, fontSize);
    width += advance;
    if (!isFeed && width + advance <= spaceWidth && !rest.empty()) continue;

    const std::string_view whole = line.substr(0, line.size() - rest.size());
    const std::string_view shown = isFeed ? upToHere : whole;
    lines.push_back(taggedText ? text.Cut(lineAt, Text16::Length(shown)) : std::string(shown));
    lineAt += Text16::Length(whole);
    line = rest;
    width = 0;
  }
  if (lines.empty() && !val.empty()) lines.emplace_back();
  return lines;
}
