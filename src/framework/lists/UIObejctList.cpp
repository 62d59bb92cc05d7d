#include "framework/lists/UIObejctList.h"

#include "platform/ui/LayoutGroup.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UIObejctListBase)
REGISTER_SCENE_CLASS(UIObejctLayoutList)

void UIObejctListBase::Awake() {
  // A copy has its objects already, and whoever derives from it has yet to see them.
  if (!m_isOriginal)
    for (int i = 0; i < Count(); ++i)
      if (SceneObject* object = m_lstObj[i].Get()) onSceneObjectCreated(CreatedAs(i), *object);
  if (m_isAutoGen) InitList();
}

void UIObejctListBase::InitList() {
  if (std::exchange(m_isIntialized, true)) return;
  doInitList();
}

void UIObejctListBase::addChild(int i, SceneObject& obj, SceneObject& parent, const std::string& baseName) {
  m_isOriginal = true;
  obj.SetName(Format("{0}_{1}", baseName, i));
  obj.SetParent(&parent);
  obj.SetActive(true);
  m_lstObj.emplace_back(obj);
  onSceneObjectCreated(i, obj);
}

void UIObejctListBase::CollectObjects() {
  m_lstObj.clear();
  for (SceneObject* object : FindObjects())
    if (m_template != object) m_lstObj.emplace_back(object);
}

SceneObject* UIObejctListBase::ObjectAt(int index) {
  return index >= 0 && index < Count() ? m_lstObj[index].Get() : nullptr;
}

int UIObejctListBase::ShowObjects(int cnt) {
  for (int i = 0; i < Count(); ++i) SetActive(m_lstObj[i], i < cnt);
  return std::clamp(cnt, 0, Count());
}

void UIObejctLayoutList::OnEnable() {
  if (m_isLayoutInitCheckDone) return;
  if (m_layoutGroup)
    StartRoutine(coWaitLayoutGroupInitDone());
  else
    m_isLayoutInitCheckDone = true;
}

Routine UIObejctLayoutList::coWaitLayoutGroupInitDone() {
  co_await NextFrame(2);
  onLayouGroupInitCheckDone();
  m_isLayoutInitCheckDone = true;
}
