#pragma once

#include <set>

#include "data/MapTables.h"
#include "net/records/Battle.h"

class Member;

// How far a player has come in the campaign.
class Campaign {
 public:
  explicit Campaign(const Member& member);

  // EINGAME_RESULT_SUCCESS when he may fight there, otherwise what stands in his way.
  int WhyClosed(int stagePID) const;

 private:
  bool IsCleared(const MasterData_Stage* stage) const;
  bool AreCleared(const MasterData_Chapter::StageList* stages) const;
  // Whether the first stage of a chapter's stages of this difficulty is open.
  int WhyClosed(const MasterData_Chapter& chapter, const MasterData_Chapter* previous, int difficulty) const;

  std::set<int> m_cleared;
};
