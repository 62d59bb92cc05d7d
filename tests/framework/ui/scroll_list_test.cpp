#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "framework/ui/UIScrollContent.h"
#include "framework/util/Format.h"
#include "platform/draw/ScreenArea.h"
#include "platform/draw/Text.h"
#include "platform/ui/ScrollView.h"
#include "platform/ui/Slider.h"
#include "support/GamePlayer.h"

namespace {
using testing::ElementsAre;

// A list in a view of 500 by 500, with cells of 400 by 100 and gaps of 10: a line begins every 110, four fit, a fifth
// one begins inside.
class ScrollListTest : public testing::Test {
 protected:
  void Open(const std::string& settings = "", const char* view = "500 500", const char* cell = "400 100",
            const char* axes = "") {
    player.Place(Format(R"(<ScrollView name="List" rect="center 0 0 {0}" {1}><add.Image/>
        <RectMask rect="fill"><UIScrollContent as="m_content" name="Content" scrollRect="@List" rect="fill" {2}>
          <scrollArrow btnPrev="@Prev" btnNext="@Next"/>
          <UIScrollCell as="m_templateCell" name="Cell" rect="top-left 0 0 {3}"><Text rect="fill"/></UIScrollCell>
        </UIScrollContent></RectMask>
        <Button name="Prev" rect="top 0 -60 80 48"><add.Image/></Button>
        <Button name="Next" rect="bottom 0 -60 80 48"><add.Image/></Button></ScrollView>)",
                        view, axes, settings, cell));
    list = player.Find("Content").Get<UIScrollContent>();
    list->SetEventFunction(
        [](UIScrollCell& cell, int idxData) { cell.Owner().FindInChildren<Text>()->SetText(std::to_string(idxData)); },
        [this](int line) { stops.push_back(line); });
  }
  void Fill(int count, int first = 0) {
    list->SetDataCount(count, first);
    player.Step(3);
  }
  // What the cells say of which something can be seen.
  std::string Seen() {
    std::string all;
    for (const UIScrollCell* cell : list->GetVisibleScrollCellsAll())
      if (!ScreenArea(cell->Owner()).Intersect(ScreenArea(player.Find("List"))).IsEmpty())
        all += (all.empty() ? "" : " ") + cell->Owner().FindInChildren<Text>()->GetText();
    return all;
  }
  // How far the view's beginning is past that of the first cell.
  float Over() {
    return ScreenArea(list->GetVisibleScrollCell(0)->Owner()).max.y - ScreenArea(player.Find("List")).max.y;
  }
  Vec2 Middle() { return player.PointOn("List"); }

  GamePlayer player;
  Ref<UIScrollContent> list;
  std::vector<int> stops;
};
}  // namespace

TEST_F(ScrollListTest, ShowsAPageAndRecycles) {
  Open();
  Fill(100);
  EXPECT_EQ(list->lineCountPerPage(), 5);
  EXPECT_EQ(list->lineCountPerPageFit(), 4);
  EXPECT_EQ(Seen(), "0 1 2 3 4");
}
