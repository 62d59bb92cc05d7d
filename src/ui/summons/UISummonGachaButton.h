#pragma once

#include <memory>
#include <vector>

#include "framework/lists/UIFixedList.h"
#include "framework/texts/Forward.h"
#include "ui/summons/Forward.h"
#include "ui/widgets/UICurrency.h"
#include "util/Event.h"

class UserData_Item;

// An offer: how many cards, and what they cost.
class UISummonGachaButton : public UICostButtonBase {
 public:
  using OnClickButtonEvent = Event<Ref<UISummonGachaButton>>;

  void SetData(const std::shared_ptr<UserData_ChestData>& chest);
  void Refresh();
  void OnChangedItemCount(const UserData_Item& item);
  void OnClick();

  int cost() const { return m_cost; }
  const MasterData_Item* masterItem() const { return m_masterItem; }
  const std::shared_ptr<UserData_ChestData>& chestData() const { return m_chestData; }
  bool sendPacket() const { return m_requireRefresh; }  // the next draw may cost something else
  int64_t eventTargetTime() const { return m_targetTime; }

 protected:
  bool IsTypePP() const override;
  bool IsTypeGP() const override;
  int GetCurrHaveCount() const override;
  std::string GetCostText() const override { return UICurrency::PriceText(m_cost); }

 private:
  OnClickButtonEvent m_onClick;
  Ref<UITextConverter> m_txtName;
  Ref<ImageEx> m_imgEx;
  Ref<ImageEx> m_imgSale;
  Ref<SceneObject> m_saleEventIcon, m_urEventIcon;

  int m_cost = 0;
  std::shared_ptr<UserData_ChestData> m_chestData;
  const MasterData_Item* m_masterItem = nullptr;  // what is paid with
  std::shared_ptr<UserData_Item> m_haveItem;      // null while he has none
  bool m_requireRefresh = false;
  int64_t m_targetTime = 0;  // when its event ends, in Unix seconds; 0 for never
  SCENE_FIELDS(UICostButtonBase, m_onClick, m_txtName, m_imgEx, m_imgSale, m_saleEventIcon, m_urEventIcon)
  SCENE_HANDLERS(OnClick)
};

// All of one kind that a pack has.
class UISummonGachaButtonList : public UIFlexibleList<UISummonGachaButton> {
 public:
  void SetData(const std::vector<std::shared_ptr<UserData_ChestData>>& chests);

  void OnEnable() override;
  void OnDisable() override;

 private:
  template <class F>
  void ForEachShown(F tell);
  void TellPP(int pp);
  void TellGP(int gp);
  void TellItemCount(UserData_Item& item, bool isNew);

  SCENE_FIELDS(UIFlexibleListBase)
};
