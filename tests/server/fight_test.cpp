/*
 * Counts how many battles each way of fighting needs when neither side can win: one for a single
 * fight, four where a winner is wanted, after which the draw stands.
 */
#include "server/battles/Fight.h"

#include "server/ServerTalk.h"

TEST_F(ServerTest, AfterADrawThoseWhoNeedAWinnerMeetAgain) {
  const TBattle_Deck empty;  // it can't win
  const struct {
    Fight (*fight)(Chance&, const TBattle_Deck&, const TBattle_Deck&);
    int times;
  } cases[] = {{Fight::Once, 1}, {Fight::InTournament, 4}, {Fight::InWar, 4}};
  for (const auto& [fight, times] : cases) {
    int seeds = 0;
    // Seeds count up from 1, so the last seed equals the number of battles.
    chance.draw = [&](int) { return ++seeds; };
    const Fight fought = fight(chance, empty, empty);
    EXPECT_EQ(fought.result, EGAME_RESULT_DRAW);
    EXPECT_EQ(seeds, times);
    EXPECT_EQ(fought.seed, times) << "what is shown is the last one";
  }
}
