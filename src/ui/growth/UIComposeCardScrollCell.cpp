/*
 * Decides together on the disable mark and on dragging, so that a marked card can't be dragged.
 */
#include "ui/growth/UIComposeCardScrollCell.h"

#include "ui/cards/UIDragMyCardToCell.h"
#include "ui/growth/UIComposeCardListBase.h"

REGISTER_SCENE_CLASS(UIComposeCardScrollCell)

void UIComposeCardScrollCell::ShowDisableMark(bool bDisable) {
  const auto* list = dynamic_cast<const UIComposeCardListBase*>(ownerCardList());
  // Under another kind of list the cast gives null, and bDisable alone decides.
  const bool isShown = bDisable && !(list && list->isBaseCardSet());
  if (cardUI()) cardUI()->ShowDisableMark(isShown);
  if (dragToCell()) dragToCell()->SetEnabled(!isShown);
}
