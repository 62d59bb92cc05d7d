/*
 * Checks what leads a player through a lesson: the finger and the arrow that DialogManager points
 * at things, the navigation components and tags that leave one object to be pressed while the rest
 * is locked, and the events of the navigation system. The fixture hands a Lessons object to
 * EventCheckSystem, where opened windows and tags report. Tests mostly look from the outside, at
 * what can be seen and pressed, and each lock they set has to be undone so that touches work
 * again.
 */
#include <gtest/gtest.h>

#include "framework/lists/UIScrollContent.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pages/AppMain.h"
#include "framework/tutorial/DialogManager.h"
#include "framework/tutorial/EventCheckSystem.h"
#include "framework/tutorial/VTRootTag.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/UIOtherPlaces.h"
#include "framework/windows/WinKinds.h"
#include "framework/windows/WindowManager.h"
#include "platform/draw/Camera.h"
#include "platform/draw/ScreenArea.h"
#include "platform/ui/Button.h"
#include "support/GamePlayer.h"

namespace {
// The smallest navigation system that will do. Tests set isPlaying to claim that a lesson is
// running, and read from seen which window was reported last.
class Lessons : public NavigationSystemBase {
 public:
  bool isPlayingNavi() const override { return isPlaying; }
  int currnetNaviPID() const override { return 0; }
  int currentNaviStep() const override { return 0; }
  void StartTutorial(int, Action, Action) override {}
  // Keeps the tag it is given and agrees only to 7, the winTag of window/r.
  bool ObserveChangeWindow(int winTag) override { return (seen = winTag) == 7; }
  bool CheckWindowEvent(int) override { return false; }
  bool CheckInGameEvent(int, int, int) override { return false; }
  // Raises the three events in a fixed order, which the expected strings rely on: next step, step
  // 3, end.
  void ForceNextStep() override {
    m_onNextStepEvent.Raise();
    m_onNaviStepEvent.Raise(3);
    m_onFinishNavi.Raise();
  }

  bool isPlaying = false;
  int seen = 0;
};

class Room : public WinPopupBase {
 public:
  int helpPID() const override { return 0; }
  SCENE_FIELDS(WinPopupBase)
};

class Storyteller : public NaviObject {
 public:
  // True lets the key go on to the window, false keeps it. With canSkip set the story takes the
  // key, and the room stays open.
  bool OnBackKey() override { return !canSkip; }
  bool canSkip = true;
  SCENE_FIELDS(NaviObject)
};

// The two handlers are named in the XML of a script tag, as event and disableEvent, and write down
// what reaches them.
class Listener : public BehaviourEx {
 public:
  void OnStep(int step) { told += std::to_string(step) + " "; }
  void OnEnd() { told += "end "; }
  std::string told;
  SCENE_FIELDS(BehaviourEx)
  SCENE_HANDLERS(OnStep, OnEnd)
};

REGISTER_SCENE_CLASS(Room)
REGISTER_SCENE_CLASS(Storyteller)
REGISTER_SCENE_CLASS(Listener)

class TutorialTest : public testing::Test {
 protected:
  TutorialTest() {
    auto made = std::make_unique<Lessons>();
    // The pointer is taken before ownership moves to the EventCheckSystem, and is good for as long
    // as that keeps the object.
    lessons = made.get();
    SceneObject::Create("Events").Add<EventCheckSystem>().Init(std::move(made));
  }
  Vec2 TipOfFinger() {
    // One frame lets the finger move to its target before its place is read.
    player.Step();
    return *UIManager::GetCamera()->WorldToScreen(player.Find("Finger").GetTransform().Position());
  }
  // Checks both halves of the lock: the chosen object can be pressed and none of the others can.
  bool OnlyOneCanBePressed(const char* one, std::initializer_list<const char*> others) {
    return player.CanPress(one) &&
           std::none_of(others.begin(), others.end(), [&](const char* name) { return player.CanPress(name); });
  }

  GamePlayer player{{{"config/windows.xml", R"(<AppDataWindow><objectData guid="r" path="window/r" type="Room"/>
                                 <objectData guid="m" path="window/message" type="WinMsgBox"/></AppDataWindow>)"},
                     {"config/dialogs.xml", R"(<AppDataDialog><fingerEffect guid="f" path="overlay/finger"/>
                       <arrowEffect guid="a" path="overlay/arrow"/>
                       <scenarioPlayer guid="s" path="overlay/story"/></AppDataDialog>)"},
                     {"overlay/story.xml", "<Storyteller name='Story'/>"},
                     {"window/r.xml", "<Room name='Room' winTag='7' rect='fill'/>"}}};
  Lessons* lessons;
};
}  // namespace

