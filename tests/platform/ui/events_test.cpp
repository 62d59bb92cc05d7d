#include <gtest/gtest.h>

#include "platform/draw/Graphic.h"
#include "platform/ui/EventHandlers.h"
#include "platform/ui/EventSystem.h"
#include "platform/ui/InputModule.h"
#include "platform/ui/Raycaster.h"
#include "support/Player.h"

namespace {
std::string s_heard;
// What the test does in the middle of a gesture, by what is heard.
std::map<std::string, std::function<void(PointerEventData&)>> s_reactions;

void Hear(const Component& who, const char* what, PointerEventData& event) {
  const std::string heard = who.Owner().Name() + "." + what;
  s_heard += heard + " ";
  if (const auto reaction = s_reactions.find(heard); reaction != s_reactions.end()) reaction->second(event);
}

class Area : public Graphic {
 protected:
  void Build(Mesh&, float) override {}
  SCENE_FIELDS(Graphic)
};
REGISTER_SCENE_CLASS(Area)

class Clicker : public Component, public IPointerClickHandler {
 public:
  void OnPointerClick(PointerEventData& event) override { Hear(*this, "click", event); }
  SCENE_FIELDS(Component)
};
REGISTER_SCENE_CLASS(Clicker)

class Presser : public Component, public IPointerDownHandler, public IPointerUpHandler {
 public:
  void OnPointerDown(PointerEventData& event) override { Hear(*this, "down", event); }
  void OnPointerUp(PointerEventData& event) override { Hear(*this, "up", event); }
  SCENE_FIELDS(Component)
};
REGISTER_SCENE_CLASS(Presser)

class Hoverer : public Component, public IPointerEnterHandler, public IPointerExitHandler {
 public:
  void OnPointerEnter(PointerEventData& event) override { Hear(*this, "enter", event); }
  void OnPointerExit(PointerEventData& event) override { Hear(*this, "exit", event); }
  SCENE_FIELDS(Component)
};
REGISTER_SCENE_CLASS(Hoverer)

class Dragger : public Component,
                public IPotentialDragHandler,
                public IBeginDragHandler,
                public IDragHandler,
                public IEndDragHandler {
 public:
  void OnInitializePotentialDrag(PointerEventData& event) override { Hear(*this, "potential", event); }
  void OnBeginDrag(PointerEventData& event) override { Hear(*this, "begin", event); }
  void OnDrag(PointerEventData& event) override { Hear(*this, "drag", event); }
  void OnEndDrag(PointerEventData& event) override { Hear(*this, "end", event); }
  SCENE_FIELDS(Component)
};
REGISTER_SCENE_CLASS(Dragger)

class Dropper : public Component, public IDropHandler {
 public:
  void OnDrop(PointerEventData& event) override { Hear(*this, "drop", event); }
  SCENE_FIELDS(Component)
};
REGISTER_SCENE_CLASS(Dropper)

class Writer : public Component, public ISelectHandler, public IDeselectHandler, public ITextHandler {
 public:
  void OnSelect(PointerEventData*) override { s_heard += Owner().Name() + ".select "; }
  void OnDeselect(PointerEventData*) override { s_heard += Owner().Name() + ".deselect "; }
  void OnText(const std::string& text) override { s_heard += text + " "; }
  void OnComposition(const std::string& text) override { s_heard += "(" + text + ") "; }
  bool OnKey(eKey key) override { return key == eKey::Back; }
  SCENE_FIELDS(Component)
};
REGISTER_SCENE_CLASS(Writer)

class EventsTest : public testing::Test {
 protected:
  EventsTest() {
    s_heard.clear();
    s_reactions.clear();
  }
  std::string Heard() { return std::exchange(s_heard, ""); }
  PointerEventData& Event(int finger = 0) { return *EventSystem::Current()->Get<InputModule>()->LastEvent(finger); }
  std::string Hovered() {
    std::string names;
    for (const auto& one : Event().hovered) names += one->Name() + " ";
    return names;
  }
  Player player;
};
}  // namespace

