#include <gtest/gtest.h>

#include <cmath>
#include <random>

#include "platform/draw/Graphic.h"
#include "platform/ui/LayoutGroup.h"
#include "support/Player.h"

namespace {
// Where the children of an object are: x and y from its upper left corner, width × height.
std::string PlacesIn(const SceneObject& object) {
  const Rect frame = object.GetTransform().LocalRect();
  std::string places;
  for (size_t i = 0; i < object.ChildCount(); ++i) {
    const Transform& child = object.Child(i).GetTransform();
    if (!object.Child(i).IsActiveSelf() || !child.IsRect()) continue;
    const Vec2 at = child.LocalPosition().XY();
    const float numbers[] = {at.x + child.LocalRect().min.x - frame.min.x, frame.max.y - at.y - child.LocalRect().max.y,
                             child.Size().x, child.Size().y};
    for (const float number : numbers) places += std::to_string(std::lround(number + 0.01f)) + " ";  // halves go up
    places.back() = ';';
  }
  return places;
}

// A text that breaks into as many lines of 10 units as its width makes necessary.
class Prose : public Graphic {
 public:
  float PreferredSize(int axis) const override {
    ++m_asked;
    return axis == 0 ? m_length : m_length * 10 / GetTransform().Size().x;
  }
  void SetLength(float length) {
    m_length = length;
    Owner().PreferredSizeChanged();
  }
  int Asked() { return std::exchange(m_asked, 0); }

 protected:
  void Build(Mesh&, float) override {}

 private:
  float m_length = 100;
  mutable int m_asked = 0;
  SCENE_FIELDS(Graphic, m_length)
};
REGISTER_SCENE_CLASS(Prose)

class LayoutTest : public testing::Test {
 protected:
  Player player;
};
}  // namespace

TEST_F(LayoutTest, ChildrenStandWhereTheirGroupPutsThem) {
  const std::string a = "<Object rect='center 0 0 30 20'/>", b = "<Object rect='fill 5 5 5 5' pivot='0 1'/>",
                    hidden = "<Object rect='center 0 0 500 500' active='false'/>", plain = "<Object/>";
  const std::string wants = "<LayoutElement rect='center 0 0 1 1' min='20 10' preferred='50 40'/>",
                    greedy = "<LayoutElement rect='center 0 0 1 1' preferred='50 40' flexible='2 2'/>";
  const struct {
    std::string group, children, places;
  } cases[] = {
      // Left alone, children keep their size.
      {"HorizontalGroup spacing='10'", a + hidden + plain + a, "0 0 30 20;40 0 30 20;"},
      {"HorizontalGroup spacing='10'", b + a, "0 0 190 90;200 0 30 20;"},
      {"VerticalGroup spacing='5' padding='3 0 7 0'", a + a, "3 7 30 20;3 32 30 20;"},
      {"VerticalGroup childAlignment='MiddleCenter'", a + a, "85 30 30 20;85 50 30 20;"},
      {"HorizontalGroup childAlignment='LowerRight' padding='0 10 0 10'", a + a, "130 70 30 20;160 70 30 20;"},
      // Too much for the group: it begins before the edge, unless it is aligned there.
      {"VerticalGroup childAlignment='LowerLeft'", a + a + a + a + a + a,
       "0 -20 30 20;0 0 30 20;0 20 30 20;0 40 30 20;0 60 30 20;0 80 30 20;"},
      {"VerticalGroup", a + a + a + a + a + a, "0 0 30 20;0 20 30 20;0 40 30 20;0 60 30 20;0 80 30 20;0 100 30 20;"},
      // Controlled, they get what they prefer, and less when there isn't room.
      {"HorizontalGroup controls='Both'", wants + wants, "0 0 50 40;50 0 50 40;"},
      {"HorizontalGroup controls='Width'", wants + wants, "0 0 50 1;50 0 50 1;"},
      {"VerticalGroup controls='Both' spacing='10'", wants + wants + wants, "0 0 50 27;0 37 50 27;0 73 50 27;"},
      {"VerticalGroup controls='Both'",
       std::string(wants) + wants + wants + wants + wants + wants + wants + wants + wants + wants + wants,
       "0 0 50 10;0 10 50 10;0 20 50 10;0 30 50 10;0 40 50 10;0 50 50 10;0 60 50 10;0 70 50 10;0 80 50 10;0 90 50 10;0 "
       "100 50 10;"},
      // What is left over is shared out.
      {"HorizontalGroup controls='Both' expands='Width'", wants + greedy, "0 0 83 40;83 0 117 100;"},
      {"HorizontalGroup controls='Both'", wants + greedy, "0 0 50 40;50 0 150 100;"},
      {"HorizontalGroup expands='Both' childAlignment='MiddleCenter'", a + a, "35 40 30 20;135 40 30 20;"},
      {"GridGroup cellSize='60 30' spacing='10 5'", a + a + a + a, "0 0 60 30;70 0 60 30;140 0 60 30;0 35 60 30;"},
      {"GridGroup cellSize='60 30' columns='2' childAlignment='LowerCenter'", a + a + a,
       "40 40 60 30;100 40 60 30;40 70 60 30;"},
  };
  for (const auto& one : cases) {
    SceneObject& group = player.Place("<" + one.group + " rect='center 0 0 200 100'>" + one.children + "</" +
                                      one.group.substr(0, one.group.find(' ')) + ">");
    EXPECT_EQ(PlacesIn(group), one.places) << one.group;
    group.DestroyNow();
  }
}

