#include "ui/growth/UIComposeCardScrollCell.h"

#include "model/cards/UserData_MyCardGroup.h"
#include "ui/growth/UIComposeCardListBase.h"

REGISTER_SCENE_CLASS(UIComposeCardScrollCell)

void UIComposeCardScrollCell::OnCardMaked(UICardWithStat& card) {
  UISelectableCardScrollCell::OnCardMaked(card);
  if (!m_dragToComposeCell) return;
  m_dragToComposeCell->SetOwnerCell(this);
  m_dragToComposeCell->SetDragCloneTarget<UICard>(card.Owner());
}

void UIComposeCardScrollCell::onSetData(const GroupRef& data) {
  UISelectableCardScrollCell::onSetData(data);
  if (m_dragToComposeCell) m_dragToComposeCell->SetCardData(data->haveCard0(), nullptr);
}

void UIComposeCardScrollCell::ShowDisableMark(bool bDisable) {
  const auto* list = dynamic_cast<const UIComposeCardListBase*>(ownerCardList());
  const bool isShown = bDisable && !(list && list->isBaseCardSet());
  if (cardUI()) cardUI()->ShowDisableMark(isShown);
  if (m_dragToComposeCell) m_dragToComposeCell->SetEnabled(!isShown);
}
