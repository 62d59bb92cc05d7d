#include "app/BarqueMultiThread.h"

REGISTER_SCENE_CLASS(BarqueMultiThread)

void BarqueMultiThread::Enqueue(Action task) {
  if (instance()) instance()->m_recvTaskQueue.push_back(std::move(task));
}

void BarqueMultiThread::RunRoutine(Routine routine) {
  if (!instance()) return;
  instance()->m_routineQueue.push_back(std::move(routine));
  instance()->StartNextRoutine();
}

void BarqueMultiThread::Clear() {
  if (!instance()) return;
  instance()->m_recvTaskQueue.clear();
  instance()->m_routineQueue.clear();
}

void BarqueMultiThread::Update() {
  StartNextRoutine();
  if (m_recvTaskQueue.empty()) return;
  const Action task = std::move(m_recvTaskQueue.front());
  m_recvTaskQueue.pop_front();  // one that fails is done, too
  task();
}

void BarqueMultiThread::StartNextRoutine() {
  if (m_isStarting || m_curRoutine.IsRunning() || m_routineQueue.empty()) return;
  Routine next = std::move(m_routineQueue.front());
  m_routineQueue.pop_front();
  m_isStarting = true;  // its first step may bring others
  m_curRoutine = StartRoutine(std::move(next));
  m_isStarting = false;
}
