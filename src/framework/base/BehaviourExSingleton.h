#pragma once

#include "framework/base/BehaviourEx.h"

// A service of the game that stands in the scene. There is one of each; its static operations do nothing, or answer as
// if nothing were there, while there is none. T overrides the hooks below only together with a call of them.
template <class T, class Base = BehaviourEx>
class BehaviourExSingleton : public Base {
 public:
  static T* instance() { return static_cast<T*>(s_instance.Get()); }
  static bool IsVisible() { return s_instance && s_instance->activeSelf(); }

  void Awake() override { s_instance = this; }
  void OnQuit() override {
    Base::OnQuit();
    Resign();
  }
  void OnDestroy() override {
    Resign();
    Base::OnDestroy();
  }

 private:
  void Resign() {
    if (s_instance == this) s_instance = nullptr;  // a newer one stays
  }

  static inline Ref<BehaviourExSingleton> s_instance;
};
