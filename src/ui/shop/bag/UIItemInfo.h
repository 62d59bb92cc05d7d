#pragma once

#include <memory>

#include "framework/base/BehaviourEx.h"
#include "framework/texts/Forward.h"
#include "platform/core/Geometry.h"
#include "platform/draw/Forward.h"

class UIItem;
class UIObjectInstanceMaker;
class UserData_Item;
struct Req_Item_Use;

// All about an item in the bag. Food and drink can be used here, and so can the invitation of another nation.
class UIItemInfo : public BehaviourEx {
 public:
  using ItemRef = std::shared_ptr<UserData_Item>;

  void SetData(const ItemRef& item);  // null: none
  void OnItemCountChanged(const UserData_Item& item);

  void OnClickUsingCountInc() { ChangeUsingCount(1); }
  void OnClickUsingCountDec() { ChangeUsingCount(-1); }
  void OnClickUsing();

  void Awake() override;

 private:
  void ApplyData();
  void ShowNotice();
  void ChangeUsingCount(int by);
  void ShowUsingCount();
  Req_Item_Use MakeRequest() const;
  void AskToHeal();
  void AskToMove();

  Ref<UIObjectInstanceMaker> m_itemMaker;
  Ref<UIItem> m_uiItem;
  Ref<Text> m_itemQty, m_itemHaveCount, m_usingCount;
  Ref<UITextConverter> m_itemName, m_itemRarity, m_itemKinds, m_itemDesc, m_notice;
  Ref<SceneObject> m_rootUsing;
  // Of the number to use; then of what the question is about.
  Color m_colorUsingCount{1, 1, 1, 1};
  Color m_colorMsgHealItemName{0, 1, 0, 1}, m_colorMsgUseCount{1, 1, 0, 1}, m_colorMsgEffect{0, 1, 1, 1};
  ItemRef m_itemData;
  int m_wannaUsingCount = 1;
  SCENE_FIELDS(BehaviourEx, m_itemMaker, m_itemQty, m_itemHaveCount, m_usingCount, m_itemName, m_itemRarity,
               m_itemKinds, m_itemDesc, m_notice, m_rootUsing, m_colorUsingCount, m_colorMsgHealItemName,
               m_colorMsgUseCount, m_colorMsgEffect)
  SCENE_HANDLERS(OnClickUsingCountInc, OnClickUsingCountDec, OnClickUsing)
};
