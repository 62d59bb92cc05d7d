/*
 * Tests the window that fetches a card's picture. The address is put together from small tables,
 * the player is asked before the download, and a picture once fetched is taken from the device.
 * Serve lets the pretended web answer, Open shows the window for a card, and width tells how the
 * callback ended.
 */
#include <gtest/gtest.h>

#include "app/pictures/PictureFile.h"
#include "app/pictures/UIDownloadCardImagePopup.h"
#include "platform/assets/Preferences.h"
#include "platform/draw/Texture.h"
#include "support/DataPlayer.h"
#include "util/Files.h"

namespace {
constexpr const char* c_wren = "http://cards/FIRST/wren.png";

// One who looks at a card and wants to see all of its picture.
class CardPicture : public testing::Test {
 protected:
  CardPicture() { WebRequest::AllowFolder(player.device.folder); }

  void Open(int cardPID) {
    popup.Open(cardPID, {[this](bool isSuccess, std::shared_ptr<Texture> texture) {
                 // Three outcomes can be told apart: 0 means that no picture has been reported
                 // yet, -1 a failure and 10 the picture from Serve.
                 width = isSuccess ? texture->Width() : -1;
               }});
    player.Wait(0.5);
  }
  void Serve(const std::string& address) {
    // The header names a far greater size than the picture has, so the size on the window must
    // come from there: 1500000 / 1048576 is about 1.4 MB.
    const std::vector<uint8_t> png = Picture(10, 4).EncodePng();
    player.web.Answer(address, {png.begin(), png.end()}, {"Content-Length: 1500000"});
  }

  Preferences preferences;
  DataPlayer player{{{"Text_Table.csv", "PID,text\nHI,Hello"},
                     {"Card_Pack_Table.csv", "PID,packSerial\n1,FIRST"},
                     {"Card_Table.csv",
                      "PID,packPID,imageVer,imageName\n1,1,1,wren\n2,1,3,wren\n3,1,01,wren\n4,1,,wren\n5,,1,wren"}}};
  UIDownloadCardImagePopup& popup = *player
                                         .Place(
                                             "<UIDownloadCardImagePopup use='widget/card-download' "
                                             "DownloadURL='http://cards'/>")
                                         .Get<UIDownloadCardImagePopup>();
  int width = 0;
};
}  // namespace

TEST_F(CardPicture, LiesWhereItsPackAndVersionSay) {
  // Version 1 adds no folder. "01" does, so versions are compared as text, and an empty one leaves
  // two slashes. Card 5 has no pack and card 6 no row, so the window stays shut.
  const struct {
    int card;
    const char* address;
  } cases[] = {{1, c_wren},
               {2, "http://cards/FIRST/3/wren.png"},
               {3, "http://cards/FIRST/01/wren.png"},
               {4, "http://cards/FIRST//wren.png"},
               {5, ""},
               {6, ""}};
  for (const auto& [card, address] : cases) {
    Open(card);
    EXPECT_EQ(popup.GetDownloadURL(), address);
    EXPECT_EQ(popup.activeSelf(), *address != 0);
  }
  EXPECT_EQ(width, 0);
}

TEST_F(CardPicture, IsFetchedWhenThePlayerWantsItAndThenKept) {
  Serve(c_wren);
  Open(1);
  EXPECT_EQ(player.Read("Size"), "1.4MB");
  player.Press("No");
  EXPECT_FALSE(popup.activeSelf());
  EXPECT_EQ(width, 0);

  Open(1);
  player.Press("Yes");
  player.Wait(0.5);
  EXPECT_EQ(width, 10);
  EXPECT_FALSE(popup.activeSelf());

  // Forgets the download, so that a request found below could only come from opening the card
  // again.
  player.web.requests.clear();
  width = 0;
  Open(1);
  EXPECT_EQ(width, 10);
  EXPECT_TRUE(player.web.requests.empty()) << "it is there";
}

TEST_F(CardPicture, CanBeTriedAgain) {
  ::Files::Replace(PictureFile::PathOf(c_wren), std::string_view("damaged"));
  // A damaged file lies where the picture would be kept. It must lead to another try, not pass for
  // a picture.
  Open(1);
  EXPECT_TRUE(player.CanPress("First"));
  player.Press("First");
  player.Wait(0.5);
  EXPECT_TRUE(player.CanPress("First")) << "the server hasn't got it";
  Serve(c_wren);
  player.Press("First");
  player.Wait(0.5);
  EXPECT_EQ(width, 10);

  // Whoever closes the window while he waits isn't kept waiting.
  Open(2);
  player.web.SetSilent(true);
  player.Press("Yes");
  player.Wait(0.5);
  EXPECT_TRUE(player.Sees("Wait"));
  popup.Close();
  player.Wait(0.5);
  EXPECT_FALSE(player.Sees("Wait"));
  player.web.SetSilent(false);
}
