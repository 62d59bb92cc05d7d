#include "ui/daily/UIEventList.h"

#include "data/LiveContentTables.h"
#include "framework/base/Parts.h"
#include "framework/lists/UIScrollContent.h"
#include "ui/daily/UIBanner.h"

REGISTER_SCENE_CLASS(UIEventListCell)
REGISTER_SCENE_CLASS(UIEventList)

void UIEventListCell::SetData(EventRef event, int64_t selectedUID, const OnClickEvent& onClick) {
  if (!event) return;
  m_onClickEvent = onClick;
  m_eventData = std::move(event);
  const MasterData_Event* data = m_eventData->m_masterDataEvent;
  m_bannerImage->ShowSoon(data ? "banner/" + data->bannerTab : "");
  ShowSelected(selectedUID);
}

void UIEventListCell::ShowSelected(int64_t selectedUID) {
  const bool isSelected = m_eventData && m_eventData->m_uid == selectedUID;
  SetActive(m_objOutline, isSelected);
  SetColor(m_bannerImage, isSelected ? Color() : m_colorUnselected);
}

void UIEventListCell::OnCellClick() {
  if (!m_eventData) return;
  ShowSelected(m_eventData->m_uid);
  m_onClickEvent(*this);
}

void UIEventList::Awake() {
  m_scrollContents->SetEventFunction({this, &UIEventList::RefreshCell});
  m_scrollContents->SetEventFunction_ApplyDataCountDone({this, &UIEventList::OnApplyDataCountDone});
}

void UIEventList::OnEnable() {
  m_firstViewIdx = 0;
  m_curSelCell = {};
  m_curSelEventUID = 0;
}

void UIEventList::Refresh() {
  SetActive(true);
  const auto selected = UserData_MyEvent::GetDataByUID(m_curSelEventUID);
  if (selected)
    m_selectCellEvent.Raise(selected);
  else
    m_firstViewIdx = 0;
  SetDataCount(m_scrollContents, UserData_MyEvent::EventCount(), m_firstViewIdx);
}

void UIEventList::RefreshCell(UIScrollCell& cell, int idxData) {
  if (auto* shown = dynamic_cast<UIEventListCell*>(&cell))
    shown->SetData(UserData_MyEvent::GetDataByIndex(idxData), m_curSelEventUID, {this, &UIEventList::OnClickCell});
}

void UIEventList::OnApplyDataCountDone() {
  if (std::exchange(m_firstViewIdx, c_keepPlace) != 0 || !UserData_MyEvent::EventCount()) return;
  if (UIScrollCell* first = m_scrollContents->GetScrollCell(0, eOutOfView::LeaveThere)) first->OnCellClick();
}

void UIEventList::OnClickCell(UIEventListCell& cell) {
  const int64_t uid = cell.eventData()->m_uid;
  if (m_curSelCell && m_curSelCell != &cell) m_curSelCell->ShowSelected(uid);
  m_curSelCell = &cell;
  m_curSelEventUID = uid;
  m_selectCellEvent.Raise(cell.eventData());
}