TEST_F(LayoutTest, ARowTurnsIntoAColumnWhenItIsHigherThanWide) {
  player.Place(R"(<Object name="Room" rect="center 0 0 310 100">
    <TurningGroup name="Group" rect="fill" spacing="10" controls="Both" expands="Both">
      <Object rect="fill"/><LayoutElement rect="fill" flexible="2 3"/></TurningGroup></Object>)");
  const SceneObject& group = player.Find("Group");
  EXPECT_EQ(PlacesIn(group), "0 0 100 100;110 0 200 100;");
  player.Find("Room").GetTransform().SetSizeDelta({100, 410});
  player.Step();
  EXPECT_EQ(PlacesIn(group), "0 0 100 100;0 110 100 300;");
}

TEST_F(LayoutTest, AnyChangeIsFollowedInTheSameFrame) {
  SceneObject& group = player.Place(R"(<VerticalGroup rect="center 0 0 200 100">
    <Object name="a" rect="center 0 0 30 20"/><Object name="b" rect="center 0 0 40 10"/>
  </VerticalGroup>)");
  SceneObject& a = player.Find("a");
  const struct {
    std::function<void()> change;
    const char* places;
  } cases[] = {
      {[&] { a.SetAsLastSibling(); }, "0 0 40 10;0 10 30 20;"},
      {[&] { a.GetTransform().SetSize({30, 50}); }, "0 0 40 10;0 10 30 50;"},
      {[&] { player.Find("b").SetActive(false); }, "0 0 30 50;"},
      {[&] { group.Get<VerticalGroup>()->SetChildAlignment(eAlignment::UpperRight); }, "170 0 30 50;"},
      {[&] { group.GetTransform().SetSize({100, 100}); }, "70 0 30 50;"},
      {[&] { a.Clone(&group); }, "70 0 30 50;70 50 30 50;"},
      {[&] { a.DestroyNow(); }, "70 0 30 50;"},
      {[&] {
         group.Get<VerticalGroup>()->SetEnabled(false);
         group.Child(1).GetTransform().SetSize({10, 10});
         group.Get<VerticalGroup>()->SetSpacing(9);
       },
       "80 20 10 10;"},
  };
  for (const auto& one : cases) {
    one.change();
    player.Step();
    EXPECT_EQ(PlacesIn(group), one.places);
  }
}

