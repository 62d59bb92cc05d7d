/*
 * Shows a held card or its back, with a mark on new ones; the summon result adds a glow and can
 * keep the card turned down.
 */
#include "ui/widgets/UICardWhole.h"

#include "framework/pictures/ImageEx.h"
#include "model/cards/UserData_MyCardGroup.h"

REGISTER_SCENE_CLASS(UICardWhole)
REGISTER_SCENE_CLASS(UICardGachaResult)

void UICardWhole::SetCardData(const CardRef& data, bool bNewCard, bool bRewardCard) {
  UICardWithMakerBase::SetCardData(data, bNewCard, bRewardCard);
  showBackImage(!data);
  ShowNewMark(data && bNewCard);
}

void UICardWhole::SetAlbumCardData(const std::shared_ptr<UserData_MyCardGroup>& group) {
  if (group && group->albumCard())
    SetCardData(group, group->isNew(), false);
  else
    SetCardData(nullptr, false, false);
}

void UICardWhole::RefreshNewMark(const UserData_MyCardGroup* group) {
  ShowNewMark(group && group->isNew());
}

void UICardGachaResult::SetCardData(const CardRef& data, bool bNewCard, bool bRewardCard) {
  // Taken from the real data, so the glow tells the rarity even while the back is forced.
  m_rarityBackEffect->SetSprite(data ? m_prefixRarityBackEffect + EnumText(data->rarityType()) : "");
  // The null is stored as well: turning the card over takes setIsForceShowBack(false) and another
  // SetCardData.
  UICardWithMaker::SetCardData(m_isForceShowBack ? nullptr : data, bNewCard, bRewardCard);
}

void UICardGachaResult::SetLevel(int level) {
  if (cardUI()) cardUI()->SetLevel(level);
}
