#include "platform/draw/Picture.h"

#include <SDL2/SDL_image.h>

#include <algorithm>
#include <memory>
#include <string>

#include "util/Log.h"

namespace {
using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;
using Bytes = std::span<const uint8_t>;

constexpr const char* c_jpeg = "JPG";

struct Kind {
  const char* name = nullptr;
  size_t width = 0, height = 0;
};

size_t BigEndian(Bytes bytes, size_t at, size_t count) {
  size_t value = 0;
  for (size_t i = 0; i < count; ++i) value = value << 8 | bytes[at + i];
  return value;
}

// The size is read first, so that a small file can't ask for all memory.
Kind KindOf(Bytes bytes) {
  constexpr uint8_t c_png[] = {0x89, 'P', 'N', 'G', '\r', '\n', 0x1A, '\n'};
  if (bytes.size() >= 24 && std::ranges::equal(bytes.first(8), c_png))
    return {"PNG", BigEndian(bytes, 16, 4), BigEndian(bytes, 20, 4)};
  if (bytes.size() < 4 || bytes[0] != 0xFF || bytes[1] != 0xD8) return {};
  for (size_t at = 2; at + 9 <= bytes.size() && bytes[at] == 0xFF;) {
    const uint8_t marker = bytes[at + 1];
    if (marker == 0xFF) {  // padding
      ++at;
      continue;
    }
    const bool startsFrame = marker >= 0xC0 && marker <= 0xCF && marker != 0xC4 && marker != 0xC8 && marker != 0xCC;
    if (startsFrame) return {c_jpeg, BigEndian(bytes, at + 7, 2), BigEndian(bytes, at + 5, 2)};
    at += 2 + BigEndian(bytes, at + 2, 2);
  }
  return {};
}

// The JPEG reader paints what is missing grey and reports success.
bool HasJpegEnd(Bytes bytes) {
  while (!bytes.empty() && bytes.back() == 0) bytes = bytes.first(bytes.size() - 1);
  return bytes.size() >= 2 && bytes[bytes.size() - 2] == 0xFF && bytes.back() == 0xD9;
}

uint8_t Times(uint8_t color, uint8_t alpha) {
  return static_cast<uint8_t>((color * alpha + 127) / 255);
}
uint8_t Undo(uint8_t color, uint8_t alpha) {
  return alpha ? static_cast<uint8_t>(std::min(255, (color * 255 + alpha / 2) / alpha)) : 0;
}
}  // namespace

Picture::Picture(int width, int height, Pixel fill)
    : m_width(width), m_height(height), m_pixels(static_cast<size_t>(width) * static_cast<size_t>(height), fill) {}

std::optional<Picture> Picture::Decode(std::string_view name, Bytes bytes) {
  const auto refuse = [&](std::string_view reason) {
    Log::Error("picture " + std::string(name) + ": " + std::string(reason));
    return std::nullopt;
  };
  const Kind kind = KindOf(bytes);
  if (!kind.name) return refuse("neither PNG nor JPEG");
  if (kind.name == c_jpeg && !HasJpegEnd(bytes)) return refuse("cut short");
  if (std::max(kind.width, kind.height) > c_largestSide) return refuse("too large");
  [[maybe_unused]] static const int s_isReady =
      IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);  // not safe on two threads at once
  SDL_RWops* file = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
  const Surface decoded(IMG_LoadTyped_RW(file, 1, kind.name), SDL_FreeSurface);
  if (!decoded) return refuse(IMG_GetError());
  const Surface surface(SDL_ConvertSurfaceFormat(decoded.get(), SDL_PIXELFORMAT_RGBA32, 0), SDL_FreeSurface);
  if (!surface) return refuse(SDL_GetError());

  Picture picture(surface->w, surface->h);
  for (int y = 0; y < surface->h; ++y) {
    const uint8_t* row = static_cast<const uint8_t*>(surface->pixels) + static_cast<ptrdiff_t>(y) * surface->pitch;
    std::transform(reinterpret_cast<const Pixel*>(row), reinterpret_cast<const Pixel*>(row) + surface->w,
                   picture.Row(y),
                   [](Pixel p) -> Pixel { return {Times(p.r, p.a), Times(p.g, p.a), Times(p.b, p.a), p.a}; });
  }
  return picture;
}

std::vector<uint8_t> Picture::EncodePng() const {
  std::vector<Pixel> plain = m_pixels;
  for (Pixel& p : plain) p = {Undo(p.r, p.a), Undo(p.g, p.a), Undo(p.b, p.a), p.a};
  const Surface surface(
      SDL_CreateRGBSurfaceWithFormatFrom(plain.data(), m_width, m_height, 32, m_width * 4, SDL_PIXELFORMAT_RGBA32),
      SDL_FreeSurface);
  // Filters and the zlib header may make a small picture larger than its pixels.
  std::vector<uint8_t> bytes(plain.size() * 5 + static_cast<size_t>(m_height) + 4096);
  SDL_RWops* file = SDL_RWFromMem(bytes.data(), static_cast<int>(bytes.size()));
  const bool isWritten = surface && IMG_SavePNG_RW(surface.get(), file, 0) == 0;
  bytes.resize(isWritten ? static_cast<size_t>(SDL_RWtell(file)) : 0);
  SDL_RWclose(file);
  return bytes;
}

Picture Picture::Half() const {
  Picture half((m_width + 1) / 2, (m_height + 1) / 2);
  for (int y = 0; y < half.m_height; ++y) {
    const Pixel* upper = Row(2 * y);
    const Pixel* lower = Row(std::min(2 * y + 1, m_height - 1));
    Pixel* to = half.Row(y);
    for (int x = 0; x < half.m_width; ++x) {
      const int left = 2 * x, right = std::min(left + 1, m_width - 1);
      const auto mean = [&](uint8_t Pixel::* part) {
        return static_cast<uint8_t>(
            (upper[left].*part + upper[right].*part + lower[left].*part + lower[right].*part + 2) / 4);
      };
      to[x] = {mean(&Pixel::r), mean(&Pixel::g), mean(&Pixel::b), mean(&Pixel::a)};
    }
  }
  return half;
}
