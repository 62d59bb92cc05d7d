#include "platform/ui/Layout.h"

#include <algorithm>
#include <utility>

#include "platform/core/Application.h"
#include "platform/draw/Graphic.h"
#include "platform/ui/LayoutGroup.h"

REGISTER_SCENE_CLASS(LayoutPart)
REGISTER_SCENE_CLASS(ContentFitter)
REGISTER_SCENE_CLASS(LayoutElement)

namespace {
std::vector<Ref<LayoutPart>> s_changed;

// The layout parts of one object that are at work.
template <class Call>
void ForParts(const SceneObject& object, Call call) {
  for (const auto& component : object.Components())
    if (auto* part = dynamic_cast<LayoutPart*>(component.get()); part && part->IsActiveAndEnabled()) call(*part);
}

bool HasParts(const SceneObject* object) {
  bool has = false;
  if (object) ForParts(*object, [&](LayoutPart&) { has = true; });
  return has;
}
}  // namespace

LayoutSize LayoutSizeOf(const SceneObject& object, int axis) {
  LayoutSize size;
  const LayoutElement* element = nullptr;
  for (const auto& component : object.Components()) {
    if (const auto* group = dynamic_cast<const LayoutGroup*>(component.get())) {
      const LayoutSize& wanted = group->Wanted(axis);  // switched off, its children still stand there
      size = {std::max(size.min, wanted.min), std::max(size.preferred, wanted.preferred), wanted.flexible};
    } else if (!component->IsEnabled()) {
      continue;
    } else if (const auto* graphic = dynamic_cast<const Graphic*>(component.get())) {
      size.preferred = std::max(size.preferred, graphic->PreferredSize(axis));
    } else if (const auto* found = dynamic_cast<const LayoutElement*>(component.get())) {
      element = found;
    }
  }
  if (element) element->Override(size, axis);
  size.preferred = std::max(size.preferred, size.min);
  return size;
}

void LayoutPart::OnEnable() {
  static Ref<Application> s_joined;
  Application* application = Application::Current();
  if (s_joined != application) application->onLayout.Add(&LayoutPart::LayOutChanged);
  s_joined = application;
  m_isChanged = false;
  MarkChanged();
}

// With it go the other parts of its object, and those of the parent, which may have to make room.
void LayoutPart::MarkChanged() {
  if (m_isChanged || !IsActiveAndEnabled()) return;
  m_isChanged = true;
  s_changed.emplace_back(*this);
  const auto mark = [](LayoutPart& part) { part.MarkChanged(); };
  ForParts(Owner(), mark);
  if (const SceneObject* parent = Owner().Parent()) ForParts(*parent, mark);
}

void LayoutPart::LayOutChanged() {
  // New sizes may concern groups further down, behind objects without one. They have their turn at once.
  for (int round = 0; round < 10 && !s_changed.empty(); ++round) {
    for (const Ref<LayoutPart>& part : std::exchange(s_changed, {})) {
      if (!part || !part->m_isChanged || !part->IsActiveAndEnabled()) continue;
      SceneObject* root = &part->Owner();
      while (HasParts(root->Parent())) root = root->Parent();
      for (const int axis : {0, 1}) {
        MeasureTree(*root, axis);
        ArrangeTree(*root, axis);
      }
      SettleTree(*root);
    }
  }
}

bool LayoutPart::IsChanged(const SceneObject& object) {
  bool isChanged = false;
  ForParts(object, [&](const LayoutPart& part) { isChanged |= part.m_isChanged; });
  return isChanged;
}

void LayoutPart::MeasureTree(SceneObject& object, int axis) {
  if (!IsChanged(object)) return;
  for (size_t i = 0; i < object.ChildCount(); ++i) MeasureTree(object.Child(i), axis);
  ForParts(object, [&](LayoutPart& part) { part.Measure(axis); });
  ForParts(object, [&](LayoutPart& part) { part.Fit(axis); });
}

void LayoutPart::ArrangeTree(SceneObject& object, int axis) {
  if (!IsChanged(object)) return;
  ForParts(object, [&](LayoutPart& part) { part.Arrange(axis); });
  for (size_t i = 0; i < object.ChildCount(); ++i) ArrangeTree(object.Child(i), axis);
}

void LayoutPart::SettleTree(SceneObject& object) {
  if (!IsChanged(object)) return;
  ForParts(object, [](LayoutPart& part) { part.m_isChanged = false; });
  for (size_t i = 0; i < object.ChildCount(); ++i) SettleTree(object.Child(i));
}

void ContentFitter::Fit(int axis) {
  if (Has(m_fits, axis)) GetTransform().SetSize(axis, LayoutSizeOf(Owner(), axis).preferred);
}

void LayoutElement::Override(LayoutSize& size, int axis) const {
  if (m_min[axis] >= 0) size.min = m_min[axis];
  if (m_preferred[axis] >= 0) size.preferred = m_preferred[axis];
  if (m_flexible[axis] >= 0) size.flexible = m_flexible[axis];
}

void LayoutElement::SetMin(Vec2 size) {
  m_min = size;
  OnFieldsChanged();
}

void LayoutElement::SetPreferred(Vec2 size) {
  m_preferred = size;
  OnFieldsChanged();
}

void LayoutElement::SetFlexible(Vec2 share) {
  m_flexible = share;
  OnFieldsChanged();
}

void LayoutElement::OnEnable() {
  OnFieldsChanged();
}
void LayoutElement::OnDisable() {
  OnFieldsChanged();
}
void LayoutElement::OnFieldsChanged() {
  Owner().PreferredSizeChanged();
}
