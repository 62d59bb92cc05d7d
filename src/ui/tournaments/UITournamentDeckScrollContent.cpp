#include "framework/messages/WinMsgBox.h"
#include "model/account/UserData_Account.h"
#include "ui/tournaments/WinTournamentDeck.h"

REGISTER_SCENE_CLASS(UITournamentDeckScrollContent)
REGISTER_SCENE_CLASS(UIDeckScrollContentTournament)

int UITournamentDeckScrollContent::getDeckCount() const {
  return UserData_Account::GetTournamentDeckCount();
}
int UITournamentDeckScrollContent::getCurrDeckIndex() {
  return UserData_Account::GetCurrEditTournamentDeckIndex();
}
UIDeckScrollContent::DeckRef UITournamentDeckScrollContent::getCurrDeck() {
  return UserData_Account::GetCurrEditDeck();
}
UIDeckScrollContent::DeckRef UITournamentDeckScrollContent::getDeck(int i, bool bSetAsCurrEditDeck) {
  return UserData_Account::GetTournamentDeckByIndex(i, bSetAsCurrEditDeck);
}

UIDeckScrollContentTournament::EditRef UIDeckScrollContentTournament::GetCurrDeck() const {
  return UserData_Account::GetTournamentDeckEdit();
}
void UIDeckScrollContentTournament::OnDestroy() {
  m_onSetCurrDeckData = {};
  UIDeckScrollContent::OnDestroy();
}
int UIDeckScrollContentTournament::getDeckCount() const {
  return UserData_Account::GetDeckCount();
}
int UIDeckScrollContentTournament::getCurrDeckIndex() {
  return UserData_Account::GetCurrEditDeckIndex();
}
UIDeckScrollContent::DeckRef UIDeckScrollContentTournament::getCurrDeck() {
  return GetCurrDeck();
}
UIDeckScrollContent::DeckRef UIDeckScrollContentTournament::getDeck(int, bool) {
  return GetCurrDeck();
}
void UIDeckScrollContentTournament::setCurrDeckData(int idxData, const DeckRef& data) {
  UIDeckScrollContent::setCurrDeckData(idxData, data);
  m_onSetCurrDeckData(idxData, data);
}
void UIDeckScrollContentTournament::CurDeckDataRefresh() {
  setCurrDeckData(getCurrDeckIndex(), currDeckData());
}
bool UIDeckScrollContentTournament::IsValidBattleStart() const {
  if (currDeckData() && !currDeckData()->IsEmpty()) return true;
  WinMsgBox::OpenMessage({.idMsg = "DECK00110", .buttonData = {eMsgBoxButton::OK}});
  return false;
}
