#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "net/records/Values.h"
#include "util/Fields.h"

// The mail box; byRet is an EMAIL_RESULT.

// A limit, and the kinds of mail.
enum EDEF_MAIL : int32_t {
  EDEF_MAIL_MAX_REWARD_COUNT = 10,
  EDEF_MAIL_TYPE_REWARD = 0,
  EDEF_MAIL_TYPE_NOTICE,
  EDEF_MAIL_TYP_UNION_SCOUT
};

// The two boxes: attachments taken, and still to take.
enum EMAIL_STATE : int32_t { EMAIL_STATE_RECEIVED, EMAIL_STATE_NORMAL };

enum EMAIL_RESULT : int32_t {
  EMAIL_RESULT_FAILED,
  EMAIL_RESULT_SUCCESS,
  EMAIL_RESULT_INVALID_MAIL,
  EMAIL_RESULT_MAIL_NOT_EXIST
};

struct TMail {
  int64_t lUID = 0;
  int32_t iMoveContents = 0;  // the union that invites
  uint8_t byMailType = 0;     // EDEF_MAIL
  std::string strSender;      // sender, title and text may be text ids
  std::string strTitle;
  std::string strText;
  int64_t lRegDate = 0;  // unix seconds
  uint8_t byRead = 0;
  std::vector<TSimpleReward> lst_reward;

  FIELDS(lUID, iMoveContents, byMailType, strSender, strTitle, strText, lRegDate, byRead, lst_reward)
};

constexpr int c_mailsOnPage = 20;

struct Req_Mail_List {
  uint8_t byType = 0;  // EMAIL_STATE
  int32_t iCurPage = 0;

  FIELDS(byType, iCurPage)
};

struct Rpy_Mail_List {
  uint8_t byRet = 0;
  uint8_t byType = 0;  // EMAIL_STATE
  int32_t iCurPage = 0;
  int32_t iMaxPage = 0;
  int32_t iMaxMailCount = 0;
  std::vector<TMail> lst_mail;

  FIELDS(byRet, byType, iCurPage, iMaxPage, iMaxMailCount, lst_mail)
};

struct Req_Mail_Recv {
  int64_t lUID = 0;

  FIELDS(lUID)
};

struct Rpy_Mail_Recv {
  uint8_t byRet = 0;
  int64_t lUID = 0;
  int32_t iNormalGP = 0;
  int32_t iCashGP = 0;
  std::vector<TReward> lst_reward;

  FIELDS(byRet, lUID, iNormalGP, iCashGP, lst_reward)
};

struct Req_Mail_Recv_All {
  FIELDS()
};

struct Rpy_Mail_Recv_All {
  uint8_t byRet = 0;
  int32_t iNormalGP = 0;
  int32_t iCashGP = 0;
  std::vector<TReward> lst_reward;
  std::vector<int64_t> lst_delete_mail_uid;

  FIELDS(byRet, iNormalGP, iCashGP, lst_reward, lst_delete_mail_uid)
};

struct Req_Mail_Read {
  int64_t lMailUID = 0;

  FIELDS(lMailUID)
};

struct Rpy_Mail_Read {
  uint8_t byRet = 0;
  int64_t lMailUID = 0;

  FIELDS(byRet, lMailUID)
};
