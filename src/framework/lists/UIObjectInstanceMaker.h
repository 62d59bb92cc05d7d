#pragma once

#include "framework/base/BehaviourEx.h"
#include "framework/pictures/SceneObjectCollectionData.h"
#include "platform/core/Template.h"

// Keeps a place for something that is put there while the game runs, and scales it to that place.
class UIObjectInstanceMakerBase : public BehaviourEx {
 protected:
  // The maker itself is the parent when there is no other.
  void SetInstanceObjectParent(SceneObject& instObj, SceneObject* objParent);
  void AdjustInstanceScale(SceneObject& instObj);

 private:
  SCENE_FIELDS(BehaviourEx)
};

// Puts one copy of a template into its place.
class UIObjectInstanceMaker : public UIObjectInstanceMakerBase {
 public:
  // Once the copy has been made, that one is found again; so is what was authored in the maker's place. Null when there
  // is none.
  template <class T>
  T* Make(SceneObject* objParent = nullptr) {
    m_instObj = MakeInstanceObject(objParent);
    if (m_instObj) return m_instObj->Get<T>();
    T* found = Owner().FindInChildren<T>(eInactive::Include);
    if (found) m_instObj = found->Owner();
    return found;
  }
  SceneObject* instObject() const { return m_instObj.Get(); }
  void AdjustScale() {
    if (m_instObj) AdjustInstanceScale(*m_instObj);
  }
  void OnRectChanged() override { AdjustScale(); }

 private:
  SceneObject* MakeInstanceObject(SceneObject* objParent);

  std::shared_ptr<Template> m_template;  // until it is used
  Ref<SceneObject> m_instObj;
  SCENE_FIELDS(UIObjectInstanceMakerBase, m_template)
};

// The same for one kind of component, made when it is first asked for. Whoever derives from it names
// UIObjectInstanceMaker in its fields.
template <class T>
class UIComponentInstanceMaker : public UIObjectInstanceMaker {
 public:
  T* GetInstance() {
    if (!m_instComp) m_instComp = Make<T>();
    return m_instComp.Get();
  }

 private:
  Ref<T> m_instComp;
};

// Shows one thing of a collection at a time. Others of the same kind use the same copies when they are free.
class UISceneObjectInstanceFlexibleMaker : public UIObjectInstanceMakerBase {
 public:
  // By name or key. Null, and nothing is shown, when there is no such thing.
  SceneObject* SetObject(const std::string& objName, SceneObject* parent = nullptr) { return Set(objName, parent); }
  SceneObject* SetObject(int key, SceneObject* parent = nullptr) { return Set(key, parent); }
  void SetEmpty();
  SceneObject* currInstObj() const { return m_currInstObj.Get(); }

  void OnDestroy() override;

 protected:
  virtual void OnInstObjectChanged([[maybe_unused]] SceneObject* object) {}

 private:
  template <class Id>
  SceneObject* Set(const Id& id, SceneObject* parent);
  SceneObjectDictionary* Dictionary() const { return m_collection ? m_collection->GetDictionary() : nullptr; }

  std::shared_ptr<SceneObjectCollectionData> m_collection;
  Ref<SceneObject> m_currInstObj;
  SCENE_FIELDS(UIObjectInstanceMakerBase, m_collection)
};
