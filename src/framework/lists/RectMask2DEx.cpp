#include "framework/lists/RectMask2DEx.h"

#include "platform/core/SceneObject.h"
#include "platform/draw/Graphic.h"

REGISTER_SCENE_CLASS(RectMask2DEx)

void RectMask2DEx::Awake() {
  RectMask::Awake();
  Graphic* graphic = m_isShowMaskGraphic ? nullptr : Get<Graphic>();
  if (!graphic) return;
  Color color = graphic->GetColor();
  color.a = 0;
  graphic->SetColor(color);
}
