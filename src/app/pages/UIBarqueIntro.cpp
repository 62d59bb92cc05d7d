/*
 * Shows the records of a table in turn, each with two pictures and its texts. Update moves on when
 * the time is up, and the buttons go through SetNextIndex as well, which does nothing while a
 * change is running. CrossFade swaps the content between its two fades, while the group is
 * invisible.
 */
#include "app/pages/UIBarqueIntro.h"

#include "data/GuideTables.h"
#include "data/MasterTable_Text.h"
#include "framework/assets/ResourceLoader.h"
#include "platform/core/Time.h"
#include "platform/draw/CanvasGroup.h"
#include "platform/draw/Image.h"
#include "platform/draw/Text.h"
#include "platform/draw/Texture.h"

REGISTER_SCENE_CLASS(UIBarqueIntro)

void UIBarqueIntro::SetActiveFadeGroup(bool bActive) {
  // A change may be halfway: it is stopped, and the alpha set back to 1 below, or the group could
  // stay half transparent.
  m_fade.Stop();
  m_time = 0;
  SetActive(m_fadeBGImg, bActive);
  m_fadeCanvasGroup->SetAlpha(1);
  SetActive(&m_fadeCanvasGroup->Owner(), bActive);
  if (bActive) Show();
}

void UIBarqueIntro::Update() {
  if (!m_fadeCanvasGroup->Owner().IsActiveSelf()) return;
  m_time += Time::Delta();
  if (m_time >= m_autoFadeTimeSec) SetNextIndex(1);
}

void UIBarqueIntro::SetNextIndex(int step) {
  const int count = MasterTable_BarqueIntro::Count();
  if (m_fade.IsRunning() || count == 0) return;
  m_time = 0;
  // Keys run from 1 to count. With 5 records, a step of 1 from 5 gives 10 % 5 + 1 = 1, and a step
  // of -1 from 1 gives 4 % 5 + 1 = 5. Adding count keeps the remainder from going negative.
  m_idx = (m_idx - 1 + step + count) % count + 1;
  m_fade = StartRoutine(CrossFade());
}

Routine UIBarqueIntro::CrossFade() {
  co_await NextFrame();
  co_await Run(FadeTo(0));
  Show();
  co_await Run(FadeTo(1));
}

Routine UIBarqueIntro::FadeTo(float alpha) {
  const float from = m_fadeCanvasGroup->Alpha();
  for (float time = 0; time < m_fadeHalfTimeSec; time += Time::Delta()) {
    m_fadeCanvasGroup->SetAlpha(from + (alpha - from) * time / m_fadeHalfTimeSec);
    co_await NextFrame();
  }
  // The loop ends short of the goal, so the exact value is set here.
  m_fadeCanvasGroup->SetAlpha(alpha);
}

void UIBarqueIntro::Show() {
  const MasterData_BarqueIntro* data = MasterTable_BarqueIntro::GetData(m_idx);
  if (!data) return;
  m_introBGImg->SetTexture(ResourceLoader::Load<Texture>(data->BGImgPath()));
  m_introCharImg->SetTexture(ResourceLoader::Load<Texture>(data->CharImgPath()));
  Transform& place = m_introCharImg->GetTransform();
  place.SetAnchoredPosition({static_cast<float>(data->posX), static_cast<float>(data->posY)});
  place.SetSize({static_cast<float>(data->size), static_cast<float>(data->size)});
  const auto say = [](const Ref<Text>& label, const std::string& id) {
    if (label) label->SetText(id.empty() ? id : MasterTable_Text::GetText(id));
  };
  say(m_charName, data->charName);
  say(m_illustratorName, data->illustratorName);
  say(m_charVoiceName, data->charVoiceName);
  say(m_desc, data->desc);
}
