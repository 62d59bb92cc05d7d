#pragma once

#include "framework/base/BehaviourEx.h"
#include "framework/tweens/Forward.h"

// A panel that slides in and out. Meanwhile it can't be touched.
class UISummonGachaContents : public BehaviourEx {
 public:
  void Open(bool playOpen);  // or it is there at once
  virtual void Close();
  bool isMoving() const { return m_moving; }
  bool isOpen() const { return activeSelf() && !m_willBeClosed; }  // not while it slides out

  void OnPlayDone();

 private:
  void SetMoving(bool isMoving);

  Ref<SimpleTweenGroup> m_tweenGroup;  // from where it stands to where it can't be seen
  Ref<SceneObject> m_touchGuard;
  bool m_moving = false;
  bool m_willBeClosed = false;
  SCENE_FIELDS(BehaviourEx, m_tweenGroup, m_touchGuard)
  SCENE_HANDLERS(OnPlayDone)
};
