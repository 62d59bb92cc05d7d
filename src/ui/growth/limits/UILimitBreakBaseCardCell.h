#pragma once

#include "platform/core/Geometry.h"
#include "platform/draw/Forward.h"
#include "ui/growth/UIComposeBaseCardCell.h"
#include "ui/growth/UIComposeBaseCardDesc.h"

class UILimitBreakResultLevel;

// How far the card can grow now and then, and how often its limit can still be broken.
class UILimitBreakBaseCardDesc : public UIComposeBaseCardDesc {
 protected:
  void onSetData(const UserData_ComposeBase& data) override;
  TextArg GetLimitBreakRemainCount(const UserData_ComposeBase& data) const override;

 private:
  Ref<Text> m_currLevel;
  Ref<UILimitBreakResultLevel> m_nextLevel;
  Color m_colorNextRemainCount{1, 0, 0, 1};
  SCENE_FIELDS(UIComposeBaseCardDesc, m_currLevel, m_nextLevel, m_colorNextRemainCount)
};

class UILimitBreakBaseCardCell : public UIComposeBaseCardCell {
 public:
  // While an animation shows the card itself.
  void OnComposeSuccAnimationPlayStart() { SetCardAlpha(0); }
  void OnComposeSuccAnimationPlayDone() { SetCardAlpha(1); }
  void SetCardAlpha(float alpha);

 private:
  Ref<CanvasGroup> m_cardCanvasGroup;
  SCENE_FIELDS(UIComposeBaseCardCell, m_cardCanvasGroup)
};
