#include "server/Answers.h"
#include "server/Player.h"

// Where a reply about nothing still says something.

void Answer(Player& player, const Req_C2S_Sync&, Rpy_C2S_Sync& reply) {
  reply.lServerTime = player.now;
}

void Answer(Player&, const Req_Friend_List& request, Rpy_Friend_List& reply) {
  reply.byFriendType = request.byFriendType;
}

void Answer(Player&, const Req_Rank& request, Rpy_Rank& reply) {
  reply.byRankType = request.byRankType;
}

void Answer(Player& player, const Req_War_List&, Rpy_War_List& reply) {
  const auto strength = player.GetStrength(Item::eTypeSub_Stamina::WarPower);
  reply.iWarPower = strength.count;
  reply.lWarPower_Refill_RemainTime = strength.nextIn;
}

void Answer(Player& player, const Req_Union_Info&, Rpy_Union_Info& reply) {
  const auto strength = player.GetStrength(Item::eTypeSub_Stamina::WarPower);
  reply.iWarPower = strength.count;
  reply.lWarPowerRefill_RemainTime = strength.nextIn;
}
