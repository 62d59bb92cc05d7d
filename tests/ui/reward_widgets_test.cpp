/*
 * Places the widgets for items, rewards, prices and currency one at a time over small tables, and
 * checks what a player would see in them. Each test fills a widget through its own SetData or
 * setters and turns the result into a short text: Sprite names a picture, Seen sums up a whole
 * reward. The expected texts come from the tables in the fixture, so a changed row there changes
 * what the tests must expect.
 */
#include <gmock/gmock.h>

#include "framework/lists/UIScrollContent.h"
#include "framework/pictures/ImageEx.h"
#include "model/battles/BattleRewards.h"
#include "model/cards/UserData_BrandNewCardPlayController.h"
#include "net/records/Common.h"
#include "net/records/Values.h"
#include "platform/draw/Text.h"
#include "support/AccountPlayer.h"
#include "ui/widgets/UICurrency.h"
#include "ui/widgets/UIItem.h"
#include "ui/widgets/UIRewardCell.h"

using testing::ElementsAre;
using ObjectType = MasterData_Reward::ObjectType;

namespace {
class RewardWidgets : public testing::Test {
 protected:
  // Wraps the widget in an object that fills the screen and returns the component of type T found
  // inside it. Inactive children are searched too, because one test places its widget with
  // active='false'. T has to be in the widget, as the result is dereferenced unchecked.
  template <class T>
  T& Place(const std::string& form, const std::string& more = {}) {
    return *player.Place("<Object rect='fill'><Object use='widget/" + form + "' " + more + "/></Object>")
                .FindInChildren<T>(eInactive::Include);
  }
  std::string Sprite(const std::string& name) const {
    const auto& image = player.Get<Image>(name);
    // A picture that is switched off and one without a sprite both count as "nothing".
    return image.IsEnabled() && image.GetSprite() ? image.GetSprite()->Name() : "nothing";
  }
  // What a reward shows, marks included.
  std::string Seen(const SceneObject& reward) const {
    // The parts are looked up by path below the reward's name, so that name has to be unique in
    // the scene. Marks are added in a fixed order, each with a space before it, as in "Lamp oil
    // First Taken"; a reward that shows neither card nor item gives an empty text.
    const std::string at = reward.Name() + "/";
    std::string seen;
    if (player.Sees(at + "Card")) seen += "card";
    if (player.Sees(at + "Item")) seen += player.Read(at + "Name").empty() ? "empty" : player.Read(at + "Name");
    for (const char* count : {"Cards", "Items"})
      if (player.Sees(at + count)) seen += " " + player.Read(at + count);
    for (const char* mark : {"First", "Taken", "BrandNew"})
      if (player.Sees(at + mark)) seen += std::string(" ") + mark;
    return seen;
  }

  // Names in the item table are keys into the text table: item 7 is called OIL there and is read
  // as "Lamp oil".
  AccountPlayer player{
      {{"Card_Level_Table.csv", "PID,expBegin,expNext\n1,0,100"},
       {"Card_Table.csv", "PID,cardName,rarityType,initLevelMax\n1,A,R,40\n2,B,LE,40"},
       {"Text_Table.csv", "PID,text\nOIL,Lamp oil\nROPE,Rope\nPAY,Pay"},
       {"Item_Table.csv",
        "PID,itemName,typeMain,typeSub,rarityType,itemIconName\n2,PAY,CURRENCY_ITEM,2,SR,Item_0002\n"
        "7,OIL,COMPOSITE_ITEM,0,R,Item_0311\n8,ROPE,COMPOSITE_ITEM,0,C,Item_0312"},
       {"Reward_Box_Table.json", R"([{"PID":1,"data":[{"type":"Item","pid":7,"qty":3},{"type":"Card","pid":1,"qty":1},
          {"type":"Item","pid":7,"qty":9}]},{"PID":2,"data":[{"type":"Item","pid":8,"qty":5}]}])"}},
      {},
      AccountPlayer::c_startWithTexts};
};
}  // namespace

TEST_F(RewardWidgets, AnItemHasItsPictureAndTheFrameOfItsRarity) {
  auto& item = Place<UIItem>("item");
  item.SetItemData(MasterTable_Item::GetData(7));
  // Three names run together: Item_0311 from the table, then Frame_R and R_Short for rarity R.
  EXPECT_EQ(Sprite("Icon") + Sprite("Frame") + Sprite("Rarity"), "Item_0311Frame_RR_Short");
  const Vec2 rarity = player.Get<Image>("Rarity").GetTransform().Size();
  EXPECT_EQ(rarity.y, 20);
  // Without an item the icon goes, but a frame stays, that of rarity C.
  item.SetItemData(nullptr);
  EXPECT_EQ(Sprite("Icon") + Sprite("Frame"), "nothingFrame_C");
}

