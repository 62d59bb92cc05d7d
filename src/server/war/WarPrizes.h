#pragma once

#include "server/war/WarScores.h"

// What players get for a war: for each of their battles when they hear of it, and for all of it when they claim it.
struct WarPrizes {
  // How his decks have fought since he last heard of them.
  static std::vector<TWar_Battle_Result> TellBattles(Member& member, const War& war);
  static std::vector<TReward> Award(Member& member, const War& war, const Rpy_War_Finish_Result& result);
  // The same by mail. Experience fits into no letter: that he has at once, and it is what this answers.
  static std::vector<TReward> Send(Member& member, const War& war, const Rpy_War_Finish_Result& result);
};
