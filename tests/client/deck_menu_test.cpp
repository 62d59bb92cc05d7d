#include <gtest/gtest.h>

#include "client/KnownPlayer.h"
#include "framework/windows/NamedWindows.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "model/battles/UserData_CampaignChapter.h"
#include "ui/decks/info/WinDeckInfo.h"
#include "ui/decks/test/WinDeckTestBattle.h"
#include "war/map/WarWindows.h"

// What he can do with his decks right before a battle.
TEST(BeforeTheBattle, DecksAreMadeTriedAndWatched) {
  KnownPlayer ann([](Member& member) {
    member.db.Do("INSERT INTO deck(player, idx) VALUES(?, 1)", member.no);
    for (int cell = 0; cell < 3; ++cell)
      member.db.Do("INSERT INTO deck_cell(player, deck, cell, card) VALUES(?, 1, ?, ?)", member.no, cell,
                   static_cast<int64_t>(member.GiveCard(101 + cell).lReward_UID));
  });
  GamePlayer& game = ann.Game();
  const auto isOn = [](std::string_view page) { return PageBase::Current()->Class().name == page; };

  BattleData::SetBattleStageData(UserData_Account::GetChapterStageList(1)->Item(0)->Item(0));
  ASSERT_TRUE(NamedWindows::Open("WinDeckBattleReady"));
  ann.Press("DeckMenu/Copy");
  EXPECT_TRUE(game.Sees("DeckEdit"));
  NamedWindows::Find("WinDeckEdit")->Close(false);

  WinDeckTestBattle::Open(0);
  ann.Press("TestBattle/Start");
  ann.Press("TestBattle/Watch");
  for (int tenths = 0; tenths < 100 && !isOn("PageInGame"); ++tenths) game.Wait(0.1);
  ASSERT_TRUE(isOn("PageInGame"));
  ann.Press("Skip");
  for (int tenths = 0; tenths < 300 && isOn("PageInGame"); ++tenths) {
    game.Wait(0.1);
    if (game.Sees("Exit") && game.CanPress("Exit")) game.Press("Exit");
  }
  EXPECT_TRUE(isOn("PageLobby"));
}

// On his way into a war or a tournament. Back from the list he sees the deck that he has looked at there.
TEST(BeforeTheBattle, DecksAreManaged) {
  KnownPlayer ann([](Member& member) {
    for (const int deck : {1, 2, 3}) member.db.Do("INSERT INTO deck(player, idx) VALUES(?, ?)", member.no, deck);
  });
  GamePlayer& game = ann.Game();
  for (const auto& [window, deck] : {std::pair<std::string, int>("WarDeck", 3), {"TournamentDeck", 2}}) {
    ASSERT_TRUE(NamedWindows::Open("Win" + window, std::make_shared<WinWarDeckOpenParam>()));
    ann.Press("DeckMenu/Manage");
    ASSERT_TRUE(game.Sees("Decks/Scroll"));
    WinDeckInfo::Open(deck - 1);
    ann.Press("DeckInfo/Close");
    game.Key(eKey::Back);
    game.Wait(1);
    EXPECT_EQ(game.Read(window + "/Number"), Format("No. {0}", deck));
    game.Key(eKey::Back);
    game.Wait(1);
  }
}
