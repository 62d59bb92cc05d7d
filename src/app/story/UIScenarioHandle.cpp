/*
 * Presents one line of a story: the speaker's name, the voice and the text that types itself out.
 * SetScenarioDataUI sets these in turn and starts Co_Type, which shows the letters, waits for
 * reading time and voice, and then calls m_onScriptRead. m_effectFlag carries marks for the coming
 * line, and m_immediateDisplayScript cuts both typing and waiting short. SetTutoCard has to come
 * before a line that uses the pack or card, since voice name and text are built when the line is
 * set.
 */
#include "app/story/UIScenarioHandle.h"

#include "app/story/UIScenarioCharManager.h"
#include "app/story/UIScenarioTextScrollManager.h"
#include "data/MapTables.h"
#include "data/MasterTable_Text.h"
#include "framework/base/Parts.h"
#include "framework/sound/SoundManager.h"
#include "framework/tutorial/UIKeptFree.h"
#include "framework/windows/UIManager.h"
#include "framework/windows/UIOtherPlaces.h"
#include "model/account/UserData_Account.h"
#include "platform/core/Time.h"
#include "platform/draw/Image.h"
#include "platform/draw/Text.h"
#include "util/RichText.h"
#include "util/Text16.h"

void UIScenarioHandle::SetScenarioDataUI(const StepScenarioData& step) {
  SetName(step.strCharNamePID);
  // The voice comes before the script, because Co_Type waits on m_currentScenarioVoicePID, which
  // must already belong to this line.
  SetVoice(step.strVoiceFile, step.eVoiceValue);
  SetScript(MasterTable_ScenarioScriptText::GetDialogScriptText(step.scriptTextCodes));
  ShowDialogueBox(true);
}

void UIScenarioHandle::SetName(const std::string& charNamePID) {
  std::string name;
  // The player has no figure to light up, so the stage stays as it is, and EFFECT_TH stays set for
  // the next line of somebody else.
  if (charNamePID == c_mineNameCode1) {
    name = RichText::Escape(UserData_Account::Nick());
  } else {
    m_charManager->EnableCharacter(charNamePID, m_effectFlag & EFFECT_TH);
    m_effectFlag &= ~EFFECT_TH;
    if (!charNamePID.empty()) name = MasterTable_Text::GetText(charNamePID);
  }
  SetText(m_textName, std::move(name));
  SetActive(m_objNameRoot, !charNamePID.empty());
}

void UIScenarioHandle::SetVoice(const std::string& voiceFile, ScenarioSteps::VOICE_VALUE value) {
  using enum ScenarioSteps::VOICE_VALUE;
  m_currentScenarioVoicePID.clear();
  if (voiceFile.empty()) return;
  if (value == NONE) m_currentScenarioVoicePID = voiceFile;
  // The number is appended as it is: a file called "line" with country 3 becomes "line3".
  if (value == COUNTRY_PID) m_currentScenarioVoicePID = voiceFile + std::to_string(UserData_Account::userCountryByte());
  if (value == PACK_PID) m_currentScenarioVoicePID = voiceFile + std::to_string(m_tutoSelectPackPID);
  if (!m_currentScenarioVoicePID.empty()) m_soundVoice.PlaySound(m_currentScenarioVoicePID);
}

void UIScenarioHandle::StopVoice() {
  if (m_objRSIcon->IsActiveSelf() && m_effectFlag & EFFECT_RS) {
    m_objRSIcon->SetActive(false);
    // Without the mark, the next line typed doesn't start this sound and icon again.
    m_effectFlag &= ~EFFECT_RS;
    SoundManager::Stop(std::string(c_soundRS));
  }
  if (!m_currentScenarioVoicePID.empty()) SoundManager::Stop(m_currentScenarioVoicePID);
}

// In one pass, so that nobody's name is taken for another mark.
std::string UIScenarioHandle::FillIn(std::string_view script) const {
  const MasterData_Nation* nation = MasterTable_Nation::GetData(UserData_Account::userCountry());
  std::string filled;
  for (const char letter : script) {
    if (letter == '@')
      filled += RichText::Escape(UserData_Account::Nick());
    else if (letter == '#')
      filled += nation ? nation->name() : "";
    else if (letter == '$')
      filled += m_tutoSelectCardName;
    else
      filled += letter;
  }
  return filled;
}

