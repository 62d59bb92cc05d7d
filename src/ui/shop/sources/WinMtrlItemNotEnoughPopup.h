#pragma once

#include "framework/lists/UIFixedList.h"
#include "framework/windows/WinKinds.h"
#include "platform/ui/EventHandlers.h"

class UIItemStandard;
class UIObjectInstanceMaker;
struct MasterData_Item;

// A material that the player is short of. A tap tells where it can be found.
class UINotEnoughItemCell : public BehaviourEx, public IPointerDownHandler, public IPointerClickHandler {
 public:
  void SetData(const MasterData_Item* item);

  void OnPointerDown(PointerEventData&) override {}  // the press is the cell's, or there would be no click
  void OnPointerClick(PointerEventData& event) override;

 private:
  Ref<UIObjectInstanceMaker> m_itemMaker;
  Ref<UIItemStandard> m_uiItem;
  const MasterData_Item* m_masterItem = nullptr;
  SCENE_FIELDS(BehaviourEx, m_itemMaker)
};

class UINotEnoughItemCellLIst : public UIFixedList<UINotEnoughItemCell> {
  SCENE_FIELDS(UIFixedListBase)
};

// Which materials a card's evolution still lacks.
class WinMtrlItemNotEnoughPopup : public WinPopupBase {
 protected:
  void onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) override;

 private:
  Ref<UINotEnoughItemCellLIst> m_itemList;
  SCENE_FIELDS(WinPopupBase, m_itemList)
};
