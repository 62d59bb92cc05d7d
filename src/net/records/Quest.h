/*
 * Describes the messages for listing and finishing quests and panel missions. A list reply brings
 * the PIDs, a completion request names one of them (or a quest type or a sheet), and its reply
 * brings the rewards and what comes next. FIELDS fixes the order in the message, so sender and
 * receiver must agree on it and on each field's width. A field missing at the end of a message
 * reads as 0 or empty, and byRet 0 is a failure in both result enums used here.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "net/records/Values.h"
#include "util/Fields.h"

// Quests, and the panels of missions for new and returning players.

enum EQUEST_TYPE : int32_t {
  // Counts from 1 to 6, so a byQuestType left at 0 names no type.
  EQUEST_DAILY = 1,
  EQUEST_WEEKLY,
  EQUEST_CHALLENGE,
  EQUEST_DAILY_ACCURE,
  EQUEST_WEEKLY_ACCURE,
  EQUEST_SPECIAL
};

enum EQUEST_RESULT : int32_t {
  // The numbers travel in byRet, so a new result belongs at the end; one put in the middle would
  // renumber those after it.
  EQUEST_RESULT_FAILED,
  EQUEST_RESULT_SUCCESS,
  EQUEST_RESULT_INVALID_QUEST,
  EQUEST_RESULT_ALREAY_COMPLETED,
  EQUEST_RESULT_NOT_ENOUGH_COMPLETE_CONDITION,
  EQUEST_RESULT_ERROR_QUEST_TYPE
};

enum EPANEL_MISSION_TYPE : int32_t { ENONE_TYPE, ENEW_USER_TYPE, ERETURN_USER_TYPE };

enum ERESULT_PANEL_MISSION : int32_t {
  ERESULT_PANEL_MISSION_FAILED,
  ERESULT_PANEL_MISSION_SUCCESS,
  ERESULT_PANEL_MISSION_NOT_ENOUGH_COUNT
};

struct TQuest {
  // The count comes before the condition here, but after it in TPanelMission. Both are int32_t, so
  // mixing up the two orders would go unnoticed.
  int32_t iQuestPID = 0;
  int32_t iCurCount = 0;
  int32_t iCondition = 0;
  uint8_t byState = 0;  // 1: open

  FIELDS(iQuestPID, iCurCount, iCondition, byState)
};

struct TPanelMission {
  int32_t iMissionPID = 0;
  int32_t iCondition = 0;
  int32_t iCurCount = 0;
  int32_t iMaxCount = 0;
  uint8_t byState = 0;  // 0: the reward was taken

  FIELDS(iMissionPID, iCondition, iCurCount, iMaxCount, byState)
};

// One sheet of a panel, with its missions.
struct TPanelSheet {
  int32_t iSheetPID = 0;
  uint8_t byState = 0;
  // Lists nest: the message holds the number of sheets, then for each sheet its own fields, its
  // number of missions and those missions.
  std::vector<TPanelMission> lst_panel_mission;

  FIELDS(iSheetPID, byState, lst_panel_mission)
};

// A panel of sheets, each with its missions.
struct TPanelBanner {
  int32_t iPanelPID = 0;
  uint8_t byMissionType = 0;  // EPANEL_MISSION_TYPE
  int64_t lEndRemainTime = 0;
  std::vector<TPanelSheet> lst_panel_sheet;

  FIELDS(iPanelPID, byMissionType, lEndRemainTime, lst_panel_sheet)
};

struct Req_Quest_List {
  // An empty list of fields adds no bytes to the message.
  FIELDS()
};

struct Rpy_Quest_List {
  uint8_t byRet = 0;  // EQUEST_RESULT
  int64_t lDailyResetRemainTime = 0;
  int64_t lWeekResetRemainTime = 0;
  int64_t lSpecialMissionCloseRemainTime = 0;
  std::string strEventTitle;
  std::vector<TQuest> lst_quest;

  FIELDS(byRet, lDailyResetRemainTime, lWeekResetRemainTime, lSpecialMissionCloseRemainTime, strEventTitle, lst_quest)
};

struct Req_Quest_Complete {
  int32_t iCompleteQuestPID = 0;

  FIELDS(iCompleteQuestPID)
};

struct Rpy_Quest_Complete {
  uint8_t byRet = 0;  // EQUEST_RESULT
  int32_t iCompleteQuestPID = 0;
  // Has no flag for "none": its 13 bytes are written even when no quest follows, and then hold
  // whatever the sender left there, 0 by default.
  TQuest tNextQuest;
  std::vector<TReward> lst_reward;

  FIELDS(byRet, iCompleteQuestPID, tNextQuest, lst_reward)
};

struct Req_All_Quest_Complete {
  uint8_t byQuestType = 0;  // EQUEST_TYPE

  FIELDS(byQuestType)
};

struct Rpy_All_Quest_Complete {
  uint8_t byRet = 0;  // EQUEST_RESULT
  std::vector<int32_t> lst_complete_quest_pid;
  std::vector<TQuest> lst_next_quest;
  std::vector<TReward> lst_reward;

  FIELDS(byRet, lst_complete_quest_pid, lst_next_quest, lst_reward)
};

struct Req_PanelMissionList {
  FIELDS()
};

struct Rpy_PanelMissionList {
  uint8_t byRet = 0;  // ERESULT_PANEL_MISSION
  std::vector<TPanelBanner> lst_panel_mission;

  FIELDS(byRet, lst_panel_mission)
};

struct Req_PanelMission_Complete {
  // Spelled differently from the reply's iPanelMissionPID; MyMarshaler writes values without
  // names, so the two spellings don't matter to the message.
  int32_t iPanelMissinoPID = 0;

  FIELDS(iPanelMissinoPID)
};

struct Rpy_PanelMission_Complete {
  uint8_t byRet = 0;  // ERESULT_PANEL_MISSION
  int32_t iPanelMissionPID = 0;
  // Mission and sheet rewards travel as two lists, each with its own count, so either may be
  // empty.
  std::vector<TReward> lst_mission_reward;
  std::vector<TReward> lst_sheet_reward;
  std::vector<TPanelBanner> lst_next_mission;

  FIELDS(byRet, iPanelMissionPID, lst_mission_reward, lst_sheet_reward, lst_next_mission)
};

struct Req_PanelMission_Complete_All {
  int32_t iSheetPID = 0;

  FIELDS(iSheetPID)
};

struct Rpy_PanelMission_Complete_All {
  uint8_t byRet = 0;  // ERESULT_PANEL_MISSION
  int32_t iSheetPID = 0;
  std::vector<TReward> lst_mission_reward;
  std::vector<TReward> lst_sheet_reward;
  std::vector<TPanelBanner> lst_next_mission;
  // Stands last here, whereas Rpy_All_Quest_Complete puts its finished PIDs right after byRet.
  std::vector<int32_t> lst_complete_mission_pid;

  FIELDS(byRet, iSheetPID, lst_mission_reward, lst_sheet_reward, lst_next_mission, lst_complete_mission_pid)
};
