#pragma once

#include <memory>
#include <optional>
#include <string_view>
#include <vector>

#include "platform/core/Alignment.h"
#include "platform/draw/Font.h"

// What becomes of a text that is larger than its rectangle. Shrink takes up to two off its size and then ends it in
// "…", though never within a number; Cut ends it at once; Spill lets it stand out.
enum class eTextOverflow { Shrink, Cut, Spill };
ENUM_NAMES(eTextOverflow, Shrink, Cut, Spill)

struct TextFormat {
  const Font* font = nullptr;
  int size = 20;
  eWeight weight = eWeight::Regular;
  bool isRich = true;
  bool wraps = false;
  eTextOverflow overflow = eTextOverflow::Shrink;
  eAlignment alignment = eAlignment::UpperLeft;
  float lineSpacing = 1;
};

// Where each character of a text stands. Lines break at blanks and between the characters of scripts without them.
class TextLayout {
 public:
  struct Character {
    char32_t code = 0;   // as it stands in the text
    char32_t drawn = 0;  // 0: nothing. What no font has, such as an emoji, is a box with all that is joined to it
    int size = 0;
    int advance = 0;
    eWeight weight = eWeight::Regular;
    bool isItalic = false;
    bool isJoined = false;       // to the one before
    std::optional<Color> color;  // of a tag
    Vec2 at;                     // the pen on the base line, from the rectangle's lower left
  };

  TextLayout() = default;
  // Without a box the text takes the room that it needs.
  TextLayout(std::string_view text, const TextFormat& format, std::optional<Vec2> box = std::nullopt);

  const std::vector<Character>& Characters() const { return m_characters; }
  Vec2 Size() const { return m_size; }
  bool IsCut() const { return m_isCut; }  // it ends in "…" where there was no room for more
  bool HasColors() const;

  // Where a caret can stand: before each character and behind the last, in the middle of its line's height. Between two
  // lines that are one in the text it can stand at the end of the first as well as at the beginning of the second.
  struct CaretPlace {
    size_t index = 0;
    Vec2 at;
    float height = 0;  // of its line
  };
  std::vector<CaretPlace> CaretPlaces() const;

 private:
  struct Line {
    size_t begin, end;  // without the blanks that it ends in
    int width;
    float height;
    Vec2 at;  // the middle of its left edge
  };

  void Read(std::string_view text, const TextFormat& format, int smallerBy);
  void BreakLines(const TextFormat& format, float room);
  void AddLine(size_t begin, size_t end, const TextFormat& format);
  bool Fits(Vec2 box) const;
  void Truncate(const TextFormat& format, Vec2 box);
  void Place(const TextFormat& format, Vec2 box);

  std::vector<Character> m_characters;
  std::vector<Line> m_lines;
  Vec2 m_size;
  bool m_isCut = false;
};
