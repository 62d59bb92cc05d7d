#pragma once

#include <string>
#include <vector>

#include "framework/base/BehaviourEx.h"
#include "framework/base/ExtensionSceneObject.h"
#include "platform/ui/Forward.h"

// Base of widgets that show several copies of one thing: stars, tabs, the cells of a deck. A copy of such a widget has
// copies of its own.
class UIObejctListBase : public BehaviourEx {
 public:
  // Makes them, once. The list does so when it wakes, unless that is switched off.
  void InitList();
  int Count() const { return static_cast<int>(m_lstObj.size()); }

  void Awake() override;

 protected:
  virtual void doInitList() = 0;
  // These two know what the copies are; see UIListOf.
  virtual void onSceneObjectCreated(int i, SceneObject& obj) = 0;
  virtual std::vector<SceneObject*> FindObjects() const = 0;
  virtual int CreatedAs(int index) const { return index; }  // the number that onCreateObject is told

  SceneObject& cellParent() const { return m_cellParent ? *m_cellParent : Owner(); }
  void addChild(int i, SceneObject& obj, SceneObject& parent, const std::string& baseName);
  void CollectObjects();
  virtual SceneObject* ObjectAt(int index);
  int ShowObjects(int cnt);  // the first ones; answers how many there are to be shown

  Ref<SceneObject> m_cellParent;  // by default the list itself
  Ref<SceneObject> m_template;    // null once it isn't needed any more
  bool m_isAutoGen = true;

 private:
  bool m_isIntialized = false;
  std::vector<Ref<SceneObject>> m_lstObj;
  bool m_isOriginal = false;  // it has made its objects itself
  SCENE_FIELDS(BehaviourEx, m_cellParent, m_template, m_isAutoGen, m_isIntialized, m_lstObj)
};

// Waits until its layout group has placed the copies.
class UIObejctLayoutList : public UIObejctListBase {
 public:
  bool isLayoutInitCheckDone() const { return m_isLayoutInitCheckDone; }
  void OnEnable() override;

 protected:
  virtual void onLayouGroupInitCheckDone() {}

  Ref<LayoutGroup> m_layoutGroup;

 private:
  Routine coWaitLayoutGroupInitDone();

  bool m_isLayoutInitCheckDone = false;
  SCENE_FIELDS(UIObejctListBase, m_layoutGroup)
};

// Any of the lists, of components of one class or of plain scene objects. Whoever derives from it names the list's own
// class in its fields:
//
//   class UIStarList : public UIFixedList<UIStar> {
//     …
//     SCENE_FIELDS(UIFixedListBase)
//   };
template <class T, class List>
class UIListOf : public List {
 public:
  // Null when there is none.
  T* GetObject(int index) { return As(this->ObjectAt(index)); }
  T* firstObj() { return GetObject(0); }
  T* lastObj() { return GetObject(this->Count() - 1); }
  // For copies that are placed in the template.
  void ValidateObjectList() {
    if (this->Count() == 0) this->CollectObjects();
  }

 protected:
  virtual void onCreateObject([[maybe_unused]] int i, [[maybe_unused]] T& obj) {}

 private:
  static T* As(SceneObject* object) {
    if constexpr (std::is_same_v<T, SceneObject>)
      return object;
    else
      return object ? object->Get<T>() : nullptr;
  }
  void onSceneObjectCreated(int i, SceneObject& obj) final {
    if (T* created = As(&obj)) onCreateObject(i, *created);
  }
  std::vector<SceneObject*> FindObjects() const final {
    const SceneObject& parent = this->cellParent();
    std::vector<SceneObject*> found;
    if constexpr (std::is_same_v<T, SceneObject>)
      for (size_t i = 0; i < parent.ChildCount(); ++i) found.push_back(&parent.Child(i));
    else
      for (T* one : ExtensionTrasform::FindComponentsInChildren<T>(parent, eInactive::Include))
        found.push_back(&one->Owner());
    return found;
  }
};
