#pragma once

#include <memory>

#include "framework/core/BehaviourEx.h"
#include "framework/ui/LoadingManager.h"

// The screen that covers everything while the game loads.
class LoadingScreenBase : public BehaviourEx {
 public:
  void OnLoadingStart(const LoadingStartData& start);

  virtual ILoadingSlider* loadingSlider() = 0;
  virtual void OpenWithoutLoadingSlider() { SetActive(true); }
  virtual void ApplyLoadingParam([[maybe_unused]] bool bRefreshBgAndTip,
                                 [[maybe_unused]] const std::shared_ptr<ILoadingStartParam>& args) {}
  virtual void OnLoadingDone() = 0;

 private:
  SCENE_FIELDS(BehaviourEx)
};

// Holds the one loading screen; without one nothing is shown.
class LoadingScreenMgr {
 public:
  static void ValidateLoadingScreen();
  static bool IsVisible();
  static void OpenWithoutLoadingSlider();
  static void Close();
  static ILoadingSlider* GetLoadingSlider();
  static void OnLoadingStart(const LoadingStartData& start);
  static void OnLoadingDone();
};
