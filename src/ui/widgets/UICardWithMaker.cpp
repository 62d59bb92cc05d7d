/*
 * Makes the held card on waking and passes calls on to it. Before that SetLevel, SetDupCardCount
 * and ShowDisableMark are lost, while ShowDupCardCount keeps its flag for later.
 */
#include "ui/widgets/UICardWithMaker.h"

#include "model/cards/UserData_Card.h"

REGISTER_SCENE_CLASS(UICardHolder)
REGISTER_SCENE_CLASS(UICardWithMakerBase)

void UICardHolder::Awake() {
  UICardBase::Awake();
  MakeCard(*m_cardMaker);
}

void UICardWithMakerBase::OnCardMaked(UICard& card) {
  // Both flags go in before the base call, which fills the card and so reads them.
  card.setShowLimitBreakMtrlMark(m_showLimitBreakMtrlMark);
  card.setShowDupCardCount(m_showDupCardCount);
  UICardWithMaker::OnCardMaked(card);
}

void UICardWithMakerBase::SetLevel(int level) {
  if (cardUI()) cardUI()->SetLevel(level);
}
void UICardWithMakerBase::SetDupCardCount(int count) {
  if (cardUI()) cardUI()->SetDupCardCount(count);
}
void UICardWithMakerBase::ShowDisableMark(bool bShow) {
  if (cardUI()) cardUI()->ShowDisableMark(bShow);
}

void UICardWithMakerBase::ShowDupCardCount(bool bShow) {
  m_showDupCardCount = bShow;
  if (!cardUI() || cardUI()->showDupCardCount() == bShow) return;
  cardUI()->setShowDupCardCount(bShow);
  // An inactive card gets only the flag; its count follows when it is next filled.
  if (cardUI()->activeInHierarchy() && cardData()) cardUI()->RefreshDupCardCount(*cardData());
}
