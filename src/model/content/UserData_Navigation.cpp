/*
 * Keeps a list of navigation ids and plays the current row step by step. SetNaviData fills a queue
 * from the row. Each dequeue takes one step and notes its number.
 */
#include "model/content/UserData_Navigation.h"

UserData_Navigation::UserData_Navigation() {
  MasterTable_Navigation::IterateTable([&](const MasterData_Navigation& row) { m_lstMyNaviPID.push_back(row.PID); });
}

void UserData_Navigation::RemoveNaviPIDsUpTo(int lastPID) {
  std::erase_if(m_lstMyNaviPID, [=](int pid) { return pid <= lastPID; });
}

const MasterData_Navigation* UserData_Navigation::SetNaviData(int pid) {
  // Clears what the row before left, also when the new pid has no row.
  ReleaseNaviData();
  m_curNaviData = MasterTable_Navigation::GetData(pid);
  // The queue points into the master row, which must outlive it.
  if (m_curNaviData)
    for (const MasterData_NavigationData& step : m_curNaviData->lstNavigationData)
      m_curNavigationStepQueue.push_back(&step);
  return m_curNaviData;
}

void UserData_Navigation::ReleaseNaviData() {
  m_curNaviData = nullptr;
  m_curNavigationStepQueue.clear();
  m_curNaviStep = -1;
}

UserData_Navigation::Step UserData_Navigation::PeekNavigationStepQueue() const {
  return m_curNavigationStepQueue.empty() ? nullptr : m_curNavigationStepQueue.front();
}

UserData_Navigation::Step UserData_Navigation::DequeueNavigationStepQueue() {
  const Step next = PeekNavigationStepQueue();
  // On an empty queue m_curNaviStep keeps the last step taken.
  if (next) {
    m_curNavigationStepQueue.pop_front();
    m_curNaviStep = next->step;
  }
  return next;
}
