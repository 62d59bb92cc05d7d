/*
 * Checks the card widgets one by one: each test places a form, hands it a card and reads texts,
 * sprites and visibility back by name. Cards come in three kinds, those that nobody owns, copies
 * within the player's group, and stacks of such copies as lists show them. The group is shared
 * within a test, so whatever is added to it counts for later stacks too. Lookups go by name, which
 * is why a test that places a second form of the same kind removes or renames the first.
 */
#include <gtest/gtest.h>

#include "framework/pictures/ImageEx.h"
#include "model/cards/UserData_MyCardGroup.h"
#include "platform/draw/Text.h"
#include "platform/ui/Slider.h"
#include "support/DataPlayer.h"
#include "ui/widgets/UICardLabels.h"
#include "ui/widgets/UICardMaker.h"
#include "ui/widgets/UICardRarity.h"
#include "ui/widgets/UICardWhole.h"
#include "ui/widgets/UICardWithStat.h"

namespace {
// Levels take 100 each. Two cards, the second of which serves only to break limits.
class CardWidgets : public testing::Test {
 protected:
  static std::string Levels() {
    std::string text = "PID,expBegin,expNext";
    // Level n begins at (n - 1) * 100: 250 experience is level 3 with 50 gained, and the last
    // level, 50, begins at 4,900.
    for (int level = 1; level <= 50; ++level) text += Format("\n{0},{1},100", level, (level - 1) * 100);
    return text;
  }

  template <class T>
  T& Place(const std::string& form, const std::string& more = {}) {
    // The lookup includes inactive objects because a form may be placed with active='false' and
    // must still be found.
    return *player.Place("<Object rect='fill'><Object use='card/" + form + "' " + more + "/></Object>")
                .FindInChildren<T>(eInactive::Include);
  }
  std::shared_ptr<UserData_Card> Plain(int pid, int level = 1) {
    return std::make_shared<UserData_StaticCard>(MasterTable_Card::GetData(pid), level);
  }
  std::shared_ptr<UserData_MyCard> Own(int exp, bool isLock = false) {
    // Raised before use, so that each copy has a number of its own, starting at 1.
    ++names;
    return group->AddHave(names, names, 40, exp, 3, isLock);
  }
  // Copies on one another, as a list shows them.
  std::shared_ptr<UserData_CardGroupForCell> Stack() {
    // The first copy is given as the one to begin with and then pushed again with the others; it
    // isn't counted twice, as three copies read x3.
    auto stack = std::make_shared<UserData_CardGroupForCell>(group->haveCard0(), true);
    for (const auto& card : group->haveCards()) stack->Push(card);
    return stack;
  }
  std::string Sprite(const std::string& name) const {
    const auto& image = player.Get<Image>(name);
    // A disabled image and one without a sprite give the same answer, since the player sees
    // neither.
    return image.IsEnabled() && image.GetSprite() ? image.GetSprite()->Name() : "nothing";
  }

  DataPlayer player{
      {{"Card_Level_Table.csv", Levels()},
       {"Text_Table.csv",
        "PID,text\nONE,Ember Page\nCARD00002,Up to {0}\nCARD00003,Breaks {0}\nUI1,In a deck\n"
        "UI00019,Front\nUI00020,Middle\nUI00021,Back\nUI00030,All\nUI00040,None"},
       {"Card_Table.csv",
        "PID,cardName,rarityType,rarityAddtional,cost,attrType,speciesType,HP,AT,AG,initLevelMax,limitBreakPID\n"
        "1,ONE,SR,false,5,RED,Human,420,1180,96,40,1\n"
        "2,ONE,UR,true,1,BLUE,GodStone,1,1,1,40,0"},
       {"Card_Limitbreak_Table.csv", "PID,qtyMtrlCard,basicCostPP\n1,1 1,500"}},
      {},
      DataPlayer::c_startWithTexts};
  std::shared_ptr<UserData_MyCardGroup> group = std::make_shared<UserData_MyCardGroup>(MasterTable_Card::GetData(1));
  uint64_t names = 0;
};
}  // namespace

