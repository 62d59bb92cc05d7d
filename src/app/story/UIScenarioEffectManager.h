#pragma once

#include <map>
#include <string>

#include "app/story/UIScenarioEfxManagerBase.h"
#include "platform/animation/Animator.h"

// Smoke that stays until the story lets it go, and drifts where it is told to.
class UIScenarioEffectObject : public BehaviourEx {
 public:
  using EFFECT = ScenarioSteps::EFFECT;

  void Init(Action onFinishAnimation) { m_onFinishAnimation = std::move(onFinishAnimation); }
  void SetEffect(EFFECT effect, Vec2 position);
  // From the ends of its two animations.
  void OnFinishAnimation() { Finish(true); }
  void OnFinishOutAnimation() { Finish(false); }

  void OnDisable() override { m_isWaiting = false; }

 private:
  void PlayAnimation(std::string_view trigger, bool isStaying);
  Routine Co_WaitForAnimation(bool isStaying);
  Routine Co_Glide(Vec2 to);
  void Finish(bool isStaying);

  Ref<Animator> m_animator;
  float m_moveSpeed = 0.1f;  // units in a second of real time
  Action m_onFinishAnimation;
  bool m_isWaiting = false;  // somebody wants to hear of the end of what is going on
  SCENE_FIELDS(BehaviourEx, m_animator, m_moveSpeed)
  SCENE_HANDLERS(OnFinishAnimation, OnFinishOutAnimation)
};

// Keeps that smoke, by the names that the story gives to it.
class UIScenarioEffectManager : public UIScenarioEfxManagerBase {
 public:
  void SetEffect(EFFECT effect, const std::string& id);

  void OnDisable() override;

 private:
  UIScenarioEffectObject* InstantiateEffectObject();

  std::map<std::string, Ref<UIScenarioEffectObject>, std::less<>> m_dicEfxObject;
  SCENE_FIELDS(UIScenarioEfxManagerBase)
};
