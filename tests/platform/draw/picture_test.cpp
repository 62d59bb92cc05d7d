#include "platform/draw/Picture.h"

#include <SDL2/SDL_image.h>
#include <gtest/gtest.h>

#include <algorithm>

#include "platform/draw/PixelFixture.h"
#include "support/LogLines.h"

namespace {
using Bytes = std::vector<uint8_t>;

// A file as other programs write it: colours are not multiplied by their alpha.
Bytes FileOf(const char* kind, int width, int height, Pixel fill) {
  std::vector<Pixel> pixels(static_cast<size_t>(width * height), fill);
  SDL_Surface* surface =
      SDL_CreateRGBSurfaceWithFormatFrom(pixels.data(), width, height, 32, width * 4, SDL_PIXELFORMAT_RGBA32);
  Bytes bytes(100'000);
  SDL_RWops* file = SDL_RWFromMem(bytes.data(), static_cast<int>(bytes.size()));
  const bool isPng = kind == std::string_view("PNG");
  EXPECT_EQ(isPng ? IMG_SavePNG_RW(surface, file, 0) : IMG_SaveJPG_RW(surface, file, 0, 95), 0) << IMG_GetError();
  bytes.resize(static_cast<size_t>(SDL_RWtell(file)));
  SDL_RWclose(file);
  SDL_FreeSurface(surface);
  return bytes;
}
}  // namespace

TEST(PictureTest, ColoursOfAFileAreMultipliedByTheirAlpha) {
  const struct {
    const char* kind;
    Pixel inFile, decoded;
  } cases[] = {{"PNG", {255, 100, 0, 128}, {128, 50, 0, 128}},
               {"PNG", {255, 255, 255, 0}, {}},
               {"PNG", {1, 2, 3, 255}, {1, 2, 3, 255}},
               {"JPG", {200, 100, 50, 255}, {200, 100, 50, 255}}};
  for (const auto& [kind, inFile, decoded] : cases) {
    const auto picture = Picture::Decode("test", FileOf(kind, 20, 10, inFile));
    ASSERT_TRUE(picture);
    EXPECT_EQ(picture->Width(), 20);
    EXPECT_EQ(picture->Height(), 10);
    EXPECT_TRUE(Near(picture->At(19, 9), decoded)) << testing::PrintToString(picture->At(19, 9));
    EXPECT_EQ(picture->At(19, 9).a, decoded.a);
  }
}

TEST(PictureTest, WhatIsSavedComesBack) {
  Picture picture(256, 3);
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
  const Bytes png = FileOf("PNG", 20, 10, {1, 2, 3, 255}), jpeg = FileOf("JPG", 20, 10, {1, 2, 3, 255});
  const auto half = [](const Bytes& file) { return Bytes(file.begin(), file.begin() + file.size() / 2); };
  Bytes wide = png, tall = jpeg;
  wide[17] = 1;  // 65,556 pixels
  const Bytes frame = {0xFF, 0xC0, 0, 17, 8};
  std::ranges::search(tall, frame).begin()[5] = 0xFF;
  const struct {
    Bytes file;
    const char* reason;
  } cases[] = {{{}, "neither"},        {{'G', 'I', 'F', '8', '9', 'a'}, "neither"},
               {half(png), "reading"}, {half(jpeg), "cut short"},
               {wide, "too large"},    {tall, "too large"}};
  for (const auto& [file, reason] : cases) {
    const LogLines log;
    EXPECT_FALSE(Picture::Decode("banner", file));
    ASSERT_EQ(log.all.size(), 1U) << reason;
    EXPECT_NE(log.all[0].find("banner"), std::string::npos);
    EXPECT_NE(log.all[0].find(reason), std::string::npos) << log.all[0];
  }
}

TEST(PictureTest, HalfAPictureHasTheMeanOfItsPixels) {
  Picture picture(3, 3);
  for (int i = 0; i < 9; ++i) picture.At(i % 3, i / 3) = {static_cast<uint8_t>(i * 20), 0, 0, 255};
  const Picture half = picture.Half();
  ASSERT_EQ(half.Width() * 10 + half.Height(), 22);
  EXPECT_EQ(half.At(0, 0).r, 40);
  EXPECT_EQ(half.At(1, 0).r, 70) << "the last column counts twice";
  EXPECT_EQ(half.At(0, 1).r, 130);
  EXPECT_EQ(half.At(1, 1), (Pixel{160, 0, 0, 255}));
}
