#pragma once

#include <cstdint>
#include <string>

#include "framework/base/BehaviourEx.h"
#include "framework/pictures/ImageEx.h"
#include "util/Event.h"

// The captain's licence: it is written, signed and sealed before the player's eyes.
class UISignatureDocument : public BehaviourEx {
 public:
  void SetData(const std::string& nickname, uint8_t country, Action onFinish);
  void OnFinishAniEvent();  // bound to the end of its animation

  void OnDestroy() override { m_onFinishAniEvent.RemoveAll(); }

 private:
  Ref<Text> m_nickName;
  Ref<ImageEx> m_countryMark, m_countryName;
  Event<> m_onFinishAniEvent;
  SCENE_FIELDS(BehaviourEx, m_nickName, m_countryMark, m_countryName, m_onFinishAniEvent)
  SCENE_HANDLERS(OnFinishAniEvent)
};
