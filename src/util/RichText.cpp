/*
 * Parses marked-up text into runs of visible text with resolved styles, and writes stretches of it
 * back with their tags. The constructor makes one pass, filling m_tags with the tags it opens and
 * m_runs with the text between them; runs and tags refer to the tag around them by index into
 * m_tags. Split follows those links outwards to rebuild the tags around what it cuts. Escape and
 * KeepAsText depend on how the constructor reads a '<', so a change to its scanning affects them
 * too.
 */
#include "util/RichText.h"

#include <algorithm>

#include "util/LetterCase.h"
#include "util/ParseNumber.h"
#include "util/Text16.h"

namespace {
struct NamedColor {
  std::string_view name;
  uint32_t rgb;
};
// Red is what warns, so it must be read on dark panels, too.
constexpr NamedColor c_colors[] = {
    {"aqua", 0x00FFFF},      {"black", 0x000000},   {"blue", 0x0000FF},    {"brown", 0xA52A2A},  {"cyan", 0x00FFFF},
    {"darkblue", 0x0000A0},  {"fuchsia", 0xFF00FF}, {"green", 0x008000},   {"grey", 0x808080},   {"gray", 0x808080},
    {"lightblue", 0xADD8E6}, {"lime", 0x00FF00},    {"magenta", 0xFF00FF}, {"maroon", 0x800000}, {"navy", 0x000080},
    {"olive", 0x808000},     {"orange", 0xFFA500},  {"purple", 0x800080},  {"red", 0xFF6B5B},    {"silver", 0xC0C0C0},
    {"teal", 0x008080},      {"white", 0xFFFFFF},   {"yellow", 0xFFFF00},
};

// Expects small letters, which TagText provides. A colour without alpha becomes opaque: "#ff8000"
// gives 0xFF8000FF. Other lengths, such as "#fff", match no name and give nothing.
std::optional<uint32_t> ParseColor(std::string_view text) {
  if (text.starts_with('#') && text.find_first_not_of("0123456789abcdef", 1) == text.npos) {
    if (text.size() == 7) return *ParseNumber<uint32_t>(text.substr(1), 16) << 8 | 0xFF;
    if (text.size() == 9) return ParseNumber<uint32_t>(text.substr(1), 16);
  }
  for (const auto& color : c_colors)
    if (color.name == text) return color.rgb << 8 | 0xFF;
  return std::nullopt;
}

struct TagText {
  std::string name;
  std::string value;
  bool isEnd = false;

  // From what stands between the brackets.
  explicit TagText(std::string_view text) : isEnd(text.starts_with('/')) {
    const std::string lower = ToLower(text.substr(isEnd ? 1 : 0));
    const size_t equals = std::min(lower.find('='), lower.size());
    name = lower.substr(0, equals);
    // Without a '=', equals is the length of the text, and min keeps substr from starting beyond
    // the end; the value is then empty.
    value = lower.substr(std::min(equals + 1, lower.size()));
    if (value.size() > 1 && value.front() == '"' && value.back() == '"') value = value.substr(1, value.size() - 2);
  }
};

// Changes the style as the tag says; false when it is none of ours.
bool Apply(const TagText& tag, TextStyle& style) {
  // The style may be changed even when the result is false, so the caller passes a copy that it
  // can drop.
  if (tag.name == "b" || tag.name == "i") {
    (tag.name == "b" ? style.isBold : style.isItalic) = true;
    return tag.value.empty();
  }
  if (tag.name == "color") {
    style.color = ParseColor(tag.value);
    return style.color.has_value();
  }
  if (tag.name == "size") style.size = ParseNumber<int>(tag.value);
  return tag.name == "size" && style.size && *style.size > 0 && *style.size <= RichText::c_maxSize;
}

// Alone, or with what follows, a part of a text may look like a tag.
std::string KeepAsText(std::string_view text) {
  // With no '>' after the last '<', text that follows could complete a tag, so it is escaped.
  // Otherwise the part is parsed by itself: "<b><i>x</i>" is all text for want of an end, but
  // "<i>x</i>" cut from it would read as "x" and must be escaped.
  const size_t last = text.rfind('<');
  const bool isSafe = last == text.npos || (text.find('>', last) != text.npos && RichText(text).Plain() == text);
  return isSafe ? std::string(text) : RichText::Escape(text);
}
}  // namespace

