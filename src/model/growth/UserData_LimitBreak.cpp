/*
 * Works out how many cards the limit breaks asked for take and what they cost, from the base
 * card's limit break record and its present highest level. Without a base card or a record both
 * are 0.
 */
#include "model/growth/UserData_LimitBreak.h"

#include <algorithm>

#include "data/CardGrowth.h"

int UserData_LimitBreak::totalMtrlCardNeedCount() const {
  const MasterData_CardLimitBreak* breaks = m_baseCard ? m_baseCard->masterLimitBreak() : nullptr;
  return breaks ? CardGrowth::LimitBreakMaterials(*breaks, m_baseCard->levelMax(), m_reqComposeCount) : 0;
}

// These cards are priced apart from copies: of five materials with two such cards, LimitBreakCost
// is given 3 and 2.
int UserData_LimitBreak::CountMaterialOnlyCards() const {
  return static_cast<int>(
      std::ranges::count_if(m_mtrlList, [](const CardRef& card) { return card->isLimitBreakMaterialOnlyCard(); }));
}

// One card that doesn't suit the new base card empties the whole list; if all suit, the choice is
// kept. Without a base card none suits.
void UserData_LimitBreak::onBaseCardChanged() {
  if (!std::ranges::all_of(m_mtrlList,
                           [&](const CardRef& card) { return IsValidAsLimitBreakMaterialCard(card.get()); }))
    m_mtrlList.clear();
}

void UserData_LimitBreak::RecalcCost() {
  const MasterData_CardLimitBreak* breaks = m_baseCard ? m_baseCard->masterLimitBreak() : nullptr;
  const int materialOnlyCards = CountMaterialOnlyCards();
  m_needPP = breaks ? CardGrowth::LimitBreakCost(*breaks, m_baseCard->levelMax(), m_reqComposeCount,
                                                 materialCardCount() - materialOnlyCards, materialOnlyCards)
                    : 0;
}

bool UserData_LimitBreak::SetRecommendMtrlCards(CardList candidates) {
  std::erase_if(candidates, [&](const CardRef& card) { return !card->IsSameCard(m_baseCard.get()); });
  return TakeLeastExperienced(std::move(candidates), totalMtrlCardNeedCount());
}
