/*
 * Gives each side that has players in a war the most urgent news from the map, spoken by a
 * neighbour picked by chance. The calendar drives it: Begin plans the first talk, and each Speak
 * during the war plans the one after it. So there is one chain of talks for a war, and it ends by
 * itself when the war is over or can't be found.
 */
#include "server/war/WarTalk.h"

#include <algorithm>

#include "server/Calendar.h"
#include "server/ChatDesk.h"
#include "server/neighbours/Neighbour.h"
#include "server/war/WarFront.h"

namespace {
constexpr int c_pauseMin = 80, c_pauseMax = 180;  // in seconds

// The most urgent comes first. They name the island and the base's number, which stands on the map.
struct News {
  bool (*isTrue)(const BaseInWar& base, int side);
  const char* texts[2];
};
constexpr News c_news[] = {
    {[](const BaseInWar& base, int side) { return base.owner == side && base.state == EBASE_POS_ATK; },
     {"CHATTER_WAR_HELP_1", "CHATTER_WAR_HELP_2"}},
    {[](const BaseInWar& base, int side) { return base.IsJoinable() && base.battle.Attack().side == side; },
     {"CHATTER_WAR_ATTACK_1", "CHATTER_WAR_ATTACK_2"}},
    {[](const BaseInWar& base, int side) {
       // The battle still has the owner from before it, while the base has the new one. That tells
       // the loser here from the winner below.
       return base.state == EBASE_POS_TRUCE && base.battle.HasTaken() && base.battle.owner == side;
     },
     {"CHATTER_WAR_LOST_1", "CHATTER_WAR_LOST_2"}},
    {[](const BaseInWar& base, int side) {
       return base.state == EBASE_POS_TRUCE && base.battle.HasTaken() && base.owner == side;
     },
     {"CHATTER_WAR_TAKEN_1", "CHATTER_WAR_TAKEN_2"}},
};

std::string NameOf(const WarFront& map, const BaseInWar& base) {
  const MasterData_WarBasePosition* place = map.GetWar().Table().GetWarBasePos(base.pid);
  const MasterData_WarIsland* island = place ? MasterTable_WarIsland::GetData(place->islandPID) : nullptr;
  // Base 12 on an unknown island gives "^12", so the number keeps its place as the second part.
  return (island ? island->nameTextID : std::string()) + "^" + std::to_string(base.pid);
}

// The news is the outer loop, so urgency goes before the order of the bases: a call for help from
// the last base beats a conquest at the first. Empty when nothing applies, and then the side stays
// silent.
std::string TextFor(const WarFront& map, int side, Chance& chance) {
  for (const News& news : c_news)
    for (const BaseInWar& base : map.Bases())
      if (news.isTrue(base, side))
        return std::string(news.texts[chance.Below(std::size(news.texts))]) + "^" + NameOf(map, base);
  return {};
}

void PlanNext(Database& database, int64_t now, int64_t war, int pause) {
  Calendar::Plan(database, now + pause, eDue::WarTalk, war);
}
}  // namespace

void WarTalk::Begin(Database& database, const War& war) {
  // Counted from the beginning of the war, not from now: the first words come 80 seconds into it.
  PlanNext(database, war.begins, war.uid, c_pauseMin);
}

void WarTalk::Speak(ChatDesk& chat, Database& database, Chance& chance, int64_t now, int64_t uid) {
  const auto war = War::Find(database, uid);
  // Returning before PlanNext is what ends the chain.
  if (!war || !war->IsGoingOn(now)) return;
  const WarFront map(database, *war);
  for (const auto& [side] : database.All<int>("SELECT DISTINCT side FROM war_player WHERE war = ?", uid)) {
    const std::string text = TextFor(map, side, chance);
    const std::vector<Neighbour> all = war->NeighboursOf(side);
    if (!text.empty() && !all.empty())
      chat.Say(all[static_cast<size_t>(chance.Below(static_cast<int>(all.size())))], text, *war, side);
  }
  // 80 seconds and up to 99 more. It is planned even when nobody had anything to say, or the talk
  // would stop at the first quiet moment.
  PlanNext(database, now, uid, c_pauseMin + chance.Below(c_pauseMax - c_pauseMin));
}
