#pragma once

#include <string>
#include <vector>

#include "framework/core/BehaviourExSingleton.h"
#include "framework/core/OpenParam.h"
#include "framework/core/SystemLanguage.h"
#include "framework/ui/Forward.h"
#include "platform/draw/Forward.h"
#include "platform/ui/Forward.h"

// Everything on the screen that isn't the world behind it: the layers for pages, windows, dialogs, dragged things,
// notices and screens that cover all, from the bottom up.
class UIManager : public BehaviourExSingleton<UIManager> {
 public:
  // In the drawing order.
  static constexpr int SORT_ORDER_WIN_BASE = 1000;
  static constexpr int SORT_ORDER_WIN_OFFSET = 100;  // from window to window
  static constexpr int SORT_ORDER_DIALOG = 10000;
  static constexpr int SORT_ORDER_DRAG = 12000;
  static constexpr int SORT_ORDER_WIN_MSG_BOX = 12100;
  static constexpr int SORT_ORDER_TOAST_MSG = 12200;
  static constexpr int SORT_ORDER_OVERLAY = 13000;
  static constexpr int SORT_ORDER_ADJ_NOTCH = 13500;

  struct Settings {
    bool checkDeviceRotation = false;
  };
  // Makes the layers anew when they are there already.
  static UIManager& Create(SceneObject* parent, const Settings& settings);

  static Camera* GetCamera();
  static Canvas* GetMainCanvas();
  static SceneObject* GetSafeArea();  // holds all layers; a display's notch lies outside
  static int GetLayerUI();
  static int GetLayerUINavi();  // what tutorials point at
  static float GetMainCanvasWorldScale();
  static float GetMainCanvasWorldScale(float cameraSize);
  static void Adjust3DCameraFOV(Camera& camera);

  static bool SetDeviceOrientationHorizontal(bool bHor);
  static void RestoreDeviceOrientation();
  static bool IsDeviceOrientationHorizontal();
  static bool AddDeviceOrientationListener(Delegate<void(bool)> fnOnRotate);  // answers how the device is held now
  static void RemoveDeviceOrientationListener(const Delegate<void(bool)>& fnOnRotate);

  // A copy of a template, on top of its layer. Null when there is no such template.
  static PageBase* LoadPage(const std::string& guid, const std::string& path, bool bMoveToNextPage, PageOpenArgs args);
  static SceneObject* LoadDialog(const std::string& path);
  static SceneObject* LoadOverlay(const std::string& path);
  static SceneObject* LoadFlashObject(const std::string& path);  // notices that pass by
  static void RemovePrevPageUIs();

  // Under the finger, on the layer of dragged things, of which there is one at a time.
  static void SetDragDropObject(const PointerEventData& eventData, SceneObject& object);
  static void SetScreenPointToWorldPoint(const PointerEventData& eventData, SceneObject& object);

  // Touches reach windows and dialogs only while no component holds a lock on them. A component holds one at most, and
  // gives it back when it is destroyed.
  static void SetEnableTouchUI(Component& reqComp, bool bEnable);
  static bool IsEnableTouch();
  // For messages that must be answered: touch is on whatever is held, until it is disabled again.
  static void ForceSetEnableTouchUI(bool bRestoreReqCompList);
  static void ForceSetDisableTouchUI();
  static bool IsForceEnableTouchUI();
  // A lock switches these.
  static void AddToMainRayCasterList(Raycaster* raycaster);
  static void RemoveFromMainRayCasterList(Raycaster* raycaster);

  // Into and out of black, in seconds of scaled time. Without a UI the callback comes at once.
  static void SetFadeIn(Action fnFadeInDone, float fadeTime);
  static void SetFadeOut(Action fnFadeOutDone, float fadeTime);
  static void OnPageLoadingDone();

  static SystemLanguage GetCurrLanguageType();
  static void AddLanguageConverter(UILanguageConverter& cb, bool bCallEvent);
  static void RemoveLanguageConverter(UILanguageConverter& cb);
  static void OnLanguageChanged(SystemLanguage language);

 private:
  SCENE_FIELDS(BehaviourExSingleton<UIManager>)
};
