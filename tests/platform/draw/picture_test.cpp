/*
 * Checks decoding, encoding and halving of pictures. PNG and JPEG files are made in memory with
 * libpng and TurboJPEG, not with the code under test, and some are then cut or patched byte by
 * byte to be damaged or too large. Decoded pixels are compared in the form that Picture keeps,
 * with colours multiplied by alpha. For refused files the log has to name the picture and the
 * reason.
 */
#include "platform/draw/Picture.h"

#include <gtest/gtest.h>
#include <png.h>
#include <turbojpeg.h>
#include <zlib.h>

#include <algorithm>

#include "platform/draw/PixelFixture.h"
#include "support/LogLines.h"

namespace {
using Bytes = std::vector<uint8_t>;

// Files as other programs write them: colours are not multiplied by their alpha.
Bytes PngOf(int width, int height, Pixel fill) {
  const std::vector<Pixel> pixels(static_cast<size_t>(width * height), fill);
  // The braces set all fields to zero, as libpng asks for before the version and the format are
  // filled in.
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  image.width = static_cast<png_uint_32>(width);
  image.height = static_cast<png_uint_32>(height);
  image.format = PNG_FORMAT_RGBA;
  // The bound is computed from the width, height and format set above and is enough for any
  // content. The call then puts the true length into size, to which the buffer is cut.
  Bytes bytes(PNG_IMAGE_PNG_SIZE_MAX(image));
  png_alloc_size_t size = bytes.size();
  EXPECT_TRUE(png_image_write_to_memory(&image, bytes.data(), &size, 0, pixels.data(), 0, nullptr)) << image.message;
  bytes.resize(size);
  return bytes;
}
Bytes JpegOf(int width, int height, Pixel fill) {
  const std::vector<Pixel> pixels(static_cast<size_t>(width * height), fill);
  const tjhandle writer = tjInitCompress();
  // With a null pointer and no size, TurboJPEG allocates the output itself, so it has to be
  // released with tjFree after the copy.
  unsigned char* made = nullptr;
  unsigned long size = 0;
  EXPECT_EQ(tjCompress2(writer, &pixels[0].r, width, 0, height, TJPF_RGBA, &made, &size, TJSAMP_420, 95, 0), 0);
  const Bytes bytes(made, made + size);
  tjFree(made);
  tjDestroy(writer);
  return bytes;
}

// A PNG's part: length, kind, content, checksum.
void AddChunk(Bytes& png, std::string_view kind, const Bytes& content) {
  const auto add = [&](uint32_t number) {
    for (int shift = 24; shift >= 0; shift -= 8) png.push_back(static_cast<uint8_t>(number >> shift));
  };
  add(static_cast<uint32_t>(content.size()));
  // The checksum covers the kind and the content but not the length, so its start is noted here.
  const size_t begin = png.size();
  png.insert(png.end(), kind.begin(), kind.end());
  png.insert(png.end(), content.begin(), content.end());
  add(static_cast<uint32_t>(crc32_z(0, png.data() + begin, png.size() - begin)));
}
}  // namespace

TEST(PictureTest, ColoursOfAFileAreMultipliedByTheirAlpha) {
  // 100 × 128 / 255 is 50. Where alpha is 0 the colour is lost altogether, and a JPEG, which has
  // no alpha, comes out opaque.
  const struct {
    Bytes file;
    Pixel decoded;
  } cases[] = {{PngOf(20, 10, {255, 100, 0, 128}), {128, 50, 0, 128}},
               {PngOf(20, 10, {255, 255, 255, 0}), {}},
               {PngOf(20, 10, {1, 2, 3, 255}), {1, 2, 3, 255}},
               {JpegOf(20, 10, {200, 100, 50, 255}), {200, 100, 50, 255}}};
  for (const auto& [file, decoded] : cases) {
    const auto picture = Picture::Decode("test", file);
    ASSERT_TRUE(picture);
    EXPECT_EQ(picture->Width(), 20);
    EXPECT_EQ(picture->Height(), 10);
    EXPECT_TRUE(Near(picture->At(19, 9), decoded)) << testing::PrintToString(picture->At(19, 9));
    // Colours may be off by a little from rounding or compression, but alpha has to be exact.
    EXPECT_EQ(picture->At(19, 9).a, decoded.a);
  }
}

