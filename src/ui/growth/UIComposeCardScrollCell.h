#pragma once

#include "ui/cards/UIDragMyCardToCell.h"
#include "ui/cards/UISelectableCardScrollCell.h"

// A card in such a list, to be dragged onto the page.
class UIComposeCardScrollCell : public UISelectableCardScrollCell {
 protected:
  // One that can't grow any more: it can't be dragged either, until there is another one for which it is a material.
  void ShowDisableMark(bool bDisable);

  void OnCardMaked(UICardWithStat& card) override;
  void onSetData(const GroupRef& data) override;

 private:
  Ref<UIDragMyCardToCell> m_dragToComposeCell;
  SCENE_FIELDS(UISelectableCardScrollCell, m_dragToComposeCell)
};
