#include "framework/lists/UIScrollCell.h"

#include "framework/base/ExtensionSceneObject.h"
#include "platform/draw/Graphic.h"

REGISTER_SCENE_CLASS(UIScrollCell)

UIScrollCell& UIScrollCell::Create(SceneObject& parent, const SceneObject& templateObject) {
  SceneObject& object = templateObject.Clone(&parent);
  object.GetTransform().MakeRect();
  UIScrollCell& cell = object.GetOrAdd<UIScrollCell>();
  cell.OnCreated();
  return cell;
}

void UIScrollCell::ValidateRaycastTarget(SceneObject& templateObject) {
  const UIScrollCell* cell = templateObject.Get<UIScrollCell>();
  if (!cell || !cell->m_clickTarget) ExtensionSceneObject::ValidateRaycastTarget(templateObject);
}

void UIScrollCell::OnCreated() {
  if (m_clickTarget) m_clickTarget->SetRaycastTarget(true);
  m_soundClick.InitSoundData();
}

void UIScrollCell::RefreshCell(int idxData, int cntData, int adjDataIndexForChatScroll,
                               const EventRefreshCell& fnRefresh) {
  const bool isThere = idxData >= 0 && idxData < cntData;
  SetActive(isThere);
  if (isThere) fnRefresh(*this, idxData - adjDataIndexForChatScroll);
}

void UIScrollCell::OnPointerClick(PointerEventData&) {
  m_soundClick.Play();
  OnCellClick();
}
