/*
 * Chooses which cards the enhance page offers and how their cells look and react. Outside a lesson
 * the inherited filter does the work; in a lesson a narrower one replaces it and the list is
 * sorted afresh. Cells mark cards at full experience and hold back clicks while a lesson has touch
 * switched off.
 */
#include "ui/growth/enhance/UIEnhanceCardList.h"

#include <algorithm>

#include "framework/windows/UIManager.h"
#include "model/cards/UserData_MyCardGroup.h"
#include "model/growth/UserData_Enhance.h"
#include "ui/growth/enhance/WinCardEnhance.h"

REGISTER_SCENE_CLASS(UIEnhanceCardList)
REGISTER_SCENE_CLASS(UIEnhanceCardScrollCell)

void UIEnhanceCardList::filterToRecommandedCardList(CardList& cards) {
  UserData_Enhance::WeedOutNotEnhanceMtrlCards(cards);
}

void UIEnhanceCardList::SetForLesson(bool isForLesson) {
  // std::exchange hands back the old flag, so lesson steps that repeat the same value rebuild
  // nothing.
  if (std::exchange(m_isForLesson, isForLesson) != isForLesson) RefreshUsingCardList(true);
}

UICardListBase::CardList UIEnhanceCardList::getFilteredCardList(CardList cards) {
  if (!m_isForLesson) return UIComposeCardWithMtrlCardList::getFilteredCardList(std::move(cards));
  std::erase_if(cards, [this](const auto& group) {
    const auto card = static_cast<const UserData_CardGroupForCell&>(*group).haveCard0();
    // Before a base card is set, cards that can be fed stay; afterwards, only gifts. Groups where
    // haveCard0 gives nothing go in both cases.
    return !card || !(isBaseCardSet() ? UserData_Enhance::IsGift(*card) : UserData_Enhance::CanBeFed(*card));
  });
  UserData_CardFilter::SortCardList(isSeperateSortPuddingCard(), cards);
  return cards;
}

void UIEnhanceCardScrollCell::onSetData(const GroupRef& data) {
  const auto card = data->haveCard0();
  ShowDisableMark(card && card->isMaxExp());
}
std::string UIEnhanceCardScrollCell::GetIndicatorText(const UserData_MyCard& card) const {
  return card.isMaxExp() ? "UI00127" : UIComposeCardScrollCell::GetIndicatorText(card);
}
// While a lesson holds him, it wants the card dragged.
void UIEnhanceCardScrollCell::OnCellClick() {
  if (!WinCardEnhance::IsInLesson() || UIManager::IsEnableTouch()) UIComposeCardScrollCell::OnCellClick();
}