void UIScenarioHandle::SetScript(const std::string& script) {
  m_textTypingRoutine.Stop();
  m_isRunningDisplayScript = true;
  m_immediateDisplayScript = false;
  m_textScript->SetText(FillIn(script));
  m_textScript->SetSeenCharacters(0);
  m_textTypingRoutine = StartRoutine(Co_Type());
}

Routine UIScenarioHandle::Co_Type() {
  constexpr float c_timeToRead = 2;  // seconds
  HideLineComplete();
  if (m_effectFlag & EFFECT_RS) {
    m_soundFX.PlaySound(std::string(c_soundRS));
    SetActive(m_objRSIcon, true);
  }

  // Letters are counted on the text without its markup, so tags take up no typing time.
  const std::string text = RichText(m_textScript->GetText()).Plain();
  std::string_view rest = text;
  size_t seen = 0;
  float timer = 0;
  while (!rest.empty() && !m_immediateDisplayScript) {
    if (timer == 0) {
      Text16::TakeCodePoint(rest);
      // Spaces appear together with the letter before them. In "Hi you" the first step shows 1
      // character and the second shows 3, the "i" and the space after it.
      for (++seen; rest.starts_with(' '); ++seen) rest.remove_prefix(1);
      m_textScript->SetSeenCharacters(seen);
    }
    timer += Time::UnscaledDelta();
    // The timer starts again from zero, so at most one step is taken in a frame, however long the
    // frame was.
    if (timer >= m_scriptTypingIntervalTime) timer = 0;
    co_await NextFrame();
  }
  m_textScript->SetSeenCharacters(Text::c_all);
  SetActive(m_objDirection, UIManager::IsEnableTouch());  // or else he has to do something first
  m_isRunningDisplayScript = false;

  const auto isSpeaking = [this] {
    return !m_currentScenarioVoicePID.empty() && SoundManager::IsPlaying(m_currentScenarioVoicePID);
  };
  // The line stays for at least two seconds, and longer while its voice is playing.
  // m_immediateDisplayScript ends the wait as well as the typing.
  for (timer = 0; !m_immediateDisplayScript && (timer <= c_timeToRead || isSpeaking());
       timer += Time::UnscaledDelta()) {
    co_await NextFrame();
  }
  m_immediateDisplayScript = true;
  // Cleared before the callback, which may set the next line and store a new routine here.
  m_textTypingRoutine = {};
  m_onScriptRead();
}

void UIScenarioHandle::StopTyping() {
  // The routine ends here for good, so m_onScriptRead isn't called for this line.
  m_textTypingRoutine.Stop();
  m_textScript->SetSeenCharacters(Text::c_all);
  m_isRunningDisplayScript = false;
  m_immediateDisplayScript = true;
}

void UIScenarioHandle::HideLineComplete() {
  SetActive(m_objDirection, false);
}

void UIScenarioHandle::ShowDialogueBox(bool isShown) {
  SetActive(m_objBottomUI, isShown);
}

// Where the game is seen behind the story, both leave free what it keeps from them.
void UIScenarioHandle::Update() {
  // A fully opaque background covers the game, so nothing has to be kept free and both go to their
  // usual places.
  const bool isGameSeen = m_imageBackGround->GetColor().a < 1;
  auto* buttons = Owner().Get<UIOtherPlaces>();
  if (buttons) buttons->SetOther(isGameSeen && UIKeptFree::IsAnyShown(UIKeptFree::eFrom::Buttons));
  auto* words = m_objBottomUI->Get<UIOtherPlaces>();
  if (words) words->SetOther(isGameSeen && UIKeptFree::IsAnyShown(UIKeptFree::eFrom::Words));
}

void UIScenarioHandle::SetTutoCard(int packPID, std::string cardName) {
  m_tutoSelectPackPID = packPID;
  m_tutoSelectCardName = std::move(cardName);
}

void UIScenarioHandle::OnDestroy() {
  // Dropped first, so nothing that happens during the destruction can call back into their owner.
  m_onFinishEffectCallback = m_onScriptRead = {};
  BehaviourEx::OnDestroy();
}
