#pragma once

#include "framework/base/BehaviourEx.h"
#include "platform/draw/Forward.h"
#include "util/Event.h"

// A number that counts up or down to another, such as the player's money. Whoever listens writes it into the label.
class SimpleTweenNumber : public BehaviourEx {
 public:
  Event<Ref<Text>, int> m_onRefreshNumber;

  void Set(int val);                                // at once; a count that is going on ends
  void PlayTo(int valTo) { Play(m_shown, valTo); }  // also in the middle of a count
  void Play(int valFrom, int valTo);
  void RefreshNumber(int val);

  void Awake() override;
  void Update() override;

 private:
  Ref<Text> m_number;
  float m_playTime = 0.5f;  // seconds
  bool m_isIgnoreTimeScale = true;
  int m_from = 0, m_to = 0, m_shown = 0;
  float m_accumTime = 0;
  SCENE_FIELDS(BehaviourEx, m_number, m_playTime, m_isIgnoreTimeScale, m_onRefreshNumber)
};
