#include "framework/tutorial/VTTag.h"

#include "framework/tutorial/DialogManager.h"
#include "framework/tutorial/NavigationSystemBase.h"
#include "platform/ui/Button.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(VTTag)
REGISTER_SCENE_CLASS(VTObjectTag)
REGISTER_SCENE_CLASS(VTButtonTag)
REGISTER_SCENE_CLASS(VTScriptTag)

void VTTag::OnClick() {
  const Event<> handlers = m_clickEvent;
  m_clickEvent.RemoveAll();
  handlers.Raise();
}

std::string VTObjectTag::ObjectData::GetDataToString() const {
  return Format("{0},{1},{2},{3},{4},{5},{6},{7}", m_pid, static_cast<int>(m_objectType), m_strLabel, m_strObjectName,
                m_strCreateData, m_rectSize.x, m_rectSize.y, m_strDescription);
}

bool VTObjectTag::CheckExistData() {
  if (m_data.m_pid != 0) return true;
  Destroy();
  return false;
}

const VTObjectTag::ObjectData& VTObjectTag::Checked() {
  static const ObjectData s_none;
  return CheckExistData() ? m_data : s_none;
}

namespace {
void TakeLarger(const SceneObject& object, Vec2& best) {
  const Vec2 size = object.GetTransform().Size();
  if (size.x > best.x && size.y > best.y) best = size;
  for (size_t i = 0; i < object.ChildCount(); ++i)
    if (object.Child(i).IsActiveSelf()) TakeLarger(object.Child(i), best);
}
}  // namespace

Vec2 VTObjectTag::FindSize(const SceneObject& object) {
  Vec2 best;
  TakeLarger(object, best);
  return best;
}

void VTObjectTag::Awake() {
  NavigationSystemBase* navigation = NavigationSystemBase::instance();
  if (navigation && m_data.m_pid != 0) navigation->NotifyAwakeVTTag(m_data.m_pid, *this);
}

void VTObjectTag::OnDestroy() {
  if (NavigationSystemBase* navigation = NavigationSystemBase::instance())
    navigation->NotifyDestroyVTTag(m_data.m_pid, *this);
  VTTag::OnDestroy();
}

void VTButtonTag::Awake() {
  if (!btn) btn = Owner().FindInChildren<Button>(eInactive::Include);
  if (!CheckExistData()) return;
  if (btn && GetObjectType() == ETAG_OBJECT_TYPE::BUTTON) {
    if (m_immediateDisableCanvas) btn->onClick.Add(this, &VTButtonTag::SetInactiveCanvasObject);
    btn->onClick.Add(this, &VTButtonTag::OnClick);
  }
  VTObjectTag::Awake();
}

void VTButtonTag::OnDisable() {
  VTObjectTag::OnDisable();
  DialogManager::DisableFingerEfx(&Owner());
}

void VTScriptTag::SetNaviDisable() {
  VTObjectTag::SetNaviDisable();
  m_disableEvent.Raise();
}
