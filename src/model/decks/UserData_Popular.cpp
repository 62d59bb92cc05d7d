/*
 * Joins ranking records with the master tables, so that popular cards and decks can be shown.
 * SetRankingData copies the record and looks up its rows; the getters read from these and fall
 * back on plain values where no row was found.
 */
#include "model/decks/UserData_Popular.h"

#include "data/CardPackTables.h"
#include "data/DeckSkillTables.h"
#include "framework/texts/MasterTable_TextBase.h"

void UserData_PopularCard::SetRankingData(const TRANK_CARD_USE_RATE& rankingData) {
  m_popularCardRankingData = rankingData;
  m_masterCardData = MasterTable_Card::GetData(rankingData.iCardPID);
}

std::string UserData_PopularCard::GetCardNameText() const {
  return m_masterCardData ? MasterTable_TextBase::GetText(m_masterCardData->cardName) : std::string();
}

std::string UserData_PopularCard::GetCardRarityText() const {
  return m_masterCardData ? m_masterCardData->GetRarityText() : EnumText(Card::eRarityType::C);
}

Card::eCardType UserData_PopularCard::GetCardType() const {
  return m_masterCardData ? m_masterCardData->cardType : Card::eCardType::None;
}

std::string UserData_PopularCard::GetCardPackName() const {
  // Either the card or its pack may be unknown, and both end in an empty name.
  const MasterData_CardPack* pack = m_masterCardData ? m_masterCardData->masterPack() : nullptr;
  return pack ? pack->packName : std::string();
}

std::string UserData_PopularCard::GetCardSummonText() const {
  return m_masterCardData ? m_masterCardData->summonText : std::string();
}

void UserData_PopularDeck::SetRankingData(const TRANK_DECK_USE_RATE& rankingData) {
  m_popularDeckRankingData = rankingData;
  m_deckSkillData = MasterTable_DeckSkill::GetData(rankingData.iDeckSkillPID);
  // Fills each cell anew, so nothing stays from an earlier record. A short list leaves the rest
  // null, and entries beyond the last cell are ignored.
  for (size_t i = 0; i < m_lstMasterCard.size(); ++i)
    m_lstMasterCard[i] = i < rankingData.lst_deck.size() ? MasterTable_Card::GetData(rankingData.lst_deck[i]) : nullptr;
}
