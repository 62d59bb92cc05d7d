#include "framework/base/ExtensionSceneObject.h"

#include "platform/draw/Text.h"
#include "platform/ui/LayoutGroup.h"

void ExtensionTrasform::RemoveChildren(const SceneObject& object, const SceneObject* goExcept) {
  for (size_t i = object.ChildCount(); i-- > 0;)
    if (&object.Child(i) != goExcept) object.Child(i).Destroy();
}

Component* ExtensionComponent::GetCopyOf(Component& comp, const Component& src) {
  if (&comp.Class() != &src.Class()) return nullptr;
  const CloneScope scope;
  for (const FieldInfo& field : src.Class().fields)
    field.ops->copy(field.at(comp), field.at(const_cast<Component&>(src)), scope);
  comp.OnFieldsChanged();
  return &comp;
}

LineGroup& ExtensionSceneObject::AddLayoutGroup(SceneObject& go, eLineOf kind, float spacing) {
  LineGroup* group;
  if (kind == eLineOf::Rows)
    group = &go.Add<VerticalGroup>();
  else
    group = &go.Add<HorizontalGroup>();
  group->SetSpacing(spacing);
  return *group;
}

Graphic& ExtensionSceneObject::ValidateRaycastTarget(SceneObject& go) {
  if (Graphic* there = go.Get<Graphic>()) return *there;
  Text& area = go.Add<Text>();
  area.SetRichText(false);
  area.SetRaycastTarget(true);
  return area;
}

bool ExtensionAnimator::IsPlayDone(const Animator& animator, eLoops loops) {
  for (size_t i = 0; i < animator.LayerCount(); ++i) {
    const AnimatorState state = animator.State(i);
    if ((state.isLoop && loops == eLoops::NeverEnd) || state.normalizedTime < 1) return false;
  }
  return true;
}