TEST_F(TutorialTest, HearsOfWindows) {
  WindowManager::OpenWindow<Room>();
  // Opening the window has passed its winTag on to ObserveChangeWindow.
  EXPECT_EQ(lessons->seen, 7);
}

// Whatever comes between can be answered, with the key, too. Then he may go, unless somebody goes on explaining.
TEST_F(TutorialTest, HoldsNobodyWhoIsAskedSomethingElse) {
  // Both rounds do the same, first without and then with a scenario player, and differ only in
  // what happens after the questions.
  for (const bool isExplained : {false, true}) {
    SCOPED_TRACE(isExplained);
    WindowManager::OpenWindow<Room>();
    lessons->isPlaying = true;
    if (isExplained) AppMain::InitScenarioPlayer(&Storyteller::StaticClass());
    SceneObject* room = &player.Find("Room");
    SceneObject& it = player.Place("<Button name='It' rect='left 0 0 200 80'><add.Image/></Button>", room);
    SceneObject& other = player.Place("<Button name='Other' rect='right 0 0 200 80'><add.Image/></Button>", room);
    UINaviBase::AddNaviBaseComp(it).SetNaviEnable();
    DialogManager::SetFingerEfx(&it);
    player.Step(2);
    EXPECT_TRUE(OnlyOneCanBePressed("It", {"Other"}));
    EXPECT_TRUE(player.Sees("Finger/Hand"));
    // While the lesson holds the player, the key doesn't close the room.
    player.Key(eKey::Back);
    EXPECT_TRUE(player.Sees("Room"));

    std::string told;
    // Opens a box with two answers and checks that the hand doesn't show while it is open.
    const auto ask = [&] {
      WinMsgBox::OpenMessage(
          {.buttonData = {{eMsgBoxButton::Yes, [&] { told += "yes "; }}, {eMsgBoxButton::No, [&] { told += "no "; }}}});
      player.Step(2);
      EXPECT_FALSE(player.Sees("Finger/Hand"));
    };
    ask();
    // The first button is Yes, and the back key answers the second box with No, which gives "yes
    // no ".
    player.Press("Message/First");
    ask();
    player.Key(eKey::Back);
    EXPECT_EQ(told, "yes no ");
    player.Step(2);
    EXPECT_TRUE(player.Sees("Finger/Hand"));
    // The finger comes back in both rounds, but the lock only does with a scenario player. Without
    // one, Other can be pressed too, and the key below closes the room.
    EXPECT_EQ(OnlyOneCanBePressed("It", {"Other"}), isExplained);
    player.Key(eKey::Back);
    EXPECT_EQ(player.Sees("Room"), isExplained);
    // The second round starts from nothing: finger, story, windows and buttons of this one would
    // otherwise be found again under the same names.
    DialogManager::DestroyAllData();
    WindowManager::CloseAllWindows();
    it.DestroyNow();
    other.DestroyNow();
  }
}

TEST_F(TutorialTest, TellsWhoeverListens) {
  std::string told;
  const auto say = [&](const char* what) { return [&told, what] { told += what; }; };
  lessons->SetNextStepEvent(say("next "));
  // Handlers for the next step add up, while a new handler for the end replaces the old one, so
  // "old end " is never told.
  lessons->SetNextStepEvent(say("next too "));
  lessons->SetFinishNaviEvent(say("old end "));
  lessons->SetFinishNaviEvent(say("end "));
  lessons->SetNaviStepEvent([&](int step) { told += std::to_string(step) + " "; });
  lessons->ForceNextStep();
  EXPECT_EQ(told, "next next too 3 end ");
  told.clear();
  // Takes away only the handler for steps; the other two go on.
  lessons->RemoveNaviStepEvent();
  lessons->ForceNextStep();
  EXPECT_EQ(told, "next next too end ");
}

TEST_F(TutorialTest, TheScenarioIsAskedFirstAboutTheBackKey) {
  WindowManager::OpenWindow<Room>();
  auto* story = static_cast<Storyteller*>(AppMain::InitScenarioPlayer(&Storyteller::StaticClass()));
  player.Key(eKey::Back);
  EXPECT_TRUE(player.Sees("Room"));
  story->canSkip = false;
  player.Key(eKey::Back);
  EXPECT_FALSE(player.Sees("Room"));
  // overlay/story holds a Storyteller and no Listener, so there is nothing to return for that
  // class.
  EXPECT_EQ(AppMain::InitScenarioPlayer(&Listener::StaticClass()), nullptr);
}

