#pragma once

#include "ui/growth/UIComposeCardListBase.h"

// First the player's cards that can become others, and then the copies of the one that he has chosen.
class UIEvolutionCardList : public UIComposeCardWithMtrlCardList {
 protected:
  bool isToggleRecommandCardDefautOn() const override { return true; }
  void SetActiveToggleRecommend(bool bActive) override;
  void filterToRecommandedCardList(CardList& cards) override;
  void filterToEnableComposeCardList(CardList& cards) override;

 private:
  SCENE_FIELDS(UIComposeCardWithMtrlCardList)
};
