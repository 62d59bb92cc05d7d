#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/core/Component.h"
#include "platform/core/Transform.h"

enum class eInactive { Skip, Include };
enum class ePlace { KeepLocal, KeepWorld };

// One thing in a scene: it owns its components and its children. Children are drawn in order, the last on top.
class SceneObject final : public RefTarget {
 public:
  // A new object at the end of the parent's children, or at the root of the active scene.
  static SceneObject& Create(std::string name, SceneObject* parent = nullptr);
  // A tree outside every scene: nothing in it wakes. Templates are such trees.
  static std::unique_ptr<SceneObject> CreateDetached(std::string name);
  ~SceneObject() override;

  const std::string& Name() const { return m_name; }
  void SetName(std::string name) { m_name = std::move(name); }
  int Layer() const { return m_layer; }
  void SetLayer(int layer);
  void SetLayerOfAll(int layer);  // with everything below
  Transform& GetTransform() { return m_transform; }
  const Transform& GetTransform() const { return m_transform; }

  bool IsActiveSelf() const { return m_isActiveSelf; }
  bool IsActive() const { return m_isActive; }  // with all its parents, in a scene
  void SetActive(bool active);                  // the hooks of the whole subtree run before the call returns
  // For a tree that is made ready before anybody sees it: in a scene all in it wakes, but nothing runs or hears that it
  // is shown until the object has been hidden and shown again.
  void OnlyWake() { m_onlyWakes = true; }
  bool IsInScene() const { return Root().m_scene != nullptr; }
  // Changes whenever anything in any scene comes, goes, changes its place in the tree, its layer, or is switched on or
  // off. Who keeps a list of what there is makes it anew then.
  static unsigned TreeStamp() { return s_treeStamp; }
  static void TreeChanged() { ++s_treeStamp; }

  // The tree.
  SceneObject* Parent() const { return m_parent; }
  const SceneObject& Root() const;
  SceneObject& Root() { return const_cast<SceneObject&>(std::as_const(*this).Root()); }
  // Null: the root of its scene. Nothing leaves a tree whose last hooks are running.
  void SetParent(SceneObject* parent, ePlace place = ePlace::KeepLocal);
  void MoveToScene(Scene& scene);                 // for roots
  bool IsInside(const SceneObject& other) const;  // other itself or anything below it
  size_t ChildCount() const { return m_children.size(); }
  SceneObject& Child(size_t index) const { return *m_children[index]; }
  SceneObject* FindChild(std::string_view path) const;   // "Title/Label", by names
  SceneObject* FindInside(std::string_view path) const;  // beginning at any depth
  // A detached tree becomes the last child; in a scene it wakes before the call returns.
  SceneObject& Take(std::unique_ptr<SceneObject> child);
  size_t SiblingIndex() const;
  void SetSiblingIndex(size_t index);
  void SetAsFirstSibling() { SetSiblingIndex(0); }
  void SetAsLastSibling() { SetSiblingIndex(static_cast<size_t>(-1)); }

  // Components, by class, base class or interface.
  template <class T>
  T& Add() {
    static_assert(scene_class::HasOwnFields<T>, "this class has no SCENE_FIELDS of its own");
    return static_cast<T&>(Adopt(std::make_unique<T>()));
  }
  Component& Add(const ClassInfo& info);
  template <class T>
  T* Get() const {
    for (const auto& component : m_components)
      if (T* found = Cast<T>(*component)) return found;
    return nullptr;
  }
  template <class T>
  T& GetOrAdd() {  // one that is on its way out doesn't count
    for (const auto& component : m_components)
      if (T* found = component->m_isDoomed ? nullptr : Cast<T>(*component)) return *found;
    return Add<T>();
  }
  // The object first, then its children, depth first.
  template <class T>
  T* FindInChildren(eInactive inactive = eInactive::Skip) const {
    if (inactive == eInactive::Skip && !m_isActiveSelf) return nullptr;
    if (T* found = Get<T>()) return found;
    for (const auto& child : m_children)
      if (T* found = child->template FindInChildren<T>(inactive)) return found;
    return nullptr;
  }
  template <class T>
  std::vector<T*> FindAllInChildren(eInactive inactive = eInactive::Skip) const {
    std::vector<T*> found;
    Collect(inactive, found);
    return found;
  }
  template <class T>
  T* FindInParents() const {  // the object first
    for (const SceneObject* object = this; object; object = object->m_parent)
      if (T* found = object->Get<T>()) return found;
    return nullptr;
  }
  const std::vector<std::unique_ptr<Component>>& Components() const { return m_components; }
  // For layout: tells the components here and on the parent.
  void PreferredSizeChanged();

  // A deep copy with the current values of all authored fields; references inside the tree point into the copy. What
  // has been destroyed in it stays behind. It takes the original's name, goes to the end of the parent's children, and
  // wakes.
  SceneObject& Clone(SceneObject* parent = nullptr) const;
  std::unique_ptr<SceneObject> CloneDetached() const;

  // Gone at the next clearing point of the frame; until then it lives and can be found.
  void Destroy();
  // Runs the hooks and empties every Ref at once. Its memory stays until the frame is over, since it may be the caller.
  void DestroyNow();
  bool IsDoomed() const { return m_isDoomed; }

 private:
  friend class Component;
  friend class Transform;
  friend class Scene;
  friend class SceneClearing;

  explicit SceneObject(std::string name) : m_name(std::move(name)), m_transform(*this) {}

  template <class T>
  static T* Cast(Component& component) {
    if constexpr (std::is_same_v<T, Component>)
      return &component;
    else
      return dynamic_cast<T*>(&component);
  }
  template <class T>
  void Collect(eInactive inactive, std::vector<T*>& found) const {
    if (inactive == eInactive::Skip && !m_isActiveSelf) return;
    for (const auto& component : m_components)
      if (T* one = Cast<T>(*component)) found.push_back(one);
    for (const auto& child : m_children) child->template Collect<T>(inactive, found);
  }

  Component& Adopt(std::unique_ptr<Component> component);
  std::unique_ptr<SceneObject> Release();
  SceneObject& Hang(std::unique_ptr<SceneObject> child);  // nobody is told yet
  std::vector<std::unique_ptr<SceneObject>>& Siblings() const;
  bool IsGoing() const;
  void RefreshActive();
  bool OnlyWakes() const;
  void SetActiveFlags(bool active, std::vector<Ref<Component>>& changed);
  void Tell(std::string_view name, void (Component::*hook)());
  void RectChanged();
  void ChildrenChanged();
  std::unique_ptr<SceneObject> CopyShape(const CloneScope& scope) const;
  void CopyFields(const CloneScope& scope) const;
  void CollectComponents(std::vector<Ref<Component>>& all) const;
  void EmptyAllRefs();

  static inline unsigned s_treeStamp = 1;

  std::string m_name;
  SceneObject* m_parent = nullptr;
  Scene* m_scene = nullptr;  // roots only
  int m_layer = 0;
  bool m_isActiveSelf = true;
  bool m_isActive = false;
  bool m_onlyWakes = false;
  bool m_isDoomed = false;
  bool m_isGoing = false;  // the last hooks are running
  Transform m_transform;
  std::vector<std::unique_ptr<Component>> m_components;
  std::vector<std::unique_ptr<SceneObject>> m_children;
};

template <class T>
T* Component::Get() const {
  return m_owner->Get<T>();
}
