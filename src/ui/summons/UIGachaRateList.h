#pragma once

#include <memory>
#include <vector>

#include "framework/lists/UIFixedList.h"
#include "framework/texts/Forward.h"
#include "ui/summons/UIGachaRateTable.h"

class ScrollView;
class UICardWhole;
class UserData_StaticCard;

// A card and how likely it is. A tap tells about it.
class UIGachaRateTableCell : public BehaviourEx {
 public:
  void SetData(const GachaRates::TCard_Probability& data);
  void OnClick();

 private:
  Ref<UITextConverter> m_cardName;
  Ref<UICardWhole> m_cardWhole;
  Ref<Text> m_value;
  std::shared_ptr<UserData_StaticCard> m_cardData;
  SCENE_FIELDS(BehaviourEx, m_cardName, m_cardWhole, m_value)
  SCENE_HANDLERS(OnClick)
};

// All cards of one rarity, the rarest first.
class UIGachaRateGroup : public BehaviourEx {
 public:
  using Cells = std::vector<Ref<UIGachaRateTableCell>>;

  // With cells from the pool, beginning at `used`; what it needs beyond them stays there.
  void SetData(const GachaRates::Group& group, Cells& pool, size_t& used);

 private:
  Ref<ImageEx> m_imgRarity;
  Ref<Text> m_value;
  Ref<UIGachaRateTableCell> m_template;
  Ref<SceneObject> m_trRootCard;
  SCENE_FIELDS(BehaviourEx, m_imgRarity, m_value, m_template, m_trRootCard)
};

class UIGachaRateList : public UIFlexibleList<UIGachaRateGroup> {
 public:
  void SetData(const GachaRates& rates);

 private:
  Ref<ScrollView> m_scrollRect;
  UIGachaRateGroup::Cells m_lstCardWhole;  // for all groups
  SCENE_FIELDS(UIFlexibleListBase, m_scrollRect)
};
