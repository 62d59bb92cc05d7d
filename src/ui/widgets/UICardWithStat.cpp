/*
 * Lays stats and an indicator over a held card and keeps them in step with it. SetCardData and the
 * drag events first let the held card settle whether it is seen, then pass the answer to
 * ShowOverCardObjects.
 */
#include "ui/widgets/UICardWithStat.h"

#include "model/cards/UserData_MyCardGroup.h"

REGISTER_SCENE_CLASS(UICardWithStat)

void UICardWithStat::Awake() {
  UICardWithMakerBase::Awake();
  ShowSelectionMark(false);
  SetShowCardInfoType(eCardInfoType::None);
  SetIndicatorText({});
}

void UICardWithStat::SetCardData(const CardRef& data, bool bNewCard, bool bRewardCard) {
  SetActive(data != nullptr);
  // Filling the card in mid-drag can hide it again, so activeSelf is asked only after this.
  UICardWithMakerBase::SetCardData(data, bNewCard, bRewardCard);
  SetCardStat(data);
  ShowOverCardObjects(!cardUI() || cardUI()->activeSelf());  // it isn't while its last copy is being dragged
}

void UICardWithStat::SetCardStat(const CardRef& data) {
  // Null leaves the old numbers, but SetCardData has hidden the widget by then.
  if (data) m_cardStat->SetData(*data);
}
void UICardWithStat::ShowLock(bool bShow) {
  if (cardUI()) cardUI()->ShowLock(bShow);
}
void UICardWithStat::SetShowCardInfoType(eCardInfoType type) {
  m_cardStat->SetShowCardInfoType(type);
}
void UICardWithStat::SetIndicatorText(const std::string& textId, TextArgs args) {
  m_cardIndicator->SetText(textId, std::move(args));
}

bool UICardWithStat::OnDragDropBeginEvent(const UserData_CardGroupForCell& group) {
  // Without a held card nothing is left here, whereas the end event answers true.
  const bool isLeft = cardUI() && cardUI()->OnDragDropBeginEvent(group);
  ShowOverCardObjects(isLeft);
  return isLeft;
}
bool UICardWithStat::OnDragDropEndEvent(const UserData_CardGroupForCell& group) {
  const bool isThere = !cardUI() || cardUI()->OnDragDropEndEvent(group);
  ShowOverCardObjects(isThere);
  return isThere;
}

// The card in it, not the base, has more to do.
void UICardWithStat::OnEventCreateAsDragClone() {
  if (cardUI()) cardUI()->OnEventCreateAsDragClone();
  // Dragging out the last copy hides these objects, but the clone needs them.
  ShowOverCardObjects(true);
}