TEST_F(RewardWidgets, ARewardIsACardOrAnItem) {
  auto& reward = Place<UIRewardObj>("reward");
  // One widget is filled again and again, so each line also checks that nothing is left over from
  // the line before.
  const auto seen = [&](ObjectType type, int pid, int qty, bool isFirst = false, bool isTaken = false) {
    reward.SetData(type, pid, qty, isFirst, isTaken);
    return Seen(reward.Owner());
  };
  EXPECT_EQ(seen(ObjectType::Item, 7, 3), "Lamp oil x3");
  EXPECT_EQ(seen(ObjectType::Card, 1, 2), "card x2");
  // A quantity of 0 shows no count at all, whereas 1 is written as x1.
  EXPECT_EQ(seen(ObjectType::Card, 1, 0, true), "card First");
  EXPECT_EQ(seen(ObjectType::Item, 7, 0, true, true), "Lamp oil First Taken");
  EXPECT_EQ(seen(ObjectType::Item, 0, 0), "empty");
  EXPECT_EQ(seen(ObjectType::Card, 99, 0), "") << "there is no such card";

  // The answer to an attendance reward reports card 2 as new in the card book, and that alone
  // brings the BrandNew mark below. The item shown after it must have lost the mark again.
  UserData_Account::Recv_Rpy_AttendanceReward(
      {{.byReward_Type = EREWARD_CARD, .iReward_PID = 2, .iReward_DeltaCnt = 1, .byNewOnCardBook = 1}});
  EXPECT_EQ(seen(ObjectType::Card, 2, 1), "card x1 BrandNew");
  EXPECT_EQ(seen(ObjectType::Item, 7, 1), "Lamp oil x1");
}

TEST_F(RewardWidgets, ARewardShowsWhatItWasGivenLastBeforeItWoke) {
  auto& reward = Place<UIRewardObj>("reward", "active='false'");
  // Both calls come while the widget is inactive; the second has to win, with no trace of the
  // card.
  reward.SetData(ObjectType::Card, 1, 2, false, false);
  reward.SetData(ObjectType::Item, 7, 3, false, false);
  reward.SetActive(true);
  EXPECT_EQ(Seen(reward.Owner()), "Lamp oil x3");
}

TEST_F(RewardWidgets, CellsUnderstandWhatServersAndBattlesSend) {
  auto& cell = Place<UIRewardCell>("reward-cell");
  cell.OnCreated();
  // Here the type is the plain number a server sends; 1 has to come out as a card.
  cell.SetData(TSimpleReward{.byReward_Type = 1, .iReward_PID = 1, .iReward_Cnt = 4});
  EXPECT_EQ(Seen(cell.Owner()), "card x4");
  cell.SetData(RecvRewardData{ObjectType::Item, 8, 2, true});
  EXPECT_EQ(Seen(cell.Owner()), "Rope x2 First");
  // With no reward both marks are left out too, although they are asked for.
  cell.SetData(nullptr, true, true);
  EXPECT_EQ(Seen(cell.Owner()), "empty");
}

TEST_F(RewardWidgets, TheFirstVictorysRewardsAreOnTopUntilTheyAreTaken) {
  player.Place(R"(<UIRewardList name="Rewards" rect="fill" scrollContent="@Content">
    <ScrollView use="widget/list" rect="center 0 0 700 500"><Set at="Content"><UIRewardCell as="templateCell" use="widget/reward-cell"/></Set>
    </ScrollView></UIRewardList>)");
  auto& list = player.Get<UIRewardList>("Rewards");
  auto& content = player.Get<UIScrollContent>("Content");
  const auto seen = [&] {
    player.Step(4);
    std::vector<std::string> all;
    for (UIScrollCell* cell : content.GetVisibleScrollCellsAll()) {
      // Seen finds the parts by the cell's name, so each cell gets its own before it is read:
      // Cell0, Cell1 and so on.
      cell->Owner().SetName("Cell" + std::to_string(all.size()));
      all.push_back(Seen(cell->Owner()));
    }
    return all;
  };
  const MasterData_Reward *box = MasterTable_Reward::GetData(1), *first = MasterTable_Reward::GetData(2);
  list.SetData(*box, first, false);
  // Box 1 holds Lamp oil twice, 3 and 9, yet the list shows it once and without a count. The
  // reward of the first victory comes from box 2 and stands before the rest.
  EXPECT_THAT(seen(), ElementsAre("Rope First", "Lamp oil", "card"));
  list.SetData(*box, first, true);
  // Once taken, the same reward moves behind the others and keeps its First mark.
  EXPECT_THAT(seen(), ElementsAre("Lamp oil", "card", "Rope First Taken"));
  list.SetData(*box, nullptr, false);
  EXPECT_THAT(seen(), ElementsAre("Lamp oil", "card"));
}

TEST_F(RewardWidgets, PricesAreRedUntilTheyCanBePaid) {
  auto& button = Place<UICostButton>("button-cost");
  // One short of the price of 1,000 set below.
  UserData_Account::SetMoneyGP(999);
  button.SetCostType(Item::eTypeSub_Currency::GP);
  button.SetCost(1000);
  EXPECT_EQ(player.Read("Cost"), "1,000");
  EXPECT_EQ(Sprite("Money"), "Item_0002");
  const auto& label = player.Get<Text>("Cost");
  // The colour is remembered rather than compared with a fixed red: it has to survive news of PP
  // and change as soon as GP reaches exactly 1,000.
  const Color red = label.GetColor();
  button.OnChangedMoneyPP(5000);
  EXPECT_EQ(label.GetColor(), red) << "that is other money";
  button.OnChangedMoneyGP(1000);
  EXPECT_FALSE(label.GetColor() == red);

  auto& money = Place<UICurrency>("currency");
  money.SetCurrencyIcon(Item::eTypeSub_Currency::GP);
  money.SetValue(1234567);
  // The icon's name, Item_0002, directly followed by the amount with its separators, 1,234,567.
  EXPECT_EQ(Sprite("Currency/Icon") + player.Read("Currency"), "Item_00021,234,567");
}
