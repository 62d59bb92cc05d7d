/*
 * Checks the window that closes a war: its ranks, medals and reward, and the story told about it.
 * End hands over a result for war 700 before it opens the window, which reads what UserData_War
 * holds. Rows turns the visible cells into text for comparison. Other tests open the window by
 * name, for a different war, after the war has left the list, or with no result at all.
 */
#include <gmock/gmock.h>

#include "app/story/UIScenarioPlayer.h"
#include "framework/pictures/ImageEx.h"
#include "model/account/PlayerPrefManager.h"
#include "platform/draw/Text.h"
#include "war/results/WarResultsPlayer.h"
#include "war/results/WinResultWar.h"

using testing::ElementsAre;

class WarEnd : public WarResultsTest {
 protected:
  // Marks the story of war 700 as told, so that it doesn't play over the window in these tests.
  // War 701 has no such mark.
  WarEnd() { PlayerPrefManager::SaveCountryWarResultScenarioFlag(c_war); }

  // The result must have arrived before the window opens.
  void End(Rpy_War_Finish_Result result) {
    result.lWarUID = c_war;
    UserData_War::Recv_Rpy_War_Finish_Result(result);
    NamedWindows::Open("WinResultWar");
    Rest();
  }
  // What each of them is for, how far the player has come, and how many things he gets.
  std::vector<std::string> Rows() const {
    std::vector<std::string> rows;
    for (const UIScrollCell* cell : player.Get<UIScrollContent>("Deeds").GetVisibleScrollCellsAll()) {
      const auto read = [&](const char* label) { return cell->Owner().FindInside(label)->Get<Text>()->GetText(); };
      const auto& medal = *cell->Owner().FindInside("Medal");
      // The medal's picture is added only while it is shown, so a row without one ends at its
      // score.
      rows.push_back(read("For") + "|" + read("Rank") + "|" + read("Score") +
                     (medal.IsActive() ? "|" + medal.Get<ImageEx>()->GetSprite()->Name() : ""));
    }
    return rows;
  }
};

TEST_F(WarEnd, TellsWhatEverybodyHasDone) {
  // Attack and bases have a take of 1, defence is left at 0 and guardians have 2. Only those with
  // 1 get a row and a medal.
  End({.byCountryRank = 2,
       .iCountryScore = 900,
       .iUserRank = 12,
       .iUserScore = 96,
       .byAtkMedalTake = 1,
       .iAtkMedalSumScore = 58,
       .byBaseposDestroyMedalTake = 1,
       .byGuardianDestroyMedalTake = 2,
       .fUserRankRate = 3.5F});
  const auto points = [](int count) { return TextOf("UI00280", {count}); };
  EXPECT_THAT(Rows(), ElementsAre(TextOf("WAR00060") + "|" + TextOf("UI00286", {2}) + "|" + points(900),
                                  TextOf("WAR00061") + "|" + TextOf("UI00286", {12}) + "/3.5%|" + points(96),
                                  TextOf("WAR00062") + "||" + points(0),  // he has no union
                                  TextOf("WAR00049") + "||" + points(58) + "|medal-attack",
                                  TextOf("WAR00051") + "||" + points(0) + "|medal-bases"));
  // One digit for each medal in the order of the loop, so "1010" is attack and bases.
  std::string medals;
  for (const char* medal : {"Attack", "Defence", "Bases", "Guardians"}) medals += player.Sees(medal) ? '1' : '0';
  EXPECT_EQ(medals, "1010");
  // Without a union the rank here is a dash, while in its row it is empty.
  EXPECT_EQ(player.Read("NationRank") + player.Read("OwnRank") + player.Read("UnionRank"),
            TextOf("UI00286", {2}) + TextOf("UI00286", {12}) + "―");
  EXPECT_EQ(player.Get<ImageEx>("Nation").GetSprite()->Name(), "CountryMark_2");
}

TEST_F(WarEnd, IsRewardedOnce) {
  End({.byCountryRank = 1});
  // The reward of war 701 must leave that of war 700 unclaimed.
  UserData_Account::Recv_Rpy_War_Reward({.lWarUID = c_war + 1});  // by mail, after a week
  EXPECT_FALSE(UserData_War::WarResultInfo()->RewardRecv());
  player.server.replies.Put(
      Rpy_War_Reward{.byRet = EWAR_RESULT_SUCCESS,
                     .lWarUID = c_war,
                     .lst_reward = {{.iReward_PID = 21, .iReward_Cnt = 2, .iReward_DeltaCnt = 2}}});
  Press("Claim");
  EXPECT_EQ(Sent<Req_War_Reward>()->lWarUID, c_war);
  EXPECT_TRUE(player.Sees("Rewards"));
  // The button is checked after the window of rewards has been closed.
  Press("Done");
  EXPECT_FALSE(player.CanPress("Claim"));
  EXPECT_TRUE(player.Sees("Taken"));
}

// The player's nation has its say about it, once for each war.
TEST_F(WarEnd, IsSpokenOfOnce) {
  // Both rounds open the same war 701. The first expects its story, the second none, as the first
  // has been told by then.
  for (const char* told : {"WAR_RESULT_2", ""}) {
    OpenWar({.lWarUID = 701, .strWarTableName = "1", .byWarType = EWAR_TYPE_NATION_MATCH});
    UserData_War::Recv_Rpy_War_Finish_Result({.lWarUID = 701, .byCountryRank = 1});
    NamedWindows::Open("WinResultWar");
    Rest();
    EXPECT_EQ(UIScenarioPlayer::currentScenarioPID(), told);
    while (UIScenarioPlayer::isPlayingScenario()) UIScenarioPlayer::ForceNextStep();
    // Closed so that the next round opens the window anew.
    NamedWindows::PressClose("WinResultWar");
  }
}

// Its map has gone with it.
TEST_F(WarEnd, GivesWayToTheNextWar) {
  End({.byCountryRank = 1});
  // The new list holds only war 701, so the result shown belongs to a war no longer listed.
  UserData_War::Recv_Rpy_War_List({{.lWarUID = c_war + 1, .byWarType = EWAR_TYPE_NATION_MATCH}});
  Press("WarResult/Map");
  EXPECT_FALSE(WindowManager::IsOpenWindow<WinResultWar>());
  NamedWindows::Open("WinResultWar");  // as when he comes back from its map
  Rest();
  EXPECT_FALSE(WindowManager::IsOpenWindow<WinResultWar>());
}

// No result has been received, so there is neither a reward to claim nor a nation's mark.
TEST_F(WarEnd, WithoutAResultGivesNothing) {
  NamedWindows::Open("WinResultWar");
  Rest();
  EXPECT_FALSE(player.CanPress("Claim"));
  EXPECT_FALSE(player.Get<ImageEx>("Nation").IsEnabled());
}
