/*
 * Leads the player through putting a card into the deck and exchanging places. SetNaviStep shows
 * the marks for a step and, for some steps, enables the navigation. A tap, a drop or an exchange
 * then reports here, and the scenario is pushed to its next step. Checks of a move are left to the
 * deck data, and after a completed move the deck is locked.
 */
#include "ui/account/lesson/UITutorialDeckEdit.h"

#include "app/open/CardWindows.h"
#include "app/story/UIScenarioPlayer.h"
#include "framework/base/Parts.h"
#include "framework/tutorial/NavigationSystemBase.h"
#include "framework/windows/NamedWindows.h"
#include "framework/windows/WindowManager.h"
#include "ui/account/lesson/UITutorialCardList.h"
#include "ui/account/lesson/UITutorialDeckSetting.h"

REGISTER_SCENE_CLASS(UITutorialDeckEdit)

void UITutorialDeckEdit::SetDeckEditData(UserData_MyDeckEdit& deck, const CardRef& card,
                                         Delegate<void(bool)> onActivePage) {
  m_deckDataEdit = deck;
  m_onActivePage = std::move(onActivePage);
  m_deckEdit->Init(deck);
  m_cardList->SetDeckData(*this, card, deck);
}

// The numbers are those of the table of tutorials.
void UITutorialDeckEdit::SetNaviStep(int step) {
  m_onActivePage(true);
  // Confirming is possible in step 0 alone.
  SetInteractable(m_buttonConfirm, step == 0);
  m_deckEdit->SetNaviStep(step);
  const auto guide = [this](size_t i, bool isShown) {
    // Marks that the scene doesn't provide are passed over.
    if (i < m_objArray.size()) SetActive(m_objArray[i], isShown);
  };
  switch (step) {
    // Clears all marks and returns before the navigation is enabled, so that EndStep can rely on
    // it staying off.
    case -1:
      SetActive(m_objArray, false);
      SetActive(m_objOutline, false);
      SetActive(m_objFinger, false);
      return SetActive(m_objFinger2, false);
    case 0:
      // This finger stays through steps 1 and 2, until step 3, 4 or -1 takes it away.
      return SetActive(m_objFinger2, true);
    case 1:
      return SetActive(m_objOutline, true);
    case 2:
      SetActive(m_objOutline, false);
      guide(0, true);
      break;
    case 3:
      SetActive(m_objFinger2, false);
      SetActive(m_objFinger, true);
      break;
    case 4:
      // The second half starts clean: the card's window and the choice from the step before must
      // be gone.
      WindowManager::CloseAllWindows();
      Select(nullptr);
      SetActive(m_objFinger2, false);
      guide(1, true);
      break;
    default:
      return;
  }
  // Reached by steps 2, 3 and 4 only; the others have returned.
  m_naviBase->SetNaviEnable();
}

void UITutorialDeckEdit::EndStep() {
  m_naviBase->SetNaviDisable();
  SetNaviStep(-1);
  UIScenarioPlayer::ForceNextStep();  // the last: it may begin the next step
}

void UITutorialDeckEdit::OnClick_Confirm() {
  // Locks the button as well, so that one step can't be confirmed twice.
  SetNaviStep(-1);
  if (auto* lessons = NavigationSystemBase::instance()) lessons->ForceNextStep();
}

IDeckEdit::eInvalidFlag UITutorialDeckEdit::ValidateCardSetToCell(int idxCell, const UserData_MyCard* card,
                                                                  DeckDefine::DECK_EDIT_TYPE& deckType) const {
  // Set even without deck data, so the caller has a value in either case.
  deckType = DeckDefine::DECK_EDIT_TYPE::NORMAL;
  return m_deckDataEdit ? m_deckDataEdit->ValidateCardSetToCell(deckType, idxCell, card) : eInvalidFlag::None;
}
IDeckEdit::eInvalidFlag UITutorialDeckEdit::ValidateCardExchange(int idxCell1, const UserData_MyCard* card1,
                                                                 int idxCell2, const UserData_MyCard* card2) const {
  return m_deckDataEdit ? m_deckDataEdit->ValidateCardExchange(idxCell1, card1, idxCell2, card2) : eInvalidFlag::None;
}

void UITutorialDeckEdit::NotifyDropCardToDroppableCell(const CardRef& cardPrevSet, const CardRef& cardDropped,
                                                       int idxCell) {
  m_cardList->NotifyCardDropped(cardPrevSet, cardDropped);
  if (m_deckDataEdit) m_deckDataEdit->OnDeckCardSetChanged(idxCell);
  // Locked before the step ends, so that the card stays where the lesson needs it.
  m_deckEdit->Lock();
  EndStep();
}

void UITutorialDeckEdit::NotifyCardExchanged(int idxCell1, int idxCell2) {
  const int line1 = Deck::ConvCellIndexToLineIndex(idxCell1), line2 = Deck::ConvCellIndexToLineIndex(idxCell2);
  RefreshNeedCardCellFlagsByLineIndex(line1);
  // An exchange within one line needs a single refresh.
  if (line1 != line2) RefreshNeedCardCellFlagsByLineIndex(line2);
  m_deckEdit->Lock();
  EndStep();
}
void UITutorialDeckEdit::RefreshNeedCardCellFlagsByLineIndex(int idxLine) {
  if (!m_deckDataEdit) return;
  const std::vector<int> rows = m_deckDataEdit->RefreshNeedCardCellFlags(idxLine);
  m_deckEdit->ShowNoCardMark(idxLine, rows);
}

// A second tap takes the choice back.
void UITutorialDeckEdit::NotifyCellSelected(ISelectableCell* cell) {
  auto* place = dynamic_cast<UITutorialDeckCell*>(cell);
  // Cells of another kind, or closed to taps in this step, change nothing.
  if (!place || !place->enableClick()) return;
  // Must be worked out before Select, which overwrites the current cell.
  const bool isChosen = m_currSelectedCell != cell;
  Select(isChosen ? cell : nullptr);
  SetActive(m_objFinger, false);
  m_naviBase->SetNaviDisable();
  if (isChosen)
    NamedWindows::Open("WinCardInfoSimple", std::make_shared<WinCardInfoSimpleOpenParam>(place->dataMyCard(), Action(),
                                                                                         place->isDeckCell(), false));
  else
    m_cardList->CloseWinCardInfoSimple();
  // Taking the choice back moves the scenario on too, just as choosing does.
  UIScenarioPlayer::ForceNextStep();
}
void UITutorialDeckEdit::Select(ISelectableCell* cell) {
  m_cardList->SetSelectedCell(cell);
  // The old mark goes first, so that at most one cell is marked, and the same cell chosen again
  // ends up marked.
  if (m_currSelectedCell) m_currSelectedCell->ShowSelectionMark(false);
  m_currSelectedCell = cell;
  if (cell) cell->ShowSelectionMark(true);
}

void UITutorialDeckEdit::NotifyCardListRefreshList() {
  // The refresh gives the list's cells other contents, so the pointer is dropped without touching
  // the cell. A chosen cell of the deck stays chosen.
  if (m_currSelectedCell && m_currSelectedCell->isListCell()) m_currSelectedCell = nullptr;
}
