/*
 * Turns the bytes of PNG and JPEG files into pixels, and pixels into PNG. Decode and Measure both
 * go through DecodeAny, which picks the decoder by the first bytes; the decoder checks the file's
 * end, then its size, and only then makes room for pixels. Errors travel as text in Decoded and
 * are logged in one place. Decode multiplies colours by alpha, EncodePng divides them again on a
 * copy.
 */
#include "platform/draw/Picture.h"

#include <png.h>
#include <turbojpeg.h>

#include <algorithm>
#include <memory>
#include <string>

#include "util/Log.h"

namespace {
using Bytes = std::span<const uint8_t>;

constexpr int c_bytesOfAPixel = sizeof(Pixel);

// What a file becomes: a picture, or the reason why there is none.
struct Decoded {
  Picture picture;
  std::string error;
  Picture::Measures measures{};
};
enum class eWanted { Picture, Measures };

// The size is asked for first, so that a small file can't take all memory.
bool IsTooLarge(int64_t width, int64_t height) {
  // PNG sides are unsigned 32-bit numbers; in 64 bits a huge one stays positive and is refused.
  // 8192 passes, 8193 doesn't.
  return std::max(width, height) > Picture::c_largestSide;
}

// Whether all parts of a PNG are there, down to the one that ends it. libpng would make room for what a part claims to
// hold, gigabytes of it, before it finds that the file ends.
bool HasPngEnd(Bytes bytes) {
  constexpr size_t c_around = 12;  // length, kind and checksum
  for (size_t at = 8; at + c_around <= bytes.size();) {
    const size_t room = bytes.size() - at - c_around, size = png_get_uint_32(&bytes[at]);
    // Tested before `at` moves on, so a huge claimed length can't carry it past the end or make it
    // wrap. A first part of 13 bytes at 8 leads to 8 + 12 + 13 = 33.
    if (size > room) return false;
    if (std::ranges::equal(bytes.subspan(at + 4, 4), std::string_view("IEND"))) return true;
    at += c_around + size;
  }
  return false;
}

Decoded DecodePng(Bytes bytes, eWanted wanted) {
  if (!HasPngEnd(bytes)) return {{}, "cut short"};
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  // Frees libpng's reading state on each way out, also when only the measures were wanted and the
  // read stays unfinished.
  const std::unique_ptr<png_image, decltype(&png_image_free)> owner(&image, png_image_free);
  if (!png_image_begin_read_from_memory(&image, bytes.data(), bytes.size())) return {{}, image.message};
  if (IsTooLarge(image.width, image.height)) return {{}, "too large"};
  const Picture::Measures measures{static_cast<int>(image.width), static_cast<int>(image.height)};
  if (wanted == eWanted::Measures) return {{}, {}, measures};
  image.format = PNG_FORMAT_RGBA;
  Picture picture = Picture::Unpainted(measures.width, measures.height);
  if (!png_image_finish_read(&image, nullptr, picture.Row(0), 0, nullptr)) return {{}, image.message};
  return {std::move(picture), {}};
}

// The decoder paints what is missing grey and calls it a warning.
bool HasJpegEnd(Bytes bytes) {
  while (!bytes.empty() && bytes.back() == 0) bytes = bytes.first(bytes.size() - 1);
  // Zeros behind the end mark FF D9 are gone by now; a file of nothing but zeros is empty here and
  // fails the size test.
  return bytes.size() >= 2 && bytes[bytes.size() - 2] == 0xFF && bytes.back() == 0xD9;
}

Decoded DecodeJpeg(Bytes bytes, eWanted wanted) {
  if (!HasJpegEnd(bytes)) return {{}, "cut short"};
  const std::unique_ptr<void, decltype(&tjDestroy)> decoder(tjInitDecompress(), tjDestroy);
  // A warning counts as done: the call reports it like a failure, yet its results can be used.
  const auto isDone = [&](int result) { return result == 0 || tjGetErrorCode(decoder.get()) == TJERR_WARNING; };
  int width = 0, height = 0, sampling = 0, colors = 0;
  if (!isDone(tjDecompressHeader3(decoder.get(), bytes.data(), bytes.size(), &width, &height, &sampling, &colors)))
    return {{}, tjGetErrorStr2(decoder.get())};
  if (width < 1 || height < 1) return {{}, "empty"};
  if (IsTooLarge(width, height)) return {{}, "too large"};
  if (wanted == eWanted::Measures) return {{}, {}, {width, height}};
  Picture picture = Picture::Unpainted(width, height);
  // The flag turns a progressive file with an excess of scans into an error instead of a very long
  // wait.
  if (!isDone(tjDecompress2(decoder.get(), bytes.data(), bytes.size(), &picture.Row(0)->r, width,
                            width * c_bytesOfAPixel, height, TJPF_RGBA, TJFLAG_LIMITSCANS)))
    return {{}, tjGetErrorStr2(decoder.get())};
  return {std::move(picture), {}};
}

Decoded DecodeAny(Bytes bytes, eWanted wanted) {
  if (bytes.size() >= 8 && png_sig_cmp(bytes.data(), 0, 8) == 0) return DecodePng(bytes, wanted);
  if (bytes.size() >= 2 && bytes[0] == 0xFF && bytes[1] == 0xD8) return DecodeJpeg(bytes, wanted);
  return {{}, "neither PNG nor JPEG"};
}

bool IsDamaged(std::string_view name, const Decoded& decoded) {
  if (decoded.error.empty()) return false;
  Log::Error(std::string("picture ").append(name).append(": ").append(decoded.error));
  return true;
}

uint8_t Times(uint8_t color, uint8_t alpha) {
  // Adding 127 rounds to the nearest: 200 at alpha 128 gives 25727 / 255 = 100.
  return static_cast<uint8_t>((color * alpha + 127) / 255);
}
uint8_t Undo(uint8_t color, uint8_t alpha) {
  // Rounding loses a little: 100 at alpha 128 comes back as 199, not 200. The limit catches
  // colours brighter than their alpha, which At lets a caller paint; alpha 0 has no colour left to
  // restore and must not divide.
  return alpha ? static_cast<uint8_t>(std::min(255, (color * 255 + alpha / 2) / alpha)) : 0;
}
}  // namespace

