/*
 * Fills the slots of one page of decks and keeps them up to date. The scroll list calls SetOwner
 * first and SetPageData next, which sets m_startDeckIndex; later notices subtract it to turn a
 * place in the whole list into a slot on this page. Taps travel the other way, through
 * OnClickShowDeck to the owner. Only the edit variant offers a new deck or a purchase, through two
 * hooks that take a slot and move the index on.
 */
#include "ui/decks/lists/UIDeckPageSlotList.h"

#include "model/account/UserData_Account.h"
#include "model/battles/BattleData.h"
#include "ui/decks/lists/UIDeckScrollList.h"

REGISTER_SCENE_CLASS(UIDeckSlot)
REGISTER_SCENE_CLASS(UIDeckPageSlotList)
REGISTER_SCENE_CLASS(UIDeckPageSlotListForEdit)
REGISTER_SCENE_CLASS(UIDeckPageSlotListForSelect)

using eListType = DeckDefine::DECK_LIST_TYPE;

void UIDeckSlot::OnCreated(UIDeckPageSlotList& pageSlotList) {
  m_rootDeckSetInfo->OnCreated(pageSlotList);
}
void UIDeckSlot::SetDeckData(eListType deckListType, int i) {
  // This hides the deck view as well, which turns itself on again in its own SetDeckData.
  ShowOnly(nullptr);
  m_rootDeckSetInfo->SetDeckData(deckListType, i);
}
void UIDeckSlot::ShowOnly(const Ref<SceneObject>& root) {
  SetActive(m_rootDeckSetInfo, false);
  // The first test matters for a null root: without it, an unset reference would count as a match.
  for (const auto& one : {m_rootNotOpened, m_rootEmpty, m_rootNewDeck, m_rootEnableBuyDeck})
    SetActive(one, one && one == root);
}

void UIDeckPageSlotList::SetOwner(UIDeckScrollList& deckList) {
  m_deckScrollList = &deckList;
  InitList();
}
void UIDeckPageSlotList::onCreateObject(int, UIDeckSlot& slot) {
  slot.OnCreated(*this);
}
void UIDeckPageSlotList::OnClickShowDeck(int idxDeck) {
  if (m_deckScrollList) m_deckScrollList->OnClickShowDeck(idxDeck);
}

// First the decks, then what can be used, then what can be bought, and the rest.
void UIDeckPageSlotList::SetPageData(eListType deckListType, int idxPage, int cntCellPerPage) {
  int decks, places, bought = 0;
  if (deckListType == eListType::NORMAL) {
    const UserData_MyDeckList* mine = UserData_Account::GetMyDeckList();
    decks = mine ? mine->deckCountCurr() : 0;
    places = mine ? mine->deckCountMax() : 0;
    bought = mine ? mine->deckCountBuy() : 0;
  } else {
    decks = places = BattleData::GetDeckCount(deckListType);
    // Rounded up to whole pages, so the last one ends in empty slots: 7 decks with 6 to a page
    // give 12 places.
    if (cntCellPerPage > 0) places = (decks + cntCellPerPage - 1) / cntCellPerPage * cntCellPerPage;
  }

  // An example for the edit list with 6 slots, 8 decks and 10 places: page 1 starts at deck 6, so
  // slots 0 and 1 show decks 6 and 7, slot 2 becomes the new deck and slot 3 is empty. Slot 4
  // offers a purchase if fewer than DECK_COUNT_MAX_BUY were bought, and slot 5 is not opened.
  m_startDeckIndex = idxPage * cntCellPerPage;
  int deck = m_startDeckIndex, n = 0;
  for (; n < Count() && deck < decks; ++n, ++deck)
    if (UIDeckSlot* slot = GetObject(n)) slot->SetDeckData(deckListType, deck);
  if (deck < places) {
    const int end = std::min(n + places - deck, Count());
    // The two are equal only on the page where the decks end; a later page starts beyond that and
    // gets no second slot for a new deck. Where the hook isn't overridden, n stays and the slot
    // becomes an empty one.
    if (n < end && deck == decks) SetAsNewDeck(n);
    for (; n < end; ++n)
      if (UIDeckSlot* slot = GetObject(n)) slot->SetAsEmptyDeck();
  }
  if (n < Count() && deckListType == eListType::NORMAL) SetAsEnableBuyDeckSlot(places, bought, n);
  for (; n < Count(); ++n)
    if (UIDeckSlot* slot = GetObject(n)) slot->SetAsNotOpenedDeck();
}

void UIDeckPageSlotList::SetAsEnableBuyDeckSlot(int cntDeckMax, int cntDeckBuy, int& idxObj) {
  // Only the first place behind the usable ones can offer a purchase. idxObj moves on with it, so
  // SetPageData doesn't mark the same slot as not opened.
  if (cntDeckBuy < DeckDefine::DECK_COUNT_MAX_BUY && cntDeckMax == m_startDeckIndex + idxObj)
    SetAsEnableBuyDeck(idxObj);
}

void UIDeckPageSlotList::Recv_Rpy_DeckCardUpdated() {
  // Clamped because the decks may end before this page or run on past it: 8 decks and a start of 6
  // leave 2 slots to refresh.
  const int decks = std::clamp(UserData_Account::GetDeckCount() - m_startDeckIndex, 0, Count());
  for (int i = 0; i < decks; ++i)
    if (UIDeckSlot* slot = GetObject(i); slot && slot->deckSetInfo()) slot->deckSetInfo()->Recv_Rpy_DeckCardUpdated();
}

void UIDeckPageSlotList::OnNewDeckOpened(int idxDeckOpened, int cntDeckOpened, int cntDeckMax, int cntDeckBuy,
                                         int cntDeckCurr) {
  int n = idxDeckOpened - m_startDeckIndex;
  if (n < 0 || n >= Count()) return;
  // New places that run on past this page are cut off here.
  const int end = std::min(n + cntDeckOpened, Count());
  for (; n < end; ++n) {
    UIDeckSlot* slot = GetObject(n);
    if (slot && m_startDeckIndex + n == cntDeckCurr)
      slot->SetAsNewDeck();
    else if (slot)
      slot->SetAsEmptyDeck();
  }
  // n now stands just behind the last new place, which is where a further purchase would be
  // offered.
  SetAsEnableBuyDeckSlot(cntDeckMax, cntDeckBuy, n);
}

void UIDeckPageSlotListForEdit::SetAsNewDeck(int& idxObj) {
  if (UIDeckSlot* slot = GetObject(idxObj++)) slot->SetAsNewDeck();
}
void UIDeckPageSlotListForEdit::SetAsEnableBuyDeck(int& idxObj) {
  if (UIDeckSlot* slot = GetObject(idxObj++)) slot->SetAsEnableBuyDeck();
}
