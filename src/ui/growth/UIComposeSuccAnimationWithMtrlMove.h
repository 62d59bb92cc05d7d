#pragma once

#include "platform/draw/Forward.h"
#include "ui/growth/SuccAnimationMtrls.h"
#include "ui/growth/UIComposeSuccAnimation.h"

// First, what the card is given flies from its places on the page into the card.
class UIComposeSuccAnimationWithMtrlMove : public UIComposeSuccAnimation {
 public:
  void OnDisable() override;

 protected:
  void OnInitAnimation(UserData_ComposeBase& record) override;
  void OnPlayStart() override;

  // Once: takes all copies that can fly from the page's places and puts them below this object.
  virtual void CollectMtrlAnimation([[maybe_unused]] SceneObject& parent) {}
  // Hides what will fly, and starts its copies.
  virtual void PlayAnimationStart([[maybe_unused]] MtrlMoveList& moving) {}

 private:
  Routine MoveMaterials();
  void HideMaterials();

  Ref<SceneObject> m_baseCardTarget;   // none: nothing flies
  Ref<SceneObject> m_moveMtrlsParent;  // none: this object
  Ref<CanvasGroup> m_moveMtrlsCanvasGroup;
  float m_mtrlsMoveTime = 0.5F;  // seconds
  MtrlMoveList m_movingMtrls;
  bool m_isCollected = false;
  SCENE_FIELDS(UIComposeSuccAnimation, m_baseCardTarget, m_moveMtrlsParent, m_moveMtrlsCanvasGroup, m_mtrlsMoveTime)
};
