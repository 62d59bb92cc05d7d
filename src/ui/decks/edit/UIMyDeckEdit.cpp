/*
 * Shows the deck being edited and carries changes of name and lock into it. SetDeckData has to
 * come first, as it stores the deck and the window and then fills the board and the parts above
 * it. After that the window reports changed cells, and only the cost and the marks of those cells
 * are redrawn. The lock is changed only after the player has answered a question.
 */
#include "ui/decks/edit/UIMyDeckEdit.h"

#include "framework/base/Parts.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/pictures/ImageEx.h"
#include "framework/windows/WindowManager.h"
#include "model/account/UserData_Account.h"
#include "platform/draw/Text.h"
#include "platform/ui/InputField.h"
#include "ui/decks/board/DeckCostText.h"
#include "ui/decks/edit/UIDeckCellEditable.h"
#include "ui/decks/edit/WinDeckEdit.h"
#include "ui/decks/skills/DeckSkillWidgets.h"
#include "ui/decks/skills/WinDeckSkill.h"

REGISTER_SCENE_CLASS(UIMyDeckEdit)

using eType = DeckDefine::DECK_EDIT_TYPE;

IDeckEdit* UIMyDeckEdit::deckEditOwner() const {
  return m_winDeckEdit.Get();
}

void UIMyDeckEdit::SetDeckData(WinDeckEdit& ownerWin, const DeckRef& deckData, eCardInfoType showCardInfoType,
                               bool deckNameModifiable) {
  // Deck and window are stored before the base call, because deckEditOwner() hands out
  // m_winDeckEdit and the base may ask for it while it fills the cells.
  m_myDeckEdit = deckData;
  m_winDeckEdit = &ownerWin;
  UIDeck::SetDeckData(deckData.get(), false);
  // Must be known before SetDeckCost. A NORMAL deck gets 0, so a sum of 35 is shown as plain 35,
  // without a limit.
  m_costMax = ownerWin.deckEditType() == eType::NORMAL ? 0 : DeckCostLimit(ownerWin.deckEditType());
  SetDeckName(deckData->deckName());
  SetInteractable(m_inputDeckName, deckNameModifiable);
  RefreshDeckSkill();
  SetDeckCost();
  SetShowCardInfoType(showCardInfoType);
  SetActive(m_objLockBtn, ownerWin.deckEditType() != eType::ARENA_DEF);
  RefreshLockInfo();
}

void UIMyDeckEdit::SetDeckName(const std::string& deckName) {
  SetText(m_inputDeckName, deckName);
}
void UIMyDeckEdit::OnDeckNameEditConfirm(std::string deckName) {
  if (!m_myDeckEdit) return;
  m_myDeckEdit->OnDeckNameEditConfirm(deckName);
  SetDeckName(deckName);
}
void UIMyDeckEdit::RefreshDeckSkill() {
  if (!m_myDeckEdit) return;
  const auto& skill = m_myDeckEdit->deckSkill();
  m_deckSkillIcon->SetSprite(skill ? skill->iconSpriteName() : "");
  SetText(m_deckSkillName,
          skill ? UIDeckSkillLocalizeName::MakeText(*skill, m_myDeckEdit->deckSkillActiveTurn()) : std::string());
}
void UIMyDeckEdit::OnClcikChangeDeckSkill() {
  WindowManager::OpenWindow<WinDeckSkill>(std::make_shared<WinDeckSkillOpenParam>(eType::NORMAL, m_myDeckEdit));
}
void UIMyDeckEdit::SetDeckCost() {
  // Needs a deck. SetDeckData has just stored one, and the window reports changed cells only while
  // it holds its deck.
  const int cost = m_myDeckEdit->costSum();
  SetText(m_txtCost, m_costMax > 0 ? DeckCostText(cost, m_costMax) : std::to_string(cost));
}

template <class Fn>
void UIMyDeckEdit::WithCell(int idxRow, int idxLine, Fn fn) {
  // The row index comes from the data and is converted to the board's own order first. If the row
  // or the cell is missing, or the cell is of another kind, fn isn't called.
  UIDeckRow* row = GetObject(ConvDataRowIndexForUI(idxRow));
  if (auto* cell = row ? dynamic_cast<UIDeckCellEditable*>(row->GetCell(idxLine)) : nullptr) fn(*cell);
}
void UIMyDeckEdit::SetShowCardInfoType(eCardInfoType type) {
  for (int i = 0; i < Deck::CELL_COUNT; ++i)
    WithCell(Deck::ConvCellIndexToRowIndex(i), Deck::ConvCellIndexToLineIndex(i),
             [&](UIDeckCellEditable& cell) { cell.SetShowCardInfoType(type); });
}
void UIMyDeckEdit::OnDeckCardSetChanged(const std::vector<int>& changedCells) {
  SetDeckCost();
  for (const int i : changedCells)
    WithCell(Deck::ConvCellIndexToRowIndex(i), Deck::ConvCellIndexToLineIndex(i),
             [](UIDeckCellEditable& cell) { cell.RefreshNoCardMark(); });
}
void UIMyDeckEdit::ShowNoCardMark(int idxLine, const std::vector<int>& rows) {
  for (const int row : rows) WithCell(row, idxLine, [](UIDeckCellEditable& cell) { cell.RefreshNoCardMark(); });
}

// One deck at a time is locked.
void UIMyDeckEdit::OnClickDeckLock() {
  if (!m_myDeckEdit) return;
  const auto lockDeck = UserData_Account::GetLockDeck();
  // The deck here is an editing object made from another one, so it is the source that is compared
  // with the locked deck. Without any locked deck this is false.
  const bool isElsewhere = lockDeck && lockDeck.get() != m_myDeckEdit->SrcDeck();
  // Only Yes carries an action; No leaves the lock as it is.
  const auto ask = [](std::string id, Action fnYes) {
    WinMsgBox::OpenMessage(
        {.idMsg = std::move(id), .buttonData = {{eMsgBoxButton::Yes, std::move(fnYes)}, eMsgBoxButton::No}});
  };
  if (m_myDeckEdit->isLock())
    ask("DECK00114", {this, [this] { SetLock(false); }});
  else if (isElsewhere)
    ask("DECK00119", {this, &UIMyDeckEdit::TakeLock});
  else
    ask("DECK00116", {this, [this] { SetLock(true); }});
}
void UIMyDeckEdit::SetLock(bool isLock) {
  if (m_myDeckEdit) m_myDeckEdit->SetLock(isLock);
  RefreshLockInfo();
}
void UIMyDeckEdit::TakeLock() {
  // The other deck gives up its lock before this one takes it, so that two are never locked
  // together.
  if (m_winDeckEdit) m_winDeckEdit->UnlockOtherDeck();
  SetLock(true);
  WinMsgBox::OpenMessage({.idMsg = "DECK00120", .buttonData = {eMsgBoxButton::OK}});
}
void UIMyDeckEdit::RefreshLockInfo() {
  SetSprite(m_imgLock, m_myDeckEdit && m_myDeckEdit->isLock() ? 1 : 0);
}
