/*
 * Wraps one SDL_ttf font that switches its size and outline as each request needs. Advances and
 * drawn glyphs are stored under a key of character, size and outline, so SDL_ttf works only for
 * what isn't stored. A new glyph is rendered white, cut down to its inked pixels and turned into a
 * texture with an offset from the pen. Stored advances stay, while glyphs whose textures nobody
 * else holds are dropped once there are too many.
 */
#include "platform/draw/FontFile.h"

#include <SDL2/SDL_ttf.h>

#include <algorithm>

#include "platform/draw/Texture.h"
#include "util/Log.h"

namespace {
constexpr size_t c_mostGlyphs = 8192;

bool StartFonts() {
  // Runs once, at the first font; a failure is remembered and not tried again.
  static const bool s_isStarted = TTF_Init() == 0;
  return s_isStarted;
}

uint64_t KeyOf(char32_t character, int size, int outline = 0) {
  // The outline has the low 8 bits, the size the 24 above them and the character the upper half,
  // so an outline must stay below 256. Size 20 with outline 2 gives 20 * 256 + 2 = 5122 in the
  // lower half.
  return uint64_t{character} << 32 | static_cast<uint64_t>(size) << 8 | static_cast<uint64_t>(outline);
}

// White ink; how much of it is in the alpha. Empty rows and columns around it are left out.
Picture Cut(SDL_Surface* surface, int& left, int& bottom) {
  const auto alphaAt = [&](int x, int y) {
    // Rows are found by the pitch, as a surface may pad them beyond its width.
    const auto* row = static_cast<const uint8_t*>(surface->pixels) + static_cast<ptrdiff_t>(y) * surface->pitch;
    return static_cast<uint8_t>(reinterpret_cast<const uint32_t*>(row)[x] >> 24);
  };
  // The limits start inside out, so the first inked pixel sets them all and a maxX still at -1
  // means there was none.
  int minX = surface->w, minY = surface->h, maxX = -1, maxY = -1;
  for (int y = 0; y < surface->h; ++y)
    for (int x = 0; x < surface->w; ++x)
      if (alphaAt(x, y)) {
        minX = std::min(minX, x);
        maxX = std::max(maxX, x);
        minY = std::min(minY, y);
        maxY = y;
      }
  if (maxX < 0) return {};
  Picture picture(maxX - minX + 1, maxY - minY + 1);
  for (int y = 0; y < picture.Height(); ++y)
    for (int x = 0; x < picture.Width(); ++x) {
      const uint8_t alpha = alphaAt(x + minX, y + minY);
      // The colour is already multiplied by the alpha, which for white makes all four values
      // equal.
      picture.At(x, y) = {alpha, alpha, alpha, alpha};
    }
  left = minX;
  // One past the last inked row, counted downwards from the top of the surface.
  bottom = maxY + 1;
  return picture;
}
}  // namespace

std::shared_ptr<FontFile> FontFile::Open(const std::filesystem::path& path) {
  TTF_Font* font = StartFonts() ? TTF_OpenFont(path.c_str(), 20) : nullptr;
  if (!font) Log::Error("no font in " + path.string() + ": " + TTF_GetError());
  return font ? std::shared_ptr<FontFile>(new FontFile(font, {})) : nullptr;
}

std::shared_ptr<FontFile> FontFile::Open(const std::string& name, std::vector<uint8_t> bytes) {
  SDL_RWops* stream = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
  // The 1 lets SDL_ttf close the stream together with the font.
  TTF_Font* font = stream && StartFonts() ? TTF_OpenFontRW(stream, 1, 20) : nullptr;
  if (!font) Log::Error("no font in " + name + ": " + TTF_GetError());
  // Moving the vector keeps its buffer where it is, so the open font can go on reading from it.
  return font ? std::shared_ptr<FontFile>(new FontFile(font, std::move(bytes))) : nullptr;
}

FontFile::~FontFile() {
  TTF_CloseFont(m_font);
}

bool FontFile::Has(char32_t character) const {
  return TTF_GlyphIsProvided32(m_font, character) != 0;
}

void FontFile::SetSize(int size, int outline) {
  if (size != m_size) TTF_SetFontSize(m_font, m_size = size);
  if (outline != m_outline) TTF_SetFontOutline(m_font, m_outline = outline);
}

int FontFile::Advance(char32_t character, int size) {
  // A new entry starts at 0 and stays so when the metrics can't be had.
  const auto [found, isNew] = m_advances.try_emplace(KeyOf(character, size));
  if (isNew) {
    SetSize(size, 0);
    int left, right, bottom, top;
    TTF_GlyphMetrics32(m_font, character, &left, &right, &bottom, &top, &found->second);
  }
  return found->second;
}

std::shared_ptr<const Glyph> FontFile::Draw(char32_t character, int pixels, int outline) {
  // This must come before the reference into the map is taken, or it could erase the very entry in
  // use.
  if (m_glyphs.size() > c_mostGlyphs) DropUnused();
  std::shared_ptr<const Glyph>& glyph = m_glyphs[KeyOf(character, pixels, outline)];
  if (!glyph) {
    SetSize(pixels, outline);
    glyph = std::make_shared<Glyph>(Render(character, outline));
  }
  return glyph;
}

Glyph FontFile::Render(char32_t character, int outline) {
  SDL_Surface* drawn = TTF_RenderGlyph32_Blended(m_font, character, {255, 255, 255, 255});
  // The empty glyph is stored like others, so a character that can't be rendered isn't tried again
  // at this size.
  if (!drawn) return {};
  // The pen stands where the surface begins, or further right when the glyph reaches back over it.
  int left, right, bottom, top, advance, x = 0, end = 0;
  TTF_GlyphMetrics32(m_font, character, &left, &right, &bottom, &top, &advance);
  Picture picture = Cut(drawn, x, end);
  const int baseLine = TTF_FontAscent(m_font) - outline;  // the ascent holds the outline twice
  SDL_FreeSurface(drawn);
  if (picture.IsEmpty()) return {};
  const Vec2 size{static_cast<float>(picture.Width()), static_cast<float>(picture.Height())};
  // Upwards is positive: with the base line at row 30 and the ink ending at row 32, the picture
  // begins 2 below the pen.
  const Vec2 offset{static_cast<float>(x + std::min(left, 0) - outline), static_cast<float>(baseLine - end)};
  return {std::make_shared<Texture>(std::move(picture)), offset, size};
}

void FontFile::DropUnused() {
  // A count of 1 is the stored glyph itself, 0 one without a picture. Whoever still holds a
  // dropped glyph keeps it alive.
  std::erase_if(m_glyphs, [](const auto& entry) { return entry.second->texture.use_count() <= 1; });
}
