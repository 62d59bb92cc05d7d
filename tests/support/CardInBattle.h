#pragma once

#include "battle/engine/BattleTurnDeckList.h"
#include "battle/engine/PlainTexts.h"
#include "model/battles/BattleCardData.h"
#include "model/battles/BattlePlayData.h"
#include "model/decks/UserData_EnemyDeck.h"

// The card on which most acts at any moment of a battle between the game's cards, as it stands then.
class CardInBattle {
 public:
  explicit CardInBattle(int seed = 3) : m_battle(Deck(seed), Deck(seed + 7), seed) {
    m_battle.MakeInGameDataAndBattleLog(nullptr, m_texts);
    const BattleTurnCell* found = nullptr;
    const auto look = [&](const BattleTurnDeckList& decks) {
      for (const int team : {0, 1})
        for (const BattleTurnCell& cell : *decks.GetTeamDeck(team))
          if (cell.stateData() && (!found || Count(cell) > Count(*found))) found = &cell;
    };
    for (int i = 0; const BattleRoundPlayData* round = m_battle.Item(i); ++i)
      for (int turn = 1; turn <= round->turnCountMax(); ++turn) look(*round->GetTurnDeck(turn));
    card = std::make_shared<BattleCardData>(*found->cardData());
    card->ApplyTurnCardState(found->stateData());
  }

  std::shared_ptr<BattleCardData> card;

 private:
  static size_t Count(const BattleTurnCell& cell) { return cell.stateData()->battleStatLogData.size(); }
  static UserData_EnemyDeck Deck(int seed) {
    UserData_EnemyDeck deck;
    const auto all = MasterTable_Card::GetAsDataList();
    for (int i = 0; i < Deck::CELL_COUNT; ++i)
      deck.SetCard(i, all[static_cast<size_t>(seed * 31 + i * 17) % all.size()]->PID, 40);
    return deck;
  }

  PlainTexts m_texts;
  BattlePlayData m_battle;
};
