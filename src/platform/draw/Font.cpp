/*
 * Answers what a character measures and looks like by asking a list of font files in order, one
 * list for each weight. Measuring and drawing share that lookup, so both take a glyph from the
 * same file. A font decoded from bytes puts its own file in front of the default font's files and
 * so falls back to them for what it lacks.
 */
#include "platform/draw/Font.h"

#include "platform/assets/AssetKind.h"
#include "platform/draw/FontFile.h"
#include "util/Text16.h"

namespace {
constexpr const char* c_regular = "/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc";
constexpr const char* c_bold = "/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc";

// On the main thread, where fonts draw.
const AssetMaker<Font, FileAsset> s_fonts({".ttf", ".otf", ".ttc"},
                                          [](const std::string& file, const std::shared_ptr<FileAsset>& bytes,
                                             AssetSource&) { return Font::Decode(file, bytes->bytes); });
}  // namespace

const std::shared_ptr<const Font>& Font::Default() {
  static const std::shared_ptr<const Font> s_default = [] {
    const auto list = [](const char* path) {
      // A file that can't be opened leaves its list empty, so there is still a default font and
      // its lookups find nothing for that weight.
      auto file = FontFile::Open(path);
      return file ? Files{std::move(file)} : Files{};
    };
    return std::shared_ptr<const Font>(new Font(list(c_regular), list(c_bold)));
  }();
  return s_default;
}

std::shared_ptr<Font> Font::Decode(const std::string& name, std::vector<uint8_t> bytes) {
  auto file = FontFile::Open(name, std::move(bytes));
  if (!file) return nullptr;
  // The one file serves both weights, so bold looks no different for the characters it has.
  std::shared_ptr<Font> font(new Font({file}, {file}));
  const Font& others = *Default();
  // Only the pointers are copied: all fonts share the default files and with them their stored
  // glyphs.
  font->m_regular.insert(font->m_regular.end(), others.m_regular.begin(), others.m_regular.end());
  font->m_bold.insert(font->m_bold.end(), others.m_bold.begin(), others.m_bold.end());
  return font;
}

// The pointer is borrowed from the lists and good as long as this font lives.
FontFile* Font::FileWith(char32_t character, eWeight weight) const {
  for (const auto& file : weight == eWeight::Bold ? m_bold : m_regular)
    if (file->Has(character)) return file.get();
  return nullptr;
}

std::optional<int> Font::Advance(char32_t character, int size, eWeight weight) const {
  FontFile* file = FileWith(character, weight);
  if (!file) return std::nullopt;
  return file->Advance(character, size);
}

float Font::ExactAdvance(char32_t character, eWeight weight) const {
  FontFile* file = FileWith(character, weight);
  return file ? file->ExactAdvance(character) : 0;
}

int Font::Width(std::string_view text, int size, eWeight weight) const {
  // A missing character counts as a full square: two of them at size 20 are 40 wide.
  int width = 0;
  while (!text.empty()) width += Advance(Text16::TakeCodePoint(text), size, weight).value_or(size);
  return width;
}

std::shared_ptr<const Glyph> Font::Draw(char32_t character, int pixels, eWeight weight, int outline) const {
  // Callers get a glyph without a picture instead of null.
  static const auto s_nothing = std::make_shared<const Glyph>();
  FontFile* file = FileWith(character, weight);
  return file ? file->Draw(character, pixels, outline) : s_nothing;
}
