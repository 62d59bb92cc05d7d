/*
 * Plays the cards of a draw and then offers to close or to draw again. ShowCards hands them to the
 * view for one card or the view for ten; StartEffect runs the shared effect, whose appear event
 * comes back through OnCardAppear to the same view. OnCardOpenDone brings up the buttons at the
 * end. The effect loads asynchronously, so m_reulstEffect may still be null and the cards must
 * open without it.
 */
#include "ui/summons/WinSummonGachaResult.h"

#include "app/guide/NavigationSystem.h"
#include "framework/base/Parts.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/sound/SoundLinker.h"
#include "framework/texts/UITextConverter.h"
#include "model/account/UserData_Account.h"
#include "ui/summons/FirstSummon.h"
#include "ui/summons/SummonGachaResultEffect.h"
#include "ui/summons/UIGachaResult.h"

REGISTER_SCENE_CLASS(WinSummonGachaResult)

void WinSummonGachaResult::onCreated() {
  WinPageBase::onCreated();
  m_mainResult1->SetWindow(*this);
  m_mainResult10->SetWindow(*this);
  m_gachaAniLinker->LoadAsync({this, &WinSummonGachaResult::OnEffectLoaded});
}

void WinSummonGachaResult::OnEffectLoaded(SceneObject& made) {
  // Kept out of sight until StartEffect activates it.
  made.SetActive(false);
  m_reulstEffect = made.Get<SummonGachaResultEffect>();
  if (!m_reulstEffect) return;
  m_reulstEffect->OnLoaded();
  m_reulstEffect->m_onEventCardAppearAniStart.Add({this, &WinSummonGachaResult::OnCardAppear});
}

void WinSummonGachaResult::onSetOpenArgs(const WinOpenArgs& args, bool bOnRestorePage) {
  HideLobbyTopInfo();
  // Turned on again in OnCardOpenDone, except during the first summon.
  m_isUseLobbyTopLinker = false;
  WinPageBase::onSetOpenArgs(args, bOnRestorePage);
  HideAll();
  SetConvCode(m_TxtBtnOk, FirstSummon::IsRunning() ? "UI00027" : "UI00009");
  const auto* param = dynamic_cast<const WinSummonGachaResultOpenParam*>(args.get());
  // Arguments of another kind give an empty action and no cards; the closing controls then show at
  // once.
  m_onClickOnceMore = param ? param->onClickOnceMore : Action();
  if (param && !param->recvCardList.empty())
    ShowCards(param->recvCardList);
  else
    SetActive(m_rootCardOpenDone, true);
}

void WinSummonGachaResult::HideAll() {
  for (const auto& object : {m_touchCard, m_rootCardOpenDone, m_tutoGuidObject, m_btnOnceMore})
    BehaviourEx::SetActive(object, false);
  SetActive(m_mainResult1, false);
  SetActive(m_mainResult10, false);
  if (m_reulstEffect) m_reulstEffect->HideResult();
}

void WinSummonGachaResult::ShowCards(const std::vector<UserData_RecvGachaCard>& cards) {
  // Any count other than one goes to the view for ten, 3 as well as 10.
  const bool isOne = cards.size() == 1;
  if (isOne)
    m_activeResult = m_mainResult1.Get();
  else
    m_activeResult = m_mainResult10.Get();
  if (!m_activeResult) return;
  if (m_reulstEffect && !isOne)
    m_reulstEffect->AddListener_AniSkip({m_mainResult10.Get(), &UIGachaResult10::SkipGachaEffect});
  m_activeResult->SetActive(true);
  // The view must have its cards before the first one is played.
  m_activeResult->ApplyData(cards);
  m_activeResult->PlayNextCard();
}

// Without it they appear at once.
void WinSummonGachaResult::StartEffect(Card::eRarityType rarity) {
  if (!m_reulstEffect) {
    // Without the effect no appear event will come, so the view is told that the card animation is
    // done.
    if (m_activeResult) m_activeResult->SetForceCardAniDone();
    return;
  }
  m_reulstEffect->SetRarity(rarity);
  m_reulstEffect->AniStart();
  m_reulstEffect->SetActive(true);
}

void WinSummonGachaResult::OnCardAppear() {
  m_cardApearSoundLinker->Play();
  if (m_activeResult) m_activeResult->PlayCardAni();
}

void WinSummonGachaResult::On10CardOpenDone() {
  if (m_reulstEffect) m_reulstEffect->On10CardOpenDone();
  OnCardOpenDone();
}

void WinSummonGachaResult::OnCardOpenDone() {
  const bool isFirstSummon = FirstSummon::IsRunning();
  m_cardApearSoundLinker->Stop();
  ShowTouchPrompt(false);
  SetActive(m_rootCardOpenDone, true);
  SetActive(m_btnOnceMore, true);
  SetActive(m_tutoGuidObject, isFirstSummon);
  m_isUseLobbyTopLinker = !isFirstSummon;
  ShowLobbyTopInfo();
}

void WinSummonGachaResult::ShowTouchPrompt(bool show) {
  SetActive(m_touchCard, show);
}

// Whoever has come last.
std::string WinSummonGachaResult::CardName() const {
  const auto* param = dynamic_cast<const WinSummonGachaResultOpenParam*>(openArgs().get());
  return param && !param->recvCardList.empty() ? param->recvCardList.back().myCard->cardName() : "";
}

void WinSummonGachaResult::OnClickClose() {
  // The first summon does not close the window here: Yes sends the completion of the lesson, and
  // No sends nothing.
  if (FirstSummon::IsRunning())
    return WinMsgBox::OpenMessage(
        {.idMsg = "MAKE00109",
         .argsMsg = {CardName()},
         .buttonData = {{eMsgBoxButton::Yes, NavigationSystem::Send_Req_Navigation_Complete}, {eMsgBoxButton::No}}});
  // If the day-over message opens, it takes the place of closing.
  if (!UserData_Account::OpenDayOverMsgBox()) WinPageBase::OnClickClose();
}

// As the button, once that can be seen.
bool WinSummonGachaResult::OnBackKey() {
  // The key does nothing until the closing controls are up. The result is false in either case, as
  // closing is left to OnClickClose.
  if (WinPageBase::OnBackKey() && m_rootCardOpenDone->IsActiveSelf()) OnClickClose();
  return false;
}

void WinSummonGachaResult::OnClickOnceMore() {
  if (!UserData_Account::OpenDayOverMsgBox()) m_onClickOnceMore();
}

void WinSummonGachaResult::onClosed() {
  SetActive(m_reulstEffect, false);
  m_activeResult = nullptr;
  // Drops the action, which is bound to the panel that opened this window.
  m_onClickOnceMore = {};
  WinPageBase::onClosed();
}

void WinSummonGachaResult::OnDisable() {
  // The sound may still be playing if the window goes away before OnCardOpenDone stops it.
  m_cardApearSoundLinker->Stop();
  WinPageBase::OnDisable();
}
