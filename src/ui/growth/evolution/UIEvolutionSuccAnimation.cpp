/*
 * Hands both steps of the item animation, collecting and then starting, to the base card cell,
 * which reaches the item cells.
 */
#include "ui/growth/evolution/UIEvolutionSuccAnimation.h"

#include "ui/growth/evolution/UIEvolutionBaseCardCell.h"

REGISTER_SCENE_CLASS(UIEvolutionSuccAnimation)

void UIEvolutionSuccAnimation::CollectMtrlAnimation(SceneObject& parent) {
  m_baseCardCell->CollectEvolutionSuccMtrlAnimation(parent);
}
void UIEvolutionSuccAnimation::PlayAnimationStart(MtrlMoveList& moving) {
  m_baseCardCell->PlayEvolutionSuccAnimationStart(moving);
}
