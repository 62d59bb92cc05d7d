/*
 * Keeps the tree of objects: its links, which parts are active, lookup by path, cloning and
 * destruction. Parents and scenes own their children, and moving an object means Release from one
 * owner and Hang on another. Hooks may change the tree while it is being worked on, so links and
 * flags are brought up to date first and the hooks run afterwards, over Refs or by index. Destroy
 * marks an object in a scene and leaves it to the clearing; DestroyNow switches it off, tears down
 * its components, unhooks it and buries it.
 */
#include "platform/core/SceneObject.h"

#include <algorithm>

#include "platform/core/Application.h"

SceneObject::~SceneObject() = default;

std::unique_ptr<SceneObject> SceneObject::CreateDetached(std::string name) {
  return std::unique_ptr<SceneObject>(new SceneObject(std::move(name)));
}

SceneObject& SceneObject::Create(std::string name, SceneObject* parent) {
  auto object = CreateDetached(std::move(name));
  if (!parent) return Application::Current()->ActiveScene().Take(std::move(object));
  // Set before Take, whose hooks can already look at the new object.
  object->m_layer = parent->m_layer;
  return parent->Take(std::move(object));
}

const SceneObject& SceneObject::Root() const {
  const SceneObject* object = this;
  while (object->m_parent) object = object->m_parent;
  return *object;
}

// An object counts as inside itself; SetParent relies on that to refuse a loop in the tree.
bool SceneObject::IsInside(const SceneObject& other) const {
  for (const SceneObject* object = this; object; object = object->m_parent)
    if (object == &other) return true;
  return false;
}

// True once DestroyNow has begun on the object or an ancestor. One that Destroy has merely marked
// isn't going yet and can still be moved.
bool SceneObject::IsGoing() const {
  for (const SceneObject* object = this; object; object = object->m_parent)
    if (object->m_isGoing) return true;
  return false;
}

void SceneObject::SetLayer(int layer) {
  if (layer == m_layer) return;
  m_layer = layer;
  TreeChanged();
}

void SceneObject::SetLayerOfAll(int layer) {
  SetLayer(layer);
  for (const auto& child : m_children) child->SetLayerOfAll(layer);
}

// Takes one name per level and tries each child that bears it: with two children "Panel",
// "Panel/Icon" is found even if only the second has an "Icon".
SceneObject* SceneObject::FindChild(std::string_view path) const {
  const size_t end = path.find('/');
  const std::string_view first = path.substr(0, end);
  for (const auto& child : m_children) {
    if (child->m_name != first) continue;
    if (end == path.npos) return child.get();
    if (SceneObject* found = child->FindChild(path.substr(end + 1))) return found;
  }
  return nullptr;
}

// The path may begin at any depth: the object's own children are tried first, then each child's
// subtree in turn.
SceneObject* SceneObject::FindInside(std::string_view path) const {
  SceneObject* found = path.empty() ? nullptr : FindChild(path);
  for (size_t i = 0; !found && i < m_children.size(); ++i) found = m_children[i]->FindInside(path);
  return found;
}

std::vector<std::unique_ptr<SceneObject>>& SceneObject::Siblings() const {
  return m_parent ? m_parent->m_children : m_scene->m_roots;
}

size_t SceneObject::SiblingIndex() const {
  if (!m_parent && !m_scene) return 0;
  const auto& siblings = Siblings();
  return std::find_if(siblings.begin(), siblings.end(), [this](const auto& one) { return one.get() == this; }) -
         siblings.begin();
}

void SceneObject::SetSiblingIndex(size_t index) {
  if (!m_parent && !m_scene) return;
  auto& siblings = Siblings();
  const size_t from = SiblingIndex();
  const size_t to = std::min(index, siblings.size() - 1);
  if (from == to) return;
  const auto at = siblings.begin();
  // Only the stretch between the two places turns: moving index 1 to 3 in A B C D gives A C D B.
  if (from < to)
    std::rotate(at + from, at + from + 1, at + to + 1);
  else
    std::rotate(at + to, at + from, at + from + 1);
  TreeChanged();
  if (m_parent) m_parent->ChildrenChanged();
}

// Needs a parent or a scene, as Siblings goes through one of them. Both links are cut only after
// the object's place has been found with their help.
std::unique_ptr<SceneObject> SceneObject::Release() {
  auto& siblings = Siblings();
  const auto at = siblings.begin() + static_cast<std::ptrdiff_t>(SiblingIndex());
  auto released = std::move(*at);
  siblings.erase(at);
  SceneObject* parent = std::exchange(m_parent, nullptr);
  m_scene = nullptr;
  TreeChanged();
  if (parent) parent->ChildrenChanged();
  return released;
}

