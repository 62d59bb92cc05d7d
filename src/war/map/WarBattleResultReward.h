#pragma once

#include <string>
#include <vector>

#include "net/records/WarBattle.h"

class IWarBase;

// How a battle of the player has ended, in words.
struct WarBattleResultReward {
  WarBattleResultReward(const TWar_Battle_Result& result, const IWarBase& base);

  int m_islandPID, m_basePosPID;
  uint8_t m_battleOrder;
  bool m_win;
  std::string m_battleTitle, m_battleTime;
  std::string m_barqueExp, m_pp, m_rankPoint, m_contributePoint;  // empty: none
  std::vector<TReward> m_lstReward;                               // what else there was
};
