/*
 * Builds an opponent's deck from an NPC's data, a player's record, a bare list of cards or another
 * deck. Each constructor starts from the default one, which makes the empty cells, and then sets
 * name, skill and cards. AddCard adds each cost to a running sum and takes nothing off for a card
 * it replaces, so a cell is to be filled once. The constructors that copy a deck set the sum at
 * the end instead.
 */
#include "model/decks/UserData_EnemyDeck.h"

#include "data/CardDefine.h"
#include "data/StageTables.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "model/cards/UserData_ListedCard.h"
#include "model/decks/UserData_MyDeck.h"
#include "net/records/Values.h"

namespace {
// Lists from elsewhere may have any length; a deck has nine places.
template <class List, class Fn>
void ForEachCell(const List& list, Fn fn) {
  // A list of 12 is cut to its first nine entries; one of 5 leaves cells 5 to 8 empty in a new
  // deck.
  for (int i = 0; i < std::min<int>(std::ssize(list), Deck::CELL_COUNT); ++i) fn(i, list[i]);
}
}  // namespace

UserData_EnemyDeck::UserData_EnemyDeck() : UserData_Deck(MakeCells<EnemyDeckCellData>()) {
  SetDeckName("Enemy");
}

UserData_EnemyDeck::UserData_EnemyDeck(const BattleEnemyData& npc) : UserData_EnemyDeck() {
  SetNpc(npc);
  // An NPC without deck data still has a name and a skill, but no cards.
  if (npc.deckData)
    ForEachCell(npc.deckData->deckCells, [&](int i, const auto& cell) { AddCard(i, cell.cardPID, cell.cardLevel); });
}

UserData_EnemyDeck::UserData_EnemyDeck(const BattleEnemyData& npc, int cardLevel) : UserData_EnemyDeck() {
  SetNpc(npc);
  if (npc.deckData)
    ForEachCell(npc.deckData->deckCells, [&](int i, const auto& cell) { AddCard(i, cell.cardPID, cardLevel); });
}

void UserData_EnemyDeck::SetNpc(const BattleEnemyData& npc) {
  SetDeckName(MasterTable_TextBase::GetText(npc.enemyName));
  SetDeckSkill(npc.deckSkill(), npc.deckSkillActiveTurn());
}

UserData_EnemyDeck::UserData_EnemyDeck(const TArenaInfo& player) : UserData_EnemyDeck() {
  SetUserNo(player.lUserNo);
  SetDeckName(player.strUserNickname);
  SetDeckSkill(player.iDeckSkillPID, player.iDeckSkillLevel, player.byDeckSkillTurn);
  ForEachCell(player.lst_def_deck, [&](int i, const TCard& card) {
    // The limit break count sets the highest level that the lookup may use. A card for which no
    // level is found comes in at level 1, whereas AddCardWithExp leaves it out.
    const int levelMax = CardDefine::ConvLimitBreakCountToLevelMax(card.byLimitCount);
    const MasterData_CardLevel* level = MasterTable_CardLevel::GetLevelData(card.iCurExp, levelMax);
    AddCard(i, card.iPID, level ? level->level() : 1);
  });
}

UserData_EnemyDeck::UserData_EnemyDeck(const TBattle_Deck& deck) : UserData_EnemyDeck() {
  SetUserNo(deck.lUserNo);
  SetDeckName(deck.strUserName);
  SetDeckSkill(deck.iDeckSkillPID, deck.iDeckSkillLevel, deck.byDeckSkillTurn);
  ForEachCell(deck.lst_card, [&](int i, const TBattle_Card& card) { AddCardWithExp(i, card.iCardPID, card.iCardExp); });
}

// Enemy cells take any UserData_Card, the player's own included. The sum is made from the cards
// now in the cells, not taken from the source.
UserData_EnemyDeck::UserData_EnemyDeck(const UserData_MyDeck& deck) : UserData_EnemyDeck() {
  ReplaceFrom(deck, true);
  int costSum = 0;
  IterateCells([&](const DeckCellData& cell) { costSum += cell.isEmpty() ? 0 : cell.dataCardCommon()->cost(); });
  SetCostSum(costSum);
}

// The cells are held by unique_ptr and can't be copied by default, so the copy makes its own and
// then takes over the contents.
UserData_EnemyDeck::UserData_EnemyDeck(const UserData_EnemyDeck& deck) : UserData_EnemyDeck() {
  ReplaceFrom(deck, true);
  SetCostSum(deck.costSum());
}

UserData_EnemyDeck::UserData_EnemyDeck(std::span<const int> cardPIDs, int64_t userNo, std::string deckName, int cardExp,
                                       int deckSkillPID, int deckSkillLevel, uint8_t deckSkillTurn)
    : UserData_EnemyDeck() {
  SetUserNo(userNo);
  SetDeckName(std::move(deckName));
  SetDeckSkill(deckSkillPID, deckSkillLevel, deckSkillTurn);
  ForEachCell(cardPIDs, [&](int i, int cardPID) {
    // Without experience there is no level to look up, so the card goes in as a listed one and its
    // cost is added here, since AddCard is bypassed.
    if (cardExp) return AddCardWithExp(i, cardPID, cardExp);
    const MasterData_Card* card = MasterTable_Card::GetData(cardPID);
    if (!card) return;
    SetCard(i, std::make_shared<UserData_ListedCard>(card));
    SetCostSum(costSum() + card->cost);
  });
}

int UserData_EnemyDeck::SetCard(int idxCell, int cardPID, int cardLevel) {
  const MasterData_Card* card = MasterTable_Card::GetData(cardPID);
  // A level below 1 or a place off the board is refused as well, before anything changes. The sum
  // is left to the caller.
  if (!card || cardLevel < 1 || !GetCell(idxCell)) return 0;
  SetCard(idxCell, std::make_shared<UserData_StaticCard>(card, cardLevel));
  return card->cost;
}

void UserData_EnemyDeck::AddCardWithExp(int idxCell, int cardPID, int cardExp) {
  if (const MasterData_CardLevel* level = MasterTable_CardLevel::GetLevelData(cardExp))
    AddCard(idxCell, cardPID, level->level());
}
