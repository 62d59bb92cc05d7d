#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "net/records/Values.h"
#include "util/Fields.h"

// From the first hello on the game server to the lobby, and what changes the account itself.

enum eLOGIN_RESULT : int32_t {
  eLOGIN_FAILED,
  eLOGIN_SUCCESS,
  eLOGIN_EXCEPT_DUPLICATE,
  eLOGIN_WAIT_DUPLICATE,
  eLOGIN_FAILED_INVALID_ID,
  eLOGIN_FAILDE_ALREADY_CRATED,
  eLOGIN_RESULT_MAX
};

// From FIRST_LOGIN on: which step of making an account comes next.
enum EMEMBER_CHECK_RESULT : int32_t {
  EMEMBER_CHECK_FAILED,
  EMEMBER_CHECK_SUCCESS,
  EMEMBER_CHECK_FIRST_LOGIN,
  EMEMBER_CHECK_SUCCESS_COUNTRY_PICK,
  EMEMBER_CHECK_SUCCESS_CARD_PICK,
  EMEMBER_CHECK_SUCCESS_DECK_SETTING
};

enum EUSER_CREATE_RESULT : int32_t {
  EUSER_CREATE_FAILED,
  EUSER_CREATE_SUCCESS,
  EUSER_CREATE_FAILED_INVALID_USERID,
  EUSER_CREATE_FAILED_INVALID_USERNICKNAME,
  EUSER_CREATE_FAILED_NICKNAME_SIZE_ERROR,
  EUSRE_CREATE_FAILED_NOT_USE_STRING
};

enum ECOUNTRY_PICK_RESULT : int32_t {
  ECOUNTRY_PICK_RESULT_FAILED,
  ECOUNTRY_PICK_RESULT_SUCCESS,
  ECOUNTRY_PICK_RESULT_ALREADY_PICK
};

enum ESERVER_NOTICE : int32_t {
  ESERVER_NOTICE_SERVER_OPEN,
  ESERVER_NOTICE_SERVER_CHECK,
  ESERVER_NOTICE_ROLLING_NOTICE,
  ESERVER_NOTICE_POPUP_NOTICE,
  ESERVER_NOTICE_USER_KICK,
  ESERVER_NOTICE_DUPLAICATION_KICK,
  ESERVER_NOTICE_LOGIN_VERSION_ERROR,
  ESERVER_NOTICE_PACKET_SEQ_NO_ERROR,
  ESERVER_NOTICE_TOKEN_ERROR,
  ESERVER_NOTICE_DLL_VERSION_ERROR,
  ESERVER_NOTICE_SHUTDOWN,
  ESERVER_RE_CONNECT
};

enum ECHANGE_NICKNAME_RESULT : int32_t {
  ECHANGE_NICKNAME_RESULT_FAILED,
  ECHANGE_NICKNAME_RESULT_SUCCESS,
  ECHANGE_NICKNAME_INVALID_USERNICKNAME,
  ECHANGE_NICKNAME_SIZE_ERROR,
  ECHAGNE_NICKNAME_SAME,
  ECHAGNE_NICKNAME_JOINED_WAR,
  ECHAGNE_NICKNAME_JOINED_TOURNAMNET,
  ECHANGE_NICKNAME_NOT_USE_STRING
};

enum ENAVIGATION_RESULT : int32_t {
  ENAVIGATION_RESULT_FAILED,
  ENAVIGATION_RESULT_SUCCESS,
  ENAVIGATION_RESULT_INVALID_GACHA_INFO,
  ENAVIGATION_RESULT_NOT_TUTORIAL_TYPE,
  ENVAIGATION_RESULT_NOT_STEP,
  ENAVIGATION_RESULT_ALREADY_COMPLETE
};

enum EACCOUNT_TURNOVER_RESULT : int32_t {
  EACCOUNT_TURNOVER_RESULT_FAILED,
  EACCOUNT_TURNOVER_RESULT_SUCCESS,
  EAACOUNT_CHANGE_NOT_NEW_DATA,
  EACCOUNT_CHANGE_CAN_ONLY_GUEST,
  EACCOUNT_CHANGE_INVALID_ACCOUNT_INFO
};

enum ECHEAT_TYPE : int32_t {
  ECHEAT_GOLD_PP,
  ECHEAT_GP,
  ECHEAT_FORCE,
  ECHEAT_CARD,
  ECHEAT_ITEM,
  ECHEAT_BATTLE_POWER,
  ECHEAT_STAGE,
  ECHEAT_USERLEVEL,
  ECHEAT_CARDLEVEL,
  ECHEAT_GM,
  ECHEAT_DECKSKILL,
  ECHEAT_WAR_GRADE
};

enum ECHEAT_RESULT : int32_t { ECHEAT_FAILED, ECHEAT_SUCCESS, ECHEAT_INVALID_ITEM_INFO, ECHEAT_INVALID_CARD_INFO };

