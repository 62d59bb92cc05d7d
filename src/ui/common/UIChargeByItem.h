#pragma once

#include "framework/controls/ToggleEx.h"
#include "framework/texts/Forward.h"
#include "ui/common/WinChargePopup.h"

class UIItem;
class UIObjectInstanceMaker;
class UserData_Item;

// Something to eat or to drink that the player may have.
class UIChargeItemCell : public ToggleEx {
 public:
  bool SetData(int itemPID);  // whether he has any
  const MasterData_Item* masterData() const { return m_masterData; }

  void Awake() override;

 private:
  Ref<UIObjectInstanceMaker> m_itemMaker;
  Ref<UIItem> m_uiItem;
  Ref<Text> m_count;
  const MasterData_Item* m_masterData = nullptr;
  SCENE_FIELDS(ToggleEx, m_itemMaker, m_count)
};

// More strength by what the player has in his bag: one kind of it, and as many as he likes.
class UIChargeByItem : public BehaviourEx {
 public:
  void Open(Item::eTypeSub_Stamina type);
  void Refresh();

  void OnToggleItem(bool bOn);
  void OnClickPlus() { Change(m_useCount + 1); }
  void OnClickMinus() { Change(m_useCount - 1); }
  void OnClickMax();
  void OnClickUse();

 private:
  void ChangeItem(const MasterData_Item* item);
  void Change(int count);
  void RefreshCount();

  std::vector<Ref<UIChargeItemCell>> m_chargeItems;
  Ref<Text> m_countText, m_beforeStamina, m_afterStamina;
  Ref<UITextConverter> m_maxText;
  std::vector<Ref<SceneObject>> m_icons;
  Ref<Selectable> m_useButton;
  const StaminaKind* m_kind = nullptr;
  std::shared_ptr<UserData_Item> m_curSelectItem;
  int m_onceHealAmount = 0, m_hasCount = 0, m_useCount = 0;
  SCENE_FIELDS(BehaviourEx, m_chargeItems, m_countText, m_beforeStamina, m_afterStamina, m_maxText, m_icons,
               m_useButton)
  SCENE_HANDLERS(OnToggleItem, OnClickPlus, OnClickMinus, OnClickMax, OnClickUse)
};
