#pragma once

#include "framework/base/BehaviourEx.h"
#include "platform/draw/Forward.h"

// Shows the ship and her people one after another, so that the player has something to read while the game downloads.
class UIBarqueIntro : public BehaviourEx {
 public:
  void SetActiveFadeGroup(bool bActive);
  // Nothing while another picture is on its way.
  void OnClickNext() { SetNextIndex(1); }
  void OnClickPrev() { SetNextIndex(-1); }

  void Awake() override { SetActiveFadeGroup(false); }
  void Update() override;

 private:
  void SetNextIndex(int step);
  Routine CrossFade();
  Routine FadeTo(float alpha);
  void Show();

  Ref<CanvasGroup> m_fadeCanvasGroup;
  float m_fadeHalfTimeSec = 0.5f;
  float m_autoFadeTimeSec = 10;
  Ref<RawImage> m_fadeBGImg, m_introBGImg, m_introCharImg;
  Ref<Text> m_charName, m_illustratorName, m_charVoiceName, m_desc;

  int m_idx = 1;     // the record's key
  float m_time = 0;  // seconds since the last change
  RoutineHandle m_fade;
  SCENE_FIELDS(BehaviourEx, m_fadeCanvasGroup, m_fadeHalfTimeSec, m_autoFadeTimeSec, m_fadeBGImg, m_introBGImg,
               m_introCharImg, m_charName, m_illustratorName, m_charVoiceName, m_desc)
  SCENE_HANDLERS(OnClickNext, OnClickPrev)
};
