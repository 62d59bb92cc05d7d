#include "framework/messages/WinMsgBox.h"
#include "framework/windows/UILinkerByGUID.h"
#include "model/account/UserData_Account.h"
#include "ui/decks/board/UIDeckScrollCell.h"
#include "ui/decks/board/UIDeckScrollContent.h"
#include "ui/decks/edit/WinDeckEditOpenParam.h"

REGISTER_SCENE_CLASS(UIDeckScrollContentMine)
REGISTER_SCENE_CLASS(UIDeckScrollContentMineExplore)

void UIDeckScrollContentMine::OnDestroy() {
  m_onSetCurrDeckData = {};
  UIDeckScrollContent::OnDestroy();
}

int UIDeckScrollContentMine::getDeckCount() const {
  return UserData_Account::GetDeckCount();
}
int UIDeckScrollContentMine::getCurrDeckIndex() {
  return UserData_Account::GetCurrEditDeckIndex();
}
UIDeckScrollContent::DeckRef UIDeckScrollContentMine::getCurrDeck() {
  return UserData_Account::GetCurrEditDeck();
}
UIDeckScrollContent::DeckRef UIDeckScrollContentMine::getDeck(int i, bool bSetAsCurrEditDeck) {
  return UserData_Account::GetDeckByIndex(i, bSetAsCurrEditDeck);
}
void UIDeckScrollContentMine::setCurrDeckData(int idxData, const DeckRef& data) {
  UIDeckScrollContent::setCurrDeckData(idxData, data);
  m_onSetCurrDeckData(idxData, currDeck());
}
void UIDeckScrollContentMine::setDeckInfo() {
  SetActive(m_rootDeckMenu, currDeckData() != nullptr);
}

bool UIDeckScrollContentMine::IsValidBattleStart() const {
  if (currDeckData() && !currDeckData()->IsEmpty()) return true;
  WinMsgBox::OpenMessage({.idMsg = "DECK00110", .buttonData = {eMsgBoxButton::OK}});
  return false;
}

void UIDeckScrollContentMine::createNewDeckData(const UserData_MyDeck* src, UILinkerByGUID* linker) {
  if (!UserData_Account::CreateNewDeckTemp(src))
    WinMsgBox::OpenMessage({.idMsg = "DECK00100", .buttonData = {eMsgBoxButton::OK}});
  else if (linker)
    linker->DoLinkWithArgs(std::make_shared<WinDeckEditOpenParam>(m_deckEditType, false));
}

void UIDeckScrollContentMine::OnClickCopyAndEditDeck(Ref<UILinkerByGUID> linker) {
  TakeNextDeck();
  createNewDeckData(currDeck().get(), linker.Get());
}
void UIDeckScrollContentMine::OnClickRemoveDeck() {
  TakeNextDeck();
  if (currDeckData() && currDeckData()->isLock())
    WinMsgBox::OpenMessage({.idMsg = "DECK00113", .buttonData = {eMsgBoxButton::OK}});
  else if (UserData_Account::GetDeckCount() > 1)
    WinMsgBox::OpenMessage(
        {.idMsg = "DECK00102",
         .buttonData = {{eMsgBoxButton::OK, {this, &UIDeckScrollContentMine::removeCurrDeck}}, eMsgBoxButton::Cancel}});
  else
    WinMsgBox::OpenMessage({.idMsg = "DECK00104", .buttonData = {eMsgBoxButton::OK}});
}
void UIDeckScrollContentMine::removeCurrDeck() {
  UserData_Account::RemoveCurrEditDeck();
  SetDeckCellCount();
}

void UIDeckScrollContentMine::OnClickTestBattle(Ref<UILinkerByGUID> linker) {
  if (UserData_Account::GetDeckCount() == 1 && currDeckData() && currDeckData()->IsEmpty())
    WinMsgBox::OpenMessage({.idMsg = "DECK00110", .buttonData = {eMsgBoxButton::OK}});
  else if (linker)
    linker->DoLink();
}

void UIDeckScrollContentMineExplore::Recv_Rpy_DeckNameSet(bool, DeckList decks) {
  auto* cell = dynamic_cast<UIDeckScrollCellBattleMine*>(GetVisibleScrollCell(0));
  if (currDeckData() && cell && decks) cell->Recv_Rpy_DeckNameSet(*decks);
}
void UIDeckScrollContentMineExplore::Recv_Rpy_DeckSkillSet() {
  auto* cell = dynamic_cast<UIDeckScrollCellBattleMine*>(GetVisibleScrollCell(0));
  if (currDeckData() && cell) cell->Recv_Rpy_DeckSkillSet();
}
