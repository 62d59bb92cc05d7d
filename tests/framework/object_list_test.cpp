/*
 * Builds lists from small scene descriptions and checks how many objects each makes from its
 * template, what they are called and where they stand. Numbered gives each kind of list the same
 * hook, which writes into a star the index it was created with. Names prints the tree of active
 * objects and Numbers the stars in the order in which the list hands them out, so a test can
 * compare a whole list with one string.
 */
#include <gtest/gtest.h>

#include <cmath>

#include "framework/controls/ToggleEx.h"
#include "framework/controls/UIFoldOut.h"
#include "framework/lists/UIFixedList.h"
#include "framework/lists/UIGridList.h"
#include "platform/draw/Image.h"
#include "platform/ui/LayoutGroup.h"
#include "support/Player.h"

namespace {
class Star : public BehaviourEx {
 public:
  // Stays -1 unless a list has created the star and called its hook.
  int number = -1;
  SCENE_FIELDS(BehaviourEx)
};

// Each kind of list numbers its stars.
template <class List>
class Numbered : public UIListOf<Star, List> {
 protected:
  void onCreateObject(int i, Star& star) override { star.number = i; }
};
class StarRow : public Numbered<UIFixedListBase> {
  SCENE_FIELDS(UIFixedListBase)
};
class StarGrid : public Numbered<UIFixedGridObjectListBase> {
  SCENE_FIELDS(UIFixedGridObjectListBase)
};
class StarHeap : public Numbered<UIFlexibleListBase> {
  SCENE_FIELDS(UIFlexibleListBase)
};
class StarFold : public Numbered<UIFoldOutBase> {
  SCENE_FIELDS(UIFoldOutBase)
};
class StarRows : public Numbered<UIGridComponentListBase> {
  SCENE_FIELDS(UIGridComponentListBase)
};
// A list whose objects are lists themselves, so creating and copying have to work at two levels.
class Sky : public UIFixedList<StarRow> {
  SCENE_FIELDS(UIFixedListBase)
};

REGISTER_SCENE_CLASS(Star)
REGISTER_SCENE_CLASS(StarRow)
REGISTER_SCENE_CLASS(StarGrid)
REGISTER_SCENE_CLASS(StarHeap)
REGISTER_SCENE_CLASS(StarFold)
REGISTER_SCENE_CLASS(StarRows)
REGISTER_SCENE_CLASS(Sky)

class ObjectListTest : public testing::Test {
 protected:
  template <class List>
  List& Open(const std::string& element, const std::string& inside = "") {
    // The element may bring attributes with it, so the closing tag takes only the part before the
    // first space. The template is 40 by 30, and the positions expected below follow from that.
    return *player
                .Place("<" + element + " name='List' rect='center 0 0 400 300'>" + inside +
                       "<Star as='m_template' name='Star' rect='center 0 0 40 30'/></" +
                       element.substr(0, element.find(' ')) + ">")
                .Get<List>();
  }
  // "Line0: Star_0 Star_1, Line1: …" of what is shown.
  static std::string Names(const SceneObject& parent) {
    std::string names;
    for (size_t i = 0; i < parent.ChildCount(); ++i) {
      const SceneObject& child = parent.Child(i);
      if (!child.IsActiveSelf()) continue;
      names += (names.empty() ? "" : " ") + child.Name();
      // An object with children gets brackets even when none of them is active. Only one without
      // children stands bare.
      if (child.ChildCount() > 0) names += "(" + Names(child) + ")";
    }
    return names;
  }
  template <class List>
  static std::string Numbers(List& list) {
    std::string numbers;
    // The digits are joined without separators, which is clear only for numbers below ten.
    for (int i = 0; i < list.Count(); ++i) numbers += std::to_string(list.GetObject(i)->number);
    return numbers;
  }

  Player player;
};
}  // namespace

TEST_F(ObjectListTest, AFixedListBeginsWithItsTemplate) {
  auto& row = Open<StarRow>("StarRow count='3' layoutGroup='@List' HorizontalGroup.spacing='10'");
  EXPECT_EQ(Names(row.Owner()), "Star_0 Star_1 Star_2");
  EXPECT_EQ(Numbers(row), "012");
  EXPECT_EQ(row.GetObject(3), nullptr);
  // The third star's middle is two widths with their spacing and half a width from the left: 2 *
  // (40 + 10) + 20.
  EXPECT_EQ(row.lastObj()->GetTransform().AnchoredPosition().x, 120);
  EXPECT_TRUE(row.Get<LayoutGroup>()->IsEnabled());
  player.Step(3);
  EXPECT_TRUE(row.isLayoutInitCheckDone());
  EXPECT_FALSE(row.Get<LayoutGroup>()->IsEnabled());  // from now on they can be moved

  // With a count of 0 the template is hidden too.
  EXPECT_EQ(Names(Open<StarRow>("StarRow count='0'").Owner()), "");
  // Without isAutoGen the template stands there under its own name until CreateObjects is called.
  // The second call adds nothing.
  auto& late = Open<StarRow>("StarRow count='2' isAutoGen='false'");
  EXPECT_EQ(Names(late.Owner()), "Star");
  late.CreateObjects();
  late.CreateObjects();
  EXPECT_EQ(Names(late.Owner()), "Star_0 Star_1");
}

