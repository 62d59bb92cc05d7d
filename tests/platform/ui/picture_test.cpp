#include <gtest/gtest.h>

#include "support/Player.h"
#include "support/TempFolder.h"

TEST(PlayerTest, TakesPicturesOfWhatTheScreenShows) {
  const TempFolder folder;
  Player player({200, 100});
  player.Place("<Image color='#FF0000' rect='left-fill 0 0 0 720'/>");
  const Picture picture = player.TakePicture(folder.path / "screen.png");
  ASSERT_EQ(picture.Width(), 200);
  EXPECT_EQ(picture.At(50, 50), (Pixel{255, 0, 0, 255}));
  EXPECT_EQ(picture.At(150, 50), (Pixel{0, 0, 0, 255}));
  const std::string png = folder.Read("screen.png");
  const auto read = Picture::Decode("screen", {reinterpret_cast<const uint8_t*>(png.data()), png.size()});
  ASSERT_TRUE(read);
  EXPECT_EQ(read->At(50, 50), picture.At(50, 50));
}
