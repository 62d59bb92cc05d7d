/*
 * Narrows the card list in two ways: to cards that can evolve, or to those that share the base
 * card's PID.
 */
#include "ui/growth/evolution/UIEvolutionCardList.h"

#include "platform/ui/Toggle.h"

REGISTER_SCENE_CLASS(UIEvolutionCardList)

void UIEvolutionCardList::SetActiveToggleRecommend(bool bActive) {
  if (toggleRecommandCard()) toggleRecommandCard()->SetInteractable(bActive);
}

void UIEvolutionCardList::filterToRecommandedCardList(CardList& cards) {
  // Without a base card there is nothing to compare with, so the list stays whole.
  if (isBaseCardSet())
    std::erase_if(cards, [&](const auto& card) { return card->PID() != composeData()->baseCard()->PID(); });
}
void UIEvolutionCardList::filterToEnableComposeCardList(CardList& cards) {
  std::erase_if(cards, [](const auto& card) { return !card->isEnableEvolution(); });
}
