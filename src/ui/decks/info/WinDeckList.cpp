/*
 * Runs the page with the player's decks and the popup that picks a deck from a list of a given
 * type. Both prepare their scroll list in onCreated, which finds out how many slots a page has,
 * and fill it in onSetOpenArgs, which relies on that number. On the page, a created or deleted
 * deck has the whole list shown again, while changes to cards, name, skill or the number of places
 * are passed down to the list, which updates only its current page.
 */
#include "ui/decks/info/WinDeckList.h"

#include "framework/base/Parts.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "net/records/Deck.h"
#include "ui/decks/edit/WinDeckEdit.h"
#include "ui/decks/info/WinBuyDeck.h"
#include "ui/decks/info/WinDeckInfo.h"
#include "ui/decks/lists/UIDeckScrollList.h"

REGISTER_SCENE_CLASS(WinDeckList)
REGISTER_SCENE_CLASS(WinDeckSelectList)

using eListType = DeckDefine::DECK_LIST_TYPE;

void WinDeckList::onCreated() {
  WinPageBase::onCreated();
  m_deckScrollList->OnCreated();
}
void WinDeckList::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPageBase::onSetOpenArgs(args, bOnRestorePage);
  ShowData(m_deckScrollList, false);
}

void WinDeckList::OnClickNewDeck() {
  const UserData_MyDeckList* decks = UserData_Account::GetMyDeckList();
  if (!decks) return;
  // The room is checked first, so no temporary deck is made when the list is full. A full list and
  // a failed creation end in the same message.
  if (decks->deckCountCurr() < decks->deckCountMax() && UserData_Account::CreateNewDeckTemp(nullptr))
    WinDeckEdit::Open(DeckDefine::DECK_EDIT_TYPE::NORMAL, false);
  else
    WinMsgBox::OpenMessage({.idMsg = "DECK00100", .buttonData = {eMsgBoxButton::OK}});
}
void WinDeckList::OnClickBuyDeck() {
  WindowManager::OpenWindow<WinBuyDeck>();
}

void WinDeckList::Recv_Rpy_NewDeckCreated() {
  // The list is refreshed before the info window opens over it; true asks it to stay on its page.
  ShowData(m_deckScrollList, true);
  const int idxDeck = UserData_Account::GetCurrEditDeckIndex();
  // A negative index names no deck, so there is nothing to open.
  if (idxDeck >= 0) WinDeckInfo::Open(idxDeck);
}
void WinDeckList::Recv_Rpy_DeckCardUpdated(bool bLockDeckChanged) {
  m_deckScrollList->Recv_Rpy_DeckCardUpdated(bLockDeckChanged);
}
void WinDeckList::Recv_Rpy_DeckDelete() {
  ShowData(m_deckScrollList, true);
}
void WinDeckList::Recv_Rpy_DeckSkillSet() {
  m_deckScrollList->Recv_Rpy_DeckSkillSet();
}
void WinDeckList::Recv_Rpy_DeckNameSet() {
  m_deckScrollList->Recv_Rpy_DeckNameSet();
}
void WinDeckList::Recv_Rpy_Deck_Buy(const Rpy_Deck_Buy& reply, int cntDeckOpened, int cntDeckCurr) {
  m_deckScrollList->Recv_Rpy_Deck_Buy(reply, cntDeckOpened, cntDeckCurr);
}
void WinDeckList::Recv_DeckCountChanged(int cntDeckOpened, int cntDeckMax, int cntDeckCurr) {
  m_deckScrollList->Recv_DeckCountChanged(cntDeckOpened, cntDeckMax, cntDeckCurr);
}

void WinDeckSelectList::Open(eListType type) {
  WindowManager::OpenWindow<WinDeckSelectList>(std::make_shared<WinDeckSelectListOpenParam>(type));
}
void WinDeckSelectList::onCreated() {
  WinPopupBase::onCreated();
  m_deckScrollList->OnCreated();
}
void WinDeckSelectList::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  const auto* opened = dynamic_cast<const WinDeckSelectListOpenParam*>(args.get());
  // Without a parameter of this kind the popup falls back to NORMAL, which shares its title with
  // USE.
  const eListType type = opened ? opened->eDeckType : eListType::NORMAL;
  SetConvCode(m_title, type == eListType::COPY                ? "DECK00009"
                       : type == eListType::TEST_BATTLE_LEFT  ? "TESTBTL00010"
                       : type == eListType::TEST_BATTLE_RIGHT ? "TESTBTL00011"
                                                              : "DECK00001");
  // The type has to be set before SetData, which counts the decks of that type. Set afterwards,
  // the count would come from the type of the last time, or from COPY on a fresh list.
  m_deckScrollList->SetDeckListType(type);
  m_deckScrollList->SetData(false);
}
