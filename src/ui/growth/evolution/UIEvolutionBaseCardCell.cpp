#include "ui/growth/evolution/UIEvolutionBaseCardCell.h"

REGISTER_SCENE_CLASS(UIEvolutionBaseCardCell)

void UIEvolutionBaseCardCell::SetActiveMaterialCellList(bool bActive) {
  SetActive(m_mtrlCardCellList.Get(), bActive);
  SetActive(m_mtrlItemCellList.Get(), bActive);
}

void UIEvolutionBaseCardCell::ApplyRecipe(UserData_Evolution& data, const Recipe* recipe) {
  RefreshMtrlCards(data);
  if (m_mtrlItemCellList) m_mtrlItemCellList->SetData(data, recipe);
}
void UIEvolutionBaseCardCell::RefreshMtrlCards(UserData_Evolution& data) {
  if (m_mtrlCardCellList) m_mtrlCardCellList->SetData(data);
}
void UIEvolutionBaseCardCell::OnReqComposeCountChanged(const UserData_Evolution& data) {
  if (m_mtrlItemCellList) m_mtrlItemCellList->OnReqComposeCountChanged(data);
}

void UIEvolutionBaseCardCell::CollectEvolutionSuccMtrlAnimation(SceneObject& parent) {
  if (m_mtrlItemCellList) m_mtrlItemCellList->CollectEvolutionSuccMtrlAnimation(parent);
}
void UIEvolutionBaseCardCell::PlayEvolutionSuccAnimationStart(MtrlMoveList& moving) {
  SetActiveMaterialCellList(false);
  if (m_mtrlItemCellList) m_mtrlItemCellList->PlayEvolutionSuccAnimationStart(moving);
}
