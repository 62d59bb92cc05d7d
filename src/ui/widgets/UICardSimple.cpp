#include "ui/widgets/UICardSimple.h"

#include "framework/pictures/ImageEx.h"
#include "model/cards/UserData_MyCardGroup.h"

REGISTER_SCENE_CLASS(UICardSimple)
REGISTER_SCENE_CLASS(UICardSimpleFigure)

void UICardSimple::SetData(const std::shared_ptr<UserData_Card>& card, bool, bool bRewardCard) {
  const bool isThere = card && card->masterCard();
  SetActive(isThere);
  if (!isThere) return;
  if (card == m_cardData) return applyFlexibleCardData(*card, bRewardCard);
  m_cardData = card;
  if (m_imgSprite) {
    m_imgSprite->SetTexture(GetCardTexture());
    m_imgSprite->SetEnabled(m_imgSprite->GetTexture() != nullptr);
  }
  if (m_imgFrame) m_imgFrame->SetSprite(m_prefixFrame + EnumText(card->rarityType()));
  SetAttributeType(card->attrType());
  applyCardData(*card, bRewardCard);
}

void UICardSimple::SetAttributeType(Card::eAttributeType attr) {
  if (m_imgAttr) m_imgAttr->SetSprite(m_prefixAttr + EnumText(attr));
}

std::shared_ptr<Texture> UICardSimple::GetCardTexture() const {
  return m_cardData ? m_cardData->texOriginal() : nullptr;
}
std::shared_ptr<Texture> UICardSimpleFigure::GetCardTexture() const {
  return cardData() ? cardData()->texFigure() : nullptr;
}

bool UICardSimple::OnDragDropBeginEvent(const UserData_CardGroupForCell&) {
  SetActive(false);
  return false;
}
bool UICardSimple::OnDragDropEndEvent(const UserData_CardGroupForCell&) {
  SetActive(true);
  return true;
}

void UICardSimple::OnDestroy() {
  m_cardData = nullptr;
  UICardBase::OnDestroy();
}
