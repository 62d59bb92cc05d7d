#pragma once

#include "ui/growth/UIComposeSuccAnimationWithMtrlMove.h"

class UIEnhanceMtrlCardCellList;

// The cards that are eaten fly into the one that grows.
class UIEnhanceSuccAnimation : public UIComposeSuccAnimationWithMtrlMove {
 protected:
  void CollectMtrlAnimation(SceneObject& parent) override;
  void PlayAnimationStart(MtrlMoveList& moving) override;

 private:
  Ref<UIEnhanceMtrlCardCellList> m_mtrlCardCellList;
  SCENE_FIELDS(UIComposeSuccAnimationWithMtrlMove, m_mtrlCardCellList)
};
