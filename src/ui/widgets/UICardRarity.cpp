/*
 * Shows a card's rarity as a sprite, and a plus for cards with rarityAddtional set; without a card
 * the whole widget is hidden.
 */
#include "ui/widgets/UICardRarity.h"

#include "framework/pictures/ImageEx.h"
#include "model/cards/UserData_Card.h"

REGISTER_SCENE_CLASS(UICardRarity)

void UICardRarity::SetData(const MasterData_Card* card) {
  SetActive(card != nullptr);
  if (!card) return;
  const std::string rarity = EnumText(card->rarityType);
  if (m_imgRarity) {
    // The height stays and the width follows the sprite's shape: at height 40, a sprite of 90 by
    // 60 becomes 60 wide.
    const float height = m_imgRarity->GetTransform().Size().y;
    m_imgRarity->SetSprite(rarity + m_postfixRarity);
    if (const auto& sprite = m_imgRarity->GetSprite(); sprite && sprite->Size().y > 0)
      m_imgRarity->GetTransform().SetSize({height * sprite->Size().x / sprite->Size().y, height});
  }
  if (m_imgPlus) m_imgPlus->SetActive(card->rarityAddtional && m_imgPlus->SetSprite(rarity + m_postfixPlus));
}

void UICardRarity::SetCard(const UserData_Card* card) {
  SetData(card ? card->masterCard() : nullptr);
}
