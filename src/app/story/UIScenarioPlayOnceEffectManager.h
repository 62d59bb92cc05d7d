#pragma once

#include <map>
#include <string>

#include "app/story/UIScenarioEfxManagerBase.h"
#include "framework/tweens/PlayOnceChecker.h"

// An effect that plays once, and what tells that it is over.
class UIScenarioPlayOnceEffectObject : public BehaviourEx {
 public:
  enum class USE_SYSTEM { PARTICLE_SYSTEM, ANIMATOR, TIME };
  PlayOnceCheckerBase& GetPlayOnce();

 private:
  USE_SYSTEM m_useSystem = USE_SYSTEM::PARTICLE_SYSTEM;
  float m_time = 1;  // seconds, for TIME
  Ref<PlayOnceCheckerBase> m_playOnce;
  SCENE_FIELDS(BehaviourEx, m_useSystem, m_time)
};
ENUM_NAMES(UIScenarioPlayOnceEffectObject::USE_SYSTEM, PARTICLE_SYSTEM, ANIMATOR, TIME)

// A blow, a bolt or a puff of smoke on the stage. Each is made when it is first seen.
class UIScenarioPlayOnceEffectManager : public UIScenarioEfxManagerBase {
 public:
  void SetParticleEffect(const std::string& name, EFFECT effect);

  void Awake() override;
  void OnEnable() override;

 private:
  PlayOnceCheckerBase* InstantiateEffectObject(const std::string& path);

  std::vector<Ref<SceneObject>> m_rectTransforms;  // where effects hang
  std::map<std::string, Ref<PlayOnceCheckerBase>, std::less<>> m_effects;
  SCENE_FIELDS(UIScenarioEfxManagerBase)
};
