#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "platform/draw/Font.h"

struct _TTF_Font;

// One font file and what has been asked of it. It is open once: each further open size would cost megabytes.
class FontFile {
 public:
  static std::shared_ptr<FontFile> Open(const std::filesystem::path& path);
  static std::shared_ptr<FontFile> Open(const std::string& name, std::vector<uint8_t> bytes);
  ~FontFile();
  FontFile(const FontFile&) = delete;
  FontFile& operator=(const FontFile&) = delete;

  bool Has(char32_t character) const;
  int Advance(char32_t character, int size);
  float ExactAdvance(char32_t character) { return static_cast<float>(Advance(character, c_exact)) / c_exact; }
  std::shared_ptr<const Glyph> Draw(char32_t character, int pixels, int outline);

 private:
  static constexpr int c_exact = 1000;  // at this size whole units are exact enough

  FontFile(_TTF_Font* font, std::vector<uint8_t> bytes) : m_font(font), m_bytes(std::move(bytes)) {}
  void SetSize(int size, int outline);
  Glyph Render(char32_t character, int outline);
  void DropUnused();

  _TTF_Font* m_font;
  std::vector<uint8_t> m_bytes;  // the font reads from them as long as it is open
  int m_size = 0, m_outline = 0;
  std::unordered_map<uint64_t, int> m_advances;
  std::unordered_map<uint64_t, std::shared_ptr<const Glyph>> m_glyphs;
};
