/*
 * Passes both steps of the success animation, collecting the materials' effect objects and
 * starting them, to the list of material cells.
 */
#include "ui/growth/enhance/UIEnhanceSuccAnimation.h"

#include "ui/growth/enhance/UIEnhanceMtrlCardList.h"

REGISTER_SCENE_CLASS(UIEnhanceSuccAnimation)

void UIEnhanceSuccAnimation::CollectMtrlAnimation(SceneObject& parent) {
  m_mtrlCardCellList->CollectEnhanceSuccMtrlAnimation(parent);
}
void UIEnhanceSuccAnimation::PlayAnimationStart(MtrlMoveList& moving) {
  m_mtrlCardCellList->PlayEnhanceSuccAnimationStart(moving);
}
