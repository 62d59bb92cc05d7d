#pragma once

#include <map>

#include "battle/view/effects/BattleEffects.h"
#include "battle/view/effects/IBattleEffectPos.h"
#include "framework/settings/AppAssetObject.h"

class BattleCard;
class BoardCell;
struct MasterData_DeckSkill;

// Which template an effect has, by its key. A key that is listed twice has the first.
template <class Key>
class BattleEffectPackData : public AppAssetObject {
 public:
  void Init() override {}
  void Release() override { m_dicEffectGuid.clear(); }
  std::string TryGetGuid(Key) const { return {}; }  // empty for none
  bool TryGetKey(const std::string&, Key&) const { return false; }
  const std::vector<std::string>& guidEffects() const { return m_guidEffects; }

 protected:
  std::vector<std::string> m_guidEffects;
  std::vector<Key> m_keyList;  // side by side with the guids

 private:
  std::map<Key, std::string> m_dicEffectGuid;
};

// The effects that belong to one card, cell or side, made while the battle loads. What isn't there takes no time: what
// should follow happens at once.
template <class Key, class Effect>
class BattleEffectPackBase : public BehaviourEx {
 public:
  Effect* Add(Key, const std::string& /*guid*/, SceneObject& /*parent*/) { return nullptr; }  // null: no such template
  Effect* TryGet(Key) const { return nullptr; }
  float GetPlayTime(Key) const { return 0; }
  // Answers the seconds to wait.
  float Play(Key, float /*startDelay*/, Action fnDone) {
    fnDone();
    return 0;
  }
  void Stop(Key) {}
  void StopAll() {}
  void StopAllExcept(Key) {}

 private:
  std::map<Key, Ref<Effect>> m_dicEffect;
};

class BattleCardEffectPackData : public BattleEffectPackData<BattleEffectDefine::eBattleEffectType> {
  SCENE_FIELDS(AppAssetObject, m_guidEffects, m_keyList)
};
class BattleCellEffectPackData : public BattleEffectPackData<BattleCellEffect::eEffectType> {
  SCENE_FIELDS(AppAssetObject, m_guidEffects, m_keyList)
};
class BattleDeckSkillEffectPackData : public BattleEffectPackData<int> {
  SCENE_FIELDS(AppAssetObject, m_guidEffects, m_keyList)
};

class BattleCardEffectPack : public BattleEffectPackBase<BattleEffectDefine::eBattleEffectType, BattleCardEffect> {
 public:
  void Preload(bool isLeftTeam, const BattleCard* card, const BattleCardEffectPackData& data, IBattleEffectPos& pos);

 private:
  SCENE_FIELDS(BehaviourEx)
};

class BattleCellEffectPack : public BattleEffectPackBase<BattleCellEffect::eEffectType, BattleCellEffect> {
 public:
  void Preload(int idxTeam, const BattleCellEffectPackData& data, IBattleEffectPos& pos);
  void PlaySearchTarget();
  float PlayChangePosTarget();

 private:
  BattleCellEffect::eEffectType m_searchTargetType = BattleCellEffect::eEffectType::SearchTarget_Team0;
  BattleCellEffect::eEffectType m_changePosTargetType = BattleCellEffect::eEffectType::ChangePosTarget_Team0;
  SCENE_FIELDS(BehaviourEx)
};

class BattleDeckSkillEffectPack : public BattleEffectPackBase<int, BattleDeckSkillEffect>, public IBattleEffectPos {
 public:
  void Init(const BattleDeckSkillEffectPackData& data);
  void AdjustTransform(const BoardCell& centerCell);
  void Create(const MasterData_DeckSkill& deckSkill, bool isLeftTeam);
  SceneObject* GetEffectParent(BattleEffectPlace::eAttachPosType pos) override;

 private:
  Ref<const BattleDeckSkillEffectPackData> m_effectDataRef;
  Ref<SceneObject> m_posEfxBottom, m_posEfxBottomTilt, m_rootDeckSkillEffect;
  SCENE_FIELDS(BehaviourEx)
};
