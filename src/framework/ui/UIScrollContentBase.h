#pragma once

#include "framework/core/BehaviourEx.h"
#include "framework/core/SimpleSound.h"
#include "platform/core/Geometry.h"
#include "platform/draw/Forward.h"
#include "platform/ui/Forward.h"

// The content of a list that scrolls: arrows, a bar that fades away, and the sound of it. It is ready two frames after
// it was first shown.
class UIScrollContentBase : public BehaviourEx {
 public:
  bool isInitialized() const { return m_isInitialized; }
  virtual void StopScroll();
  void SetEnableScrollRect(bool bEnableScroll);

 protected:
  virtual void OnClickPrevButton() = 0;
  virtual void OnClickNextButton() = 0;
  virtual void OnValueChanged(Vec2 pos) = 0;

  Ref<ScrollView> m_scrollRect;

 private:
  bool m_isInitialized = false;
  SCENE_FIELDS(BehaviourEx, m_scrollRect)
};
