/*
 * Plays one tween group for opening and closing, and m_willBeClosed tells OnPlayDone whether to
 * hide the panel at its end.
 */
#include "ui/summons/UISummonGachaContents.h"

#include "framework/tweens/SimpleTweenGroup.h"

REGISTER_SCENE_CLASS(UISummonGachaContents)

void UISummonGachaContents::Open(bool playOpen) {
  SetActive(true);
  // Opened again while it slides out, the panel must not be hidden by OnPlayDone.
  m_willBeClosed = false;
  SetMoving(playOpen);
  if (playOpen)
    m_tweenGroup->Play(false);
  else
    m_tweenGroup->Stop(true);
}

void UISummonGachaContents::Close() {
  m_willBeClosed = true;
  SetMoving(true);
  m_tweenGroup->Play(true);
}

void UISummonGachaContents::OnPlayDone() {
  SetMoving(false);
  if (std::exchange(m_willBeClosed, false)) SetActive(false);
}

void UISummonGachaContents::SetMoving(bool isMoving) {
  m_moving = isMoving;
  SetActive(m_touchGuard, isMoving);
}
