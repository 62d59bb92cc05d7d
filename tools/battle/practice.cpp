#include "PlainTexts.h"
#include "RandomDecks.h"
#include "battle/engine/BattlePlay.h"

// Battles from which the compiler learns which ways the rules usually take. Their decks come from chance and can do
// everything there is.
int main() {
  constexpr int c_decks = 150, c_battles = 20;
  const PlainTexts texts;
  int turns = 0;
  for (int number = 0; number < c_decks; ++number) {
    const RandomDecks decks(static_cast<uint32_t>(number));
    for (int seed = 0; seed < c_battles; ++seed) {
      BattlePlay battle(Battle::eModeType::ARENA, decks.tables, decks.left, decks.right, {.seed = seed});
      if (seed % 4 == 0) battle.MakeBattleRoundLogList(nullptr, texts);
      turns += battle.totalTurnCount();
    }
  }
  return turns > 0 ? 0 : 1;
}
