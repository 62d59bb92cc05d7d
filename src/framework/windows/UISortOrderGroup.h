#pragma once

#include <vector>

#include "framework/windows/UISortOrderBase.h"
#include "platform/draw/Forward.h"

class SortingGroup;

// One layer of a thing that is put together from pictures and effects, such as a card on the board.
class UISortOrderGroupMember : public UISortOrderBase {
 public:
  virtual void Init() = 0;

 protected:
  void applySortOrder(int sortOrder) override { doApplySortOrder(sortOrder + m_offsetSortOrder); }
  virtual void doApplySortOrder(int sortOrder) = 0;

 private:
  int m_offsetSortOrder = 1;  // above the group's own
  SCENE_FIELDS(UISortOrderBase, m_offsetSortOrder)
};

class UISortOrderGroupMember3DObject : public UISortOrderGroupMember {
 public:
  void Init() override;

 protected:
  void doApplySortOrder(int sortOrder) override;

 private:
  Ref<SortingGroup> m_sortGroup;
  SCENE_FIELDS(UISortOrderGroupMember, m_sortGroup)
};

class UISortOrderGroupMemberCanvas : public UISortOrderGroupMember {
 public:
  void Init() override;

 protected:
  void doApplySortOrder(int sortOrder) override;

 private:
  Ref<Canvas> m_canvas;
  SCENE_FIELDS(UISortOrderGroupMember, m_canvas)
};

// Such a thing as a whole: all its layers move together.
class UISortOrderGroup : public UISortOrderBase {
 public:
  void Init();  // collects the members that are there now; later calls do nothing

 protected:
  void applySortOrder(int sortOrder) override;

 private:
  bool m_isInitialized = false;
  std::vector<Ref<UISortOrderGroupMember>> m_sortOrderMembers;
  SCENE_FIELDS(UISortOrderBase)
};