RichText::RichText(std::string_view text) {
  std::vector<std::string> open;  // the names of the open tags
  int innermost = -1;
  size_t outermostAt = 0, runsBefore = 0;  // what to go back to when the tags turn out not to match
  size_t written = 0, at = 0;
  bool isBalanced = true;

  while (isBalanced && (at = text.find('<', at)) != text.npos) {
    const size_t end = text.find_first_of("<>", at + 1);
    if (end == text.npos) break;
    const TagText tag(text.substr(at + 1, end - at - 1));
    // Starting from the enclosing style makes nested tags add up: red inside bold is both.
    TextStyle style = innermost < 0 ? TextStyle() : m_tags[innermost].style;
    const bool isOurs =
        tag.isEnd ? tag.name == "b" || tag.name == "i" || tag.name == "color" || tag.name == "size" : Apply(tag, style);
    if (text[end] == '<' || !isOurs) {
      // As written stays put, the skipped piece remains text. Going on from end lets a '<' found
      // there begin a tag itself, which Escape relies on.
      at = end;
      continue;
    }

    // This must precede the setting of runsBefore, so that text ahead of an outermost tag survives
    // the fallback below.
    AddText(text.substr(written, at - written), innermost);
    if (open.empty()) {
      outermostAt = at;
      runsBefore = m_runs.size();
    }
    const std::string whole(text.substr(at, end + 1 - at));
    at = written = end + 1;
    if (!tag.isEnd) {
      m_tags.push_back({whole, "", style, innermost});
      open.push_back(tag.name);
      innermost = static_cast<int>(m_tags.size()) - 1;
    } else if (!open.empty() && open.back() == tag.name) {
      Tag& closed = m_tags[innermost];
      closed.end = whole;
      innermost = closed.outer;
      open.pop_back();
    } else {
      isBalanced = false;
    }
  }
  // In "a<b>x</i>c" the run "x" is dropped, "a" stays, and "<b>x</i>c" becomes one plain run.
  // Hence the runs that remain lie in closed tags only, and Split finds an end for each.
  if (!isBalanced || !open.empty()) {
    m_runs.resize(runsBefore);
    written = outermostAt;
  }
  AddText(text.substr(written), -1);
}

std::string RichText::Escape(std::string_view text) {
  std::string escaped;
  // The first '<' meets a second one and stays text, and the empty pair of tags leaves no run. So
  // "<b>" becomes "<<b></b>b>", which reads as "<" and "b>".
  for (const char letter : text) escaped += letter == '<' ? "<<b></b>" : std::string(1, letter);
  return escaped;
}

void RichText::AddText(std::string_view text, int tag) {
  if (text.empty()) return;
  m_runs.push_back({std::string(text), tag < 0 ? TextStyle() : m_tags[tag].style, tag});
}

std::string RichText::Plain() const {
  std::string plain;
  for (const Run& run : m_runs) plain += run.text;
  return plain;
}

size_t RichText::Length() const {
  size_t length = 0;
  for (const Run& run : m_runs) length += Text16::Length(run.text);
  return length;
}

std::string RichText::Cut(size_t from, size_t units) const {
  return Split({from, units}).back();
}

// The position in the runs carries over from part to part, while the open tags don't:
// "<b>abcd</b>" with lengths 2 and 2 gives "<b>ab</b>" and "<b>cd</b>". Lengths beyond the end
// give empty parts.
std::vector<std::string> RichText::Split(const std::vector<size_t>& lengths) const {
  std::vector<std::string> parts;
  auto run = m_runs.begin();
  std::string_view rest = run == m_runs.end() ? std::string_view() : run->text;
  for (size_t units : lengths) {
    std::string& out = parts.emplace_back();
    std::vector<int> open;  // outermost first
    const auto closeDownTo = [&](size_t count) {
      for (; open.size() > count; open.pop_back()) out += m_tags[open.back()].end;
    };
    while (units && run != m_runs.end()) {
      const std::string_view text = Text16::First(rest, units);
      rest.remove_prefix(text.size());
      // Text left in the run means that the part is full, or that the next character needs two
      // units and one is left. Zero ends the part in both cases; otherwise the latter would loop
      // forever.
      units = rest.empty() ? units - Text16::Length(text) : 0;
      if (!text.empty()) {
        std::vector<int> around;
        for (int tag = run->tag; tag >= 0; tag = m_tags[tag].outer) around.push_back(tag);
        std::ranges::reverse(around);
        // Tags common to the last run and this one stay open. They are compared by index, so two
        // neighbouring bold stretches keep their separate tags.
        const auto shared = std::ranges::mismatch(open, around).in1 - open.begin();
        closeDownTo(shared);
        for (auto tag = around.begin() + shared; tag != around.end(); ++tag) {
          out += m_tags[*tag].begin;
          open.push_back(*tag);
        }
        out += KeepAsText(text);
      }
      if (rest.empty() && ++run != m_runs.end()) rest = run->text;
    }
    closeDownTo(0);
  }
  return parts;
}
