#pragma once

#include "framework/base/BehaviourEx.h"

// Something that a tutorial can point out: then it is the only thing on the screen that can be touched. Whatever opens
// over it can be answered, and whoever has been told something else may do what he likes from then on, unless somebody
// goes on explaining.
class UINaviBase : public BehaviourEx {
 public:
  static UINaviBase& AddNaviBaseComp(SceneObject& obj) { return obj.Add<UINaviBase>(); }

  virtual void SetNaviEnable();
  virtual void SetNaviDisable();
  // The canvas lies among the others again, but nothing on it can be touched yet.
  void SetInactiveCanvasObject();
  // What has to be moved when the object gets another place: while it is pointed out, its canvas.
  static Transform& PlaceOf(SceneObject& obj);

  void Update() override;
  void OnDisable() override;
  void OnDestroy() override;

 private:
  void WrapInCanvas();
  void HoldTouches(bool isHeld);

  // While it is pointed out: stands in its place, with touches of its own, and holds it.
  Ref<SceneObject> m_canvasObject;
  SCENE_FIELDS(BehaviourEx)
};
