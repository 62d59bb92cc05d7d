#include "server/war/WarNeighbours.h"

#include <algorithm>

#include "server/neighbours/Neighbour.h"
#include "server/war/WarMoves.h"

namespace {
constexpr int c_decks = 5;          // of neighbours on each side of a battle
constexpr int c_attacks = 3;        // of a side at a time
constexpr int64_t c_patience = 45;  // seconds for players to call for a defence; their maps are up to a minute old
constexpr int c_steps = 29;         // from one neighbour to the next; they count 62 or 63 on each side

int CountAttacks(const WarFront& map, int side) {
  return static_cast<int>(std::ranges::count_if(
      map.Bases(), [=](const BaseInWar& base) { return base.IsContested() && base.battle.Attack().side == side; }));
}

// How much they want it; 0 for not at all.
int Wish(const WarFront& map, const BaseInWar& base, const WarMove& move, int side, int64_t now) {
  const WarParty& party = base.battle.parties[move.Party()];
  switch (move.type) {
    case EWAR_BATTLE_DECLARE_ATK: {
      if (CountAttacks(map, side) >= c_attacks) return 0;
      const MasterData_WarBase& kind = map.KindOf(base.pid);
      return 1 + kind.important + 2 * (kind.hp - base.hp) / kind.hp;
    }
    case EWAR_BATTLE_DECLARE_DEF: {
      const int64_t waited = map.GetWar().Table().warTime.battleReadyAtk - (base.clock - now);
      return waited < c_patience ? 0 : base.owner == side ? 12 : 1;
    }
    default:
      return party.side == side || party.decks < c_decks / 2 ? 2 * std::max(0, c_decks - party.decks) : 0;
  }
}
}  // namespace

void WarNeighbours::Act(Database& database, const WarFront& map, int side, int64_t turn, int64_t now, Chance& chance) {
  struct Idea {
    WarMove move;
    int wish;
  };
  std::vector<Idea> ideas;
  int sum = 0;
  for (const BaseInWar& base : map.Bases())
    for (const WarMove& move : WarMove::Possible(map, base, side, now))
      if (const int wish = Wish(map, base, move, side, now)) {
        ideas.push_back({move, wish});
        sum += wish;
      }
  if (ideas.empty()) return;
  int drawn = chance.Below(sum);
  const auto idea = std::ranges::find_if(ideas, [&](const Idea& each) { return (drawn -= each.wish) < 0; });
  if (idea == ideas.end()) return;

  const War& war = map.GetWar();
  const std::vector<Neighbour> all = war.NeighboursOf(side);
  if (all.empty()) return;
  const Neighbour& neighbour = all[static_cast<size_t>(turn * c_steps + war.uid) % all.size()];
  if (idea->move.CheckPlayer(database, map, neighbour.no) != EWAR_RESULT_SUCCESS) return;
  const int sent =
      database.Get<int>("SELECT count(*) FROM war_deck WHERE war = ? AND player = ?", war.uid, neighbour.no);
  idea->move.Make(database, map, side, neighbour.no, {.cards = neighbour.Deck(sent, war.Rules())}, neighbour.strength,
                  now);
}
