#pragma once

#include <string>

#include "framework/base/BehaviourExSingleton.h"
#include "framework/base/Forward.h"
#include "framework/settings/Forward.h"

// Something that a scenario or a tutorial shows above all windows.
class NaviObject : public BehaviourEx {
 public:
  virtual void SetTarget([[maybe_unused]] SceneObject* target) {}
  virtual void DragTo([[maybe_unused]] SceneObject* goal) {}
  virtual void SetInactive([[maybe_unused]] SceneObject* target) {}
  virtual void Destroy() { Owner().DestroyNow(); }
  virtual bool OnBackKey() { return true; }  // false when it has used the key itself

 private:
  SCENE_FIELDS(BehaviourEx)
};

// Keeps the player of scenarios and the finger and the arrow that tutorials point with.
class DialogManager : public BehaviourExSingleton<DialogManager> {
 public:
  static NaviObject* ValidateScenario(AppData* appData, const ClassInfo* type);  // a new one each time
  static void ValidateFingerEfx(AppData* appData);
  static void ValidateArrowEfx(AppData* appData);

  // Without a target the finger points at the middle.
  static void SetFingerEfx(SceneObject* target);
  static void DragFingerTo(SceneObject* goal);  // from its target, again and again
  static void DisableFingerEfx(SceneObject* target);
  static void SetArrowEfx(SceneObject* target);
  static void DisableArrowEfx();
  static void CloseAllDialogObjects();
  static void DestroyAllData();

  static bool IsTelling();  // a scenario is played
  static void SetEnableTouchUI(bool enable);
  static bool OnBackKey();  // false when the key is used up

 private:
  static NaviObject* LoadPointer(const std::string& path);
  void TakeBack(NaviObject& pointer);

  Ref<NaviObject> m_ScenarioPlayer, m_efxFinger, m_efxArrow;
  SCENE_FIELDS(BehaviourExSingleton<DialogManager>)
};
