#pragma once

#include "framework/tutorial/DialogManager.h"
#include "framework/tutorial/Forward.h"
#include "platform/draw/Forward.h"

// The finger that shows where to press next, or what to drag where. Its tip lies in the middle of its target, as long
// as that can be seen.
class UINaviFingerEfx : public NaviObject {
 public:
  // Without a target it points at the middle of the screen.
  void SetTarget(SceneObject* target) override;
  void DragTo(SceneObject* goal) override;
  void SetInactive(SceneObject* target) override;

  void Update() override;
  void OnDisable() override { m_target = m_goal = nullptr; }

 private:
  void Follow();
  void StayOnScreen();
  void Show(bool isShown);

  Ref<Canvas> m_canvas;
  Ref<SceneObject> m_target, m_goal;
  float m_way = 0;  // from the one to the other, as far as the animation has come: from 0 to 1
  SCENE_FIELDS(NaviObject, m_canvas, m_way)
};

// The arrow that hangs on what a tutorial speaks of.
class UINaviArrowEfx : public NaviObject {
 public:
  void SetTarget(SceneObject* target) override;

 private:
  SCENE_FIELDS(NaviObject)
};
