#include "battle/view/stage/BattleInGameData.h"

#include "platform/core/SceneObject.h"

REGISTER_SCENE_CLASS(BattleInGameData)

void BattleInGameData::Init() {
  AppAssetObjectSingleton::Init();
}
void BattleInGameData::Release() {
  AppAssetObjectSingleton::Release();
}
SceneObject* BattleInGameData::CreateInstance(eDataIndex, SceneObject*) {
  return nullptr;
}
const BattleCardEffectPackData* BattleInGameData::GetCardEffectPackData() {
  return instance() ? instance()->m_cardEffectPackData.get() : nullptr;
}
const BattleCellEffectPackData* BattleInGameData::GetCellEffectPackData() {
  return instance() ? instance()->m_cellEffectPackData.get() : nullptr;
}
const BattleDeckSkillEffectPackData* BattleInGameData::GetDeckSkillEffectPackData() {
  return instance() ? instance()->m_deckSkillEffectPackData.get() : nullptr;
}
