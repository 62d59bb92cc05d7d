/*
 * Shows one material and reports a tap on it to its list, together with its index. The cell is
 * used again for other data, so SetData replaces list, index and card together.
 */
#include "ui/growth/UIComposeMaterialCardScrollCell.h"

#include "ui/growth/UIComposeMaterialCardList.h"

REGISTER_SCENE_CLASS(UIComposeMaterialCardScrollCell)

void UIComposeMaterialCardScrollCell::OnCardMaked(UICardWithStat& card) {
  UICardScrollCell::OnCardMaked(card);
  SetActive(m_frameLimitBreakCard, false);
}
void UIComposeMaterialCardScrollCell::OnDestroy() {
  m_dataCard = nullptr;
  UICardScrollCell::OnDestroy();
}

void UIComposeMaterialCardScrollCell::SetData(UIComposeMaterialCardList& list, int idxData, const MyCardRef& card,
                                              eCardInfoType type) {
  m_mtrlList = list;
  m_mtrlIndex = idxData;
  // Must be set before SetShowCardInfoType, which picks None when there is no card.
  m_dataCard = card;
  ApplyCardData(card, false);
  SetShowCardInfoType(type);
  // Comes last, because OnCardMaked hides the frame when a card is made.
  SetActive(m_frameLimitBreakCard, card && card->isLimitBreakCard());
}
void UIComposeMaterialCardScrollCell::SetShowCardInfoType(eCardInfoType type) {
  if (cardUI()) cardUI()->SetShowCardInfoType(m_dataCard ? type : eCardInfoType::None);
}

void UIComposeMaterialCardScrollCell::OnCellClick() {
  UICardScrollCell::OnCellClick();
  if (m_dataCard && m_mtrlList) m_mtrlList->OnClickCell(m_mtrlIndex, m_dataCard);
}
