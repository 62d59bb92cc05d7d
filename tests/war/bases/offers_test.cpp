#include "server/WarringAccount.h"
#include "server/war/WarMoves.h"
#include "support/OpenWar.h"
#include "war/bases/BaseBattle.h"

// What the window of a base offers is what the servers do.
namespace {
class WarOffers : public WarringAccount {
 protected:
  static constexpr int c_side = 1;

  // How things stand around a base, and who has sent decks there.
  struct Decks {
    const char* name;
    EWAR_BATTLE_TYPE party;
    int others;
    bool isHersThere;
  };
  static constexpr Decks c_decks[] = {{"no decks", EWAR_BATTLE_ATK, 0, false},
                                      {"the attack is full", EWAR_BATTLE_ATK, 30, false},
                                      {"the defence is full", EWAR_BATTLE_DEF, 30, false},
                                      {"the defence is nearly full", EWAR_BATTLE_DEF, 29, false},
                                      {"she attacks already", EWAR_BATTLE_ATK, 1, true},
                                      {"she defends already", EWAR_BATTLE_DEF, 1, true}};

  WarOffers() {
    ReadLists();
    war = Join();
    OpenWar({.lWarUID = war});
    WarManager::SetJoinCountry(static_cast<CBDefine::COUNTRY>(c_side));
    for (const Decks& each : c_decks) {
      db.Do(
          "INSERT INTO war_battle(war, base, number, owner, hp_before, hp_after, attacker, attack_by) "
          "VALUES(?, 0, 1, 0, 30, 30, 0, 1000)",
          war);
      const int64_t battle = battles.emplace_back(db.LastId());
      for (int i = 0; i < each.others + each.isHersThere; ++i)
        db.Do("INSERT INTO war_deck(war, battle, defends, player, side, strength, deck) VALUES(?, ?, ?, ?, 0, 1, x'')",
              war, battle, each.party, i < each.others ? 1000 + i : no);
    }
  }
  ~WarOffers() override { WarManager::instance()->Owner().DestroyNow(); }

  struct State {
    int base, owner;
    EWAR_BASEPOS_STATE state;
    int attacker = 0, defender = 0;
    int winner = WarBattle::c_open, hpAfter = 30;
  };
  void Expect(const State& is) {
    for (size_t i = 0; i < std::size(c_decks); ++i) {
      db.Do("UPDATE war_battle SET attacker = ?, defender = ?, winner = ?, hp_after = ? WHERE uid = ?", is.attacker,
            is.defender, is.winner, is.hpAfter, battles[i]);
      db.Do("UPDATE war_base SET owner = ?, state = ?, battle = ?, clock = ? WHERE war = ? AND pid = ?", is.owner,
            is.state, battles[i], time.Now() + 40, war, is.base);
      WarNetworkManager::Create().Recv_Rpy_War_BasePos_Info(caller.Ask(Req_War_BasePos_Info{war, is.base}));
      const BaseBattle seen = BaseBattle::Of(*WarManager::GetWarBase(is.base));
      const WarFront map(db, War::Get(Ann(), war));
      for (const auto type :
           {EWAR_BATTLE_DECLARE_ATK, EWAR_BATTLE_DECLARE_DEF, EWAR_BATTLE_ATK_JOIN, EWAR_BATTLE_DEF_JOIN}) {
        const WarMove move{type, is.base};
        const BaseOffer offer = FindOffer(seen, move.Party() == EWAR_BATTLE_ATK);
        const bool isOffered = offer.type == static_cast<WarDefine::WAR_DECLARE_TYPE>(type);
        EWAR_RESULT answer = move.Check(map, c_side, time.Now());
        if (answer == EWAR_RESULT_SUCCESS) answer = move.CheckPlayer(db, map, no);
        EXPECT_EQ(isOffered, answer == EWAR_RESULT_SUCCESS)
            << "move " << type << " at base " << is.base << " of " << is.owner << ", state " << is.state << ", "
            << is.attacker << " against " << is.defender << ", " << c_decks[i].name << ": the answer is " << answer;
        EXPECT_FALSE(isOffered && is.owner == c_side && move.Party() == EWAR_BATTLE_ATK) << "it is her own";
        offers += isOffered;
      }
    }
  }

  int64_t war = 0;
  std::vector<int64_t> battles;  // for each of the decks
  int offers = 0;
};
}  // namespace

TEST_F(WarOffers, AreKeptInEveryState) {
  constexpr int c_beside = 18, c_far = 17, c_home = 5;
  Expect({c_home, 3, EBASE_POS_NATION_HOME});
  for (const int base : {c_beside, c_far})
    for (int owner = 0; owner <= 3; ++owner) {
      Expect({base, owner, EBASE_POS_PEACE});
      for (int attacker = 1; attacker <= 3; ++attacker) {
        Expect({base, attacker, EBASE_POS_TRUCE, attacker, 0, EDEF_ATK_WIN, 0});
        if (attacker == owner) continue;
        Expect({base, owner, EBASE_POS_ATK, attacker});
        for (int defender = 0; defender <= 3; ++defender) {
          if (defender == attacker) continue;
          Expect({base, owner, EBASE_POS_DURING_BATTLE, attacker, defender});
          Expect({base, owner, EBASE_POS_TRUCE, attacker, defender, EDEF_ATK_WIN});
          Expect({base, owner, EBASE_POS_TRUCE, attacker, defender, EDEF_DEF_WIN});
          if (!defender) continue;
          Expect({base, owner, EBASE_POS_DEF, attacker, defender});
          Expect({base, owner, EBASE_POS_BATTLE_JOIN, attacker, defender});
        }
      }
    }
  EXPECT_GT(offers, 100);
}