TEST_F(LayoutTest, SizesGrowFromTheInsideOut) {
  // A panel as high as its rows, and texts that break to the width they get.
  SceneObject& panel = player.Place(R"(<VerticalGroup rect="top-left 0 0 120 1" controls="Both" padding="10 10 10 10"
      spacing="10" ContentFitter.fits="Height">
    <Prose name="story" rect="center 0 0 10 10" length="1000"/>
    <HorizontalGroup name="row" rect="center 0 0 10 10" controls="Both">
      <Prose name="word" rect="center 0 0 10 10" length="40"/><Prose rect="center 0 0 10 10" length="20"/>
    </HorizontalGroup>
  </VerticalGroup>)");
  EXPECT_EQ(PlacesIn(panel), "10 10 100 100;10 120 60 10;");
  EXPECT_EQ(PlacesIn(player.Find("row")), "0 0 40 10;40 0 20 10;");
  EXPECT_EQ(panel.GetTransform().Size(), (Vec2{120, 140}));

  Prose& story = player.Get<Prose>("story");
  Prose& word = player.Get<Prose>("word");
  story.SetLength(2000);
  player.Step();
  EXPECT_EQ(panel.GetTransform().Size(), (Vec2{120, 240}));
  story.Asked();
  word.Asked();
  player.Step(3);
  EXPECT_EQ(story.Asked() + word.Asked(), 0);  // nothing changed, nothing is laid out
  panel.Get<ContentFitter>()->SetEnabled(false);
  word.SetLength(60);
  player.Step();
  EXPECT_EQ(PlacesIn(player.Find("row")), "0 0 60 10;60 0 20 10;");
}

TEST_F(LayoutTest, AFittedLabelPushesItsNeighboursAside) {
  SceneObject& line = player.Place(R"(<HorizontalGroup rect="center 0 0 200 100">
    <Prose name="label" rect="center 0 0 10 10" length="40" ContentFitter.fits="Width"/><Object rect="center 0 0 30 20"/>
  </HorizontalGroup>)");
  EXPECT_EQ(PlacesIn(line), "0 0 40 10;40 0 30 20;");
  player.Get<Prose>("label").SetLength(70);
  player.Step();
  EXPECT_EQ(PlacesIn(line), "0 0 70 10;70 0 30 20;");
}

TEST_F(LayoutTest, WhatComesGoesOrIsSwitchedOffChangesTheRoomThatIsNeeded) {
  SceneObject& line = player.Place(R"(<HorizontalGroup rect="center 0 0 200 100" controls="Both">
    <Prose name="word" rect="center 0 0 10 10" length="40"/><LayoutElement rect="center 0 0 1 1" preferred="30 10"/>
  </HorizontalGroup>)");
  EXPECT_EQ(PlacesIn(line), "0 0 40 10;40 0 30 10;");
  SceneObject& word = player.Find("word");
  const struct {
    std::function<void()> change;
    const char* places;
  } cases[] = {
      {[&] { word.Get<Prose>()->SetEnabled(false); }, "0 0 0 0;0 0 30 10;"},
      {[&] { word.Get<Prose>()->SetEnabled(true); }, "0 0 40 10;40 0 30 10;"},
      {[&] { word.Get<Prose>()->Destroy(); }, "0 0 0 0;0 0 30 10;"},
      {[&] { word.Add<Prose>(); }, "0 0 100 10;100 0 30 10;"},
  };
  for (const auto& one : cases) {
    one.change();
    player.Step();
    EXPECT_EQ(PlacesIn(line), one.places);
  }
}

