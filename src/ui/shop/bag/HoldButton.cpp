/*
 * Repeats a count change for as long as the press lasts, and cancels the click that would
 * otherwise follow a hold which has already changed something.
 */
#include "ui/shop/bag/HoldButton.h"

#include "platform/core/Time.h"
#include "ui/shop/bag/UIItemInfo.h"

REGISTER_SCENE_CLASS(HoldButton)

void HoldButton::OnPointerDown(PointerEventData&) {
  m_isHeld = true;
  m_hasChanged = false;
}

// Letting go after that isn't one more click.
void HoldButton::OnPointerUp(PointerEventData& event) {
  if (m_hasChanged) event.isEligibleForClick = false;
  OnDisable();
}
void HoldButton::OnDisable() {
  m_isHeld = false;
  Count = 0;
}

void HoldButton::Update() {
  if (!m_isHeld) return;
  Count += Time::Delta();
  if (Count <= static_cast<float>(DelayTime)) return;
  // With DelayTime 1 and ResetTime 0.8, further changes follow about every 0.2 seconds.
  Count = ResetTime;
  m_hasChanged = true;
  if (ItemInfo) IsPlus ? ItemInfo->OnClickUsingCountInc() : ItemInfo->OnClickUsingCountDec();
}
