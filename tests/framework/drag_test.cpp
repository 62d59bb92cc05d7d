#include <gtest/gtest.h>

#include "framework/drag/UIDragObject.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/windows/EventSystemEx.h"
#include "framework/windows/UIManager.h"
#include "platform/draw/Image.h"
#include "platform/draw/ScreenArea.h"
#include "platform/ui/ScrollView.h"
#include "support/GamePlayer.h"

namespace {
std::string s_story;  // what cards, cells and places have heard

class IPlace : public virtual IPointerHandler {
 public:
  virtual void Take(int card) = 0;

 protected:
  ~IPlace() = default;
};

class DeckPlace : public BehaviourEx, public IPlace {
 public:
  void Take(int card) override { s_story += Owner().Name() + " takes " + std::to_string(card) + ". "; }
  SCENE_FIELDS(BehaviourEx)
};

class CardPicture : public Image, public IDragObjectClone {
 public:
  void OnEventCreateAsDragClone() override { SetColor({1, 0, 0, 1}); }
  SCENE_FIELDS(Image)
};

class CardCell : public UIScrollCell, public IDragObjectCell {
 public:
  void OnCellClick() override { s_story += "click. "; }
  void OnDragDropBegin() override { s_story += "lifted. "; }
  void OnDragDropEnd(const DragData& data) override {
    s_story += std::to_string(std::any_cast<int>(data)) + " is back. ";
  }
  SCENE_FIELDS(UIScrollCell)
};

template <class PickedUp>
class DragCard : public PickedUp {
 protected:
  void OnDropTo(IPlace* target, const DragData& data) override {
    target ? target->Take(std::any_cast<int>(data)) : void(s_story += "nowhere. ");
  }
};
class PullCard : public DragCard<UIDragObjectTo<IPlace>> {
  SCENE_FIELDS(UIDragObject)
};
class HoldCard : public DragCard<UIDragObjectLongPressTo<IPlace>> {
  SCENE_FIELDS(UIDragObjectLongPress)
};

REGISTER_SCENE_CLASS(DeckPlace)
REGISTER_SCENE_CLASS(CardPicture)
REGISTER_SCENE_CLASS(CardCell)
REGISTER_SCENE_CLASS(PullCard)
REGISTER_SCENE_CLASS(HoldCard)

// A list of cards on the left, a deck on the right, and a card that lies in no list.
class DragTest : public testing::Test {
 protected:
  static std::string List(const std::string& kind, const std::string& rect, const std::string& cellSizeAside) {
    return R"(<ScrollView name="List" rect=")" + rect + R"("><add.Image/><RectMask rect="fill">
        <UIScrollContent as="m_content" name="Content" scrollRect="@List" cellSizeAside=")" +
           cellSizeAside + R"(">
          <CardCell as="m_templateCell" name="Cell" rect="top-left 0 0 300 100"><add.)" +
           kind + R"(/><CardPicture name="Card" rect="fill"/></CardCell>
        </UIScrollContent></RectMask></ScrollView>)";
  }
  void Open(const std::string& kind) {
    Place(List(kind, "left 40 0 300 500", "0 0") +
          R"(<DeckPlace name="Deck" rect="right 40 0 300 500"><add.Image/></DeckPlace>
        <Image name="Loose" rect="center 0 0 100 100" layer="UI"><add.)" +
          kind + "/></Image>");
    Fill(*player.Find("Loose").Get<UIDragObjectBase>(), 77);
  }
  void Place(const std::string& parts) {
    s_story.clear();
    player.Place(R"(<Object rect="fill">)" + parts + "</Object>");
    UIScrollContent& list = *player.Find("Content").Get<UIScrollContent>();
    list.SetEventFunction([](UIScrollCell& cell, int idxData) {
      cell.Owner().SetName("Cell" + std::to_string(idxData));
      Fill(*cell.Get<UIDragObjectBase>(), idxData);
      cell.Get<UIDragObjectBase>()->SetOwnerCell(dynamic_cast<CardCell*>(&cell));
    });
    list.SetDataCount(50, 0);
    player.Step(3);
  }
  static void Fill(UIDragObjectBase& object, int card) {
    object.SetDragCloneTarget<Image>(object.Owner());
    object.SetData(card);
  }
  SceneObject* Clone() {
    SceneObject* layer = UIManager::GetSafeAreaRectTransform()->FindChild("FadeCanvas/Drag");
    return layer->ChildCount() > 0 ? &layer->Child(0) : nullptr;
  }
  std::string Story() { return std::exchange(s_story, ""); }
  float Scrolled() { return player.Find("Content").GetTransform().AnchoredPosition().y; }

  GamePlayer player;
};
}  // namespace

