#include "framework/windows/UICanvasSortOrder.h"

#include "framework/windows/UI3dObjectBase.h"
#include "framework/windows/UIManager.h"
#include "platform/core/SceneObject.h"
#include "platform/draw/Canvas.h"
#include "platform/ui/Raycaster.h"

REGISTER_SCENE_CLASS(UICanvasSortOrder)
REGISTER_SCENE_CLASS(UISubCanvasSortOrder)

int UICanvasSortOrder::GetCanvasSortingOrder() const {
  return m_canvas ? m_canvas->SortOrder() : 0;
}

void UICanvasSortOrder::doCreateCanvas(bool bEnableTouch, bool bAsMainRayCaster) {
  m_canvas = Owner().GetOrAdd<Canvas>();
  m_canvas->SetOverrideSorting(true);
  m_isAsMainRayCaster = bEnableTouch && bAsMainRayCaster;
  if (bEnableTouch) doCreateRayCaster();
}

void UICanvasSortOrder::doCreateRayCaster() {
  m_rayCaster = m_canvas->Owner().GetOrAdd<Raycaster>();
  if (m_isAsMainRayCaster) UIManager::AddToMainRayCasterList(m_rayCaster.Get());
}

void UICanvasSortOrder::applySortOrder(int sortOrder) {
  if (m_canvas) m_canvas->SetSortOrder(sortOrder);
  for (const Ref<UI3dEffectObject>& effect : m_3dObjectList)
    if (effect) effect->SetDepth(sortOrder);
}

void UICanvasSortOrder::OnDestroy() {
  if (m_isAsMainRayCaster) UIManager::RemoveFromMainRayCasterList(m_rayCaster.Get());
}

void UISubCanvasSortOrder::Awake() {
  if (m_canvas) {
    m_canvas->SetOverrideSorting(true);
    if (m_isEnableTouch) doCreateRayCaster();
  }
  if (SortOrder() > 0) ApplyDepth();
}

void UISubCanvasSortOrder::SetOffsetSortOrder(int offset) {
  m_offsetSortOrder = offset;
  ApplyDepth();
}

void UISubCanvasSortOrder::applySortOrder(int sortOrder) {
  UICanvasSortOrder::applySortOrder(sortOrder + m_offsetSortOrder);
}
