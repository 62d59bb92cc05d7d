/*
 * Fills in two hooks of the animation base class, so that the moving objects are those of the
 * evolution's items.
 */
#pragma once

#include "ui/growth/UIComposeSuccAnimationWithMtrlMove.h"

class UIEvolutionBaseCardCell;

// The items fly into the card.
class UIEvolutionSuccAnimation : public UIComposeSuccAnimationWithMtrlMove {
 protected:
  void CollectMtrlAnimation(SceneObject& parent) override;
  void PlayAnimationStart(MtrlMoveList& moving) override;

 private:
  Ref<UIEvolutionBaseCardCell> m_baseCardCell;
  SCENE_FIELDS(UIComposeSuccAnimationWithMtrlMove, m_baseCardCell)
};
