#pragma once

#include <random>
#include <set>

#include "data/CardTables.h"
#include "data/DeckSkillTables.h"
#include "data/LevelTables.h"
#include "model/battles/BattleData.h"
#include "server/KnownAccount.h"

// A player with a good crew in one deck, and chance as it is in life, but the same each time.
class FightingAccount : public AccountTest {
 protected:
  static constexpr uint8_t c_deck = 3;
  static constexpr int c_force = 11, c_power = 12;

  FightingAccount() {
    chance.draw = [source = std::mt19937(1)](int limit) mutable { return static_cast<int>(source() % limit); };
    const int skill = 1;
    db.Do("INSERT INTO deck_skill(player, pid, exp) VALUES(?, ?, 100)", no, skill);
    db.Do("INSERT INTO deck(player, idx, skill, skill_turn) VALUES(?, ?, ?, 2)", no, c_deck, skill);
    const int exp = MasterTable_CardLevel::GetData(20)->expBegin;
    int cell = 0;
    for (const int pid : {407, 105, 202, 403, 206, 103, 501})
      db.Do("INSERT INTO deck_cell(player, deck, cell, card) VALUES(?, ?, ?, ?)", no, c_deck, cell++,
            Card(pid, exp).lUID);
    db.Do("INSERT OR REPLACE INTO item(player, pid, count) VALUES(?, ?, ?)", no,
          MasterTable_Item::GetExpItem(Item::eTypeSub_Exp::Barque)->PID,
          MasterTable_BarqueLevel::GetData(30)->expBegin);
    db.Do("UPDATE player SET deck = ? WHERE no = ?", c_deck, no);
    Refill();
  }
  void Refill() {
    for (const int pid : {c_force, c_power})
      db.Do("INSERT OR REPLACE INTO item(player, pid, count, moment) VALUES(?, ?, 100, ?)", no, pid, time.Now());
  }
  // The next battle brings the deck's skill from level 3 to 4, and the game hears of it before it knows of the battle.
  void LearnSoon() {
    chance.draw = [](int) { return 0; };
    db.Do("UPDATE deck_skill SET exp = ? WHERE player = ?", MasterTable_DeckSkillLevel::GetData(4)->expBegin - 1, no);
    ReadLists();
  }
  void HearOfSkill() {
    const auto* news = caller.heard.Find<Ntf_Update_DeckSkill_List>();
    ASSERT_TRUE(news);
    UserData_Account::Recv_Ntf_Update_DeckSkill_List(*news);
    EXPECT_EQ(UserData_Account::GetCurrBattleDeck()->deckSkill()->skillLevel(), 4);
  }
  static int SkillLevelIn(const std::shared_ptr<BattlePlayData>& battle) {
    return battle->battlePlay().teamList().GetTeam(Battle::LEFT_TEAM_INDEX)->GetDeck(0)->deckSkill()->deckSkillLevel;
  }
  // Only the weakest is left.
  void Weaken() {
    db.Do("DELETE FROM deck_cell WHERE player = ? AND deck = ? AND cell > 0", no, c_deck);
    db.Do("UPDATE card SET pid = 901, exp = 0 WHERE player = ?", no);
  }
};
