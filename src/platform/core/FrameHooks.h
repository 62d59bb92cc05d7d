#pragma once

#include <array>
#include <vector>

#include "platform/core/Component.h"

// Who is called every frame, hook by hook, in the order of enabling. What appears during a round starts with the next.
class FrameHooks {
 public:
  void Add(Component& component);
  void Remove(Component& component);
  void StartNew();  // Start hooks of all that have been enabled since the last frame
  void Run(eFrameHook hook);
  // What joins from here on has its first update in the next frame.
  void BeginUpdates() { m_updateCount = m_lists[static_cast<size_t>(eFrameHook::Update)].size(); }

 private:
  using List = std::vector<Component*>;  // null where somebody left
  void Compact(eFrameHook hook);

  std::array<List, c_frameHookCount> m_lists;
  std::array<bool, c_frameHookCount> m_hasGaps{};
  std::vector<Ref<Component>> m_new;
  size_t m_updateCount = 0;
  int m_depth = 0;
};
