/*
 * Each mask adds itself to the scene with the mask so far as its parent, then takes its place in
 * the context, so nested masks form a chain.
 */
#include "platform/draw/Masks.h"

#include "platform/core/SceneObject.h"
#include "platform/draw/DrawnScene.h"
#include "platform/draw/Graphic.h"

REGISTER_SCENE_CLASS(RectMask)
REGISTER_SCENE_CLASS(PictureMask)

void RectMask::Cover(DrawContext& context, DrawnScene& scene) {
  context.mask = scene.AddMask({context.mask, &GetTransform(), nullptr});
}

void PictureMask::Cover(DrawContext& context, DrawnScene& scene) {
  // Frame may hide the mask's picture; this keeps that from hiding what lies below.
  context.isSeen = true;
  context.mask = scene.AddMask({context.mask, &GetTransform(), Get<Graphic>()});
}
