#include <optional>

#include "framework/base/CommonUtil.h"
#include "framework/settings/AppData.h"
#include "platform/draw/TextLayout.h"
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

// Lines end where those of a label do, so that words stay whole.
std::vector<std::string> CommonUtil::SplitText(std::string_view val, int spaceWidth, int fontSize, bool taggedText) {
  const auto font = AppData::DefaultFont();
  const RichText text(WithoutMissingGlyphs(val, *font, fontSize));
  const TextFormat format{
      .font = font.get(), .size = fontSize, .isRich = false, .wraps = true, .overflow = eTextOverflow::Spill};
  const std::string plain = text.Plain();
  const TextLayout layout(plain, format, Vec2{static_cast<float>(spaceWidth), 0});

  std::vector<std::string> lines;
  size_t begin = 0, end = 0;  // in 16-bit units
  std::optional<float> height;
  const auto endLine = [&] {
    lines.push_back(taggedText ? text.Cut(begin, end - begin)
                               : std::string(Text16::First(Text16::After(plain, begin), end - begin)));
    begin = end;
    height.reset();
  };
  for (const TextLayout::Character& character : layout.Characters()) {
    const bool isFeed = character.code == '\n', isBlank = Text16::IsSpace(character.code);
    if (isFeed || (!isBlank && character.at.y != height.value_or(character.at.y))) endLine();
    if (!isBlank) height = character.at.y;
    end += character.code > 0xFFFF ? 2 : 1;
    if (isFeed) begin = end;
  }
  if (begin < end || (lines.empty() && !val.empty())) endLine();
  return lines;
}
