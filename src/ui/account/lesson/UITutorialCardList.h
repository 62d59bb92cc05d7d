#pragma once

#include "model/decks/DeckData.h"
#include "ui/cards/UISelectableCardListBase.h"

class UITutorialDeckEdit;

// The one card that is to come into the first deck.
class UITutorialCardList : public UISelectableCardListBase {
 public:
  void SetDeckData(UITutorialDeckEdit& owner, const MyCardRef& card, const DeckData& deck);

 protected:
  IWinCardSelectable* ownerWin() const override;
  void OnScrollViewEnabled() override { RefreshList(0); }  // the base would look for cards that the player owns

 private:
  void ApplyTutoCardList(const MyCardRef& card);

  Ref<UITutorialDeckEdit> m_winDeckEdit;
  SCENE_FIELDS(UISelectableCardListBase)
};
