/*
 * Fills the lists of choices for a tournament as ready texts, once at program start. Both ends of
 * a range are included. An index is not always the value: s_IntervalHour begins with "2", so index
 * 0 means two hours.
 */
#include "data/TournamentDefine.h"

namespace {
std::vector<std::string> Numbers(int first, int last, const std::string& prefix = "") {
  std::vector<std::string> numbers;
  for (int i = first; i <= last; ++i) numbers.push_back(prefix + std::to_string(i));
  return numbers;
}
}  // namespace

// Runs from "Lv 1" to "Lv 40".
const std::vector<std::string> TournamentDefine::s_LimitLevel = Numbers(LEVEL_MIN, LEVEL_MAX, "Lv ");
const std::vector<std::string> TournamentDefine::s_LimitDeckCost = Numbers(1, 30);
const std::vector<std::string> TournamentDefine::s_JoinDay = Numbers(0, 6);
const std::vector<std::string> TournamentDefine::s_JoinHour = Numbers(0, 23);
const std::vector<std::string> TournamentDefine::s_JoinMin{"00", "30", "59"};
const std::vector<std::string> TournamentDefine::s_IntervalHour = Numbers(2, 24);
const std::vector<std::string> TournamentDefine::s_IntervalMin{"00", "30"};
