/*
 * Keeps one scroll cell for each material needed and shows how many are still to be chosen. OnInit
 * registers the callbacks, and only then can OnSetData set the number of places. Cells take their
 * card from the compose data through RefreshScrollCell, while SetMaterialCardData draws a single
 * card at once. Data of another type than the multi-compose one counts as needing none.
 */
#include "ui/growth/UIComposeMaterialCardScrollList.h"

#include "framework/base/CommonUtil.h"
#include "framework/base/Parts.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UITextConverter.h"
#include "platform/draw/CanvasGroup.h"
#include "ui/growth/UIComposeMaterialCardScrollCell.h"

REGISTER_SCENE_CLASS(UIComposeMaterialCardScrollList)

const UserData_MultiComposeWithFixedMtrlCardBase* UIComposeMaterialCardScrollList::multiData() const {
  return dynamic_cast<const UserData_MultiComposeWithFixedMtrlCardBase*>(composeData());
}

void UIComposeMaterialCardScrollList::OnInit() {
  UIComposeMaterialCardList::OnInit();
  SetEventFunction(m_scrollContent, {this, &UIComposeMaterialCardScrollList::RefreshScrollCell}, {},
                   {this, &UIComposeMaterialCardScrollList::InitScrollCells});
}

void UIComposeMaterialCardScrollList::OnSetData() {
  UIComposeMaterialCardList::OnSetData();
  const int total = multiData() ? multiData()->totalMtrlCardNeedCount() : 0;
  SetMtrlNeedCount(total);
  // With a total of 5 there are places 0 to 4, filled or not; the number of cards chosen so far
  // doesn't matter here.
  SetDataCount(m_scrollContent, total, UIScrollContent::c_sameLine);
}

// The total is for derived classes; here only the remaining number is shown.
void UIComposeMaterialCardScrollList::SetMtrlNeedCount(int) {
  RefreshRemainMtrlNeedCount();
}
void UIComposeMaterialCardScrollList::RefreshRemainMtrlNeedCount() {
  RefreshRemainMtrlNeedCount(multiData() ? multiData()->remainMtrlCardNeedCount() : 0);
}
void UIComposeMaterialCardScrollList::RefreshRemainMtrlNeedCount(int remain) {
  SetArgs(m_mtrlNeedCount, {MakeRemainRemainMtrlNeedCountText(remain)});
}
std::string UIComposeMaterialCardScrollList::MakeRemainRemainMtrlNeedCountText(int remainNeedCount) const {
  // A remainder of 2 gives a colored "2"; 0 and negative values give a plain "0".
  return remainNeedCount < 1 ? "0" : CommonUtil::MakeColoredText(m_colorMtrlNeedCount, remainNeedCount);
}

void UIComposeMaterialCardScrollList::RefreshScrollCell(UIScrollCell& cell, int idxData) {
  SetScrollCell(cell, idxData, composeData() ? composeData()->GetMaterialCard(idxData) : nullptr);
}
void UIComposeMaterialCardScrollList::SetScrollCell(UIScrollCell& cell, int idxData, const MyCardRef& card) {
  if (auto* shown = dynamic_cast<UIComposeMaterialCardScrollCell*>(&cell))
    shown->SetData(*this, idxData, card, m_showCardInfoType);
}
void UIComposeMaterialCardScrollList::SetMaterialCardData(int idxMtrl, const MyCardRef& card) {
  UIComposeMaterialCardList::SetMaterialCardData(idxMtrl, card);
  // If there is no cell for this index, nothing is drawn now; RefreshScrollCell reads the card
  // from the data once the place gets one.
  UIScrollCell* cell = m_scrollContent->GetScrollCell(idxMtrl, eOutOfView::LeaveThere);
  if (cell) SetScrollCell(*cell, idxMtrl, card);
}

void UIComposeMaterialCardScrollList::SetShowCardInfoType(eCardInfoType type) {
  // Kept for cells that are filled later, as SetScrollCell hands it on; the loop below reaches
  // only those that exist now.
  m_showCardInfoType = type;
  m_scrollContent->IterateCells(
      [&](UIScrollCell& cell) {
        if (auto* shown = dynamic_cast<UIComposeMaterialCardScrollCell*>(&cell)) shown->SetShowCardInfoType(type);
      },
      eInactive::Include);
}

void UIComposeMaterialCardScrollList::SetScrollContentAlpha(float alpha) {
  if (m_scrollContentCanvasGroup) m_scrollContentCanvasGroup->SetAlpha(alpha);
}
