#pragma once

#include "model/decks/DeckData.h"
#include "ui/cards/UISelectableCardListBase.h"
#include "ui/cards/UISelectableCardScrollCell.h"

class WinDeckEdit;

// The player's cards, from which he builds a deck. Those that stand in it are missing here.
class UIDeckCardList : public UISelectableCardListBase {
 public:
  void SetDeckData(WinDeckEdit& ownerWin, const DeckData& deckData);
  void OnOwnerWindowCreated() override;

 protected:
  IWinCardSelectable* ownerWin() const override;
  void OnScrollViewEnabled() override;

 private:
  Ref<Toggle> m_toggleMaxLV;
  Ref<WinDeckEdit> m_winDeckEdit;
  SCENE_FIELDS(UISelectableCardListBase, m_toggleMaxLV)
};

// One of them, to be dragged into the deck.
class UIDeckCardScrollCell : public UISelectableCardScrollCell {
 protected:
  std::string GetIndicatorText(const UserData_MyCard&) const override { return {}; }

 private:
  SCENE_FIELDS(UISelectableCardScrollCell)
};
