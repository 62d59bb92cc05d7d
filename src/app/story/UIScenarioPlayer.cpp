/*
 * Plays one story at a time, from its first step to its close, through a single shared instance.
 * NextStep moves the index on, and SetStep hands the step to UIScenarioHandle, except for music,
 * which is dealt with here. The handle calls back to CompleteEffectStep after a command and to
 * OnScriptRead after a line, and both can lead to NextStep again, so instant commands nest inside
 * one call. ClosePlayer and a new story both switch the object off, and OnDisable then cleans up.
 */
#include "app/story/UIScenarioPlayer.h"

#include "data/CardTables.h"
#include "data/MasterTable_Text.h"
#include "framework/base/Parts.h"
#include "framework/controls/ToggleEx.h"
#include "framework/pages/AppMain.h"
#include "framework/pages/PageBase.h"
#include "framework/sound/SoundManager.h"
#include "framework/tutorial/EventCheckSystem.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/WindowManager.h"
#include "model/account/PlayerPrefManager.h"
#include "platform/ui/Raycaster.h"

REGISTER_SCENE_CLASS(UIScenarioPlayer)

namespace {
// What the player has chosen. How loud it is goes in, since the next title page will be just as loud.
bool HasMaster() {
  bool isOn = true;
  PlayerPrefManager::LoadSoundVolumeMaster(SoundManager::GetVolumes().master.volume, isOn);
  return isOn;
}
bool HasMusic() {
  bool isOn = true;
  PlayerPrefManager::LoadSoundVolumeBGM(SoundManager::GetVolumes().bgm.volume, isOn);
  return isOn;
}
}  // namespace

void UIScenarioPlayer::OpenScenarioPlayer(const std::string& pid, bool isHideSkipButton, Action onNextStep,
                                          Action onClose) {
  OpenScenarioPlayer(MasterTable_Scenario::GetData(pid), isHideSkipButton, std::move(onNextStep), std::move(onClose));
}

void UIScenarioPlayer::OpenScenarioPlayer(const MasterData_Scenario* data, bool isHideSkipButton, Action onNextStep,
                                          Action onClose) {
  if (data && !s_instance) AppMain::InitScenarioPlayer(&StaticClass());
  // With no such story or no player, the caller is told at once that it is over and can go on;
  // onNextStep isn't called.
  if (!data || !s_instance) return onClose();
  s_instance->SetScenarioPlayer(*data, isHideSkipButton, std::move(onNextStep), std::move(onClose));
}

bool UIScenarioPlayer::isPlayingScenario() {
  return s_instance && s_instance->activeSelf();
}
int UIScenarioPlayer::currentStepIndex() {
  return isPlayingScenario() ? s_instance->m_idx : -1;
}
std::string UIScenarioPlayer::currentScenarioPID() {
  return isPlayingScenario() && s_instance->m_currentData ? s_instance->m_currentData->PID : "";
}

void UIScenarioPlayer::ForceNextStep() {
  if (!s_instance || !s_instance->m_currentData) return;
  if (s_instance->m_uiHandle->IsTyping()) s_instance->m_uiHandle->StopTyping();
  // Forced goes on even while touch is switched off; Asked, for taps and auto play, does not.
  s_instance->NextStep(eAdvance::Forced);
}

// False tells the caller that no story is playing or that the story has no music at the moment.
bool UIScenarioPlayer::RestoreBGM() {
  if (!isPlayingScenario() || s_instance->m_curBGM.empty()) return false;
  s_instance->PlayBGM();
  return true;
}

void UIScenarioPlayer::SetBackgroundAlpha(float alpha) {
  if (s_instance) s_instance->m_uiHandle->SetBackgroundAlpha(alpha);
}

void UIScenarioPlayer::SetTutoCardName(int packPID, int cardPID) {
  const MasterData_Card* card = MasterTable_Card::GetData(cardPID);
  if (s_instance) s_instance->m_uiHandle->SetTutoCard(packPID, card ? MasterTable_Text::GetText(card->cardName) : "");
}

void UIScenarioPlayer::AddCloseEvent(Action onClose) {
  if (s_instance) s_instance->m_onCloseEvent.Add(std::move(onClose));
}

// ---- From the first step to the last.

// Hidden until a story begins.
void UIScenarioPlayer::Awake() {
  NaviObject::Awake();
  // Set here, so OpenScenarioPlayer can tell after InitScenarioPlayer whether there is a player.
  s_instance = this;
  m_uiHandle = Owner().GetOrAdd<UIScenarioHandle>();
  m_uiHandle->Init({this, &UIScenarioPlayer::CompleteEffectStep}, {this, &UIScenarioPlayer::OnScriptRead});
  for (const Ref<Raycaster>& raycaster : m_subGraphicRaycaster) UIManager::AddToMainRayCasterList(raycaster.Get());
  SetActive(false);
}

