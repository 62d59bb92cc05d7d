#pragma once

#include <cstdint>
#include <string>
#include <vector>

// What somebody who sets up a tournament can choose from, and what he pays.
struct TournamentDefine {
  static constexpr int RING_PID = 1084, PRICE = 30;        // so many of these
  static constexpr uint8_t LEVEL_MIN = 1, LEVEL_MAX = 40;  // in the arena, of whoever may join

  static const std::vector<std::string> s_LimitLevel;
  static const std::vector<std::string> s_LimitDeckCost;
  static const std::vector<std::string> s_JoinDay, s_JoinHour, s_JoinMin;
  static const std::vector<std::string> s_IntervalHour, s_IntervalMin;

  enum class ESORT : int {
    ASCENDING_TITLE,
    DESCENDING_TITLE,
    ASCENDING_DATE,
    DESCENDING_DATE,
    ASCENDING_ID,
    DESCENDING_ID,
    MAX
  };
  enum class ETOURNAMENT_STATE_FILTER : int {
    NONE = 0,
    TOURNAMENT_ACCEPTING = 1,
    TOURNAMENT_PLAYING = 2,
    TOURNAMENT_QUIT = 4,
    TOURNAMENT_PARTIN = 8,
    TOURNAMENT_PARTIN_COMP = 16,
    TOURNAMENT_STATE_ALL = 7,
    ALL = 31
  };
};
