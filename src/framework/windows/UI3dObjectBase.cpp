#include "framework/windows/UI3dObjectBase.h"

#include "framework/windows/WinBaseWithCanvas.h"
#include "platform/draw/SceneRenderer.h"

REGISTER_SCENE_CLASS(UI3dObjectBase)
REGISTER_SCENE_CLASS(UI3dEffectObject)
REGISTER_SCENE_CLASS(UIAdjustSortOrder)

void UI3dObjectBase::Awake() {
  m_sortGroup = Owner().GetOrAdd<SortingGroup>();
  if (SortOrder() > 0) ApplyDepth();
}

void UI3dObjectBase::applySortOrder(int sortOrder) {
  if (m_sortGroup) m_sortGroup->SetSortOrder(sortOrder);
}

bool UI3dEffectObject::OnCreateCanvasForWin(const CanvasForWin& winCreated) const {
  return Owner().FindInParents<CanvasForWin>() == &winCreated;
}

void UI3dEffectObject::applySortOrder(int sortOrder) {
  UI3dObjectBase::applySortOrder(sortOrder + m_offsetSortOrder);
}

void UIAdjustSortOrder::Awake() {
  UI3dObjectBase::Awake();
  ApplySortOrder();
}

void UIAdjustSortOrder::applySortOrder(int sortOrder) {
  m_sortOrder = sortOrder;
  UI3dObjectBase::applySortOrder(sortOrder);
}
