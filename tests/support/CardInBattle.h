/*
 * Fights a whole battle between two decks and keeps a copy of each fighter in the state that had
 * the longest log. The card table must be loaded first, since the decks are picked from it.
 */
#pragma once

#include <algorithm>

#include "battle/engine/BattleTurnDeckList.h"
#include "battle/engine/PlainTexts.h"
#include "model/battles/BattleCardData.h"
#include "model/battles/BattlePlayData.h"
#include "model/decks/UserData_EnemyDeck.h"

// Who has fought in a battle, each as he stood when most acted on him.
class CardsInBattle {
 public:
  using PIDs = std::array<int, Deck::CELL_COUNT>;

  CardsInBattle(const PIDs& left, const PIDs& right, int seed) : m_battle(MakeDeck(left), MakeDeck(right), seed) {
    m_battle.MakeInGameDataAndBattleLog(nullptr, m_texts);
    std::vector<const BattleTurnCell*> found;
    const auto look = [&](const BattleTurnDeckList& decks) {
      for (const int team : {0, 1})
        for (const BattleTurnCell& cell : *decks.GetTeamDeck(team)) {
          // Has to come before Count, which reads through the state.
          if (!cell.stateData()) continue;
          // A fighter has another cell in each turn, but its card data stays at one address, which
          // identifies it here. On equal counts the earlier cell stays.
          const auto place = std::ranges::find(found, cell.cardData(), &BattleTurnCell::cardData);
          if (place == found.end())
            found.push_back(&cell);
          else if (Count(cell) > Count(**place))
            *place = &cell;
        }
    };
    // Rounds count from 0 until there is none, turns from 1 up to and including the maximum.
    for (int i = 0; const BattleRoundPlayData* round = m_battle.Item(i); ++i)
      for (int turn = 1; turn <= round->turnCountMax(); ++turn) look(*round->GetTurnDeck(turn));
    for (const BattleTurnCell* cell : found) {
      cards.push_back(std::make_shared<BattleCardData>(*cell->cardData()));
      cards.back()->ApplyTurnCardState(cell->stateData());
    }
  }

  std::vector<std::shared_ptr<BattleCardData>> cards;

 private:
  static size_t Count(const BattleTurnCell& cell) { return cell.stateData()->battleStatLogData.size(); }
  static UserData_EnemyDeck MakeDeck(const PIDs& pids) {
    UserData_EnemyDeck deck;
    for (int i = 0; i < Deck::CELL_COUNT; ++i) deck.SetCard(i, pids[static_cast<size_t>(i)], 40);
    return deck;
  }

  PlainTexts m_texts;
  BattlePlayData m_battle;
};

// The one among some of the game's cards on which most acts.
class CardInBattle {
  static CardsInBattle::PIDs Pick(size_t first) {
    CardsInBattle::PIDs pids;
    const auto all = MasterTable_Card::GetAsDataList();
    // Steps of 17 spread the deck over the table and wrap at its end: from 31 come 31, 48, 65. The
    // table must not be empty.
    for (size_t i = 0; i < pids.size(); ++i) pids[i] = all[(first + i * 17) % all.size()]->PID;
    return pids;
  }
  const CardsInBattle m_battle{Pick(31), Pick(0), 3};

 public:
  // Initialised after m_battle, which is declared above it.
  const std::shared_ptr<BattleCardData> card =
      *std::ranges::max_element(m_battle.cards, {}, [](const auto& each) { return each->battleStatLogData().size(); });
};
