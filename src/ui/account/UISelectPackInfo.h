#pragma once

#include "framework/lists/UIObjectInstanceMaker.h"
#include "framework/texts/Forward.h"
#include "platform/draw/Forward.h"

class UICardRarity;
class UICardSimple;
class UserData_Card;
struct MasterData_CardPackStart;

// A card with its rarity and its name. Touched, it tells everything about itself.
class UICardWithRarity : public BehaviourEx {
 public:
  void SetDataCard(int pid);
  void OnClick();

 private:
  Ref<UIObjectInstanceMaker> cardMaker;
  Ref<UICardRarity> m_uiCardRarity;
  Ref<UITextConverter> m_uiTextConverter;
  std::shared_ptr<UserData_Card> m_card;
  Ref<UICardSimple> cardSimple;
  SCENE_FIELDS(BehaviourEx, cardMaker, m_uiCardRarity, m_uiTextConverter)
  SCENE_HANDLERS(OnClick)
};

// Who is in a starter pack, and what each of them is good for.
class UISelectPackInfo : public BehaviourEx {
 public:
  void OpenPackInfo(const MasterData_CardPackStart& pack);
  void OnClikClose() { SetActive(false); }

 private:
  Ref<UITextConverter> m_txtTitle, m_txtDeckEffect;
  std::vector<Ref<UICardWithRarity>> m_lstCards;
  Ref<Text> m_txtCardEffect;
  SCENE_FIELDS(BehaviourEx, m_txtTitle, m_txtDeckEffect, m_lstCards, m_txtCardEffect)
  SCENE_HANDLERS(OnClikClose)
};
