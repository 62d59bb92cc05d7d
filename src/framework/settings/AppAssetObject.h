#pragma once

#include "platform/assets/DataAsset.h"

// Base of the game's settings: authored in a file, and set up once it is in use.
class AppAssetObject : public DataAsset {
 public:
  virtual void Init() = 0;
  virtual void Release() = 0;

 private:
  SCENE_FIELDS(DataAsset)
};

// Settings of which one file is in use at a time: the one that was set up last.
template <class T>
class AppAssetObjectSingleton : public AppAssetObject {
 public:
  static T* instance() { return static_cast<T*>(s_instance.Get()); }
  void Init() override { s_instance = this; }
  void Release() override {
    if (s_instance == this) s_instance = nullptr;
  }

 private:
  static inline Ref<AppAssetObjectSingleton> s_instance;
};