TEST_F(ObjectListTest, CopiesOfAListHaveTheirOwnStars) {
  Sky& sky = *player
                  .Place(R"(<Sky count="2" rect="fill"><StarRow as="m_template" name="Row" count="3" rect="fill">
                             <Star as="m_template" name="Star" rect="fill"/></StarRow></Sky>)")
                  .Get<Sky>();
  EXPECT_EQ(Names(sky.Owner()), "Row_0(Star_0 Star_1 Star_2) Row_1(Star_0 Star_1 Star_2)");
  // Equal names do not prove a good copy, because its lists could still point at the stars of the
  // first. The parents checked below rule that out.
  Sky& other = *sky.Owner().Clone(sky.Owner().Parent()).Get<Sky>();
  EXPECT_EQ(Names(other.Owner()), Names(sky.Owner()));
  for (Sky* one : {&sky, &other})
    for (int i = 0; i < 2; ++i) {
      StarRow& row = *one->GetObject(i);
      EXPECT_EQ(Numbers(row), "012");
      EXPECT_EQ(row.GetObject(1)->Owner().Parent(), &row.Owner());
      EXPECT_EQ(row.Owner().Parent(), &one->Owner());
    }
}

TEST_F(ObjectListTest, StarsThatStandThereAlreadyAreFound) {
  StarRow& row = *player.Place("<StarRow><Star/><Object><Star active='false'/></Object></StarRow>").Get<StarRow>();
  EXPECT_EQ(row.Count(), 0);
  // The list does not know of stars that it has not made until this searches for them. It also
  // finds those deeper down and those that are inactive.
  row.ValidateObjectList();
  EXPECT_EQ(row.Count(), 2);
}

TEST_F(ObjectListTest, AFixedGridCountsByColumnsOrRows) {
  auto& columns = Open<StarGrid>("StarGrid countX='3' countY='2' spacing='10 20'");
  EXPECT_EQ(Names(columns.Owner()),
            "MainLayoutGroup(SubLayoutGroup0(Cell1_0 Cell2_1) SubLayoutGroup1(Cell1_0 Cell2_1) "
            "SubLayoutGroup2(Cell1_0 Cell2_1))");
  // Each column is a group of its own and counts from 0, so three columns of two give 01 three
  // times.
  EXPECT_EQ(Numbers(columns), "010101");
  const auto at = [](StarGrid& grid, int index) {
    const auto corners = grid.GetObject(index)->GetTransform().WorldCorners();
    // The middle of two opposite corners, seen from the grid. Rounding removes small errors, so
    // the result can be compared exactly.
    const Vec3 middle = grid.GetTransform().PointFromWorld((corners[0] + corners[2]) * 0.5f);
    return Vec2{std::round(middle.x), std::round(middle.y)};
  };
  // Stars and spacing make steps of 50 both ways. By columns of two, index 3 is the second star of
  // the middle column, and index 4 the first of the last.
  EXPECT_EQ(at(columns, 3), (Vec2{0, -25}));
  EXPECT_EQ(at(columns, 4), (Vec2{50, 25}));

  auto& rows = Open<StarGrid>("StarGrid majorOrder='RowMajorOrder' countX='3' countY='2' spacing='10 20'");
  EXPECT_EQ(Numbers(rows), "012012");
  // By rows of three the same index is the first star of the second row.
  EXPECT_EQ(at(rows, 3), (Vec2{-50, -25}));
  EXPECT_EQ(Numbers(*rows.Owner().Clone(rows.Owner().Parent()).Get<StarGrid>()), "012012");
  EXPECT_EQ(Open<StarGrid>("StarGrid countX='0'").Count(), 0);
}

TEST_F(ObjectListTest, AFlexibleListMakesWhatIsMissing) {
  auto& heap = Open<StarHeap>("StarHeap", "<Star name='First'/><Star name='Second'/>");
  EXPECT_EQ(heap.TotalCount(), 2);
  // Asking for index 4 makes every star up to it, so 2, 3 and 4 follow the two that were there. A
  // negative index gives null and makes nothing.
  EXPECT_EQ(heap.GetObject(4)->Owner().Name(), "Star_4");
  EXPECT_EQ(heap.GetObject(-1), nullptr);
  EXPECT_EQ(Names(heap.Owner()), "First Second Star_2 Star_3 Star_4");
  EXPECT_EQ(heap.SetActiveObjectCount(1), 1);
  EXPECT_EQ(Names(heap.Owner()), "First");
  // The stars beyond a count are hidden and not destroyed. Five exist already, so only one is made
  // for six.
  EXPECT_EQ(heap.SetActiveObjectCount(6), 6);
  EXPECT_EQ(heap.TotalCount(), 6);
  EXPECT_EQ(heap.SetActiveObjectCount(0), 0);
  EXPECT_EQ(Names(heap.Owner()), "");

  StarHeap& bare = *player.Place("<StarHeap><Star/></StarHeap>").Get<StarHeap>();
  // Without a template no star can be made, so the result is the number that could really be
  // shown.
  EXPECT_EQ(bare.SetActiveObjectCount(3), 1);
  EXPECT_EQ(bare.GetObject(1), nullptr);
}

