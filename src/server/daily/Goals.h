#pragma once

#include "data/QuestDefine.h"
#include "server/Member.h"

// How far a player is with what quests, missions and events ask for.
struct Goals {
  // What he does is counted in that time. What he has, such as stars, doesn't depend on it.
  static int Reached(const Member& member, QuestDefine::ECONDITION what, Days::Period when = Member::c_ever);
};
