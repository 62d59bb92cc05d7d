/*
 * Ties the visibility of both material lists to the base card: without a card they are hidden, and
 * setting one shows them again. For the success animation, CollectEvolutionSuccMtrlAnimation has
 * to run before PlayEvolutionSuccAnimationStart.
 */
#pragma once

#include "ui/growth/UIComposeBaseCardCell.h"
#include "ui/growth/evolution/UIEvolutionMaterials.h"

// The card that is to become another one, with all that it takes.
class UIEvolutionBaseCardCell : public UIComposeBaseCardCell {
 public:
  using Recipe = UserData_Evolution::ResultPreviewData;

  // A null recipe leaves the item cells hidden, as no item is then in use.
  void ApplyRecipe(UserData_Evolution& data, const Recipe* recipe);
  void RefreshMtrlCards(UserData_Evolution& data);
  void OnReqComposeCountChanged(const UserData_Evolution& data);
  void SetActiveMaterialCellList(bool bActive);

  void CollectEvolutionSuccMtrlAnimation(SceneObject& parent);
  void PlayEvolutionSuccAnimationStart(MtrlMoveList& moving);

 protected:
  void onSetBaseCardNull() override { SetActiveMaterialCellList(false); }
  void onSetBaseCardData(UserData_ComposeBase&) override { SetActiveMaterialCellList(true); }

 private:
  Ref<UIEvolutionMaterialCardCellList> m_mtrlCardCellList;
  Ref<UIEvolutionMaterialItemCellList> m_mtrlItemCellList;
  SCENE_FIELDS(UIComposeBaseCardCell, m_mtrlCardCellList, m_mtrlItemCellList)
};
