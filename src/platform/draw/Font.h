#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/core/Geometry.h"
#include "platform/draw/Forward.h"

class FontFile;

enum class eWeight { Regular, Bold };

// A character as it is drawn at one size, in pixels. It has no picture when there is nothing to see.
struct Glyph {
  std::shared_ptr<const Texture> texture;
  Vec2 offset;  // from the pen on the base line to the picture's lower left
  Vec2 size;
};

// A typeface: files that are asked for a glyph one after the other. Main thread only; measuring needs no renderer.
class Font {
 public:
  static constexpr std::string_view c_assetKind = "font";
  // Of the size: what stands above the base line and below it, and the distance of two lines.
  static constexpr float c_ascent = 0.88f, c_descent = 0.12f, c_lineHeight = 1.25f;

  // Latin, Japanese, Korean and Chinese.
  static const std::shared_ptr<const Font>& Default();
  // Null when the file is damaged, with one line in the log. What it lacks comes from the default font.
  static std::shared_ptr<Font> Decode(const std::string& name, std::vector<uint8_t> bytes);

  // How far the pen moves, in whole units and without kerning, so that labels and line splitting agree. None: no font
  // has that glyph.
  std::optional<int> Advance(char32_t character, int size, eWeight weight = eWeight::Regular) const;
  // The same as it was drawn, for a size of 1.
  float ExactAdvance(char32_t character, eWeight weight) const;
  // What no font has takes the room of a box.
  int Width(std::string_view text, int size, eWeight weight = eWeight::Regular) const;

  // With an outline, only the broader shape that lies under the glyph.
  std::shared_ptr<const Glyph> Draw(char32_t character, int pixels, eWeight weight, int outline = 0) const;

 private:
  using Files = std::vector<std::shared_ptr<FontFile>>;
  explicit Font(Files regular, Files bold) : m_regular(std::move(regular)), m_bold(std::move(bold)) {}
  FontFile* FileWith(char32_t character, eWeight weight) const;

  Files m_regular, m_bold;
};
