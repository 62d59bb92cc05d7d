#pragma once

#include <string>

#include "data/CardDefine.h"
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
  virtual std::shared_ptr<Texture> GetCardTexture() const;

  const std::shared_ptr<UserData_Card>& cardData() const { return m_cardData; }

 private:
  Ref<RawImage> m_imgSprite;
  Ref<ImageEx> m_imgFrame, m_imgAttr;
  std::string m_prefixFrame = "Frame_", m_prefixAttr = "Attr_";
  std::shared_ptr<UserData_Card> m_cardData;
  SCENE_FIELDS(UICardBase, m_imgSprite, m_imgFrame, m_imgAttr, m_prefixFrame, m_prefixAttr)
};

// Who is on the card, cut out.
class UICardSimpleFigure : public UICardSimple {
 protected:
  std::shared_ptr<Texture> GetCardTexture() const override;

 private:
  SCENE_FIELDS(UICardSimple)
};
