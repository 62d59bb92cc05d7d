#pragma once

#include "platform/core/Component.h"

// Something in a window that must be drawn right above or below other things of that window, wherever that stands.
class UISortOrderBase : public Component {
 public:
  static constexpr int c_none = -1;

  int SortOrder() const { return m_reqSetSortOrder; }
  void SetDepth(int depth);      // not when it is fixed
  void SetSortOrder(int depth);  // in any case
  void SetFixedDepth(int depth);
  void UnsetFixedDepth() { m_isFixedDepth = false; }
  void ApplyDepth() { applySortOrder(m_reqSetSortOrder); }

 protected:
  virtual void applySortOrder(int sortOrder) = 0;

 private:
  bool m_isFixedDepth = false;
  int m_reqSetSortOrder = c_none;
  SCENE_FIELDS(Component, m_isFixedDepth)
};
