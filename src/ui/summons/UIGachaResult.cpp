/*
 * Reveals summoned cards, a single one or one after another. PlayNextCard starts the window's
 * effect for the card's rarity, PlayCardAni lets the card come out of the smoke, and OnCardAniDone
 * shows its text, plays its voice and counts it. The count decides what comes next: another card,
 * or OnAllCardOpenDone, which ends the show and tells the window.
 */
#include "ui/summons/UIGachaResult.h"

#include "data/SoundTables.h"
#include "framework/base/Parts.h"
#include "framework/sound/SoundManager.h"
#include "framework/texts/UITextConverter.h"
#include "platform/core/Time.h"
#include "ui/summons/UIGachaResultCard.h"
#include "ui/summons/WinSummonGachaResult.h"

REGISTER_SCENE_CLASS(UIGachaResultBase)
REGISTER_SCENE_CLASS(UIGachaResult1)
REGISTER_SCENE_CLASS(UIGachaResult10)

void UIGachaResultBase::ApplyData(const Cards& cards) {
  m_openCardCount = 0;
  doSetData(cards);
  HideAllCards();
}

void UIGachaResultBase::ApplyCachaCard(const UserData_RecvGachaCard& card) {
  const MasterData_Card* master = card.myCard ? card.myCard->masterCard() : nullptr;
  m_masterVoice = master ? master->masterVoice() : nullptr;
  // From here on a null pointer stands for every kind of silence, for the button as well as for
  // OnClickPlayVoice.
  if (m_masterVoice && !m_masterVoice->IsExistSummon()) m_masterVoice = nullptr;
  ShowData(m_resultCard, card);
  SetConvCode(m_cardDesc, master ? master->summonText : std::string());
  SetActive(m_voiceButton, m_masterVoice != nullptr);
  ShowDescription(false);
}

void UIGachaResultBase::HideAllCards() {
  PauseMusic(true);
  m_resultCard->ShowCard(false);
  m_resultCard->ShowSmoke(false);
  m_resultCard->SetCardUI(false);
  m_resultCard->SetTouchable(false);
}

void UIGachaResultBase::PlayCardAni() {
  // Two runs at once would both end in OnCardAniDone and count one card twice.
  m_coWaitCardAniDone.Stop();
  m_coWaitCardAniDone = StartRoutine(Appear());
}

Routine UIGachaResultBase::Appear() {
  co_await NextFrame();
  m_resultCard->ShowCard(true);
  m_resultCard->ShowSmoke(true);
  m_resultCard->SetSmokePower(0);
  co_await Seconds(m_animStartDelay);
  co_await NextFrame();
  // With a play time of 1 and frames of 0.25 seconds the power goes 0.25, 0.5, 0.75. It never gets
  // to 1, as OnCardAniDone takes the smoke away. A play time of 0 skips the loop, and with it the
  // division.
  for (float time = Time::Delta(); time < m_animPlayTime; time += Time::Delta()) {
    m_resultCard->SetSmokePower(time / m_animPlayTime);
    co_await NextFrame();
  }
  OnCardAniDone();
}

void UIGachaResultBase::SetForceCardAniDone() {
  // Otherwise the routine would come to its own end later and count the card again.
  m_coWaitCardAniDone.Stop();
  OnCardAniDone();
}

void UIGachaResultBase::OnCardAniDone() {
  // Repeated here because a forced end can come before Appear has shown the card.
  m_resultCard->ShowCard(true);
  m_resultCard->ShowSmoke(false);
  m_resultCard->SetCardUI(true);
  m_resultCard->SetTouchable(true);
  ShowDescription(true);
  OnClickPlayVoice();
  PauseMusic(false);
  ++m_openCardCount;
}

void UIGachaResultBase::OnClickPlayVoice() {
  if (m_masterVoice) m_soundVoice.PlaySound(m_masterVoice->summonSoundName());
}

void UIGachaResultBase::OnAllCardOpenDone() {
  // Skipping can lead here in the middle of an appearance, with the music paused and the routine
  // running.
  PauseMusic(false);
  m_coWaitCardAniDone.Stop();
  OnAfterAllCardOpenDone();
}

// Also when the player is led away in the middle of it.
void UIGachaResultBase::OnDisable() {
  StopVoice();
  m_coWaitCardAniDone.Stop();
  PauseMusic(false);
}

void UIGachaResultBase::PauseMusic(bool isPaused) {
  // Passes on changes only, so a screen that hasn't paused the music doesn't start it either.
  if (std::exchange(m_isMusicPaused, isPaused) != isPaused) SoundManager::SetPauseBGM(isPaused);
}

void UIGachaResult1::doSetData(const Cards& cards) {
  // Needs at least one card.
  m_cardData = cards.front();
  ApplyCachaCard(m_cardData);
}

void UIGachaResult1::OnCardAniDone() {
  UIGachaResultBase::OnCardAniDone();
  if (m_openCardCount == cardCount()) OnAllCardOpenDone();
}

void UIGachaResult1::OnAfterAllCardOpenDone() {
  if (window()) window()->OnCardOpenDone();
}

void UIGachaResult1::PlayNextCard() {
  if (window() && m_cardData.myCard) window()->StartEffect(m_cardData.myCard->rarityType());
}

void UIGachaResult10::doSetData(const Cards& cards) {
  m_cardDataList = cards;
  ShowData(m_resultCardList, cards);
  SetActive(m_resultCardList, false);
}

void UIGachaResult10::PlayNextCard() {
  StopVoice();
  // With ten cards the counts 0 to 9 choose a card, and 10 ends the show.
  if (m_openCardCount >= cardCount()) return OnAllCardOpenDone();
  const UserData_RecvGachaCard& card = m_cardDataList[static_cast<size_t>(m_openCardCount)];
  SetActive(m_rootCardBig, true);
  ApplyCachaCard(card);
  HideAllCards();
  ShowWayToNext(false);
  if (window() && card.myCard) window()->StartEffect(card.myCard->rarityType());
}

void UIGachaResult10::ShowWayToNext(bool show) {
  SetActive(m_cardOutherButton, show);
  if (window()) window()->ShowTouchPrompt(show);
}

void UIGachaResult10::OnCardAniDone() {
  ShowWayToNext(true);
  UIGachaResultBase::OnCardAniDone();
}

void UIGachaResult10::SkipGachaEffect() {
  // With no cards left cardCount() is 0, so a later PlayNextCard can't start another one.
  m_cardDataList.clear();
  StopVoice();
  OnAllCardOpenDone();
}

void UIGachaResult10::OnAfterAllCardOpenDone() {
  SetActive(m_rootCardBig, false);
  ShowWayToNext(false);
  SetActive(m_resultCardList, true);
  if (window()) window()->On10CardOpenDone();
}
