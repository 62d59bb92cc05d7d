#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <map>

#include "framework/lists/UIScrollCellText.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/lists/UITextLines.h"
#include "framework/settings/AppData.h"
#include "framework/sound/SoundManager.h"
#include "framework/windows/UIManager.h"
#include "platform/core/Time.h"
#include "platform/draw/CanvasGroup.h"
#include "platform/draw/Image.h"
#include "platform/draw/Masks.h"
#include "platform/draw/ScreenArea.h"
#include "platform/draw/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/ScrollView.h"
#include "platform/ui/Slider.h"
#include "support/GamePlayer.h"
#include "util/Format.h"

namespace {
using testing::ElementsAre;

// Every sound is a click.
class ScrollTestData : public AppData {
 protected:
  std::string getSoundPath(const std::string&) const override { return "sound/click"; }
  void initSoundVolumeByLastSaved(const SoundVolumes&) override {
    SoundManager::SetVolume(SoundVolumes{1, 1, 1, 1, 1});
  }
  SCENE_FIELDS(AppData)
};
REGISTER_SCENE_CLASS(ScrollTestData)

// A list in a view of 500 by 500, with cells of 400 by 100 and gaps of 10: a line begins every 110, four fit, a fifth
// one begins inside.
class ScrollListTest : public testing::Test {
 protected:
  void Open(const std::string& settings = "", const char* view = "500 500", const char* cell = "400 100",
            const char* axes = "") {
    player.Place(Format(R"(<ScrollView name="List" rect="center 0 0 {0}" verticalBar="@Bar" {1}><add.Image/>
        <RectMask rect="fill"><UIScrollContent as="m_content" name="Content" scrollRect="@List" scrollBarAlphaCtrl="@Bars" rect="fill" {2}>
          <scrollArrow btnPrev="@Prev" btnNext="@Next"/>
          <UIScrollCell as="m_templateCell" name="Cell" rect="top-left 0 0 {3}"><Text rect="fill"/></UIScrollCell>
        </UIScrollContent></RectMask>
        <CanvasGroup name="Bars" rect="right-fill 0 0 0 8">
          <ScrollBar name="Bar" direction="BottomToTop" rect="fill"><add.Image/><Image as="m_handle" rect="fill"/></ScrollBar>
        </CanvasGroup>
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
  // As they are read: line by line.
  std::vector<const UIScrollCell*> SeenCells() {
    std::vector<const UIScrollCell*> cells;
    const Rect view = ScreenArea(player.Find("List"));
    for (const UIScrollCell* cell : list->GetVisibleScrollCellsAll()) {
      const Rect seen = ScreenArea(cell->Owner()).Intersect(view);
      if (seen.Height() > 0.5f && seen.Width() > 0.5f) cells.push_back(cell);
    }
    const bool isSideways = player.Get<ScrollView>("List").Scrolls(0);
    std::ranges::stable_sort(cells, {}, [isSideways](const UIScrollCell* cell) {
      const Rect area = ScreenArea(cell->Owner());
      const long column = std::lround(area.min.x), row = std::lround(-area.max.y);
      return isSideways ? std::pair(column, row) : std::pair(row, column);
    });
    return cells;
  }
  static std::string Item(const UIScrollCell& cell) { return cell.Owner().FindInChildren<Text>()->GetText(); }
  // What the cells say of which something can be seen.
  std::string Seen() {
    std::string all;
    for (const UIScrollCell* cell : SeenCells()) all += (all.empty() ? "" : " ") + Item(*cell);
    return all;
  }
  // How far the view's beginning is past that of the first cell.
  float Over() {
    return ScreenArea(list->GetVisibleScrollCell(0)->Owner()).max.y - ScreenArea(player.Find("List")).max.y;
  }
  void ScrollTo(float at) {
    ScrollView& view = player.Get<ScrollView>("List");
    const float length = player.Find("Content").GetTransform().Size().y - view.Viewport()->GetTransform().Size().y;
    view.SetPosition(1, 1 - at / length);
    player.Step();
  }
  int Destination() {
    int idxData = -1;
    list->FillSmoothScrollDestDataIndex(idxData);
    return idxData;
  }
  std::string Arrows() { return std::string(player.Sees("Prev") ? "<" : "") + (player.Sees("Next") ? ">" : ""); }

  GamePlayer player{{{"config/settings.xml", R"(<ScrollTestData appDataPage="config/pages">
      <audioData audioMixer="sound/mixer" groupUI="sound/mixer/UI" dB_VolumnMin="-40"/></ScrollTestData>)"}}};
  Ref<UIScrollContent> list;
  std::vector<int> stops;
};
}  // namespace

TEST_F(ScrollListTest, HoldsAsManyCellsAsThereIsRoomFor) {
  struct Case {
    const char *view, *cell, *settings;
    int begun, whole;
    const char* seen;
  };
  for (const Case& one :
       {Case{"500 500", "400 100", "", 5, 4, "0 1 2 3 4"}, Case{"500 330", "400 100", "", 3, 3, "0 1 2"},
        Case{"700 200", "200 100", "", 2, 1, "0 1 2 3 4 5"},
        Case{"700 200", "200 100", "cellCountMaxPerLine='2'", 2, 1, "0 1 2 3"},
        Case{"500 500", "400 100", "spacing='0 0'", 5, 5, "0 1 2 3 4"}, Case{"500 500", "800 900", "", 1, 1, "0"}}) {
    Open(one.settings, one.view, one.cell);
    Fill(100);
    EXPECT_EQ(list->lineCountPerPage(), one.begun) << one.view;
    EXPECT_EQ(list->lineCountPerPageFit(), one.whole) << one.view;
    EXPECT_EQ(Seen(), one.seen) << one.view << " " << one.settings;
    player.Find("List").DestroyNow();
  }
}

// Wherever a list of 10,000 rows stands, the right ones are in their places.
TEST_F(ScrollListTest, ShowsTheRightItemsEverywhere) {
  Open();
  Fill(10'000);
  ScrollView& view = player.Get<ScrollView>("List");
  const float length = 110 * 10'000 - 10 - 500;
  for (const float at : {0.0f, 30.0f, 109.0f, 110.0f, 250.0f, 5000.0f, 4890.0f, 700'000.0f, length - 700, length - 100,
                         length - 30, length, length - 220, 330.0f, 0.0f}) {
    view.SetPosition(1, 1 - at / length);
    player.Step();
    const int first = static_cast<int>((at + 0.3f) / 110);
    std::string items;
    for (int i = first; i < 10'000 && static_cast<float>(i) * 110 < at + 500 - 0.3f; ++i)
      if (static_cast<float>(i) * 110 + 100 > at + 0.3f) items += (items.empty() ? "" : " ") + std::to_string(i);
    EXPECT_EQ(Seen(), items) << at;
    EXPECT_NEAR(Over(), at - 110 * static_cast<float>(first), 0.3f) << at;
  }
  EXPECT_LE(list->GetVisibleScrollCellsAll().size(), 6u);
}

TEST_F(ScrollListTest, ScrollsSideways) {
  Open("", "500 330", "100 100", "horizontal='true' vertical='false'");  // three cells in a column
  Fill(100, 3);
  EXPECT_EQ(Seen(), "3 4 5 6 7 8 9 10 11 12 13 14 15 16 17");
  const Vec2 at = player.PointOn("List");
  player.Down(at);
  player.Move(at - Vec2{20, 0});
  player.Move(at - Vec2{140, 0});
  EXPECT_EQ(Seen(), "6 7 8 9 10 11 12 13 14 15 16 17 18 19 20");
  player.Up();
  EXPECT_TRUE(list->SetFirstVisibleData(99));
  player.Wait(0.6);
  EXPECT_EQ(Seen(), "87 88 89 90 91 92 93 94 95 96 97 98 99");
}

// Four cells, of which three fit on a line: that one and the last, which is alone.
TEST_F(ScrollListTest, LinesStandWhereTheAlignmentSays) {
  struct Case {
    const char* alignment;
    float first, last;
  };
  for (const auto& [alignment, first, last] :
       {Case{"UpperLeft", 0, 0}, Case{"UpperCenter", 40, 250}, Case{"UpperRight", 80, 500}}) {
    Open(Format("childAlignment='{0}'", alignment), "700 500", "200 100");
    Fill(4);
    const float left = ScreenArea(player.Find("List")).min.x;
    const auto cells = list->GetVisibleScrollCellsAll();
    ASSERT_EQ(cells.size(), 4u);
    EXPECT_NEAR(ScreenArea(cells[0]->Owner()).min.x - left, first, 0.5f) << alignment;
    EXPECT_NEAR(ScreenArea(cells[3]->Owner()).min.x - left, last, 0.5f) << alignment;
    player.Find("List").DestroyNow();
  }
}

TEST_F(ScrollListTest, TakesNewCounts) {
  Open("", "700 500", "200 100");  // three cells on a line
  int applied = 0;
  list->SetEventFunction_ApplyDataCountDone({list.Get(), [&] { ++applied; }});
  list->SetDataCount(10, -1);
  EXPECT_FALSE(list->isDataCountApplied());
  player.Step(3);
  EXPECT_TRUE(list->isDataCountApplied());
  EXPECT_EQ(Seen(), "0 1 2 3 4 5 6 7 8 9");
  EXPECT_FALSE(player.Get<ScrollView>("List").IsEnabled());  // all fit

  Fill(60, 7);
  EXPECT_EQ(Seen(), "6 7 8 9 10 11 12 13 14 15 16 17 18 19 20");
  ScrollTo(250);
  Fill(90, UIScrollContent::c_sameLine);
  EXPECT_EQ(Seen(), "6 7 8 9 10 11 12 13 14 15 16 17 18 19 20");
  Fill(12, UIScrollContent::c_sameLine);
  EXPECT_EQ(Seen(), "0 1 2 3 4 5 6 7 8 9 10 11");
  Fill(0);
  EXPECT_EQ(Seen(), "");
  EXPECT_EQ(applied, 5);
}

TEST_F(ScrollListTest, CanBeReversedOrBeginAtItsEnd) {
  struct Case {
    const char* settings;
    int count, first;
    const char* seen;
    float over;
  };
  for (const Case& one :
       {Case{"isDataInversed='true'", 20, 19, "19 18 17 16 15", 0},
        Case{"isDataInversed='true'", 20, -1, "4 3 2 1 0", 40}, Case{"isChatScroll='true'", 2, 0, "-2 -1 0 1", 0},
        Case{"isChatScroll='true'", 4, 0, "0 1 2 3", 0}, Case{"isChatScroll='true'", 30, 0, "25 26 27 28 29", 40},
        Case{"isChatScroll='true'", 30, 7, "7 8 9 10 11", 0}, Case{"isLastPageFit='true'", 30, 29, "26 27 28 29", 0}}) {
    Open(one.settings);
    Fill(one.count, one.first);
    EXPECT_EQ(Seen(), one.seen) << one.settings << " " << one.count;
    EXPECT_NEAR(Over(), one.over, 0.1f) << one.settings << " " << one.count;
    player.Find("List").DestroyNow();
  }
}

TEST_F(ScrollListTest, FindsTheCellOfAnItem) {
  const auto item = [](const UIScrollCell* cell) {
    return cell ? cell->Owner().FindInChildren<Text>()->GetText() : "none";
  };
  for (const char* order : {"false", "true"}) {
    Open(std::string("isDataInversed='") + order + "'", "700 500", "200 100");
    Fill(60, 30);
    EXPECT_EQ(item(list->GetScrollCell(31, eOutOfView::LeaveThere)), "31") << order;
    EXPECT_EQ(item(list->GetScrollCell(3, eOutOfView::LeaveThere)), "none") << order;
    EXPECT_EQ(item(list->GetScrollCell(60, eOutOfView::ScrollThere)), "none") << order;
    EXPECT_EQ(item(list->GetScrollCell(3, eOutOfView::ScrollThere)), "none") << order;
    player.Wait(0.6);
    EXPECT_EQ(item(list->GetScrollCell(3, eOutOfView::LeaveThere)), "3") << order;
    player.Find("List").DestroyNow();
  }
  Open();
  Fill(20);
  ScrollTo(70);  // of the sixth, ten are seen
  EXPECT_EQ(item(list->GetScrollCell(5, eOutOfView::LeaveThere)), "5");
  EXPECT_EQ(item(list->GetVisibleScrollCell(2)), "2");
  EXPECT_EQ(list->GetVisibleScrollCell(6), nullptr);
  EXPECT_EQ(item(list->GetVisibleScrollCell([&](UIScrollCell& cell) { return item(&cell) == "4"; })), "4");
  Fill(2);
  int all = 0, shown = 0;
  list->IterateCells([&](UIScrollCell&) { ++all; }, eInactive::Include);
  list->IterateCells([&](UIScrollCell&) { ++shown; }, eInactive::Skip);
  EXPECT_EQ(all, 6);
  EXPECT_EQ(shown, 2);
}

TEST_F(ScrollListTest, GlidesToAnItem) {
  Open();
  Fill(100);
  EXPECT_FALSE(list->SetFirstVisibleData(0));
  stops.clear();
  Time::SetScale(0);
  EXPECT_TRUE(list->SetFirstVisibleData(50));
  EXPECT_EQ(Destination(), 50);
  player.Wait(0.25);
  EXPECT_GT(list->dataStartIndex(), 15);
  EXPECT_LT(list->dataStartIndex(), 35);
  EXPECT_THAT(stops, ElementsAre());
  player.Wait(0.3);
  EXPECT_EQ(Seen(), "50 51 52 53 54");
  EXPECT_THAT(stops, ElementsAre(50));

  EXPECT_TRUE(list->SetCenterVisibleData(20));
  player.Wait(0.6);
  EXPECT_EQ(Seen(), "18 19 20 21 22");
  EXPECT_TRUE(list->SetFirstVisibleData(98));
  player.Wait(0.6);
  EXPECT_EQ(Seen(), "95 96 97 98 99");
  EXPECT_FALSE(list->SetCenterVisibleData(99));

  // Stopped half-way, it stays there.
  EXPECT_TRUE(list->SetFirstVisibleData(0));
  player.Wait(0.25);
  player.Press("List");
  const int line = list->dataStartIndex();
  EXPECT_GT(line, 10);
  player.Wait(0.5);
  EXPECT_EQ(list->dataStartIndex(), line);
  EXPECT_EQ(Destination(), line);
}

TEST_F(ScrollListTest, NobodyElseMovesItFarWhileItGlides) {
  Open();
  Fill(100);
  int last = 0;
  list->SetEventFunction([&](UIScrollCell&, int idxData) { last = std::max(last, idxData); });
  list->SetFirstVisibleData(4);
  player.Wait(0.1);
  ScrollTo(5000);
  player.Wait(0.5);
  EXPECT_EQ(list->dataStartIndex(), 4);
  EXPECT_EQ(last, 9);  // not for a moment
}

TEST_F(ScrollListTest, ArrowsMoveByALineOrAPage) {
  const auto press = [&](const char* arrow) {
    player.Press(arrow);
    player.Wait(0.6);
    return list->dataStartIndex();
  };
  Open();
  Fill(3);
  EXPECT_EQ(Arrows(), "");
  Fill(7);
  EXPECT_EQ(Arrows(), ">");
  EXPECT_EQ(press("Next"), 1);
  EXPECT_EQ(Arrows(), "<>");
  ScrollTo(140);
  EXPECT_EQ(press("Prev"), 1);  // the beginning of the line that was cut
  EXPECT_EQ(press("Next"), 2);
  EXPECT_EQ(Arrows(), "<>");  // the last line isn't whole yet
  EXPECT_EQ(press("Next"), 2);
  EXPECT_EQ(Arrows(), "<");
  player.Find("List").DestroyNow();

  Open("pageScrollByArrowButton='true'");
  Fill(100);
  EXPECT_EQ(press("Next"), 4);
  EXPECT_EQ(press("Next"), 8);
  EXPECT_EQ(press("Prev"), 4);
}

// Each row: from which line, how far the finger moves from where it came down, and where the list comes to rest.
TEST_F(ScrollListTest, ComesToRestAtALine) {
  constexpr const char *c_line = "isScrollStopFit='true'",
                       *c_page = "isScrollStopFit='true' isScrollOnePageByOneDrag='true'";
  struct Case {
    const char* settings;
    int from;
    std::vector<float> moves;  // the first 20 only tell that it is a drag
    int to;
    float over = 0;
  };
  for (const Case& one :
       {Case{c_line, 8, {20, 60}, 9}, Case{c_line, 8, {-20, -60}, 7}, Case{c_line, 8, {20, 80, 60}, 8},
        Case{c_line, 8, {20, 370}, 12}, Case{c_line, 0, {-20, -60}, 0}, Case{c_page, 8, {20, 60}, 12},
        Case{c_page, 8, {-20, -160}, 4}, Case{c_page, 8, {20, 80, 60}, 8}, Case{c_page, 93, {20, 40}, 95, 40}}) {
    Open(one.settings);
    Fill(100, one.from);
    const Vec2 at = player.PointOn("List");
    player.Down(at);
    for (const float& move : one.moves)
      if (&move != &one.moves.back()) player.Move(at + Vec2{0, move});
    player.app.GetInput().Release(0, at + Vec2{0, one.moves.back()});
    player.Wait(0.6);
    EXPECT_EQ(list->dataStartIndex(), one.to) << one.settings << " from " << one.from << " by " << one.moves.back();
    EXPECT_NEAR(Over(), one.over, 0.1f);
    player.Find("List").DestroyNow();
  }
}

TEST_F(ScrollListTest, ComesToRestAlsoWhenItIsHiddenOnItsWay) {
  Open("isScrollStopFit='true'");
  Fill(100);
  SceneObject& view = player.Find("List");
  const auto hideAndShow = [&] {
    view.SetActive(false);
    player.Step();
    view.SetActive(true);
    player.Wait(0.6);
  };
  list->SetFirstVisibleData(4);
  player.Wait(0.3);
  hideAndShow();
  EXPECT_NEAR(Over(), 0, 0.1f);
  ScrollTo(109);  // nearly there
  hideAndShow();
  EXPECT_NEAR(Over(), 0, 0.1f);
}

TEST_F(ScrollListTest, TheWheelGoesFromLineToLineWhereItRestsAtThem) {
  Open("isScrollStopFit='true'");
  Fill(100, 8);
  for (const auto& [steps, line] : {std::pair(-1.0f, 9), {-1.0f, 10}, {1.0f, 9}}) {
    player.Wheel("List", {0, steps});
    player.Wait(0.6);
    EXPECT_EQ(list->dataStartIndex(), line);
    EXPECT_NEAR(Over(), 0, 0.1f);
  }
}

TEST_F(ScrollListTest, ArrowsRestWhileItGlides) {
  Open();
  Fill(100);
  player.DragBy("List", {0, 200});
  ASSERT_NE(player.Get<ScrollView>("List").Velocity(), Vec2());
  player.Get<Button>("Next").onClick.Raise();
  EXPECT_EQ(Destination(), list->dataStartIndex());
}

// Fractions of a unit get lost on the way to a line, and a finger may leave off right before it.
TEST_F(ScrollListTest, RestsAtALineAlsoWhenAHairIsMissing) {
  Open("isScrollStopFit='true'");
  Fill(100);
  for (const float pos : {109.8f, 108.5f}) {
    ScrollTo(pos);
    EXPECT_EQ(list->dataStartIndex(), 1);
    EXPECT_EQ(Destination(), 1);
    if (pos > 109.5f) EXPECT_EQ(Item(*list->GetVisibleScrollCell(0)), "1") << "nothing of the one before can be seen";
    player.Find("List").GetTransform().SetSize({500, pos * 3});
    player.Step(3);
    EXPECT_EQ(list->dataStartIndex(), 1) << "also in another view";
  }
}

TEST_F(ScrollListTest, FollowsTheSizeOfItsView) {
  Open();
  Fill(100, 10);
  player.Find("List").GetTransform().SetSize({840, 250});
  player.Step(3);
  EXPECT_EQ(Seen(), "10 11 12 13 14 15");
  EXPECT_EQ(list->lineCountPerPage(), 3);

  // A short one follows, too, from where it fits and back.
  Fill(5);
  for (const auto& [size, seen] :
       {std::pair{Vec2{500, 600}, "0 1 2 3 4"}, {{500, 205}, "0 1"}, {{900, 400}, "0 1 2 3 4"}, {{500, 205}, "0 1"}}) {
    player.Find("List").GetTransform().SetSize(size);
    player.Step(3);
    EXPECT_EQ(Seen(), seen);
    EXPECT_EQ(player.Get<ScrollView>("List").IsEnabled(), size.y < 300);
  }
}

// What somebody has picked up, or what is being stamped, goes on. Rows of three, then of two, four, three and one.
TEST_F(ScrollListTest, CellsKeepTheirItemsWhenTheViewGetsAnotherSize) {
  for (const int first : {0, 31, 99}) {
    Open("", "700 500", "200 100");
    Fill(100, first);
    for (const auto& [size, count] :
         {std::pair{Vec2{480, 500}, 10u}, {{900, 300}, 12u}, {{700, 700}, 21u}, {{300, 250}, 3u}}) {
      std::map<std::string, const UIScrollCell*> before;
      for (const UIScrollCell* cell : SeenCells()) before[Item(*cell)] = cell;
      player.Find("List").GetTransform().SetSize(size);
      player.Step(3);
      size_t stayed = 0;
      for (const UIScrollCell* cell : SeenCells())
        if (const auto old = before.find(Item(*cell)); old != before.end()) {
          EXPECT_EQ(old->second, cell) << old->first << " at " << size.x;
          ++stayed;
        }
      EXPECT_GE(stayed, std::min<size_t>(count, before.size()) - 3) << Seen();
    }
    player.Find("List").DestroyNow();
  }
}

TEST_F(ScrollListTest, StaysAtItsEndWhenTheViewGetsAnotherSize) {
  struct Case {
    int count, first;
    const char *low, *high;
  };
  for (const auto& [count, first, low, high] :
       {Case{100, 99, "98 99", "95 96 97 98 99"}, Case{4, 3, "2 3", "0 1 2 3"}, Case{4, 0, "0 1", "0 1 2 3"}}) {
    Open("", "500 205");
    Fill(count, first);
    for (int i = 0; i < 2; ++i) {
      EXPECT_EQ(Seen(), low);
      player.Find("List").GetTransform().SetSize({500, 500});
      player.Step(3);
      EXPECT_EQ(Seen(), high);
      player.Find("List").GetTransform().SetSize({500, 205});
      player.Step(3);
    }
    player.Find("List").DestroyNow();
  }
}

TEST_F(ScrollListTest, ACopyOfAReadyListIsReadyOnce) {
  Open();
  Fill(100);
  player.Find("List").Clone(player.Find("List").Parent()).SetName("Copy");
  player.Step(3);
  list = player.Find("Copy/Content").Get<UIScrollContent>();
  EXPECT_EQ(list->Owner().ChildCount(), player.Find("List/Content").ChildCount());
  list->SetDataCount(3, 0);
  EXPECT_EQ(list->GetVisibleScrollCellsAll().size(), 3u);
  EXPECT_EQ(player.Find("List/Content").Get<UIScrollContent>()->GetVisibleScrollCellsAll().size(), 6u);
}

TEST_F(ScrollListTest, ItsTouchesAreLockedWithTheWindows) {
  Open();
  Fill(100);
  BehaviourEx& holder = SceneObject::Create("holder").Add<BehaviourEx>();
  UIManager::SetEnableTouchUI(holder, false);
  EXPECT_FALSE(player.CanPress("List"));
  list->SetEnableTouch(true);
  EXPECT_FALSE(player.CanPress("List"));
  list->SetEnableTouch(false);
  UIManager::SetEnableTouchUI(holder, true);
  EXPECT_FALSE(player.CanPress("List"));
  list->SetEnableTouch(true);
  EXPECT_TRUE(player.CanPress("List"));
}

TEST_F(ScrollListTest, TheBarFadesAway) {
  Open();
  Fill(100);
  const CanvasGroup& bars = player.Get<CanvasGroup>("Bars");
  player.Wait(0.6);
  EXPECT_EQ(bars.Alpha(), 0);
  ScrollTo(300);
  player.Wait(0.2);
  EXPECT_EQ(bars.Alpha(), 1);
  player.Wait(0.2);
  EXPECT_GT(bars.Alpha(), 0);
  EXPECT_LT(bars.Alpha(), 1);
  player.Wait(0.2);
  EXPECT_EQ(bars.Alpha(), 0);
  Fill(3);
  EXPECT_EQ(bars.Alpha(), 0) << "there is nothing to scroll";
}

TEST_F(ScrollListTest, CanBeHeard) {
  Open();
  Fill(100);
  player.Heard();
  player.DragBy("List", {0, 60});
  EXPECT_EQ(player.Heard(), "click");
  list->SetFirstVisibleData(30);
  EXPECT_EQ(player.Heard(), "click");
}

TEST_F(ScrollListTest, TellsWheneverItIsShown) {
  Open();
  int shown = 0;
  list->SetEventFunction({}, {}, {list.Get(), [&] { list->SetDataCount(10 * ++shown, 0); }});
  player.Step(3);
  EXPECT_EQ(list->dataCount(), 10);
  player.Find("List").SetActive(false);
  player.Step(3);
  list->Owner().Parent()->Parent()->SetActive(true);
  player.Step(3);
  EXPECT_EQ(list->dataCount(), 20);
}

TEST_F(ScrollListTest, WithoutAViewOrACellItIsHidden) {
  player.Place("<UIScrollContent name='NoView'><UIScrollCell as='m_templateCell'/></UIScrollContent>");
  player.Place("<ScrollView name='View'><UIScrollContent name='NoCell' scrollRect='@View'/></ScrollView>");
  EXPECT_FALSE(player.Sees("NoView"));
  EXPECT_FALSE(player.Sees("NoCell"));
}

TEST_F(ScrollListTest, APictureMaskGivesWayToStraightEdges) {
  player.Place(R"(<ScrollView name="List" rect="center 0 0 500 500"><PictureMask name="Port" rect="fill"><add.Image/>
      <UIScrollContent as="m_content" scrollRect="@List"><UIScrollCell as="m_templateCell" rect="fill"/></UIScrollContent>
    </PictureMask></ScrollView>)");
  player.Step(3);
  EXPECT_FALSE(player.Find("Port").Get<PictureMask>());
  EXPECT_TRUE(player.Find("Port").Get<RectMask>());
  EXPECT_EQ(player.Get<Image>("Port").GetColor().a, 0);
}

// The list that windows are made with: its arrows and its bar can be reached, and a row between them.
TEST_F(ScrollListTest, TheGamesOwnListsCanBeUsed) {
  for (const char* kind : {"list", "list-side"}) {
    player.Place(std::string("<ScrollView use='widget/") + kind + R"(' rect="center 0 0 560 400"><Set at="Content">
        <UIScrollCellText as="templateCell" use="widget/list-row" rect="top-left 0 0 300 64"/></Set></ScrollView>)");
    list = player.Find("Content").Get<UIScrollContent>();
    list->SetEventFunction([](UIScrollCell& cell, int idxData) {
      cell.Owner().SetName("Row" + std::to_string(idxData));
      static_cast<UIScrollCellText&>(cell).SetData(std::to_string(idxData));
    });
    Fill(200);
    EXPECT_FALSE(player.Sees("Prev")) << kind;
    EXPECT_TRUE(player.CanPress("Row2")) << kind;
    player.Press("Next");
    player.Wait(0.6);
    EXPECT_EQ(list->dataStartIndex(), 1) << kind;
    player.Press("Prev");
    player.Wait(0.6);
    EXPECT_EQ(list->dataStartIndex(), 0) << kind;
    player.DragBy("Handle", {2000, -2000});
    EXPECT_EQ(list->GetVisibleScrollCellsAll().back()->Owner().Name(), "Row199") << kind;
    player.Find("List").DestroyNow();
  }
}

// Rows that scroll sideways, in a list that scrolls up and down.
TEST_F(ScrollListTest, AListInsideAList) {
  player.Place(R"(<ScrollView name="Outer" rect="center 0 0 400 300"><add.Image/><RectMask rect="fill">
      <UIScrollContent as="m_content" name="Rows" scrollRect="@Outer">
        <UIScrollCell as="m_templateCell" name="Row" rect="top-left 0 0 400 100">
          <ScrollView name="Inner" rect="fill" horizontal="true" vertical="false"><add.Image/><RectMask rect="fill">
            <UIScrollContent as="m_content" scrollRect="@Inner">
              <UIScrollCell as="m_templateCell" rect="top-left 0 0 100 100"/></UIScrollContent></RectMask></ScrollView>
        </UIScrollCell></UIScrollContent></RectMask></ScrollView>)");
  std::vector<Ref<UIScrollContent>> rows;
  list = player.Find("Rows").Get<UIScrollContent>();
  list->SetEventFunction([&](UIScrollCell& cell, int idxData) {
    cell.Owner().SetName("Row" + std::to_string(idxData));
    UIScrollContent& row = *cell.Owner().FindInChildren<UIScrollContent>(eInactive::Include);
    if (row.dataCount() == 0) row.SetDataCount(20, 0);
  });
  Fill(10);
  player.Step(3);
  const auto first = [&] { return player.Find("Row1").FindInChildren<UIScrollContent>()->dataStartIndex(); };
  player.DragBy("Row1", {-240, 0});
  EXPECT_GE(first(), 2);
  EXPECT_EQ(list->dataStartIndex(), 0);
  player.DragBy("Row1", {0, 60});
  EXPECT_GT(list->scrollCellOver(), 30);
}

namespace {
class TextLinesTest : public testing::Test {
 protected:
  TextLinesTest() {
    player.Place(R"(<ScrollView name="List" rect="fill 100 100 100 100"><RectMask rect="fill">
      <UIScrollContent as="m_content" name="Lines" scrollRect="@List" rect="fill">
        <UIScrollCellText as="templateCell" rect="top-fill 0 0 0 28"><Text as="uiText" rect="fill"/></UIScrollCellText>
      </UIScrollContent></RectMask></ScrollView>)");
    list = player.Get<UIScrollContent>("Lines");
  }
  void Turn(Vec2 screen) {
    player.SetScreen(screen);
    player.Step(5);
  }
  const Text& FirstLine() const { return *list->GetVisibleScrollCell(0)->Owner().FindChild("Text")->Get<Text>(); }

  GamePlayer player;
  Ref<UIScrollContent> list;
};
}  // namespace

TEST_F(TextLinesTest, TakeAllTheRoomOfAListThatIsHeldUpright) {
  std::string text;
  for (int i = 0; i < 200; ++i) text += "sail ";
  UITextLines::Show(list, text, 400, 20);
  std::vector<int> counts;
  for (const Vec2 screen : {Vec2{720, 1280}, {1280, 720}, {720, 1280}}) {
    Turn(screen);
    counts.push_back(list->dataCount());
    EXPECT_LT(FirstLine().PreferredSize(0), FirstLine().GetTransform().Size().x);
  }
  EXPECT_EQ(counts[0], counts[2]);
  EXPECT_NEAR(counts[1] * 400.0 / 1080, counts[0], 1);
  UITextLines::Show(list, "", 400, 20);
  player.Step();
  EXPECT_EQ(list->dataCount(), 0);
}

TEST_F(TextLinesTest, KeepWhatIsReadWhenTheScreenIsTurned) {
  std::string text;
  for (int i = 1000; i < 3000; ++i) text += std::to_string(i) + " ";
  Turn({1280, 720});
  UITextLines::Show(list, text, 400, 20);
  player.Step(5);
  const auto firstWord = [&] { return std::stoi(FirstLine().GetText()); };
  EXPECT_EQ(firstWord(), 1000);
  list->SetDataCount(list->dataCount(), 100);
  player.Step();
  const int read = firstWord();
  for (int i = 0; i < 5; ++i) {
    Turn({720, 1280});
    EXPECT_LE(firstWord(), read);
    EXPECT_GT(firstWord(), read - 25) << "less than a line";
    Turn({1280, 720});
    EXPECT_EQ(firstWord(), read);
  }
  list->SetDataCount(list->dataCount(), list->dataCount() - 1);
  Turn({720, 1280});
  EXPECT_TRUE(list->IsAtEnd());
}