void UIScenarioPlayer::SetScenarioPlayer(const MasterData_Scenario& data, bool isHideSkipButton, Action onNextStep,
                                         Action onClose) {
  // Runs OnDisable for the old story, so it must come before the new data is set. The close
  // callbacks of the old story are removed below without being called.
  SetActive(false);  // one that is still played ends here
  MasterTable_ScenarioScriptText::LoadScriptTable(data.PID);
  ++m_story;
  // Done while m_currentData is still null. If switching a toggle off calls its handler, NextStep
  // returns at once and no step is lost.
  InitUI(isHideSkipButton);
  m_onNextStepEvent.RemoveAll();
  m_onCloseEvent.RemoveAll();
  m_onNextStepEvent.Add(std::move(onNextStep));
  m_onCloseEvent.Add(std::move(onClose));
  m_curBGM.clear();
  m_currentData = &data;
  // The first NextStep raises this to 0.
  m_idx = -1;
  SetActive(true);
  m_uiHandle->UIReset();
  NextStep(eAdvance::Forced);
}

void UIScenarioPlayer::InitUI(bool isHideSkipButton) {
  SetActive(m_objSkipButton, !isHideSkipButton);
  SetActive(m_objButtonGroup, false);
  SetActive(m_skipPopup, false);
  for (const Ref<ToggleEx>& toggle : {m_toggleAutoMode, m_toggleHideUI}) {
    if (!toggle) continue;
    toggle->SetInteractable(true);
    toggle->SetOn(false);
  }
  const bool hasSound = PlayerPrefManager::LoadScenarioMuteOn();
  // Setting the toggle to the value it already has may bring no call of its handler, so
  // OnToggleMute is then called directly and the volume is set either way. Despite the names, true
  // means that sound is on.
  if (m_toggleMuteMode->IsOn() != hasSound)
    m_toggleMuteMode->SetOn(hasSound);
  else
    OnToggleMute(hasSound);
}

void UIScenarioPlayer::NextStep(eAdvance how) {
  if (!m_currentData || (how == eAdvance::Asked && !UIManager::IsEnableTouch())) return;
  m_uiHandle->StopVoice();
  // The story stands still while the words are hidden. OnToggleHideMode takes it up again when
  // they come back.
  if (IsHidden()) return;
  // Stops at stepCount: with 5 steps the index goes from 4 to 5 and stays there, where no step is
  // found and the story can close. In auto mode it stays open, unless a navigation is playing,
  // until the player has turned auto off and taps again.
  m_idx = std::min(m_idx + 1, m_currentData->stepCount());
  if (const auto* step = m_currentData->GetStep(m_idx))
    SetStep(*step);
  else if (!IsAuto() || EventCheckSystem::IsNavigationPlaying())
    ClosePlayer();
}

// A command that is done at once has led to the next step, or to another story, before this one is told of.
void UIScenarioPlayer::SetStep(const MasterData_Scenario::Step& step) {
  const unsigned story = m_story;
  m_uiHandle->HideLineComplete();
  const auto* effect = std::get_if<ScenarioSteps::StepEffectData>(&step);
  // Must be set before the command runs. One that is done at once calls CompleteEffectStep inside
  // SetEffectDataUI, and that ignores it while the flag is false.
  m_isRunningEffect = effect != nullptr;
  if (effect)
    SetEffectDataUI(*effect);
  else
    m_uiHandle->SetScenarioDataUI(std::get<ScenarioSteps::StepScenarioData>(step));
  // Inner steps raise this first. If steps 0 and 1 are instant commands and 2 is a line, the event
  // comes three times, each time with currentStepIndex already at 2.
  if (story == m_story) m_onNextStepEvent.Raise();
}

void UIScenarioPlayer::SetEffectDataUI(const ScenarioSteps::StepEffectData& step) {
  using enum ScenarioSteps::EFFECT;
  // The words can't be hidden during a title or scrolling text; CompleteEffectStep frees the
  // toggle again.
  if (step.effect == TO || step.effect == ST) m_toggleHideUI->SetInteractable(false);
  if (step.effect != BGMP && step.effect != BGMO && step.effect != BGMS) return m_uiHandle->SetEffectDataUI(step);
  // A BGMO still waiting for its music to end would otherwise silence the music that starts now.
  m_waitForBGM.Stop();
  step.effect == BGMS ? StopBGM() : ChangeBGM(step.strEffectValue1);
  if (step.effect == BGMO) m_waitForBGM = StartRoutine(Co_WaitUntilForPlayDoneBGM());
  CompleteEffectStep();
}

// What comes late, from a command that the story has gone past, is no news.
void UIScenarioPlayer::CompleteEffectStep() {
  if (!m_isRunningEffect) return;
  SetInteractable(m_toggleHideUI, true);
  // Cleared before NextStep, which may set it again for the command that follows.
  m_isRunningEffect = false;
  NextStep(eAdvance::Forced);
}

void UIScenarioPlayer::OnScriptRead() {
  if (IsAuto() && !IsHidden()) NextStep(eAdvance::Asked);
}