TEST_F(CardWidgets, ACardShowsWhatIsPrintedOnIt) {
  auto& card = Place<UICard>("card");
  card.SetData(Plain(1, 7), false, false);
  EXPECT_EQ(Sprite("Frame"), "Frame_SR");
  EXPECT_EQ(Sprite("Attribute"), "Attr_RED");
  EXPECT_EQ(Sprite("Foot"), "LvCost_SR");
  EXPECT_EQ(Sprite("CostStone"), "Cost_SR");
  EXPECT_EQ(player.Read("Cost"), "5");
  EXPECT_EQ(player.Read("Level"), "07");
  for (const char* mark : {"LimitBreak", "Lock", "Copies", "Disabled"}) EXPECT_FALSE(player.Sees(mark)) << mark;

  card.SetData(Plain(2), false, false);
  EXPECT_EQ(Sprite("Frame"), "Frame_UR");
  EXPECT_TRUE(player.Sees("LimitBreak"));

  card.SetData(nullptr, false, false);
  EXPECT_FALSE(player.Sees("Card"));
}

TEST_F(CardWidgets, TheSameCardOnlyTellsWhatHasChanged) {
  auto& card = Place<UICard>("card");
  const auto copy = Own(250);
  card.SetData(copy, false, false);
  EXPECT_EQ(player.Read("Level"), "03");
  EXPECT_FALSE(player.Sees("Lock"));

  // A false frame serves as a trace: if the same card were built anew, Frame_SR would replace it.
  // Level and lock must change nevertheless, the level to 6 as 250 and 300 make 550.
  player.Get<ImageEx>("Frame").SetSprite("Frame_C");
  copy->AddExp(300, false);
  copy->ChangeLockState(true);
  card.SetData(copy, false, false);
  EXPECT_EQ(Sprite("Frame"), "Frame_C") << "was made anew";
  EXPECT_EQ(player.Read("Level"), "06");
  EXPECT_TRUE(player.Sees("Lock"));
  // As a reward the card reads level 1, although the copy still has its 550 experience.
  card.SetData(copy, false, true);
  EXPECT_EQ(player.Read("Level"), "01") << "a reward is as it comes";
}

TEST_F(CardWidgets, CopiesAreCountedAndOneOfThemCanBeLifted) {
  struct {
    int copies;
    const char *lying, *lifted;
  } const cases[] = {{3, "07 x3", "05 x2"}, {2, "07 x2", "05"}, {1, "07", "gone"}};
  for (const auto& [copies, lying, lifted] : cases) {
    SCOPED_TRACE(copies);
    group = std::make_shared<UserData_MyCardGroup>(MasterTable_Card::GetData(1));
    // Stops adding once the group has enough, so fewer copies always means the strongest ones.
    for (const int exp : {600, 400, 100})
      if (group->haveCount() < copies) Own(exp);
    auto& holder = Place<UICardWithStat>("stat", "name='Cell'");
    const auto seen = [&] {
      if (!player.Sees("Cell/Card")) return std::string("gone");
      return player.Read("Cell/Level") + (player.Sees("Cell/Copies") ? " " + player.Read("Cell/Copies") : "");
    };
    const auto stack = Stack();
    holder.ShowDupCardCount(true);
    holder.SetCardData(stack, false, false);
    EXPECT_EQ(seen(), lying);

    // The flag is set before the event and cleared before the other one, because the stack itself
    // has to know that a copy is away: filling the cell again in between must not bring it back.
    stack->isDraggingForDrop = true;
    // The answer tells whether something is left to show in the cell.
    EXPECT_EQ(holder.OnDragDropBeginEvent(*stack), copies > 1);
    EXPECT_EQ(seen(), lifted);
    EXPECT_EQ(player.Sees("Cell/Over"), copies > 1);
    holder.SetCardData(stack, false, false);
    EXPECT_EQ(seen(), lifted) << "the list was filled again meanwhile";

    stack->isDraggingForDrop = false;
    EXPECT_TRUE(holder.OnDragDropEndEvent(*stack));
    EXPECT_EQ(seen(), lying);
    EXPECT_TRUE(player.Sees("Cell/Over"));
    holder.ShowDupCardCount(false);
    EXPECT_EQ(seen(), "07");
    // The next round places another Cell, and the names must not lead to this one.
    holder.Owner().DestroyNow();
  }
}

