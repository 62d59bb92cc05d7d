#pragma once

#include <deque>

#include "framework/base/BehaviourExSingleton.h"

// Large pieces of work, done one after the other in the order in which they came, so that no frame has to wait for all
// of them.
class BarqueMultiThread : public BehaviourExSingleton<BarqueMultiThread> {
 public:
  static void Enqueue(Action task);         // one a frame
  static void RunRoutine(Routine routine);  // begins when the one before has ended
  static void Clear();                      // nobody wants what still waits

  void Update() override;

 private:
  void StartNextRoutine();

  std::deque<Action> m_recvTaskQueue;
  std::deque<Routine> m_routineQueue;
  RoutineHandle m_curRoutine;
  bool m_isStarting = false;
  SCENE_FIELDS(BehaviourExSingleton<BarqueMultiThread>)
};
