#pragma once

#include <memory>
#include <vector>

#include "framework/lists/UIGridList.h"
#include "framework/texts/Forward.h"
#include "model/cards/UserData_MyCard.h"
#include "platform/draw/Forward.h"
#include "platform/ui/EventHandlers.h"
#include "ui/widgets/UICardMaker.h"
#include "ui/widgets/UICardWhole.h"

class UICardRarity;

// Somebody who has come: a tap tells about him.
class UIGachaResultCard : public UICardMaker<UICardGachaResult, UserData_MyCard>, public IPointerClickHandler {
 public:
  void SetData(const UserData_RecvGachaCard& card);
  virtual void SetCardUI(bool show);  // his name, and how rare he is
  void SetTouchable(bool isTouchable);

  void Awake() override;
  void OnPointerClick(PointerEventData& event) override;

 protected:
  Ref<UICardRarity> m_rarity;
  Ref<UITextConverter> m_cardName;

 private:
  const MasterData_Card* m_masterCard = nullptr;
  std::shared_ptr<UserData_MyCard> m_card;
  Ref<Graphic> m_pickingGraphic;
  SCENE_FIELDS(UICardMakerBase, m_rarity, m_cardName, m_pickingGraphic)
};

// Alone, out of a smoke in the colour of his rarity.
class UIGachaResultCardBig : public UIGachaResultCard {
 public:
  void SetData(const UserData_RecvGachaCard& card);
  void SetCardUI(bool show) override;
  void ShowCard(bool show);
  void ShowSmoke(bool show);
  void SetSmokePower(float power);  // 0: nothing else is seen; 1: nothing of it is left

 private:
  Ref<Image> m_cardDeadCutImage;
  std::vector<std::shared_ptr<Texture>> m_deadCutTextures;  // C, R, SR, UR and above, UC
  SCENE_FIELDS(UIGachaResultCard, m_cardDeadCutImage, m_deadCutTextures)
};

// Among all the others.
class UIGachaResultCardSmall : public UIGachaResultCard {
  SCENE_FIELDS(UIGachaResultCard)
};

class UIGachaResultCardList : public UIGridComponentList<UIGachaResultCardSmall> {
 public:
  void SetData(const std::vector<UserData_RecvGachaCard>& cards);

 private:
  SCENE_FIELDS(UIGridComponentListBase)
};
