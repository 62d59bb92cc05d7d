#include <gtest/gtest.h>

#include "framework/lists/UIObjectInstanceMaker.h"
#include "framework/pictures/ObjectCollectionManager.h"
#include "platform/draw/Image.h"
#include "support/GamePlayer.h"

namespace {
class CardMaker : public UIComponentInstanceMaker<Image> {
  SCENE_FIELDS(UIObjectInstanceMaker)
};
class Stand : public UISceneObjectInstanceFlexibleMaker {
 public:
  std::string said;

 protected:
  void OnInstObjectChanged(SceneObject* object) override { said += (object ? object->Name() : "nothing") + " "; }
  SCENE_FIELDS(UISceneObjectInstanceFlexibleMaker)
};
REGISTER_SCENE_CLASS(CardMaker)
REGISTER_SCENE_CLASS(Stand)

class InstanceMakerTest : public testing::Test {
 protected:
  template <class T>
  T& Place(const std::string& xml) {
    return *player.Place(xml).Get<T>();
  }
  GamePlayer player{{
      {"page/start.xml", "<PageBase/>"},
      {"w/card.xml", "<Image name='Card' rect='center 10 0 200 300'/>"},
      {"w/chest.xml", "<Image rect='center 0 0 100 100'/>"},
      {"w/all.xml", R"(<SceneObjectCollectionData><objectDataList key="1" path="w/card"/>
        <objectDataList key="2" path="w/chest"/><objectDataList key="3" path="w/none"/></SceneObjectCollectionData>)"},
  }};
};
}  // namespace

TEST_F(InstanceMakerTest, OneCopyFillsThePlace) {
  auto& maker = Place<UIObjectInstanceMaker>(
      "<UIObjectInstanceMaker template='w/card' layer='UI_Navi' rect='center 0 0 100 150'/>");
  Image* card = maker.Make<Image>();
  ASSERT_TRUE(card);
  EXPECT_EQ(maker.instObject(), &card->Owner());
  EXPECT_EQ(card->Owner().Name(), "Card");
  EXPECT_EQ(card->Owner().Parent(), &maker.Owner());
  EXPECT_EQ(card->Owner().Layer(), maker.Owner().Layer());
  EXPECT_EQ(card->GetTransform().LocalScale().x, 0.5f);
  EXPECT_EQ(card->GetTransform().AnchoredPosition().x, 10);
  EXPECT_EQ(maker.Make<Image>(), card);
  EXPECT_EQ(maker.Owner().ChildCount(), 1u);

  SceneObject& elsewhere = player.Place("<Object/>");
  auto& other = Place<UIObjectInstanceMaker>("<UIObjectInstanceMaker template='w/card' rect='center 0 0 100 150'/>");
  EXPECT_EQ(other.Make<Image>(&elsewhere)->Owner().Parent(), &elsewhere);
  EXPECT_EQ(other.Make<Image>(), nullptr);
}

TEST_F(InstanceMakerTest, AComponentIsMadeWhenItIsFirstNeeded) {
  auto& maker = Place<CardMaker>("<CardMaker template='w/card' rect='center 0 0 100 150'/>");
  EXPECT_EQ(maker.Owner().ChildCount(), 0u);
  Image* card = maker.GetInstance();
  EXPECT_EQ(maker.GetInstance(), card);
  card->Owner().DestroyNow();
  EXPECT_EQ(maker.GetInstance(), nullptr);
  player.Place("<Image/>", &maker.Owner());
  EXPECT_TRUE(maker.GetInstance());
}

TEST_F(InstanceMakerTest, OneThingOfACollectionAtATime) {
  auto &one = Place<Stand>("<Stand collection='w/all' rect='center 0 0 50 50'/>"),
       &two = Place<Stand>("<Stand collection='w/all' rect='center 0 0 50 50'/>");
  const Ref<SceneObject> chest = one.SetObject("chest");
  ASSERT_TRUE(chest);
  EXPECT_EQ(chest->GetTransform().LocalScale().x, 0.5f);
  one.SetObject(1);
  EXPECT_EQ(one.currInstObj()->Name(), "card");
  EXPECT_FALSE(chest->IsActive());
  EXPECT_EQ(two.SetObject(2), chest.Get()) << "it is used again";
  EXPECT_TRUE(chest->IsActive());
  EXPECT_EQ(two.SetObject("nobody"), nullptr);
  EXPECT_EQ(two.SetObject(3), nullptr);
  EXPECT_EQ(one.said + two.said, "chest card chest nothing nothing ");

  // What lies idle may go with its scene, and goes in any case with the page.
  chest->DestroyNow();
  const Ref<SceneObject> next = two.SetObject("chest");
  ASSERT_TRUE(next);
  two.SetEmpty();
  ObjectCollectionManager::Reuse();
  player.Step();
  EXPECT_FALSE(next);
  EXPECT_TRUE(two.SetObject("chest"));
  one.SetObject("chest");
  const Ref<SceneObject> shown = one.currInstObj();
  one.Owner().DestroyNow();
  player.Step();
  EXPECT_FALSE(shown);
  EXPECT_EQ(Place<Stand>("<Stand/>").SetObject(1), nullptr);
}