// Links without telling or waking anyone, so SetParent can put the object in its place before
// hooks see it; Take is the variant that does all of it.
SceneObject& SceneObject::Hang(std::unique_ptr<SceneObject> child) {
  SceneObject& hung = *m_children.emplace_back(std::move(child));
  hung.m_parent = this;
  hung.m_transform.ParentChanged();
  TreeChanged();
  return hung;
}

SceneObject& SceneObject::Take(std::unique_ptr<SceneObject> child) {
  SceneObject& taken = Hang(std::move(child));
  ChildrenChanged();
  taken.RefreshActive();
  return taken;
}

void SceneObject::SetParent(SceneObject* parent, ePlace place) {
  if (parent == m_parent || (parent && parent->IsInside(*this)) || IsGoing()) return;
  Scene* scene = Root().m_scene;
  if (!m_parent && !m_scene) return;  // a detached root belongs to whoever made it
  if (!parent && !scene) return;      // in a detached tree there is no other root
  // Measured while the old parent still applies; after Release these would be different values.
  const Quaternion rotation = m_transform.Rotation();
  const Matrix oldPlace = m_transform.ToWorld();
  const Vec2 size = m_transform.Size();

  auto self = Release();
  parent ? parent->Hang(std::move(self)) : scene->Hang(std::move(self));
  if (place == ePlace::KeepWorld) m_transform.StandAt(oldPlace, rotation, size);
  if (parent) parent->ChildrenChanged();
  RefreshActive();
}

void SceneObject::MoveToScene(Scene& scene) {
  // Moves only roots that stand in another scene; children and detached trees stay where they are.
  if (m_parent || !m_scene || m_scene == &scene || m_isGoing) return;
  scene.Take(Release());
}

void SceneObject::SetActive(bool active) {
  if (active == m_isActiveSelf) return;
  m_isActiveSelf = active;
  if (m_parent) m_parent->ChildrenChanged();
  RefreshActive();
  // Cleared last, so hooks that run while switching off still get the old answer from OnlyWakes.
  if (!active) m_onlyWakes = false;
}

bool SceneObject::OnlyWakes() const {
  return m_onlyWakes || (m_parent && m_parent->OnlyWakes());
}

void SceneObject::RefreshActive() {
  // A root is active only in a scene, so a detached tree sleeps whatever its own switches say. A
  // doomed object counts as switched off.
  const bool active = m_isActiveSelf && !m_isDoomed && (m_parent ? m_parent->m_isActive : m_scene != nullptr);
  if (active == m_isActive) return;
  TreeChanged();
  std::vector<Ref<Component>> changed;
  // The flags of the whole subtree change before the first hook runs, so no hook sees it half
  // switched.
  SetActiveFlags(active, changed);
  // Any hook may turn the tree again, so each component is asked for its present state.
  for (const Ref<Component>& ref : changed) {
    Component* component = ref.Get();
    if (!component) continue;
    if (component->m_owner->m_isActive) {
      component->Wake();
      component->Enable();
    } else {
      component->Disable();
      // Asked again, because the hook in Disable may have switched the object back on, and its
      // routines must then live.
      if (!component->m_owner->m_isActive) component->StopAllRoutines();
    }
  }
}

void SceneObject::SetActiveFlags(bool active, std::vector<Ref<Component>>& changed) {
  m_isActive = active;
  for (const auto& component : m_components) changed.emplace_back(*component);
  // On the way up a child that is switched off itself keeps its subtree asleep; on the way down
  // sleeping children are passed over, so their components aren't disabled twice.
  for (const auto& child : m_children)
    if (active ? child->m_isActiveSelf : child->m_isActive) child->SetActiveFlags(active, changed);
}

void SceneObject::Tell(std::string_view name, void (Component::*hook)()) {
  // By index with the size read anew, since a hook may add components and move the vector's
  // storage.
  for (size_t i = 0; i < m_components.size(); ++i)
    if (m_components[i]->m_isAwake) m_components[i]->RunHook(name, hook);
}

void SceneObject::RectChanged() {
  Tell("OnRectChanged", &Component::OnRectChanged);
  if (m_parent) m_parent->Tell("OnPreferredSizeChanged", &Component::OnPreferredSizeChanged);
}

void SceneObject::ChildrenChanged() {
  Tell("OnChildrenChanged", &Component::OnChildrenChanged);
}

void SceneObject::PreferredSizeChanged() {
  Tell("OnPreferredSizeChanged", &Component::OnPreferredSizeChanged);
  if (m_parent) m_parent->Tell("OnPreferredSizeChanged", &Component::OnPreferredSizeChanged);
}

