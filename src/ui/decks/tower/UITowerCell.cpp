#include "ui/decks/tower/UITowerCell.h"

#include "data/StageTables.h"
#include "framework/base/Parts.h"
#include "framework/lists/UIImageProgress.h"
#include "framework/pictures/ImageEx.h"
#include "framework/texts/UITextConverter.h"
#include "model/battles/UserData_TowerofGod.h"

REGISTER_SCENE_CLASS(UITowerCell)

void UITowerCell::OnDestroy() {
  m_towerInfo = nullptr;
  UIScrollCell::OnDestroy();
}

void UITowerCell::SetData(FloorRef floor, ETOWER_TYPE type, Delegate<void(UITowerCell&)> fnClick) {
  m_towerInfo = std::move(floor);
  m_onClickAction = std::move(fnClick);
  SetActive(m_towerInfo != nullptr);
  if (!m_towerInfo) return;
  m_text->SetConvCode("GODTOWER00005", {m_towerInfo->floor()});
  m_text->SetColor(type == ETOWER_TYPE::FUTURE ? Color{0.5f, 0.5f, 0.5f} : Color{1, 1, 1});
  SetSprite(m_imgTower, static_cast<int>(type));
  m_stars->SetProgress(m_towerInfo->showStarCount);
  ShowNeed();
}

void UITowerCell::ShowNeed() {
  const MasterData_Stage* stage = m_towerInfo->stageData;
  const bool isShipReady = !stage || stage->IsRequiredLevelStage();
  SetActive(m_stars, isShipReady);
  SetActive(m_needLevel, !isShipReady);
  if (!isShipReady) m_needLevel->SetAttachedText(std::to_string(stage->Required_Level));
}

void UITowerCell::OnCellClick() {
  m_onClickAction(*this);
  UIScrollCell::OnCellClick();
}