TEST_F(EventsTest, GoToTheNearestAncestorThatHandlesThem) {
  player.Place(R"(<Area name="panel" rect="fill"><add.Clicker/><add.Dragger/>
    <Area name="button" rect="center 0 0 200 80"><add.Presser/><add.Clicker/>
      <Area name="icon" rect="left 0 0 80 80"/>
    </Area>
    <Area name="picture" rect="top 0 0 200 80"/>
  </Area>)");
  player.Press("icon");
  EXPECT_EQ(Heard(), "button.down panel.potential button.up button.click ");
  player.Press("picture");
  EXPECT_EQ(Heard(), "panel.potential panel.click ");
  // Let go elsewhere, a button isn't clicked.
  player.Down({640, 360});
  player.Move({640, 345});
  player.Move({640, 100});
  player.Up();
  EXPECT_EQ(Heard(), "button.down panel.potential panel.begin button.up panel.drag panel.end ");
  // What is disabled hears nothing.
  player.Get<Clicker>("button").SetEnabled(false);
  player.Get<Presser>("button").SetEnabled(false);
  player.Press("icon");
  EXPECT_EQ(Heard(), "panel.potential panel.click ");
}

TEST_F(EventsTest, ASecondTapIsForWhatTheFirstOneHit) {
  SceneObject& above = player.Place(R"(<Object rect="fill"><Area name="below" rect="fill"><add.Clicker/></Area>
    <Area name="above" rect="fill"><add.Clicker/></Area></Object>)");
  const auto tap = [&](bool isSecond) {
    player.app.GetInput().Press(0, {640, 360}, isSecond);
    player.Step();
    player.Up();
    return Heard();
  };
  EXPECT_EQ(tap(false), "above.click ");
  EXPECT_EQ(tap(true), "above.click ");
  above.FindInside("above")->SetActive(false);
  EXPECT_EQ(tap(true), "") << "nobody has seen it yet";
  EXPECT_EQ(tap(false), "below.click ");
  EXPECT_EQ(tap(true), "below.click ");
}

TEST_F(EventsTest, WhatNobodyHandlesLetsTouchesThroughUnlessItsTemplateSaysOtherwise) {
  const struct {
    const char* above;  // a button
    const char* touched;
  } cases[] = {
      {"<Area name='picture' rect='fill'/>", "button"},
      {"<Area name='cover' rect='fill' raycastTarget='true'/>", "cover"},
      {"<Area name='picture' rect='fill'><Area name='own' rect='fill'><add.Clicker/></Area></Area>", "own"},
      {"<Dragger rect='fill'><Object rect='fill'><Area name='row' rect='fill'/></Object></Dragger>", "row"},
      {"<Dropper rect='fill'><Area name='glow' rect='fill' raycastTarget='false'/></Dropper>", "button"},
      {"<Clicker rect='fill' enabled='false'><Area name='picture' rect='fill'/></Clicker>", "button"},
      {"<Writer rect='fill'><Area name='picture' rect='fill'/></Writer>", "button"},
  };
  for (const auto& one : cases) {
    SceneObject& scene = player.Place("<Object rect='fill'><Area name='button' rect='fill'><add.Clicker/></Area>" +
                                      std::string(one.above) + "</Object>");
    const SceneObject* touched = Raycaster::HitAt({640, 360}).object.Get();
    EXPECT_EQ(touched ? touched->Name() : "", one.touched) << one.above;
    scene.DestroyNow();
  }
}

TEST_F(EventsTest, ADragBeginsAfterTwentyPixelsAndEndsWithADrop) {
  player.Place(R"(<Object rect="fill">
    <Area name="card" rect="left 0 0 200 200"><add.Presser/><add.Dragger/><add.Clicker/></Area>
    <Area name="cell" rect="right 0 0 200 200"><add.Dropper/><Area name="mark" rect="fill"/></Area>
  </Object>)");
  player.Down({100, 360});
  player.Move({119, 360});
  EXPECT_EQ(Heard(), "card.down card.potential ");
  player.Move({120, 360});
  EXPECT_EQ(Heard(), "card.begin card.drag ");
  player.Step();
  EXPECT_EQ(Heard(), "");  // a resting finger drags nothing
  player.Move({1200, 360});
  player.Up();
  EXPECT_EQ(Heard(), "card.drag card.up cell.drop card.end ");
}

