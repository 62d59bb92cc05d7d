#pragma once

#include <string>
#include <vector>

#include "battle/view/effects/IBattleEffectPos.h"
#include "framework/base/BehaviourEx.h"
#include "util/TypeOps.h"

// What is seen of an effect at one place, made of one or more templates. It is hidden until it plays.
class BattleEffectObj : public BehaviourEx {
 public:
  // Null when none of the templates exists.
  static BattleEffectObj* Create(SceneObject& parent, const std::vector<std::string>& guids, Action fnPlayDone);

  // Whether it ends by itself, and says so.
  bool IsPlayOnce() const { return m_playOnceCount > 0; }
  bool AddEventListener(Action fnPlayDone);
  using BehaviourEx::SetActive;
  void SetActive(bool bActive) override;
  void Play();  // from the beginning
  void Stop();

 private:
  bool Init(const std::vector<std::string>& guids);
  void OnPlayDone();

  Action m_onPlayDone;
  std::vector<Ref<SceneObject>> m_playOnceList;  // they hide themselves at their end
  int m_playOnceCount = 0, m_playDoneCount = 0;
  SCENE_FIELDS(BehaviourEx)
};

// A part of an effect: what it is made of, and where it hangs.
struct BattleEffect {
  BattleEffectPlace::eSourceDirection m_srcDir = BattleEffectPlace::eSourceDirection::Common;
  BattleEffectPlace::eAttachPosType m_pos = BattleEffectPlace::eAttachPosType::Center;
  std::vector<std::string> m_guids;
  SCENE_RECORD(m_srcDir, m_pos, m_guids)

  // False when there is nothing to see.
  bool LoadEffect(bool isLeftTeam, IBattleEffectPos& pos, Action fnPlayDone);
  bool LoadEffect(bool isLeftTeam, IBattleEffectPos& pos, int idxGuid);  // only that one of the templates
  bool IsPlayOnce() const { return m_instEfx && m_instEfx->IsPlayOnce(); }
  bool AddEventListener(Action fnPlayDone);
  void SetActive(bool bActive);
  void Play();
  void Stop();

  Ref<BattleEffectObj> m_instEfx;

 private:
  bool Make(bool isLeftTeam, IBattleEffectPos& pos, const std::vector<std::string>& guids, Action fnPlayDone);
};
