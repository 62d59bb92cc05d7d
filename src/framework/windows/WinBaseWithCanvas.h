#pragma once

#include "framework/base/BehaviourExSingleton.h"
#include "framework/base/Forward.h"
#include "framework/windows/Forward.h"
#include "framework/windows/UICanvasSortOrder.h"

// The canvas of a window, with all in it that is drawn in other ways.
class CanvasForWin : public UICanvasSortOrder {
 public:
  // On a window's object, which is shown with it.
  static CanvasForWin& Create(SceneObject& go, bool bEnableTouch, bool bAsMainRayCaster);

  void OnDestroy() override;

 protected:
  void applySortOrder(int sortOrder) override;

 private:
  void CollectFollowers();

  std::vector<Ref<UISubCanvasSortOrder>> m_subCanvasList;
  SCENE_FIELDS(UICanvasSortOrder)
};

// Whatever lies among the windows with a canvas of its own: windows, the shade behind them, notices. It comes to the
// top when it is shown, and gives up its place when it is hidden.
class WinBaseWithCanvas : public BehaviourEx {
 public:
  CanvasForWin* GetCanvas() const { return m_canvas.Get(); }

  using BehaviourEx::SetActive;
  void SetActive(bool bActive) override;
  // The orders of all windows are counted anew only when it is asked for.
  virtual void SetTopWindow(bool bAdjCanvasDepth);
  void doSetTopWindow() { SetTopWindow(m_ajdustCanvasDepthWhenActive); }
  void SetOverWindow(WinBase* targetWin, bool bAdjCanvasDepth);
  void SetDepth(int depth);
  void SetFixedDepth(int depth);

 protected:
  void CreateCanvas(bool bEnableTouch, bool bAsMainRayCaster);

  bool m_ajdustCanvasDepthWhenActive = true;

 private:
  Ref<CanvasForWin> m_canvas;
  SCENE_FIELDS(BehaviourEx, m_ajdustCanvasDepthWhenActive)
};

// A window with a canvas that exists only once.
template <class T>
using WinBaseWithCanvasSingleton = BehaviourExSingleton<T, WinBaseWithCanvas>;