enum EBANNER_TYPE : int32_t { INSIDE_LINK, OUTSIDE_WEB_VIEW_LINK, OUTSIDE_WEB_PAGE_LINK };

enum EBANNER_LINK_WAY : int32_t { LINK_NORMAL = 1, LINK_MD5 };

// A banner in the lobby that leads somewhere.
struct TBanner_UserInfo {
  uint8_t byBannerType = 0;  // EBANNER_TYPE
  uint8_t byShowOrder = 0;
  uint8_t byContentsType = 0;  // where an inside link leads
  uint8_t byLinkType = 0;      // EBANNER_LINK_WAY
  int64_t lBannerEndRemainTime = 0;
  std::string strFileName;  // address of the picture
  std::string strOutsideLinkAddr;

  FIELDS(byBannerType, byShowOrder, byContentsType, byLinkType, lBannerEndRemainTime, strFileName, strOutsideLinkAddr)
};

struct Req_Member_Check {
  Secret<std::string> strUserID;
  int32_t iDLL_MainVer = 0;  // version of the battle rules
  int32_t iDLL_SubVer = 0;
  uint8_t byLanguage = 0;  // of the device

  FIELDS(strUserID, iDLL_MainVer, iDLL_SubVer, byLanguage)
};

struct Rpy_Member_Check {
  uint8_t byRet = 0;  // EMEMBER_CHECK_RESULT
  Secret<std::string> strUserID;
  uint8_t byRecommendCountry = 0;
  std::string strUserName;
  uint8_t byMyCountry = 0;

  FIELDS(byRet, strUserID, byRecommendCountry, strUserName, byMyCountry)
};

struct Req_Login {
  Secret<std::string> strUserID;
  Secret<std::string> strPW;  // always empty
  uint8_t byLoginType = 0;    // eLoginType
  uint8_t byMemberType = 0;
  std::string strMasterChecksum;  // of the tables that battles use

  FIELDS(strUserID, strPW, byLoginType, byMemberType, strMasterChecksum)
};

struct Rpy_Login {
  uint8_t byRet = 0;  // eLOGIN_RESULT
  int32_t iHostID = 0;
  int64_t lUserNo = 0;
  std::string strNickname;
  int64_t lUserExp = 0;  // only its low 32 bits count
  int32_t iPP = 0;
  int32_t iForce = 0;  // stamina
  int64_t lForceRemainTime = 0;
  int32_t iNormalGP = 0;
  int32_t iCashGP = 0;         // bought
  int64_t lLastLoginTime = 0;  // goes back in every header
  int32_t iBattlePower = 0;
  int64_t lBattlePowerRemainTime = 0;
  int32_t iWarPower = 0;
  int64_t lWarPowerRemainTime = 0;
  int64_t lUnionNo = 0;
  uint8_t byCountry = 0;
  int32_t iSilverMedal = 0;
  int32_t iGoldMedal = 0;
  int64_t lJoinWarUID = 0;
  int64_t lJoinTeamWarUID = 0;
  uint8_t byJoinTeamWarCountry = 0;
  int32_t iUnionExp = 0;
  uint8_t byWarGrade = 0;
  int32_t iWarPoint = 0;
  uint8_t byLastNavigationPID = 0;  // the last tutorial step done
  int32_t iPrevLifePiece = 0;
  std::string strAccountTakeoverEndTime;  // a date and time, or empty
  uint8_t byBefore_WarGrade = 0;
  uint8_t byCur_WarGrade = 0;
  std::string strUnionName;
  int32_t iUnionEmblem = 0;
  int32_t iForce_RefillTime = 0;  // seconds; 0 keeps the known one
  int32_t iBattle_RefillTime = 0;
  int32_t iWarPower_RefillTime = 0;
  uint8_t byReviewPopupShow = 0;  // 0 until the player was asked for a review
  std::string strUUID;            // the id that friends type in
  int32_t iWarBattleCount = 0;
  TArenaInfo tMyArenaInfo;
  std::vector<TUnionMember> lst_union_member;
  std::vector<TBanner_UserInfo> lst_banner;
  std::vector<int32_t> lst_cardpack_collect;  // packs of which the player has every card

  FIELDS(byRet, iHostID, lUserNo, strNickname, lUserExp, iPP, iForce, lForceRemainTime, iNormalGP, iCashGP,
         lLastLoginTime, iBattlePower, lBattlePowerRemainTime, iWarPower, lWarPowerRemainTime, lUnionNo, byCountry,
         iSilverMedal, iGoldMedal, lJoinWarUID, lJoinTeamWarUID, byJoinTeamWarCountry, iUnionExp, byWarGrade, iWarPoint,
         byLastNavigationPID, iPrevLifePiece, strAccountTakeoverEndTime, byBefore_WarGrade, byCur_WarGrade,
         strUnionName, iUnionEmblem, iForce_RefillTime, iBattle_RefillTime, iWarPower_RefillTime, byReviewPopupShow,
         strUUID, iWarBattleCount, tMyArenaInfo, lst_union_member, lst_banner, lst_cardpack_collect)
};