TEST_F(TutorialTest, TheFingerAndTheArrowPointAtThings) {
  SceneObject& target = player.Place("<Button name='Target' rect='bottom-right 100 100 200 100'><add.Image/></Button>");
  SceneObject& other = player.Place("<Button name='Other' rect='center 0 0 200 100'><add.Image/></Button>");
  DialogManager::SetFingerEfx(&target);
  // The tip, and not the corner or the middle of the picture, has to meet the point where the
  // target would be pressed.
  const Vec2 way = TipOfFinger() - player.PointOn("Target");
  EXPECT_NEAR(way.x, 0, 0.1f);
  EXPECT_NEAR(way.y, 0, 0.1f);
  // Only the object that the finger points at can send it away.
  DialogManager::DisableFingerEfx(&other);
  EXPECT_TRUE(player.Sees("Finger"));
  DialogManager::DisableFingerEfx(&target);
  EXPECT_FALSE(player.Sees("Finger"));

  DialogManager::SetFingerEfx(nullptr);
  // Without a target the finger goes to the middle of the screen of 1280 by 720.
  EXPECT_EQ(TipOfFinger(), (Vec2{640, 360}));
  DialogManager::SetArrowEfx(&other);
  // The arrow becomes a child of what it points at, and doesn't catch the presses meant for it.
  EXPECT_TRUE(player.Sees("Other/Arrow"));
  EXPECT_TRUE(player.CanPress("Other"));
  DialogManager::CloseAllDialogObjects();
  EXPECT_FALSE(player.Sees("Finger") || player.Sees("Arrow"));
  DialogManager::DisableArrowEfx();
  other.DestroyNow();
  // The arrow's former parent has just been destroyed, and the arrow must still be available for
  // another target.
  DialogManager::SetArrowEfx(&target);
  EXPECT_TRUE(player.Sees("Target/Arrow"));

  DialogManager::DestroyAllData();
  EXPECT_FALSE(player.Sees("Arrow"));
  // After everything has been destroyed, the next call makes a new finger.
  DialogManager::SetFingerEfx(&target);
  EXPECT_TRUE(player.Sees("Finger"));
}

TEST_F(TutorialTest, TheFingerDragsWhatBelongsElsewhere) {
  SceneObject& card = player.Place("<Image name='Card' rect='left 100 0 100 140'/>");
  SceneObject& place = player.Place("<Image name='Place' rect='right 100 0 100 140'/>");
  // Follows the tip for 25 short waits and returns the smallest and largest coordinates it
  // reached. The start values are the far corner and zero, so the first position replaces them.
  const auto reach = [&] {
    Vec2 least{1280, 720}, most;
    for (int i = 0; i < 25; ++i) {
      player.Wait(0.1);
      const Vec2 tip = TipOfFinger();
      least = {std::min(least.x, tip.x), std::min(least.y, tip.y)};
      most = {std::max(most.x, tip.x), std::max(most.y, tip.y)};
    }
    return std::pair(least, most);
  };
  DialogManager::SetFingerEfx(&card);
  DialogManager::DragFingerTo(&place);
  // Card and Place are at the same height, so the two extremes are the two ends of the way.
  EXPECT_EQ(reach(), std::pair(player.PointOn("Card"), player.PointOn("Place")));
  // Pointing anew forgets where the finger was to drag, and it stays on the card.
  DialogManager::SetFingerEfx(&card);
  EXPECT_EQ(reach(), std::pair(player.PointOn("Card"), player.PointOn("Card"))) << "now it presses";
}

TEST_F(TutorialTest, TheHandStaysOnTheScreen) {
  for (const char* rect :
       {"center 0 0 184 64", "bottom 0 24 184 64", "right 24 0 184 64", "bottom-right 24 24 184 64"}) {
    SceneObject& target = player.Place(Format("<Image name='Target' rect='{0}'/>", rect));
    DialogManager::SetFingerEfx(&target);
    player.Wait(0.4);
    const Rect hand = ScreenArea(player.Find("Hand"));
    // Near the edges the hand has to be placed differently to stay in sight. It may reach 40
    // pixels past the right edge, but not below y 0.
    EXPECT_TRUE(hand.min.y >= 0 && hand.max.x <= 1280 + 40) << rect << " " << hand.min.y << " " << hand.max.x;
    target.DestroyNow();
  }
}

