/*
 * Provides a signed-in player on small tables, without any server: the constructor hands the
 * replies for login, cards and decks directly to UserData_Account. The numbers lie close to the
 * next level, so that small rewards in a test already show a rise. Tests can replace whole tables
 * by passing their own under the same file name.
 */
#pragma once

#include "model/battles/UserData_MyBattle.h"
#include "model/battles/UserData_TowerofGod.h"
#include "net/records/Card.h"
#include "net/records/Deck.h"
#include "net/records/Login.h"
#include "support/AccountPlayer.h"
#include "util/Format.h"

// A player who can win, lose or draw as he likes. His cards strike nobody: he wins where nobody waits for him (on
// stages 10100, 2000001 and 3000001), loses with deck 2, which is empty, and with deck 1 all others end in a draw.
//
// Stage 10101 has three enemies. Chapters 1 and 2 have two difficulties; the third can't be played yet.
class BattlePlayer : public AccountPlayer {
 public:
  // The base is built first, so the tables are there before the replies whose experience and card
  // PIDs are looked up in them.
  explicit BattlePlayer(const Tables& more = {}, const Files& files = {}) : AccountPlayer(With(more), files) {
    // With 50 experience he is on ship level 1, which ends at 100, and his 90 battle points are
    // ten short of arena level 2.
    UserData_Account::Recv_Rpy_GS_Login(
        {.lUserNo = 12,
         .strNickname = "Wren",
         .lUserExp = 50,
         .iPP = 500,
         .iForce = 10,
         .iNormalGP = 30,
         .iCashGP = 50,
         .iBattlePower = 4,
         .iUnionExp = 5,
         .tMyArenaInfo = {.lUserNo = 12, .strUserNickname = "Wren", .iBattlePoint = 90}});
    // By Levels, 190 experience is level 2, which spans 100 to 199. Ten more make it level 3.
    UserData_Account::Recv_Rpy_Card_List({.iPageMaxCnt = 1, .lst_card = {{.lUID = 10, .iPID = 1, .iCurExp = 190}}},
                                         true);
    // Deck 1 leaves its first slot empty and has card 10, of PID 1, in the second. Code that takes
    // slot and card number for the same thing is thus found out.
    UserData_Account::Recv_Rpy_DeckList(
        {.byLastUseDeckIndex = 1,
         .byDeckMaxCount = 20,
         .lst_deck = {{.byDeckIdx = 1, .strDeckName = "Crew", .lst_DeckSlot = {{}, {10, 1}}},
                      {.byDeckIdx = 2, .strDeckName = "Nobody", .lst_DeckSlot = {}}}});
  }

 private:
  // Each level takes 100 experience: a count of 5 gives rows from "1,0,100" to "5,400,100". The
  // extra columns and values are put directly behind, so they must begin with a comma and match in
  // number.
  static std::string Levels(std::string_view columns, std::string_view values, int count) {
    std::string text = Format("PID,expBegin,expNext{0}", columns);
    for (int level = 1; level <= count; ++level) text += Format("\n{0},{1},100{2}", level, (level - 1) * 100, values);
    return text;
  }
  // Static, because it runs before the base class exists. merge() leaves keys alone that are
  // already there, so a table passed by the test wins over the one here as a whole; rows are never
  // mixed. A test that passes Map_Stage_Table.csv has only its own stages.
  static Tables With(const Tables& more) {
    Tables tables = more;
    tables.merge(Tables{
        {"User_Level_Table.csv", "PID,expBegin,expNext,Force,BP,WP\n1,0,100,20,5,5\n2,100,100,25,6,5"},
        {"ArenaPoint_Table.csv", Levels("", "", 5)},
        {"Union_Lv_Table.csv", Levels("", "", 5)},
        {"Card_Level_Table.csv", Levels("", "", 50)},
        {"Card_Table.csv",
         "PID,cardName,cost,HP,AT,AG,initLevelMax,enableRowFlag\n1,ONE,2,100,10,10,40,All\n"
         "2,TWO,3,100,10,10,40,All"},
        {"Item_Table.csv",
         "PID,itemName,typeMain,typeSub\n1,COIN,CURRENCY_ITEM,1\n2,PEARL,CURRENCY_ITEM,2\n"
         "7,ROPE,COMPOSITE_ITEM,0"},
        {"Text_Table.csv", "PID,text\nNPC,The Cook\nUI00016,Deck\nUI00420,Always\nUI00230,Left"},
        {"Map_Chapter_Table.csv", "PID,name,releaseFlag\n1,A,true\n2,B,true\n3,C,false"},
        {"Map_Difficulty_Table.csv", "PID,name\n1,Calm\n2,Storm"},
        {"Map_Stage_Table.csv",
         "PID,stageName,Stage_Level,Consume_Force,Required_Level,NpcDeckPIDs,Clear_Condition_PID,FirstReward_PID,"
         "Scenario_PID\n"
         "10100,S0,1,5,1,,1,1,FERRY\n10101,S1,1,11,1,1 2 2,1,0,\n10110,S2,2,5,1,1,1,0,\n10200,S3,1,5,1,1,1,0,\n"
         "10210,S4,2,5,1,1,1,0,\n10300,S5,1,5,1,1,1,0,\n"
         "2000001,D1,0,5,1,,1,0,\n2000002,D2,0,5,1,1,1,0,\n2000003,D3,0,5,2,1,1,0,\n"
         "3000001,T1,0,0,1,,1,0,\n3000002,T2,0,0,1,2,1,0,\n3000003,T3,0,0,1,2,1,0,"},
        {"Star_Condition_Table.json", R"([{"PID": 1, "conditions": [{"type": "DefeatAllEnemy"},
            {"type": "StageClearWithinTurnN", "value": 30}, {"type": "UseLessThan_Card_N", "value": 0}]}])"},
        {"Reward_Box_Table.json", R"([{"PID": 1, "data": [{"type": "Item", "pid": 7, "qty": 3}]}])"},
        {"Npc_Deck_Table.json", R"([
            {"PID": 1, "enemyData": {"enemyName": "NPC", "deckData": {"deckCells": [{"cardPID": 2, "cardLevel": 3}]}}},
            {"PID": 2, "enemyData": {"enemyName": "NPC", "deckData": {"deckCells": [{}, {"cardPID": 2, "cardLevel": 4}]},
             "deckSkillData": {"deckSkillPID": 1, "level": 2, "invokeTurn": 3}}}])"},
        {"Map_Limit_Table.csv",
         "PID,Map_Type,Close_Time,Stage_PID\n101,PP_DUNGEON,00:00:00,2000001 0 2000009\n"
         "201,DAY_DUNGEON,22:00:00,2000001 2000002 2000003\n301,EVENT_DUNGEON,00:00:00,2000003"},
        {"Map_TowerOfGod_Table.csv",
         "PID,stagePID,deck_Card_Level_Min,deck_Card_Level_Max\n1,3000001,1,5\n2,3000002,10,12\n3,3000003,1,30"}});
    return tables;
  }
};
