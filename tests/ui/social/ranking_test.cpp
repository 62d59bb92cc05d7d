/*
 * Plays the ranking window against a scripted server and checks what it asks for and what it
 * shows. A test puts its reply into player.server before it opens the window or presses a tab, so
 * the answer lies ready when the request goes out. Asked() returns the requests made since it was
 * last called, which is why a bare call to it stands before some steps: it empties the log.
 */
#include "net/records/Ranking.h"

#include "framework/lists/UIScrollContent.h"
#include "model/account/PlayerPrefManager.h"
#include "platform/ui/Dropdown.h"
#include "ui/social/SociablePlayer.h"
#include "ui/social/rankings/WinMenuRanking.h"

namespace {
class RankingPage : public testing::Test {
 protected:
  // The players get the places 1 to count, and each has his place as user number too. The player's
  // own place is mine, with 0 for none.
  void Rank(ERANK_TYPE type, int count, int mine) {
    Rpy_Rank ranking{.byRet = ERANK_RESULT_SUCCESS,
                     .byRankType = static_cast<uint8_t>(type),
                     .tMyRank = {.iRank = mine, .lUserNo = 12, .iLevel = 2, .strRankName = "Wren"}};
    for (int i = 1; i <= count; ++i)
      ranking.lst_rank.push_back({.iRank = i, .lUserNo = i, .strRankName = "No. " + std::to_string(i)});
    player.server.replies.Put(ranking);
  }
  void Open() {
    PlayerPrefManager::SaveOpenContentHelpPopup(8);
    player.OpenWindow<WinMenuRanking>();
    player.Wait(1);
  }

  SociablePlayer player{"<objectData guid='Ranking' path='window/ranking' type='WinMenuRanking'/>"};
};
}  // namespace

TEST_F(RankingPage, BeginsWithThePageOnWhichThePlayerStands) {
  // 250 players make the pages 1-100, 101-200 and 201-250. Place 137 falls on the second, so the
  // list begins there, and the third holds 250 - 200 = 50 rows.
  Rank(ERANK_ARENA, 250, 137);
  Open();
  EXPECT_EQ(player.server.Asked(), "Rank");
  EXPECT_EQ(player.Read("Pages"), "101-200");
  EXPECT_EQ(player.Get<Dropdown>("Pages").Options().size(), 3u);
  EXPECT_TRUE(player.SeesText("No. 101"));
  EXPECT_EQ(player.Read("Mine/Place"), "137");
  player.Get<Dropdown>("Pages").SetValue(2);
  player.Wait(0.2);
  EXPECT_EQ(player.server.Asked(), "") << "the whole list is there";
  EXPECT_TRUE(player.SeesText("No. 201"));
  EXPECT_EQ(player.Get<UIScrollContent>("Players").dataCount(), 50);
  EXPECT_FALSE(player.Sees("Nations"));

  Rank(ERANK_UNION, 100, 0);
  player.Press("UnionTab");
  EXPECT_FALSE(player.Sees("Pages") || player.Sees("Mine"));
  EXPECT_EQ(player.Read("NoPlaceText"), "Your union has no place here yet.");
  player.server.Asked();
  player.PressIn("Players", 0, "Name");
  EXPECT_EQ(player.server.Asked(), "") << "unions have no profile";
}

TEST_F(RankingPage, AsksOnceForEachTabAndAnewWheneverItOpens) {
  Rank(ERANK_WAR_GRADE, 20, 1);
  Open();
  player.server.Asked();
  player.Press("WarTab");
  // A second press on the open tab must send nothing, or the log would read more than a single
  // "Rank".
  player.Press("WarTab");
  EXPECT_EQ(player.server.Asked(), "Rank");
  EXPECT_FALSE(player.Sees("Mine")) << "the first in the war stands at the top";
  EXPECT_TRUE(player.Sees("NoPlace"));
  player.Get<Dropdown>("Nations").SetValue(3);
  player.Wait(0.2);
  EXPECT_EQ(player.LastRequest<Req_Rank>().byCountry, 3);
  EXPECT_EQ(player.LastRequest<Req_Rank>().byRankType, ERANK_WAR_GRADE);

  player.server.Asked();
  WindowManager::CloseWindow<WinMenuRanking>();
  player.Wait(0.5);
  Open();
  EXPECT_EQ(player.server.Asked(), "Rank");
  // The window starts afresh with the arena and country 0, not with the war tab and country 3 that
  // were chosen before it closed.
  EXPECT_EQ(player.LastRequest<Req_Rank>().byRankType, ERANK_ARENA);
  EXPECT_EQ(player.LastRequest<Req_Rank>().byCountry, 0);
}

TEST_F(RankingPage, TellsWhatIsPlayedMost) {
  Rank(ERANK_ARENA, 1, 0);
  Open();
  player.server.replies.Put(Rpy_Popular_Card_Rank{
      .byRet = ERANK_RESULT_SUCCESS, .lst_card_rank = {{.iRank = 4, .iCardPID = 108, .fUseRate = 12.345f}}});
  player.Press("CardTab");
  EXPECT_EQ(player.Read("PopularCard/Played"), "12.35%");
  EXPECT_EQ(player.Read("PopularCard/Place"), "4");
  player.server.replies.Put(
      Rpy_Popular_Deck_Rank{.byRet = ERANK_RESULT_SUCCESS,
                            .lst_deck_rank = {{.iRank = 1, .fWinRate = 60, .fUseRate = 5, .lst_deck = {108}}}});
  player.Press("DeckTab");
  EXPECT_EQ(player.Read("PopularDeck/Won"), "60.00%");
  EXPECT_EQ(player.Read("PopularDeck/SkillName"), "None");
  // One card doesn't simply fill the rows from the first: the deck's only card stands in Row_2 and
  // leaves Row_0 empty.
  EXPECT_TRUE(player.Sees("PopularDeck/Row_2/Place_0/Picture"));
  EXPECT_FALSE(player.Sees("PopularDeck/Row_0/Place_0/Picture"));
}
