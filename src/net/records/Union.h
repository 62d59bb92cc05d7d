/*
 * Describes the messages for finding, joining, running and leaving a union, and for feeding its
 * guardian. TUnion is the shared picture of a union in the info, list and search replies, and
 * TUnionScoutMember that of a player in the join, scout and user search replies. An applicant
 * found in a join list is accepted or rejected with Req_Union_Member_Supervise. As the records
 * have no tags, a change to either shared type alters several replies at once.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "net/records/Values.h"
#include "util/Fields.h"

// Unions, their members and their guardian; byRet is a EUNION_RESULT.

enum EUNION_MEMBET_TYPE : int32_t { EUNION_MEMBER, EUNION_SUB_MASTER, EUNION_MASTER };

enum EUNION_MANAGE_TYPE : int32_t {
  // Zero is a real order here: a byManageType that was never set asks for a change of leader, so
  // senders must set it each time.
  EUNION_LEADER_CHANGE,
  EUNION_SUB_LEADER_APPOINT,
  EUNION_USER_KICK,
  EUNION_USER_JOIN_ACCEPT,
  EUNION_SUB_LEADER_DISMISS,
  EUNION_USER_JOIN_REJECT
};

enum EUNION_RESULT : int32_t {
  // The values run from 0 to 21 and go out in byRet; append new ones so that the known numbers
  // keep their meaning.
  EUNION_RESULT_FAILED,
  EUNION_RESULT_SUCCESS,
  EUNION_RESULT_INVALID_UNION_INFO,
  EUNION_RESULT_INVALID_MEMBER_INFO,
  EUNION_RESULT_NOT_FIND_UNION,
  EUNION_RESULT_CAN_JOIN_ONLY_PERSONAL,
  EUNION_RESULT_CAN_NOT_QUIT_ONLY_PERSONAL,
  EUNION_RESULT_CAN_NOT_QUIT_MASTER,
  EUNION_RESULT_NOT_PERMISSION,
  EUNION_RESULT_NAME_SIZE_OVER,
  EUNION_RESULT_NOT_USE_EMBLEM,
  EUNION_RESULT_INVALID_GUARDIAN_UPGRADE_INFO,
  EUNION_RESULT_OVER_JOIN_MEMBER_COUNT,
  EUNION_RESULT_DIFF_COUNTRY,
  EUNION_RESULT_OVER_MEMBER_CNT,
  EUNION_RESULT_NOT_FINT_USER,
  EUNION_RESULT_ALREADY_SCOUT_USER,
  EUNION_RESULT_NEW_CREATE,
  EUNION_RESULT_NOT_USE_STRING,
  EUNION_RESULT_ALREADY_JOIN,
  EUNION_RESULT_MASTER_KICK_NOT_OVER_10DAYS,
  EUNION_RESULT_FIND_USER_LENGTH_ERROR
};

struct TUnion {
  // Takes at least 42 bytes in a message, with three empty texts counted as 1 byte each, so 420
  // remaining bytes make room for 10 unions at first.
  int64_t lUnionNo = 0;
  std::string strUnionName;
  uint8_t byCountry = 0;
  int32_t iEmblem = 0;
  // A byte, so it can't count beyond 255 members.
  uint8_t byCurMemberCnt = 0;
  int32_t iUnionExp = 0;
  int32_t iSumDoate = 0;
  // Stands before iGuardianExp here but after it in Rpy_Union_Guardian_Upgrade. Copy the two by
  // name, since both are int32_t and a mix-up would still compile.
  int32_t iGuardianAddHp = 0;
  int32_t iGuardianExp = 0;
  int64_t lMasterUserNo = 0;
  std::string strMasterName;
  std::string strNotice;
  uint8_t byOpen = 0;  // 1: takes new members

  FIELDS(lUnionNo, strUnionName, byCountry, iEmblem, byCurMemberCnt, iUnionExp, iSumDoate, iGuardianAddHp, iGuardianExp,
         lMasterUserNo, strMasterName, strNotice, byOpen)
};

// Somebody who wants to join, or might.
struct TUnionScoutMember {
  int64_t lUserNo = 0;
  std::string strUserName;
  int32_t iUserExp = 0;
  uint8_t byWarGrade = 0;
  int32_t iBattleExp = 0;
  int32_t iBattleWinCount = 0;
  int32_t iBattleDrawCount = 0;
  int32_t iBattleLoseCount = 0;
  // A text, not a number, so it has to be parsed before times can be compared.
  std::string strLastLoginTime;

  FIELDS(lUserNo, strUserName, iUserExp, byWarGrade, iBattleExp, iBattleWinCount, iBattleDrawCount, iBattleLoseCount,
         strLastLoginTime)
};

// Something fed to the guardian.
struct TObject {
  uint8_t byObject_Type = 0;
  // Unsigned, unlike the other UIDs and user numbers in these records. With its neighbours it
  // makes 1 + 8 + 4 + 4 = 17 bytes, without padding.
  uint64_t lObject_UID = 0;
  int32_t iObject_PID = 0;
  int32_t iObject_Cnt = 0;

  FIELDS(byObject_Type, lObject_UID, iObject_PID, iObject_Cnt)
};

struct Req_Union_Info {
  FIELDS()
};

struct Rpy_Union_Info {
  uint8_t byRet = 0;
  int32_t iWarPower = 0;
  int64_t lWarPowerRefill_RemainTime = 0;
  std::string strReqJoinUnionName;  // the union that the player has applied to
  int32_t iMyUnionRank = 0;
  // Written whether or not the player has a union, as there is no flag for it; left at its
  // defaults, it has lUnionNo 0 and empty texts.
  TUnion tMyUnionInfo;
  std::vector<TUnionMember> lst_union_member;

  FIELDS(byRet, iWarPower, lWarPowerRefill_RemainTime, strReqJoinUnionName, iMyUnionRank, tMyUnionInfo,
         lst_union_member)
};

struct Req_Union_List {
  // The reply repeats the page beside iMaxPage, so that an answer can be matched to its page.
  int32_t iCurPage = 0;

  FIELDS(iCurPage)
};

struct Rpy_Union_List {
  uint8_t byRet = 0;
  int32_t iCurPage = 0;
  int32_t iMaxPage = 0;
  std::vector<TUnion> lst_union;

  FIELDS(byRet, iCurPage, iMaxPage, lst_union)
};

struct Req_Union_Search {
  std::string strUnionName;

  FIELDS(strUnionName)
};

struct Rpy_Union_Search {
  uint8_t byRet = 0;
  std::vector<TUnion> lst_union;

  FIELDS(byRet, lst_union)
};

struct Req_Union_Join {
  int64_t lUnionNo = 0;

  FIELDS(lUnionNo)
};

struct Rpy_Union_Join {
  uint8_t byRet = 0;
  // A success with 0 therefore differs from a success with a number: look at byRet first, then at
  // this.
  int64_t lUnionNo = 0;  // where he waits to be let in; 0 for whoever was invited, who is a member at once

  FIELDS(byRet, lUnionNo)
};

struct Req_Union_Member_Join_List {
  int64_t lUnionNo = 0;

  FIELDS(lUnionNo)
};

struct Rpy_Union_Member_Join_List {
  uint8_t byRet = 0;
  int64_t lUnionNo = 0;
  std::vector<TUnionScoutMember> lst_join_member;

  FIELDS(byRet, lUnionNo, lst_join_member)
};

struct Req_Union_Supervise {
  // The settings go out together, so one that should stay as it is must be filled in too; an empty
  // notice can't be told from one left out.
  std::string strUnionName;
  uint8_t byMemberRecruit = 0;
  int32_t iEmblem = 0;
  std::string strNotice;

  FIELDS(strUnionName, byMemberRecruit, iEmblem, strNotice)
};

struct Rpy_Union_Supervise {
  // Followed by the same four settings in the same order as in the request.
  uint8_t byRet = 0;
  std::string strUnionName;
  uint8_t byMemberRecruit = 0;
  int32_t iEmblem = 0;
  std::string strNotice;

  FIELDS(byRet, strUnionName, byMemberRecruit, iEmblem, strNotice)
};

struct Req_Union_Member_Supervise {
  uint8_t byManageType = 0;  // EUNION_MANAGE_TYPE
  // Means the user number of the member or applicant, not a number of the union.
  int64_t lTargetUserNo = 0;

  FIELDS(byManageType, lTargetUserNo)
};

struct Rpy_Union_Member_Supervise {
  uint8_t byRet = 0;
  uint8_t byManageType = 0;  // EUNION_MANAGE_TYPE
  int64_t lTargetUserNo = 0;
  // Takes its place in the message even if the order was refused, so check byRet before using it.
  TUnionMember tUnionMember;

  FIELDS(byRet, byManageType, lTargetUserNo, tUnionMember)
};

struct Req_Union_Member_ScoutList {
  FIELDS()
};

struct Rpy_Union_Member_ScoutList {
  uint8_t byRet = 0;
  std::vector<TUnionScoutMember> lst_scout_member;

  FIELDS(byRet, lst_scout_member)
};

struct Req_Union_Member_Scout {
  // Comes from a TUnionScoutMember, found by the scout list or the user search.
  int64_t lUserNo = 0;

  FIELDS(lUserNo)
};

struct Rpy_Union_Member_Scout {
  uint8_t byRet = 0;

  FIELDS(byRet)
};

struct Req_Union_Quit {
  FIELDS()
};

struct Rpy_Union_Quit {
  uint8_t byRet = 0;

  FIELDS(byRet)
};

struct Req_Union_Guardian_Upgrade {
  // Cards and items share this one list; the reply splits them into lst_source_card and
  // lst_source_item, which have different element types.
  std::vector<TObject> lst_source;

  FIELDS(lst_source)
};

struct Rpy_Union_Guardian_Upgrade {
  uint8_t byRet = 0;
  int32_t iGuardianExp = 0;
  int32_t iGuardianAddHp = 0;
  std::vector<TObject> lst_source_card;
  std::vector<TReward> lst_source_item;
  // Deck numbers as single bytes, apart from the sources above, with a count of their own.
  std::vector<uint8_t> lst_delete_deck_idx;

  FIELDS(byRet, iGuardianExp, iGuardianAddHp, lst_source_card, lst_source_item, lst_delete_deck_idx)
};

struct Req_Union_User_Search {
  std::string strUserName;

  FIELDS(strUserName)
};

struct Rpy_Union_User_Search {
  uint8_t byRet = 0;
  // The same element type as in the scout list, so results of both can be shown and invited in the
  // same way.
  std::vector<TUnionScoutMember> lst_UnionSearchMember;

  FIELDS(byRet, lst_UnionSearchMember)
};

struct Req_Union_Rank {
  int64_t lUnionNo = 0;

  FIELDS(lUnionNo)
};

struct Rpy_Union_Rank {
  uint8_t byRet = 0;
  // Repeats the union that was asked about, so the rank can be matched to it.
  int64_t lUnionNo = 0;
  int32_t iRank = 0;

  FIELDS(byRet, lUnionNo, iRank)
};
