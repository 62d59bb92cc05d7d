/*
 * Links effect keys to template guids, and holds the effects cloned from those templates. The data
 * classes pair a key list with a guid list and build a lookup from them in Init, so lookups find
 * nothing before that. The packs clone by key while loading, and afterwards play, delay or stop by
 * key. An entry holds one effect and at most one waiting start.
 */
#pragma once

#include <algorithm>
#include <map>

#include "battle/view/effects/BattleEffectData.h"
#include "battle/view/effects/BattleEffects.h"

class BattleCard;
struct MasterData_DeckSkill;

// The part that doesn't depend on the key type, so the guids can be read without knowing it.
class BattleEffectPackDataBase : public AppAssetObject {
 public:
  const std::vector<std::string>& guidEffects() const { return m_guidEffects; }

 protected:
  std::vector<std::string> m_guidEffects;

 private:
  SCENE_FIELDS(AppAssetObject, m_guidEffects)
};

// Which template an effect has, by its key. A key that is listed twice has the first.
template <class Key>
class BattleEffectPackDataBaseT : public BattleEffectPackDataBase {
 public:
  void Init() override {
    // The shorter list decides: 3 keys and 2 guids give 2 entries.
    for (size_t i = 0; i < std::min(m_keyList.size(), m_guidEffects.size()); ++i)
      m_dicEffectGuid.emplace(m_keyList[i], m_guidEffects[i]);
  }
  // Init doesn't overwrite existing entries, so old ones must go before it can take in changed
  // lists.
  void Release() override { m_dicEffectGuid.clear(); }

  std::string TryGetGuid(Key key) const {  // empty for none
    const auto found = m_dicEffectGuid.find(key);
    return found == m_dicEffectGuid.end() ? "" : found->second;
  }
  // Searches the values in key order, so a guid shared by several keys answers with the smallest.
  // When it returns false, key holds just a default value and mustn't be used.
  bool TryGetKey(const std::string& guid, Key& key) const {
    const auto found = std::ranges::find(m_dicEffectGuid, guid, &std::pair<const Key, std::string>::second);
    const bool isFound = !guid.empty() && found != m_dicEffectGuid.end();
    key = isFound ? found->first : Key{};
    return isFound;
  }

 protected:
  std::vector<Key> m_keyList;  // side by side with the guids

 private:
  std::map<Key, std::string> m_dicEffectGuid;
};

// The effects that belong to one card, cell or side, made while the battle loads. What isn't there takes no time: what
// should follow happens at once.
template <class Key, class Effect>
class BattleEffectPackBase : public BehaviourEx {
 public:
  // Null when there is no such template, or the key has its effect.
  Effect* Add(Key key, const std::string& guid, SceneObject& parent) {
    // The key is checked first, so a template isn't loaded for an effect that is already there.
    const auto found = m_dicEffect.contains(key) ? nullptr : BattleEffectData::GetEffectTemplate<Effect>(guid);
    if (!found) return nullptr;
    Effect* made = found->Owner().Clone(&parent).template Get<Effect>();
    made->SetActive(false);
    // The entry comes into being only now, so a failed Add leaves the key free for another try.
    m_dicEffect[key].effect = made;
    return made;
  }
  // Also null when the entry is there but its reference is empty.
  Effect* TryGet(Key key) const {
    const auto found = m_dicEffect.find(key);
    return found == m_dicEffect.end() ? nullptr : found->second.effect.Get();
  }
  float GetPlayTime(Key key) const {
    const Effect* effect = TryGet(key);
    return effect ? effect->playTime() : 0;
  }
  // Answers the seconds to wait, the delay among them.
  float Play(Key key, float startDelay, Action fnDone) {
    Effect* effect = TryGet(key);
    if (!effect) {
      // Runs before Play returns, so the caller must have its own state ready by then.
      fnDone();
      return 0;
    }
    // TryGet has found the entry, so the brackets don't create one.
    RoutineHandle& later = m_dicEffect[key].later;
    // A start of this key that is still waiting is dropped along with its action, or the effect
    // would begin a second time.
    later.Stop();
    if (startDelay <= 0) return effect->Play(std::move(fnDone));
    later = StartRoutine(PlayLater(effect, startDelay, std::move(fnDone)));
    // A play time of 1.5 with a delay of 0.5 answers 2.0.
    return effect->playTime() + startDelay;
  }
  // What waits for its delay ends, too.
  void Stop(Key key) {
    // Looked up with find, because brackets would add an empty entry, and Add would then take the
    // key as used.
    if (const auto found = m_dicEffect.find(key); found != m_dicEffect.end()) found->second.Stop();
  }
  void StopAll() {
    for (auto& [key, entry] : m_dicEffect) entry.Stop();
  }
  void StopAllExcept(Key except) {
    for (auto& [key, entry] : m_dicEffect)
      if (!IsSameKey(key, except)) entry.Stop();
  }

