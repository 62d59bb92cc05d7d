/*
 * Checks how sprites, textures and templates come out of an AssetStore over a temporary folder,
 * and a texture out of a faked web request. Good files are written beside damaged ones, and the
 * log is captured to see when damage is noticed: for a sprite on loading, for a texture when its
 * pixels are first asked for.
 */
#include <gtest/gtest.h>

#include "platform/assets/AssetStore.h"
#include "platform/draw/Sprite.h"
#include "support/FakeWeb.h"
#include "support/LogLines.h"
#include "support/TempFolder.h"

TEST(DrawAssets, SpritesAreMadeFromPicturesAndDamagedOnesAreNull) {
  const std::vector<uint8_t> bytes = Picture(8, 4, {255, 0, 0, 255}).EncodePng();
  const std::string png(bytes.begin(), bytes.end());
  const TempFolder folder;
  folder.Write("ui/Attr_RED.png", png);
  folder.Write("plain.png", png);
  folder.Write("damaged.png", png.substr(0, png.size() / 2));
  // The scale divides the size and multiplies the border: 8 × 4 pixels at scale 2 make 4 × 2
  // units, and a border of 1, 0.5, 0, 1 becomes 2, 1, 0, 2 pixels.
  folder.Write("ui/sprites.json", R"({"Attr_RED": {"scale": 2, "border": [1, 0.5, 0, 1]}})");
  AssetStore store(AssetFiles::InFolders({folder.path}));

  // The path is found whatever its case, while the sprite's name keeps the file's spelling.
  const auto sprite = store.Load<Sprite>("ui/attr_red");
  ASSERT_TRUE(sprite);
  EXPECT_EQ(sprite->Name(), "Attr_RED");
  EXPECT_EQ(sprite->Size(), Vec2(4, 2));
  EXPECT_EQ(sprite->Border(), Insets(2, 1, 0, 2));
  // Compares pointers: the sprite and the store share one texture.
  EXPECT_EQ(sprite->GetTexture(), store.Load<Texture>("ui/attr_red"));
  EXPECT_EQ(store.Load<Sprite>("plain")->Size(), Vec2(8, 4));

  LogLines log;
  EXPECT_EQ(store.Load<Sprite>("damaged"), nullptr);
  EXPECT_EQ(log.all.size(), 1u);
  // A template can do without it, but not without a picture that isn't there.
  folder.Write("whole.xml", "<Image sprite='damaged'/>");
  // No file has this name, whereas the one above names a file that exists but can't be decoded.
  folder.Write("misspelt.xml", "<Image sprite='damagd'/>");
  AssetStore templates(AssetFiles::InFolders({folder.path}));
  EXPECT_TRUE(templates.Load<Template>("whole"));
  EXPECT_EQ(templates.Load<Template>("misspelt"), nullptr);

  FakeWeb web;
  web.Answer("http://cdn/banner.png", png);
  const auto banner = WebRequest::GetAsset<Texture>("http://cdn/banner.png");
  EXPECT_EQ(banner->Asset<Texture>()->Size(), Vec2(8, 4));
  EXPECT_EQ(banner->Bytes(), bytes);
}

TEST(DrawAssets, PicturesAreDecodedWhenTheyAreSeen) {
  const std::vector<uint8_t> bytes = Picture(8, 4, {255, 0, 0, 255}).EncodePng();
  std::string png(bytes.begin(), bytes.end());
  // Skips the four letters of the chunk's kind and four bytes of its data, so the header with the
  // picture's size stays intact while the compressed pixels are spoilt.
  png[png.find("IDAT") + 8] ^= 0x55;
  const TempFolder folder;
  folder.Write("scratched.png", png);
  AssetStore store(AssetFiles::InFolders({folder.path}));
  const LogLines log;
  const auto texture = store.Load<Texture>("scratched");
  ASSERT_TRUE(texture);
  EXPECT_EQ(texture->Size(), Vec2(8, 4));
  EXPECT_TRUE(log.all.empty());
  const Picture seen = texture->GetPicture();
  EXPECT_EQ(log.all.size(), 1U);
  // Checks both sides in one number: 8 × 10 + 4 = 84.
  ASSERT_EQ(seen.Width() * 10 + seen.Height(), 84);
  EXPECT_EQ(seen.At(3, 3), Pixel{}) << "nothing is shown in its place";
}
