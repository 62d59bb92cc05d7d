#include "framework/windows/UISortOrderBase.h"

REGISTER_SCENE_CLASS(UISortOrderBase)

void UISortOrderBase::SetDepth(int depth) {
  if (!m_isFixedDepth) SetSortOrder(depth);
}

void UISortOrderBase::SetSortOrder(int depth) {
  if (depth == m_reqSetSortOrder) return;
  m_reqSetSortOrder = depth;
  applySortOrder(depth);
}

void UISortOrderBase::SetFixedDepth(int depth) {
  m_isFixedDepth = true;
  SetSortOrder(depth);
}