struct Req_UserCreate {
  Secret<std::string> strUserID;
  std::string strUserNickName;
  uint8_t byLanguage = 0;

  FIELDS(strUserID, strUserNickName, byLanguage)
};

struct Rpy_UserCreate {
  uint8_t byRet = 0;  // EUSER_CREATE_RESULT
  uint8_t byRecommend_Country = 0;

  FIELDS(byRet, byRecommend_Country)
};

// Sent now and then to keep the line open; nothing answers.
struct Ntf_TimeStamp {
  int32_t iReserve1 = 0;
  int32_t iReserve2 = 0;
  int32_t iReserve3 = 0;

  FIELDS(iReserve1, iReserve2, iReserve3)
};

// Comes unasked.
struct Ntf_Notice {
  uint8_t byNoticeType = 0;  // ESERVER_NOTICE
  uint8_t byIsClose = 0;     // 1: log out after showing it
  std::string strNotice;

  FIELDS(byNoticeType, byIsClose, strNotice)
};

// For developers.
struct Req_Cheat {
  uint8_t byCheatType = 0;  // ECHEAT_TYPE
  int64_t lValue1 = 0;
  int64_t lValue2 = 0;

  FIELDS(byCheatType, lValue1, lValue2)
};

struct Rpy_Cheat {
  uint8_t byRet = 0;  // ECHEAT_RESULT
  uint8_t byCheatType = 0;
  int32_t iValue = 0;
  std::vector<TReward> lst_reward;
  std::vector<TStage> lst_stage;

  FIELDS(byRet, byCheatType, iValue, lst_reward, lst_stage)
};

struct Req_Country_Pick {
  uint8_t byCountry = 0;

  FIELDS(byCountry)
};

struct Rpy_Country_Pick {
  uint8_t byRet = 0;  // ECOUNTRY_PICK_RESULT
  uint8_t byCountry = 0;

  FIELDS(byRet, byCountry)
};

struct Req_Navigation_Complete {
  uint8_t byNavigationPID = 0;

  FIELDS(byNavigationPID)
};

struct Rpy_Navigation_Complete {
  uint8_t byRet = 0;  // ENAVIGATION_RESULT
  uint8_t byNavigationPID = 0;
  TReward tNewCard;

  FIELDS(byRet, byNavigationPID, tNewCard)
};

struct Req_Change_NickName {
  std::string strNewName;

  FIELDS(strNewName)
};

struct Rpy_Change_NickName {
  uint8_t byRet = 0;  // ECHANGE_NICKNAME_RESULT
  std::string strNewName;

  FIELDS(byRet, strNewName)
};

// Makes the transfer id and password with which another device can take the account over.
struct Req_Account_TakeOver {
  uint8_t byMemberType = 0;
  Secret<std::string> strMemberID;
  Secret<std::string> strTurnoverPassword;

  FIELDS(byMemberType, strMemberID, strTurnoverPassword)
};

struct Rpy_Account_TakeOver {
  uint8_t byRet = 0;  // EACCOUNT_TURNOVER_RESULT
  Secret<std::string> strTurnoverID;
  Secret<std::string> strTurnoverPassword;

  FIELDS(byRet, strTurnoverID, strTurnoverPassword)
};

// Before the player switches sign-ins: which account is behind the new one?
struct Req_Check_AccountChange {
  uint8_t byNewMemberType = 0;
  Secret<std::string> strNewMemberID;

  FIELDS(byNewMemberType, strNewMemberID)
};

struct Rpy_Check_AccountChange {
  uint8_t byRet = 0;  // EACCOUNT_TURNOVER_RESULT
  uint8_t byNewAccount_Country = 0;
  uint8_t byNewAccount_UserLevel = 0;
  std::string strNewAccountUserName;
  int32_t iNewAccount_FreeGP = 0;
  int32_t iNewAccount_ChargeGP = 0;
  uint8_t byCurAccount_Country = 0;
  uint8_t byCurAccount_UserLevel = 0;
  std::string strCurAccountUserName;
  int32_t iCurAccount_FreeGP = 0;
  int32_t iCurAccount_ChargeGP = 0;

  FIELDS(byRet, byNewAccount_Country, byNewAccount_UserLevel, strNewAccountUserName, iNewAccount_FreeGP,
         iNewAccount_ChargeGP, byCurAccount_Country, byCurAccount_UserLevel, strCurAccountUserName, iCurAccount_FreeGP,
         iCurAccount_ChargeGP)
};

struct Req_C2S_Sync {
  FIELDS()
};

// Has no byRet.
struct Rpy_C2S_Sync {
  int64_t lServerTime = 0;  // unix seconds

  FIELDS(lServerTime)
};

struct Req_Login_Check {
  FIELDS()
};

struct Rpy_Login_Check {
  uint8_t byRet = 0;      // eLOGIN_RESULT
  int64_t lWaitTime = 0;  // milliseconds, in the low 32 bits

  FIELDS(byRet, lWaitTime)
};
