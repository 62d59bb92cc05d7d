#include "framework/lists/UIObjectInstanceMaker.h"

#include "framework/base/ExtensionRectTransform.h"

REGISTER_SCENE_CLASS(UIObjectInstanceMakerBase)
REGISTER_SCENE_CLASS(UIObjectInstanceMaker)
REGISTER_SCENE_CLASS(UISceneObjectInstanceFlexibleMaker)

void UIObjectInstanceMakerBase::SetInstanceObjectParent(SceneObject& instObj, SceneObject* objParent) {
  instObj.SetLayer(Owner().Layer());
  instObj.SetParent(objParent ? objParent : &Owner());
  AdjustInstanceScale(instObj);
}

void UIObjectInstanceMakerBase::AdjustInstanceScale(SceneObject& instObj) {
  instObj.GetTransform().MakeRect();
  ExtensionRectTransform::AdjustScale(instObj.GetTransform(), GetTransform().Size());
}

SceneObject* UIObjectInstanceMaker::MakeInstanceObject(SceneObject* objParent) {
  const auto used = std::exchange(m_template, nullptr);
  if (!used) return nullptr;
  SceneObject* parent = objParent ? objParent : &Owner();
  SceneObject& made = used->Create(parent);
  SetInstanceObjectParent(made, parent);
  return &made;
}

template <class Id>
SceneObject* UISceneObjectInstanceFlexibleMaker::Set(const Id& id, SceneObject* parent) {
  SceneObjectDictionary* dictionary = Dictionary();
  if (!dictionary) return nullptr;
  SceneObject* object = dictionary->GetInstantObject(id);
  SetEmpty();
  m_currInstObj = object;
  if (object) {
    SetInstanceObjectParent(*object, parent);
    object->SetActive(true);
  }
  OnInstObjectChanged(object);
  return object;
}

template SceneObject* UISceneObjectInstanceFlexibleMaker::Set(const std::string&, SceneObject*);
template SceneObject* UISceneObjectInstanceFlexibleMaker::Set(const int&, SceneObject*);

void UISceneObjectInstanceFlexibleMaker::SetEmpty() {
  SceneObjectDictionary* dictionary = Dictionary();
  if (m_currInstObj && dictionary) dictionary->ReturnInstantObject(m_currInstObj->Name(), *m_currInstObj);
  m_currInstObj = {};
}

// What lies in the maker goes with it and can't be given back any more.
void UISceneObjectInstanceFlexibleMaker::OnDestroy() {
  if (m_currInstObj) m_currInstObj->Destroy();
}
