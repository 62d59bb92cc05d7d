#include "app/story/UIScenarioTextScrollManager.h"

#include <cmath>

#include "data/MasterTable_Text.h"
#include "framework/base/Parts.h"
#include "platform/core/Time.h"
#include "platform/draw/Image.h"
#include "platform/draw/Text.h"

REGISTER_SCENE_CLASS(UIScenarioTextScrollManager)

void UIScenarioTextScrollManager::SetText(const std::string& textPID, const std::string& voicePID) {
  SetActive(true);
  if (!activeInHierarchy()) return FinishTextScroll();
  StopAllRoutines();
  m_curVoicePID = voicePID;
  m_isRunning = true;
  UIReset(true);
  StartRoutine(Co_Scroll(MasterTable_Text::GetText(textPID)));
}

void UIScenarioTextScrollManager::UIReset(bool isShown) {
  ::SetText(m_text, "");
  SetActive(m_bg, isShown);
}

void UIScenarioTextScrollManager::OnDisable() {
  m_isRunning = false;
  m_soundVoice.Stop();
}

Routine UIScenarioTextScrollManager::Co_Scroll(std::string text) {
  const float half = std::floor(GetTransform().Size().y * 0.5f);
  const float x = m_text->GetTransform().AnchoredPosition().x;
  m_text->SetText(std::move(text));
  m_text->GetTransform().SetAnchoredPosition({x, -half});
  co_await NextFrame();
  if (!m_curVoicePID.empty()) m_soundVoice.PlaySound(m_curVoicePID);
  const float end = m_text->PreferredSize(1) + half;
  for (float y = -half; y < end; y += Time::UnscaledDelta() * m_secondPerUnit) {
    m_text->GetTransform().SetAnchoredPosition({x, y});
    co_await NextFrame();
  }
  while (m_soundVoice.isPlaying()) co_await NextFrame();
  FinishTextScroll();
}

// The story may begin another one at once.
void UIScenarioTextScrollManager::FinishTextScroll() {
  SetActive(false);
  Report();
}