TEST_F(EventsTest, HandlersMayRewriteTheGestureWhileItRuns) {
  player.Place(R"(<Object rect="fill">
    <Area name="card" rect="left 0 0 200 200"><add.Presser/><add.Dragger/><add.Clicker/></Area>
    <Area name="list" rect="right 0 0 200 200"><add.Presser/><add.Dragger/></Area>
  </Object>)");
  SceneObject& list = player.Find("list");
  const auto toList = [&](PointerEventData& event) { event.dragged = list; };
  const auto bothToList = [&](PointerEventData& event) { event.dragged = event.pressed = list; };
  const auto cancel = [](PointerEventData& event) { event.dragged = event.entered = event.rawPressed = nullptr; };
  const struct {
    const char* when;
    std::function<void(PointerEventData&)> change;
    int way;  // of the finger, in pixels
    const char* heard;
  } cases[] = {
      {"card.potential", [](auto& event) { event.usesDragThreshold = false; }, 1,
       "card.down card.potential card.begin card.drag card.up card.click card.end "},
      {"card.potential", [](auto& event) { event.isEligibleForClick = false; }, 0, "card.down card.potential card.up "},
      {"card.begin", toList, 50, "card.down card.potential card.begin card.up list.drag list.end "},
      {"card.begin", bothToList, 50, "card.down card.potential card.begin list.drag list.up list.end "},
      {"card.begin", cancel, 50, "card.down card.potential card.begin "},
      {"card.drag", cancel, 50, "card.down card.potential card.begin card.drag "},
      // Taken over while the finger rests: the new one hears of the release though nothing was ever dragged.
      {"card.potential", toList, 0, "card.down card.potential card.up list.up card.click "},
  };
  for (const auto& one : cases) {
    s_reactions = {{one.when, one.change}};
    player.Down({100, 360});
    if (one.way) player.Move({100.0f + static_cast<float>(one.way), 360});
    player.Up();
    EXPECT_EQ(Heard(), one.heard) << one.when;
    EXPECT_TRUE(!Event().isDown && !Event().dragged && !Event().pressed && Event().hovered.empty());
  }
}

TEST_F(EventsTest, HoveringTellsAllAncestorsAndKeepsWhatIsCommon) {
  player.Place(R"(<Area name="page" rect="fill"><add.Hoverer/>
    <Area name="a" rect="left 0 0 200 200"><add.Hoverer/><Area name="a1" rect="fill"/></Area>
    <Area name="b" rect="right 0 0 200 200"><add.Hoverer/><Area name="b1" rect="fill"/></Area>
  </Area>)");
  player.Down({100, 360});
  EXPECT_EQ(Heard(), "a.enter page.enter ");
  EXPECT_EQ(Hovered(), "a1 a page MainCanvas ");
  player.Move({1200, 360});
  EXPECT_EQ(Heard(), "a.exit b.enter ");
  EXPECT_EQ(Hovered(), "page MainCanvas b1 b ");
  // The scene moves below a resting finger.
  player.Find("b").SetActive(false);
  player.Step();
  EXPECT_EQ(Hovered(), "page MainCanvas ");
  player.Up();
  EXPECT_EQ(Heard(), "page.exit ");
  player.app.GetInput().Move(0, {100, 360});
  player.Step();
  EXPECT_EQ(Heard(), "");  // nothing hovers without a press
}

TEST_F(EventsTest, RaycastersBelongToACanvasAndAreSwitchedSingly) {
  player.Place(R"(<Object rect="fill">
    <Canvas name="window" overrideSorting="true" sortOrder="1000" rect="fill"><add.Raycaster/>
      <Area name="ok" rect="fill"><add.Clicker/></Area>
    </Canvas>
    <Canvas name="toast" overrideSorting="true" sortOrder="2000" rect="fill"><Area rect="fill"><add.Clicker/></Area></Canvas>
    <Area name="page" rect="fill"><add.Clicker/></Area>
  </Object>)");
  player.Press("ok");
  EXPECT_EQ(Heard(), "ok.click ");
  EXPECT_EQ(Event().hit.raycaster, player.Find("window").Get<Raycaster>());
  player.Find("window").Get<Raycaster>()->SetEnabled(false);
  player.Press("page");
  EXPECT_EQ(Heard(), "page.click ");
  EXPECT_EQ(Event().hit.camera, &player.camera);
}

TEST_F(EventsTest, ThingsInTheWorldAreTouchedThroughTheirCamera) {
  Camera& stage = SceneObject::Create("stage").Add<Camera>();
  stage.GetTransform().SetPosition({0, 0, -100});
  SceneObject& card = player.Place(R"(<Canvas name="card" rect="center 0 0 20 30"><add.Raycaster/><add.Clicker/>
    <Area rect="fill"/>
  </Canvas>)");
  card.SetParent(nullptr);
  card.GetTransform().SetPosition({30, 10, 0});
  card.GetTransform().SetLocalScale({1, 1, 1});
  card.GetTransform().SetLocalEuler({0, 40, 0});
  player.Step();
  player.Press("card");
  EXPECT_EQ(Heard(), "card.click ");
  EXPECT_EQ(Event().hit.camera, &stage);
  EXPECT_EQ(Event().pressCamera, &stage);
}

