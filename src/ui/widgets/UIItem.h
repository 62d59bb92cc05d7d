#pragma once

#include "framework/lists/UIScrollCell.h"
#include "framework/pictures/Forward.h"
#include "framework/texts/Forward.h"
#include "ui/widgets/UICardBase.h"

class UIObjectInstanceMaker;
struct MasterData_Item;

// What an item looks like, in a frame that tells how rare it is.
class UIItem : public UIObjectWithPID {
 public:
  void SetItemData(const MasterData_Item* item);

 private:
  Ref<ImageEx> m_imgItem, m_imgFrame, m_imgRarityText;
  float m_rarityTextAspectRatio = 50;  // how high the rarity's name is
  SCENE_FIELDS(UIObjectWithPID, m_imgItem, m_imgFrame, m_imgRarityText, m_rarityTextAspectRatio)
};

// The same with how many there are.
class UIItemSimple : public UIItem {
 public:
  void SetItemAmount(int qty);

 private:
  Ref<Text> m_textItemAmount;
  SCENE_FIELDS(UIItem, m_textItemAmount)
};

// An item with its name. Without an item it is hidden.
class UIItemStandard : public BehaviourEx {
 public:
  void SetItemData(const MasterData_Item* item);
  void Awake() override;

 private:
  Ref<UIObjectInstanceMaker> m_itemMaker;
  Ref<ImageEx> m_outFrame;
  Ref<UITextConverter> m_itemName;
  Ref<UIItem> m_uiItem;
  const MasterData_Item* m_dataItem = nullptr;
  SCENE_FIELDS(BehaviourEx, m_itemMaker, m_outFrame, m_itemName)
};

// Both of them in lists. A tap tells more about the item.
class UIItemScrollCellBase : public UIScrollCell {
 public:
  void OnCellClick() override;

 protected:
  UIObjectInstanceMaker* itemMaker() const { return m_itemMaker.Get(); }
  int m_itemPID = 0;

 private:
  Ref<UIObjectInstanceMaker> m_itemMaker;
  SCENE_FIELDS(UIScrollCell, m_itemMaker)
};

class UIItemSimpleScrollCell : public UIItemScrollCellBase {
 public:
  void SetData(const MasterData_Item* item, int qty);
  void OnCreated() override;

 private:
  Ref<UIItemSimple> m_uiItem;
  SCENE_FIELDS(UIItemScrollCellBase)
};

class UIItemStandardScrollCell : public UIItemScrollCellBase {
 public:
  void SetData(const MasterData_Item* item, int qty);
  void OnCreated() override;

 private:
  Ref<Text> m_itemQty;
  Ref<UIItemStandard> m_uiItem;
  SCENE_FIELDS(UIItemScrollCellBase, m_itemQty)
};