void UIScenarioPlayer::ClosePlayer() {
  // The order matters. OnDisable restores the sounds and clears m_currentData first, and the
  // callbacks come last, because one of them may open another story, whose table UnloadScriptTable
  // would otherwise drop.
  SetActive(false);
  if (!WindowManager::IsExistWindowHasBGM(true)) PageBase::PlayCurrentPageBGM();
  m_soundBgm.Stop();  // where there is no other music
  MasterTable_ScenarioScriptText::UnloadScriptTable();
  m_onCloseEvent.Raise();
}

// However a story ends, the game sounds as it did before.
void UIScenarioPlayer::OnDisable() {
  // Awake also switches the object off, before there is any story; the sounds are left alone then.
  if (m_currentData) {
    m_uiHandle->StopVoice();
    RestoreSounds();
  }
  m_currentData = nullptr;
  m_isRunningEffect = false;
  StopAllRoutines();
}

void UIScenarioPlayer::OnDestroy() {
  m_onNextStepEvent.RemoveAll();
  m_onCloseEvent.RemoveAll();
  NaviObject::OnDestroy();
}

// ---- What is heard.

void UIScenarioPlayer::RestoreSounds() {
  SoundManager::SetVolumeOnMaster(HasMaster());
  SoundManager::SetVolumeOnBGM(HasMusic());
}

// Nobody who has switched music off hears that of a story.
void UIScenarioPlayer::ChangeBGM(const std::string& soundID) {
  m_curBGM = soundID;
  // StopBGM silences music through this switch, so it has to be set again before the next piece.
  SoundManager::SetVolumeOnBGM(HasMusic());
  PlayBGM();
}

void UIScenarioPlayer::PlayBGM() {
  // A piece that is already playing goes on instead of starting anew.
  if (!m_soundBgm.isPlaying() || m_soundBgm.soundID() != m_curBGM) m_soundBgm.PlaySound(m_curBGM);
}

void UIScenarioPlayer::StopBGM() {
  // With no name left, RestoreBGM returns false and doesn't bring this music back.
  m_curBGM.clear();
  SoundManager::SetVolumeOnBGM(false);
}

Routine UIScenarioPlayer::Co_WaitUntilForPlayDoneBGM() {
  co_await RealSeconds(m_soundBgm.GetCurSoundPlayTime());
  StopBGM();
}

// ---- What the player does.

bool UIScenarioPlayer::IsAuto() const {
  return m_toggleAutoMode->IsOn();
}
bool UIScenarioPlayer::IsHidden() const {
  return m_toggleHideUI->IsOn();
}

void UIScenarioPlayer::OnClickNextStep() {
  // A command must finish by itself, and a cover must clear, before taps count. After that, a tap
  // does one thing at a time: it turns auto off, then completes the line, then goes on.
  if (m_isRunningEffect || !m_uiHandle->TakesTaps()) return;
  if (IsAuto())
    m_toggleAutoMode->SetOn(false);
  else if (m_uiHandle->IsTyping())
    m_uiHandle->CompleteScript();
  else
    NextStep(eAdvance::Asked);
}

void UIScenarioPlayer::OnClickMenuButton() {
  m_objButtonGroup->SetActive(!m_objButtonGroup->IsActiveSelf());
}

void UIScenarioPlayer::OnToggleMute(bool isOn) {
  // The story's switch can't override the general one: on here with the master off stays silent.
  SoundManager::SetVolumeOnMaster(isOn && HasMaster());
  PlayerPrefManager::SaveScenarioMuteOn(isOn);
}

void UIScenarioPlayer::OnToggleAutoMode(bool isOn) {
  // The line may have been read before auto was turned on. OnScriptRead has then passed, so the
  // step has to be taken here.
  if (isOn && !IsHidden() && CanGoOn()) NextStep(eAdvance::Asked);
}

void UIScenarioPlayer::OnToggleHideMode(bool isOn) {
  m_uiHandle->ShowDialogueBox(!isOn);
  if (!isOn && CanGoOn()) NextStep(eAdvance::Asked);
}

void UIScenarioPlayer::OnClickSkipButton() {
  m_uiHandle->IsScrollingText() ? m_uiHandle->FinishTextScroll() : SetActive(m_skipPopup, true);
}
void UIScenarioPlayer::CloseSkipPopup() {
  SetActive(m_skipPopup, false);
}
void UIScenarioPlayer::OnClickSkipPopupOk() {
  ClosePlayer();
}

// Closes the nearest thing first: the popup, then the menu, then what the skip button acts on.
// False means that the key has been used here, true that nothing here took it.
bool UIScenarioPlayer::OnBackKey() {
  if (!isPlayingScenario()) return true;
  if (m_skipPopup->IsActiveSelf())
    CloseSkipPopup();
  else if (m_objButtonGroup->IsActiveSelf())
    OnClickMenuButton();
  else if (m_objSkipButton->IsActiveSelf())
    OnClickSkipButton();
  else
    return true;
  return false;
}