TEST_F(LayoutTest, AGroupThatIsSwitchedOffKeepsItsRoom) {
  // Lists switch their groups off once everything has its place.
  SceneObject& column = player.Place(R"(<VerticalGroup rect="center 0 0 200 100" controls="Both">
    <HorizontalGroup name="row" rect="center 0 0 1 1"><Object rect="center 0 0 30 20"/></HorizontalGroup>
    <Prose name="word" rect="center 0 0 10 10" length="40"/>
  </VerticalGroup>)");
  EXPECT_EQ(PlacesIn(column), "0 0 30 20;0 20 40 10;");
  player.Get<HorizontalGroup>("row").SetEnabled(false);
  player.Get<Prose>("word").SetLength(50);
  player.Step();
  EXPECT_EQ(PlacesIn(column), "0 0 30 20;0 20 50 10;");
}

// The oracle is a copy, which is laid out from scratch.
TEST_F(LayoutTest, ManyChangesLeadWhereAFreshLayoutDoes) {
  SceneObject& page = player.Place(R"(<VerticalGroup name="page" rect="center 0 0 400 600" controls="Both" spacing="4">
    <Prose rect="center 0 0 50 10" length="500"/>
    <HorizontalGroup rect="center 0 0 100 100" controls="Both" expands="Width" padding="2 3 4 5">
      <Prose rect="center 0 0 50 10" length="80"/>
      <VerticalGroup rect="center 0 0 100 100" controls="Height" childAlignment="MiddleRight">
        <Prose rect="center 0 0 60 10" length="300"/><LayoutElement rect="center 0 0 40 10" min="0 12" preferred="0 30"/>
      </VerticalGroup>
    </HorizontalGroup>
    <Object rect="center 0 0 300 80">
      <GridGroup rect="fill" cellSize="40 20" spacing="3 3"><Prose rect="fill"/><Prose rect="fill"/><Prose rect="fill"/></GridGroup>
    </Object>
    <HorizontalGroup rect="center 0 0 100 100" controls="Width">
      <VerticalGroup rect="center 0 0 70 20" controls="Both" expands="Both" ContentFitter.fits="Height"><Prose rect="fill" length="90"/></VerticalGroup>
    </HorizontalGroup>
  </VerticalGroup>)");
  std::mt19937 random(3);
  const auto roll = [&](size_t sides) { return random() % sides; };
  const std::function<std::string(const SceneObject&)> placesBelow = [&](const SceneObject& object) {
    std::string places = PlacesIn(object) + "\n";
    for (size_t i = 0; i < object.ChildCount(); ++i) places += placesBelow(object.Child(i));
    return places;
  };
  const std::function<void(SceneObject&, std::vector<SceneObject*>&)> collect = [&](SceneObject& object, auto& all) {
    all.push_back(&object);
    for (size_t i = 0; i < object.ChildCount(); ++i) collect(object.Child(i), all);
  };
  for (int round = 0; round < 400; ++round) {
    std::string changes;
    for (size_t i = roll(3) + 1; i > 0; --i) {
      std::vector<SceneObject*> all;
      collect(page, all);
      SceneObject& one = *all[1 + roll(all.size() - 1)];
      const size_t change = roll(7);
      changes += std::to_string(change) + " ";
      if (change == 0) one.SetActive(!one.IsActiveSelf());
      if (change == 1) one.SetSiblingIndex(roll(4));
      if (change == 2 && all.size() < 40) one.Clone(one.Parent());
      if (change == 3 && one.ChildCount() == 0 && all.size() > 10) one.Destroy();
      if (change == 4 && one.Get<Prose>()) one.Get<Prose>()->SetLength(static_cast<float>(10 * roll(60)));
      if (change == 5 && one.Get<LineGroup>()) one.Get<LineGroup>()->SetSpacing(static_cast<float>(roll(10)));
      if (change == 6 && one.Get<Prose>()) one.Get<Prose>()->SetEnabled(!one.Get<Prose>()->IsEnabled());
    }
    player.Step();
    SceneObject& fresh = page.Clone(page.Parent());
    player.Step();
    ASSERT_EQ(placesBelow(page), placesBelow(fresh)) << round << ": " << changes;
    fresh.DestroyNow();
  }
}
