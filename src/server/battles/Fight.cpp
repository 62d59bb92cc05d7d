#include "server/battles/Fight.h"

#include <limits>

#include "battle/engine/BattlePlay.h"
#include "data/BattleMasterTableManager.h"
#include "data/CardGrowth.h"
#include "data/StageTables.h"
#include "server/battles/ArenaPlayers.h"

namespace {
const BattleMasterTableManager c_tables;  // it knows nothing itself
constexpr int c_triesMax = 4;             // after draws

BattleDeckInfo DeckOf(const TBattle_Deck& player) {
  BattleDeckInfo deck{.userNo = player.lUserNo,
                      .deckName = player.strUserName,
                      .deckSkillPID = player.iDeckSkillPID,
                      .deckSkillLevel = player.iDeckSkillLevel,
                      .deckSkillActiveTurn = player.byDeckSkillTurn};
  for (size_t cell = 0; cell < std::min(deck.deckCards.size(), player.lst_card.size()); ++cell)
    if (const TBattle_Card& card = player.lst_card[cell]; card.iCardPID > 0)
      deck.deckCards[cell] = {card.iCardPID, card.iCardExp, card.byLimitCount,
                              CardGrowth::Level(card.iCardExp, card.byLimitCount)};
  return deck;
}

BattleDeckInfo DeckOf(const TArenaInfo& player) {
  return DeckOf(ArenaPlayers::AsBattleDeck(player));
}

template <class Enemy>
Fight Play(Chance& chance, Battle::eModeType mode, const BattleDeckInfo& mine, const Enemy& enemy, int enemyLevel = 0) {
  const int seed = chance.Below(std::numeric_limits<int>::max());
  const BattlePlay battle(mode, c_tables, mine, enemy, {.seed = seed, .npcForceLevel = enemyLevel});
  const int winner = battle.drawReason() ? -1 : battle.winnerTeamIndex();
  const bool isWon = winner == Battle::LEFT_TEAM_INDEX;
  return {.seed = seed,
          .result = isWon        ? EGAME_RESULT_WIN
                    : winner < 0 ? EGAME_RESULT_DRAW
                                 : EGAME_RESULT_LOSE,
          .stars = isWon ? battle.clearStarCount() : uint8_t{0},
          .rounds = battle.roundCount(),
          .roundsMax = battle.roundCountMax(),
          .turns = battle.totalTurnCount()};
}

Fight PlayUntilDecided(Chance& chance, Battle::eModeType mode, const TBattle_Deck& first, const TBattle_Deck& second) {
  Fight fight;
  for (int i = 0; i < c_triesMax && fight.result == EGAME_RESULT_DRAW; ++i)
    fight = Play(chance, mode, DeckOf(first), DeckOf(second));
  return fight;
}
}  // namespace

Fight Fight::InArena(Member& member, const TArenaInfo& mine, const TArenaInfo& opponent) {
  return Play(member.chance, Battle::eModeType::ARENA, DeckOf(mine), DeckOf(opponent));
}

Fight Fight::InTower(Member& member, const TArenaInfo& mine, const MasterData_Stage& floor, int enemyLevel) {
  return Play(member.chance, Battle::eModeType::TOWER_OF_GOD, DeckOf(mine),
              static_cast<const IMasterDataStage*>(&floor), enemyLevel);
}

Fight Fight::Once(Chance& chance, const TBattle_Deck& first, const TBattle_Deck& second) {
  return Play(chance, Battle::eModeType::TOURNAMENT, DeckOf(first), DeckOf(second));
}

Fight Fight::InTournament(Chance& chance, const TBattle_Deck& first, const TBattle_Deck& second) {
  return PlayUntilDecided(chance, Battle::eModeType::TOURNAMENT, first, second);
}

Fight Fight::InWar(Chance& chance, const TBattle_Deck& attacker, const TBattle_Deck& defender) {
  return PlayUntilDecided(chance, Battle::eModeType::WAR, attacker, defender);
}
