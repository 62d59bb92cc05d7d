/*
 * Keeps tutorials as rows of a table with an int key; each row holds the window and the condition
 * it is tied to, and its steps by value. Steps in turn say what is done, in which window and with
 * which scenario. There is no logic here, only data with its defaults. Each enum has an ENUM_NAMES
 * list that repeats its enumerators, so a new one belongs in both.
 */
#pragma once

#include "framework/tables/MasterTableT.h"

// The window that a step of a tutorial belongs to.
enum class EWINDOW_TAG : int {
  // Lies below NONE, so a loop from NONE to MAX doesn't meet it, and it can't serve as an index.
  IN_GAME = -2,
  NONE = 0,
  // Counts on from NONE: LOBBY is 1, SHOP is 20. Steps store these as plain numbers, so one put in
  // between shifts the meaning of those behind it.
  LOBBY,
  GACHA,
  GACHA_RESULT,
  MSG_BOX,
  CARDINFO_SIMPLE,
  CARDINFO,
  WAR_MAIN,
  WAR_MAP_FAR,
  WAR_MAP_NEAR,
  WAR_BASE_INFO,
  TUTORIAL_POPUP,
  SUMMON_GACHA_POPUP,
  MENU_EXPLORE,
  CAMPAIGN,
  CAMPAIGN_STAGE_SELECT,
  STAGE_INFO,
  BATTLE_READY,
  EXPLORE_RESULT,
  MENU_SHOP,
  SHOP,
  SHOP_PURCHASE_POPUP,
  SHOP_PURCHASE_RESULT_POPUP,
  MENU_CARD,
  CARD_ENHANCE,
  CARD_ENHANCE_RESULT,
  MAX
};
ENUM_NAMES(EWINDOW_TAG, IN_GAME, NONE, LOBBY, GACHA, GACHA_RESULT, MSG_BOX, CARDINFO_SIMPLE, CARDINFO, WAR_MAIN,
           WAR_MAP_FAR, WAR_MAP_NEAR, WAR_BASE_INFO, TUTORIAL_POPUP, SUMMON_GACHA_POPUP, MENU_EXPLORE, CAMPAIGN,
           CAMPAIGN_STAGE_SELECT, STAGE_INFO, BATTLE_READY, EXPLORE_RESULT, MENU_SHOP, SHOP, SHOP_PURCHASE_POPUP,
           SHOP_PURCHASE_RESULT_POPUP, MENU_CARD, CARD_ENHANCE, CARD_ENHANCE_RESULT, MAX)

// What a step of a tutorial does.
enum class EDIRECT_TYPE : int {
  NONE,
  PLAY_SCENARIO,
  SET_NICKNAME,
  SELECT_COUNTRY,
  DECK_SETTING,
  TUTO_INGAME,
  SELECT_CARD,
  PAUSE,
  OPEN_HELP,
  ENABLE_TUTO_SPEED_BUTTON,
  ON_FOCUS_CARD,
  OFF_FOCUS_CARD,
  SELECT_WAR_ISLAND,
  FORCE_CLOSE,
  ON_INDICATOR
};
ENUM_NAMES(EDIRECT_TYPE, NONE, PLAY_SCENARIO, SET_NICKNAME, SELECT_COUNTRY, DECK_SETTING, TUTO_INGAME, SELECT_CARD,
           PAUSE, OPEN_HELP, ENABLE_TUTO_SPEED_BUTTON, ON_FOCUS_CARD, OFF_FOCUS_CARD, SELECT_WAR_ISLAND, FORCE_CLOSE,
           ON_INDICATOR)

struct MasterData_NavigationData {
  int naviPID = 0;
  uint8_t step = 0;
  int pickingObjectPID = 0, pickingObjectIndex = 0;  // what it points at
  EDIRECT_TYPE eDirectType = EDIRECT_TYPE::NONE;
  // A string, because the rows of the scenario table have string keys.
  std::string scenarioPID;
  int inGameTurn = 0, inGameActCardPID = 0;
  // Needs a cast before it can be compared with the locationType of the tutorial, which is the
  // enum itself.
  int locationType = 0;  // an EWINDOW_TAG
  int conditionType = 0;
  FIELDS(naviPID, step, pickingObjectPID, pickingObjectIndex, eDirectType, scenarioPID, inGameTurn, inGameActCardPID,
         locationType, conditionType)
};

// A tutorial: where it begins, and its steps.
struct MasterData_Navigation : MasterDataIntKey {
  static constexpr int c_inGameTutorialSpeedButtonStep = 16;
  enum class ECONDITION_TYPE : uint8_t { NONE, PRECEDE_NAVI, AT_LEVEL, MORE_LEVEL, STEP_CONDITION };

  uint8_t naviType = 0;
  EWINDOW_TAG locationType = EWINDOW_TAG::NONE;
  ECONDITION_TYPE eConditionType = ECONDITION_TYPE::NONE;
  int conditionValue = 0;
  int endTiming = 0, endStep = 0;
  // Part of the row: a pointer to a step is good only as long as the row lives and this list isn't
  // changed.
  std::vector<MasterData_NavigationData> lstNavigationData;
  FIELDS_WITH_BASE(MasterDataIntKey, naviType, locationType, eConditionType, conditionValue, endTiming, endStep,
                   lstNavigationData)
};
ENUM_NAMES(MasterData_Navigation::ECONDITION_TYPE, NONE, PRECEDE_NAVI, AT_LEVEL, MORE_LEVEL, STEP_CONDITION)
class MasterTable_Navigation : public MasterTableIntKey<MasterData_Navigation> {
  MASTER_TABLE(MasterTable_Navigation, "Navigation_Master_Table")

  static constexpr int c_shopCardPID = 9101;  // what the shop's tutorial sells

  // Numbered without gaps from 0, so NAVI_SHOP is 7. Being scoped, a value must be cast before it
  // can be used as an int key.
  enum class NAVI_PID : uint8_t {
    NONE,
    TUTO_NICKNAME_MAKE,
    TUTO_SELECT_COUNTRY,
    TUTO_INGAME,
    TUTO_SELECT_CARD_PACK,
    NAVI_GACHA,
    NAVI_CAMPAIGN,
    NAVI_SHOP,
    NAVI_CARD_ENHANCE,
    NAVI_COMPLETE_BEGINNER_GUIDE,
    NAVI_COUNTRY_WAR,
    NAVI_COUNTRY_WAR_WORLDMAP,
    NAVI_COUNTRY_WAR_BASEINFO
  };
};
ENUM_NAMES(MasterTable_Navigation::NAVI_PID, NONE, TUTO_NICKNAME_MAKE, TUTO_SELECT_COUNTRY, TUTO_INGAME,
           TUTO_SELECT_CARD_PACK, NAVI_GACHA, NAVI_CAMPAIGN, NAVI_SHOP, NAVI_CARD_ENHANCE, NAVI_COMPLETE_BEGINNER_GUIDE,
           NAVI_COUNTRY_WAR, NAVI_COUNTRY_WAR_WORLDMAP, NAVI_COUNTRY_WAR_BASEINFO)
