#pragma once

#include "server/war/WarMoves.h"

// The map of a war as one player sees it.
class WarView {
 public:
  // Refuses when there is no such war, or he hasn't joined it.
  WarView(const Member& member, int64_t war);

  const War& GetWar() const { return m_map.GetWar(); }
  const WarFront& Front() const { return m_map; }
  const WarPlayer& Me() const { return m_me; }
  const WarDuties& Duties() const { return m_duties; }
  const BaseInWar& Base(int pid) const;  // refuses when there is none

  std::vector<TWar_ScoreInfo> Scores() const;
  std::vector<TWar_BasePos> Bases() const;
  TWar_BasePos Describe(const BaseInWar& base) const;
  TWar_Detail_BasePos DescribeInDetail(const BaseInWar& base) const;
  TWar_Cur_Join_BasePos_Info DescribeBattle(const BaseInWar& base) const;
  // He could help there: a battle that he may join, or an attack that nobody has answered yet.
  bool IsNeededAt(const BaseInWar& base) const;

 private:
  const Member& m_member;
  const WarFront m_map;
  const WarPlayer m_me;
  const WarDuties m_duties;
};
