#pragma once

#include <map>

#include "server/war/WarFront.h"

// How everybody does in a war. A deck counts for the union for which it was sent, whoever its owner sails with by now.
// He himself stands with those for whom he has sent most.
class WarScores {
 public:
  WarScores(const Member& member, const War& war);

  // With attacks and with defences.
  std::pair<int, int> OfPlayer() const;
  std::pair<int, int> OfUnion() const;
  // All of this kind, the best first.
  std::vector<TWar_Rank> Ranking(EWAR_RANK_TYPE type) const;
  // His own place in it, that of his union, or that of his side. Without one its rank is 0.
  TWar_Rank Mine(const std::vector<TWar_Rank>& ranking, EWAR_RANK_TYPE type) const;

  // Medals are for those whose attacks or defences were won: what their battles have brought, or 0.
  int Medal(EWAR_BATTLE_TYPE party) const;

 private:
  struct Score {
    int64_t player = 0, unionNo = 0;  // the first is 0 for a whole union
    int side = 0;
    std::string name, unionName;
    int points[2] = {};  // by EWAR_BATTLE_TYPE
  };
  std::vector<TWar_Rank> Sides() const;
  std::vector<TWar_Rank> Players() const;
  std::vector<TWar_Rank> Unions() const;
  std::vector<TWar_Rank> Medals(EWAR_BATTLE_TYPE party) const;
  const Score& Me() const;

  const Member& m_member;
  const War m_war;
  std::vector<Score> m_scores;
  std::map<std::pair<int64_t, int>, Score> m_unions;  // in a war of teams each side has its own part of one
};
