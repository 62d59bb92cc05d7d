#include "ui/growth/UIComposeSuccAnimation.h"

#include "framework/tweens/PlayOnceChecker.h"

REGISTER_SCENE_CLASS(UIComposeSuccAnimation)

namespace {
constexpr float c_shortestPlayTime = 0.1F;
}  // namespace

void UIComposeSuccAnimation::InitAnimation(IWinCardCompose& page, UserData_ComposeBase& record) {
  m_winCardComposeRef = &page;
  ShowEffect(false);
  if (m_efxPlayTime <= 0) {
    IPlayOnce* effect = m_efxRoot ? m_efxRoot->Get<IPlayOnce>() : nullptr;
    if (effect)
      effect->AddListener({this, &UIComposeSuccAnimation::OnAnimationPlayDone});
    else
      m_efxPlayTime = c_shortestPlayTime;
  }
  OnInitAnimation(record);
  SetActive(false);
}

// An effect that is still there from the last time begins anew.
void UIComposeSuccAnimation::Play() {
  StopAllRoutines();
  ShowEffect(false);
  SetActive(true);
  OnPlayStart();
}

// The page may have closed in the middle of it, and begins without it next time.
void UIComposeSuccAnimation::OnDisable() {
  ShowEffect(false);
  SetActive(false);
}

void UIComposeSuccAnimation::OnPlayStart() {
  ShowEffect(true);
  if (m_efxPlayTime > 0) StartRoutine(WaitForEffect());
}

Routine UIComposeSuccAnimation::WaitForEffect() {
  co_await RealSeconds(m_efxPlayTime);
  OnAnimationPlayDone();
}

void UIComposeSuccAnimation::OnAnimationPlayDone() {
  if (m_winCardComposeRef) m_winCardComposeRef->SetComposeSuccAnimationPlayDone();
}
