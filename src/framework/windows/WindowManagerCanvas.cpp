#include <algorithm>

#include "framework/windows/UIManager.h"
#include "framework/windows/WindowManager.h"

void WindowManager::PushWindowCanvas(CanvasForWin* canvas, bool bAdjCanvasDepth) {
  InsertWindowCanvas(canvas, nullptr, bAdjCanvasDepth);
}

// Right above the target, or on top when that isn't shown.
void WindowManager::InsertWindowCanvas(CanvasForWin* insertCanvas, CanvasForWin* targetCanvas, bool bAdjCanvasDepth) {
  if (!instance() || !insertCanvas) return;
  auto& canvases = instance()->m_lstCanvasForWin;
  std::erase(canvases, insertCanvas);
  const auto target = std::ranges::find(canvases, Ref(targetCanvas));
  canvases.insert(target == canvases.end() ? target : std::next(target), insertCanvas);
  if (bAdjCanvasDepth) instance()->doAdjustWindowCanvasDepth();
}

// The others keep their places until they are counted again.
void WindowManager::PopWindowCanvas(CanvasForWin* canvas) {
  if (instance() && canvas) std::erase(instance()->m_lstCanvasForWin, canvas);
}

// A canvas with a fixed place uses up its step, too.
void WindowManager::doAdjustWindowCanvasDepth() {
  int order = UIManager::SORT_ORDER_WIN_BASE;
  for (const Ref<CanvasForWin>& canvas : m_lstCanvasForWin) {
    canvas->SetDepth(order);
    order += UIManager::SORT_ORDER_WIN_OFFSET;
  }
}

bool WindowManager::IsCovered(const SceneObject& object) {
  const WinBase* top = GetTopWindow();
  const CanvasForWin* over = top ? top->GetCanvas() : nullptr;
  const auto* own = object.FindInParents<CanvasForWin>();
  return over && over != own && over->GetCanvasSortingOrder() > (own ? own->GetCanvasSortingOrder() : 0);
}

int WindowManager::GetTopWindowCanvasDepth() {
  return instance() && !instance()->m_lstCanvasForWin.empty()
             ? instance()->m_lstCanvasForWin.back()->GetCanvasSortingOrder()
             : 0;
}
