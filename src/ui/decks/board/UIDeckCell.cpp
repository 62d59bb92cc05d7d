#include "ui/decks/board/UIDeckCell.h"

#include "app/CloudbarqueMain.h"

REGISTER_SCENE_CLASS(UIDeckCellBase)
REGISTER_SCENE_CLASS(UIDeckCell)
REGISTER_SCENE_CLASS(UIDeckCellSimple)

namespace {
// The player's own copies may have skills that he hasn't read about yet.
void OpenInfo(const std::shared_ptr<UserData_Card>& card) {
  const bool isMine = std::dynamic_pointer_cast<UserData_MyCard>(card) != nullptr;
  CloudbarqueMain::OpenWinCardInfo(card, isMine, {}, false);
}
}  // namespace

void UIDeckCell::OnClick() {
  OpenInfo(shownCard());
}
void UIDeckCell::OnCardLockStateChanged(const UserData_MyCard& card) {
  if (cardUI() && dataCard().get() == &card) cardUI()->ShowLock(card.isLock());
}

void UIDeckCellSimple::OnClick() {
  OpenInfo(shownCard());
}
