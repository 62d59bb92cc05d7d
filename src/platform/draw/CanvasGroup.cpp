/*
 * Adds itself to the drawn scene and becomes the context's innermost group.
 */
#include "platform/draw/CanvasGroup.h"

#include "platform/draw/DrawnScene.h"

REGISTER_SCENE_CLASS(CanvasGroup)

void CanvasGroup::Frame(DrawContext& context, DrawnScene& scene) {
  context.group = scene.AddGroup(*this, context.group);
}
