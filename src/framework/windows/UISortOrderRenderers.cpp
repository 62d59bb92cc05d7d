#include "framework/windows/UISortOrderRenderers.h"

#include "platform/core/SceneObject.h"
#include "platform/draw/SceneRenderer.h"

void UISortOrderRenderers::InitRenderers(const SceneObject* parent) {
  if (!parent) return;
  for (SceneRenderer* renderer : parent->FindAllInChildren<SceneRenderer>(eInactive::Include))
    m_lstRenderer.emplace_back(renderer);
}

void UISortOrderRenderers::RecollectRenderesAndSetSortOrder(const SceneObject* parent, int sortOrder) {
  m_lstRenderer.clear();
  InitRenderers(parent);
  SetSortOrder(sortOrder);
}

void UISortOrderRenderers::SetSortOrder(int sortOrder) {
  for (const Ref<SceneRenderer>& renderer : m_lstRenderer)
    if (renderer) renderer->SetSortOrder(sortOrder);
}
