#include "framework/windows/WinBaseWithCanvas.h"

#include "framework/windows/UI3dObjectBase.h"
#include "framework/windows/WindowManager.h"

REGISTER_SCENE_CLASS(CanvasForWin)
REGISTER_SCENE_CLASS(WinBaseWithCanvas)

CanvasForWin& CanvasForWin::Create(SceneObject& go, bool bEnableTouch, bool bAsMainRayCaster) {
  go.SetActive(true);
  CanvasForWin& canvas = go.GetOrAdd<CanvasForWin>();
  canvas.doCreateCanvas(bEnableTouch, bAsMainRayCaster);
  canvas.CollectFollowers();
  return canvas;
}

void CanvasForWin::CollectFollowers() {
  m_3dObjectList.clear();
  for (UI3dEffectObject* effect : Owner().FindAllInChildren<UI3dEffectObject>(eInactive::Include))
    if (effect->OnCreateCanvasForWin(*this)) m_3dObjectList.emplace_back(effect);
  m_subCanvasList.clear();
  for (UISubCanvasSortOrder* canvas : Owner().FindAllInChildren<UISubCanvasSortOrder>(eInactive::Include))
    m_subCanvasList.emplace_back(canvas);
}

void CanvasForWin::OnDestroy() {
  WindowManager::PopWindowCanvas(this);
  UICanvasSortOrder::OnDestroy();
}

void CanvasForWin::applySortOrder(int sortOrder) {
  UICanvasSortOrder::applySortOrder(sortOrder);
  for (const Ref<UISubCanvasSortOrder>& canvas : m_subCanvasList)
    if (canvas) canvas->SetDepth(sortOrder);
}

void WinBaseWithCanvas::CreateCanvas(bool bEnableTouch, bool bAsMainRayCaster) {
  m_canvas = CanvasForWin::Create(Owner(), bEnableTouch, bAsMainRayCaster);
}

void WinBaseWithCanvas::SetActive(bool bActive) {
  BehaviourEx::SetActive(bActive);
  if (!m_canvas) return;
  if (bActive)
    doSetTopWindow();
  else
    WindowManager::PopWindowCanvas(m_canvas.Get());
}

void WinBaseWithCanvas::SetTopWindow(bool bAdjCanvasDepth) {
  WindowManager::PushWindowCanvas(m_canvas.Get(), bAdjCanvasDepth);
}

void WinBaseWithCanvas::SetOverWindow(WinBase* targetWin, bool bAdjCanvasDepth) {
  WindowManager::InsertWindowCanvas(m_canvas.Get(), targetWin ? targetWin->GetCanvas() : nullptr, bAdjCanvasDepth);
}

void WinBaseWithCanvas::SetDepth(int depth) {
  if (m_canvas) m_canvas->SetDepth(depth);
}

void WinBaseWithCanvas::SetFixedDepth(int depth) {
  if (m_canvas) m_canvas->SetFixedDepth(depth);
}
