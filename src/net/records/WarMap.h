/*
 * Plain records for finding a nation war, joining it and watching its map, with the state and
 * result codes that the battle records share. The path starts at Req_War_List, whose reply brings
 * one TWarBase for each war; its lWarUID then goes into the requests about that war, and
 * iBasePosPID narrows them to one base. Small records are nested in larger ones, such as
 * TWar_BasePos in TWar_Detail_BasePos, so a change to one reaches several replies. Times come in
 * two forms, as time remaining and as unix seconds, and must not be mixed.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "net/records/Values.h"
#include "util/Fields.h"

// The nation war: wars on offer, the map with its bases, and where the player stands. byRet is an EWAR_RESULT.

enum EDEF_WAR : int32_t { EWAR_MAX_COUNTRY = 4 };

// The default 0 is the team match, so an unfilled TWarBase looks like one.
enum EDEF_WAR_TYPE : int32_t { EWAR_TYPE_TEAM_MATCH, EWAR_TYPE_NATION_MATCH };

// Numbered from 0 to 7, but the last entry stands after EWAR_DELETE although it isn't a later
// stage by its name. Test for single states and not with less or greater.
enum EDEF_WAR_STATE : int32_t {
  EWAR_BEFORE_START,
  EWAR_BATTLE_READTY,
  EWAR_PLAYING,
  EWAR_COUNTING_RESULTS,
  EWAR_RESULT_MAINTAIN,
  EWAR_COMPLETE,
  EWAR_DELETE,
  EWAR_NATION_MATCH_FIRST_JOIN
};

// Starts at 1, so the default 0 of TWar_BasePos::byState is none of these states. A switch over it
// needs a way out for that value.
enum EWAR_BASEPOS_STATE : int32_t {
  EBASE_POS_PEACE = 1,
  EBASE_POS_ATK,
  EBASE_POS_DEF,
  EBASE_POS_BATTLE_JOIN,
  EBASE_POS_DURING_BATTLE,
  EBASE_POS_GUARDIAN_INSTALLING,
  EBASE_POS_GUARDIAN_INSTALL_COMP,
  EBASE_POS_DESTROY,
  EBASE_POS_TRUCE,
  EBASE_POS_NATION_HOME
};

// 0 means that the base gets no effect, which is also the default of byEffectType.
enum EWAR_BASEPOS_EFFECT_TYPE : int32_t { ENONE_EFFECT, EALREADY_JOINED, ECAN_JOIN };

// Failure is 0 and success 1, so byRet must be compared with EWAR_RESULT_SUCCESS: the codes from 2
// up are refusals and would pass a plain test for non-zero. The values run without gaps to 63 and
// fit the uint8_t of byRet. Add new ones at the end, or the later codes change their meaning.
enum EWAR_RESULT : int32_t {
  EWAR_RESULT_FAILED,
  EWAR_RESULT_SUCCESS,
  EWAR_RESULT_ALREADY_WAR_JOIN,
  EWAR_RESULT_INVALID_INFO,
  EWAR_RESULT_NOT_OPEN,
  EWAR_RESULT_NOT_ENOUGH_CONDITION,
  EWAR_RESULT_OVER_JOIN_USER_COUNT,
  EWAR_RESULT_NOT_POSSIBLE_TIME,
  EWAR_RESULT_INVALID_BASEPOS_INFO,
  EWAR_RESULT_NOT_CONNECT,
  EWAR_RESULT_CAN_NOT_DECLARE_ATK,
  EWAR_RESULT_CAN_NOT_DECLARE_ATK_SAME_COUNTRY,
  EWAR_RESULT_CAN_NOT_DECLARE_DEF,
  EWAR_RESULT_CAN_NOT_DECLARE_DEF_SAME_COUNTRY,
  EWAR_RESULT_CAN_NOT_DECLARE_DESTROY,
  EWAR_RESULT_CAN_NOT_DECLARE_DESTROY_SAME_COUNTRY,
  EWAR_RESULT_ALREADY_USE_GUARDIAN,
  EWAR_RESULT_NOT_HAVE_PERMISSION,
  EWAR_RESULT_ALREADY_ALL_INSTALLED_GUARDIAN,
  EWAR_RESULT_INVALID_MASTER_INFO,
  EWAR_RESULT_NOT_ENOUGH_WAR_POWER,
  EWAR_RESULT_OVER_DECK_REG_CNT,
  EWAR_RESULT_NOT_REG_DECK,
  EWAR_RESULT_INVALID_UNION_INFO,
  EWAR_RESULT_MAX_USER_REG,
  EWAR_RESULT_TIME_OVER_REG_DECK,
  EWAR_RESULT_DIFF_BATTLE_CONDITION,
  EWAR_RESULT_DECLARE_DEF_COUNTRY_REG_TIME,
  EWAR_RESULT_NOT_ENTER,
  EWAR_RESULT_NOT_ENOUGH_GUARDIAN_LEVEL,
  EWAR_RESULT_ALREADY_REG_DECK,
  EWAR_RESULT_NOT_BATTLE_TIME,
  EWAR_RESULT_NOT_DURING_WAR,
  EWAR_RESULT_INVALID_LOG_INFO,
  EWAR_RESULT_INVALID_REPLAY_INFO,
  EWAR_RESULT_NOT_JOIN,
  EWAR_RESULT_INVALID_GUARDIAN_INFO,
  EWAR_RESULT_PLAYING_GUARDIAN_BATTLE,
  EWAR_RESULT_NOT_JOIN_BATTLE_INSTALLED_GUARDIAN,
  EWAR_RESULT_NOT_BATTLE_BASEPOS,
  EWAR_RESULT_NOT_GUARDIAN_CHANGE_STATE,
  EWAR_RESULT_NOT_FINISH,
  EWAR_RESULT_ALREADY_REWARD_RECV,
  EWAR_RESULT_RESULT_READY_TIME,
  EWAR_RESULT_NOT_BATTLE_JOIN_COUNTRY,
  EWAR_RESULT_CAN_NOT_BATTLE_AREA,
  EWAR_RESULT_ALREADY_DECLARE_ATTACK,
  EWAR_RESULT_CAN_DECLARE_ATK_ONLY_PEACE_STATE,
  EWAR_RESULT_ALREADY_DECLARE_DEFENCE,
  EWAR_RESULT_CAN_DECLARE_DEF_ONLY_ATK_STATE,
  EWAR_RESULT_CAN_NOT_DECLEAT_DEF_COUNTYR_BASEPOS,
  EWAR_RESULT_NATION_MATCH_IS_ONLY_JOIN_COUNTRY_THAT_DECLARE_ATK,
  EWAR_RESULT_CAN_NOT_ATK_JOIN_IN_DEF_DELCARE_COUNTRY,
  EWAR_RESULT_CAN_NOT_AKT_JOIN_BASEPOS_STATE,
  EWAR_RESULT_NATION_MATCH_IS_ONLY_JOIN_COUNTRY_THAT_DECLARE_DEF,
  EWAR_RESULT_CAN_NOT_DEF_JOIN_BASEPOS_STATE,
  EWAR_RESULT_CAN_NOT_DEF_JOIN_IN_ATK_DELCARE_COUNTRY,
  EWAR_RESULT_ONLY_CAN_USE_NATION_WAR,
  EWAR_RESULT_CAN_FIRST_JOIN,
  EWAR_RESULT_NOT_HAVE_FIRST_JOIN_TICKET,
  EWAR_RESULT_NOT_FIRST_JOIN_STATE,
  EWAR_RESULT_NOT_ENOUGH_BATTLE_TIME,
  EWAR_RESULT_ALREADY_DECLARED_ATTACK_BASEPOS,
  EWAR_RESULT_ALREADY_DECLARED_DEFENCE_BASEPOS
};

// One war: who may join, with what decks, and how far it is.
struct TWarBase {
  int64_t lWarUID = 0;
  std::string strWarTitle;
  std::string strWarText;
  std::string strWarTableName;  // which master tables it uses
  uint8_t byWarType = 0;        // EDEF_WAR_TYPE
  int32_t iMaxJoinUserCount = 0;
  uint8_t byWarState = 0;  // EDEF_WAR_STATE
  // Time still left, not a point in time. It goes stale from the moment it arrives, so keep the
  // time of arrival with it when counting down.
  int64_t lRemainTime = 0;
  uint8_t byImPossible_WarGrade_Min = 0;
  uint8_t byImPossible_WarGrade_Max = 0;
  int32_t iImPossible_DeckCost = 0;
  uint8_t byUserJoin = 0;
  // Declaring a battle and fighting have separate prices in war power. What the player has is not
  // here but in the iWarPower of the replies.
  uint8_t byConsume_WarPower_Declare = 0;
  uint8_t byConsume_WarPower_Battle = 0;
  // A number, while start and end of the war come as text. They can't be compared without parsing
  // those first.
  int64_t lWarCreateTime = 0;  // unix seconds
  std::string strWarStartTime;
  std::string strWarEndTime;
  uint8_t byRecvReward = 0;
  // A list of what is barred, so an empty one bars nothing. A card has to pass all five lists, not
  // just one.
  std::vector<uint8_t> lst_impossible_attribute;  // this and the next four: what decks may not hold
  std::vector<uint8_t> lst_impossible_card_cost;
  std::vector<uint8_t> lst_impossible_rairty;
  std::vector<int32_t> lst_impossible_card_pack;
  std::vector<uint8_t> lst_impossible_gender;  // EDEF_GENDER
  // The entries carry no country of their own; the position in the vector is what tells them
  // apart.
  std::vector<int32_t> lst_UserCountofJoinbyCountry;

  FIELDS(lWarUID, strWarTitle, strWarText, strWarTableName, byWarType, iMaxJoinUserCount, byWarState, lRemainTime,
         byImPossible_WarGrade_Min, byImPossible_WarGrade_Max, iImPossible_DeckCost, byUserJoin,
         byConsume_WarPower_Declare, byConsume_WarPower_Battle, lWarCreateTime, strWarStartTime, strWarEndTime,
         byRecvReward, lst_impossible_attribute, lst_impossible_card_cost, lst_impossible_rairty,
         lst_impossible_card_pack, lst_impossible_gender, lst_UserCountofJoinbyCountry)
};

// How a nation does in a war.
struct TWar_ScoreInfo {
  uint8_t byCountry = 0;
  int32_t iScore = 0;
  uint8_t byRank = 0;

  FIELDS(byCountry, iScore, byRank)
};

// The same, with the players who have joined it.
struct TWar_JoinInfo {
  // Rank and score are reached through tWarScoreInfo. The count of players is kept out of
  // TWar_ScoreInfo, since the replies for the map use that one without it.
  TWar_ScoreInfo tWarScoreInfo;
  int32_t iCurJoinUserCount = 0;

  FIELDS(tWarScoreInfo, iCurJoinUserCount)
};

// One base on the map.
struct TWar_BasePos {
  int32_t iBasePosPID = 0;
  uint8_t byCountry = 0;
  uint8_t byState = 0;  // EWAR_BASEPOS_STATE
  int32_t iHP = 0;
  // Attack, defence and destruction are declared in separate fields, so one base can carry several
  // claims at once. Since 0 is nobody, no country can have the number 0.
  uint8_t byDeclareAtkCountry = 0;  // 0: nobody
  uint8_t byDeclareDefCountry = 0;
  uint8_t byDeclareDestroyCountry = 0;
  uint8_t byEffectType = 0;  // EWAR_BASEPOS_EFFECT_TYPE

  FIELDS(iBasePosPID, byCountry, byState, iHP, byDeclareAtkCountry, byDeclareDefCountry, byDeclareDestroyCountry,
         byEffectType)
};

// A base with the battle for it: who attacks, who defends, who wants it destroyed.
struct TWar_Detail_BasePos {
  TWar_BasePos tBasePos;
  // The number of the battle at this base. Pass it on in Req_War_Battle_Join_UserList to see who
  // has joined.
  int32_t iBattleSeq = 0;
  int64_t lRemainTime = 0;
  int64_t lDef_FirstMoveRemainTime = 0;
  std::string strAtkUserName;
  std::string strAtkUnionName;
  std::string strDefUserName;
  std::string strDefUnionName;
  // The union that wants the base destroyed is given by number as well as by name; attacker and
  // defender are given by name only.
  int64_t lDeclareDestoryUnionNo = 0;
  std::string strDestroyUnionName;
  uint8_t byAtkJoinUserCnt = 0;
  uint8_t byDefJoinUserCnt = 0;

  FIELDS(tBasePos, iBattleSeq, lRemainTime, lDef_FirstMoveRemainTime, strAtkUserName, strAtkUnionName, strDefUserName,
         strDefUnionName, lDeclareDestoryUnionNo, strDestroyUnionName, byAtkJoinUserCnt, byDefJoinUserCnt)
};

// A guardian that a union has put on a base.
struct TWar_Guardian {
  // Links the guardian to the TWar_BasePos with the same id. Both have an iHP: this one is the
  // guardian's, the other the base's.
  int32_t iBasePosPID = 0;
  int32_t iHP = 0;
  int32_t iMaxHP = 0;
  int32_t iGuardianExp = 0;
  uint8_t byInstall_Country = 0;
  int32_t iBattle_Count = 0;
  std::string strInstall_UnionName;
  std::string strInstall_UserName;

  FIELDS(iBasePosPID, iHP, iMaxHP, iGuardianExp, byInstall_Country, iBattle_Count, strInstall_UnionName,
         strInstall_UserName)
};

// A base that is fought for, where the player fights already or could join.
struct TWar_Cur_Join_BasePos_Info {
  int32_t iBasePosPID = 0;
  int32_t iCurHP = 0;
  uint8_t byDeclareAtkCountry = 0;
  std::string strDeclareAtkUserName;
  uint8_t byAtkJoinCount = 0;
  uint8_t byDeclareDefCountry = 0;
  std::string strDeclareDefUserName;
  uint8_t byDefJoinCount = 0;
  // A point in time, where TWar_Detail_BasePos::lRemainTime is time left. Subtract the current
  // unix time before showing both in one way.
  int64_t lBattleEndTime = 0;  // unix seconds

  FIELDS(iBasePosPID, iCurHP, byDeclareAtkCountry, strDeclareAtkUserName, byAtkJoinCount, byDeclareDefCountry,
         strDeclareDefUserName, byDefJoinCount, lBattleEndTime)
};

// The war points that a grade stands for.
struct TWar_Grade_Expectation_Info {
  uint8_t byWarGrade = 0;
  int32_t iWarPoint = 0;

  FIELDS(byWarGrade, iWarPoint)
};

// No message carries it.
struct TWar_UserInfo {
  int64_t lWarUID = 0;
  int32_t iAtkScore = 0;
  int32_t iDefScore = 0;
  int32_t iBasePosDestroyScore = 0;
  int32_t iGuardianDestoryScore = 0;
  uint8_t byDeclare_Atk_Count = 0;
  uint8_t byDeclare_Def_Count = 0;
  uint8_t byRewardRecv = 0;
  int64_t lWarJoinTime = 0;
  // Never travels:
  uint8_t byDeckRegCount = 0;

  // The name in the inner brackets is the member left out; the others follow in the order of their
  // declaration.
  FIELDS_EXCEPT((byDeckRegCount), lWarUID, iAtkScore, iDefScore, iBasePosDestroyScore, iGuardianDestoryScore,
                byDeclare_Atk_Count, byDeclare_Def_Count, byRewardRecv, lWarJoinTime)
};

struct Req_War_List {
  // The request has no parameters, and the empty list says so.
  FIELDS()
};

struct Rpy_War_List {
  uint8_t byRet = 0;
  int32_t iWarPower = 0;
  int64_t lWarPower_Refill_RemainTime = 0;
  std::vector<TWarBase> lst_war;

  FIELDS(byRet, iWarPower, lWarPower_Refill_RemainTime, lst_war)
};

struct Req_War_Join {
  int64_t lWarUID = 0;

  FIELDS(lWarUID)
};

struct Rpy_War_Join {
  uint8_t byRet = 0;
  int64_t lWarUID = 0;
  // The country comes with the answer; the request names only the war and has no field to choose
  // one.
  uint8_t byJoinCountry = 0;
  // A cost in the form of a reward: with 3 tickets held and 1 spent, iReward_DeltaCnt is -1 and
  // iReward_Cnt 2.
  TReward tSource_War_Ticket;

  FIELDS(byRet, lWarUID, byJoinCountry, tSource_War_Ticket)
};

struct Req_War_Simple_Info {
  int64_t lWarUID = 0;

  FIELDS(lWarUID)
};

// Has no byRet.
struct Rpy_War_Simple_Info {
  std::vector<TWar_ScoreInfo> lst_score_info;
  std::vector<TWar_BasePos> lst_basepos;

  FIELDS(lst_score_info, lst_basepos)
};

struct Req_War_BasePos_Info {
  int64_t lWarUID = 0;
  int32_t iBasePosPID = 0;

  FIELDS(lWarUID, iBasePosPID)
};

struct Rpy_War_BasePos_Info {
  uint8_t byRet = 0;
  int64_t lWarUID = 0;
  TWar_Detail_BasePos tDetailBasePos;
  uint8_t byDeckReg = 0;
  // 0 is a win for the attack and the default too, so this says something only when
  // tDetailBasePos.tBasePos.byState is EBASE_POS_TRUCE. The same goes for the two fields after it.
  uint8_t byTruceStatebyWinTeamIndex = 0;  // EDEF_BATTLE_WIN_TYPE
  uint8_t byTruceStatebyOccupation = 0;    // 1: taken
  uint8_t byAtkableCountryDuringTruceState = 0;

  FIELDS(byRet, lWarUID, tDetailBasePos, byDeckReg, byTruceStatebyWinTeamIndex, byTruceStatebyOccupation,
         byAtkableCountryDuringTruceState)
};

struct Req_War_Status {
  int64_t lWarUID = 0;

  FIELDS(lWarUID)
};

struct Rpy_War_Status {
  uint8_t byRet = 0;
  int64_t lWarUID = 0;
  uint8_t byMyCountry = 0;
  int32_t iUser_Atk_Score = 0;
  int32_t iUser_Def_Score = 0;
  int32_t iUser_GuardianBattle_Score = 0;
  int32_t iUnion_Atk_Score = 0;
  int32_t iUnion_Def_Score = 0;
  int32_t iUnion_GuardianBattle_Score = 0;
  // Only the union has a score for installing guardians; the player's own scores stop at attack,
  // defence and guardian battles.
  int32_t iUnion_GuardianInstall_Score = 0;
  TWarBase tWarBase;
  std::vector<TWar_JoinInfo> lst_nation_score;

  FIELDS(byRet, lWarUID, byMyCountry, iUser_Atk_Score, iUser_Def_Score, iUser_GuardianBattle_Score, iUnion_Atk_Score,
         iUnion_Def_Score, iUnion_GuardianBattle_Score, iUnion_GuardianInstall_Score, tWarBase, lst_nation_score)
};

struct Req_War_Nation_Match_Join_Check {
  int64_t lWarUID = 0;

  FIELDS(lWarUID)
};

// Success: the player may join.
struct Rpy_War_Nation_Match_Join_Check {
  // The whole answer is this code. EWAR_RESULT_SUCCESS is 1, so 0 is a failure and not the usual
  // "no error".
  uint8_t byRet = 0;

  FIELDS(byRet)
};

struct Req_War_Profile {
  FIELDS()
};

struct Rpy_War_Profile {
  uint8_t byRet = 0;
  uint8_t byCurWarGrade = 0;
  uint8_t byExpectation_WarGrade = 0;
  int32_t iExpectation_WarPoint = 0;
  int32_t iNextLevelRemainWarPoint = 0;
  // One row for each grade, pairing it with its war points, beside the single expected grade
  // above.
  std::vector<TWar_Grade_Expectation_Info> lst_expectation_war_grade_info;

  FIELDS(byRet, byCurWarGrade, byExpectation_WarGrade, iExpectation_WarPoint, iNextLevelRemainWarPoint,
         lst_expectation_war_grade_info)
};

struct Req_War_Cur_Join_BasePos {
  int64_t lWarUID = 0;

  FIELDS(lWarUID)
};

struct Rpy_War_Cur_Join_BasePos {
  uint8_t byRet = 0;
  int64_t lWarUID = 0;
  uint8_t byDeclareAtk = 0;
  uint8_t byDeclareDef = 0;
  // The rows have the same type as those in Rpy_War_Recommend_Join_BasePos, so one view can show
  // both lists. Only the name of the list differs between the two replies.
  std::vector<TWar_Cur_Join_BasePos_Info> lst_cur_join_basepos;

  FIELDS(byRet, lWarUID, byDeclareAtk, byDeclareDef, lst_cur_join_basepos)
};

struct Req_War_Recommend_Join_BasePos {
  int64_t lWarUID = 0;

  FIELDS(lWarUID)
};

struct Rpy_War_Recommend_Join_BasePos {
  uint8_t byRet = 0;
  int64_t lWarUID = 0;
  uint8_t byDeclareAtk = 0;
  uint8_t byDeclareDef = 0;
  std::vector<TWar_Cur_Join_BasePos_Info> lst_recommend_join_basepos;

  FIELDS(byRet, lWarUID, byDeclareAtk, byDeclareDef, lst_recommend_join_basepos)
};