TEST_F(TutorialTest, OnlyWhatIsPointedOutCanBeTouchedAndItDoesNotMove) {
  // The places are anchored in different ways, two of them stretching with the parent, because an
  // object that is picked out must keep its corners whichever way its size is worked out.
  for (const char* rect :
       {"center 90 0 200 80", "top-right 30 40 200 80", "fill 100 200 80 40", "top-fill 8 9 16 40"}) {
    SCOPED_TRACE(rect);
    SceneObject& stage = player.Place(Format(R"(<Object rect="right 100 20 600 400">
      <Button name="Below" rect="fill"><add.Image/></Button><Button name="It" rect="{0}"><add.Image/></Button>
      <Button name="Above" rect="bottom 0 0 600 40"><add.Image/></Button>
    </Object>)",
                                             rect));
    SceneObject& it = player.Find("It");
    UINaviBase& navi = UINaviBase::AddNaviBaseComp(it);
    const auto corners = it.GetTransform().WorldCorners();
    const auto expectItsPlace = [&] {
      for (size_t i = 0; i < corners.size(); ++i) {
        EXPECT_NEAR(it.GetTransform().WorldCorners()[i].x, corners[i].x, 1e-4f);
        EXPECT_NEAR(it.GetTransform().WorldCorners()[i].y, corners[i].y, 1e-4f);
      }
    };
    navi.SetNaviEnable();
    // The second call must change nothing, so that a single SetNaviDisable is enough to bring the
    // object back.
    navi.SetNaviEnable();
    player.Step();
    expectItsPlace();
    EXPECT_TRUE(OnlyOneCanBePressed("It", {"Below", "Above"}));
    navi.SetNaviDisable();
    player.Step();
    expectItsPlace();
    EXPECT_TRUE(player.CanPress("Above"));
    // Back between Below and Above, with nothing else left among the children. A wrong index would
    // change what covers what.
    EXPECT_EQ(it.SiblingIndex(), 1u);
    EXPECT_EQ(stage.ChildCount(), 3u);

    navi.SetNaviEnable();
    // Destroyed while it is still picked out: the lock has to go with it, or nothing could be
    // pressed any more, and nothing may stay behind in its place.
    it.Destroy();
    player.Step(2);
    EXPECT_TRUE(player.CanPress("Above"));
    EXPECT_EQ(stage.ChildCount(), 2u);
    stage.DestroyNow();
  }
}

TEST_F(TutorialTest, WhatIsPointedOutGoesWhereItBelongsWhenTheScreenIsTurned) {
  player.Place(
      R"(<Object rect="fill"><add.UIOtherPlaces><places of="@It" rect="bottom-fill 40 60 30 200"/></add.UIOtherPlaces>
    <Button name="It" rect="top-right 30 40 200 80"><add.Image/></Button></Object>)");
  SceneObject& it = player.Find("It");
  auto& places = *it.FindInParents<UIOtherPlaces>();
  const auto area = [&] { return ScreenArea(it); };
  const Rect own = area();
  places.SetOther(true);
  const Rect other = area();
  places.SetOther(false);
  // If both places were the same, the checks below would prove nothing.
  ASSERT_NE(own.min, other.min);

  UINaviBase& navi = UINaviBase::AddNaviBaseComp(it);
  navi.SetNaviEnable();
  for (const bool isOther : {true, false, true}) {
    // The object is away from its usual place in the layout while the places change, and has to
    // follow them all the same.
    places.SetOther(isOther);
    EXPECT_EQ(area(), isOther ? other : own);
  }
  navi.SetNaviDisable();
  // It returns to the place that is valid now, not to the one it had when it was picked out.
  EXPECT_EQ(area(), other);
  places.SetOther(false);
  EXPECT_EQ(area(), own);
}

TEST_F(TutorialTest, InAGroupItsNeighboursStayToo) {
  for (const char* expands : {"None", "Width"}) {
    SCOPED_TRACE(expands);
    SceneObject& row = player.Place(Format(
        R"(<HorizontalGroup rect="center 0 0 600 100" spacing="8" controls="Both" expands="{0}" childAlignment="MiddleCenter">
          <Image name="A" rect="center" sprite="ui/icon-coin"/><Image name="B" rect="center" sprite="ui/button-main"/>
          <Image name="C" rect="center" sprite="ui/icon-gem"/></HorizontalGroup>)",
        expands));
    player.Step();
    const auto places = [&] { return std::vector{player.PointOn("A"), player.PointOn("B"), player.PointOn("C")}; };
    const auto before = places();
    UINaviBase& navi = UINaviBase::AddNaviBaseComp(player.Find("B"));
    navi.SetNaviEnable();
    player.Step(2);
    // The group lays out its children by itself. If B left no space behind when it is picked out,
    // A and C would move together.
    EXPECT_EQ(places(), before);
    navi.SetNaviDisable();
    player.Step(2);
    EXPECT_EQ(places(), before);
    row.DestroyNow();
  }
}

