/*
 * Shows a list of texts with one of them marked and gives the index of the marked one to a
 * callback on confirm. A click on a cell only moves the mark; leaving the window without
 * confirming reports nothing. The scroll list fills cells through RefreshCell, which reads the
 * texts and the index that onSetOpenArgs has stored.
 */
#include "ui/filters/WinFilterList.h"

#include "framework/base/Parts.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UITextConverter.h"
#include "model/filters/WinFilterListOpenParam.h"

REGISTER_SCENE_CLASS(WinFilterList)
REGISTER_SCENE_CLASS(UIFilterListCell)

void UIFilterListCell::SetListData(WinFilterList& list, int idxData, const std::string& idText, bool bSelected) {
  m_winFilterList = &list;
  m_idxData = idxData;
  SetData(idText);
  ShowSelected(bSelected);
}
void UIFilterListCell::ShowSelected(bool bSelected) {
  SetActive(m_seletImage, bSelected);
}
void UIFilterListCell::OnCellClick() {
  if (m_winFilterList) m_winFilterList->OnClickCell(*this, m_idxData);
}

void WinFilterList::Awake() {
  WinPopupBase::Awake();
  SetEventFunction(m_scrollContent, {this, &WinFilterList::RefreshCell});
}

void WinFilterList::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  WinPopupBase::onSetOpenArgs(args, bOnRestorePage);
  const auto param = std::dynamic_pointer_cast<WinFilterListOpenParam>(args);
  // Other arguments, or none, give an empty list without a callback, so nothing is left from an
  // earlier opening.
  const WinFilterListOpenParam shown = param ? *param : WinFilterListOpenParam({}, 0, {});
  SetConvCode(m_title, shown.idTitle);
  m_textArray = shown.textArray;
  m_selectIdx = shown.selectedIndex;
  m_onConfirm = shown.onConfirm;
  // Comes last, since filling the cells reads the texts and the index set above.
  SetDataCount(m_scrollContent, static_cast<int>(m_textArray.size()), m_selectIdx);
}

void WinFilterList::OnDisable() {
  WinPopupBase::OnDisable();
  m_textArray.clear();
  m_onConfirm = {};
}

void WinFilterList::RefreshCell(UIScrollCell& cell, int idxData) {
  // OnDisable empties the texts without telling the scroll list, so an index it still knows may be
  // gone.
  if (idxData < 0 || idxData >= static_cast<int>(m_textArray.size())) return;
  auto& shown = static_cast<UIFilterListCell&>(cell);
  shown.SetListData(*this, idxData, m_textArray[idxData], idxData == m_selectIdx);
  if (idxData == m_selectIdx) m_preCell = &shown;
}

void WinFilterList::OnClickCell(UIFilterListCell& cell, int idxData) {
  // The old mark goes before the new one is set: when the marked cell is clicked again, the other
  // order would leave it without a mark. If the old cell has meanwhile been filled with another
  // row, it has no mark to lose.
  if (m_preCell) m_preCell->ShowSelected(false);
  m_selectIdx = idxData;
  m_preCell = &cell;
  cell.ShowSelected(true);
  m_scrollContent->SetCenterVisibleData(idxData);
}

void WinFilterList::OnClickConfirm() {
  const auto confirmed = m_onConfirm;  // closing forgets it
  confirmed(m_selectIdx);
  Close(false);
}
