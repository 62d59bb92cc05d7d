/*
 * Lets players find each other, manage their friend lists and look at profiles. A search by typed
 * id gives a TFriend, whose lUserNo then serves the requests that act on that player or ask for a
 * profile. Friend replies bring TFriend records, with byFriendType telling which list each belongs
 * to. A profile comes in two parts, TUserProfile and the battle record, each with its own request,
 * and the player's own settings change one at a time.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "net/records/Values.h"
#include "util/Fields.h"

// Friends and what players show of themselves.

enum EFRIEND_TYPE : int32_t { EFRIEND = 1, EWAIT_APPLY, EWAIT_APPROVAL, EBLACK_LIST };

// Steps and their opposites, not the lists of EFRIEND_TYPE: EFRIEND_BLACKLIST is 5 here, while the
// list EBLACK_LIST is 4. Since 0 is EFRIEND_APPLY, a request left at its default asks for a
// friendship.
enum EFRIEND_SUPERVISE_TYPE : int32_t {
  EFRIEND_APPLY,
  EFRIEND_APPLY_CANCEL,
  EFRIEND_APPROVAL,
  EFRIEND_APPROVAL_CANCEL,
  EFRIEND_CANCEL,
  EFRIEND_BLACKLIST,
  EFRIEND_BLACKLIST_CANCEL,
  EFRIEND_WAB_INVITE
};

enum EFRIEND_RESULT : int32_t {
  EFRIEND_RESULT_FAILED,
  EFRIEND_RESULT_SUCCESS,
  EFRIEND_RESULT_INVALID_INFO,
  EFRIEND_RESULT_ALREADY_FRIEND,
  EFRIEND_RESULT_ALREADY_APPLY,
  EFRIEND_RESULT_MY_FRIEND_COUNT_OVER,
  EFRIEND_RESULT_MY_FRIEND_COUNT_OVER_APPLY,
  EFRIEND_RESULT_TARGET_FRIEND_COUNT_OVER,
  EFRIEND_RESULT_UNIONMEMBER_CAN_NOT_BLOCK,
  EFRIEND_RESULT_NOT_FRIEND_TARGET
};

// These names are unscoped and share one namespace with the EDECK_ names of the deck messages, so
// a new one must differ from those too.
enum EUSER_PROFILE_DECK_LOCK_TYPE : int32_t { EDECK_ALL_OPEN, EDECK_COUNTRY_OPEN, EDECK_NOT_OEPN };

// Picks the one setting that an update changes. The order is not that of the members of
// TBaseProfile: the title is 3 here but the third member there, so the value cannot serve as a
// position.
enum EUSER_PROFILE_UPDATE_TYPE : int32_t {
  EDECK_LOCK_OPEN,
  EDECK_LOCK_FRIEND_OPEN,
  ESELF_INTRODUCTION,
  ETITLE_UPDATE,
  EWAR_BATTLE_COUNT,
  ETOURNAMENT_BEST_RANK
};

enum EUSER_PROFILE_RESULT : int32_t {
  EUSER_PROFILE_RESULT_FAILED,
  EUSER_PROFILE_RESULT_SUCCESS,
  EUSER_PROFILE_RESULT_NOT_USE_STRING
};

// Another player in one of the friend lists.
struct TFriend {
  uint8_t byFriendType = 0;  // EFRIEND_TYPE
  // The key for requests about this player; the name is for display.
  int64_t lUserNo = 0;
  std::string strUserName;
  uint8_t byCountry = 0;
  int32_t iUserLevel = 0;
  uint8_t byTestBattle = 0;  // 1: fought already
  int32_t iBattleLevel = 0;

  FIELDS(byFriendType, lUserNo, strUserName, byCountry, iUserLevel, byTestBattle, iBattleLevel)
};

// What players can change about themselves.
struct TBaseProfile {
  // The default 0 is EDECK_ALL_OPEN, so a profile that was not filled in reads as open to
  // everyone, not as closed.
  uint8_t byDeckLockOpenType = 0;  // EUSER_PROFILE_DECK_LOCK_TYPE
  uint8_t byDeckLockFriendOpen = 0;
  int32_t iTitle = 0;
  int32_t iWarBattleCount = 0;
  int32_t iBestTournamentRank = 0;
  std::string strSelfIntroduction;

  FIELDS(byDeckLockOpenType, byDeckLockFriendOpen, iTitle, iWarBattleCount, iBestTournamentRank, strSelfIntroduction)
};

// What others see of a player.
struct TUserProfile {
  int64_t lUserNo = 0;
  std::string strUserName;
  uint8_t byUserCountry = 0;
  int32_t iUserExp = 0;
  uint8_t byWarGrade = 0;
  int32_t iWarPoint = 0;
  int32_t iArenaWinCount = 0;
  uint8_t byBestofTowerofGodFloor = 0;
  uint8_t byBestofTowerofgodDifficulty = 0;
  std::string strUnionName;
  int32_t iArenaBattlePoint = 0;
  int64_t lLastLoginTime = 0;
  int32_t iUnionEmblem = 0;
  uint8_t byIsFriend = 0;
  TBaseProfile tBaseProfile;
  TBattle_Deck tLockDeck;

  FIELDS(lUserNo, strUserName, byUserCountry, iUserExp, byWarGrade, iWarPoint, iArenaWinCount, byBestofTowerofGodFloor,
         byBestofTowerofgodDifficulty, strUnionName, iArenaBattlePoint, lLastLoginTime, iUnionEmblem, byIsFriend,
         tBaseProfile, tLockDeck)
};

// How a player came out of one tournament, and with what deck.
struct TTournament_Profile {
  std::string strTournamentName;
  int32_t iRank = 0;
  int32_t iUse_DeckSkillPID = 0;
  // Plain numbers without levels or cells, unlike the TBattle_Deck in a user profile; the deck
  // skill stands apart in iUse_DeckSkillPID.
  std::vector<int32_t> lst_use_card_deck;

  FIELDS(strTournamentName, iRank, iUse_DeckSkillPID, lst_use_card_deck)
};

// How large a share of the cards used in war has one colour.
struct TCard_UseRate {
  uint8_t byCardAttribute = 0;
  float fRate = 0;

  FIELDS(byCardAttribute, fRate)
};

// Takes the id that Rpy_Login gives its owner as strUUID, a text, and not the number lUserNo.
struct Req_Friend_Find {
  std::string strUserUUID;  // as typed in

  FIELDS(strUserUUID)
};

struct Rpy_Friend_Find {
  uint8_t byRet = 0;  // EFRIEND_RESULT
  TFriend tFriend;

  FIELDS(byRet, tFriend)
};

struct Req_Friend_Supervise {
  uint8_t bySuperviseType = 0;  // EFRIEND_SUPERVISE_TYPE
  int64_t lUserNo = 0;

  FIELDS(bySuperviseType, lUserNo)
};

struct Rpy_Friend_Supervise {
  uint8_t byRet = 0;            // EFRIEND_RESULT
  uint8_t bySuperviseType = 0;  // EFRIEND_SUPERVISE_TYPE
  TFriend tFriend;

  FIELDS(byRet, bySuperviseType, tFriend)
};

struct Req_Friend_List {
  // The lists start at 1, so the default 0 names none and has to be replaced. One request fetches
  // one list.
  uint8_t byFriendType = 0;  // EFRIEND_TYPE

  FIELDS(byFriendType)
};

struct Rpy_Friend_List {
  uint8_t byRet = 0;         // EFRIEND_RESULT
  uint8_t byFriendType = 0;  // EFRIEND_TYPE
  // One byte, so a limit above 255 would not fit.
  uint8_t byMaxFriendCount = 0;
  std::vector<TFriend> lst_friend;

  FIELDS(byRet, byFriendType, byMaxFriendCount, lst_friend)
};

struct Req_User_Profile {
  int64_t lUserNo = 0;

  FIELDS(lUserNo)
};

struct Rpy_User_Profile {
  uint8_t byRet = 0;  // EUSER_PROFILE_RESULT
  TUserProfile tUserProfile;

  FIELDS(byRet, tUserProfile)
};

// Either the number or the text counts, by what is changed.
struct Req_User_Profile_Update {
  uint8_t byUserProfileUpdateType = 0;  // EUSER_PROFILE_UPDATE_TYPE
  int32_t iUpdateValue = 0;
  std::string strUpdateString;

  FIELDS(byUserProfileUpdateType, iUpdateValue, strUpdateString)
};

// Repeats what was asked, so the receiver can apply the change from the reply alone. For
// ESELF_INTRODUCTION that is the text, for ETITLE_UPDATE the number.
struct Rpy_User_Profile_Update {
  uint8_t byRet = 0;                    // EUSER_PROFILE_RESULT
  uint8_t byUserProfileUpdateType = 0;  // EUSER_PROFILE_UPDATE_TYPE
  int32_t iUpdateValue = 0;
  std::string strUpdateString;

  FIELDS(byRet, byUserProfileUpdateType, iUpdateValue, strUpdateString)
};

struct Req_User_Battle_Profile {
  int64_t lUserNo = 0;

  FIELDS(lUserNo)
};

struct Rpy_User_Battle_Profile {
  uint8_t byRet = 0;  // EUSER_PROFILE_RESULT
  // The 5 here and the 3 below are in the names only. The vectors can be shorter or empty, so loop
  // over their size.
  std::vector<int32_t> lst_war_used_card_top5;
  std::vector<int32_t> lst_war_used_deck_skill_top3;
  std::vector<TTournament_Profile> lst_tournament_log;
  std::vector<TCard_UseRate> lst_war_used_card_attribute_rate;

  FIELDS(byRet, lst_war_used_card_top5, lst_war_used_deck_skill_top3, lst_tournament_log,
         lst_war_used_card_attribute_rate)
};
