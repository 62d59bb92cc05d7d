/*
 * Applies a stage position to a transform, anchors first, then the offset from them.
 */
#include "app/story/UIScenarioEfxManagerBase.h"

REGISTER_SCENE_CLASS(UIScenarioEfxManagerBase)

void UIScenarioEfxManagerBase::Position::Place(Transform& transform) const {
  transform.SetAnchors(anchorMin, anchorMax);
  transform.SetAnchoredPosition(anchoredPos);
}
