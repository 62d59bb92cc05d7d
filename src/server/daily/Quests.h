#pragma once

#include <set>

#include "data/LiveContentTables.h"
#include "server/Member.h"

// The quests of one player. Of those that follow each other only the first that he hasn't finished is open.
class Quests {
 public:
  explicit Quests(const Member& member);

  std::vector<const MasterData_Quest*> Open() const;
  TQuest Describe(const MasterData_Quest& quest) const;
  bool IsDone(const MasterData_Quest& quest) const;  // its reward waits
  bool HasReward() const;

  static void Finish(Member& member, const MasterData_Quest& quest, std::vector<TReward>& rewards);

 private:
  const Member& m_player;
  std::set<int> m_finished;
};
