#pragma once

#include <string>
#include <string_view>

#include "battle/engine/Battle.h"
#include "battle/engine/log/IDebugBattleLog.h"

class BattlePlayRound;

// The parts of the HTML page that shows a battle.
struct DebugLogUtil {
  struct Head {
    std::string_view cbpdFileName;
    int seed;
    Battle::eModeType mode;
    int roundCount;
    int winnerTeamIndex;
    int starCount;
  };
  static void AddHtmlHead(IDebugBattleLog& log, const Head& head);
  static void AddHtmlRoundBattleLogBegin(IDebugBattleLog& log, const BattlePlayRound& round);
  static void AddHtmlRoundBattleLogEnd(IDebugBattleLog& log);
  static void AddHtmlTail(IDebugBattleLog& log, int winnerTeamIndex, int starCount);
  // A line of the log with its colours in HTML.
  static std::string ConvToHtml(std::string_view text);
};
