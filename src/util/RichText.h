#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// How a stretch of text looks. What isn't set is the label's own.
struct TextStyle {
  std::optional<uint32_t> color;  // 0xRRGGBBAA
  std::optional<int> size;
  bool isBold = false;
  bool isItalic = false;

  friend bool operator==(const TextStyle&, const TextStyle&) = default;
};

// A text in which <color=red>, <color=#RRGGBB(AA)>, <size=N>, <b> and <i> change the look of what they enclose. Other
// tags are text like any other. So is everything from the outermost open tag on, once tags don't match.
class RichText {
 public:
  static constexpr int c_maxSize = 300;

  struct Run {
    std::string text;
    TextStyle style;
    int tag = -1;  // the innermost around it
  };

  explicit RichText(std::string_view text);
  // For what a player has written, within a text with tags: his own are shown as he wrote them.
  static std::string Escape(std::string_view text);

  const std::vector<Run>& Runs() const& { return m_runs; }
  std::vector<Run> Runs() && { return std::move(m_runs); }
  std::string Plain() const;  // without the tags
  size_t Length() const;      // of that, in 16-bit units
  // A part of the visible text, in 16-bit units. Tags that hold there open and close within it; no text becomes one.
  std::string Cut(size_t from, size_t units) const;
  // The same for parts that follow each other, however many there are.
  std::vector<std::string> Split(const std::vector<size_t>& lengths) const;

 private:
  struct Tag {
    std::string begin, end;
    TextStyle style;
    int outer = -1;
  };

  void AddText(std::string_view text, int tag);

  std::vector<Tag> m_tags;
  std::vector<Run> m_runs;
};
