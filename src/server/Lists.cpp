#include "server/Answers.h"
#include "server/Member.h"

// Where a reply about nothing still says something.

void Answer(Visitor& visitor, const Req_C2S_Sync&, Rpy_C2S_Sync& reply) {
  reply.lServerTime = visitor.now;
}

void Answer(Member&, const Req_Friend_List& request, Rpy_Friend_List& reply) {
  reply.byFriendType = request.byFriendType;
}

void Answer(Member&, const Req_Rank& request, Rpy_Rank& reply) {
  reply.byRankType = request.byRankType;
}

void Answer(Member& member, const Req_War_List&, Rpy_War_List& reply) {
  const auto strength = member.GetStrength(Item::eTypeSub_Stamina::WarPower);
  reply.iWarPower = strength.count;
  reply.lWarPower_Refill_RemainTime = strength.nextIn;
}

void Answer(Member& member, const Req_Union_Info&, Rpy_Union_Info& reply) {
  const auto strength = member.GetStrength(Item::eTypeSub_Stamina::WarPower);
  reply.iWarPower = strength.count;
  reply.lWarPowerRefill_RemainTime = strength.nextIn;
}
