#include "framework/pages/LoadingManager.h"

#include <utility>

#include "framework/assets/AssetBundleManager.h"
#include "framework/pages/LoadingScreen.h"
#include "framework/pictures/ObjectCollectionManager.h"
#include "framework/sound/SoundManager.h"
#include "framework/windows/UIManager.h"

REGISTER_SCENE_CLASS(LoadingManager)

void LoadingManager::LoadingData::Call() {
  Guarded("a step of loading", [&] { asyncLoad = funcCheck(funcArgs); });
}

void LoadingManager::Push(FuncCheckLoading func, OpenArgs args) {
  if (!func) return;
  LoadingData step{std::move(func), std::move(args)};
  if (!instance()) return step.Call();
  ++instance()->m_reqCount;
  instance()->m_queLoad.push_back(std::move(step));
}

void LoadingManager::Push(Action step) {
  if (step)
    Push([step](const OpenArgs&) -> std::shared_ptr<AsyncOperation> {
      step();
      return nullptr;
    });
}

void LoadingManager::LoadingStart(LoadingStartData start) {
  if (!instance()) return;
  if (!start.slider && start.needLoadingScreen) start.slider = LoadingScreenMgr::GetLoadingSlider();
  instance()->m_currLoadingSlider = start.slider;
  LoadingScreenMgr::OnLoadingStart(start);
  if (start.bChangePage) {
    auto waiting = std::exchange(instance()->m_queLoad, {});
    Push(UIManager::RemovePrevPageUIs);
    Push(SoundManager::RemovePrevPageSounds);
    Push(ObjectCollectionManager::Reuse);
    Push([](const OpenArgs&) { return AssetBundleManager::UnloadUnusedAssets(); });
    Push([] { onPrevPageGone.Raise(); });
    for (LoadingData& step : waiting) instance()->m_queLoad.push_back(std::move(step));
  }
  instance()->StartLoading(std::move(start.fnLoadingDone));
}

void LoadingManager::BackGroundLoadingStart(Action fnLoadingDone) {
  if (!instance()) return;
  instance()->m_currLoadingSlider = nullptr;
  instance()->StartLoading(std::move(fnLoadingDone));
}

void LoadingManager::StartLoading(Action fnLoadingDone) {
  m_onLoadingDone.push_back(std::move(fnLoadingDone));
  if (m_doneCount >= m_reqCount) return Finish();
  if (!m_coUpdateLoading.IsRunning()) m_coUpdateLoading = StartRoutine(CoUpdateLoading());
}

// On the fixed step, so that it goes on at the same pace however slow the frames are.
Routine LoadingManager::CoUpdateLoading() {
  for (bool isEnd = false; !isEnd || !m_queLoad.empty();) {  // more may have come while it ended
    isEnd = CheckLoading();
    co_await FixedStep();
  }
  m_coUpdateLoading = {};
  Finish();
}

// True at the end. A step is taken out and begun by one check, and counted by the next at the earliest.
bool LoadingManager::CheckLoading() {
  if (!m_currLoading) {
    if (m_queLoad.empty()) return true;
    m_currLoading = std::move(m_queLoad.front());
    m_queLoad.pop_front();
    return false;
  }
  if (!m_currLoading->asyncLoad) {
    LoadingData step = *m_currLoading;
    step.Call();
    if (!m_currLoading) return false;  // the step has emptied the queue
    m_currLoading->asyncLoad = std::move(step.asyncLoad);
  }
  const auto operation = m_currLoading->asyncLoad;
  const bool isDone = !operation || operation->IsDone();
  if (isDone) {
    ++m_doneCount;
    m_currLoading.reset();
  }
  UpdateSlider(isDone ? nullptr : operation.get());
  return false;
}

void LoadingManager::UpdateSlider(AsyncOperation* operation) {
  if (!m_currLoadingSlider) return;
  const float done = static_cast<float>(m_doneCount) + (operation ? operation->GetProgress() : 0);
  m_currLoadingSlider->SetLoadingValue(m_doneCount >= m_reqCount ? 1 : done / static_cast<float>(m_reqCount), "");
}

// Whoever waits may load again.
void LoadingManager::Finish() {
  const auto waiting = std::exchange(m_onLoadingDone, {});
  Clear();
  LoadingScreenMgr::OnLoadingDone();
  for (const Action& done : waiting) done();
}

void LoadingManager::Clear() {
  m_queLoad.clear();
  m_currLoading.reset();
  m_reqCount = m_doneCount = 0;
  m_currLoadingSlider = nullptr;
  m_onLoadingDone.clear();
}

void LoadingManager::Reset() {
  if (instance()) instance()->Clear();
}

void LoadingManager::ForceLoadingDone() {
  if (!instance()) return;
  instance()->m_coUpdateLoading.Stop();
  auto waiting = std::exchange(instance()->m_queLoad, {});
  instance()->m_currLoading.reset();
  instance()->m_reqCount = instance()->m_doneCount = 0;
  for (LoadingData& step : waiting) step.Call();
}

bool LoadingManager::IsLoadingQueueEmpty() {
  return !instance() || instance()->m_queLoad.empty();
}

void LoadingManager::OnDisable() {
  m_currLoading.reset();
  m_currLoadingSlider = nullptr;
  m_coUpdateLoading.Stop();
}
