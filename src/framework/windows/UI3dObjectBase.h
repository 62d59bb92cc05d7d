#pragma once

#include "framework/windows/Forward.h"
#include "framework/windows/UISortOrderBase.h"

class SortingGroup;

// Something of the world that is shown among windows: particles, figures, sprites.
class UI3dObjectBase : public UISortOrderBase {
 public:
  void Awake() override;

 protected:
  void applySortOrder(int sortOrder) override;

 private:
  Ref<SortingGroup> m_sortGroup;
  SCENE_FIELDS(UISortOrderBase)
};

// An effect in a window, right above it if nothing else is said.
class UI3dEffectObject : public UI3dObjectBase {
 public:
  // Whether the window's canvas is the nearest above this.
  bool OnCreateCanvasForWin(const CanvasForWin& winCreated) const;

 protected:
  void applySortOrder(int sortOrder) override;

 private:
  int m_offsetSortOrder = 1;
  SCENE_FIELDS(UI3dObjectBase, m_offsetSortOrder)
};

// Stands at an order of its own until somebody gives it another.
class UIAdjustSortOrder : public UI3dObjectBase {
 public:
  void ApplySortOrder() { SetDepth(m_sortOrder); }

  void Awake() override;

 protected:
  void applySortOrder(int sortOrder) override;

 private:
  int m_sortOrder = 0;
  SCENE_FIELDS(UI3dObjectBase, m_sortOrder)
};
