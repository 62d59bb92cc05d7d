#include "server/battles/Fight.h"

#include <limits>

#include "battle/engine/BattlePlay.h"
#include "data/BattleMasterTableManager.h"
#include "data/CardGrowth.h"
#include "data/StageTables.h"

namespace {
const BattleMasterTableManager c_tables;  // it knows nothing itself

BattleDeckInfo DeckOf(const TArenaInfo& player) {
  BattleDeckInfo deck{.userNo = player.lUserNo,
                      .deckName = player.strUserNickname,
                      .deckSkillPID = player.iDeckSkillPID,
                      .deckSkillLevel = player.iDeckSkillLevel,
                      .deckSkillActiveTurn = player.byDeckSkillTurn};
  for (size_t cell = 0; cell < std::min(deck.deckCards.size(), player.lst_def_deck.size()); ++cell)
    if (const TCard& card = player.lst_def_deck[cell]; card.iPID > 0)
      deck.deckCards[cell] = {card.iPID, card.iCurExp, card.byLimitCount,
                              CardGrowth::Level(card.iCurExp, card.byLimitCount)};
  return deck;
}

template <class Enemy>
Fight Play(Member& member, Battle::eModeType mode, const TArenaInfo& mine, const Enemy& enemy, int enemyLevel = 0) {
  const int seed = member.chance.Below(std::numeric_limits<int>::max());
  const BattlePlay battle(mode, c_tables, DeckOf(mine), enemy, {.seed = seed, .npcForceLevel = enemyLevel});
  const int winner = battle.winnerTeamIndex();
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
}  // namespace

Fight Fight::InArena(Member& member, const TArenaInfo& mine, const TArenaInfo& opponent) {
  return Play(member, Battle::eModeType::ARENA, mine, DeckOf(opponent));
}

Fight Fight::InTower(Member& member, const TArenaInfo& mine, const MasterData_Stage& floor, int enemyLevel) {
  return Play(member, Battle::eModeType::TOWER_OF_GOD, mine, static_cast<const IMasterDataStage*>(&floor), enemyLevel);
}
