#include "framework/windows/UISortOrderGroup.h"

#include "platform/core/SceneObject.h"
#include "platform/draw/Canvas.h"
#include "platform/draw/SceneRenderer.h"

REGISTER_SCENE_CLASS(UISortOrderGroup)
REGISTER_SCENE_CLASS(UISortOrderGroupMember)
REGISTER_SCENE_CLASS(UISortOrderGroupMember3DObject)
REGISTER_SCENE_CLASS(UISortOrderGroupMemberCanvas)

void UISortOrderGroup::Init() {
  if (m_isInitialized) return;
  m_isInitialized = true;
  for (UISortOrderGroupMember* member : Owner().FindAllInChildren<UISortOrderGroupMember>()) {
    m_sortOrderMembers.emplace_back(member);
    member->Init();
  }
}

void UISortOrderGroup::applySortOrder(int sortOrder) {
  for (const Ref<UISortOrderGroupMember>& member : m_sortOrderMembers)
    if (member) member->SetDepth(sortOrder);
}

void UISortOrderGroupMember3DObject::Init() {
  if (!m_sortGroup) m_sortGroup = Owner().GetOrAdd<SortingGroup>();
}

void UISortOrderGroupMember3DObject::doApplySortOrder(int sortOrder) {
  if (m_sortGroup) m_sortGroup->SetSortOrder(sortOrder);
}

void UISortOrderGroupMemberCanvas::Init() {
  if (!m_canvas) m_canvas = Get<Canvas>();
  if (m_canvas) m_canvas->SetOverrideSorting(true);
}

void UISortOrderGroupMemberCanvas::doApplySortOrder(int sortOrder) {
  if (m_canvas) m_canvas->SetSortOrder(sortOrder);
}
