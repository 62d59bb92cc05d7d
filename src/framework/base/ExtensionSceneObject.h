#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "platform/animation/Animator.h"
#include "platform/core/SceneObject.h"
#include "platform/draw/Forward.h"
#include "platform/ui/PointerEventData.h"

class LineGroup;

// What windows and lists ask of trees of scene objects.
namespace ExtensionTrasform {
// Everything of a kind below the object. The object's own doesn't count.
template <class T>
std::vector<T*> FindComponentsInChildren(const SceneObject& object, eInactive inactive) {
  auto found = object.FindAllInChildren<T>(inactive);
  if (!found.empty() && found.front() == object.Get<T>()) found.erase(found.begin());
  return found;
}
inline SceneObject* FindChildByName(const SceneObject& object, std::string_view findName) {
  return object.FindInside(findName);
}
void RemoveChildren(const SceneObject& object, const SceneObject* goExcept = nullptr);
}  // namespace ExtensionTrasform

enum class eLineOf { Columns, Rows };

namespace ExtensionComponent {
// Takes over what is authored in the source's own class, not in its bases. Null, and nothing is copied, when the two
// are of different classes.
Component* GetCopyOf(Component& comp, const Component& src);
}  // namespace ExtensionComponent

namespace ExtensionSceneObject {
template <class T>
T& AddComponent(SceneObject& go, const T& toAdd) {
  T& added = go.Add<T>();
  ExtensionComponent::GetCopyOf(added, toAdd);
  return added;
}
// The first one in the parent or, when there is none, a new object with one.
template <class T>
T& GetValidSceneObjectAddComponent(std::string objName, SceneObject& parent) {
  T* found = parent.FindInChildren<T>();
  return found ? *found : SceneObject::Create(std::move(objName), &parent).Add<T>();
}
// Children stand beside or below one another and keep their sizes.
LineGroup& AddLayoutGroup(SceneObject& go, eLineOf kind, float spacing);
// What the object shows, or an invisible area that can be touched.
Graphic& ValidateRaycastTarget(SceneObject& go);
}  // namespace ExtensionSceneObject

namespace ExtensionPointerEventData {
// What the finger is over, the outermost first.
template <class T>
T* GetHoverObject(const PointerEventData& eventData) {
  for (size_t i = eventData.hovered.size(); i-- > 0;)
    if (T* found = eventData.hovered[i] ? eventData.hovered[i]->Get<T>() : nullptr) return found;
  return nullptr;
}
}  // namespace ExtensionPointerEventData

// What goes round never ends, or is done after its first round.
enum class eLoops { NeverEnd, EndAfterARound };

namespace ExtensionAnimator {
bool IsPlayDone(const Animator& animator, eLoops loops);
}  // namespace ExtensionAnimator