TEST(PictureTest, WhatIsSavedComesBack) {
  Picture picture(256, 3);
  // Goes through all 256 alphas, with colours equal to alpha in one row and half of it in the
  // next. Saving divides by alpha and loading multiplies again, and that must give back the very
  // same bytes.
  for (int x = 0; x < 256; ++x) {
    const auto level = static_cast<uint8_t>(x);
    picture.At(x, 0) = {level, 0, static_cast<uint8_t>(255 - x), 255};
    picture.At(x, 1) = {level, level, 0, level};
    picture.At(x, 2) = {static_cast<uint8_t>(x / 2), 0, 0, level};
  }
  const auto back = Picture::Decode("saved", picture.EncodePng());
  ASSERT_TRUE(back);
  for (int y = 0; y < 3; ++y)
    for (int x = 0; x < 256; ++x) EXPECT_EQ(back->At(x, y), picture.At(x, y)) << x << ' ' << y;
}

TEST(PictureTest, DamagedAndHugeFilesAreRefused) {
  const Bytes png = PngOf(20, 10, {1, 2, 3, 255}), jpeg = JpegOf(20, 10, {1, 2, 3, 255});
  const auto half = [](const Bytes& file) { return Bytes(file.begin(), file.begin() + file.size() / 2); };
  // Keeps the signature of 8 bytes; the new header follows, and the old one, which is 25 bytes
  // long, is left out, so copying goes on at 33.
  Bytes wide(png.begin(), png.begin() + 8), tall = jpeg;
  AddChunk(wide, "IHDR", {0, 1, 0, 0, 0, 0, 0, 1, 8, 6, 0, 0, 0});  // 65,536 pixels
  wide.insert(wide.end(), png.begin() + 33, png.end());
  Bytes endless(png.begin(), png.begin() + 33);
  AddChunk(endless, "tEXt", Bytes(1000));
  // Leaves 10 bytes of the last chunk: its length and kind and 2 of the 1000 bytes it announces.
  endless.resize(43);
  const Bytes frame = {0xFF, 0xC0, 0, 17, 8};
  // The five bytes open the JPEG's frame header, and the one after them is the high byte of the
  // height. 10 thus becomes 0xFF0A = 65,290.
  std::ranges::search(tall, frame).begin()[5] = 0xFF;
  const struct {
    Bytes file;
    const char* reason;
  } cases[] = {{{}, "neither"},          {{'G', 'I', 'F', '8', '9', 'a'}, "neither"},
               {half(png), "cut short"}, {half(jpeg), "cut short"},
               {endless, "cut short"},   {wide, "too large"},
               {tall, "too large"},      {{0xFF, 0xD8, 0xFF, 0xD9}, ""}};
  for (const auto& [file, reason] : cases) {
    // Collects anew for each file. The count is checked before Measure is called, so what that may
    // log doesn't matter.
    const LogLines log;
    EXPECT_FALSE(Picture::Decode("banner", file));
    ASSERT_EQ(log.all.size(), 1U) << reason;
    EXPECT_NE(log.all[0].find("banner"), std::string::npos);
    EXPECT_NE(log.all[0].find(reason), std::string::npos) << log.all[0];
    EXPECT_FALSE(Picture::Measure("banner", file)) << reason;
  }
}

TEST(PictureTest, HalfAPictureHasTheMeanOfItsPixels) {
  Picture picture(3, 3);
  for (int i = 0; i < 9; ++i) picture.At(i % 3, i / 3) = {static_cast<uint8_t>(i * 20), 0, 0, 255};
  // An odd side is rounded up and its last line stands in for the missing one. (0 + 20 + 60 + 80)
  // / 4 = 40 in the first pixel, (40 + 40 + 100 + 100) / 4 = 70 beside it; the last corner is the
  // 160 of a single pixel.
  const Picture half = picture.Half();
  ASSERT_EQ(half.Width() * 10 + half.Height(), 22);
  EXPECT_EQ(half.At(0, 0).r, 40);
  EXPECT_EQ(half.At(1, 0).r, 70) << "the last column counts twice";
  EXPECT_EQ(half.At(0, 1).r, 130);
  EXPECT_EQ(half.At(1, 1), (Pixel{160, 0, 0, 255}));
}
