#include <optional>
#include <utility>

#include "framework/base/CommonUtil.h"
#include "framework/settings/AppData.h"
#include "platform/draw/TextLayout.h"
#include "util/RichText.h"
#include "util/Text16.h"

namespace {
std::vector<std::string> SplitPlain(std::string_view text, const std::vector<size_t>& lengths) {
  std::vector<std::string> parts;
  for (const size_t units : lengths) {
    parts.emplace_back(Text16::First(text, units));
    text.remove_prefix(parts.back().size());
  }
  return parts;
}
}  // namespace

// Lines end where those of a label do, so that words stay whole.
std::vector<std::string> CommonUtil::SplitText(std::string_view val, int spaceWidth, int fontSize, bool taggedText) {
  const auto font = AppData::DefaultFont();
  std::string seen(val);
  std::erase_if(seen, [](char c) { return c >= 0 && c < ' ' && c != '\n'; });
  const RichText text(seen);
  const TextFormat format{
      .font = font.get(), .size = fontSize, .isRich = false, .wraps = true, .overflow = eTextOverflow::Spill};
  const std::string plain = text.Plain();
  const TextLayout layout(plain, format, Vec2{static_cast<float>(spaceWidth), 0});

  std::vector<size_t> lengths;  // in 16-bit units, of each line and of the feed behind it, if there is one
  size_t length = 0;
  std::optional<float> height;
  const auto endLine = [&](bool isFeed) {
    lengths.insert(lengths.end(), {std::exchange(length, 0), isFeed ? 1u : 0u});
    height.reset();
  };
  for (const TextLayout::Character& character : layout.Characters()) {
    const bool isFeed = character.code == '\n', isBlank = Text16::IsSpace(character.code);
    if (isFeed || (!isBlank && character.at.y != height.value_or(character.at.y))) endLine(isFeed);
    if (!isBlank) height = character.at.y;
    if (!isFeed) length += character.code > 0xFFFF ? 2 : 1;
  }
  if (length || (lengths.empty() && !val.empty())) endLine(false);

  std::vector<std::string> parts = taggedText ? text.Split(lengths) : SplitPlain(plain, lengths);
  std::vector<std::string> lines;
  for (size_t i = 0; i < parts.size(); i += 2) lines.push_back(std::move(parts[i]));
  return lines;
}