TEST_F(DragTest, ACardPulledOutOfItsListIsDroppedOntoAPlace) {
  Open("PullCard");
  const Vec2 at = player.PointOn("Cell1");
  player.Down(at);
  player.Move(at + Vec2{8, 0});
  EXPECT_EQ(Clone(), nullptr);
  player.Move(at + Vec2{20, 12});
  ASSERT_TRUE(Clone());
  EXPECT_EQ(Clone()->GetTransform().Size(), (Vec2{300, 100}));
  EXPECT_EQ(Clone()->GetTransform().LocalScale().x, 1.2f);
  EXPECT_EQ(Story(), "lifted. ");
  player.Move(player.PointOn("Deck"));
  const Vec2 middle = ScreenArea(*Clone()).Center();
  EXPECT_NEAR(middle.x, player.PointOn("Deck").x, 0.1f);
  EXPECT_NEAR(middle.y, player.PointOn("Deck").y, 0.1f);
  player.Up();
  EXPECT_EQ(Story(), "1 is back. Deck takes 1. ");
  EXPECT_EQ(Clone(), nullptr);
  EXPECT_EQ(Scrolled(), 0);

  player.DragBy("Cell1", {400, 0});
  EXPECT_EQ(Story(), "lifted. 1 is back. nowhere. ");
}

TEST_F(DragTest, OtherMovesScrollTheList) {
  Open("PullCard");
  player.DragBy("Cell1", {10, 120});
  EXPECT_GT(Scrolled(), 60);
  EXPECT_EQ(Story(), "");
  player.Find("Content").Get<UIScrollContent>()->StopScroll();
  player.Press("Cell3");
  EXPECT_EQ(Story(), "click. ");
  player.DragBy("Cell3", {8, 0});
  EXPECT_EQ(Story(), "click. ");
  player.DragBy("Loose", {0, 60});  // in no list
  EXPECT_EQ(Story(), "nowhere. ");
}

// A list runs across the way to the panel for which its cards are meant, however the screen is held.
TEST_F(DragTest, ACardComesAlongTowardsTheOtherPanel) {
  Place(R"(<TurningGroup rect="fill" controls="Both" expands="Both">
      <DeckPlace name="Deck" rect="fill"><add.Image/></DeckPlace><Object rect="fill">)" +
        List("PullCard", "fill", "300 300") + "</Object></TurningGroup>");
  const auto place = [&] { return player.Find("Content").GetTransform().AnchoredPosition(); };
  for (const bool isUpright : {false, true, false}) {
    SCOPED_TRACE(isUpright);
    player.SetScreen(isUpright ? Vec2{720, 1280} : Vec2{1280, 720});
    player.Step(5);
    const Vec2 before = place(), toDeck = isUpright ? Vec2{0, 1} : Vec2{-1, 0};
    player.DragBy("Cell1", toDeck * 600);
    EXPECT_EQ(Story(), "lifted. 1 is back. Deck takes 1. ");
    EXPECT_EQ(place(), before);
    player.DragBy("Cell1", isUpright ? Vec2{-150, 20} : Vec2{20, 150});
    EXPECT_EQ(Story(), "");
    const Vec2 moved = place() - before;
    EXPECT_TRUE(isUpright ? moved.x < -60 && moved.y == 0 : moved.y > 60 && moved.x == 0) << moved.x << " " << moved.y;
    player.Find("Content").Get<UIScrollContent>()->SetDataCount(50, 0);
    player.Step(3);
  }
}

