#include "platform/draw/TextLayout.h"

#include <algorithm>

#include "util/RichText.h"
#include "util/Text16.h"

namespace {
constexpr int c_mostShrinking = 2;
constexpr float c_tolerance = 0.5f;  // a box that was made to fit is never too small
constexpr char32_t c_ellipsis = U'…', c_box = U'□';

constexpr bool IsBetween(char32_t c, char32_t first, char32_t last) {
  return c >= first && c <= last;
}

// Scripts that are written without blanks break anywhere, but for words in katakana.
bool IsIdeographic(char32_t c) {
  return IsBetween(c, 0x2E80, 0x9FFF) || IsBetween(c, 0xF900, 0xFAFF) || IsBetween(c, 0xFF01, 0xFFEF) ||
         IsBetween(c, 0x20000, 0x3FFFF);
}

bool IsKatakana(char32_t c) {
  return IsBetween(c, U'ァ', U'ヺ') || c == U'ー';
}

bool NeverBegins(char32_t c) {
  constexpr std::u32string_view closing =
      U")]},.!?:;%、。，．・：；？！ー’”〉》」』】〕）］｝…‥々ぁぃぅぇぉっゃゅょァィゥェォッャュョ";
  return closing.find(c) != closing.npos;
}

bool NeverEnds(char32_t c) {
  constexpr std::u32string_view opening = U"([{‘“〈《「『【〔（［｛";
  return opening.find(c) != opening.npos;
}

bool MayBreak(char32_t before, char32_t after) {
  if (NeverBegins(after) || NeverEnds(before) || (IsKatakana(before) && IsKatakana(after))) return false;
  return Text16::IsSpace(before) || before == '-' || IsIdeographic(before) || IsIdeographic(after);
}

// Whether the word that is cut here goes on with digits.
bool IsWithinNumber(const std::vector<TextLayout::Character>& text, size_t at) {
  for (; at < text.size() && !Text16::IsSpace(text[at].code); ++at)
    if (IsBetween(text[at].code, '0', '9')) return true;
  return false;
}

Color ColorOf(uint32_t rgba) {
  const auto part = [rgba](int shift) { return static_cast<float>(rgba >> shift & 0xFF) / 255; };
  return {part(24), part(16), part(8), part(0)};
}
}  // namespace

TextLayout::TextLayout(std::string_view text, const TextFormat& format, std::optional<Vec2> box) {
  const bool isFitted = box && format.overflow != eTextOverflow::Spill;
  for (int smallerBy = 0;; ++smallerBy) {
    Read(text, format, smallerBy);
    BreakLines(format, box && format.wraps ? box->x + c_tolerance : 1e9f);
    if (!isFitted || Fits(*box)) break;
    const bool mayShrink = format.overflow == eTextOverflow::Shrink;
    if (mayShrink && smallerBy < c_mostShrinking) continue;
    const std::vector<Character> whole = m_characters;
    Truncate(format, *box);
    // Without its last digits a number reads as another one, and so does a lone digit with dots behind it.
    const size_t cut = std::min(m_characters.size(), whole.size()) - 1;
    if (!mayShrink || format.wraps || smallerBy >= format.size || !IsWithinNumber(whole, cut)) break;
  }
  Place(format, box.value_or(m_size));
}

void TextLayout::Read(std::string_view text, const TextFormat& format, int smallerBy) {
  m_characters.clear();
  m_isCut = false;
  const auto add = [&](std::string_view part, const TextStyle& style) {
    const int size = std::max(style.size.value_or(format.size) - smallerBy, 1);
    const eWeight weight = style.isBold ? eWeight::Bold : format.weight;
    const std::optional<Color> color = style.color ? std::optional(ColorOf(*style.color)) : std::nullopt;
    while (!part.empty()) {
      std::string_view character = Text16::TakeCharacter(part);
      bool isJoined = false, isBox = false;
      for (; !character.empty(); isJoined = true) {
        const char32_t code = Text16::TakeCodePoint(character);
        char32_t drawn = code < ' ' || isBox ? 0 : code;
        std::optional<int> advance = drawn ? format.font->Advance(drawn, size, weight) : 0;
        if (!advance && !isJoined && !Text16::IsUnseen(code)) {
          isBox = true;
          advance = format.font->Advance(drawn = c_box, size, weight);
        }
        m_characters.push_back({code, drawn, size, advance.value_or(0), weight, style.isItalic, isJoined, color, {}});
      }
    }
  };
  if (!format.isRich) return add(text, {});
  const RichText rich(text);
  for (const RichText::Run& run : rich.Runs()) add(run.text, run.style);
}

