#pragma once

#include <vector>

#include "framework/windows/UISortOrderBase.h"
#include "platform/draw/Forward.h"
#include "platform/ui/Forward.h"

class UI3dEffectObject;

// A canvas that follows.
class UICanvasSortOrder : public UISortOrderBase {
 public:
  int GetCanvasSortingOrder() const;  // 0 without a canvas

  void OnDestroy() override;

 protected:
  // Of its own object.
  void doCreateCanvas(bool bEnableTouch, bool bAsMainRayCaster);
  void doCreateRayCaster();
  void applySortOrder(int sortOrder) override;

  Ref<Canvas> m_canvas;
  std::vector<Ref<UI3dEffectObject>> m_3dObjectList;

 private:
  Ref<Raycaster> m_rayCaster;
  bool m_isAsMainRayCaster = false;
  SCENE_FIELDS(UISortOrderBase, m_canvas)
};

// Lies above or below the other things of its window by this much.
class UISubCanvasSortOrder : public UICanvasSortOrder {
 public:
  void SetOffsetSortOrder(int offset);

  void Awake() override;

 protected:
  void applySortOrder(int sortOrder) override;

 private:
  int m_offsetSortOrder = 0;
  bool m_isEnableTouch = false;
  SCENE_FIELDS(UICanvasSortOrder, m_offsetSortOrder, m_isEnableTouch)
};
