#pragma once

#include "ui/cards/UISelectableCardScrollCell.h"

// A card in the list of a page on which cards grow, to be dragged onto the page.
class UIComposeCardScrollCell : public UISelectableCardScrollCell {
 protected:
  // One that can't grow any more: it can't be dragged either, until there is another one for which it is a material.
  void ShowDisableMark(bool bDisable);

 private:
  SCENE_FIELDS(UISelectableCardScrollCell)
};