Component& SceneObject::Add(const ClassInfo& info) {
  return Adopt(std::unique_ptr<Component>(static_cast<Component*>(info.create())));
}

Component& SceneObject::Adopt(std::unique_ptr<Component> component) {
  Component& adopted = *m_components.emplace_back(std::move(component));
  adopted.m_owner = this;
  // On a sleeping object the component just waits; RefreshActive wakes it when the object becomes
  // active.
  if (m_isActive) {
    adopted.Wake();
    adopted.Enable();
    PreferredSizeChanged();
  }
  return adopted;
}

std::unique_ptr<SceneObject> SceneObject::CloneDetached() const {
  // Two passes: CopyShape first pairs every original with its copy, then CopyFields fills the
  // fields with all pairs known, so a field can refer to an object that comes later in the tree.
  const CloneScope scope;
  auto copy = CopyShape(scope);
  CopyFields(scope);
  return copy;
}

SceneObject& SceneObject::Clone(SceneObject* parent) const {
  auto copy = CloneDetached();
  return parent ? parent->Take(std::move(copy)) : Application::Current()->ActiveScene().Take(std::move(copy));
}

std::unique_ptr<SceneObject> SceneObject::CopyShape(const CloneScope& scope) const {
  auto copy = CreateDetached(m_name);
  scope.Pair(const_cast<SceneObject&>(*this), *copy);
  copy->m_layer = m_layer;
  copy->m_isActiveSelf = m_isActiveSelf;
  copy->m_transform.CopyFrom(m_transform);
  copy->m_components.reserve(m_components.size());
  for (const auto& component : m_components) {
    if (component->m_isDoomed) continue;
    Component& twin = copy->Add(component->Class());
    twin.m_isEnabled = component->m_isEnabled;
    scope.Pair(*component, twin);
  }
  copy->m_children.reserve(m_children.size());
  for (const auto& child : m_children) {
    if (child->m_isDoomed) continue;
    // Linked by hand and not through Take, so no hook runs on a copy whose fields are still
    // unfilled.
    copy->m_children.push_back(child->CopyShape(scope));
    copy->m_children.back()->m_parent = copy.get();
  }
  return copy;
}

void SceneObject::CopyFields(const CloneScope& scope) const {
  // Doomed components were left out by CopyShape and are passed over here.
  for (const auto& component : m_components)
    if (RefTarget* twin = scope.CopyOf(*component)) component->Class().CopyFields(*component, *twin, scope);
  for (const auto& child : m_children) child->CopyFields(scope);
}

void SceneObject::Destroy() {
  if (m_isDoomed) return;
  Application* application = Application::Current();
  if (!application || !IsInScene()) return DestroyNow();
  // The object stays in the tree and keeps its active state until the clearing calls DestroyNow;
  // the mark keeps it from being doomed twice and out of clones.
  m_isDoomed = true;
  application->Clearing().Doom(*this);
}

void SceneObject::DestroyNow() {
  // A detached root has no owner in the tree to be released from; whoever holds it frees it.
  if (!m_parent && !m_scene) return;
  // Both marks come before any hook: doomed makes RefreshActive switch the tree off, and going
  // stops hooks from moving parts of it elsewhere.
  m_isDoomed = m_isGoing = true;
  RefreshActive();
  // A hook may put something into the tree that has to go, too.
  for (bool isComplete = false; !isComplete;) {
    // Each pass collects the components anew and skips those torn down, so the loop ends with the
    // first pass that finds nothing left to do.
    isComplete = true;
    std::vector<Ref<Component>> components;
    CollectComponents(components);
    for (const Ref<Component>& component : components) {
      if (!component || component->m_isTornDown) continue;
      component->TearDown();
      isComplete = false;
    }
  }
  if (!m_parent && !m_scene) return;  // a hook has done it meanwhile
  // The memory may live on in the clearing for a while, so Refs are emptied now and don't lead to
  // an object that has left the tree.
  EmptyAllRefs();
  auto self = Release();
  // Without an application the tree is freed right here, as self goes out of scope.
  if (Application* application = Application::Current()) application->Clearing().Bury(std::move(self));
}

void SceneObject::CollectComponents(std::vector<Ref<Component>>& all) const {
  for (const auto& component : m_components) all.emplace_back(*component);
  for (const auto& child : m_children) child->CollectComponents(all);
}

void SceneObject::EmptyAllRefs() {
  EmptyRefs();
  for (const auto& component : m_components) component->EmptyRefs();
  for (const auto& child : m_children) child->EmptyAllRefs();
}
