#include "battle/view/effects/BattleEffects.h"

#include "battle/view/effects/BattleEffectPacks.h"

REGISTER_SCENE_CLASS(BattleEffectBase)
REGISTER_SCENE_CLASS(BattleCardEffect)
REGISTER_SCENE_CLASS(BattleCellEffect)
REGISTER_SCENE_CLASS(BattleDeckSkillEffect)
REGISTER_SCENE_CLASS(BattleCardEffectPackData)
REGISTER_SCENE_CLASS(BattleCellEffectPackData)
REGISTER_SCENE_CLASS(BattleDeckSkillEffectPackData)
REGISTER_SCENE_CLASS(BattleCardEffectPack)
REGISTER_SCENE_CLASS(BattleCellEffectPack)
REGISTER_SCENE_CLASS(BattleDeckSkillEffectPack)

float BattleEffectBase::Play(Action fnDone) {
  fnDone();
  return 0;
}
void BattleEffectBase::Stop() {}

void BattleCardEffectPack::Preload(bool, const BattleCard*, const BattleCardEffectPackData&, IBattleEffectPos&) {}
void BattleCellEffectPack::Preload(int, const BattleCellEffectPackData&, IBattleEffectPos&) {}
void BattleCellEffectPack::PlaySearchTarget() {}
float BattleCellEffectPack::PlayChangePosTarget() {
  return 0;
}
void BattleDeckSkillEffectPack::Init(const BattleDeckSkillEffectPackData&) {}
void BattleDeckSkillEffectPack::AdjustTransform(const BoardCell&) {}
void BattleDeckSkillEffectPack::Create(const MasterData_DeckSkill&, bool) {}
SceneObject* BattleDeckSkillEffectPack::GetEffectParent(BattleEffectPlace::eAttachPosType) {
  return nullptr;
}