 protected:
  // Virtual, so that a pack may treat different keys as one when StopAllExcept spares an effect.
  virtual bool IsSameKey(Key key1, Key key2) const { return key1 == key2; }

 private:
  struct Entry {
    Ref<Effect> effect;
    RoutineHandle later;

    void Stop() {
      // The waiting start goes first, so it can't play the effect again after the stop.
      later.Stop();
      if (effect) effect->Stop();
    }
  };

  // Holds a Ref and not a plain pointer, since the effect may be gone when the delay is over.
  Routine PlayLater(Ref<Effect> effect, float delay, Action fnDone) {
    co_await Seconds(delay);
    if (effect) effect->Play(std::move(fnDone));
  }

  std::map<Key, Entry> m_dicEffect;
};

class BattleCardEffectPackData : public BattleEffectPackDataBaseT<BattleEffectDefine::eBattleEffectType> {
  // Names the untyped base because the template between them registers no fields. The key list is
  // registered here, where its type is fixed.
  SCENE_FIELDS(BattleEffectPackDataBase, m_keyList)
};
class BattleCellEffectPackData : public BattleEffectPackDataBaseT<BattleCellEffect::eEffectType> {
  SCENE_FIELDS(BattleEffectPackDataBase, m_keyList)
};
class BattleDeckSkillEffectPackData : public BattleEffectPackDataBaseT<int> {
  SCENE_FIELDS(BattleEffectPackDataBase, m_keyList)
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
  // Nobody waits for this one, so its time is dropped, while the next method hands its time on.
  void PlaySearchTarget() { Play(m_searchTargetType, 0, {}); }
  float PlayChangePosTarget() { return Play(m_changePosTargetType, 0, {}); }

 private:
  void LoadEffect(const BattleCellEffectPackData& data, BattleCellEffect::eEffectType type, bool isLeftTeam,
                  IBattleEffectPos& pos);

  // Both hold the values for team 0 until Preload sets them for the actual team.
  BattleCellEffect::eEffectType m_searchTargetType = BattleCellEffect::eEffectType::SearchTarget_Team0;
  BattleCellEffect::eEffectType m_changePosTargetType = BattleCellEffect::eEffectType::ChangePosTarget_Team0;
  SCENE_FIELDS(BehaviourEx)
};

class BattleDeckSkillEffectPack : public BattleEffectPackBase<int, BattleDeckSkillEffect>, public IBattleEffectPos {
 public:
  void Init(const BattleDeckSkillEffectPackData& data);
  void AdjustTransform(const BehaviourEx& centerCell);
  // Deck skills with the same effect share it, with the colour of the first.
  void Create(const MasterData_DeckSkill& deckSkill, bool isLeftTeam);
  SceneObject* GetEffectParent(BattleEffectPlace::eAttachPosType pos) override;

 private:
  // Set by Init and read at each Create, which does nothing while it is empty.
  Ref<const BattleDeckSkillEffectPackData> m_effectDataRef;
  Ref<SceneObject> m_posEfxBottom, m_posEfxBottomTilt, m_rootDeckSkillEffect;
  SCENE_FIELDS(BehaviourEx)
};