TEST_F(CardWidgets, WhatTheFingerLiftsIsWhole) {
  Own(600), Own(400);
  auto& cell = Place<UICardWithStat>("stat", "name='Cell'");
  cell.ShowDupCardCount(true);
  cell.SetCardData(Stack(), false, false);
  SceneObject& clone = cell.Owner().Clone(cell.Owner().Parent());
  // The clone has the same name and parent as the cell, so it needs another name before it can be
  // read.
  clone.SetName("Lifted");
  // Called by hand in place of a real drag. The clone shows one card, the strongest, so the number
  // of the stack must vanish while level and frame stay.
  clone.Get<IDragObjectClone>()->OnEventCreateAsDragClone();
  EXPECT_EQ(player.Read("Lifted/Level"), "07");
  EXPECT_EQ(Sprite("Lifted/Frame"), "Frame_SR");
  EXPECT_FALSE(player.Sees("Lifted/Copies"));
}

TEST_F(CardWidgets, AHolderShowsWhatItWasGivenBeforeItWoke) {
  auto& card = Place<UICardWhole>("whole", "active='false'");
  card.SetCardData(Plain(1, 4), true, false);
  // The form is inactive and hasn't made its card yet, so the data is merely kept. Waking it must
  // build the card from that, including the mark for a new one.
  EXPECT_EQ(card.cardUI(), nullptr);
  card.SetActive(true);
  EXPECT_EQ(player.Read("Level"), "04");
  EXPECT_TRUE(player.Sees("New"));
}

TEST_F(CardWidgets, AnUnknownCardLiesOnItsFace) {
  auto& card = Place<UICardWhole>("whole");
  const auto sees = [&] {
    return std::string(player.Sees("Back") ? "back " : "") + (player.Sees("Frame") ? "card " : "") +
           (player.Sees("New") ? "new" : "");
  };
  card.SetAlbumCardData(nullptr);
  EXPECT_EQ(sees(), "back ");
  // The group exists, but that alone doesn't count as having had the card; SetAlbumCard does, and
  // its argument decides about the mark.
  card.SetAlbumCardData(group);
  EXPECT_EQ(sees(), "back ") << "he has never had it";
  group->SetAlbumCard(true);
  card.SetAlbumCardData(group);
  EXPECT_EQ(sees(), "card new");
  group->SetAlbumCard(false);
  card.RefreshNewMark(group.get());
  EXPECT_EQ(sees(), "card ");
  // Otherwise sees() could find Back, Frame and New of this form instead of the next one.
  card.Owner().DestroyNow();

  auto& drawn = Place<UICardGachaResult>("result");
  drawn.setIsForceShowBack(true);
  drawn.SetCardData(Plain(1), false, false);
  EXPECT_EQ(sees(), "back ");
  EXPECT_EQ(Sprite("Glow"), "Gacha_Glow_SR") << "its light shines before it is turned over";
  drawn.setIsForceShowBack(false);
  drawn.SetCardData(Plain(1), true, false);
  EXPECT_EQ(sees(), "card new");
  drawn.SetCardData(nullptr, false, false);
  EXPECT_EQ(Sprite("Glow"), "nothing");
}

TEST_F(CardWidgets, ExperienceIsThatOfTheLevel) {
  auto& card = Place<UICardWithExp>("exp");
  Own(250);
  // The group has experience of its own beside that of its copies, and it is the group that is
  // shown here. At 250 level 3 has begun at 200, which leaves 50 of 100.
  group->SetAlbumCard(false).SetExp(250, false);
  card.SetCardData(group, false, false);
  EXPECT_EQ(player.Read("Gained"), "50/100");
  EXPECT_FLOAT_EQ(player.Get<Slider>("Experience").Value(), 0.5f);
  card.SetCardData(group, false, true);
  EXPECT_EQ(player.Read("Gained"), "0/100") << "as a reward it begins anew";
  EXPECT_FLOAT_EQ(player.Get<Slider>("Experience").Value(), 0);
}

