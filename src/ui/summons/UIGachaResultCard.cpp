/*
 * Shows summoned cards, one big card with its smoke or many small ones in a grid. SetData stores
 * the card and turns touching off. SetCardUI and SetTouchable belong after it, because the first
 * reads the stored master data and the second would be undone. The grid calls all three in a row,
 * while the big card gets the last two when it has appeared.
 */
#include "ui/summons/UIGachaResultCard.h"

#include "app/CloudbarqueMain.h"
#include "framework/base/Parts.h"
#include "framework/texts/UITextConverter.h"
#include "model/cards/UserData_MyCardGroup.h"
#include "platform/draw/Image.h"
#include "platform/draw/Texture.h"
#include "ui/summons/FirstSummon.h"
#include "ui/widgets/UICardRarity.h"

REGISTER_SCENE_CLASS(UIGachaResultCard)
REGISTER_SCENE_CLASS(UIGachaResultCardBig)
REGISTER_SCENE_CLASS(UIGachaResultCardSmall)
REGISTER_SCENE_CLASS(UIGachaResultCardList)

void UIGachaResultCard::Awake() {
  UICardMaker::Awake();
  SetTouchable(false);
}

void UIGachaResultCard::SetData(const UserData_RecvGachaCard& card) {
  m_card = card.myCard;
  m_masterCard = m_card ? m_card->masterCard() : nullptr;
  SetTouchable(false);
  SetCardData(m_card, card.isFirstGet);
}

void UIGachaResultCard::SetCardUI(bool show) {
  ShowData(m_rarity, show ? m_masterCard : nullptr);
  SetActive(m_cardName, show);
  SetConvCode(m_cardName, m_masterCard ? m_masterCard->cardName : std::string());
}

void UIGachaResultCard::SetTouchable(bool isTouchable) {
  m_pickingGraphic->SetRaycastTarget(isTouchable);
}

void UIGachaResultCard::OnPointerClick(PointerEventData&) {
  // The graphic's own raycast flag is the switch for taps. If it has no value, that counts as off.
  if (!m_card || !m_pickingGraphic->RaycastTarget().value_or(false)) return;
  // A card without a group still opens its details.
  if (const auto* group = m_card->cardGroup()) group->Send_Req_CardBook_Read();
  CloudbarqueMain::OpenWinCardInfo(m_card, false, {}, false);
}

void UIGachaResultCardBig::SetData(const UserData_RecvGachaCard& card) {
  // The rarity's number gives the texture's index: 1 takes texture 4, and 4 and 5 share texture 3.
  constexpr size_t c_textures[] = {0, 4, 1, 2, 3, 3};  // by rarity
  // Without a card this is 6, one past the table, so no texture is chosen.
  const size_t rarity = card.myCard ? static_cast<size_t>(card.myCard->rarityType()) : std::size(c_textures);
  std::shared_ptr<Texture> texture;
  if (rarity < std::size(c_textures) && c_textures[rarity] < m_deadCutTextures.size())
    texture = m_deadCutTextures[c_textures[rarity]];
  m_cardDeadCutImage->EditMaterial().SetTexture("_Image_B", std::move(texture));
  ShowSmoke(false);
  UIGachaResultCard::SetData(card);
}

// The first one stands lower: nothing lies above him.
void UIGachaResultCardBig::SetCardUI(bool show) {
  // During the first summon the name stands at 470 instead of 430 and the rarity at 530 instead of
  // 490. Setting both on every call brings them back afterwards.
  const float lift = FirstSummon::IsRunning() ? 40.0f : 0.0f;
  m_cardName->GetTransform().SetAnchoredPosition({0, 430 + lift});
  m_rarity->GetTransform().SetAnchoredPosition({0, 490 + lift});
  UIGachaResultCard::SetCardUI(show);
}

void UIGachaResultCardBig::ShowCard(bool show) {
  // Leaves the smoke alone, so that both can be seen together while the card appears.
  BehaviourEx::SetActive(cardUI(), show);
}
void UIGachaResultCardBig::ShowSmoke(bool show) {
  SetActive(m_cardDeadCutImage, show);
}
void UIGachaResultCardBig::SetSmokePower(float power) {
  m_cardDeadCutImage->EditMaterial().SetFloat("_Smoke_Power", power);
}

void UIGachaResultCardList::SetData(const std::vector<UserData_RecvGachaCard>& cards) {
  SetActiveCount(static_cast<int>(cards.size()));
  for (size_t i = 0; i < cards.size(); ++i) {
    UIGachaResultCardSmall* card = GetObject(static_cast<int>(i));
    if (!card) return;
    card->SetData(cards[i]);
    card->SetCardUI(true);
    card->SetTouchable(true);
  }
}
