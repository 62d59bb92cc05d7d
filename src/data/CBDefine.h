#pragma once

#include <array>
#include <cstdint>
#include <limits>

#include "platform/core/Geometry.h"
#include "util/EnumNames.h"

// What the whole game agrees on.
struct CBDefine {
  static constexpr int NAME_LENGTH_MIN = 3, NAME_LENGTH_MAX = 10;  // of nicknames
  static constexpr int MONEY_MAX = std::numeric_limits<int>::max();

  // Seconds until a point has come back.
  static constexpr int64_t FORCE_REFILL_TIME = 180;
  static constexpr int BATTLEPOWER_REFILL_TIME = 600;
  static constexpr int WARPOWER_REFILL_TIME = 6600;  // unless an event says otherwise
  static constexpr int STRENGTH_MAX = 999;           // of each kind, by charging
  // What GP buy at once.
  static constexpr int FORCE_ONCE_CHARGE_COST = 100, FORCE_CHARGE_AMOUNT_BY_GP = 120;
  static constexpr int BATTLEPOWER_ONCE_CHARGE_COST = 425, BATTLEPOWER_CHARGE_AMOUNT_BY_GP = 50;
  static constexpr int WARPOWER_ONCE_CHARGE_COST = 80, WARPOWER_CHARGE_AMOUNT_BY_GP = 15;
  static constexpr int ATTENDANCE_PASS_COST = 3000;  // in GP, for better gifts on 28 days

  static constexpr int GACHA_SINGLE_PLAY_TIME = 1, GACHA_MULTI_PLAY_TIMES = 10;  // cards of a summon
  static constexpr int TOWER_OF_GOD_MAX_TRY_COUNT = 5;

  // By the last digit.
  static constexpr std::array<std::string_view, 10> romanNumbers{"Ⅹ", "Ⅰ", "Ⅱ", "Ⅲ", "Ⅳ", "Ⅴ", "Ⅵ", "Ⅶ", "Ⅷ", "Ⅸ"};

  static constexpr bool s_isEnableCheat = false;  // whether there is a panel with cheats
  static constexpr bool s_isShowObjectDebugPID = false;
  static constexpr bool s_isEnableCardCombineMenu = true;
  static constexpr bool isEnableCheat() { return s_isEnableCheat; }
  static constexpr bool isShowObjectDebugPID() { return s_isEnableCheat && s_isShowObjectDebugPID; }
  static constexpr bool isEnableCardCombineMenu() { return s_isEnableCardCombineMenu; }

  enum class LOGIN_STEP : int { Login, InputNick, SelectNation, Battle, SelectCard };
  enum class COUNTRY : int { NONE, SEVENS, SARASVA, GUILTY_INNOCENT, XERLUX };

  // Windows that rows of tables lead to.
  enum class ELINK : int {
    NONE,
    ADVENTURE,
    ARENA,
    BREAK_LIMIT,
    CARD_BATTLE,
    DAILY_DUNGEON,
    ENHANCE,
    GACHA,
    TOWER_OF_GOD,
    WAR_COUNTRY,
    WAR_TEAM,
    DECK_SETTING,
    GP_SHOP,
    EVOLVE,
    TOURNAMENT,
    MISSION,
    FRIEND_REINFORCE
  };

  static Color GetCountryColor(COUNTRY country);  // white without one
};
ENUM_NAMES(CBDefine::COUNTRY, NONE, SEVENS, SARASVA, GUILTY_INNOCENT, XERLUX)
ENUM_NAMES(CBDefine::ELINK, NONE, ADVENTURE, ARENA, BREAK_LIMIT, CARD_BATTLE, DAILY_DUNGEON, ENHANCE, GACHA,
           TOWER_OF_GOD, WAR_COUNTRY, WAR_TEAM, DECK_SETTING, GP_SHOP, EVOLVE, TOURNAMENT, MISSION, FRIEND_REINFORCE)
