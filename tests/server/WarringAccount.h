#pragma once

#include "data/WarPlanTable.h"
#include "net/records/WarBattle.h"
#include "server/FightingAccount.h"

// A player who goes to war.
class WarringAccount : public FightingAccount {
 protected:
  static constexpr int c_resolve = 13, c_pass = 22;

  WarringAccount() { Ann().Give(c_resolve, 100); }

  // Frames go by until nothing is left to do.
  void Wait(int64_t seconds) {
    time.WindOn(seconds);
    const auto isBehind = [this] {
      return db.Get<bool>("SELECT 1 FROM war WHERE clock BETWEEN 1 AND ?", time.Now()) ||
             db.Get<bool>("SELECT 1 FROM war_base WHERE clock BETWEEN 1 AND ?", time.Now()) ||
             db.Get<bool>("SELECT 1 FROM war_fight WHERE winner < 0");
    };
    while (isBehind()) servers.Pump();
  }
  TWarBase Listed(EDEF_WAR_TYPE type) {
    for (TWarBase& war : caller.Ask(Req_War_List{}).lst_war)
      if (war.byWarType == type) return std::move(war);
    ADD_FAILURE() << "there is always one";
    return {};
  }
  int64_t Join(EDEF_WAR_TYPE type = EWAR_TYPE_NATION_MATCH) {
    const int64_t uid = Listed(type).lWarUID;
    EXPECT_EQ(caller.Ask(Req_War_Join{uid}).byRet, EWAR_RESULT_SUCCESS);
    return uid;
  }
  int Declare(int64_t war, int base, EWAR_DECLARE_TYPE type) {
    return caller.Ask(Req_War_Battle_Declare{war, base, static_cast<uint8_t>(type), c_deck}).byRet;
  }
  int Help(int64_t war, int base, EWAR_DECLARE_TYPE type) {
    return caller.Ask(Req_War_Battle_Join{war, base, static_cast<uint8_t>(type), c_deck}).byRet;
  }
  // All that he can do at this moment; how many decks he has sent.
  int DoEverything(int64_t war) {
    int sent = 0;
    for (const TWar_BasePos& base : caller.Ask(Req_War_Simple_Info{war}).lst_basepos) {
      for (const auto type : {EWAR_BATTLE_DECLARE_ATK, EWAR_BATTLE_DECLARE_DEF})
        sent += Declare(war, base.iBasePosPID, type) == EWAR_RESULT_SUCCESS;
      for (const auto type : {EWAR_BATTLE_ATK_JOIN, EWAR_BATTLE_DEF_JOIN})
        sent += Help(war, base.iBasePosPID, type) == EWAR_RESULT_SUCCESS;
    }
    return sent;
  }
};
