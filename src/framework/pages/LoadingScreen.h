#pragma once

#include <memory>

#include "framework/base/BehaviourEx.h"
#include "framework/pages/Forward.h"
#include "framework/pages/LoadingManager.h"

class UILoadingSlider;

// The screen that covers everything while the game loads.
class LoadingScreenBase : public BehaviourEx {
 public:
  // Shows the screen, unless somebody else's slider tells the player how far it is.
  void OnLoadingStart(const LoadingStartData& start);

  virtual ILoadingSlider* loadingSlider() = 0;
  virtual void OpenWithoutLoadingSlider() { SetActive(true); }
  virtual void ApplyLoadingParam([[maybe_unused]] bool bRefreshBgAndTip,
                                 [[maybe_unused]] const std::shared_ptr<ILoadingStartParam>& args) {}
  virtual void OnLoadingDone() = 0;

 private:
  SCENE_FIELDS(BehaviourEx)
};

// One with a picture and a slider. The full slider is seen for a moment before the screen goes.
class LoadingScreen : public LoadingScreenBase {
 public:
  ILoadingSlider* loadingSlider() override;
  void OpenWithoutLoadingSlider() override;
  void OnLoadingDone() override;
  void SetActive(bool bActive) override;

 private:
  void ivk_SetDisactive();

  Ref<UILoadingSlider> m_loadingSlider;
  RoutineHandle m_hiding;
  SCENE_FIELDS(LoadingScreenBase, m_loadingSlider)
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

 private:
  static inline Ref<LoadingScreenBase> s_loadingScreen;
};