TEST_F(CardWidgets, WhatACardWouldGainBeginsAnewOnANewLevel) {
  auto& bar = *player
                   .Place(
                       "<UINextExpSlider slider='@Then' txtDesc='@Gained' currExp='@Now'><Slider name='Then'/>"
                       "<Slider name='Now'/><Text name='Gained'/></UINextExpSlider>")
                   .Get<UINextExpSlider>();
  UserData_CardExp now(40), then(40);
  // 130 is level 2 with 30 gained. At 180 the level is the same, so the bars read 0.3 and 0.8; 250
  // is level 3, so what he has now counts for nothing there and the bars read 0 and 0.5.
  now.SetExp(130);
  const auto seen = [&](int exp) {
    then.SetExp(exp);
    bar.SetExpData(now, then);
    return Format("{0} {1} {2}", player.Get<Slider>("Now").Value(), player.Get<Slider>("Then").Value(),
                  player.Read("Gained"));
  };
  EXPECT_EQ(seen(180), "0.3 0.8 80/100");
  EXPECT_EQ(seen(250), "0 0.5 50/100");
  UserData_CardExp highest(50);
  // 4,950 lies in level 50, the highest this card may reach, so there is no next level to count
  // towards.
  highest.SetExp(4'950);
  bar.SetExpData(now, highest);
  EXPECT_EQ(player.Read("Gained"), "Max");
}

TEST_F(CardWidgets, ListsCompareStrengthOrGrowth) {
  auto& card = Place<UICardWithStat>("stat");
  const auto copy = Own(0);
  card.SetCardData(copy, false, false);
  EXPECT_FALSE(player.Sees("Stat"));
  card.SetShowCardInfoType(eCardInfoType::Stat);
  EXPECT_EQ(player.Read("Name"), "Ember Page");
  EXPECT_EQ(player.Read("HP") + " " + player.Read("AT") + " " + player.Read("AG"), "420 1180 96");
  card.SetShowCardInfoType(eCardInfoType::LimitBreak);
  EXPECT_FALSE(player.Sees("Strength"));
  EXPECT_EQ(player.Read("MaxLevel"), "Up to 40");
  EXPECT_EQ(player.Read("Breaks"), "Breaks 7");
  card.SetCardData(Plain(1), false, false);
  EXPECT_EQ(player.Read("Breaks"), "Breaks 0") << "that card isn't his";
  // Card 2 has no row in the limit break table, so even an owned copy gives 0.
  group = std::make_shared<UserData_MyCardGroup>(MasterTable_Card::GetData(2));
  card.SetCardData(Own(0), false, false);
  EXPECT_EQ(player.Read("Breaks"), "Breaks 0") << "no rule says what that would take";

  card.SetIndicatorText("UI1");
  EXPECT_EQ(player.Read("Indicator"), "In a deck");
  card.SetIndicatorText({});
  EXPECT_FALSE(player.Sees("Indicator"));
}

TEST_F(CardWidgets, RowsAreNamedByTheOnesThatItMayStandIn) {
  auto& label =
      *player.Place("<Text name='Rows'><add.UILocalizeCardEnablePosRow/></Text>").Get<UILocalizeCardEnablePosRow>();
  struct {
    int flags;
    // 1, 2 and 4 stand for front, middle and back. 7 is spelled out and only 15 reads as all; the
    // bit 8 has no name, so 10 gives just Middle and 8 alone an empty text.
    const char* shown;
  } const cases[] = {{0, "None"}, {15, "All"}, {7, "Front/Middle/Back"}, {5, "Front/Back"}, {10, "Middle"}, {8, ""}};
  for (const auto& [flags, shown] : cases) {
    label.SetRowFlag(static_cast<Card::eRowFlag>(flags));
    EXPECT_EQ(player.Read("Rows"), shown) << flags;
  }
}

TEST_F(CardWidgets, RarityIsAsHighAsBefore) {
  auto& rarity = Place<UICardRarity>("rarity");
  // Read before any card is set: letters of different rarities differ in width, and the height
  // must stay while the width follows the proportions of the sprite.
  const float height = player.Get<ImageEx>("Letters").GetTransform().Size().y;
  rarity.SetData(MasterTable_Card::GetData(2));
  const Vec2 size = player.Get<ImageEx>("Letters").GetTransform().Size(),
             own = player.Get<Image>("Letters").GetSprite()->Size();
  EXPECT_FLOAT_EQ(size.y, height);
  EXPECT_FLOAT_EQ(size.x / size.y, own.x / own.y);
  EXPECT_EQ(Sprite("Plus"), "UR_Plus");
  rarity.SetData(MasterTable_Card::GetData(1));
  EXPECT_FALSE(player.Sees("Plus"));
  rarity.SetCard(nullptr);
  EXPECT_FALSE(player.Sees("Rarity"));
}
