#pragma once

#include <map>
#include <vector>

#include "data/BattleDefine.h"
#include "framework/base/BehaviourExSingleton.h"
#include "framework/sound/BgmSoundLinkerBase.h"
#include "framework/sound/SimpleSound.h"

// The sounds of one battle. When several effects want the same one in the same frame, it is heard once.
class BattleSoundMgr : public BehaviourExSingleton<BattleSoundMgr> {
 public:
  using eSound = BattleDefine::eBattleSoundType;

  static void Create(SceneObject& parent) { SceneObject::Create("BattleSoundMgr", &parent).Add<BattleSoundMgr>(); }
  static void Play(eSound type);
  static void StockSound(eSound type);  // for the end of this frame
  static void ClearStockSounds();       // what was left off isn't heard
  static void StopAll();

  void LateUpdate() override;

 private:
  void PlayNow(eSound type);

  std::map<eSound, SimpleSoundFX> m_dicSimpleSoundFX;  // those that were asked for; some are silent
  std::vector<eSound> m_lstStock;
  SCENE_FIELDS(BehaviourExSingleton<BattleSoundMgr>)
};

// What an effect sounds like. It plays when the effect does.
class BattleSoundLinker : public BehaviourEx {
 public:
  void PlaySound();
  void Stop() { m_later.Stop(); }  // if it hasn't been heard yet

 private:
  BattleDefine::eBattleSoundType m_battleSound = BattleDefine::eBattleSoundType::NONE;
  float m_startDelay = 0;  // seconds
  RoutineHandle m_later;
  SCENE_FIELDS(BehaviourEx, m_battleSound, m_startDelay)
};

// Battles sound different in the morning, at noon, in the evening and at night.
class BattleTimeBgmSoundLinker : public BgmSoundLinkerBase {
 protected:
  std::string GetBgmSoundID() const override;

 private:
  SCENE_FIELDS(BgmSoundLinkerBase)
};
