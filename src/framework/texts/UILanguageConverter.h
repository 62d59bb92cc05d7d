#pragma once

#include "framework/base/BehaviourEx.h"
#include "framework/settings/SystemLanguage.h"

// Base of what looks different in another language. While it is enabled it hears of every change.
class UILanguageConverter : public BehaviourEx {
 public:
  virtual void OnLanguageChanged(SystemLanguage language) = 0;

  void OnEnable() override;
  void OnDisable() override;

 protected:
  virtual bool isCallEventOnEnable() const { return false; }

 private:
  SCENE_FIELDS(BehaviourEx)
};
