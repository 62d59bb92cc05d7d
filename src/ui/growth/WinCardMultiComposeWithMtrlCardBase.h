#pragma once

#include "platform/draw/Forward.h"
#include "ui/growth/WinCardComposeWithMtrlCardBase.h"

// Base of the pages on which a card can take several steps at once, each at the price of so many materials.
class WinCardMultiComposeWithMtrlCardBase : public WinCardComposeWithMtrlCardBase {
 public:
  UserData_MultiComposeWithFixedMtrlCardBase& composeData() override = 0;

  virtual void OnClickReqComposeCountInc();
  void OnClickReqComposeCountDec();
  void OnClickShowCardInfoState(int type) override;

 protected:
  void RefreshReqComposeCountUIs();
  void SetDisableReqComposeCount();
  virtual void OnReqComposeCountChanged();
  virtual void OnReqComposeCountDec() {}
  virtual void OnReqComposeCountInc() {}

  void onSetBaseCard() override;

 private:
  Ref<Text> m_txtComposeReqCount;
  Ref<Selectable> m_btnComposeReqCountDec, m_btnComposeReqCountInc;
  SCENE_FIELDS(WinCardComposeWithMtrlCardBase, m_txtComposeReqCount, m_btnComposeReqCountDec, m_btnComposeReqCountInc)
  SCENE_HANDLERS(OnClickReqComposeCountInc, OnClickReqComposeCountDec)
};
