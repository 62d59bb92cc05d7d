/*
 * Checks the window that sums up the battles of a war. Ended and Gain make its records, and Tell
 * opens the window with them. The tests look at which battles count, how rewards are shared out
 * among the labels, and where the button to the base leads, with and without that base's window
 * already open.
 */
#include <gmock/gmock.h>

#include "framework/pictures/ImageEx.h"
#include "platform/draw/Text.h"
#include "war/results/WarResultsPlayer.h"
#include "war/results/WinWarBattleResult.h"

namespace {
// An order of 0 stands for a battle without a number.
TWar_Battle_Result Ended(int base, uint8_t order, bool isWon, int points, std::vector<TReward> rewards = {}) {
  return {.iBasePosPID = base,
          .byBattleOrder = order,
          .byWin = isWon,
          .iAddWarPoint = points,
          .lst_reward = std::move(rewards)};
}
// The count of 5000 differs from the gain on purpose of the check: a label that showed the count
// instead of the gain would fail. The item must exist, as it is read here.
TReward Gain(const MasterData_Item* item, int count) {
  return {.iReward_PID = item->PID, .iReward_Cnt = 5000, .iReward_DeltaCnt = count};
}
}  // namespace

class BattleNews : public WarResultsTest {
 protected:
  void Tell(std::vector<TWar_Battle_Result> results) {
    Open<WinWarBattleResultOpenParam>("WinWarBattleResult", std::move(results));
  }
};

// Battles for bases that aren't on the map, and those without a number, aren't told and don't count.
TEST_F(BattleNews, SumUpWhatIsTold) {
  // Two of four are left: base 8 with 1200 and base 9 with 34, which makes 1,234. A lost battle
  // adds its points too. The third has order 0, and base 999 isn't on the map.
  Tell({Ended(8, 1, true, 1200), Ended(9, 2, false, 34), Ended(9, 0, true, 500), Ended(999, 1, true, 500)});
  EXPECT_EQ(player.Get<UIScrollContent>("Battles").dataCount(), 2);
  EXPECT_EQ(player.Read("Total"), TextOf("UI00411") + ":" + TextOf("UI00280", {"+1,234"}));
  // With no battle left the sum is 0, without a plus sign.
  Tell({Ended(999, 1, true, 500)});
  EXPECT_EQ(player.Read("Total"), TextOf("UI00411") + ":" + TextOf("UI00280", {"0"}));
}

TEST_F(BattleNews, TellWhatABattleHasBrought) {
  // PP and war experience have labels of their own; only items 21 and 1080 are listed as things.
  Tell({Ended(8, 1, false, 12,
              {Gain(MasterTable_Item::GetCurrencyItem(Item::eTypeSub_Currency::PP), 300),
               Gain(MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::War), 11), Gain(MasterTable_Item::GetData(21), 2),
               Gain(MasterTable_Item::GetData(1080), 1)})});
  EXPECT_EQ(player.Read("Score") + player.Read("Grade") + player.Read("PP") + player.Read("Battle/Ship"), "+12+11+300");
  EXPECT_EQ(player.Get<ImageEx>("How").GetSprite()->Name(), "Logo_Tournament_Defeat");
  std::vector<std::string> things;
  for (Text* count : player.Find("Battles").FindAllInChildren<Text>(eInactive::Skip))
    if (count->Owner().Name() == "Items") things.push_back(count->GetText());
  EXPECT_THAT(things, testing::ElementsAre("x2", "x1"));  // as much as was gained
}

TEST_F(BattleNews, LeadToTheBase) {
  Tell({Ended(8, 1, true, 12)});
  Press("ToBase");
  EXPECT_FALSE(WindowManager::IsOpenWindow<WinWarBattleResult>());
  EXPECT_EQ(WarManager::IslandViewIndex(), WarManager::GetWarBase(8)->BaseOwnerIslandPID());
  // Stops the test here if nothing was sent, before the request is read.
  ASSERT_TRUE(Sent<Req_War_BasePos_Info>());
  EXPECT_EQ(Sent<Req_War_BasePos_Info>()->iBasePosPID, 8);
}

// He has come back from the replay of another base's battle, to the windows from which he started it.
TEST_F(BattleNews, BringTheWindowOfTheBaseToTheFront) {
  // The window shows base 9 and lies below WinOther, so the button has to raise it and change it
  // to base 8.
  Open<WinWarBaseInfoOpenParam>("WinWarBaseInfo", 9, 0, 0);
  NamedWindows::Open("WinOther");
  Rest();
  Tell({Ended(8, 1, true, 12)});
  // Has to be there before the press that asks for it.
  player.server.replies.Put(Rpy_War_BasePos_Info{.byRet = 1, .tDetailBasePos = {.tBasePos = {.iBasePosPID = 8}}});
  Press("ToBase");
  EXPECT_EQ(WindowManager::GetTopWindow(), NamedWindows::Find("WinWarBaseInfo"));
  EXPECT_TRUE(player.Read("WarBase/Title").ends_with("(8)")) << player.Read("WarBase/Title");
  EXPECT_TRUE(WindowManager::IsOpenWindow<WinOther>());
}
