/*
 * Checks the window that lists the fights of one battle for a base. OpenBattle puts the reply with
 * the fights on the server before it opens the window, which then asks for them. One test reads
 * the sums of both sides, the other the first cell of a long list.
 */
#include "framework/pictures/ImageEx.h"
#include "platform/draw/Text.h"
#include "war/results/WarResultsPlayer.h"
#include "war/results/WinUserBattleLog.h"

REGISTER_SCENE_CLASS(WinOther)

class UserBattleLog : public WarResultsTest {
 protected:
  // The player fights in one of them, against a garrison.
  static Rpy_War_User_BattleLog Fights(int count, int own) {
    // Fight i gets number 100 + i, attacker 40 + i and winning team i % 3. With own at 0 none is
    // the player's, since i begins at 1. No defender gets a user number.
    Rpy_War_User_BattleLog reply{.byRet = EWAR_RESULT_SUCCESS};
    for (int i = 1; i <= count; ++i)
      reply.lst_user_battle_log.push_back({.lLogUID = 100 + i,
                                           .byWinTeamIndex = static_cast<uint8_t>(i % 3),
                                           .lAtkUserNo = 40 + i,
                                           .strAtkUserName = i == own ? "WAR_GARRISON" : "Tallow",
                                           .strDefUserName = i == own ? "Wren" : "Sedge"});
    return reply;
  }
  // Base and sequence are set here, over whatever the caller gave; his other fields stay.
  void OpenBattle(const Rpy_War_User_BattleLog& fights, TWar_BasePos_BattleLog battle = {}) {
    battle.iBasePosPID = 8;
    battle.iBattleSeq = 3;
    player.server.replies.Put(fights);
    Open<WinUserBattleLogOpenParam>("WinUserBattleLog", battle);
  }
};

TEST_F(UserBattleLog, TellsOfBothSides) {
  // byDefUserCount is left at 0. That alone empties the defending side, though it has a name and a
  // score of 1200.
  OpenBattle(Fights(1, 0), {.iAtk_SumScore = 1000,
                            .iDef_SumScore = 1200,
                            .strAtkDeclare_UserName = "Tallow",
                            .byAtkCountry = 3,
                            .strDefDeclare_UserName = "Sedge",
                            .byAtkUserCount = 4});
  EXPECT_EQ(Sent<Req_War_User_BattleLog>()->iBattleSeq, 3);
  EXPECT_EQ(player.Read("Title"), TextOf(WarManager::GetWarBase(8)->GetWarIslandTextID().c_str()) + "(8)");
  // The sums are still told in full, the defence's 1200 included.
  EXPECT_EQ(player.Read("Damage"), TextOf("WAR00070", {1000, 1200, 0}));
  EXPECT_EQ(player.Read("Side/AtkName") + player.Read("AtkScore") + player.Read("AtkCrew"),
            "Tallow" + TextOf("UI00280", {1000}) + TextOf("UI00279", {4}));
  EXPECT_EQ(player.Get<ImageEx>("AtkFlag").GetSprite()->Name(), "War_Point_Flag_03");
  // Nobody has defended it.
  EXPECT_EQ(player.Read("Side/DefName") + player.Read("DefScore") + player.Read("DefCrew"), "");
  EXPECT_FALSE(player.Get<ImageEx>("DefFlag").IsEnabled());
  EXPECT_FALSE(player.Sees("DefMore"));
  Press("AtkMore");
  EXPECT_TRUE(player.Sees("Other"));
}

TEST_F(UserBattleLog, BeginsWithThePlayersOwnFight) {
  // Fight 8 of 12 is the player's, and 8 % 3 makes team 2 its winner.
  OpenBattle(Fights(12, 8));
  const auto& fight = *player.Get<UIScrollContent>("Fights").GetVisibleScrollCell(0);
  const auto read = [&](const char* label) { return fight.Owner().FindInside(label)->Get<Text>()->GetText(); };
  const auto sign = [&](const char* side) {
    return fight.Owner().FindInside(side)->Get<ImageEx>()->GetSprite()->Name();
  };
  // It moves to the front but keeps its number 8.
  EXPECT_EQ(read("Number"), TextOf("WARBTLSEQ00006", {8}));
  // The name sent is the key WAR_GARRISON; the window shows its text.
  EXPECT_EQ(read("AtkName"), "Garrison");
  EXPECT_TRUE(fight.Owner().FindInside("Mine")->IsActive());
  EXPECT_EQ(sign("AtkResult") + sign("DefResult"), "Logo_Tournament_LoseLogo_Tournament_Win");  // team 2 is no attacker
  // The attacker has number 48, so his profile can be opened.
  EXPECT_TRUE(fight.Owner().FindInside("AtkProfile")->IsActive());
  EXPECT_FALSE(fight.Owner().FindInside("DefProfile")->IsActive());  // whoever has no number
}
