/*
 * Builds scroll panels from markup, moves them by code or by arrow presses, and compares where
 * they come to rest. One fixture lays the same parts out as a row or a column and reduces the
 * result to a string, so one list of expectations serves both directions. Positions are read after
 * a frame has passed.
 */
#include <gtest/gtest.h>

#include <cmath>

#include "framework/lists/UIScrollCellText.h"
#include "framework/lists/UIScrollContentSimple.h"
#include "platform/draw/Text.h"
#include "platform/ui/ScrollView.h"
#include "support/Player.h"
#include "util/Format.h"

namespace {
// A view of 200 by 200 onto five parts in a row, each 100 long.
class SimpleScrollTest : public testing::TestWithParam<int> {
 protected:
  SimpleScrollTest() {
    const bool isVertical = GetParam() == 1;
    player.Place(Format(R"(<ScrollView name="View" rect="center 0 0 200 200" {0}><add.Image/>
        <RectMask rect="fill">
          <UIScrollContentSimple as="m_content" name="Panel" scrollRect="@View" rect="center 0 0 {1}" {2}.spacing="0">
            <scrollArrow btnPrev="@Prev" btnNext="@Next"/>
            <Image name="A" rect="center 0 0 100 100"/><Image name="B" rect="center 0 0 100 100"/>
            <Image name="C" rect="center 0 0 100 100"/><Image name="D" rect="center 0 0 100 100"/>
            <Image name="E" rect="center 0 0 100 100"/>
          </UIScrollContentSimple></RectMask>
        <Button name="Prev" rect="top 0 -60 80 48"><add.Image/></Button>
        <Button name="Next" rect="bottom 0 -60 80 48"><add.Image/></Button></ScrollView>)",
                        isVertical ? "" : "horizontal='true' vertical='false'", isVertical ? "100 500" : "500 100",
                        isVertical ? "VerticalGroup" : "HorizontalGroup"));
    panel = player.Find("Panel").Get<UIScrollContentSimple>();
  }
  // How far the panel has moved, between the arrows that are shown.
  std::string State() {
    // A column moves up, so y grows, and a row moves left, so x falls; y minus x is the distance
    // for both. A row at x = -150 gives 0 + 150.
    player.Step();
    const Vec2 at = panel->GetTransform().AnchoredPosition();
    return Format("{0}{1}{2}", player.Sees("Prev") ? "< " : "", std::lround(at.y - at.x),
                  player.Sees("Next") ? " >" : "");
  }

  Player player;
  Ref<UIScrollContentSimple> panel;
};
}  // namespace

TEST_P(SimpleScrollTest, GoesToARateAPartOrAStepFurther) {
  panel->SetScrollRate(1);  // it isn't ready yet
  player.Step(2);
  EXPECT_EQ(State(), "0 >");
  // The panel can travel 500 - 200 = 300, so a rate of 0.5 is 150. One arrow press moves it by 30:
  // on to 180, then twice back to 120.
  panel->SetScrollRate(0.5f);
  EXPECT_EQ(State(), "< 150 >");
  player.Press("Next");
  EXPECT_EQ(State(), "< 180 >");
  player.Press("Prev");
  player.Press("Prev");
  EXPECT_EQ(State(), "< 120 >");

  panel->SetFirstVisibleCell(player.Find("C"));
  EXPECT_EQ(State(), "< 200 >");
  // E begins at 400, but the panel stops at 300, where its end meets the end of the view.
  panel->SetFirstVisibleCell(player.Find("E"));
  EXPECT_EQ(State(), "< 300");
  // With the four parts before it hidden, E moves to the start of the group and needs no offset.
  for (const char* part : {"A", "B", "C", "D"}) player.Find(part).SetActive(false);
  panel->SetFirstVisibleCell(player.Find("E"));
  EXPECT_EQ(State(), "0 >");
}
INSTANTIATE_TEST_SUITE_P(BothWays, SimpleScrollTest, testing::Values(0, 1));

TEST(SimpleScroll, KeepsFillingAViewThatIsTurned) {
  Player player;
  player.Place(R"(<ScrollView name="View" rect="fill"><add.Image/><RectMask rect="fill 40 40 0 0">
      <UIScrollContentSimple as="m_content" name="Panel" scrollRect="@View" rect="top-fill 10 10 0 2000"/>
    </RectMask></ScrollView>)");
  player.Step(3);
  for (const Vec2 screen : {Vec2{720, 1280}, {1280, 720}}) {
    player.SetScreen(screen);
    player.Step();
    const Vec2 view = player.Find("View").GetTransform().Size();
    // The mask leaves 40 free on either side and the panel another 10, so 2 * 40 + 2 * 10 = 100 is
    // missing in both screen shapes.
    EXPECT_EQ(player.Find("Panel").GetTransform().Size(), Vec2(view.x - 100, 2000));
  }
}

TEST(ScrollCellText, ShowsItsTextWhenItHasALabel) {
  Player player;
  player.Place("<UIScrollCellText name='Line' rect='fill'><Text as='m_uiText' rect='fill'/></UIScrollCellText>")
      .Get<UIScrollCellText>()
      ->SetData("Hello");
  EXPECT_EQ(player.Read("Line"), "Hello");
  // Neither of these has a label; SetData only has to return.
  player.Place("<UIScrollCellText/>").Get<UIScrollCellText>()->SetData("Hello");
  player.Place("<UIScrollCellTextConverter/>").Get<UIScrollCellTextConverter>()->SetData("UI00001");
}
