#include "ui/growth/evolution/UIEvolutionSuccAnimation.h"

#include "ui/growth/evolution/UIEvolutionBaseCardCell.h"

REGISTER_SCENE_CLASS(UIEvolutionSuccAnimation)

void UIEvolutionSuccAnimation::CollectMtrlAnimation(SceneObject& parent) {
  if (m_baseCardCell) m_baseCardCell->CollectEvolutionSuccMtrlAnimation(parent);
}
void UIEvolutionSuccAnimation::PlayAnimationStart(MtrlMoveList& moving) {
  if (m_baseCardCell) m_baseCardCell->PlayEvolutionSuccAnimationStart(moving);
}
