#pragma once

#include "data/QuestDefine.h"
#include "server/Member.h"

// How far a player is with what quests, missions and events ask for.
struct Goals {
  // What he does is counted since the beginning of that day (Days.h), or ever. What he has, such as stars, is his.
  static int Reached(const Member& member, QuestDefine::ECONDITION what, int sinceDay = Member::c_ever);
};