void TextLayout::BreakLines(const TextFormat& format, float room) {
  m_lines.clear();
  size_t begin = 0, lastBreak = 0;
  int width = 0;
  for (size_t i = 0; i < m_characters.size(); ++i) {
    const Character& character = m_characters[i];
    if (character.code == '\n') {
      AddLine(begin, i, format);
      begin = lastBreak = i + 1;
      width = 0;
      continue;
    }
    if (i > begin && !character.isJoined && MayBreak(m_characters[i - 1].code, character.code)) lastBreak = i;
    width += character.advance;
    if (static_cast<float>(width) <= room || i == begin || Text16::IsSpace(character.code)) continue;
    // A word that is too long for any line breaks where it must, though not within a character that a line can hold.
    size_t end = lastBreak > begin ? lastBreak : i;
    while (lastBreak <= begin && end > begin && m_characters[end].isJoined) --end;
    if (end == begin) end = i;
    AddLine(begin, end, format);
    begin = lastBreak = end;
    width = 0;
    for (size_t k = begin; k <= i; ++k) width += m_characters[k].advance;
  }
  AddLine(begin, m_characters.size(), format);

  m_size = {};
  for (const Line& line : m_lines) {
    m_size.x = std::max(m_size.x, static_cast<float>(line.width));
    m_size.y += line.height;
  }
}

void TextLayout::AddLine(size_t begin, size_t end, const TextFormat& format) {
  int tallest = begin < end ? 0 : begin > 0 ? m_characters[begin - 1].size : format.size;
  for (size_t i = begin; i < end; ++i) tallest = std::max(tallest, m_characters[i].size);
  while (end > begin && Text16::IsSpace(m_characters[end - 1].code)) --end;
  int width = 0;
  for (size_t i = begin; i < end; ++i) width += m_characters[i].advance;
  m_lines.push_back({begin, end, width, static_cast<float>(tallest) * Font::c_lineHeight * format.lineSpacing, {}});
}

bool TextLayout::Fits(Vec2 box) const {
  return m_size.x <= box.x + c_tolerance && (m_lines.size() == 1 || m_size.y <= box.y + c_tolerance);
}

// Lines that are too wide end in "…", and so does the last one that there is room for when others follow it.
void TextLayout::Truncate(const TextFormat& format, Vec2 box) {
  m_isCut = true;
  size_t shown = 0;
  float height = 0;
  while (shown < m_lines.size() && (shown == 0 || height + m_lines[shown].height <= box.y + c_tolerance))
    height += m_lines[shown++].height;

  std::vector<Character> kept;
  for (size_t i = 0; i < shown; ++i) {
    Line& line = m_lines[i];
    const bool isCut = i + 1 == shown && shown < m_lines.size();
    const size_t begin = kept.size();
    kept.insert(kept.end(), m_characters.begin() + static_cast<std::ptrdiff_t>(line.begin),
                m_characters.begin() + static_cast<std::ptrdiff_t>(line.end));
    if (static_cast<float>(line.width) > box.x + c_tolerance || isCut) {
      Character dots = kept.size() > begin ? kept.back() : Character{.size = format.size, .weight = format.weight};
      dots.code = dots.drawn = c_ellipsis;
      dots.isJoined = false;
      dots.advance = format.font->Advance(c_ellipsis, dots.size, dots.weight).value_or(0);
      line.width += dots.advance;
      while (kept.size() > begin + 1 &&
             (static_cast<float>(line.width) > box.x + c_tolerance || Text16::IsSpace(kept.back().code))) {
        line.width -= kept.back().advance;
        kept.pop_back();
      }
      kept.push_back(dots);
    }
    line.begin = begin;
    line.end = kept.size();
  }
  m_characters = std::move(kept);
  m_lines.resize(shown);
  m_size = {0, height};
  for (const Line& line : m_lines) m_size.x = std::max(m_size.x, static_cast<float>(line.width));
}

void TextLayout::Place(const TextFormat& format, Vec2 box) {
  const Vec2 before = RoomBefore(format.alignment);
  float top = box.y - (box.y - m_size.y) * before.y;
  for (Line& line : m_lines) {
    const float size = line.height / (Font::c_lineHeight * format.lineSpacing);
    line.at = {(box.x - static_cast<float>(line.width)) * before.x, top - line.height / 2};
    const float baseLine = line.at.y - size * (Font::c_ascent - Font::c_descent) / 2;
    // Whole units would leave words with gaps once the screen is larger or smaller than the design. The line's width
    // stays what it was.
    const auto exact = [&](const Character& one) {
      return one.advance > 0 ? format.font->ExactAdvance(one.drawn, one.weight) * static_cast<float>(one.size) : 0;
    };
    float width = 0;
    for (size_t i = line.begin; i < line.end; ++i) width += exact(m_characters[i]);
    const float stretch = width > 0 ? static_cast<float>(line.width) / width : 1;
    float pen = line.at.x;
    for (size_t i = line.begin; i < line.end; ++i) {
      m_characters[i].at = {pen, baseLine};
      pen += exact(m_characters[i]) * stretch;
    }
    top -= line.height;
  }
}

std::vector<TextLayout::CaretPlace> TextLayout::CaretPlaces() const {
  std::vector<CaretPlace> places;
  for (size_t line = 0; line < m_lines.size(); ++line) {
    const size_t next = line + 1 < m_lines.size() ? m_lines[line + 1].begin : m_characters.size();
    Vec2 at = m_lines[line].at;
    for (size_t i = m_lines[line].begin;; ++i) {
      places.push_back({i, at, m_lines[line].height});
      if (i == next || m_characters[i].code == '\n') break;
      at.x += static_cast<float>(m_characters[i].advance);
    }
  }
  return places;
}

bool TextLayout::HasColors() const {
  return std::any_of(m_characters.begin(), m_characters.end(),
                     [](const Character& one) { return one.color.has_value(); });
}
