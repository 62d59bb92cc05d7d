#include <algorithm>
#include <cmath>
#include <utility>

#include "framework/windows/UIManager.h"
#include "platform/core/Time.h"
#include "platform/draw/Image.h"

void UIManager::SetFadeIn(Action fnFadeInDone, float fadeTime) {
  if (!instance()) return fnFadeInDone();
  instance()->StartFade(eFade::In, std::move(fnFadeInDone), fadeTime);
}

void UIManager::SetFadeOut(Action fnFadeOutDone, float fadeTime) {
  if (!instance()) return fnFadeOutDone();
  instance()->StartFade(eFade::Out, std::move(fnFadeOutDone), fadeTime);
}

void UIManager::LeaveDark() {
  const UIManager* ui = instance();
  if (ui && (ui->m_black > 0 || ui->m_coFadeUpdate.IsRunning())) SetFadeIn({}, 0);
}

void UIManager::OnPageLoadingDone() {
  SetFadeIn({}, 0);
}

void UIManager::StartFade(eFade direction, Action fnFadeDone, float fadeTime) {
  while (m_coFadeUpdate.IsRunning()) {
    if (direction == m_fadeDirection) return m_onFadeUpdateDone.push_back(std::move(fnFadeDone));
    EndFade();
  }
  m_fadeDirection = direction;
  // From the beginning of a way into the dark to the end of the way back.
  if (direction == eFade::Out)
    SetEnableTouchUI(*this, false);
  else
    m_onFadeUpdateDone.push_back({this, [this] { SetEnableTouchUI(*this, true); }});
  m_onFadeUpdateDone.push_back(std::move(fnFadeDone));

  const float black = direction == eFade::Out ? 1.0f : 0.0f;
  if (fadeTime > 0 && m_black != black) {
    m_coFadeUpdate = StartRoutine(Fade(black, fadeTime));
  } else {
    ShowFade(black);
    EndFade();
  }
}

Routine UIManager::Fade(float to, float fadeTime) {
  co_await NextFrame();
  const float from = m_black;
  for (float elapsed = 0; elapsed < fadeTime;) {
    elapsed += Time::Delta();
    ShowFade(std::lerp(from, to, std::clamp(elapsed / fadeTime, 0.0f, 1.0f)));
    co_await NextFrame();
  }
  EndFade();
}

void UIManager::ShowFade(float black) {
  m_black = black;
  if (!m_fadeScreen) return;
  m_fadeScreen->SetColor({0, 0, 0, black});
  m_fadeScreen->Owner().SetActive(black > 0);
}

// Whoever waits may start another fade.
void UIManager::EndFade() {
  m_coFadeUpdate.Stop();
  const auto waiting = std::exchange(m_onFadeUpdateDone, {});
  for (const Action& done : waiting) done();
}

void UIManager::OnDisable() {
  m_coFadeUpdate.Stop();
  m_onFadeUpdateDone.clear();
}
