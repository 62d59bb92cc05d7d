#pragma once

#include <string>

#include "data/CardTables.h"
#include "framework/pictures/Forward.h"
#include "ui/widgets/UICardBase.h"

class Texture;
class UserData_CardGroupForCell;

// A card's picture in the frame of its rarity, with the sign of its attribute.
class UICardSimple : public UICardBase {
 public:
  // Without a card there is nothing to be seen.
  void SetData(const std::shared_ptr<UserData_Card>& card, bool bNewCard, bool bRewardCard) override;
  void SetAttributeType(Card::eAttributeType attr);

  // While a copy is dragged out of a list. Both answer whether something is seen in its place.
  virtual bool OnDragDropBeginEvent(const UserData_CardGroupForCell& group);
  virtual bool OnDragDropEndEvent(const UserData_CardGroupForCell& group);

  void OnDestroy() override;

 protected:
  // What is printed on the card, and what changes while the player owns it.
  virtual void applyCardData(const UserData_Card&, [[maybe_unused]] bool bRewardCard) {}
  virtual void applyFlexibleCardData(const UserData_Card&, [[maybe_unused]] bool bRewardCard) {}
  virtual std::string GetCardTexturePath(const MasterData_Card& card) const { return card.cardImagePath(); }

 private:
  void ShowTexture(const std::string& path, std::shared_ptr<Texture> texture);

  Ref<RawImage> m_imgSprite;
  Ref<ImageEx> m_imgFrame, m_imgAttr;
  std::string m_prefixFrame = "Frame_", m_prefixAttr = "Attr_";
  std::shared_ptr<UserData_Card> m_cardData;
  std::string m_pathTexture;  // of the picture that it shows, or will when that has come
  SCENE_FIELDS(UICardBase, m_imgSprite, m_imgFrame, m_imgAttr, m_prefixFrame, m_prefixAttr)
};

// Who is on the card, cut out.
class UICardSimpleFigure : public UICardSimple {
 protected:
  std::string GetCardTexturePath(const MasterData_Card& card) const override { return card.figureImagePath(); }

 private:
  SCENE_FIELDS(UICardSimple)
};
