#include "framework/tutorial/NavigationSystemBase.h"

#include "framework/tutorial/VTTag.h"

NavigationSystemBase::NavigationSystemBase() {
  s_instance = this;
}

void NavigationSystemBase::Release() {
  m_dicVTTag.clear();
  m_onNaviStepEvent.RemoveAll();
  m_onNextStepEvent.RemoveAll();
  m_onStepNaviDirectEvent.RemoveAll();
  m_onFinishNavi.RemoveAll();
}

void NavigationSystemBase::NotifyAwakeVTTag(int pid, VTObjectTag& tag) {
  m_dicVTTag[pid] = tag;
}

void NavigationSystemBase::NotifyDestroyVTTag(int pid, VTObjectTag& tag) {
  const auto entry = m_dicVTTag.find(pid);
  if (entry != m_dicVTTag.end() && entry->second == &tag) m_dicVTTag.erase(entry);
}

VTObjectTag* NavigationSystemBase::FindVTTag(int pid) const {
  const auto entry = m_dicVTTag.find(pid);
  return entry == m_dicVTTag.end() ? nullptr : entry->second.Get();
}

void NavigationSystemBase::SetFinishNaviEvent(Action onFinishNavi) {
  m_onFinishNavi.RemoveAll();
  m_onFinishNavi.Add(std::move(onFinishNavi));
}

void NavigationSystemBase::SetNaviStepEvent(Delegate<void(int)> onNaviStepEvent) {
  m_onNaviStepEvent.RemoveAll();
  m_onNaviStepEvent.Add(std::move(onNaviStepEvent));
}
