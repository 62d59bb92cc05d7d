#include "framework/lists/UIFixedList.h"

#include <ranges>

#include "platform/ui/LayoutGroup.h"

REGISTER_SCENE_CLASS(UIFixedListBase)
REGISTER_SCENE_CLASS(UIFlexibleListBase)

void UIFixedListBase::doInitList() {
  if (m_isAutoGen) CreateObjects();
}

void UIFixedListBase::CreateObjects() {
  const Ref<SceneObject> first = std::exchange(m_template, nullptr);
  if (!first) return;
  m_isAutoGen = false;
  if (m_count <= 0) return first->SetActive(false);

  // Lists inside the template build theirs first, the innermost before all, so that every copy has them.
  const auto inner = first->FindAllInChildren<UIFixedListBase>(eInactive::Include);
  for (UIFixedListBase* list : std::views::reverse(inner)) list->CreateObjects();

  const std::string baseName = first->Name();
  addChild(0, *first, cellParent(), baseName);
  for (int i = 1; i < m_count; ++i) addChild(i, first->Clone(&cellParent()), cellParent(), baseName);
  onCreateObjectDone();
}

void UIFixedListBase::onLayouGroupInitCheckDone() {
  if (m_afterInitTurnOffLayoutGroup && m_layoutGroup) m_layoutGroup->SetEnabled(false);
}

void UIFlexibleListBase::doInitList() {
  CollectObjects();
  SetActive(m_template, false);
}

void UIFlexibleListBase::Create(int cnt) {
  InitList();
  while (m_template && Count() < cnt)
    addChild(Count(), m_template->Clone(&cellParent()), cellParent(), m_template->Name());
}

SceneObject* UIFlexibleListBase::ObjectAt(int index) {
  Create(index + 1);
  return UIObejctLayoutList::ObjectAt(index);
}

int UIFlexibleListBase::SetActiveObjectCount(int cnt) {
  Create(cnt);
  return ShowObjects(cnt);
}
