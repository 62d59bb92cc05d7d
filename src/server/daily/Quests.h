#pragma once

#include <optional>
#include <set>

#include "data/LiveContentTables.h"
#include "server/Member.h"
#include "server/daily/Events.h"

// The quests of one player. Of those that follow each other only the first that he hasn't finished is open.
class Quests {
 public:
  explicit Quests(const Member& member);

  std::vector<const MasterData_Quest*> Open() const;
  TQuest Describe(const MasterData_Quest& quest) const;
  bool IsDone(const MasterData_Quest& quest) const;  // its reward waits
  bool HasReward() const;
  // Special ones are there as long as this event.
  const std::optional<LiveEvent>& SpecialEvent() const { return m_event; }

  void Finish(Member& member, const MasterData_Quest& quest, std::vector<TReward>& rewards) const;

 private:
  const Member& m_player;
  const std::optional<LiveEvent> m_event;
  std::set<int> m_finished;
};
