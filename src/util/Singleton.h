#pragma once

#include <memory>

#include "util/Ref.h"

// A part of the game that comes and goes as a whole, such as the player's account: there is one from Create to Release.
// One that is made in another way is the instance, too.
template <class T>
class SingletonT : public RefTarget {
 public:
  static T* instance() { return static_cast<T*>(s_instance); }
  static void Create() {
    if (!s_instance) s_owned = std::make_unique<T>();
  }
  static void Release() {
    if (!s_instance) return;
    s_instance->OnRelease();
    s_instance = nullptr;
    s_owned.reset();
  }

  ~SingletonT() override {
    if (s_instance == this) s_instance = nullptr;
  }

 protected:
  SingletonT() { s_instance = this; }
  virtual void OnRelease() {}

 private:
  static inline SingletonT* s_instance = nullptr;
  static inline std::unique_ptr<T> s_owned;
};

// One that is there from its first use to the end of the program.
template <class T>
class Singleton : public RefTarget {
 public:
  static T& instance() {
    static T& s_instance = *Make();
    return s_instance;
  }

 protected:
  virtual void Init() {}

 private:
  static T* Make() {
    auto* made = new T;
    static_cast<Singleton*>(made)->Init();
    return made;
  }
};