TEST_F(ObjectListTest, AFoldOutOpensWhenThereIsSomethingInIt) {
  StarFold& fold = *player
                        .Place(R"(<StarFold rect="center 0 0 300 300">
      <ToggleEx as="m_toggleExpand" name="Heading" rect="top 0 0 300 48" onValueChanged="OnClickFoldOut"><add.Image/></ToggleEx>
      <Object as="m_cellParent" name="Inside" rect="fill 0 0 48 0"><Star as="m_template" name="Star"/></Object></StarFold>)")
                        .Get<StarFold>();
  int told = 0;
  fold.m_onClickFoldOut.Add(&fold, [&] { ++told; });
  // The listener is told once although the fold stays shut. Only the press opens it, and that
  // tells the listener again.
  fold.SetExpandToggle(fold.SetActiveObjectCount(2));
  EXPECT_FALSE(player.Sees("Inside"));
  EXPECT_EQ(told, 1);
  player.Press("Heading");
  EXPECT_TRUE(player.Sees("Inside/Star_1"));
  EXPECT_EQ(told, 2);
  fold.SetExpandToggle(fold.SetActiveObjectCount(0));
  EXPECT_FALSE(player.Sees("Inside"));
  // With nothing inside, the heading cannot be pressed, so an empty fold does not open.
  EXPECT_FALSE(player.CanPress("Heading"));
}

TEST_F(ObjectListTest, RowsShareOutTheStars) {
  struct Case {
    const char* settings;
    const char* names;
  };
  // A fixed column count fills lines of two. Otherwise the number of lines is fixed, each gets the
  // whole quotient and the last takes the rest: 10 in 3 lines make 3, 3 and 4. One star in two
  // lines leaves Line0 empty, since 1 / 2 is 0.
  for (const Case& one :
       {Case{"totalCount='5' constraint='FixedColumnCount'", "Line0(Star_0 Star_1) Line1(Star_2 Star_3) Line2(Star_4)"},
        Case{"totalCount='5'", "Line0(Star_0 Star_1) Line1(Star_2 Star_3 Star_4)"},
        Case{"totalCount='10' constraintCount='3'",
             "Line0(Star_0 Star_1 Star_2) Line1(Star_3 Star_4 Star_5) Line2(Star_6 Star_7 Star_8 Star_9)"},
        Case{"totalCount='1'", "Line0 Line1(Star_0)"}}) {
    auto& rows = Open<StarRows>(std::string("StarRows ") + one.settings);
    EXPECT_EQ(Names(rows.Owner()), std::string("VerticalLayourGroup(") + one.names + ")");
    // Asking for more than there are gives what there is, 1 in the last case.
    EXPECT_EQ(rows.SetActiveCount(3), std::min(rows.TotalCount(), 3));
    EXPECT_EQ(rows.ActiveCount(), std::min(rows.TotalCount(), 3));
  }
  // With no lines to share among, nothing is made.
  EXPECT_EQ(Open<StarRows>("StarRows totalCount='5' constraintCount='0'").CreateComponents(), 0);
}

TEST_F(ObjectListTest, RowsAreSharedOutAnewWhenTheirListIsTurned) {
  // The list starts wider than high, so its 7 stars go into two lines, 7 / 2 = 3 and the remaining
  // 4. When it is higher than wide, uprightCount sets two stars to a line instead.
  auto& rows = Open<StarRows>("StarRows totalCount='7' uprightCount='2'");
  const std::string wide = "VerticalLayourGroup(Line0(Star_0 Star_1 Star_2) Line1(Star_3 Star_4 Star_5 Star_6))";
  EXPECT_EQ(Names(rows.Owner()), wide);
  const std::string upright =
      "VerticalLayourGroup(Line0(Star_0 Star_1) Line1(Star_2 Star_3) Line2(Star_4 Star_5) Line3(Star_6))";
  // Turned upright and back again, to show that the first arrangement returns with no line left
  // over.
  for (const auto& [size, names] : {std::pair(Vec2{300, 400}, upright), std::pair(Vec2{400, 300}, wide)}) {
    rows.GetTransform().SetSizeDelta(size);
    // The new size is set at once, but the stars are expected in their new lines only after a
    // frame.
    player.Step();
    EXPECT_EQ(Names(rows.Owner()), names);
  }
}
