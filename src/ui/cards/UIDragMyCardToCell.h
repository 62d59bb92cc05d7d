#pragma once

#include "framework/drag/UIDragObject.h"
#include "ui/cards/SelectableCells.h"

// Takes a card from a list, or from one of a page's cells, to another of its cells.
class UIDragMyCardToCell : public UIDragObjectTo<IDroppableCell> {
 public:
  // The cell is the one that it lies in; null: in the list. Without a card nothing can be picked up.
  void SetCardData(const std::shared_ptr<UserData_MyCard>& data, IDroppableCell* cell);
  void OnDestroy() override;

 protected:
  void OnDropTo(IDroppableCell* target, const DragData& data) override;

 private:
  Ref<IDroppableCell> m_droppableCell;
  SCENE_FIELDS(UIDragObject)
};
