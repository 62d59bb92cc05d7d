#pragma once

#include <deque>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "framework/base/BehaviourExSingleton.h"
#include "framework/base/OpenParam.h"
#include "util/Event.h"

// Shows how far something is, from 0 to 1.
class ILoadingSlider {
 public:
  virtual void SetActive(bool bActive) = 0;
  virtual void SetEmpty() = 0;
  virtual void SetLoadingValue(float rate, const std::string& loadingText) = 0;

 protected:
  ~ILoadingSlider() = default;
};

// What a loading screen is told when it opens.
struct ILoadingStartParam {
  virtual ~ILoadingStartParam() = default;
};

// How the queue is run: LoadingManager::LoadingStart({.needLoadingScreen = true, .fnLoadingDone = {this,
// &PageX::OnDone}})
struct LoadingStartData {
  Ref<ILoadingSlider> slider{};  // null: that of the loading screen, if it is needed
  bool needLoadingScreen = false;
  bool bChangePage = false;  // clears up after the page before
  Action fnLoadingDone{};
  bool bRefreshBgAndTip = false;
  std::shared_ptr<ILoadingStartParam> args{};
};

// Does long work step by step while the player sees how far it is. Steps wait for a start, and run one after the other.
class LoadingManager : public BehaviourExSingleton<LoadingManager> {
 public:
  // Begins a piece of work. The queue waits for what it answers; null when it is done already.
  using FuncCheckLoading = Delegate<std::shared_ptr<AsyncOperation>(const OpenArgs& args)>;

  // Without a queue the step runs at once.
  static void Push(FuncCheckLoading func, OpenArgs args = {});
  static void Push(Action step);  // done when it returns
  static void LoadingStart(LoadingStartData start);
  static void BackGroundLoadingStart(Action fnLoadingDone = {});
  // Begins all that is left and waits for none of it. Nobody is told that loading is done.
  static void ForceLoadingDone();
  static void Reset();
  static bool IsLoadingQueueEmpty();

  // The page before has gone, with all that showed it: what was kept for its sake may go, too.
  static inline Event<> onPrevPageGone;

  void OnDisable() override;

 private:
  struct LoadingData {
    FuncCheckLoading funcCheck;
    OpenArgs funcArgs;
    std::shared_ptr<AsyncOperation> asyncLoad{};
    void Call();
  };

  void StartLoading(Action fnLoadingDone);
  Routine CoUpdateLoading();
  bool CheckLoading();
  void UpdateSlider(AsyncOperation* operation);
  void Finish();
  void Clear();

  std::deque<LoadingData> m_queLoad;
  std::optional<LoadingData> m_currLoading;
  int m_reqCount = 0, m_doneCount = 0;
  Ref<ILoadingSlider> m_currLoadingSlider;
  std::vector<Action> m_onLoadingDone;
  RoutineHandle m_coUpdateLoading;
  SCENE_FIELDS(BehaviourExSingleton<LoadingManager>)
};
