/*
 * Joins a card's rarity text and its looked-up name, or gives an empty string for null.
 */
#include "model/growth/ComposeResults.h"

#include "framework/texts/MasterTable_TextBase.h"

std::string UserData_EvolutionResult::MakeFullCardName(const MasterData_Card* card) {
  return card ? card->GetRarityText() + " " + MasterTable_TextBase::GetText(card->cardName) : std::string();
}
