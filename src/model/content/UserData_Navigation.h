#pragma once

#include <deque>
#include <vector>

#include "data/NavigationTable.h"

// How far the player has been led through the game: the tutorials that are still to come, and the one that runs.
class UserData_Navigation {
 public:
  using Step = const MasterData_NavigationData*;
  using StepQueue = std::deque<Step>;

  UserData_Navigation();  // all are to come

  const std::vector<int>& GetListNaviPID() const { return m_lstMyNaviPID; }
  void RemoveNaviPID(int pid) { std::erase(m_lstMyNaviPID, pid); }
  void RemoveNaviPIDsUpTo(int lastPID);

  const MasterData_Navigation* SetNaviData(int pid);
  void ReleaseNaviData();
  bool HasCurrentNaviData() const { return m_curNaviData; }
  const MasterData_Navigation* GetCurrentNaviData() const { return m_curNaviData; }
  const StepQueue& GetNavigationStepQueue() const { return m_curNavigationStepQueue; }  // what is left of it
  Step PeekNavigationStepQueue() const;
  Step DequeueNavigationStepQueue();
  int GetCurrentNaviStep() const { return m_curNaviStep; }  // the one taken last; -1 for none

 private:
  std::vector<int> m_lstMyNaviPID;
  const MasterData_Navigation* m_curNaviData = nullptr;
  StepQueue m_curNavigationStepQueue;
  int m_curNaviStep = -1;
};
