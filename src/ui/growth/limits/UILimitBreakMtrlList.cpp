/*
 * Shows the count of materials still needed only when there is a material card, and refills the
 * list if there is compose data.
 */
#include "ui/growth/limits/UILimitBreakMtrlList.h"

REGISTER_SCENE_CLASS(UILimitBreakMtrlList)

void UILimitBreakMtrlList::SetMtrlNeedCount(int cntTotalMtrlCard) {
  SetActive(m_rootMtrlNeedCount, cntTotalMtrlCard > 0);
  if (cntTotalMtrlCard > 0) RefreshRemainMtrlNeedCount();
}
void UILimitBreakMtrlList::ResetCardData() {
  if (composeData()) SetData(*composeData());
}
