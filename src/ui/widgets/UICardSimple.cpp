/*
 * Shows a card's picture, frame and attribute, and hides itself without a card or its master data.
 * SetData compares pointers: another card object gets everything set, the same one only what can
 * change. The picture is loaded through ResourceLoader and may arrive after the widget has moved
 * on to another card, so m_pathTexture holds the one still wanted.
 */
#include "ui/widgets/UICardSimple.h"

#include "framework/assets/ResourceLoader.h"
#include "framework/base/Parts.h"
#include "framework/pictures/ImageEx.h"
#include "model/cards/UserData_MyCardGroup.h"

REGISTER_SCENE_CLASS(UICardSimple)
REGISTER_SCENE_CLASS(UICardSimpleFigure)

void UICardSimple::SetData(const std::shared_ptr<UserData_Card>& card, bool, bool bRewardCard) {
  const bool isThere = card && card->masterCard();
  SetActive(isThere);
  if (!isThere) return;
  // m_cardData outlives a call with null, so a card that was only hidden comes back this way too.
  if (card == m_cardData) return applyFlexibleCardData(*card, bRewardCard);
  m_cardData = card;
  if (std::string path = GetCardTexturePath(*card->masterCard()); path != m_pathTexture) {
    // Stored before the load is asked for, because ShowTexture compares with it and may run at
    // once.
    m_pathTexture = std::move(path);
    m_imgSprite->SetEnabled(false);
    ResourceLoader::LoadSoon<Texture>(m_pathTexture, {this, &UICardSimple::ShowTexture});
  }
  SetSprite(m_imgFrame, m_prefixFrame + EnumText(card->rarityType()));
  SetAttributeType(card->attrType());
  applyCardData(*card, bRewardCard);
}

void UICardSimple::SetAttributeType(Card::eAttributeType attr) {
  SetSprite(m_imgAttr, m_prefixAttr + EnumText(attr));
}

// At once when it is there already. Decoding one takes a third of a frame, and a list brings seven at a time.
void UICardSimple::ShowTexture(const std::string& path, std::shared_ptr<Texture> texture) {
  // A late picture of an earlier card is dropped here.
  if (path != m_pathTexture) return;
  m_imgSprite->SetEnabled(texture != nullptr);
  m_imgSprite->SetTexture(std::move(texture));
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