TEST_F(DragTest, AStraightPullToAPlaceComesAlongWhereOthersScroll) {
  Place(List("PullCard", "left 40 0 300 500", "0 0") +
        R"(<DeckPlace name="Deck" rect="top-left 440 20 100 100"><add.Image/></DeckPlace>)");
  const Vec2 toDeck = player.PointOn("Deck") - player.PointOn("Cell4");
  ASSERT_LT(toDeck.x, toDeck.y * 0.7f) << "rather upwards, as the list runs";
  player.DragBy("Cell4", toDeck);
  EXPECT_EQ(Story(), "lifted. 4 is back. Deck takes 4. ");
  EXPECT_EQ(Scrolled(), 0);
  player.DragBy("Cell4", Vec2{-toDeck.x, toDeck.y} * 0.4f);
  EXPECT_EQ(Story(), "");
  EXPECT_GT(Scrolled(), 60);

  player.Find("Content").Get<UIScrollContent>()->SetDataCount(3, 0);
  player.Step(3);
  player.DragBy("Cell1", {10, 120});
  EXPECT_EQ(Story(), "lifted. 1 is back. nowhere. ") << "nothing more to scroll to";
}

TEST_F(DragTest, ARestingFingerPicksUp) {
  Open("HoldCard");
  const Vec2 at = player.PointOn("Cell1");
  player.Down(at);
  player.Wait(0.3);
  EXPECT_TRUE(Clone());
  player.Up();  // without any move
  EXPECT_EQ(Clone(), nullptr);
  EXPECT_EQ(Story(), "lifted. 1 is back. nowhere. ");

  player.Down(at);
  player.Wait(0.3);
  player.Move(player.PointOn("Deck"));
  player.Up();
  EXPECT_EQ(Story(), "lifted. 1 is back. Deck takes 1. ");

  // One that moves on scrolls.
  player.Down(at);
  player.Wait(0.1);
  player.Move(at + Vec2{30, 0});
  player.Move(at + Vec2{30, 90});
  player.Wait(0.3);
  EXPECT_EQ(Clone(), nullptr);
  EXPECT_GT(Scrolled(), 50);
  player.Up();
  EXPECT_EQ(Story(), "");
}

TEST_F(DragTest, WithoutATimeToRestAQuickMovePicksUp) {
  Open("HoldCard longPressTime='0'");
  player.Find("Loose").GetTransform().SetLocalScale({0.8f, 0.8f, 1});
  const Vec2 at = player.PointOn("Loose");
  player.Down(at);
  player.Wait(0.4);
  player.Move(at + Vec2{0, 30});
  EXPECT_EQ(Clone(), nullptr);  // too late
  player.Up();
  player.Down(at);
  player.Wait(0.1);
  player.Move(at + Vec2{0, 30});
  ASSERT_TRUE(Clone());
  EXPECT_FLOAT_EQ(Clone()->GetTransform().LocalScale().x, 0.96f);
  player.Up();
}

TEST_F(DragTest, WhatIsNotDroppedComesBack) {
  Open("PullCard");
  const Vec2 at = player.PointOn("Cell1");
  const std::function<void()> ways[] = {[&] { player.app.SetPaused(true), player.app.SetPaused(false); },
                                        [&] { player.app.GetInput().Cancel(0); },  // the window isn't in front any more
                                        [] { EventSystemEx::ForceCanceDragEvent(); }};
  for (const auto& letGo : ways) {
    player.Down(at);
    player.Move(at + Vec2{20, 0});
    EXPECT_TRUE(Clone());
    letGo();
    player.Step(2);
    EXPECT_EQ(Clone(), nullptr);
    EXPECT_EQ(Story(), "lifted. 1 is back. ");
    player.Up();
  }
}

TEST_F(DragTest, ACardIsStillHeldWhenItsListGetsAnotherSize) {
  Open("PullCard");
  const Vec2 at = player.PointOn("Cell1");
  player.Down(at);
  player.Move(at + Vec2{20, 0});
  player.Find("List").GetTransform().SetSize({300, 250});
  player.Step(3);
  player.Move(player.PointOn("Deck"));
  player.Up();
  EXPECT_EQ(Story(), "lifted. 1 is back. Deck takes 1. ");
}

TEST_F(DragTest, WithoutDataThereIsNothingToPickUp) {
  Open("PullCard");
  UIDragObjectBase& object = *player.Find("Loose").Get<UIDragObjectBase>();
  object.SetData(DragData());
  EXPECT_FALSE(player.CanPress("Loose"));
  object.SetData(5);
  player.Drag("Loose", "Deck");
  EXPECT_EQ(Story(), "Deck takes 5. ");
}
