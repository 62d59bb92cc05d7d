/*
 * Fills the packs of a card, a cell and a deck skill side from their data. A key leads to a guid,
 * Add clones that template at most once for the key, and LoadEffect then builds what is seen. The
 * deck skill pack supplies its own anchors, so its Init must run before AdjustTransform and
 * Create.
 */
#include "battle/view/effects/BattleEffectPacks.h"

#include "data/DeckSkillTables.h"

REGISTER_SCENE_CLASS(BattleEffectPackDataBase)
REGISTER_SCENE_CLASS(BattleCardEffectPackData)
REGISTER_SCENE_CLASS(BattleCellEffectPackData)
REGISTER_SCENE_CLASS(BattleDeckSkillEffectPackData)
REGISTER_SCENE_CLASS(BattleCardEffectPack)
REGISTER_SCENE_CLASS(BattleCellEffectPack)
REGISTER_SCENE_CLASS(BattleDeckSkillEffectPack)

void BattleCardEffectPack::Preload(bool isLeftTeam, const BattleCard* card, const BattleCardEffectPackData& data,
                                   IBattleEffectPos& pos) {
  if (!card) return;
  for (const std::string& guid : data.guidEffects()) {
    BattleEffectDefine::eBattleEffectType key;
    // A guid beyond the end of the key list, or one whose key went to an earlier guid, isn't in
    // the lookup and is left out.
    if (!data.TryGetKey(guid, key)) continue;
    if (BattleCardEffect* made = Add(key, guid, Owner())) made->LoadEffect(isLeftTeam, pos);
  }
}

void BattleCellEffectPack::Preload(int idxTeam, const BattleCellEffectPackData& data, IBattleEffectPos& pos) {
  using enum BattleCellEffect::eEffectType;
  const bool isLeftTeam = idxTeam == 0;
  // Remembered so that later plays needn't name the team. Any index but 0 counts as the right
  // team.
  m_searchTargetType = isLeftTeam ? SearchTarget_Team0 : SearchTarget_Team1;
  m_changePosTargetType = isLeftTeam ? ChangePosTarget_Team0 : ChangePosTarget_Team1;
  for (const auto type : {m_searchTargetType, LineAttack, RowAttack, CreateToken, m_changePosTargetType})
    LoadEffect(data, type, isLeftTeam, pos);
}

void BattleCellEffectPack::LoadEffect(const BattleCellEffectPackData& data, BattleCellEffect::eEffectType type,
                                      bool isLeftTeam, IBattleEffectPos& pos) {
  // A type without a guid gives an empty string, for which Add returns null.
  if (BattleCellEffect* made = Add(type, data.TryGetGuid(type), Owner())) made->LoadEffect(isLeftTeam, pos);
}

void BattleDeckSkillEffectPack::Init(const BattleDeckSkillEffectPackData& data) {
  m_effectDataRef = &data;
  m_posEfxBottomTilt = SceneObject::Create("BottomTilt", &Owner());
  m_posEfxBottom = SceneObject::Create("Bottom", &Owner());
  m_rootDeckSkillEffect = SceneObject::Create("DeckSkillEffect", &Owner());
}

void BattleDeckSkillEffectPack::AdjustTransform(const BehaviourEx& centerCell) {
  GetTransform().SetPosition(centerCell.GetTransform().Position());
  // Only the tilted anchor takes the cell's rotation, while the other keeps that of the pack.
  m_posEfxBottomTilt->GetTransform().SetRotation(centerCell.GetTransform().Rotation());
}

void BattleDeckSkillEffectPack::Create(const MasterData_DeckSkill& deckSkill, bool isLeftTeam) {
  if (!m_effectDataRef) return;
  const int key = deckSkill.effectID;
  if (BattleDeckSkillEffect* made = Add(key, m_effectDataRef->TryGetGuid(key), *m_rootDeckSkillEffect))
    made->LoadEffect(isLeftTeam, *this, deckSkill.targetAttrType);
}

SceneObject* BattleDeckSkillEffectPack::GetEffectParent(BattleEffectPlace::eAttachPosType pos) {
  // Any place other than BottomTilt falls back to the flat anchor.
  return pos == BattleEffectPlace::eAttachPosType::BottomTilt ? m_posEfxBottomTilt.Get() : m_posEfxBottom.Get();
}
