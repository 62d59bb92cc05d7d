#include "ui/growth/WinCardMultiComposeWithMtrlCardBase.h"

#include "framework/base/Parts.h"
#include "platform/draw/Text.h"
#include "platform/ui/Selectable.h"
#include "ui/growth/UIComposeMaterialCardList.h"

REGISTER_SCENE_CLASS(WinCardMultiComposeWithMtrlCardBase)

void WinCardMultiComposeWithMtrlCardBase::onSetBaseCard() {
  WinCardComposeWithMtrlCardBase::onSetBaseCard();
  RefreshReqComposeCountUIs();
}

void WinCardMultiComposeWithMtrlCardBase::SetDisableReqComposeCount() {
  SetText(m_txtComposeReqCount, "");
  SetButtonEnable(m_btnComposeReqCountDec.Get(), false);
  SetButtonEnable(m_btnComposeReqCountInc.Get(), false);
}
void WinCardMultiComposeWithMtrlCardBase::RefreshReqComposeCountUIs() {
  if (!baseCard()) return SetDisableReqComposeCount();
  const int count = composeData().reqComposeCount();
  SetText(m_txtComposeReqCount, count);
  SetButtonEnable(m_btnComposeReqCountDec.Get(), count > 1);
  SetButtonEnable(m_btnComposeReqCountInc.Get(), count < composeData().remainEnableCount());
}

void WinCardMultiComposeWithMtrlCardBase::OnClickReqComposeCountDec() {
  if (!composeData().SetComposeReqCountDec()) return;
  OnReqComposeCountChanged();
  OnReqComposeCountDec();
  OnAllMaterialCardsChanged();
}
void WinCardMultiComposeWithMtrlCardBase::OnClickReqComposeCountInc() {
  if (!composeData().SetComposeReqCountInc()) return;
  OnReqComposeCountChanged();
  OnReqComposeCountInc();
}
void WinCardMultiComposeWithMtrlCardBase::OnReqComposeCountChanged() {
  RefreshReqComposeCountUIs();
  RefreshCost();
  if (mtrlCardList()) mtrlCardList()->SetData(composeData());
}

void WinCardMultiComposeWithMtrlCardBase::OnClickShowCardInfoState(int type) {
  WinCardComposeWithMtrlCardBase::OnClickShowCardInfoState(type);
  if (mtrlCardList()) mtrlCardList()->SetShowCardInfoType(static_cast<eCardInfoType>(type));
}
