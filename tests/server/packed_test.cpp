/*
 * Unpacks hand-written bytes and compares the result with the records expected, for a sent deck
 * and a tournament replay.
 */
#include "server/Packed.h"

#include <gtest/gtest.h>

#include "net/records/Tournament.h"
#include "server/battles/SentDeck.h"

// As older games have stored them. If this fails, players lose the decks that they have sent: see Packed.h.
TEST(Packed, DecksOfRunningCupsAndWarsOutliveAnUpdate) {
  // Numbers have their lowest byte first. The two leading numbers take eight bytes each, and the 2
  // before the first card counts the cards.
  const Blob stored = {1, 0, 0, 0, 0, 0, 0, 0, 2, 0, 0, 0, 0, 0, 0, 0, 2, 'A', 0, 3, 0, 0, 0, 4,
                       0, 0, 0, 5, 2, 6, 0, 0, 0, 7, 0, 0, 0, 8, 9, 0, 0, 0,   1, 0, 0, 0, 2};
  const TBattle_Deck deck{.lUserNo = 1,
                          .lDeckUID = 2,
                          .strUserName = "A",
                          .iDeckSkillPID = 3,
                          .iDeckSkillLevel = 4,
                          .byDeckSkillTurn = 5,
                          .lst_card = {{6, 7, 8}, {9, 1, 2}}};

  Blob sent = {3, 2, 4, 0, 0, 0, 0, 0, 0, 0, 5, 0, 0, 0, 6, 0, 0, 0, 0, 0, 0, 0, 7, 0, 0, 0};
  sent.insert(sent.end(), stored.begin(), stored.end());
  EXPECT_EQ(Unpack<SentDeck>(sent), (SentDeck{3, {{4, 5}, {6, 7}}, deck}));

  // Fourteen zero bytes fill the fields that come before the decks.
  Blob replay(14);
  for (int player = 0; player < 2; ++player) replay.insert(replay.end(), stored.begin(), stored.end());
  EXPECT_EQ(Unpack<Rpy_Tournament_Battle_Replay>(replay).tAfterDef_Deck, deck);
}
