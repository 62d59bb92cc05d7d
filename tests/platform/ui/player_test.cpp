#include "support/Player.h"

#include <gtest/gtest-spi.h>
#include <gtest/gtest.h>

#include "platform/ui/Button.h"
#include "platform/ui/Raycaster.h"
#include "platform/ui/Slider.h"
#include "support/TempFolder.h"

namespace {
// What the player says when something can't be done.
std::string Complaint(const std::function<void()>& attempt) {
  testing::TestPartResultArray results;
  const testing::ScopedFakeTestPartResultReporter reporter(
      testing::ScopedFakeTestPartResultReporter::INTERCEPT_ONLY_CURRENT_THREAD, &results);
  try {
    attempt();
  } catch (const testing::AssertionException&) {
  }
  const std::string said = results.size() == 1 ? results.GetTestPartResult(0).message() : "";
  return said.substr(said.find('\n') + 1);  // behind "Failed"
}
}  // namespace

TEST(PlayerTest, SaysWhatIsWrong) {
  Player player;
  player.Place(R"(<Object name="Shop" rect="fill">
    <Button name="Buy" rect="left 0 0 200 80"><add.Image/></Button>
    <Object name="Row_1" rect="fill"><Button name="Sell" rect="center 0 0 200 80"><add.Image/></Button></Object>
    <Object name="Row_2" rect="fill"><Button name="Sell" rect="center 0 100 200 80" interactable="false"><add.Image/></Button></Object>
    <Object name="Box" active="false"><Object name="Gift"/></Object>
    <Button name="Far" rect="center 5000 0 200 80"><add.Image/></Button>
    <Image name="Curtain" rect="left 0 0 300 300" raycastTarget="true"/>
    <Image name="Poster" rect="right 0 0 100 100" raycastTarget="true"/>
    <RectMask name="Window" rect="top 0 0 100 100"><Button name="Under" rect="bottom 0 -90 100 80"><add.Image/></Button></RectMask>
  </Object>)");
  const struct {
    std::function<void()> attempt;
    const char* complaint;
  } cases[] = {
      {[&] { player.Press("Bui"); }, "there is no Bui; near it:\n  Shop/Buy"},
      {[&] { player.Press("Row_1/Buy"); }, "there is no Row_1/Buy; near it:\n  Shop/Buy"},
      {[&] { player.Press("Gift"); }, "there is no Gift to be seen: Shop/Box is switched off"},
      {[&] { player.Press("Sell"); }, "there are several Sell:\n  Shop/Row_1/Sell\n  Shop/Row_2/Sell"},
      {[&] { player.Press("Row_2/Sell"); }, "Row_2/Sell can't be pressed: Shop/Row_2/Sell is disabled"},
      {[&] { player.Press("Buy"); }, "Buy can't be pressed: Shop/Curtain is in the way"},
      {[&] { player.Press("Far"); }, "Far can't be pressed: it is outside the screen"},
      {[&] { player.Press("Under"); }, "Under can't be pressed: it is outside what Shop/Window shows"},
      {[&] { player.Press("Poster"); }, "Poster can't be pressed: nobody handles it"},
      {[&] { player.Press("Box"); }, "there is no Box to be seen: Shop/Box is switched off"},
      {[&] { player.Get<Slider>("Buy"); }, "there is no such component on Buy"},
      {[&] { player.Type("x"); }, "nobody listens to the keyboard: press an input field first"},
      {[&] { player.Place("<Buton/>"); }, "test:1: unknown element <Buton>"},
      {[&] { player.Open("ui/no-such-window"); }, "there is no template ui/no-such-window"},
  };
  for (const auto& one : cases) EXPECT_EQ(Complaint(one.attempt), one.complaint);
  player.canvas.Get<Raycaster>()->SetEnabled(false);
  EXPECT_EQ(Complaint([&] { player.Press("Row_1/Sell"); }), "Row_1/Sell can't be pressed: touches are locked");
}

TEST(PlayerTest, ReadsAndWrites) {
  Player player;
  player.Place(
      "<InputField name='Name' text='Old name' rect='center 0 0 200 50'><add.Image/><Text as='m_label'/></InputField>");
  player.Type("Name", "New");
  player.Type("er");
  EXPECT_EQ(player.Read("Name"), "Newer");
  player.Place("<Button name='Buy'><Text text='&lt;color=red&gt;350&lt;/color&gt; gems'/></Button>");
  EXPECT_EQ(player.Read("Buy"), "350 gems");
  EXPECT_TRUE(player.SeesText("50 gem"));
  player.Find("Buy/Text").SetActive(false);
  EXPECT_FALSE(player.SeesText("gems"));
}

TEST(PlayerTest, KeepsEverythingInsideTheTest) {
  Player player;
  player.web.Answer("http://cdn/notice", "hello");
  const auto notice = WebRequest::Get("http://cdn/notice");
  Device::Current().OpenAddress("https://game/help");
  player.Place("<AudioSource clip='sound/click'/>");
  EXPECT_EQ(notice->Text(), "hello");
  EXPECT_EQ(player.web.requests, std::vector<std::string>{"GET http://cdn/notice"});
  EXPECT_EQ(player.device.openedAddresses, std::vector<std::string>{"https://game/help"});
  EXPECT_EQ(player.Heard(), "click");
  EXPECT_EQ(player.Heard(), "");
}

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
