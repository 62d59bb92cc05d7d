#pragma once

#include "framework/lists/Forward.h"
#include "framework/tutorial/Forward.h"
#include "framework/tutorial/VTTag.h"

// A tag that an entry of a list has only while a step points at it.
class VTTempTag : public VTTag {
 public:
  // On the object, or on the first button that it is or holds. Null without an object.
  static VTTempTag* AddTempTag(SceneObject* go, bool bSetBtnIfExist);
  Vec2 GetSize() override { return VTObjectTag::FindSize(Owner()); }

 private:
  SCENE_FIELDS(VTTag)
};

// A list: steps point at its entries.
class VTRootTag : public VTObjectTag {
 public:
  static constexpr int c_lastEntry = -1;  // the one that was asked for last
  // The tag of an entry, and in a list that scrolls also its cell. Null when there is none or it can't be seen.
  VTTempTag* GetObject(int iIndex, UIScrollCell*& cell);

  // For the entry that was asked for last.
  void SetNaviEnable() override;
  void SetNaviDisable() override;

  void Update() override;

 private:
  SceneObject* FindEntry(int iIndex, UIScrollCell*& cell) const;
  void SetAllFree(bool isFree) const;

  bool bFindButton = false;    // points at the button in an entry
  bool m_isAnyWanted = false;  // points at one, and takes any other as well
  Ref<UIScrollContent> m_scrollContents;
  Ref<VTTempTag> m_tempTag;
  int m_idx = c_lastEntry;  // of the entry that was asked for last, until it is let go
  SCENE_FIELDS(VTObjectTag, bFindButton, m_isAnyWanted, m_scrollContents)
};
