#include "ui/lobby/UIUserAutoRefill.h"

#include "app/open/ItemWindows.h"
#include "framework/base/CommonUtil.h"
#include "framework/tweens/SimpleTweenNumber.h"
#include "framework/windows/NamedWindows.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UIUserAutoRefillBase)
REGISTER_SCENE_CLASS(UIUserAutoRefillForceInfo)
REGISTER_SCENE_CLASS(UIUserAutoRefillBattlePowerInfo)
REGISTER_SCENE_CLASS(UIUserAutoRefillWarPowerInfo)

void UIUserAutoRefillBase::OnEnable() {
  SetActive(m_refillTime, false);
  AddEventListener({this, &UIUserAutoRefillBase::RefreshCount}, {this, &UIUserAutoRefillBase::RefreshRefillTime});
}

void UIUserAutoRefillBase::OnDisable() {
  RemoveEventListener({this, &UIUserAutoRefillBase::RefreshCount}, {this, &UIUserAutoRefillBase::RefreshRefillTime});
}

void UIUserAutoRefillBase::RefreshCount(int count, int maxCount) {
  m_maxCount = maxCount;
  m_count->PlayTo(count);
}

void UIUserAutoRefillBase::RefreshCountNumber(Ref<Text> label, int value) {
  if (label)
    label->SetText(CommonUtil::MakeFractionalString(CommonUtil::MakeNumberWithComma(value),
                                                    CommonUtil::MakeNumberWithComma(m_maxCount)));
}

void UIUserAutoRefillBase::RefreshRefillTime(TimeEventData& data) {
  m_refillTime->Owner().SetActive(data.isPlaying());
  if (data.isPlaying()) m_refillTime->SetText(data.GetTimeSpan_HHMMSS());
}

void UIUserAutoRefillBase::OpenCharge(Item::eTypeSub_Stamina type) {
  NamedWindows::Open("WinChargePopup", std::make_shared<WinChargePopupOpenParam>(type));
}
