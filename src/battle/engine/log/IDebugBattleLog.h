#pragma once

#include <string_view>

#include "battle/engine/Battle.h"
#include "framework/util/IDebug.h"

class BattlePlayRound;

// Takes a battle's log as one HTML page, for whoever checks how a battle went.
class IDebugBattleLog : public IDebug {
 public:
  virtual std::string_view htmlTitle() const = 0;
};

// The parts of that page.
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
