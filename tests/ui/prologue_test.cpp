/*
 * Plays the prologue page inside a TablesPlayer that knows just two pages, and checks that it ends
 * on NextPage with the nickname it was opened with. Open changes to the page with a start step and
 * a name, then waits half a second; Skip presses the button and waits three more. The tests tell
 * the screens apart by the name of the texture in Picture, and know the end by the current page.
 */
#include <gtest/gtest.h>

#include "framework/pages/AppMain.h"
#include "platform/draw/Image.h"
#include "platform/draw/Texture.h"
#include "support/TablesPlayer.h"
#include "ui/account/PagePrologue.h"

namespace {
// What comes after the tale.
class NextPage : public PageBase {
 public:
  std::string nickname;
  // The cast gives null for arguments of another kind, so nickname then stays empty and the test
  // of the handing on fails.
  void SetArgs(const PageOpenArgs& args) override {
    PageBase::SetArgs(args);
    if (const auto known = std::dynamic_pointer_cast<PageMakeAccountOpenParam>(args)) nickname = known->userNickName;
  }

 private:
  SCENE_FIELDS(PageBase)
};
REGISTER_SCENE_CLASS(NextPage)

// Two screens that scroll and one that stands, with a bell for a voice.
class Prologue : public testing::Test {
 protected:
  void Open(CBDefine::LOGIN_STEP step) {
    const auto known = std::make_shared<PagePrologueOpenParam>();
    known->startStep = step;
    known->userNickName = "Marigold";
    AppMain::ChangePage<PagePrologue>(false, known);
    player.Wait(0.5);
  }
  std::string Picture() { return player.Get<RawImage>("Picture").GetTexture()->Name(); }
  bool IsOver() { return PageBase::IsCurrentPage<NextPage>(); }
  void Skip() {
    player.Press("Skip");
    player.Wait(3);
  }

  TablesPlayer player{{{"config/pages.xml", R"(<AppDataPage>
                          <objectData guid="Prologue" path="page/prologue" type="PagePrologue"/>
                          <objectData guid="MakeAccount" path="page/next" type="NextPage"/>
                        </AppDataPage>)"},
                       {"page/next.xml", "<NextPage name='Next'/>"}}};
};
}  // namespace

TEST_F(Prologue, RunsByItselfAndHandsOnWhatItWasGiven) {
  Open(CBDefine::LOGIN_STEP::InputNick);
  int seconds = 0;
  while (!IsOver() && ++seconds < 120) player.Wait(1);
  EXPECT_GT(seconds, 20);
  ASSERT_TRUE(IsOver());
  EXPECT_EQ(dynamic_cast<NextPage&>(*PageBase::Current()).nickname, "Marigold");
}

TEST_F(Prologue, CanBeSkippedPictureByPicture) {
  Open(CBDefine::LOGIN_STEP::InputNick);
  player.Wait(2);
  const std::string first = Picture();
  Skip();
  const std::string second = Picture();
  // Only the change of picture is checked, not which picture it is, so the art can be renamed
  // freely.
  EXPECT_NE(first, second);
  Skip();
  EXPECT_NE(Picture(), second);
  EXPECT_FALSE(IsOver());
  Skip();
  EXPECT_FALSE(IsOver()) << "the ship sets out";
  Skip();
  EXPECT_TRUE(IsOver());
}

TEST_F(Prologue, IsOnlyForThoseWithoutAName) {
  // Nothing is skipped here: the half second inside Open is all the page gets to hand over.
  Open(CBDefine::LOGIN_STEP::SelectNation);
  EXPECT_TRUE(IsOver());
}
