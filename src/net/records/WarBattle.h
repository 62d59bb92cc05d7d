/*
 * Plain records for the fighting part of the nation war, from declaring or joining a battle
 * through logs, replays and rankings to the final result and reward. They hold no logic: a Req_
 * struct carries a question, the Rpy_ struct of the same name its answer, and the other structs
 * are rows and parts of replies. Keys lead from one exchange to the next: lWarUID picks the war,
 * iBasePosPID the base, iBattleSeq the battle there, and lLogUID a single fight to replay. Numbers
 * start at 0, which in byRet is EWAR_RESULT_FAILED, so a reply left unfilled doesn't pass for a
 * success.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "net/records/Values.h"
#include "net/records/WarMap.h"
#include "util/Fields.h"

// The nation war: battles, their logs and replays, ranks and rewards. byRet is an EWAR_RESULT.

// The first three declare a battle, the others join one.
enum EWAR_DECLARE_TYPE : int32_t {
  // Values run from 0 to 5 in this order and are stored in a uint8_t. A new entry belongs at the
  // end, since one put in between would shift the meaning of those after it.
  EWAR_BATTLE_DECLARE_ATK,
  EWAR_BATTLE_DECLARE_DEF,
  EWAR_BATTLE_DECLARE_DESTROY,
  EWAR_BATTLE_ATK_JOIN,
  EWAR_BATTLE_DEF_JOIN,
  EWAR_BATTLE_GUARDIAN_JOIN
};

// The side in a battle, numbered differently from EWAR_DECLARE_TYPE: joining the attack is 3 there
// and 0 here, joining the defence 4 there and 1 here. Convert between the two, never copy.
enum EWAR_BATTLE_TYPE : int32_t { EWAR_BATTLE_ATK, EWAR_BATTLE_DEF };

// Kept as a team index, 0 for the attack and 1 for the defence. As 0 is also the default, an
// unfilled record reads as a win for the attack, so look at byRet first.
enum EDEF_BATTLE_WIN_TYPE : int32_t { EDEF_ATK_WIN, EDEF_DEF_WIN };

enum EDEF_WAR_BATTLE_MODE : int32_t { EDEF_WAR_USER_BATTLE_MODE, EDEF_WAR_GUARDIAN_BATTLE_MODE };

// The request sends one of these as a number from 0 to 6 and the reply repeats it, so both ends
// must agree on the order.
enum EWAR_RANK_TYPE : int32_t {
  EWAR_RANK_COUNTRY,
  EWAR_RANK_USER,
  EWAR_RANK_UNION,
  EWAR_RANK_ALL_USER,
  EWAR_RNAK_ALL_UNION,
  EWAR_RANK_ATK_MEDAL,
  EWAR_RANK_DEF_MEDAL
};

// How a battle ended for the player.
struct TWar_Battle_Result {
  int32_t iBasePosPID = 0;
  uint8_t byBattleOrder = 0;
  // Told from the player's side. The byWinTeamIndex of the logs names a team instead, so the two
  // can't be compared directly.
  uint8_t byWin = 0;
  int32_t iAddWarPoint = 0;
  int64_t lWarBattleTime = 0;
  std::vector<TReward> lst_reward;

  // Names the members in the order of their declaration. Keep the two in step when a member is
  // added or moved.
  FIELDS(iBasePosPID, byBattleOrder, byWin, iAddWarPoint, lWarBattleTime, lst_reward)
};

// A battle for one base, in which many players fight.
struct TWar_BasePos_BattleLog {
  int32_t iBasePosPID = 0;
  // Tells apart several battles for the same base. It goes back in Req_War_User_BattleLog,
  // together with the base, to get the single fights.
  int32_t iBattleSeq = 0;
  uint8_t byBattleMode = 0;  // EDEF_WAR_BATTLE_MODE
  // One byte for the HP before and one for after, so both stay within 0 to 255, while TWar_BasePos
  // holds its iHP in 32 bits.
  uint8_t byBefroeHP = 0;
  uint8_t byAfterHP = 0;
  int32_t iAtk_SumScore = 0;
  int32_t iDef_SumScore = 0;
  std::string strAtkDeclare_UserName;
  uint8_t byAtkCountry = 0;
  std::string strAtkDeclare_UnionName;
  uint8_t byAtkWarGrade = 0;
  std::string strDefDeclare_UserName;
  uint8_t byDefCoutnry = 0;
  std::string strDefDeclare_UnionName;
  uint8_t byDefWarGrade = 0;
  uint8_t byWinTeamIndex = 0;  // EDEF_BATTLE_WIN_TYPE
  uint8_t byAtkUserCount = 0;
  uint8_t byDefUserCount = 0;
  uint8_t byBaseposCountry = 0;
  int64_t lFinishTime = 0;
  uint8_t byJoininBalttle = 0;

  FIELDS(iBasePosPID, iBattleSeq, byBattleMode, byBefroeHP, byAfterHP, iAtk_SumScore, iDef_SumScore,
         strAtkDeclare_UserName, byAtkCountry, strAtkDeclare_UnionName, byAtkWarGrade, strDefDeclare_UserName,
         byDefCoutnry, strDefDeclare_UnionName, byDefWarGrade, byWinTeamIndex, byAtkUserCount, byDefUserCount,
         byBaseposCountry, lFinishTime, byJoininBalttle)
};

// One of the fights in it, player against player.
struct TWar_User_BattleLog {
  // The key for Req_War_Battle_Replay, which needs no war or base beside it.
  int64_t lLogUID = 0;
  uint8_t byBattleMode = 0;    // EDEF_WAR_BATTLE_MODE
  uint8_t byWinTeamIndex = 0;  // EDEF_BATTLE_WIN_TYPE
  int64_t lAtkUserNo = 0;
  std::string strAtkUserName;
  std::string strAtkUnionName;
  int64_t lDefUserNo = 0;
  std::string strDefUserName;
  std::string strDefUnionName;

  FIELDS(lLogUID, byBattleMode, byWinTeamIndex, lAtkUserNo, strAtkUserName, strAtkUnionName, lDefUserNo, strDefUserName,
         strDefUnionName)
};

// The same with what the show needs: both grades and the points won.
struct TWar_User_BattleLog_Directing {
  // A member and not a base class: the fields of the plain log are reached through tBattleLog, and
  // FIELDS names it as one entry.
  TWar_User_BattleLog tBattleLog;
  uint8_t byAtkWarGrade = 0;
  uint8_t byDefWarGrade = 0;
  int32_t iAddScore = 0;

  FIELDS(tBattleLog, byAtkWarGrade, byDefWarGrade, iAddScore)
};

// A battle and its fights, to be shown one after the other.
struct _TWar_Battle_Result_Directing {
  TWar_BasePos_BattleLog tBasePos_BattleLog;
  // No entry holds a position of its own, so the order of the vector is the order to show them in.
  std::vector<TWar_User_BattleLog_Directing> lst_user_battleLog;

  FIELDS(tBasePos_BattleLog, lst_user_battleLog)
};

// A player who has joined a battle.
struct TWar_Battle_JoinUserList {
  // One player in spite of the name; the list itself is lst_userlist in the reply. There is no
  // user number, so a row can't be matched by id with the players in the logs.
  uint8_t byWarGrade = 0;
  std::string strUserName;
  std::string strUnionName;

  FIELDS(byWarGrade, strUserName, strUnionName)
};

// A player or a union in the ranking of a war.
struct TWar_Rank {
  int32_t iRank = 0;
  int32_t iScore = 0;
  uint8_t byCountry = 0;
  std::string strUserName;  // empty for unions
  std::string strUnionName;
  // Whether this is a player or a union depends on the ranking that was asked for. Compare it only
  // with numbers from the same kind of ranking.
  int64_t lUserOrUnionNo = 0;

  FIELDS(iRank, iScore, byCountry, strUserName, strUnionName, lUserOrUnionNo)
};

struct Req_War_Info {
  int64_t lWarUID = 0;

  FIELDS(lWarUID)
};

// Everything that the war map shows.
struct Rpy_War_Info {
  uint8_t byRet = 0;
  int64_t lWarUID = 0;
  int64_t lWarEnd_RemainTime = 0;
  int32_t iDeckSkillPID = 0;
  uint8_t byDeckSkillTurn = 0;
  uint8_t byJoinCountry = 0;
  uint8_t byWarGrade = 0;
  uint8_t byDeckMaxCount = 0;
  std::vector<TWar_ScoreInfo> lst_score_info;
  std::vector<TWar_Guardian> lst_guardian;
  std::vector<TWar_BasePos> lst_basepos;
  std::vector<TDeckSlot> lst_war_deck;
  // Two views of finished battles: this one holds the player's own outcome and rewards, the next
  // one whole battles with their fights for the show.
  std::vector<TWar_Battle_Result> lst_battle_result;
  std::vector<_TWar_Battle_Result_Directing> lst_battle_result_directing;

  FIELDS(byRet, lWarUID, lWarEnd_RemainTime, iDeckSkillPID, byDeckSkillTurn, byJoinCountry, byWarGrade, byDeckMaxCount,
         lst_score_info, lst_guardian, lst_basepos, lst_war_deck, lst_battle_result, lst_battle_result_directing)
};

struct Req_War_Battle_Declare {
  int64_t lWarUID = 0;
  int32_t iBasePosPID = 0;
  // One of the first three values, 0 to 2. The default 0 declares an attack, so set it on purpose.
  uint8_t byDeclareType = 0;  // EWAR_DECLARE_TYPE
  // Only the index of the deck is sent. Its cards come back in lst_war_deck, where a cell with
  // lUID 0 is empty.
  uint8_t byUseDeckIndex = 0;

  FIELDS(lWarUID, iBasePosPID, byDeclareType, byUseDeckIndex)
};

struct Rpy_War_Battle_Declare {
  uint8_t byRet = 0;
  int64_t lWarUID = 0;
  uint8_t byDeclareType = 0;  // EWAR_DECLARE_TYPE
  int32_t iWarPower = 0;
  int64_t lWarPower_Refill_RemainTime = 0;
  int32_t iWarBattleCount = 0;
  // The same type that Rpy_War_BasePos_Info brings, so the view of a base can be filled from
  // either reply. The reply to a join has no such part.
  TWar_Detail_BasePos tDetailBasePos;
  std::vector<TDeckSlot> lst_war_deck;

  FIELDS(byRet, lWarUID, byDeclareType, iWarPower, lWarPower_Refill_RemainTime, iWarBattleCount, tDetailBasePos,
         lst_war_deck)
};

struct Req_War_Battle_Join {
  int64_t lWarUID = 0;
  int32_t iBasePosPID = 0;
  // One of the last three values, 3 to 5. The fields are those of the declaring request, so this
  // range is what sets the two apart.
  uint8_t byDeclareType = 0;  // EWAR_DECLARE_TYPE
  uint8_t byUseDeckIndex = 0;

  FIELDS(lWarUID, iBasePosPID, byDeclareType, byUseDeckIndex)
};

struct Rpy_War_Battle_Join {
  uint8_t byRet = 0;
  int64_t lWarUID = 0;
  // Answers in the other numbering: a request with EWAR_BATTLE_DEF_JOIN, 4, corresponds to
  // EWAR_BATTLE_DEF, 1, here.
  uint8_t byBattleType = 0;  // EWAR_BATTLE_TYPE
  int32_t iWarPower = 0;
  int64_t lWarPower_Refill_RemainTime = 0;
  int32_t iWarBattleCount = 0;
  std::vector<TDeckSlot> lst_war_deck;

  FIELDS(byRet, lWarUID, byBattleType, iWarPower, lWarPower_Refill_RemainTime, iWarBattleCount, lst_war_deck)
};

struct Req_War_Battle_Join_UserList {
  int64_t lWarUID = 0;
  int32_t iBasePosPID = 0;
  int32_t iBattleSeq = 0;
  uint8_t byBattleType = 0;  // EWAR_BATTLE_TYPE

  FIELDS(lWarUID, iBasePosPID, iBattleSeq, byBattleType)
};

// Repeats neither the battle nor the side of the request, so the caller has to remember which of
// the two sides it asked for.
struct Rpy_War_Battle_Join_UserList {
  uint8_t byRet = 0;
  int64_t lWarUID = 0;
  int32_t iBasePosPID = 0;
  std::vector<TWar_Battle_JoinUserList> lst_userlist;

  FIELDS(byRet, lWarUID, iBasePosPID, lst_userlist)
};

struct Req_War_BasePos_BattleLog {
  int64_t lWarUID = 0;
  int32_t iBasePosPID = 0;

  FIELDS(lWarUID, iBasePosPID)
};

struct Rpy_War_BasePos_BattleLog {
  uint8_t byRet = 0;
  int64_t lWarUID = 0;
  int32_t iBasePosPID = 0;
  std::vector<TWar_BasePos_BattleLog> lst_battle_log;

  FIELDS(byRet, lWarUID, iBasePosPID, lst_battle_log)
};

struct Req_War_User_BattleLog {
  int64_t lWarUID = 0;
  int32_t iBasePosPID = 0;
  int32_t iBattleSeq = 0;

  FIELDS(lWarUID, iBasePosPID, iBattleSeq)
};

struct Rpy_War_User_BattleLog {
  uint8_t byRet = 0;
  int64_t lWarUID = 0;
  // War, base and battle all come back, which lets a late answer be matched with the battle that
  // is on show.
  int32_t iBasePosPID = 0;
  int32_t iBattleSeq = 0;
  std::vector<TWar_User_BattleLog> lst_user_battle_log;

  FIELDS(byRet, lWarUID, iBasePosPID, iBattleSeq, lst_user_battle_log)
};

struct Req_War_Battle_Replay {
  int64_t lLogUID = 0;
  std::string strMasterChecksum;

  FIELDS(lLogUID, strMasterChecksum)
};

// Holds no moves: a replay gets the random seed and both decks to work from, with the winner
// beside them. The cells of the decks keep their places, so don't drop the empty ones.
struct Rpy_War_Battle_Replay {
  uint8_t byRet = 0;
  int64_t lLogUID = 0;
  uint8_t byWinTeamIndex = 0;  // EDEF_BATTLE_WIN_TYPE
  int32_t iBattle_RandomSeed = 0;
  TBattle_Deck tAtk_Deck;
  TBattle_Deck tDef_Deck;

  FIELDS(byRet, lLogUID, byWinTeamIndex, iBattle_RandomSeed, tAtk_Deck, tDef_Deck)
};

struct Req_War_Guardian_Battle {
  int64_t lWarUID = 0;
  int32_t iBasePosPID = 0;
  // The damage goes out with the request, and the reply answers with the HP that the guardian has
  // left.
  int32_t iDamage = 0;
  int32_t iDeckSkillPID = 0;
  uint8_t byDeckSkillTurn = 0;
  std::vector<TDeckSlot> lst_war_deck;

  FIELDS(lWarUID, iBasePosPID, iDamage, iDeckSkillPID, byDeckSkillTurn, lst_war_deck)
};

// Names neither war nor base, so the caller has to keep the ones it sent.
struct Rpy_War_Guardian_Battle {
  uint8_t byRet = 0;
  int32_t iGuardianRemainHP = 0;
  uint8_t byGuardianKill = 0;
  int32_t iWarPower = 0;
  int64_t lWarPower_Refill_RemainTime = 0;
  // Never travel:
  std::vector<TDeckSlot> lst_war_deckslot;
  std::vector<TReward> lst_new_card;

  // The two lists in the inner brackets are left out of the exchange. What they hold is up to
  // local code, and after a reply is read they can't be taken as news from the server.
  FIELDS_EXCEPT((lst_war_deckslot, lst_new_card), byRet, iGuardianRemainHP, byGuardianKill, iWarPower,
                lWarPower_Refill_RemainTime)
};

struct Req_War_Guardian_Change {
  int64_t lWarUID = 0;
  int32_t iBasePosPID = 0;

  FIELDS(lWarUID, iBasePosPID)
};

struct Rpy_War_Guardian_Change {
  uint8_t byRet = 0;
  int64_t lWarUID = 0;
  int32_t iBasePosPID = 0;
  int32_t iWarPower = 0;
  int64_t lWarPower_Refill_RemainTime = 0;

  FIELDS(byRet, lWarUID, iBasePosPID, iWarPower, lWarPower_Refill_RemainTime)
};

struct Req_War_MyBattle_Log {
  int64_t lWarUID = 0;

  FIELDS(lWarUID)
};

struct Rpy_War_MyBattle_Log {
  uint8_t byRet = 0;
  int64_t lWarUID = 0;
  // The rows may belong to different bases, as the request names none. Take iBasePosPID from each
  // row.
  std::vector<TWar_BasePos_BattleLog> lst_battle_log;

  FIELDS(byRet, lWarUID, lst_battle_log)
};

struct Req_War_Rank {
  int64_t lWarUID = 0;
  uint8_t byWarRankType = 0;  // EWAR_RANK_TYPE

  FIELDS(lWarUID, byWarRankType)
};

struct Rpy_War_Rank {
  uint8_t byRet = 0;
  uint8_t byWarRankType = 0;  // EWAR_RANK_TYPE
  // A row of its own beside the list, so the player's place can be shown without a search through
  // lst_rank.
  TWar_Rank tMyRank;
  std::vector<TWar_Rank> lst_rank;

  FIELDS(byRet, byWarRankType, tMyRank, lst_rank)
};

struct Req_War_Finish_Result {
  int64_t lWarUID = 0;

  FIELDS(lWarUID)
};

struct Rpy_War_Finish_Result {
  uint8_t byRet = 0;
  int64_t lWarUID = 0;
  uint8_t byCountryRank = 0;
  int32_t iCountryScore = 0;
  int32_t iUserRank = 0;
  int32_t iUserScore = 0;
  int32_t iUnionRank = 0;
  int32_t iUnionScore = 0;
  int32_t iWarJoinUserCount = 0;
  int32_t iWarJoinUnionCount = 0;
  uint8_t byAtkMedalTake = 0;
  int32_t iAtkMedalSumScore = 0;
  uint8_t byDefMedalTake = 0;
  int32_t iDefMedalSumScore = 0;
  uint8_t byBaseposDestroyMedalTake = 0;
  int32_t iBaseposDestroyMedalSumScore = 0;
  uint8_t byGuardianDestroyMedalTake = 0;
  int32_t iGuardianDestroyMedalSumScore = 0;
  float fUserRankRate = 0;   // share of all players
  float fUnionRankRate = 0;  // share of all unions
  // Tells whether the reward has been taken. This reply carries no reward; that comes with
  // Rpy_War_Reward.
  uint8_t byRewardRecv = 0;

  FIELDS(byRet, lWarUID, byCountryRank, iCountryScore, iUserRank, iUserScore, iUnionRank, iUnionScore,
         iWarJoinUserCount, iWarJoinUnionCount, byAtkMedalTake, iAtkMedalSumScore, byDefMedalTake, iDefMedalSumScore,
         byBaseposDestroyMedalTake, iBaseposDestroyMedalSumScore, byGuardianDestroyMedalTake,
         iGuardianDestroyMedalSumScore, fUserRankRate, fUnionRankRate, byRewardRecv)
};

struct Req_War_Reward {
  int64_t lWarUID = 0;

  FIELDS(lWarUID)
};

struct Rpy_War_Reward {
  uint8_t byRet = 0;
  int64_t lWarUID = 0;
  int32_t iWarPoint = 0;
  int32_t iUnionExp = 0;
  uint8_t byWarGrade = 0;
  // In each entry iReward_DeltaCnt is the gain and iReward_Cnt what is held afterwards: 5 won on
  // top of 7 gives 5 and 12. Set the stock to the count, don't add it.
  std::vector<TReward> lst_reward;

  FIELDS(byRet, lWarUID, iWarPoint, iUnionExp, byWarGrade, lst_reward)
};
