#pragma once

#include "framework/lists/UIFixedList.h"
#include "model/growth/UserData_Evolution.h"
#include "platform/draw/Forward.h"
#include "platform/ui/EventHandlers.h"
#include "ui/growth/SuccAnimationMtrls.h"
#include "ui/growth/UIComposeMaterialCardScrollList.h"

class UIItemStandard;

// The other copies of the card that become one with it.
class UIEvolutionMaterialCardCellList : public UIComposeMaterialCardScrollList {
 public:
  void ResetCardData() override {}  // the page fills it anew

 protected:
  std::string MakeRemainRemainMtrlNeedCountText(int remainNeedCount) const override;

 private:
  SCENE_FIELDS(UIComposeMaterialCardScrollList)
};

// An item that it takes: how many the player has, and how many there must be. A tap tells more about it.
class UIEvolutionMaterialItemCell : public BehaviourEx, public IPointerDownHandler, public IPointerClickHandler {
 public:
  void SetData(const UserData_Evolution::MaterialItemData& data, int cntReqEvolution);
  void CollectEvolutionSuccMtrlAnimation(SceneObject& parent);
  void PlayEvolutionSuccAnimationStart(MtrlMoveList& moving);

  void OnPointerDown(PointerEventData&) override {}  // the press is the cell's, or there would be no click
  void OnPointerClick(PointerEventData& event) override;
  void Awake() override;

 private:
  Ref<UIObjectInstanceMaker> m_itemMaker;
  Ref<Text> m_txtCount;
  Color m_colorNotEnough{1, 0, 0, 1};
  Ref<UIEvolutionSuccAnimationMtrlItem> m_evolutionSuccAniMtrlItem;
  Ref<UIItemStandard> m_uiItem;
  const MasterData_Item* m_item = nullptr;
  SCENE_FIELDS(BehaviourEx, m_itemMaker, m_txtCount, m_colorNotEnough, m_evolutionSuccAniMtrlItem)
};

class UIEvolutionMaterialItemCellList : public UIFixedComponentList<UIEvolutionMaterialItemCell> {
 public:
  using Recipe = UserData_Evolution::ResultPreviewData;

  void SetData(const UserData_Evolution& data, const Recipe* recipe);
  void OnReqComposeCountChanged(const UserData_Evolution& data) { SetData(data, data.currRecipe()); }
  void CollectEvolutionSuccMtrlAnimation(SceneObject& parent);
  void PlayEvolutionSuccAnimationStart(MtrlMoveList& moving);

 private:
  int m_materialItemCount = 0;  // cells in use
  SCENE_FIELDS(UIFixedListBase)
};
