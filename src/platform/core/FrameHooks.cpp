#include "platform/core/FrameHooks.h"

#include <algorithm>
#include <string>

#include "util/Log.h"

namespace {
struct HookCall {
  std::string_view name;
  void (Component::*run)();
};
constexpr HookCall c_hooks[c_frameHookCount] = {
    {"FixedUpdate", &Component::FixedUpdate}, {"Update", &Component::Update}, {"Animate", &Component::Animate},
    {"LateUpdate", &Component::LateUpdate},   {"Scroll", &Component::Scroll},
};
}  // namespace

void FrameHooks::Add(Component& component) {
  if (!component.m_isStarted) m_new.push_back(component);
  const unsigned hooks = component.Class().frameHooks;
  for (size_t i = 0; i < c_frameHookCount; ++i) {
    if (!(hooks >> i & 1)) continue;
    component.m_hookPlaces[i] = static_cast<uint32_t>(m_lists[i].size());
    m_lists[i].push_back(&component);
  }
}

void FrameHooks::Remove(Component& component) {
  const unsigned hooks = component.Class().frameHooks;
  for (size_t i = 0; i < c_frameHookCount; ++i) {
    if (!(hooks >> i & 1)) continue;
    m_lists[i][component.m_hookPlaces[i]] = nullptr;
    m_hasGaps[i] = true;
  }
}

void FrameHooks::StartNew() {
  const auto fresh = std::move(m_new);
  m_new.clear();
  for (const Ref<Component>& ref : fresh) {
    Component* component = ref.Get();
    if (!component || !component->m_isRunning || component->m_isStarted) continue;
    component->m_isStarted = true;
    component->RunHook("Start", &Component::Start);
  }
}

void FrameHooks::Run(eFrameHook hook) {
  const auto index = static_cast<size_t>(hook);
  const List& list = m_lists[index];
  const size_t count = hook == eFrameHook::Update ? m_updateCount : list.size();
  const HookCall& call = c_hooks[index];
  ++m_depth;
  for (size_t i = 0; i < count; ++i)
    if (Component* component = list[i]; component && component->m_isStarted) component->RunHook(call.name, call.run);
  if (--m_depth == 0) Compact(hook);
}

void FrameHooks::Compact(eFrameHook hook) {
  const auto index = static_cast<size_t>(hook);
  if (!m_hasGaps[index]) return;
  m_hasGaps[index] = false;
  List& list = m_lists[index];
  std::erase(list, nullptr);
  for (size_t i = 0; i < list.size(); ++i) list[i]->m_hookPlaces[index] = static_cast<uint32_t>(i);
}
