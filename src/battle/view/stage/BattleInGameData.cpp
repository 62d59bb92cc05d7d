/*
 * Looks up what a battle is shown with: templates through a list of paths, and three effect packs.
 * The packs follow this asset's own Init and Release, each time after the base class has done its
 * part. The static lookups answer null while there is no instance.
 */
#include "battle/view/stage/BattleInGameData.h"

#include "framework/assets/ResourceLoader.h"
#include "platform/core/SceneObject.h"

REGISTER_SCENE_CLASS(BattleInGameData)

void BattleInGameData::Init() {
  AppAssetObjectSingleton::Init();
  ForEachPack([](AppAssetObject& pack) { pack.Init(); });
}

void BattleInGameData::Release() {
  AppAssetObjectSingleton::Release();
  ForEachPack([](AppAssetObject& pack) { pack.Release(); });
}

template <class Call>
void BattleInGameData::ForEachPack(Call call) {
  // A pack that isn't set is skipped.
  if (m_cardEffectPackData) call(*m_cardEffectPackData);
  if (m_cellEffectPackData) call(*m_cellEffectPackData);
  if (m_deckSkillEffectPackData) call(*m_deckSkillEffectPackData);
}

std::shared_ptr<Template> BattleInGameData::GetTemplate(eDataIndex index) {
  const auto i = static_cast<size_t>(index);
  // The list may be shorter than the enum: with five paths, Flash_SpecialSkill is index 5 and
  // gives null, as an empty path does.
  if (!instance() || i >= instance()->m_dataArray.size() || instance()->m_dataArray[i].empty()) return nullptr;
  return ResourceLoader::Load<Template>(instance()->m_dataArray[i]);
}

SceneObject* BattleInGameData::CreateInstance(eDataIndex index, SceneObject* parent) {
  const std::shared_ptr<Template> found = GetTemplate(index);
  return found ? &found->Create(parent) : nullptr;
}

const BattleCardEffectPackData* BattleInGameData::GetCardEffectPackData() {
  // The asset keeps ownership; the caller gets a plain pointer.
  return instance() ? instance()->m_cardEffectPackData.get() : nullptr;
}
const BattleCellEffectPackData* BattleInGameData::GetCellEffectPackData() {
  return instance() ? instance()->m_cellEffectPackData.get() : nullptr;
}
const BattleDeckSkillEffectPackData* BattleInGameData::GetDeckSkillEffectPackData() {
  return instance() ? instance()->m_deckSkillEffectPackData.get() : nullptr;
}
