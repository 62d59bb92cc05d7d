#pragma once

#include "framework/pages/LoadingManager.h"
#include "platform/draw/Forward.h"

// How far the game has got with loading: "25%".
class UILoadingText : public BehaviourEx, public ILoadingSlider {
 public:
  void SetActive(bool bActive) override { BehaviourEx::SetActive(bActive); }
  void SetEmpty() override;
  void SetLoadingValue(float rate, const std::string& loadingText) override;

 private:
  Ref<Text> m_text;
  SCENE_FIELDS(BehaviourEx, m_text)
};

// A wheel that turns by a spoke at a time while the game is at work.
class UILoadingRotate : public BehaviourEx {
 public:
  void OnEnable() override;
  void Update() override;

 private:
  float interval = 0.08f;  // seconds
  float time = 0;
  SCENE_FIELDS(BehaviourEx, interval)
};
