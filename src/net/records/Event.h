/*
 * Carries the attendance sheets, the running events with their rewards, and the popup notices. A
 * list request has no fields, and its reply brings the whole state: days and counters for
 * attendance, or SEvent records that hold their own reward steps. To take an event reward, the
 * client sends back the event's lUID and the iSeqNo of one step, both learned from the event list.
 * Buying the special attendance row returns the special counters and rewards again.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "net/records/Values.h"
#include "util/Fields.h"

// Attendance rewards, live events, and notices that pop up in the lobby.

enum EATTENDANCE_TYPE : int32_t {
  // The values run from 0 to 4 in the order of the five reward lists in Rpy_Attendance_List: 3,
  // EATTENDANCE_SPECIAL_DAILY, goes with lst_special_daily_attendance_reward.
  EATTENDANCE_DAILY,
  EATTENDANCE_ACCUMULATION,
  EATTENDANCE_NEW_USER,
  EATTENDANCE_SPECIAL_DAILY,
  EATTENDANCE_SPECIAL_ACCUMULATION
};

enum EATTENDANCE_RESULT : int32_t { EATTENDANCE_RESULT_FAILED, EATTENDANCE_RESULT_SUCCESS };

enum EEVENT_TYPE : uint8_t {
  EVENT_TYPE_NONE,
  CONTENTS_MULTYPLE_EVENT,
  CONTENTS_OPEN_EVENT,
  CONTENTS_COUNT_UP_EVENT,
  CONTENTS_USE_COUNT_EVENT,
  GACHA_OPEN_EVENT,
  GACHA_COST_DISCOUNT_EVENT,
  ITEM_CONSUME_EVENT,
  LOGIN_EVENT,
  GACHA_RATEUP_EVENT,
  WAR_EVENT,
  EVENT_TYPE_MAX
};

// What an event's iEventSubType1 and 2 hold: a value of the enumerations below, or an id.
enum EEVENT_SUBTYPE_ENUM : int32_t {
  // Each selector explains one number: byEventSubTypeEnum1 tells how to read iEventSubType1, and
  // byEventSubTypeEnum2 does so for iEventSubType2. With selector 3, EEVENT_SUBTYPE_LOGIN_, a
  // subtype of 2 is ELOGIN_DAILY. The same 2 under selector 5, EEVENT_SUBTYPE_GACHA, is
  // EGACHA_TYPE_ETERNALE.
  EEVENT_SUBTYPE_ENUM_NONE_,
  EEVENT_SUBTYPE_GAMEMODE,
  EEVENT_SUBTYPE_NONE_ITEM_PID,
  EEVENT_SUBTYPE_LOGIN_,
  EEVENT_SUBTYPE_LOGIN_2,
  EEVENT_SUBTYPE_GACHA,
  EEVENT_SUBTYPE_CARD_PACK,
  EEVENT_SUBTYPE_ENUM_MAX
};

enum EEVENT_SUBTYPE_LOGIN : int32_t {
  EVENT_SUBTYPE_LOGIN_EVENT_NONE,
  ELOGIN_ONLY_ONE,
  ELOGIN_DAILY,
  ELOGIN_ONLY_ONE_MAIL
};

// ELOGIN_7_DAYS has the value 1; the 7 is only part of its name.
enum EEVENT_SUBTYPE_LOGIN_EVENT_2 : int32_t { EVENT_SUBTYPE2_NONE, ELOGIN_7_DAYS };

enum EEVNET_SUBTYPE_GACHA_TYPE : int32_t { EGACHA_TYPE_STANDARD = 1, EGACHA_TYPE_ETERNALE };

enum class EEVENT_STATE : uint8_t { NONE, NEW, OPENED };

// Three states, so byIsReward is no yes or no: a test for nonzero would take ALRAM, 2, for
// RECEIVED, 1. As a scoped enumeration it needs a cast to be compared with that byte.
enum class EEVENT_REWARD : uint8_t { NONE, RECEIVED, ALRAM };

enum EEVENT_RESULT : uint8_t {
  EEVENT_RESULT_FAILED,
  EEVENT_RESULT_SUCCESS,
  EEVENT_RESULT_USER_NOT_FOUND,
  EEVENT_RESULT_INVALID_PID,
  EEVENT_RESULT_NOT_EXIST_EVENT,
  EEVENT_RESULT_TIME_OUT,
  EEVENT_RESULT_NO_EVENTS_HELD,
  EEVENT_RESULT_COMPENSATION_ALREADY_RECEIVED,
  EEVENT_RESULT_REWARD_YET_NOT_THE_TIME,
  EEVENT_RESULT_CONDITION_NOT_FIT,
  EEVENT_RESULT_EVENT_NOT_STARTED_YET,
  // Jumps from 10 to 126, which lies above the last EDECK_RESULT, 115, so the two do not share a
  // value. EEVENT_RESULT_MAX becomes 127, and a loop up to it would pass many numbers without a
  // name.
  EEVENT_RESULT_OVER_STAMINA_CNT = 126,
  EEVENT_RESULT_MAX
};

// One day on one of the attendance sheets.
struct TAttendance_Info {
  uint8_t byAttendanceType = 0;  // EATTENDANCE_TYPE
  int32_t iDay = 0;
  uint8_t byRecv = 0;
  TSimpleReward tReward;

  FIELDS(byAttendanceType, iDay, byRecv, tReward)
};

// One step of an event and what it brings.
struct SEvent_Reward {
  // Names the step within its event only; a reward request needs the event's id beside it.
  int32_t iSeqNo = 0;
  int32_t iAchiveStatValue = 0;
  uint8_t byIsReward = 0;  // EEVENT_REWARD
  std::vector<TSimpleReward> lstReward_Value;

  FIELDS(iSeqNo, iAchiveStatValue, byIsReward, lstReward_Value)
};

struct SEvent {
  int64_t lUID = 0;
  std::string strEventTitle;
  std::string strEventText;
  uint8_t byEventType = 0;  // EEVENT_TYPE
  int32_t iEventSubType1 = 0;
  int32_t iEventSubType2 = 0;
  uint8_t byEventSubTypeEnum1 = 0;  // EEVENT_SUBTYPE_ENUM
  uint8_t byEventSubTypeEnum2 = 0;  // EEVENT_SUBTYPE_ENUM
  int32_t iEventStatCount = 0;
  uint8_t byAlarmType = 0;
  int64_t lEventStartDate = 0;
  int64_t lEventEndDate = 0;
  int32_t iEventUserValue = 0;
  uint8_t byDisplay = 0;
  uint8_t byState = 0;  // EEVENT_STATE
  // Seconds from the handling of the reply, as is the next field, so both have to be turned into a
  // point in time at once or they go stale. The two dates above do not follow that rule.
  int64_t lEventRemainTime = 0;
  int64_t lEventRetainRemainTime = 0;
  std::vector<SEvent_Reward> lstEventReward;

  FIELDS(lUID, strEventTitle, strEventText, byEventType, iEventSubType1, iEventSubType2, byEventSubTypeEnum1,
         byEventSubTypeEnum2, iEventStatCount, byAlarmType, lEventStartDate, lEventEndDate, iEventUserValue, byDisplay,
         byState, lEventRemainTime, lEventRetainRemainTime, lstEventReward)
};

struct TPopupNotice {
  int64_t lNoticeUID = 0;
  std::string strLinkAddr;

  FIELDS(lNoticeUID, strLinkAddr)
};

struct Req_Attendance_List {
  FIELDS()
};

struct Rpy_Attendance_List {
  uint8_t byRet = 0;  // EATTENDANCE_RESULT
  uint8_t bySpecialLogin = 0;
  // The counters start with the new user sheet, but the reward lists below start with the daily
  // one. Pair them by name, not by position.
  uint8_t byDayofNewUserAttendance = 0;
  uint8_t byDayofDailyAttendance = 0;
  int32_t iDayofAccumulationAttendance = 0;
  uint8_t byDayofSpecialDailyAttendanceCount = 0;
  int32_t iDayofSpecialAccumulationAttendance = 0;
  std::vector<TAttendance_Info> lst_attendance;
  std::vector<TReward> lst_daily_attendance_reward;
  std::vector<TReward> lst_accumulation_attendance_reward;
  std::vector<TReward> lst_newuser_attendance_reward;
  std::vector<TReward> lst_special_daily_attendance_reward;
  std::vector<TReward> lst_special_accumulation_attendance_reward;

  FIELDS(byRet, bySpecialLogin, byDayofNewUserAttendance, byDayofDailyAttendance, iDayofAccumulationAttendance,
         byDayofSpecialDailyAttendanceCount, iDayofSpecialAccumulationAttendance, lst_attendance,
         lst_daily_attendance_reward, lst_accumulation_attendance_reward, lst_newuser_attendance_reward,
         lst_special_daily_attendance_reward, lst_special_accumulation_attendance_reward)
};

struct Req_Event_List {
  FIELDS()
};

struct Rpy_Event_List {
  uint8_t byRet = 0;  // EEVENT_RESULT
  std::vector<SEvent> lstEvent;

  FIELDS(byRet, lstEvent)
};

struct Req_Event_Reward {
  int64_t lEventUID = 0;
  int32_t iSeqNo = 0;

  FIELDS(lEventUID, iSeqNo)
};

// Repeats the id and step of the request, so the receiver can find the SEvent and the
// SEvent_Reward it has to update.
struct Rpy_Event_Reward {
  uint8_t byRet = 0;  // EEVENT_RESULT
  int64_t lEventUID = 0;
  int32_t iSeqNo = 0;
  std::vector<TReward> lst_reward;

  FIELDS(byRet, lEventUID, iSeqNo, lst_reward)
};

// The player has answered the question for a review; nothing comes back.
struct Ntf_Review_Popup {
  FIELDS()
};

struct Req_Popup_Notice {
  FIELDS()
};

struct Rpy_Popup_Notice {
  uint8_t byRet = 0;
  std::vector<TPopupNotice> lst_popup_notice;

  FIELDS(byRet, lst_popup_notice)
};

// Buys the second row of attendance rewards.
struct Req_Attendance_Special_Buy {
  FIELDS()
};

// The special fields have the names and types they have in Rpy_Attendance_List, so the sheet can
// be brought up to date without asking for that list again.
struct Rpy_Attendance_Special_Buy {
  uint8_t byRet = 0;  // ESHOP_RESULT
  uint8_t bySpecialLogin = 0;
  int32_t iNormalGP = 0;
  int32_t iCashGP = 0;
  uint8_t byDayofSpecialDailyAttendanceCount = 0;
  int32_t iDayofSpecialAccumulationAttendance = 0;
  TReward tSource;
  std::vector<TReward> lst_special_daily_attendance_reward;
  std::vector<TReward> lst_special_accumulation_attendance_reward;

  FIELDS(byRet, bySpecialLogin, iNormalGP, iCashGP, byDayofSpecialDailyAttendanceCount,
         iDayofSpecialAccumulationAttendance, tSource, lst_special_daily_attendance_reward,
         lst_special_accumulation_attendance_reward)
};
