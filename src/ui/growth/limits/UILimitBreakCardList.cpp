/*
 * Narrows the list to cards that can break the base card's limit, and marks cells whose card has
 * no breaks left.
 */
#include "ui/growth/limits/UILimitBreakCardList.h"

#include "model/cards/UserData_MyCardGroup.h"
#include "model/growth/UserData_LimitBreak.h"

REGISTER_SCENE_CLASS(UILimitBreakCardList)
REGISTER_SCENE_CLASS(UILimitBreakCardScrollCell)

void UILimitBreakCardList::filterToRecommandedCardList(CardList& cards) {
  const auto* data = dynamic_cast<const UserData_LimitBreak*>(composeData());
  // With other data or no base card the list stays as it was.
  if (!data || !data->baseCard()) return;
  std::erase_if(cards, [&](const auto& card) {
    // The entries are taken to be card groups, without a check, and one card of each is tested for
    // the whole group.
    const auto& group = static_cast<const UserData_CardGroupForCell&>(*card);
    return !data->IsValidAsLimitBreakMaterialCard(group.haveCard0().get());
  });
}

void UILimitBreakCardScrollCell::onSetData(const GroupRef& data) {
  ShowDisableMark(data->limitBreakRemainCount() == 0);
}
std::string UILimitBreakCardScrollCell::GetIndicatorText(const UserData_MyCard& card) const {
  // The same test as for the mark above, so the text and the mark agree.
  return card.limitBreakRemainCount() == 0 ? "UI00128" : UIComposeCardScrollCell::GetIndicatorText(card);
}
