#pragma once

#include <string>
#include <vector>

#include "framework/base/BehaviourExSingleton.h"
#include "framework/base/OpenParam.h"
#include "framework/base/TouchLock.h"
#include "framework/drag/DragLayer.h"
#include "framework/pages/Forward.h"
#include "framework/texts/Forward.h"
#include "framework/texts/UILanguage.h"
#include "framework/windows/Forward.h"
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

  // Main: touches reach it only while none holds a lock on them.
  enum class eTouch { None, Own, Main };
  // An object over the whole of its parent, with a place in the drawing order when that isn't 0.
  static SceneObject& CreateRootObject(SceneObject& parent, std::string rootName, int order = 0,
                                       eTouch touch = eTouch::None);

  static Camera* GetCamera();
  static Canvas* GetMainCanvas();
  static SceneObject* GetSafeAreaRectTransform();  // holds all layers; a display's notch lies outside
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
  static void SetDragDropObject(const PointerEventData& eventData, SceneObject& object) {
    DragLayer::Take(eventData, object);
  }
  static void SetScreenPointToWorldPoint(const PointerEventData& eventData, SceneObject& object) {
    DragLayer::MoveUnder(eventData, object);
  }

  // Touches reach windows and dialogs only while no component holds a lock on them. A component holds one at most, and
  // gives it back when it is destroyed.
  static void SetEnableTouchUI(Component& reqComp, bool bEnable) { TouchLock::SetEnable(reqComp, bEnable); }
  static bool IsEnableTouch() { return TouchLock::IsEnabled(); }
  // For messages that must be answered: touch is on whatever is held, until it is disabled again.
  static void ForceSetEnableTouchUI(bool bRestoreReqCompList) { TouchLock::ForceEnable(bRestoreReqCompList); }
  static void ForceSetDisableTouchUI() { TouchLock::ForceDisable(); }
  static bool IsForceEnableTouchUI() { return TouchLock::IsForced(); }
  // A lock switches these.
  static void AddToMainRayCasterList(Raycaster* raycaster) { TouchLock::Add(raycaster); }
  static void RemoveFromMainRayCasterList(Raycaster* raycaster) { TouchLock::Remove(raycaster); }

  // Into and out of black, in seconds of scaled time. Without a UI the callback comes at once.
  static void SetFadeIn(Action fnFadeInDone, float fadeTime);
  static void SetFadeOut(Action fnFadeOutDone, float fadeTime);
  static void LeaveDark();  // at once, and only where somebody has led there
  static void OnPageLoadingDone();

  static SystemLanguage GetCurrLanguageType() { return UILanguage::Current(); }
  static void AddLanguageConverter(UILanguageConverter& cb, bool bCallEvent) { UILanguage::Add(cb, bCallEvent); }
  static void RemoveLanguageConverter(UILanguageConverter& cb) { UILanguage::Remove(cb); }
  static void OnLanguageChanged(SystemLanguage language) { UILanguage::Change(language); }

  void Update() override;
  void OnDisable() override;

 private:
  enum class eFade { In, Out };

  void Init(const Settings& settings);
  static SceneObject* Load(SceneObject* layer, const std::string& path);
  void HandleBackKey();

  void StartFade(eFade direction, Action fnFadeDone, float fadeTime);
  Routine Fade(float to, float fadeTime);
  void ShowFade(float black);
  void EndFade();

  Ref<Camera> m_uiCamera;
  Ref<Canvas> m_mainCanvas;
  Ref<CanvasScalerEx> m_mainCanvasScaler;
  Ref<SceneObject> m_safeAreaForNotch;
  Ref<SceneObject> m_pageRoot, m_winRoot, m_dialogRoot, m_dragRoot, m_toastMsgRoot, m_overlayRoot;

  // Lies over all that fades, so that effects in windows and the world behind them go dark, too.
  Ref<Image> m_fadeScreen;
  float m_black = 0;
  RoutineHandle m_coFadeUpdate;
  eFade m_fadeDirection = eFade::Out;
  std::vector<Action> m_onFadeUpdateDone;

  SCENE_FIELDS(BehaviourExSingleton<UIManager>)
};
