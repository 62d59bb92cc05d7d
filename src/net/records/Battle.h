/*
 * Holds the requests and replies for battles as plain data with no logic. They follow two
 * patterns: in the campaign the client asks to start, fights and then reports, while in the arena
 * and the tower the reply to the start brings the result along with a seed and round counts.
 * Result codes travel as single bytes whose meaning depends on the reply. FIELDS repeats the
 * members of a record in the order of their declaration, so a new member has to be added in both
 * places.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "net/records/Values.h"
#include "util/Fields.h"

// Campaign, dungeons, tower, arena and test battles. Where a reply brings a seed, the client fights the battle again
// and the server's result holds.

enum EGAME_RESULT : int32_t { EGAME_RESULT_LOSE, EGAME_RESULT_WIN, EGAME_RESULT_DRAW };

// The values run from 0 to 10 by position, so an entry put in the middle renumbers those after it.
// FAILED is 0, the default of byRet, so a reply that was never filled in reads as a failure.
enum EINGAME_RESULT : int32_t {
  EINGAME_RESULT_FAILED,
  EINGAME_RESULT_SUCCESS,
  EINGAME_RESULT_INVALID_STAGE_INFO,
  EINGAME_RESULT_INVALID_REWARD_INFO,
  EINGAME_RESULT_INVALID_DECK_INFO,
  EINGAME_RESULT_NOT_ENOUGH_FORCE,
  EINGAME_RESULT_NOT_ENOUGH_TRYCNT,
  EINGAME_RESULT_NOT_PLAY_DAY,
  EINGAME_RESULT_LOW_LEVEL,
  EINGAME_RESULT_NOT_PLAY_STEP,
  EINGAME_RESULT_OVER_DIFFICULTY_LEVEL
};

// Starts at 1, so a byMapType left at its default of 0 matches no kind of map.
enum EGAME_MAP_TYPE : int32_t {
  EGAME_MAP_NORMAL_DUNGEON = 1,
  EGAME_MAP_PP_DUNGEON,
  EGAME_MAP_LIMIT_DUNGEON,
  EGAME_MAP_EVENT_DUNGEON,
  EGAME_MAP_INFINITE_TOWER,
  EGAME_MAP_ARENA,
  EGAME_MAP_TOURNAMENT,
  EGAME_MAP_LEAGE_MATCH
};

// Tuesday to Saturday follow from 201 as 202 to 206; there is no value for Sunday. EDUNGEON_EVENT,
// 301, doesn't fit into a byte (it would turn into 45), so fields of this type need a wider
// integer.
enum EDUNGEON_TYPE : int32_t {
  EDUNGEON_PP = 101,
  EDUNGEON_MON = 201,
  EDUNGEON_TUE,
  EDUNGEON_WED,
  EDUNGEON_THU,
  EDUNGEON_FRI,
  EDUNGEON_SAT,
  EDUNGEON_EVENT = 301
};

// Codes can't be compared across enums: a byRet of 2 is EARENA_RESULT_LIMIT_LEVEL here, but
// EINGAME_RESULT_INVALID_STAGE_INFO in a campaign reply and ETEST_BATTLE_RESULT_EMPTY_BATTLE_USER
// in a test battle.
enum EARENA_RESULT : int32_t {
  EARENA_RESULT_FAILED,
  EARENA_RESULT_SUCCESS,
  EARENA_RESULT_LIMIT_LEVEL,
  EARENA_RESULT_FIRST_ARENA_DECK_REG_FAILED,
  EARENA_RESULT_POINT_INFO_ERROR,
  EARENA_RESULT_MATCH_USER_NOT_FIND,
  EARENA_RESULT_MATCH_DUMMY_NOT_FIND,
  EARENA_RESULT_OVER_COST,
  EARENA_RESULT_INVALID_CARD_INFO,
  EARENA_RESULT_NOT_HAVE_CARD,
  EARENA_RESULT_CARD_CONVERT_FAILED,
  EARENA_RESULT_NOT_ENOUGH_BATTLE_POWER,
  EARENA_RESULT_INVALID_MATCH_INFO
};

// EUNION_BATTLE is 0, so a type that was left unset can't be told from a union battle.
enum ETEST_BATTLE : int32_t { EUNION_BATTLE, EFRIEND_BATTLE, ESELF_BATTLE };

enum ETEST_BATTLE_RESULT : int32_t {
  ETEST_BATTLE_RESULT_FAILED,
  ETEST_BATTLE_RESULT_SUCCESS,
  ETEST_BATTLE_RESULT_EMPTY_BATTLE_USER,
  ETEST_BATTLE_RESULT_NOT_UNIONMEMBER,
  ETEST_BATTLE_RESULT_ALREADY_BATTLE
};

// One battle of a run through the arena; winning it counts three stars.
struct TArena_ContinuousBattle {
  int32_t iMatchUserBattleLevel = 0;
  uint8_t byGameResult = 0;  // EGAME_RESULT
  int32_t iAdd_BattlePoint = 0;
  int32_t iAdd_DeckSkillExp = 0;
  int32_t iAdd_UserExp = 0;
  int32_t iAdd_UnionExp = 0;
  int32_t iAdd_PP = 0;
  // Each battle has its own seed and round counts, as the reply around the list has none. To show
  // the second battle again, take the seed and tMatchUser from the second entry.
  int32_t iRandomSeed = 0;
  int32_t iRoundCount = 0;
  int32_t iRoundCountMax = 0;
  TArenaInfo tMatchUser;
  std::vector<TReward> lst_reward;

  FIELDS(iMatchUserBattleLevel, byGameResult, iAdd_BattlePoint, iAdd_DeckSkillExp, iAdd_UserExp, iAdd_UnionExp, iAdd_PP,
         iRandomSeed, iRoundCount, iRoundCountMax, tMatchUser, lst_reward)
};

// A dungeon that is open for some time.
struct TLimitDungeon_Info {
  // Not a byte like the other type fields, because the values of EDUNGEON_TYPE go up to 301.
  int32_t iDungeonType = 0;  // EDUNGEON_TYPE
  uint8_t byTrycnt = 0;
  int64_t lDungeonEndRemainTime = 0;

  FIELDS(iDungeonType, byTrycnt, lDungeonEndRemainTime)
};

// Who holds the record of one floor.
struct TTowerofGod_Info {
  // Each entry names its own floor, so its place in the list needn't tell it.
  uint8_t byFloor = 0;
  std::string strUserNickName;
  int32_t iUserLevel = 0;
  uint8_t byClearTurn = 0;  // turns it took
  uint8_t byDifficultyLevel = 0;
  std::string strUnionName;

  FIELDS(byFloor, strUserNickName, iUserLevel, byClearTurn, byDifficultyLevel, strUnionName)
};

// A friendly battle with another player, or against oneself.
struct TTEST_BATTLE {
  uint8_t byTestBattleType = 0;  // ETEST_BATTLE
  int64_t lUserNo = 0;

  FIELDS(byTestBattleType, lUserNo)
};

// Carries no data, but the protocol macros want a record type for every message, so an empty one
// stands in.
struct Req_Arena_Info {
  FIELDS()
};

struct Rpy_Arena_Info {
  uint8_t byRet = 0;  // EARENA_RESULT
  int32_t iBattlePower = 0;
  int64_t lBattlePower_RemainTime = 0;
  int32_t iAddBattlePoint = 0;  // arena points that can still be won
  TArenaInfo tMyArenaInfo;
  TArenaInfo tMatchArenaInfo;

  FIELDS(byRet, iBattlePower, lBattlePower_RemainTime, iAddBattlePoint, tMyArenaInfo, tMatchArenaInfo)
};

// Names no deck index: the slots themselves are sent, together with the deck skill and its turn.
struct Req_Arena_Defence_Deck {
  int32_t iDeckSkillPID = 0;
  uint8_t byDeckSkillTurn = 0;
  std::vector<TDeckSlot> lst_def_deck;

  FIELDS(iDeckSkillPID, byDeckSkillTurn, lst_def_deck)
};

// Repeats the three deck fields of the request after the result code.
struct Rpy_Arena_Defence_Deck {
  uint8_t byRet = 0;  // EARENA_RESULT
  int32_t iDeckSkillPID = 0;
  uint8_t byDeckSkillTurn = 0;
  std::vector<TDeckSlot> lst_def_deck;
  std::vector<TReward> lst_new_card;  // unused

  FIELDS(byRet, iDeckSkillPID, byDeckSkillTurn, lst_def_deck, lst_new_card)
};

// With byArenaMatchType left at 0, the request takes the opponent on offer. strMasterChecksum is
// found in the three requests whose replies bring seeds: this one, Req_Arena_Continuous_Start and
// Req_TowerofGod_Start.
struct Req_Arena_Start {
  uint8_t byDeckIndex = 0;
  uint8_t byArenaMatchType = 0;  // 0: the opponent on offer, 1: anyone
  std::string strMasterChecksum;

  FIELDS(byDeckIndex, byArenaMatchType, strMasterChecksum)
};

// Brings the outcome, the rewards and what a replay needs in one go, before the client has shown
// any of the battle.
struct Rpy_Arena_Start {
  uint8_t byRet = 0;  // EARENA_RESULT
  uint8_t byGameResult = 0;
  uint8_t byMyDeckIndex = 0;
  int32_t iBattlePoint = 0;
  int32_t iUserExp = 0;
  int32_t iWinCount = 0;
  int32_t iDrawCount = 0;
  int32_t iLoseCount = 0;
  int32_t iUnionExp = 0;
  int32_t iForce = 0;
  int64_t lForceRemainTime = 0;
  int32_t iBattlePower = 0;
  int64_t lBattlePower_RemainTime = 0;
  int32_t iRandomSeed = 0;
  // The maximum comes before the count here, but after it in TArena_ContinuousBattle and
  // Rpy_TowerofGod_Start. All of them are int32_t, so a swap would compile without complaint.
  int32_t iRoundCountMax = 0;
  int32_t iRouundCount = 0;
  TArenaInfo tMatchArenaInfo;
  std::vector<TReward> lst_reward;

  FIELDS(byRet, byGameResult, byMyDeckIndex, iBattlePoint, iUserExp, iWinCount, iDrawCount, iLoseCount, iUnionExp,
         iForce, lForceRemainTime, iBattlePower, lBattlePower_RemainTime, iRandomSeed, iRoundCountMax, iRouundCount,
         tMatchArenaInfo, lst_reward)
};

struct Req_Arena_Finish {
  uint8_t byGameResult = 0;

  FIELDS(byGameResult)
};

// The fields of Rpy_Arena_Start without the deck index, battle power, seed, round counts and
// opponent.
struct Rpy_Arena_Finish {
  uint8_t byRet = 0;  // EARENA_RESULT
  uint8_t byGameResult = 0;
  int32_t iBattlePoint = 0;
  int32_t iUserExp = 0;
  int32_t iWinCount = 0;
  int32_t iDrawCount = 0;
  int32_t iLoseCount = 0;
  int32_t iUnionExp = 0;
  int32_t iForce = 0;
  int64_t lForceRemainTime = 0;
  std::vector<TReward> lst_reward;

  FIELDS(byRet, byGameResult, iBattlePoint, iUserExp, iWinCount, iDrawCount, iLoseCount, iUnionExp, iForce,
         lForceRemainTime, lst_reward)
};

struct Req_Stage_List {
  FIELDS()
};

// Limited dungeons come here as stages; how long they stay open and their try counts are in
// Rpy_LimitDungeon_Info.
struct Rpy_Stage_List {
  uint8_t byRet = 0;  // EINGAME_RESULT
  std::vector<TStage> lst_normal_stage;
  std::vector<TStage> lst_limit_dungeon;

  FIELDS(byRet, lst_normal_stage, lst_limit_dungeon)
};

// Campaign and dungeons: the client fights alone and reports with Req_Game_Success.
struct Req_Game_Start {
  uint8_t byMapType = 0;  // EGAME_MAP_TYPE
  int32_t iStagePID = 0;
  uint8_t byUseDeckIndex = 0;
  uint8_t byTowerofGod_DifficultyLevel = 0;

  FIELDS(byMapType, iStagePID, byUseDeckIndex, byTowerofGod_DifficultyLevel)
};

// Has neither a seed nor a result, since the client fights this battle itself and the outcome goes
// the other way, in Req_Game_Success.
struct Rpy_Game_Start {
  uint8_t byRet = 0;   // EINGAME_RESULT
  int32_t iForce = 0;  // stamina left
  int64_t lForceRefillRemainTime = 0;
  uint8_t byUseDeckIndex = 0;
  uint8_t byTowerofGod_TryCnt = 0;
  uint8_t byTowerofGod_EnemyDeckSetLevel = 0;

  FIELDS(byRet, iForce, lForceRefillRemainTime, byUseDeckIndex, byTowerofGod_TryCnt, byTowerofGod_EnemyDeckSetLevel)
};

// Names the map type, stage and difficulty again, so the report says by itself which battle it is
// about.
struct Req_Game_Success {
  uint8_t byGameResult = 0;  // EGAME_RESULT
  uint8_t byMapType = 0;
  int32_t iStagePID = 0;
  uint8_t byStarCount = 0;
  uint8_t byTowerofGod_DifficultyLevel = 0;
  uint8_t byBattleTurnCount = 0;

  FIELDS(byGameResult, byMapType, iStagePID, byStarCount, byTowerofGod_DifficultyLevel, byBattleTurnCount)
};

// tStage and tLimitDungeonInfo are both part of the reply whatever was played, with no flag for an
// unused one; byMapType tells which kind of battle it answers.
struct Rpy_Game_Success {
  uint8_t byRet = 0;  // EINGAME_RESULT
  uint8_t byMapType = 0;
  int32_t iUserExp = 0;
  int32_t iAddCardExp = 0;
  int32_t iRewardGP = 0;
  int32_t iRewardPP = 0;
  int32_t iForce = 0;
  int64_t lForceRemainTime = 0;
  TStage tStage;
  TLimitDungeon_Info tLimitDungeonInfo;
  std::vector<TReward> lst_reward;

  FIELDS(byRet, byMapType, iUserExp, iAddCardExp, iRewardGP, iRewardPP, iForce, lForceRemainTime, tStage,
         tLimitDungeonInfo, lst_reward)
};

struct Req_LimitDungeon_Info {
  FIELDS()
};

struct Rpy_LimitDungeon_Info {
  uint8_t byRet = 0;  // EINGAME_RESULT
  std::vector<TLimitDungeon_Info> lst_LimitDungeonInfo;

  FIELDS(byRet, lst_LimitDungeonInfo)
};

struct Req_TowerofGod_Info {
  FIELDS()
};

// Two separate lists: the record holders by floor, and the tower's stages in the same form as in
// Rpy_Stage_List.
struct Rpy_TowerofGod_Info {
  uint8_t byRet = 0;  // EINGAME_RESULT
  uint8_t byTowerTryCnt = 0;
  std::vector<TTowerofGod_Info> lst_towerofgod_info;
  std::vector<TStage> lst_towerofgod_stage;

  FIELDS(byRet, byTowerTryCnt, lst_towerofgod_info, lst_towerofgod_stage)
};

// The server fights, against the enemy deck that the client has built for the floor.
struct Req_TowerofGod_Start {
  uint8_t byMapType = 0;
  int32_t iStagePID = 0;
  uint8_t byUseDeckIndex = 0;
  uint8_t byTowerofGod_DifficultyLevel = 0;
  std::string strMasterChecksum;
  TBattle_Deck tEnemyDeck;

  FIELDS(byMapType, iStagePID, byUseDeckIndex, byTowerofGod_DifficultyLevel, strMasterChecksum, tEnemyDeck)
};

// Stars, stage and rewards are here already, which a campaign battle gets only after its report.
struct Rpy_TowerofGod_Start {
  uint8_t byRet = 0;  // EINGAME_RESULT
  uint8_t byGameResult = 0;
  uint8_t byStarCount = 0;
  uint8_t byTowerofGod_TryCnt = 0;
  uint8_t byUseDeckIndex = 0;
  int32_t iAddCardExp = 0;
  int32_t iRewardNormalGP = 0;
  int32_t iRewardPP = 0;
  int32_t iUserExp = 0;
  int32_t iRandomSeed = 0;
  int32_t iRouundCount = 0;
  int32_t iRoundCountMax = 0;
  uint8_t byTowerofGod_EnemyDeckSetLevel = 0;
  TStage tStage;
  std::vector<TReward> lst_reward;

  FIELDS(byRet, byGameResult, byStarCount, byTowerofGod_TryCnt, byUseDeckIndex, iAddCardExp, iRewardNormalGP, iRewardPP,
         iUserExp, iRandomSeed, iRouundCount, iRoundCountMax, byTowerofGod_EnemyDeckSetLevel, tStage, lst_reward)
};

// One type holds for all the users in the list. Req_Test_Battle_Play gives each user a type of its
// own instead.
struct Req_Test_Battle {
  uint8_t byTestBattleType = 0;  // ETEST_BATTLE
  std::vector<int64_t> lst_battle_user;

  FIELDS(byTestBattleType, lst_battle_user)
};

// Returns decks but no seed or result, so nothing here settles who won.
struct Rpy_Test_Battle {
  uint8_t byRet = 0;  // ETEST_BATTLE_RESULT
  uint8_t byTestBattleType = 0;
  std::vector<TBattle_Deck> lst_battle_userinfo;

  FIELDS(byRet, byTestBattleType, lst_battle_userinfo)
};

// A run of battles at once.
struct Req_Arena_Continuous_Start {
  uint8_t byDeckIndex = 0;
  std::string strMasterChecksum;

  FIELDS(byDeckIndex, strMasterChecksum)
};

// The totals stand once for the whole run, while the gains, rewards and opponents of the single
// battles are in lst_battle_result.
struct Rpy_Arena_Continuous_Start {
  uint8_t byRet = 0;  // EARENA_RESULT
  uint8_t byMyDeckIndex = 0;
  int32_t iBattlePoint = 0;
  // The remaining time comes before the power itself, the reverse of Rpy_Arena_Info and
  // Rpy_Arena_Start.
  int64_t lBattlePower_RemainTime = 0;
  int32_t iBattlePower = 0;
  int32_t iUserExp = 0;
  int32_t iUnionExp = 0;
  int32_t iForce = 0;
  int64_t lForceRemainTime = 0;
  int32_t iWinCount = 0;
  int32_t iDrawCount = 0;
  int32_t iLoseCount = 0;
  std::vector<TArena_ContinuousBattle> lst_battle_result;

  FIELDS(byRet, byMyDeckIndex, iBattlePoint, lBattlePower_RemainTime, iBattlePower, iUserExp, iUnionExp, iForce,
         lForceRemainTime, iWinCount, iDrawCount, iLoseCount, lst_battle_result)
};

// Can mix types in one request, for example one entry with EFRIEND_BATTLE (1) and another with
// ESELF_BATTLE (2).
struct Req_Test_Battle_Play {
  std::vector<TTEST_BATTLE> lst_test_battle_user;

  FIELDS(lst_test_battle_user)
};

// Brings the same kind of entries as the request and no outcome: byRet is the answer to the
// request, not the result of a battle.
struct Rpy_Test_Battle_Play {
  uint8_t byRet = 0;  // ETEST_BATTLE_RESULT
  std::vector<TTEST_BATTLE> lst_test_battle_user;

  FIELDS(byRet, lst_test_battle_user)
};
