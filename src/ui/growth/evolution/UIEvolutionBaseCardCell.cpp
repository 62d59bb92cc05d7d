/*
 * Passes the evolution data on to two lists, one of material cards and one of items. A new recipe
 * refreshes both, a change of material cards only the first, and a change of the compose count
 * only the second.
 */
#include "ui/growth/evolution/UIEvolutionBaseCardCell.h"

#include "framework/base/Parts.h"

REGISTER_SCENE_CLASS(UIEvolutionBaseCardCell)

void UIEvolutionBaseCardCell::SetActiveMaterialCellList(bool bActive) {
  SetActive(m_mtrlCardCellList, bActive);
  SetActive(m_mtrlItemCellList, bActive);
}

void UIEvolutionBaseCardCell::ApplyRecipe(UserData_Evolution& data, const Recipe* recipe) {
  RefreshMtrlCards(data);
  ShowData(m_mtrlItemCellList, data, recipe);
}
void UIEvolutionBaseCardCell::RefreshMtrlCards(UserData_Evolution& data) {
  ShowData(m_mtrlCardCellList, data);
}
void UIEvolutionBaseCardCell::OnReqComposeCountChanged(const UserData_Evolution& data) {
  m_mtrlItemCellList->OnReqComposeCountChanged(data);
}

void UIEvolutionBaseCardCell::CollectEvolutionSuccMtrlAnimation(SceneObject& parent) {
  m_mtrlItemCellList->CollectEvolutionSuccMtrlAnimation(parent);
}
void UIEvolutionBaseCardCell::PlayEvolutionSuccAnimationStart(MtrlMoveList& moving) {
  // Collecting has to come before this: it moves the animation objects out of the item cells, so
  // that hiding the lists doesn't hide them too.
  SetActiveMaterialCellList(false);
  m_mtrlItemCellList->PlayEvolutionSuccAnimationStart(moving);
}
