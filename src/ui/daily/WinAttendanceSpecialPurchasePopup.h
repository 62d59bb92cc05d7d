#pragma once

#include "ui/common/WinPopupWithCashLawDesc.h"

// A pass for better gifts: what it costs, and what is left then.
class WinAttendanceSpecialPurchasePopup : public WinPopupWithCashLawDesc {
 public:
  void OnClick_OK();

 protected:
  void onRefresh() override;

 private:
  Ref<Text> m_textBeforeGP, m_textAfterGP;
  int m_afterGP = 0;
  SCENE_FIELDS(WinPopupWithCashLawDesc, m_textBeforeGP, m_textAfterGP)
  SCENE_HANDLERS(OnClick_OK)
};
