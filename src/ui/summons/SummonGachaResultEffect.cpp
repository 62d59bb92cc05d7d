#include "ui/summons/SummonGachaResultEffect.h"

#include <algorithm>

#include "platform/animation/Animator.h"

REGISTER_SCENE_CLASS(GachaCardOpenEffect)
REGISTER_SCENE_CLASS(GachaEffectListener)
REGISTER_SCENE_CLASS(SummonGachaResultEffect)

void GachaCardOpenEffect::Play() {
  m_animator->SetEnabled(true);
  SetActive(m_circleObjects, true);
  SetActive(m_skipActiveObjects, false);
  SetActive(m_skipInactiveObjects, true);
  SetActive(true);
}

void GachaCardOpenEffect::JumpToEnd(eEnd end) {
  SetActive(m_skipActiveObjects, true);
  SetActive(m_skipInactiveObjects, false);
  m_animator->SetEnabled(false);
  if (end == eEnd::All) SetActive(m_circleObjects, false);
}

void GachaCardOpenEffect::AniEvent_EnableSkip() {
  if (m_effectListener) m_effectListener->ShowSkipButton(true);
}
void GachaCardOpenEffect::AniEvent_CardAppearAniStart() {
  if (m_effectListener) m_effectListener->OnCardAppear();
}

void GachaEffectListener::OnLoaded() {
  for (const auto& effect : Effects())
    if (effect) effect->SetOwner(*this);
  HideResult();
}

std::vector<Ref<GachaCardOpenEffect>> GachaEffectListener::Effects() const {
  return {m_effectBlue, m_effectBronze, m_effectSivler, m_effectGold, m_effectRainbow};
}

void GachaEffectListener::SetRarity(Card::eRarityType rarity) {
  const auto effects = Effects();
  const bool isKnown = rarity <= Card::eRarityType::LE;
  m_curRarityEfx = effects[isKnown ? std::min(static_cast<size_t>(rarity), effects.size() - 1) : 0];
}

void GachaEffectListener::AniStart() {
  ShowSkipButton(false);
  ShowAnimation(false);
  ShowAnimation(true);
  for (const auto& effect : Effects()) SetActive(effect, false);
  if (m_curRarityEfx)
    m_curRarityEfx->Play();
  else
    AniSkip(false);
}

void GachaEffectListener::AniSkip(bool bIgnoreAll) {
  const bool isForAll = m_addGacha10AniSkipEvent && !bIgnoreAll;
  using enum GachaCardOpenEffect::eEnd;
  if (m_curRarityEfx) m_curRarityEfx->JumpToEnd(isForAll ? All : One);
  if (isForAll) {
    const Event<> skipped = m_onEventGacha10AniSkip;
    End10CardSkip();
    skipped.Raise();
  } else {
    OnCardAppear();
  }
  ShowSkipButton(false);
  ShowAnimation(false);
}

void GachaEffectListener::AddListener_AniSkip(Action fn) {
  m_onEventGacha10AniSkip.RemoveAll();
  m_onEventGacha10AniSkip.Add(std::move(fn));
  m_addGacha10AniSkipEvent = true;
}

void GachaEffectListener::End10CardSkip() {
  m_onEventGacha10AniSkip.RemoveAll();
  m_addGacha10AniSkipEvent = false;
}

void GachaEffectListener::On10CardOpenDone() {
  End10CardSkip();
  if (m_curRarityEfx) m_curRarityEfx->JumpToEnd(GachaCardOpenEffect::eEnd::All);
  ShowSkipButton(false);
  ShowAnimation(false);
}

void GachaEffectListener::HideResult() {
  End10CardSkip();
  ShowSkipButton(false);
  ShowAnimation(false);
  for (const auto& effect : Effects()) SetActive(effect, false);
}

// Who can skip all of them can do so until they have come.
void GachaEffectListener::ShowSkipButton(bool bShow) {
  SetActive(m_skipRoot, bShow || (m_addGacha10AniSkipEvent && m_skipRoot->IsActiveSelf()));
}

void GachaEffectListener::OnCardAppear() {
  ShowSkipButton(false);
  m_onEventCardAppearAniStart.Raise();
}

void GachaEffectListener::ShowAnimation(bool bShow) {
  SetActive(m_gachaAniRoots, bShow);
}

void SummonGachaResultEffect::OnLoaded() {
  m_efxGachaBox->OnLoaded();
  m_efxGachaBox->m_onEventCardAppearAniStart.Add({this, &SummonGachaResultEffect::OnCardAppear});
}

void SummonGachaResultEffect::SetRarity(Card::eRarityType rarity) {
  m_efxGachaBox->SetRarity(rarity);
}

void SummonGachaResultEffect::AniStart() {
  m_playAppearAnim = false;
  m_efxGachaBox->AniStart();
}

void SummonGachaResultEffect::AniSkip() {
  m_efxGachaBox->AniSkip(false);
}

void SummonGachaResultEffect::ForceStartCardAppear() {
  if (!m_playAppearAnim) m_efxGachaBox->AniSkip(true);
}

void SummonGachaResultEffect::OnCardAppear() {
  if (!std::exchange(m_playAppearAnim, true)) m_onEventCardAppearAniStart.Raise();
}

void SummonGachaResultEffect::AddListener_AniSkip(Action fn) {
  m_efxGachaBox->AddListener_AniSkip(std::move(fn));
}
void SummonGachaResultEffect::On10CardOpenDone() {
  m_efxGachaBox->On10CardOpenDone();
}
void SummonGachaResultEffect::HideResult() {
  m_efxGachaBox->HideResult();
}
