/*
 * Hangs root objects into a scene and takes destroyed things out in stages. SceneClearing collects
 * what is doomed, Clear tears it down and moves it to m_dead, and FreeMemory releases it later, so
 * code still on the stack keeps its object until then.
 */
#include "platform/core/Scene.h"

#include <algorithm>

#include "platform/core/Application.h"

SceneObject& Scene::Hang(std::unique_ptr<SceneObject> root) {
  SceneObject& hung = *m_roots.emplace_back(std::move(root));
  hung.m_scene = this;
  hung.m_transform.ParentChanged();
  SceneObject::TreeChanged();
  return hung;
}

SceneObject& Scene::Take(std::unique_ptr<SceneObject> root) {
  SceneObject& taken = Hang(std::move(root));
  taken.RefreshActive();
  return taken;
}

void Scene::DestroyRoots() {
  while (!m_roots.empty()) m_roots.back()->DestroyNow();
}

SceneClearing::~SceneClearing() {
  FreeMemory();
}

void SceneClearing::Clear() {
  // A hook may doom others; they go in the same clearing.
  while (!m_objects.empty() || !m_components.empty()) {
    // The list is swapped out first, so a hook that dooms another component fills a fresh one and
    // doesn't disturb the loop.
    for (const auto& ref : std::exchange(m_components, {})) {
      Component* component = ref.Get();
      if (!component) continue;
      component->TearDown();
      component->EmptyRefs();
      auto& all = component->m_owner->m_components;
      const auto at = std::find_if(all.begin(), all.end(), [&](const auto& one) { return one.get() == component; });
      if (at == all.end()) continue;
      Bury(std::move(*at));
      all.erase(at);
      SceneObject::TreeChanged();  // its last hooks may have looked around
      component->m_owner->PreferredSizeChanged();
    }
    for (const auto& ref : std::exchange(m_objects, {}))
      if (SceneObject* object = ref.Get()) object->DestroyNow();
  }
}

void SceneClearing::FreeMemory() {
  // Destructors may bury more, hence the loop.
  while (!m_dead.empty()) {
    const auto dead = std::exchange(m_dead, {});
  }
}
