/*
 * Shows one deck picked from a list, with the button that fits the reason for picking it. Open
 * packs the index and the list type into the open parameter; FindDeck unpacks them and keeps the
 * type, which ApplyDeckInfoSub reads to choose the button. Selecting the deck or putting it into a
 * test battle ends in OnSelectDone, which also closes the list behind.
 */
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "ui/decks/info/WinDeckInfo.h"
#include "ui/decks/info/WinDeckList.h"
#include "ui/decks/test/WinDeckTestBattle.h"

REGISTER_SCENE_CLASS(WinDeckInfoSimple)

using eListType = DeckDefine::DECK_LIST_TYPE;

void WinDeckInfoSimple::Open(int idxDeck, eListType type) {
  WindowManager::OpenWindow<WinDeckInfoSimple>(std::make_shared<WinDeckInfoSimpleOpenParam>(idxDeck, type));
}
WinDeckInfoBase::DeckRef WinDeckInfoSimple::FindDeck(const WinDeckInfoBaseOpenParam& opened) {
  const auto* simple = dynamic_cast<const WinDeckInfoSimpleOpenParam*>(&opened);
  // Parameters of another kind give no deck, and m_eDeckType keeps its old value.
  if (!simple) return nullptr;
  m_eDeckType = simple->eDeckType;
  return BattleData::GetDeckByIndex(m_eDeckType, simple->deckIndex);
}
void WinDeckInfoSimple::ApplyDeckInfoSub() {
  SetActive(m_btnCopy, m_eDeckType == eListType::COPY);
  SetActive(m_btnSelect, m_eDeckType == eListType::USE);
  SetActive(m_btnTestBattleLeftDeck, m_eDeckType == eListType::TEST_BATTLE_LEFT);
  SetActive(m_btnTestBattleRightDeck, m_eDeckType == eListType::TEST_BATTLE_RIGHT);
}
void WinDeckInfoSimple::OnSelectDone() {
  WindowManager::CloseWindow<WinDeckSelectList>();
  WinDeckInfoBase::OnSelectDone();
}

// The page below finds the deck when it has the player's attention again.
void WinDeckInfoSimple::OnClickDeckSelect() {
  // The cast gives null for no deck as well as for one that isn't a UserData_MyDeck; both go
  // straight on to OnSelectDone.
  if (const auto* mine = dynamic_cast<const UserData_MyDeck*>(deckData().get()))
    UserData_Account::GetDeckByID(mine->deckID(), true);
  OnSelectDone();
}
void WinDeckInfoSimple::PutIntoTestBattle(bool bRight) {
  if (auto* page = WindowManager::GetOpenedWindow<WinDeckTestBattle>())
    bRight ? page->SetRightDeckIndex(deckIndex()) : page->SetLeftDeckIndex(deckIndex());
  else if (bRight)
    WinDeckTestBattle::Open(deckIndex());
  OnSelectDone();
}
