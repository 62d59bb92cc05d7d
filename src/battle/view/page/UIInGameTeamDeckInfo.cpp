/*
 * Shows which of a team's decks is fighting, by its name and by a row of toggles, one for each
 * deck.
 */
#include "battle/view/page/UIInGameTeamDeckInfo.h"

#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UIInGameTeamDeckIconList)
REGISTER_SCENE_CLASS(UIInGameTeamDeckInfo)

void UIInGameTeamDeckIconList::Init(int cntDeck) {
  // A single deck needs no row, so 0 or 1 counts as none.
  m_count = cntDeck >= 2 ? cntDeck : 0;
  CreateObjects();
  SetDeckFirstIndex(0);
}

void UIInGameTeamDeckIconList::SetDeckFirstIndex(int idxDeck) {
  // With three decks and index 1, the first toggle is off and the other two are on.
  for (int i = 0; i < Count(); ++i) GetObject(i)->SetOn(i >= idxDeck);
}

void UIInGameTeamDeckInfo::OnLoadingDone(std::vector<std::string> deckNames) {
  m_deckNames = std::move(deckNames);
  m_deckIconList->Init(static_cast<int>(m_deckNames.size()));
  SetDeckNameFirstIndex(0);
}

void UIInGameTeamDeckInfo::SetDeckNameFirstIndex(int idxDeck) {
  if (idxDeck == m_firstDeckIndex) return;
  m_firstDeckIndex = idxDeck;
  // An index past the last deck leaves the name blank.
  const bool isThere = idxDeck >= 0 && idxDeck < static_cast<int>(m_deckNames.size());
  m_txtDeckName->SetText(isThere ? m_deckNames[idxDeck] : std::string());
  m_deckIconList->SetDeckFirstIndex(idxDeck);
}
