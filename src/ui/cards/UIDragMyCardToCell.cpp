/*
 * Picks a card up by a drag or by a rest of 0.4 seconds, then reports the drop to the cell the
 * card came from or, for a card from the list, to the target.
 */
#include "ui/cards/UIDragMyCardToCell.h"

REGISTER_SCENE_CLASS(UIDragMyCardToCell)

void UIDragMyCardToCell::SetCardData(const std::shared_ptr<UserData_MyCard>& data, IDroppableCell* cell) {
  SetData(data);
  m_droppableCell = cell;
}

void UIDragMyCardToCell::OnPointerDownEvent(PointerEventData& event) {
  UIDragObject::OnPointerDownEvent(event);
  m_coRest = StartRoutine(WaitForRest(event));
}
Routine UIDragMyCardToCell::WaitForRest(Ref<PointerEventData> event) {
  constexpr float c_restTime = 0.4F;  // seconds
  co_await Seconds(c_restTime);
  if (event) CreateDragDropObject(*event);
}
bool UIDragMyCardToCell::OnDragEvent(PointerEventData& event) {
  const bool isMine = UIDragObject::OnDragEvent(event);
  // Once a drag is under way, the pending rest must not pick the card up again.
  if (isDragging()) m_coRest.Stop();
  return isMine;
}

void UIDragMyCardToCell::OnDropTo(IDroppableCell* target, const DragData& data) {
  if (m_droppableCell) {
    // A drop on its own cell changes nothing; a null target is still passed on.
    if (m_droppableCell != target) m_droppableCell->OnDropTo(target);
  } else if (target) {
    const auto* card = std::any_cast<std::shared_ptr<UserData_MyCard>>(&data);
    target->OnDropIn(card ? *card : nullptr);
  }
}

void UIDragMyCardToCell::OnDestroy() {
  m_droppableCell = nullptr;
  UIDragObject::OnDestroy();
}
