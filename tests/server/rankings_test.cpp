/*
 * Compares the server's ranking lists with the player's own place that comes along with them.
 * Points are given straight to the account or won in the arena, and neighbours fill the rest of
 * the lists. Arena, war and union lists share one request; popular cards and decks have requests
 * of their own and rank by share of use.
 */
#include "model/social/UserData_Ranking.h"
#include "net/records/Ranking.h"
#include "server/FightingAccount.h"
#include "server/neighbours/Neighbour.h"
#include "server/unions/Unions.h"

namespace {
class RankingsTest : public FightingAccount {
 protected:
  Rpy_Rank See(ERANK_TYPE type, uint8_t country = 0) {
    return caller.Ask(Req_Rank{static_cast<uint8_t>(type), country});
  }
  static int PointsOf(Item::eTypeSub_Exp kind) { return MasterTable_Item::GetExpItem(kind)->PID; }
};

// Equal points share a place, and the next lower one takes its position in the list: 90, 80, 80,
// 70 rank 1, 2, 2, 4. The rank of the first entry is not looked at.
void ExpectOrder(const std::vector<TRank>& ranks) {
  for (size_t i = 1; i < ranks.size(); ++i) {
    EXPECT_GE(ranks[i - 1].iRank_Point, ranks[i].iRank_Point);
    EXPECT_EQ(ranks[i].iRank, ranks[i].iRank_Point == ranks[i - 1].iRank_Point ? ranks[i - 1].iRank : int(i) + 1);
  }
}
}  // namespace

TEST_F(RankingsTest, TellWhoIsBestAndWhereThePlayerStands) {
  EXPECT_EQ(See(ERANK_ARENA).tMyRank.iRank, 0) << "she hasn't fought";
  // Forty-nine neighbours have more arena points than this one, so with one point more Ann comes
  // 50th, at index 49, and he moves to index 50.
  const Neighbour fiftieth = Neighbour::All()[200];
  Ann().Give(PointsOf(Item::eTypeSub_Exp::Battle), fiftieth.battlePoint + 1);
  const Rpy_Rank arena = See(ERANK_ARENA);
  ExpectOrder(arena.lst_rank);
  EXPECT_EQ(arena.tMyRank.iRank, 50);
  EXPECT_EQ(arena.lst_rank.at(49).strRankName, "Ann");
  EXPECT_EQ(arena.lst_rank.at(49).iLevel, arena.tMyRank.iLevel);
  EXPECT_EQ(arena.lst_rank.at(50).lUserNo, fiftieth.no);

  Ann().Give(PointsOf(Item::eTypeSub_Exp::War), 1'000'000);
  const Rpy_Rank war = See(ERANK_WAR_GRADE, 1);
  ExpectOrder(war.lst_rank);
  EXPECT_EQ(war.lst_rank.at(0).strRankName, "Ann");
  for (const TRank& each : war.lst_rank) EXPECT_EQ(each.byCountry, 1);
  for (const TRank& each : See(ERANK_WAR_GRADE, 2).lst_rank) EXPECT_EQ(each.byCountry, 2);
}

TEST_F(RankingsTest, HisOwnPlaceIsThatInTheListAboveIt) {
  caller.Ask(Req_Login{.strUserID = std::string("Ann")});
  Ann().Give(PointsOf(Item::eTypeSub_Exp::War), Neighbour::All()[200].warPoint + 1);
  db.Do("UPDATE unions SET exp = 1000 WHERE no = ?", Unions::Of(db, no));
  for (const ERANK_TYPE type : {ERANK_WAR_GRADE, ERANK_UNION})
    for (const uint8_t country : {0, 1, 2}) {
      const Rpy_Rank seen = See(type, country);
      const auto his = std::ranges::find(seen.lst_rank, seen.tMyRank.lUserNo, &TRank::lUserNo);
      // Nation 0 stands for all and Ann is of nation 1, so only the list of nation 2 lacks her.
      EXPECT_EQ(his == seen.lst_rank.end(), country == 2);
      EXPECT_EQ(seen.tMyRank.iRank, country == 2 ? 0 : his->iRank) << type << " of nation " << int{country};
    }
  // A nation's list counts places among its own people only, so she stands higher there.
  EXPECT_LT(See(ERANK_WAR_GRADE, 1).tMyRank.iRank, See(ERANK_WAR_GRADE).tMyRank.iRank);
}

TEST_F(RankingsTest, UnionsRiseWithTheBattlesOfTheirMembers) {
  caller.Ask(Req_Login{.strUserID = std::string("Ann")});
  const Rpy_Rank before = See(ERANK_UNION);
  ExpectOrder(before.lst_rank);
  EXPECT_EQ(before.lst_rank.size(), 20u) << "those of the neighbours";
  EXPECT_EQ(before.tMyRank.iRank, 0);
  EXPECT_EQ(before.tMyRank.iLevel, 1);
  EXPECT_EQ(before.tMyRank.iCommonValue, 1) << "the plain emblem";
  ReadLists();
  UserData_Account::Recv_Rpy_Arena_Info(caller.Ask(Req_Arena_Info{}));
  const auto won = caller.Ask(Req_Arena_Start{c_deck, 0, {}});
  ASSERT_EQ(won.byGameResult, EGAME_RESULT_WIN);
  EXPECT_GT(won.iUnionExp, 0);
  // The union had no experience before, so the sum is what this fight brought.
  EXPECT_EQ(Unions::Exp(Ann()), won.iUnionExp);
  EXPECT_EQ(See(ERANK_UNION).tMyRank.iRank, 21);
  EXPECT_EQ(caller.Ask(Req_Union_Rank{Unions::Of(db, no)}).iRank, 21);
}

TEST_F(RankingsTest, CardsAndDecksArePopularWhenTheyArePlayed) {
  const auto rateOf = [&](int pid) {
    for (const auto& each : caller.Ask(Req_Popular_Card_Rank{}).lst_card_rank)
      if (each.iCardPID == pid) return each.fUseRate;
    return 0.0f;
  };
  const float before = rateOf(407);
  ReadLists();
  for (int i = 0; i < 10; ++i) {
    Refill();
    caller.Ask(Req_Arena_Continuous_Start{c_deck, {}});
  }
  EXPECT_GT(rateOf(407), before);
  const auto decks = caller.Ask(Req_Popular_Deck_Rank{}).lst_deck_rank;
  ASSERT_FALSE(decks.empty());
  EXPECT_EQ(decks[0].lst_deck.at(0), 407) << "hers has fought most";
  EXPECT_EQ(decks[0].iRank, 1);
  EXPECT_GT(decks[0].fUseRate, decks[1].fUseRate);
  // Ten rounds count as 50 uses against 4 times 250 by others: 50 of 1050 is 4.76 percent.
  EXPECT_NEAR(decks[0].fUseRate, 100.0 * 50 / (50 + 4 * 250), 0.01);
}
