/*
 * Describes the messages for listing, creating, joining and playing tournaments. The list reply
 * brings a TTournamnet_Base for each tournament, and its lTournamentUID is what the later requests
 * name. Replies about the table bring TTournament_Match pairs: a pair's round and order ask for
 * the popup of that battle, and its lBattleUID asks for the replay. Members travel in the order of
 * FIELDS, without names or tags. A new member in a record that sits inside another shifts whatever
 * follows it, so both sides must change together.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "net/records/Values.h"
#include "util/Fields.h"

// Official and player-made tournaments; byRet is an ETOURNAMENT_RESULT. A step is the number of players still in.

enum ETOURNAMENT_TYPE : int32_t {
  // Starts at 0 with a real type, so a byTournamentType that was never set reads as
  // ETOURNAMENT_TYPE_GM, not as unknown.
  ETOURNAMENT_TYPE_GM,
  ETOURNAMENT_TYPE_USER,
  ETOURNAMENT_TYPE_USER_SECRET,
  ETOURNAMENT_TYPE_MINI_GOLD,
  ETOURNAMENT_TYPE_MINI_SILVER,
  ETOURNAMENT_TYPE_MINI_BRONZE,
  ETOURNAMENT_TYPE_MINI_EVENT,
  ETOURNAMENT_TYPE_ROYAL_J,
  ETOURNAMENT_TYPE_ROYAL_Q,
  ETOURNAMENT_TYPE_ROYAL_K,
  ETOURNAMENT_TYPE_ROYAL_R_Q,
  ETOURNAMENT_TYPE_ROYAL_R_K
};

enum ETOURNAMENT_STATE : int32_t {
  // The values run from 0 to 7 and travel as one byte; inserting a state would change the meaning
  // of those after it for any side not rebuilt.
  ETOURNAMNET_STATE_BEFORE_START,
  ETOURNAMNET_STATE_JOIN,
  ETOURNAMENT_STATE_READY,
  ETOURNAMNET_STATE_MATCHING,
  ETOURNAMNET_STATE_BATTLE,
  ETOURNAMNET_STATE_RESULT_MAINTAIN,
  ETOURNAMNET_STATE_COMLETE,
  ETOURNAMNET_STATE_DELETE
};

enum ETOURNAMENT_RESULT : int32_t {
  // Only 1 is success. The rest, 0 and 2 to 19, are different reasons for refusing, so test for
  // success and not for nonzero.
  ETOURNAMENT_RESULT_FAILED,
  ETOURNAMENT_RESULT_SUCCESS,
  ETOURNAMENT_RESULT_INVALID_INFO,
  ETOURNAMENT_RESULT_NOT_EOUNGH_BATTLE_POWER,
  ETOURNAMENT_RESULT_NOT_EOUNGH_FORM_RING,
  ETOURNAMENT_RESULT_DIFF_PASSWORD,
  ETOURNAMENT_RESULT_FULL,
  ETOURNAMENT_RESULT_LIMIT_BATTLE_LEVEL,
  ETOURNAMENT_RESULT_ALREADY_CREATE,
  ETOURNAMENT_RESULT_NOT_CANCEL_STATE,
  ETOURNAMENT_RESULT_CAN_CANCEL_ONLY_CREATER,
  ETOURNAMENT_RESULT_ALREADY_JOIN,
  ETOURNAMENT_RESULT_DIFF_BATTLE_CONDITION,
  ETOURNAMENT_RESULT_NOT_READY_STEP,
  ETOURNAMENT_RESULT_LOSED,
  ETOURNAMENT_RESULT_INVALID_REPLAY_INFO,
  ETOURNAMENT_RESULT_NOT_JOIN,
  ETOURNAMENT_RESULT_OVER_JOIN_TIME,
  ETOURNAMENT_RESULT_ALREADY_READY,
  ETOURNAMENT_RESULT_OVER_COUNT_250
};

// USER1 and USER2 are the two places in a TTournament_Match, whichever of them attacked first.
enum ETOURNAMENT_WIN_STATE : int32_t { ETOURNAMENT_BEFORE_BATTLE, ETOURNAMNET_WIN_USER1, ETOURNAMNET_WIN_USER2 };

// Three values rather than a yes or no: a player who has lost is 2, so a test for nonzero would
// count him as ready.
enum ETOURNAMENT_READY_STATE : int32_t { ETOURNAMENT_DO_NOT_READY, ETOURNAMNET_READY, ETOURNAMNET_LOSE };

// A tournament. To create one, the player sends titles, text, number of players, levels, deck cost and the limits.
struct TTournamnet_Base {
  // Even an empty tournament takes 87 bytes in a message: 82 of numbers and the lengths of three
  // texts, plus five list counts. The reader uses that to limit the room it makes: with 870 bytes
  // left it starts with at most 10 tournaments.
  int64_t lTournamentUID = 0;
  uint8_t byTournamentType = 0;   // ETOURNAMENT_TYPE
  uint8_t byTournamnetState = 0;  // ETOURNAMENT_STATE
  // Time left, not a clock time, unlike lTournamentCreateTime further down.
  int64_t lRemainTime = 0;
  uint8_t byCurRound = 0;
  std::string strMainTitle;
  std::string strSubTitle;
  std::string strText;
  uint8_t byBattle_Level_Min = 0;
  uint8_t byBattle_Level_Max = 0;
  uint8_t byConsume_BattlePower_Battle = 0;
  uint8_t byConsume_BattlePower_Join = 0;
  // A single number, apart from lst_impossible_card_cost, which lists costs of cards.
  int32_t iImPossible_DeckCost = 0;
  int32_t iMaxJoinUserCount = 0;
  int32_t iCurJoinUserCount = 0;
  uint8_t byUserJoin = 0;
  uint8_t byReadyState = 0;  // ETOURNAMENT_READY_STATE
  int64_t lTournamentCreateTime = 0;
  int64_t lCreateUserNo = 0;
  // Belongs with iCurEntryID: Req_Tournament_Info sends a depth and an ID together to name a
  // place.
  uint8_t byCurEntryDepth = 0;  // where in the bracket the player stands
  int32_t iCurEntryID = 0;
  int32_t iJoinNeedItem = 0;
  int32_t iJoinNeedItemCount = 0;
  int32_t iPushMatchingTimeMin = 0;
  int32_t iPushReadyTimeMin = 0;
  int32_t iPushBattleTimeMin = 0;
  // Not the same as byReadyState: this is a flag of its own, and Req_Tournament_Ready sends it
  // too.
  uint8_t byGetReady = 0;                         // 1: ready and fixed
  std::vector<uint8_t> lst_impossible_attribute;  // this and the next four: what decks may not hold
  std::vector<uint8_t> lst_impossible_card_cost;
  std::vector<uint8_t> lst_impossible_rairty;
  // The only one of the five limits with int32_t elements. The other four hold bytes, so the
  // element types must stay as they are on both sides.
  std::vector<int32_t> lst_impossible_card_pack;
  std::vector<uint8_t> lst_impossible_gender;  // EDEF_GENDER

  FIELDS(lTournamentUID, byTournamentType, byTournamnetState, lRemainTime, byCurRound, strMainTitle, strSubTitle,
         strText, byBattle_Level_Min, byBattle_Level_Max, byConsume_BattlePower_Battle, byConsume_BattlePower_Join,
         iImPossible_DeckCost, iMaxJoinUserCount, iCurJoinUserCount, byUserJoin, byReadyState, lTournamentCreateTime,
         lCreateUserNo, byCurEntryDepth, iCurEntryID, iJoinNeedItem, iJoinNeedItemCount, iPushMatchingTimeMin,
         iPushReadyTimeMin, iPushBattleTimeMin, byGetReady, lst_impossible_attribute, lst_impossible_card_cost,
         lst_impossible_rairty, lst_impossible_card_pack, lst_impossible_gender)
};

// What reaching one step of the table wins.
struct TTournament_Reward {
  // Since a step counts the players left, a smaller number is a later stage: 2 comes after 8.
  int32_t iTournamentStep = 0;
  TSimpleReward reward;

  FIELDS(iTournamentStep, reward)
};

// One pair in the table of a tournament.
struct TTournament_Match {
  // Step, round and order are separate members because requests differ in what they use:
  // Req_Tournament_Find_Entry names a step, Req_Tournament_Battle_Popup a round.
  int32_t iBattleTournamentStep = 0;
  uint8_t byBattleRound = 0;
  int32_t iBattleOrder = 0;
  // 0 while the pair has not fought, 1 if lMatchUserNo1 won, 2 if lMatchUserNo2 did.
  uint8_t byWinIndex = 0;  // ETOURNAMENT_WIN_STATE
  int64_t lBattleUID = 0;
  // Number, name and entry order form one side, and the next three members the other. Swapping the
  // sides means swapping all three and turning byWinIndex round as well.
  int64_t lMatchUserNo1 = 0;
  std::string strMatchUserName1;
  int32_t iMatchUser_EntryOrder1 = 0;
  int64_t lMatchUserNo2 = 0;
  std::string strMatchUserName2;
  int32_t iMatchUser_EntryOrder2 = 0;

  FIELDS(iBattleTournamentStep, byBattleRound, iBattleOrder, byWinIndex, lBattleUID, lMatchUserNo1, strMatchUserName1,
         iMatchUser_EntryOrder1, lMatchUserNo2, strMatchUserName2, iMatchUser_EntryOrder2)
};

// A battle of the player's, for the list of those fought.
struct TTournament_Battle_Record {
  int32_t iTournamentStep = 0;
  // The opponent, as seen from the player whose list this is; iMy_EntryOrder and
  // iBattleUser_EntryOrder below tell the two apart.
  int64_t lBattle_UserNo = 0;
  std::string strBattle_UserName;
  uint8_t byWin = 0;
  int64_t lBattleUID = 0;
  int32_t iBattleOrder = 0;
  // Check this before offering a replay, since a nonzero value means that no battle was fought.
  uint8_t byDrawReason = 0;  // not 0: decided without a battle
  uint8_t byAtkType = 0;
  uint8_t byBattleTargetWin = 0;
  uint8_t byEntryDepth = 0;
  int32_t iEntryID = 0;
  int32_t iMy_EntryOrder = 0;
  int32_t iBattleUser_EntryOrder = 0;

  FIELDS(iTournamentStep, lBattle_UserNo, strBattle_UserName, byWin, lBattleUID, iBattleOrder, byDrawReason, byAtkType,
         byBattleTargetWin, byEntryDepth, iEntryID, iMy_EntryOrder, iBattleUser_EntryOrder)
};

// One side of a battle, for show.
struct TTournament_BattlePopup {
  int64_t lUserNo = 0;
  std::string strUserName;
  std::string strUnionName;
  uint8_t byCountry = 0;
  int32_t iEntryOrder = 0;
  int32_t iBattleLevel = 0;
  int32_t iDeckSkillPID = 0;
  uint8_t byDeckSkillLevel = 0;
  uint8_t byDeckSkillTurn = 0;
  // Bare card ids only. A replay uses TBattle_Deck for its sides instead.
  std::vector<int32_t> lst_deck;  // card ids

  FIELDS(lUserNo, strUserName, strUnionName, byCountry, iEntryOrder, iBattleLevel, iDeckSkillPID, byDeckSkillLevel,
         byDeckSkillTurn, lst_deck)
};

struct Req_Tournament_List {
  FIELDS()
};

struct Rpy_Tournament_List {
  uint8_t byRet = 0;
  // The request has no fields, so the page is known from the reply alone.
  int32_t iCurPage = 0;
  int32_t iMaxPage = 0;
  std::vector<TTournamnet_Base> lst_tournament;

  FIELDS(byRet, iCurPage, iMaxPage, lst_tournament)
};

struct Req_Tournament_Join {
  int64_t lTournamentUID = 0;
  Secret<std::string> strPassword;

  FIELDS(lTournamentUID, strPassword)
};

struct Rpy_Tournament_Join {
  uint8_t byRet = 0;
  int64_t lTournamentUID = 0;
  int32_t iBattlePower = 0;
  // An int32_t here and in Rpy_Tournament_Create, but an int64_t in Rpy_Tournament_Ready. Widening
  // one side alone would shift the reward behind it.
  int32_t iBattlePower_RefillRemainTime = 0;
  TReward tJoinSource;

  FIELDS(byRet, lTournamentUID, iBattlePower, iBattlePower_RefillRemainTime, tJoinSource)
};

struct Req_Tournament_Create {
  // The whole record is sent, so members that the creator doesn't fill go out with their defaults,
  // and the password comes after its last list.
  TTournamnet_Base tTournament;
  Secret<std::string> strPassword;
  int32_t iBattle_IntervalMin = 0;
  int32_t iParticipationMin = 0;

  FIELDS(tTournament, strPassword, iBattle_IntervalMin, iParticipationMin)
};

struct Rpy_Tournament_Create {
  uint8_t byRet = 0;
  int32_t iBattlePower = 0;
  int32_t iBattlePower_RefillRemainTime = 0;
  TReward tCreateSource;

  FIELDS(byRet, iBattlePower, iBattlePower_RefillRemainTime, tCreateSource)
};

struct Req_Tournament_Cancel {
  int64_t lTournamentUID = 0;

  FIELDS(lTournamentUID)
};

struct Rpy_Tournament_Cancel {
  // The reply names no tournament, so whoever sent the request must remember which one it was
  // about.
  uint8_t byRet = 0;

  FIELDS(byRet)
};

struct Req_Tournament_Info {
  int64_t lTournamentUID = 0;
  // Depth and ID name the place in the bracket that is asked about, as held in byCurEntryDepth and
  // iCurEntryID.
  uint8_t byEntryDepth = 0;
  int32_t iEntryID = 0;

  FIELDS(lTournamentUID, byEntryDepth, iEntryID)
};

struct Rpy_Tournament_Info {
  uint8_t byRet = 0;
  // This reply has the ready state and the byGetReady flag side by side, both as bytes. Exchanging
  // them would go unnoticed by the reader.
  uint8_t byReady = 0;  // ETOURNAMENT_READY_STATE
  uint8_t byGetReady = 0;
  uint8_t byTournamentState = 0;  // ETOURNAMENT_STATE
  // Four bytes here, while the remaining time in TTournamnet_Base and Rpy_Tournament_Simple_Info
  // takes eight.
  int32_t iStateRemainTime = 0;
  int32_t iTournamentJoinUserCnt = 0;
  // Current, highest and own last step count players, so the current one falls from the highest as
  // the tournament goes on.
  int32_t iCurTournamentStep = 0;
  int32_t iMaxTournamentStep = 0;
  int32_t iMyTournamentLastStep = 0;
  int64_t lRecentBattleUID = 0;
  int32_t iDeckSkillPID = 0;
  uint8_t byDeckSkillTurn = 0;
  uint8_t byWinLoseEffectShow = 0;
  uint8_t byPreAtk = 0;  // 1: the player attacks first
  // Like Rpy_Tournament_Cancel, this reply has no lTournamentUID; its pairs belong to the
  // tournament that was asked about.
  std::vector<TTournament_Match> lst_tournament_match;
  std::vector<TDeckSlot> lst_my_tournament_deck;

  FIELDS(byRet, byReady, byGetReady, byTournamentState, iStateRemainTime, iTournamentJoinUserCnt, iCurTournamentStep,
         iMaxTournamentStep, iMyTournamentLastStep, lRecentBattleUID, iDeckSkillPID, byDeckSkillTurn,
         byWinLoseEffectShow, byPreAtk, lst_tournament_match, lst_my_tournament_deck)
};

struct Req_Tournament_Ready {
  int64_t lTournamentUID = 0;
  uint8_t byGetReady = 0;
  // An index into decks, not a list of cards; the reply brings the slots in lst_tournament_deck.
  uint8_t byUseDeckIndex = 0;

  FIELDS(lTournamentUID, byGetReady, byUseDeckIndex)
};

struct Rpy_Tournament_Ready {
  uint8_t byRet = 0;
  int32_t iBattlePowerPower = 0;
  int64_t lBattlePower_Refill_RemainTime = 0;
  uint8_t byRenewal = 0;
  std::vector<TDeckSlot> lst_tournament_deck;

  FIELDS(byRet, iBattlePowerPower, lBattlePower_Refill_RemainTime, byRenewal, lst_tournament_deck)
};

struct Req_Tournament_Battle_Record {
  int64_t lTournamentUID = 0;
  // Names whose battles are wanted, and the reply repeats it beside that player's name, country
  // and union.
  int64_t lTargetUserNo = 0;

  FIELDS(lTournamentUID, lTargetUserNo)
};

struct Rpy_Tournament_Battle_Record {
  uint8_t byRet = 0;
  int64_t lTargetUserNo = 0;
  // The two last steps are for the current tournament and the one before, both counted in players.
  int32_t iCurTournament_LastStep = 0;
  int32_t iBeforeTournament_LastStep = 0;
  std::string strTargetUserName;
  uint8_t byTargetCountry = 0;
  std::string strTargetUnionName;
  std::vector<TTournament_Battle_Record> lst_battle_record;

  FIELDS(byRet, lTargetUserNo, iCurTournament_LastStep, iBeforeTournament_LastStep, strTargetUserName, byTargetCountry,
         strTargetUnionName, lst_battle_record)
};

struct Req_Tournament_Battle_Replay {
  int64_t lTournamentUID = 0;
  // Taken from a TTournament_Match, a TTournament_Battle_Record or a popup reply, each of which
  // holds one.
  int64_t lBattleUID = 0;
  std::string strMasterChecksum;

  FIELDS(lTournamentUID, lBattleUID, strMasterChecksum)
};

struct Rpy_Tournament_Battle_Replay {
  uint8_t byRet = 0;
  int64_t lBattleUID = 0;
  // Counts by order of attack, so 1 is tPreAtk_Deck and 2 is tAfterDef_Deck. It can't be compared
  // with byWinIndex, which goes by place in the pair.
  uint8_t byWinTeamIndex = 0;  // 1: who attacked first, 2: the other
  // The reply has no list of moves, only this seed, the two decks and the winner.
  int32_t iBattle_RandomSeed = 0;
  TBattle_Deck tPreAtk_Deck;
  TBattle_Deck tAfterDef_Deck;

  FIELDS(byRet, lBattleUID, byWinTeamIndex, iBattle_RandomSeed, tPreAtk_Deck, tAfterDef_Deck)
};

struct Req_Tournament_Reward_Info {
  int64_t lTournamentUID = 0;

  FIELDS(lTournamentUID)
};

struct Rpy_Tournament_Reward_Info {
  uint8_t byRet = 0;
  int64_t lTournamentUID = 0;
  // Each entry has its own step, so a reader should look a step up by value and not by its
  // position.
  std::vector<TTournament_Reward> lst_reward;

  FIELDS(byRet, lTournamentUID, lst_reward)
};

struct Req_Tournament_Find_Entry {
  int64_t lTournamentUID = 0;
  // Step and entry order are the search key; the reply brings pairs of the table in the same form
  // as Rpy_Tournament_Info.
  int32_t iTournamentStep = 0;
  int32_t iEntryOrder = 0;

  FIELDS(lTournamentUID, iTournamentStep, iEntryOrder)
};

struct Rpy_Tournament_Find_Entry {
  // Has the same members in the same order as Rpy_Tournament_TopRound_Move, so a change to one
  // probably concerns the code that reads the other too.
  uint8_t byRet = 0;
  int64_t lTournamentUID = 0;
  uint8_t byTournamentState = 0;  // ETOURNAMENT_STATE
  int32_t iStateRemainTime = 0;
  int32_t iTournamentJoinUserCnt = 0;
  int32_t iCurTournamentStep = 0;
  int32_t iMaxTournamentStep = 0;
  std::vector<TTournament_Match> lst_tournament_match;

  FIELDS(byRet, lTournamentUID, byTournamentState, iStateRemainTime, iTournamentJoinUserCnt, iCurTournamentStep,
         iMaxTournamentStep, lst_tournament_match)
};

struct Req_Tournament_Battle_Popup {
  int64_t lTournamentUID = 0;
  // A round, not a step: the battle is named by round and order because the caller need not know
  // its UID, which comes with the reply.
  uint8_t byBattleRound = 0;
  int32_t iBattleOrder = 0;

  FIELDS(lTournamentUID, byBattleRound, iBattleOrder)
};

struct Rpy_Tournament_Battle_Popup {
  uint8_t byRet = 0;
  int64_t lTournamentUID = 0;
  int64_t lBattleUID = 0;
  int32_t iBattleRandomSeed = 0;
  // Picks one of the two popups below; 0, the default, picks neither.
  uint8_t byWinTeamIndex = 0;  // 1: who attacked first, 2: the other
  uint8_t byIsJoin = 0;
  TTournament_BattlePopup tPreAtk_BattlePopup;
  TTournament_BattlePopup tAfterAtk_BattlePopup;

  FIELDS(byRet, lTournamentUID, lBattleUID, iBattleRandomSeed, byWinTeamIndex, byIsJoin, tPreAtk_BattlePopup,
         tAfterAtk_BattlePopup)
};

struct Req_Tournament_Simple_Info {
  int64_t lTournamentUID = 0;

  FIELDS(lTournamentUID)
};

struct Rpy_Tournament_Simple_Info {
  uint8_t byRet = 0;
  int64_t lTournamentUID = 0;
  uint8_t byTournamentState = 0;  // ETOURNAMENT_STATE
  int64_t lRemainTime = 0;
  // Depth and iEntryID are both in the message even when the depth is 0, so the reader must look
  // at the depth before it uses the ID.
  uint8_t byEntryDepth = 0;  // 0 keeps the known place
  int32_t iEntryID = 0;

  FIELDS(byRet, lTournamentUID, byTournamentState, lRemainTime, byEntryDepth, iEntryID)
};

struct Req_Tournament_TopRound_Move {
  int64_t lTournamentUID = 0;

  FIELDS(lTournamentUID)
};

struct Rpy_Tournament_TopRound_Move {
  // A longer reply than Rpy_Tournament_Simple_Info, with the step counts and the pairs as well as
  // the state.
  uint8_t byRet = 0;
  int64_t lTournamentUID = 0;
  uint8_t byTournamentState = 0;  // ETOURNAMENT_STATE
  int32_t iStateRemainTime = 0;
  int32_t iTournamentJoinUserCnt = 0;
  int32_t iCurTournamentStep = 0;
  int32_t iMaxTournamentStep = 0;
  std::vector<TTournament_Match> lst_tournament_match;

  FIELDS(byRet, lTournamentUID, byTournamentState, iStateRemainTime, iTournamentJoinUserCnt, iCurTournamentStep,
         iMaxTournamentStep, lst_tournament_match)
};
