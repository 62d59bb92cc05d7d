#pragma once

#include "framework/lists/UIObejctList.h"

// A known number of copies side by side. The template becomes the first of them.
class UIFixedListBase : public UIObejctLayoutList {
 public:
  // For lists that don't do so when they wake.
  void CreateObjects();

 protected:
  void doInitList() override;
  virtual void onCreateObjectDone() {}
  void onLayouGroupInitCheckDone() override;

  int m_count = 1;

 private:
  bool m_afterInitTurnOffLayoutGroup = true;  // from then on the copies can be moved
  SCENE_FIELDS(UIObejctLayoutList, m_count, m_afterInitTurnOffLayoutGroup)
};
template <class T>
using UIFixedList = UIListOf<T, UIFixedListBase>;
template <class T>
using UIFixedComponentList = UIFixedList<T>;

// Shows as many copies as there is something to show, and makes more when it needs them.
class UIFlexibleListBase : public UIObejctLayoutList {
 public:
  int TotalCount() const { return Count(); }
  void Create(int cnt);
  // How many are shown.
  int SetActiveObjectCount(int cnt);

 protected:
  void doInitList() override;
  SceneObject* ObjectAt(int index) override;

 private:
  SCENE_FIELDS(UIObejctLayoutList)
};
template <class T>
using UIFlexibleList = UIListOf<T, UIFlexibleListBase>;
