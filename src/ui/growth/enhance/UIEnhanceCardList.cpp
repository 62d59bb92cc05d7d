#include "ui/growth/enhance/UIEnhanceCardList.h"

#include "model/cards/UserData_MyCardGroup.h"
#include "model/growth/UserData_Enhance.h"
#include "ui/growth/enhance/WinCardEnhance.h"

REGISTER_SCENE_CLASS(UIEnhanceCardList)
REGISTER_SCENE_CLASS(UIEnhanceCardScrollCell)

void UIEnhanceCardList::filterToRecommandedCardList(CardList& cards) {
  UserData_Enhance::WeedOutNotEnhanceMtrlCards(cards);
}

void UIEnhanceCardScrollCell::onSetData(const GroupRef& data) {
  const auto card = data->haveCard0();
  ShowDisableMark(card && card->isMaxExp());
}
std::string UIEnhanceCardScrollCell::GetIndicatorText(const UserData_MyCard& card) const {
  return card.isMaxExp() ? "UI00127" : UIComposeCardScrollCell::GetIndicatorText(card);
}
// A lesson wants it dragged.
void UIEnhanceCardScrollCell::OnCellClick() {
  if (!WinCardEnhance::IsInLesson()) UIComposeCardScrollCell::OnCellClick();
}
