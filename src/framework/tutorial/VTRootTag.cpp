#include "framework/tutorial/VTRootTag.h"

#include "framework/lists/UIScrollContent.h"
#include "framework/tutorial/DialogManager.h"
#include "platform/ui/Button.h"

REGISTER_SCENE_CLASS(VTTempTag)
REGISTER_SCENE_CLASS(VTRootTag)

VTTempTag* VTTempTag::AddTempTag(SceneObject* go, bool bSetBtnIfExist) {
  if (!go) return nullptr;
  const Button* button = bSetBtnIfExist ? go->FindInChildren<Button>(eInactive::Include) : nullptr;
  return &(button ? button->Owner() : *go).GetOrAdd<VTTempTag>();
}

VTTempTag* VTRootTag::GetObject(int iIndex, UIScrollCell*& cell) {
  if (m_tempTag && iIndex == c_lastEntry) return m_tempTag.Get();
  SetNaviDisable();  // nobody could give its touches back once another one is known
  m_tempTag = VTTempTag::AddTempTag(FindEntry(iIndex, cell), bFindButton);
  m_idx = iIndex;
  return m_tempTag.Get();
}

SceneObject* VTRootTag::FindEntry(int iIndex, UIScrollCell*& cell) const {
  if (m_scrollContents) {
    cell = m_scrollContents->GetScrollCell(iIndex, eOutOfView::LeaveThere);
    return cell ? &cell->Owner() : nullptr;
  }
  return iIndex >= 0 && static_cast<size_t>(iIndex) < Owner().ChildCount() ? &Owner().Child(static_cast<size_t>(iIndex))
                                                                           : nullptr;
}

void VTRootTag::SetNaviEnable() {
  if (m_tempTag) m_tempTag->SetNaviEnable();
  SetAllFree(true);
}
void VTRootTag::SetNaviDisable() {
  m_idx = c_lastEntry;
  if (m_tempTag) m_tempTag->SetNaviDisable();
  SetAllFree(false);
}
void VTRootTag::SetAllFree(bool isFree) const {
  if (m_isAnyWanted && m_scrollContents) m_scrollContents->SetActWithMainRayCaster(!isFree);
}

// When the window is turned, a list may show the entry elsewhere, or not before the player scrolls to it: nothing is
// pointed out meanwhile, or he couldn't.
void VTRootTag::Update() {
  VTObjectTag::Update();
  if (m_idx == c_lastEntry) return;
  const int idx = m_idx;
  UIScrollCell* cell = nullptr;
  const SceneObject* entry = FindEntry(idx, cell);
  if (m_tempTag ? entry && m_tempTag->Owner().IsInside(*entry) : !entry) return;
  if (m_tempTag) DialogManager::DisableFingerEfx(&m_tempTag->Owner());
  SetNaviDisable();
  m_tempTag = nullptr;
  if (const VTTempTag* tag = GetObject(idx, cell)) DialogManager::SetFingerEfx(&tag->Owner());
  SetNaviEnable();
  m_idx = idx;
}
