#pragma once

#include <vector>

#include "platform/core/Forward.h"
#include "util/Ref.h"

class SceneRenderer;

// Everything of the world below an object, to be put at one place in the drawing order.
class UISortOrderRenderers {
 public:
  void InitRenderers(const SceneObject* parent);  // adds to those that it has
  void RecollectRenderesAndSetSortOrder(const SceneObject* parent, int sortOrder);
  void SetSortOrder(int sortOrder);

 private:
  std::vector<Ref<SceneRenderer>> m_lstRenderer;
};