TEST_F(TutorialTest, AButtonTagHearsOfOneClick) {
  player.Place(R"(<Object rect="fill">
    <VTButtonTag name="Shop" rect="left 0 0 200 80" immediateDisableCanvas="true"><data pid="17"/>
      <Button rect="fill"><Image rect="fill"/></Button></VTButtonTag>
    <Button name="Other" rect="right 0 0 200 80"><Image rect="fill"/></Button>
  </Object>)");
  VTObjectTag* tag = lessons->FindVTTag(17);
  ASSERT_TRUE(tag);
  std::string told;
  tag->SetNaviEnable();
  // "back" shows that the button has already left the picking canvas when the handler runs, as
  // immediateDisableCanvas asks for.
  tag->AddClickEvent([&] { told += player.Sees("PickingCanvas") ? "picked " : "back "; });
  // Touches are still locked in the handler; the tag's SetNaviDisable sets them free.
  tag->AddClickEvent([&] { told += UIManager::IsEnableTouch() ? "free " : "locked "; });
  player.Press("Shop");
  EXPECT_EQ(told, "back locked ");
  tag->SetNaviDisable();
  player.Press("Shop");
  // The second press adds nothing, because a click handler serves for one click only.
  EXPECT_EQ(told, "back locked ");
  EXPECT_TRUE(player.CanPress("Other"));
}

TEST_F(TutorialTest, OfTwoEqualTagsTheNewerOneCounts) {
  const char* xml =
      "<VTScriptTag event='OnStep' Listener.enabled='true'><data pid='5' objectType='SCRIPT'/></VTScriptTag>";
  SceneObject& older = player.Place(xml);
  SceneObject& newer = player.Place(xml);
  // When the older tag goes, it mustn't take the entry for pid 5 with it, since that belongs to
  // the newer one by now.
  older.DestroyNow();
  EXPECT_EQ(lessons->FindVTTag(5), newer.Get<VTObjectTag>());
  newer.DestroyNow();
  EXPECT_EQ(lessons->FindVTTag(5), nullptr);
}

TEST_F(TutorialTest, AScriptTagPassesItsStepsOn) {
  SceneObject& object = player.Place(R"(<Listener><VTScriptTag event="OnStep" disableEvent="OnEnd">
    <data pid="5" objectType="SCRIPT"/></VTScriptTag></Listener>)");
  // The cast holds because the only tag with pid 5 is the VTScriptTag placed above.
  auto* tag = static_cast<VTScriptTag*>(lessons->FindVTTag(5));
  tag->SetNaviStep(2);
  tag->SetNaviDisable();
  // The tag has no Listener of its own, so both calls have reached the one on its parent.
  EXPECT_EQ(object.Get<Listener>()->told, "2 end ");
}

TEST_F(TutorialTest, ATagWithoutDataTakesItselfAway) {
  SceneObject& object = player.Place("<VTScriptTag/>");
  // Until it is gone the tag has to answer with harmless values: pid 0 and an empty size.
  EXPECT_EQ(object.Get<VTObjectTag>()->GetPID(), 0);
  EXPECT_EQ(object.Get<VTObjectTag>()->GetSize(), (Vec2{0, 0}));
  player.Step();
  EXPECT_EQ(object.Get<VTObjectTag>(), nullptr);
}

