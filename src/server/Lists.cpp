#include "server/Answers.h"
#include "server/Member.h"

// Where a reply about nothing still says something.

void Answer(Visitor& visitor, const Req_C2S_Sync&, Rpy_C2S_Sync& reply) {
  reply.lServerTime = visitor.now;
}

void Answer(Member& member, const Req_War_List&, Rpy_War_List& reply) {
  const auto strength = member.GetStrength(Item::eTypeSub_Stamina::WarPower);
  reply.iWarPower = strength.count;
  reply.lWarPower_Refill_RemainTime = strength.nextIn;
}
