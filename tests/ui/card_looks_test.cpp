/*
 * Places cards, rewards and widgets in many states on one screen, checks that no text is cut off
 * and keeps a picture of the result. A running count gives each card form its place in a grid and
 * also picks the card and its strength, so the same test always lays out the same picture for the
 * same tables. Each test fills the screen first and calls Look once at the end.
 */
#include <gtest/gtest.h>

#include "framework/texts/MasterTable_TextBase.h"
#include "model/cards/UserData_MyCardGroup.h"
#include "platform/draw/Text.h"
#include "support/KeepPicture.h"
#include "support/TablesPlayer.h"
#include "ui/widgets/UICardWhole.h"
#include "ui/widgets/UICardWithExp.h"
#include "ui/widgets/UICardWithStat.h"
#include "ui/widgets/UICurrency.h"
#include "ui/widgets/UIItem.h"
#include "ui/widgets/UIRewardObj.h"

namespace {
// Rows of cards in all their forms, in the size that lists have, before a dark and a bright sky.
class CardLooks : public testing::Test {
 protected:
  static constexpr int c_columns = 8;

  CardLooks() {
    player.Place(
        "<Object name='Table' rect='fill'><Image rect='fill' color='deep'/>"
        "<Image rect='right-fill 0 0 0 644' color='mist'/></Object>");
  }

  template <class T>
  T& Add(const std::string& form, const std::string& size = "150 210") {
    // The count runs along a row and then down: 9 is column 1 of row 1, at 174 across and 250
    // down. The steps of 158 and 234 leave gaps of 8 and 24 around a form of 150 by 210.
    const Vec2 at{16.0f + static_cast<float>(count % c_columns) * 158,
                  16.0f + static_cast<float>(count / c_columns) * 234};
    ++count;
    return *player
                .Place(Format("<Object rect='fill'><Object use='card/{0}' rect='top-left {1} {2} {3}'/></Object>", form,
                              at.x, at.y, size))
                .FindInChildren<T>(eInactive::Include);
  }
  // A copy of the player's, stronger from card to card.
  std::shared_ptr<UserData_MyCard> Card() {
    // In calls such as Add(...).SetData(Card(), ...) the form is added first, so count has already
    // grown: the first card gets number 2 and 531 experience. A third of the counts give a locked
    // copy.
    const auto all = MasterTable_Card::GetAsDataList();
    groups.push_back(std::make_shared<UserData_MyCardGroup>(all[count * 7 % all.size()]));
    return groups.back()->AddHave(count + 1, count + 1, 40, count * 531, 2, count % 3 == 0);
  }
  void Look(const std::string& name) {
    player.Step(3);
    // The forms are placed beside Table and not in it, so the search starts at its parent. A cut
    // text fails the test but the picture is kept all the same.
    for (const Text* text : player.Find("Table").Parent()->FindAllInChildren<Text>())
      EXPECT_FALSE(text->Layout().IsCut()) << text->GetText();
    KeepPicture(player, name);
  }

  TablesPlayer player{{}, TablesPlayer::c_startWithTexts};
  int count = 0;
  std::vector<std::shared_ptr<UserData_MyCardGroup>> groups;
};
}  // namespace

// Add raises the count, which ends the loop after three full rows of eight.
TEST_F(CardLooks, Lists) {
  while (count < 24) Add<UICard>("card").SetData(Card(), false, false);
  Look("cards");
}

TEST_F(CardLooks, Rewards) {
  const auto items = MasterTable_Item::GetAsDataList();
  const auto place = [&](const std::string& form, int row, int column, int width) -> SceneObject& {
    return player.Place(Format("<Object rect='fill'><Object use='widget/{0}' rect='top-left {1} {2} {3}'/></Object>",
                               form, 20 + column * (width + 8), 20 + row * 160, width == 120 ? "120 140" : "88 88"));
  };
  // The indices aren't wrapped here: the largest is 8 * 5 + 2, so the item table needs at least 43
  // entries.
  for (int i = 0; i < 9; ++i) {
    auto& reward = *place("reward", 0, i, 120).FindInChildren<UIRewardObj>();
    // The fifth step beyond the first sets both flags, the second sets one, and the first has an
    // amount of 0.
    reward.SetData(MasterData_Reward::ObjectType::Item, items[i * 5]->PID, i * 3, i % 4 == 1, i == 5);
    auto& item = *place("item-amount", 1, i, 88).FindInChildren<UIItemSimple>();
    item.SetItemData(items[i * 5 + 2]);
    item.SetItemAmount(10 + i * i);
    place("item", 2, i, 88).FindInChildren<UIItem>()->SetItemData(items[i * 4 + 3]);
  }
  SceneObject& button = player.Place(
      "<Object rect='fill'><Object use='widget/button-cost' rect='bottom-left 20 20 240 72'>"
      "<Set at='Caption' text='Draw ten cards'/></Object><Object use='widget/currency' rect='bottom-left 300 20 160 "
      "40'/></Object>");
  button.FindInChildren<UICostButton>()->SetCostType(Item::eTypeSub_Currency::GP);
  button.FindInChildren<UICostButton>()->SetCost(2800);
  button.FindInChildren<UICurrency>()->SetCurrencyIcon(1);
  button.FindInChildren<UICurrency>()->SetValue(12480);
  Look("rewards");
}

TEST_F(CardLooks, Forms) {
  for (int i = 0; i < 8; ++i) {
    auto& card = Add<UICardWithStat>("stat");
    card.SetCardData(Card(), false, false);
    // Of each four, the first shows no values but a text across it, the next two their strength
    // and the last its limit breaks.
    card.SetShowCardInfoType(i % 4 == 3 ? eCardInfoType::LimitBreak
                             : i % 4    ? eCardInfoType::Stat
                                        : eCardInfoType::None);
    if (i % 4 == 0) card.SetIndicatorText("UI00126");
    card.ShowSelectionMark(i % 3 == 0);
  }
  for (int i = 0; i < 8; ++i) {
    if (i % 4 == 0)
      Add<UICardWhole>("whole").SetCardData(nullptr, false, false);
    else if (i % 4 == 1)
      Add<UICardWhole>("whole").SetCardData(Card(), true, false);
    else if (i % 4 == 2)
      Add<UICardWithExp>("exp", "150 238").SetCardData(Card(), false, false);
    else {
      auto& card = Add<UICard>("card");
      card.SetData(Card(), false, false);
      card.SetDupCardCount(12);
      if (i == 7) card.ShowDisableMark(true);
    }
  }
  Add<UICardSimple>("simple").SetData(Card(), false, false);
  Add<UICardSimple>("figure").SetData(Card(), false, false);
  // Raising the count by hand leaves places empty, so the two results stand in columns 3 and 6 of
  // the last row with room around them.
  ++count;
  Add<UICardGachaResult>("result").SetCardData(Card(), false, false);
  ++count;
  ++count;
  Add<UICardGachaResult>("result").SetCardData(Card(), true, false);
  Look("forms");
}