TEST_F(TutorialTest, EntriesOfAListArePointedOutByNumber) {
  SceneObject& list = player.Place(R"(<VTRootTag rect="fill" bFindButton="true"><data pid="9" objectType="ROOT_SCROLL"/>
    <Button name="A" rect="left 0 0 90 90"><add.Image/></Button>
    <Button name="B" rect="center 0 0 90 90"><add.Image/></Button>
    <Object name="C" rect="right 0 0 90 90"><Button name="Buy" rect="fill"><add.Image/></Button></Object></VTRootTag>)");
  auto& tag = *list.Get<VTRootTag>();
  UIScrollCell* cell = nullptr;
  // Entries are taken out of order and without SetNaviDisable in between, so each call has to let
  // go of the entry before. The third entry is no button itself; with bFindButton the button Buy
  // inside it is used.
  for (const int i : {1, 2, 0}) {
    EXPECT_TRUE(tag.GetObject(i, cell));
    tag.SetNaviEnable();
    const char* names[] = {"A", "B", "Buy"};
    for (int k = 0; k < 3; ++k) EXPECT_EQ(player.CanPress(names[k]), k == i) << k << " of " << i;
  }
  // Entries count from 0, so the three of them end at 2.
  EXPECT_EQ(tag.GetObject(3, cell), nullptr);
  tag.SetNaviDisable();
  EXPECT_TRUE(UIManager::IsEnableTouch());
}

TEST_F(TutorialTest, EntriesOfAScrollListMustBeSeen) {
  player.Place(R"(<VTRootTag name="Root" rect="fill" scrollContents="@Content"><data pid="9" objectType="ROOT_SCROLL"/>
    <ScrollView name="List" rect="left 40 0 300 500"><add.Image/><RectMask rect="fill">
      <UIScrollContent as="m_content" name="Content" scrollRect="@List">
        <UIScrollCell as="m_templateCell" rect="top-left 0 0 300 100"><add.Image/></UIScrollCell>
      </UIScrollContent></RectMask></ScrollView></VTRootTag>)");
  auto& list = *player.Find("Content").Get<UIScrollContent>();
  // Names each cell after its entry, so that it can be found whichever cell object is used for it.
  list.SetEventFunction([](UIScrollCell& cell, int idx) { cell.Owner().SetName("Cell" + std::to_string(idx)); });
  list.SetDataCount(50, 0);
  player.Step(3);
  auto& tag = player.Get<VTRootTag>("Root");
  UIScrollCell* cell = nullptr;
  // The list is 500 high and its cells are 100, so entry 20 is out of sight and has no cell to
  // point at.
  EXPECT_EQ(tag.GetObject(20, cell), nullptr);
  ASSERT_TRUE(tag.GetObject(3, cell));
  EXPECT_EQ(cell->Owner().Name(), "Cell3");
  DialogManager::SetFingerEfx(&cell->Owner());
  tag.SetNaviEnable();
  EXPECT_TRUE(OnlyOneCanBePressed("Cell3", {"Cell2", "Cell4"}));
  // Entry 3 reaches from 300 to 400 in a single column. A height of 450 shows it, 200 doesn't, and
  // the lock and the hand come and go with it.
  for (const auto& [size, isSeen] : {std::pair{Vec2{300, 450}, true}, {{300, 200}, false}, {{620, 450}, true}}) {
    player.Find("List").GetTransform().SetSize(size);
    player.Step(3);
    EXPECT_EQ(OnlyOneCanBePressed("Cell3", {"Cell1", "Cell2"}), isSeen) << size.y;
    EXPECT_EQ(player.CanPress("Cell1"), !isSeen) << "or he couldn't scroll there";
    EXPECT_EQ(player.Sees("Finger/Hand"), isSeen);
  }
  tag.SetNaviDisable();
  // Back to a size in which the entry is seen, so that what is checked next is the effect of
  // SetNaviDisable and not of an entry out of sight.
  player.Find("List").GetTransform().SetSize({300, 500});
  player.Step(3);
  EXPECT_TRUE(UIManager::IsEnableTouch());
}

TEST(VTObjectTag, FindsTheLargestRectangleThatIsShown) {
  Player player;
  const SceneObject& object = player.Place(R"(<Object rect="center 0 0 100 50"><Object rect="center 0 0 80 200"/>
    <Object rect="center 0 0 300 300" active="false"/><Object rect="center 0 0 120 60"/></Object>)");
  // The rectangle of 80 by 200 has the larger area but loses to 120 by 60, which is wider and
  // higher than the object's own 100 by 50. The one of 300 by 300 is inactive and doesn't count.
  EXPECT_EQ(VTObjectTag::FindSize(object), (Vec2{120, 60}));
}

TEST(VTObjectTag, WritesItsDataInOneLine) {
  const VTObjectTag::ObjectData data{17, ETAG_OBJECT_TYPE::SCRIPT, "L", "N", "D", "X", {10, 20}};
  // The type is written as a number, and the size comes before the last text although it is the
  // last field.
  EXPECT_EQ(data.GetDataToString(), "17,1,L,N,D,10,20,X");
}
