#pragma once

#include "ui/widgets/UICardWithMaker.h"

class UserData_MyCardGroup;

// A card that can lie on its face: without one, its back is seen. New ones say so.
class UICardWhole : public UICardWithMakerBase {
 public:
  void SetCardData(const CardRef& data, bool bNewCard, bool bRewardCard) override;
  // As in the card book: what the player has never had lies on its face.
  void SetAlbumCardData(const std::shared_ptr<UserData_MyCardGroup>& group);
  void RefreshNewMark(const UserData_MyCardGroup* group);
  void ShowNewMark(bool bShow) { SetActive(m_newMark, bShow); }
  void showBackImage(bool bShow) { SetActive(m_cardBackImage, bShow); }

 private:
  Ref<SceneObject> m_cardBackImage, m_newMark;
  SCENE_FIELDS(UICardWithMakerBase, m_cardBackImage, m_newMark)
};

// What a summon has brought, in the light of its rarity. It may lie on its face until it is turned over.
class UICardGachaResult : public UICardWithMaker<UICardWhole, UserData_Card> {
 public:
  void SetCardData(const CardRef& data, bool bNewCard, bool bRewardCard) override;
  void setIsForceShowBack(bool isForced) { m_isForceShowBack = isForced; }
  void SetLevel(int level);

 private:
  Ref<ImageEx> m_rarityBackEffect;
  std::string m_prefixRarityBackEffect = "Gacha_Glow_";
  bool m_isForceShowBack = false;
  SCENE_FIELDS(UICardHolder, m_rarityBackEffect, m_prefixRarityBackEffect, m_isForceShowBack)
};