TEST_F(EventsTest, EachFingerHasItsOwnGesture) {
  player.Place(R"(<Object rect="fill">
    <Area name="a" rect="left 0 0 200 200"><add.Presser/><add.Clicker/></Area>
    <Area name="b" rect="right 0 0 200 200"><add.Presser/><add.Clicker/></Area>
  </Object>)");
  EXPECT_EQ(EventSystem::Current()->Get<InputModule>()->LastEvent(0), nullptr);
  player.Down({100, 360});
  EXPECT_TRUE(Input::WasPressed());
  player.Down({1200, 360}, 1);
  EXPECT_FALSE(Input::WasPressed());
  player.Up();
  player.Up(1);
  EXPECT_EQ(Heard(), "a.down b.down a.up a.click b.up b.click ");
  EXPECT_EQ(Event(0).position, (Vec2{100, 360}));
  EXPECT_EQ(Event(1).position, (Vec2{1200, 360}));
  Input::SetMultiTouch(false);
  player.Down({1200, 360}, 1);
  EXPECT_EQ(Heard(), "");
}

TEST_F(EventsTest, ATouchBetweenTwoFramesIsSeenInOne) {
  player.Place("<Area name='a' rect='fill'><add.Presser/></Area>");
  Input& input = player.app.GetInput();
  input.Press(0, {10, 10});
  input.Release(0, {10, 10});
  player.Step();
  EXPECT_TRUE(Input::WasPressed());
  EXPECT_EQ(Event().entered->Name(), "a");
  EXPECT_EQ(Heard(), "a.down ");
  player.Step();
  EXPECT_EQ(Heard(), "a.up ");
}

TEST_F(EventsTest, APausedGameLetsGoWithoutClickOrDrop) {
  player.Place(R"(<Object rect="fill">
    <Area name="card" rect="fill"><add.Presser/><add.Dragger/><add.Clicker/><add.Dropper/></Area>
  </Object>)");
  for (const float way : {0.0f, 50.0f}) {
    player.Down({100, 360});
    if (way) player.Move({100 + way, 360});
    Heard();
    player.app.SetPaused(true);
    player.app.SetPaused(false);
    player.Step();
    EXPECT_EQ(Heard(), way ? "card.up card.end " : "card.up ");
    player.Up();
    EXPECT_EQ(Heard(), "");
  }
}

TEST_F(EventsTest, WhoIsDestroyedInMidGestureHearsNoMore) {
  for (const char* when : {"card.down", "card.begin", "card.drag", "card.up"}) {
    for (const bool now : {true, false}) {
      SceneObject& card =
          player.Place("<Area name='card' rect='fill'><add.Presser/><add.Dragger/><add.Clicker/></Area>");
      s_reactions = {{when, [&](PointerEventData&) { now ? card.DestroyNow() : card.Destroy(); }}};
      player.Down({100, 360});
      player.Move({200, 360});
      player.Up();
      const std::string heard = Heard();
      EXPECT_TRUE(heard.ends_with(std::string(when) + " ")) << heard;
    }
  }
}

TEST_F(EventsTest, TheKeyboardBelongsToTheSelectedObject) {
  player.Place(R"(<Object rect="fill">
    <Area name="name" rect="left 0 0 200 200"><add.Writer/></Area>
    <Area name="page" rect="right 0 0 200 200"><add.Clicker/></Area>
  </Object>)");
  EventSystem& events = *EventSystem::Current();
  events.SetSelected(&player.Find("name"));
  Input& input = player.app.GetInput();
  input.Compose("ka");
  input.Type("か");
  player.Key(eKey::Back);
  EXPECT_EQ(Heard(), "name.select (ka) か ");
  EXPECT_FALSE(Input::WasKey(eKey::Back));  // it was for the text, not for the window
  player.Press("page");
  EXPECT_EQ(Heard(), "name.deselect page.click ");
  EXPECT_EQ(events.Selected(), nullptr);
  player.Key(eKey::Back);
  EXPECT_TRUE(Input::WasKey(eKey::Back));
  player.Step();
  EXPECT_FALSE(Input::WasKey(eKey::Back));
}