Picture::Picture(int width, int height, Pixel fill)
    : m_width(width), m_height(height), m_pixels(static_cast<size_t>(width) * static_cast<size_t>(height), fill) {}

Picture Picture::Unpainted(int width, int height) {
  Picture picture;
  picture.m_width = width;
  picture.m_height = height;
  // Raw's empty construct leaves the new pixels unset, so each must be written before it is read.
  picture.m_pixels.resize(static_cast<size_t>(width) * static_cast<size_t>(height));
  return picture;
}

std::optional<Picture> Picture::Decode(std::string_view name, Bytes bytes) {
  Decoded decoded = DecodeAny(bytes, eWanted::Picture);
  if (IsDamaged(name, decoded)) return std::nullopt;
  // JPEG pixels arrive with alpha 255, which leaves their colours as they are.
  for (Pixel& p : decoded.picture.m_pixels) p = {Times(p.r, p.a), Times(p.g, p.a), Times(p.b, p.a), p.a};
  return std::move(decoded.picture);
}

std::optional<Picture::Measures> Picture::Measure(std::string_view name, Bytes bytes) {
  const Decoded decoded = DecodeAny(bytes, eWanted::Measures);
  return IsDamaged(name, decoded) ? std::nullopt : std::optional(decoded.measures);
}

std::vector<uint8_t> Picture::EncodePng() const {
  auto plain = m_pixels;
  for (Pixel& p : plain) p = {Undo(p.r, p.a), Undo(p.g, p.a), Undo(p.b, p.a), p.a};
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  image.width = static_cast<png_uint_32>(m_width);
  image.height = static_cast<png_uint_32>(m_height);
  image.format = PNG_FORMAT_RGBA;
  std::vector<uint8_t> bytes(PNG_IMAGE_PNG_SIZE_MAX(image));
  // Goes in as the room there is and comes out as the bytes used. After a failure the result is
  // empty.
  png_alloc_size_t size = bytes.size();
  const bool isWritten = png_image_write_to_memory(&image, bytes.data(), &size, 0, plain.data(), 0, nullptr);
  bytes.resize(isWritten ? size : 0);
  return bytes;
}

Picture Picture::Half() const {
  Picture half = Unpainted((m_width + 1) / 2, (m_height + 1) / 2);
  for (int y = 0; y < half.m_height; ++y) {
    const Pixel* upper = Row(2 * y);
    // With an odd height the last row is its own partner, and columns do the same: 5 wide becomes
    // 3, the last one made of column 4 twice.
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
