#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "data/CBDefine.h"
#include "util/EnumNames.h"

// What all parts of the war between nations agree on.
struct WarDefine {
  static constexpr int WAR_REFRESH_TIME = 60;  // seconds until the map asks the server again
  static constexpr int WAR_MAX_COUNTRY = 4;
  static constexpr int WAR_JOIN_USER_COUNT_MAX = 500;
  static constexpr int WAR_MAP_ISLAND_COUNT = 5;
  static constexpr int WAR_ADJACENT_BASE_COUNT = 5;
  static constexpr int WAR_BATTLE_JOIN_USER_MAX = 30;  // on one side of a battle
  static constexpr int WAR_BATTLE_TIME = 180;
  static constexpr int WAR_JOIN_BATTLE_COUNT_MAX = 3;  // besides those that the player has declared himself
  static constexpr int WAR_DECLARE_ATK_COUNT_MAX = 1;
  static constexpr int WAR_DECLARE_DEF_COUNT_MAX = 1;
  static constexpr int c_allBattlesMax =
      WAR_JOIN_BATTLE_COUNT_MAX + WAR_DECLARE_ATK_COUNT_MAX + WAR_DECLARE_DEF_COUNT_MAX;

  // What a base loses in a battle: as much as the attack is ahead in points.
  static constexpr int DamageOf(int attackScore, int defenceScore) {
    return attackScore > defenceScore ? attackScore - defenceScore : 0;
  }

  // Pictures, by the number of a nation or of a team.
  static constexpr std::string_view c_countryChoiceFlag = "Choice_Flag_{0:D2}";
  static constexpr std::string_view c_teamChoiceFlag = "Team_Choice_{0:D2}";
  static constexpr std::string_view c_countryMark = "CountryMark_{0}";
  static constexpr std::string_view c_countryBlurredMark = "CountryMark_{0}_01";
  static constexpr std::string_view c_teamFlag = "Team_Flag_{0:D2}";
  static constexpr std::string_view c_warPointFlag = "War_Point_Flag_{0:D2}";
  static constexpr std::string_view c_countryBG_Path = "Image/Background/country_BG_{0:D2}.png";
  // Texts.
  static constexpr std::string_view c_teamName = "TEAMNAME_{0:D5}";
  static constexpr std::string_view c_warBattleSequence = "WARBTLSEQ{0:D5}";  // the last takes the number itself
  static constexpr int c_warBattleSequences = 6;

  // In a team war the four nations' numbers stand for teams.
  enum class WAR_TYPE : int { WAR_TYPE_TEAM_MATCH, WAR_TYPE_NATION_MATCH, MAX };
  enum class WAR_STATE : int {
    WAR_NATION_MATCH_FIRST_JOIN,  // only those who have a pass may join
    WAR_BEFORE_START,
    WAR_BATTLE_READTY,
    WAR_PLAYING,
    WAR_COUNTING_RESULTS,
    WAR_RESULT_MAINTAIN,  // the result can be seen, and its reward claimed
    WAR_COMPLETE,
    WAR_DELETE
  };

  // How much of a base the map shows: of important ones their icons, or all of those on one island.
  enum class WAR_BASE_LOD : int { NONE, MAP, ISLAND };
  enum class WAR_DISPLAY_LAYER : int { BACKGROUND, ISLAND, BASE_LINE, BASE, BASE_HP_BAR, BASE_STATE, MAX };

  // The same numbers as EWAR_BASEPOS_STATE.
  enum class WAR_BASE_STATE : int {
    PEACE = 1,
    ATK,  // an attack is declared
    DEF,  // and the defence, too
    BATTLE_JOIN,
    DURING_BATTLE,
    GUARDIAN_INSTALLING,
    GUARDIAN_INSTALL_COMP,
    DESTROY,
    TRUCE,
    NATION_HOME
  };
  // The same numbers as EWAR_DECLARE_TYPE.
  enum class WAR_DECLARE_TYPE : int {
    WAR_BATTLE_DECLARE_ATK,
    WAR_BATTLE_DECLARE_DEF,
    WAR_BATTLE_DECLARE_DESTROY,
    WAR_BATTLE_ATK_JOIN,
    WAR_BATTLE_DEF_JOIN,
    WAR_BATTLE_GUARDIAN_JOIN,
    NONE
  };
  // The same numbers as EWAR_BASEPOS_EFFECT_TYPE: what the player has to do with the battle for a base.
  enum class WAR_BASEPOS_EFFECT_TYPE : int { NONE_EFFECT, ALREADY_JOINED, CAN_JOIN };

  enum class BATTLE_TYPE : int { ATK, DEF };
  enum class BATTLE_RESULT_TYPE : int { ATK_WIN, DEF_WIN };
  enum class OCCUPATION_RESULT_TYPE : int { FAIL, SUCCESS };

  // What a war is rewarded for.
  enum class WAR_RESULT_REWARD_TYPE : int {
    COUNTRY,
    PERSONAL,
    UNION,
    MEDAL_ATK,
    MEDAL_DEF,
    MEDAL_BASE_DESTROY,
    MEDAL_GUARDIAN_DESTROY,
    MAX
  };

  struct TWarScore {
    CBDefine::COUNTRY country = CBDefine::COUNTRY::NONE;
    int score = 0;
    int rank = 0;
  };
  // Somebody whom a union has put on a base.
  struct TWarGuardian {
    int warBasePID = 0;
    int hp = 0, maxHP = 0, exp = 0;
    CBDefine::COUNTRY installCountry = CBDefine::COUNTRY::NONE;
    int battleCount = 0;
    std::string installUnionName, installUserName;
  };
};
ENUM_NAMES(WarDefine::WAR_STATE, WAR_NATION_MATCH_FIRST_JOIN, WAR_BEFORE_START, WAR_BATTLE_READTY, WAR_PLAYING,
           WAR_COUNTING_RESULTS, WAR_RESULT_MAINTAIN, WAR_COMPLETE, WAR_DELETE)
ENUM_NAMES(WarDefine::WAR_BASE_STATE, PEACE, ATK, DEF, BATTLE_JOIN, DURING_BATTLE, GUARDIAN_INSTALLING,
           GUARDIAN_INSTALL_COMP, DESTROY, TRUCE, NATION_HOME)
