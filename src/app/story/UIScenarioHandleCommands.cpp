// What happens on the stage: the commands of a story.
#include <algorithm>

#include "app/story/UIScenarioCharManager.h"
#include "app/story/UIScenarioEffectManager.h"
#include "app/story/UIScenarioHandle.h"
#include "app/story/UIScenarioPlayOnceEffectManager.h"
#include "app/story/UIScenarioTextScrollManager.h"
#include "data/MasterTable_Text.h"
#include "framework/assets/ResourceLoader.h"
#include "framework/base/Parts.h"
#include "framework/pages/PageBase.h"
#include "framework/tweens/SimpleTweenGroup.h"
#include "framework/tweens/SimpleTweenKinds.h"
#include "model/account/UserData_Account.h"
#include "platform/draw/Image.h"
#include "platform/draw/Text.h"
#include "platform/draw/Texture.h"
#include "util/Format.h"

REGISTER_SCENE_CLASS(UIScenarioHandle)

using enum ScenarioSteps::EFFECT;

// From the first to the last command that one operation stands for.
struct UIScenarioHandle::Command {
  ScenarioSteps::EFFECT first, last;
  void (UIScenarioHandle::*run)(const StepEffectData& step);
};
// Searched from the top, and the first match wins. A range takes in each enum value between its
// ends, so the order of values in ScenarioSteps::EFFECT matters: a new one put between CD and CDL
// would go to SetEffect_CD. BGMP, BGMO and BGMS have no row of their own, since UIScenarioPlayer
// deals with them before it calls SetEffectDataUI.
const UIScenarioHandle::Command UIScenarioHandle::c_commands[] = {
    {BO, BO, &UIScenarioHandle::SetEffect_BO},
    {D, D, &UIScenarioHandle::SetEffect_D},
    {BG, BG, &UIScenarioHandle::SetEffect_BG},
    {CD, CDL, &UIScenarioHandle::SetEffect_CD},
    {CH, CH, &UIScenarioHandle::SetEffect_CH},
    {F, F, &UIScenarioHandle::SetEffect_F},
    {B, B, &UIScenarioHandle::SetEffect_B},
    {SE, SE, &UIScenarioHandle::SetEffect_SE},
    {CMR, CMC, &UIScenarioHandle::SetEffect_CM},
    {CO, CO, &UIScenarioHandle::SetEffect_CO},
    {CDC, CDC, &UIScenarioHandle::SetEffect_CD},
    {WO, WO, &UIScenarioHandle::SetEffect_WO},
    {BGCOUNTRY, BGCOUNTRY, &UIScenarioHandle::SetEffect_BGCOUNTRY},
    {BGHIDE, BGHIDE, &UIScenarioHandle::SetEffect_BGHide},
    {BGC, BGC, &UIScenarioHandle::SetEffect_BGC},
    {BGS, BGS, &UIScenarioHandle::SetEffect_BGS},
    {BGSS, BGSS, &UIScenarioHandle::SetEffect_BGSS},
    {BGSE, BGSE, &UIScenarioHandle::SetEffect_BGSE},
    {RS, RS, &UIScenarioHandle::SetEffect_RS},
    {SLCD, SDCDL, &UIScenarioHandle::SetEffect_CD},
    {SLO, SDO, &UIScenarioHandle::SetEffect_SO},
    {CDS, CDS, &UIScenarioHandle::SetEffect_CDS},
    {TH, TH, &UIScenarioHandle::SetEffect_TH},
    {CHDS, CHDS, &UIScenarioHandle::SetEffect_CHDS},
    {CDW, CDW, &UIScenarioHandle::SetEffect_CDW},
    {EF, EFL, &UIScenarioHandle::SetEffect_EF},
    {TO, TO, &UIScenarioHandle::SetEffect_TO},
    {EFS, EFO, &UIScenarioHandle::SetEffect_EFS},
    {ST, ST, &UIScenarioHandle::SetEffect_ST},
};

namespace {
constexpr Color c_black{0, 0, 0, 1}, c_white{1, 1, 1, 1};

// Keeps the colour and changes only how opaque it is. A graphic that the scene lacks is passed
// over, as in the helpers below.
void SetAlpha(Graphic* graphic, float alpha) {
  if (graphic) graphic->SetColor(graphic->GetColor().WithAlpha(alpha));
}
void Paint(Image* image, Color color) {
  if (image) image->SetColor(color);
}
void ShowObject(Component* component, bool isShown) {
  if (component) component->Owner().SetActive(isShown);
}
// An empty name gives null without a load being tried. Callers treat that like a picture that
// could not be loaded.
std::shared_ptr<Texture> LoadBackground(const std::string& name) {
  return name.empty() ? nullptr : ResourceLoader::Load<Texture>(Format("Image/Background/{0}.png", name));
}
// Without a picture the image becomes a flat area in the colour given by the caller. White leaves
// the colours of a real picture as they are. The colour must be chosen before the move, because
// moving empties picture and the test would then fail.
void ShowPicture(RawImage* image, std::shared_ptr<Texture> picture, Color without) {
  if (!image) return;
  image->SetColor(picture ? c_white : without);
  image->SetTexture(std::move(picture));
}
}  // namespace

// The managers and the title animation get the same callback as the commands done here, so the
// player needn't know who finishes a step. Managers missing from the scene are skipped, but the
// title animation must exist. Call this once, as UIScenarioPlayer does in Awake, because it adds a
// listener.
void UIScenarioHandle::Init(Action onFinishEffect, Action onScriptRead) {
  m_onFinishEffectCallback = std::move(onFinishEffect);
  m_onScriptRead = std::move(onScriptRead);
  const Action finish(this, &UIScenarioHandle::OnFinishEffect);
  const std::initializer_list<UIScenarioEfxManagerBase*> managers{m_charManager.Get(), m_playOnceEfxManager.Get(),
                                                                  m_efxManager.Get(), m_textScrollManager.Get()};
  for (UIScenarioEfxManagerBase* manager : managers)
    if (manager) manager->Init(finish);
  m_titleOpeningAnim->AddListener(finish);
}

// Clears what a story broken off midway may have left. A cover or door that is stopped doesn't
// reach the line that allows taps again, so m_takesTaps has to be raised here too.
void UIScenarioHandle::UIReset() {
  m_imageBackGround->GetTransform().SetAnchoredPosition({});
  ShowPicture(m_imageBackGround.Get(), nullptr, c_black);
  Paint(m_imageBlindScreen2.Get(), c_white);
  m_blindScreen2->Stop(true);
  SetAlpha(m_imageScriptBG.Get(), 1);
  for (Component* hidden : std::initializer_list<Component*>{m_imageBlindScreen.Get(), m_blindDoor.Get(),
                                                             m_titleOpeningAnim.Get(), m_textScrollManager.Get()})
    ShowObject(hidden, false);
  for (const Ref<SceneObject>& hidden : {m_objRSIcon, m_blackScreen, m_objDirection}) SetActive(hidden, false);
  ShowDialogueBox(false);
  SetActive(m_objNameRoot, false);
  SetText(m_textScript, "");
  m_currentScenarioVoicePID.clear();
  m_effectFlag = NONE;
  m_isRunningDisplayScript = false;
  m_immediateDisplayScript = true;
  m_takesTaps = true;
  // A sound of the last story may still end later. Its number no longer fits after this, so it
  // can't finish a command of the new story.
  ++m_soundsPlayed;
}

// An unknown command does nothing, and the story goes on.
void UIScenarioHandle::SetEffectDataUI(const StepEffectData& step) {
  const auto* found = std::ranges::find_if(
      c_commands, [&](const Command& one) { return step.effect >= one.first && step.effect <= one.last; });
  // Even an unmatched command must report its end. Otherwise the player would keep
  // m_isRunningEffect set, ignore taps and stay on this step.
  found == std::end(c_commands) ? OnFinishEffect() : (this->*found->run)(step);
}

// ---- What covers the stage.

void UIScenarioHandle::SetCover(Color color, float seconds) {
  Paint(m_imageBlindScreen2.Get(), color);
  m_blindScreen2->SetValues(false, false, seconds, true, {});
}

// Stops the cover before it, since both would play the same tween. Taps go off before the routine
// starts, and the routine itself allows them again at its end.
void UIScenarioHandle::StartCover(Routine routine) {
  m_cover.Stop();
  m_takesTaps = false;
  m_cover = StartRoutine(std::move(routine));
}

// Plays the cover one way, over the stage or off it, and looks once a frame whether it has
// arrived. If the tween isn't playing after Play, this returns without waiting for a frame.
Routine UIScenarioHandle::Co_Cover(bool isComing) {
  m_blindScreen2->Play(isComing);
  while (m_blindScreen2->isPlaying()) {
    co_await NextFrame();
  }
}

Routine UIScenarioHandle::Co_FadeOver() {
  co_await Run(Co_Cover(true));
  // Told while the stage is fully covered, so that the next step, such as a new background, takes
  // place out of sight. Telling it after the second half would show the change openly.
  OnFinishEffect();
  co_await Run(Co_Cover(false));
  m_takesTaps = true;
}

Routine UIScenarioHandle::Co_Flash() {
  for (int i = 0; i < 3; ++i) {
    if (i == 2) co_await RealSeconds(0.2);
    co_await Run(Co_Cover(true));
    co_await Run(Co_Cover(false));
  }
  // Has to come before the report. The next step runs inside that call and may be another cover,
  // which turns taps off; raising the flag afterwards would allow them in the middle of it.
  m_takesTaps = true;
  OnFinishEffect();
}

void UIScenarioHandle::SetEffect_BO(const StepEffectData& step) {
  // The script gives milliseconds: 1500 becomes 1.5 seconds to darken and as long again to clear.
  SetCover(c_black, static_cast<float>(step.iEffectValue) * 0.001f);
  StartCover(Co_FadeOver());
}
void UIScenarioHandle::SetEffect_WO(const StepEffectData& step) {
  SetCover(c_white, static_cast<float>(step.iEffectValue) * 0.001f);
  StartCover(Co_FadeOver());
}
void UIScenarioHandle::SetEffect_F(const StepEffectData&) {
  SetCover(c_white, 0.15f);
  StartCover(Co_Flash());
}
// Uses the other blind screen and no routine, so the stage is dark at once and taps stay allowed.
// BG, BGCOUNTRY, D, BGHIDE and UIReset take it away again.
void UIScenarioHandle::SetEffect_B(const StepEffectData&) {
  Paint(m_imageBlindScreen.Get(), c_black);
  ShowObject(m_imageBlindScreen.Get(), true);
  OnFinishEffect();
}

void UIScenarioHandle::SetEffect_BGC(const StepEffectData&) {
  // The routine of an earlier door would otherwise go on and open or hide the door while this one
  // closes it.
  m_door.Stop();
  m_takesTaps = false;
  m_door = StartRoutine(Co_CloseDoor());
}

// Works like Co_FadeOver: the end is told when the door is shut, and the next step changes the
// stage behind it. The waits go by the play time of the tweens in real seconds, and the door is
// hidden only after it has opened.
Routine UIScenarioHandle::Co_CloseDoor() {
  m_blindDoor->SetActive(true);
  m_blindDoor->Play(true);
  co_await RealSeconds(m_blindDoor->GetPlayTime());
  OnFinishEffect();
  co_await NextFrame();  // the story may have closed it again
  m_blindDoor->Play(false);
  co_await RealSeconds(m_blindDoor->GetPlayTime());
  m_blindDoor->SetActive(false);
  m_takesTaps = true;
}

// ---- What lies behind everybody.

void UIScenarioHandle::SetBackgroundAlpha(float alpha) {
  SetAlpha(m_imageBackGround.Get(), alpha);
}

// Also undoes what SetEffect_D has set: the panel behind the words becomes opaque again. The
// figures leave at once, since they belong to the old place. A picture that can't be loaded leaves
// a black background.
void UIScenarioHandle::ShowBackground(const std::string& name) {
  SetAlpha(m_imageScriptBG.Get(), 1);
  ShowObject(m_imageBlindScreen.Get(), false);
  m_charManager->HideAllPrintingCharacter_Immediate();
  ShowPicture(m_imageBackGround.Get(), LoadBackground(name), c_black);
  OnFinishEffect();
}
void UIScenarioHandle::SetEffect_BG(const StepEffectData& step) {
  ShowBackground(step.strEffectValue1);
}
void UIScenarioHandle::SetEffect_BGCOUNTRY(const StepEffectData&) {
  // D2 pads the number to two digits: 7 gives country_BG_07, which LoadBackground turns into
  // Image/Background/country_BG_07.png.
  ShowBackground(Format("country_BG_{0:D2}", UserData_Account::userCountryByte()));
}

// A scene that is a picture of its own: the figures make room for it.
void UIScenarioHandle::SetEffect_D(const StepEffectData& step) {
  // Unlike ShowBackground, a missing picture doesn't turn the stage black. The one already shown
  // stays, and white removes any tint or transparency it had.
  if (auto picture = LoadBackground(step.strEffectValue1))
    ShowPicture(m_imageBackGround.Get(), std::move(picture), c_white);
  else
    m_imageBackGround->SetColor(c_white);
  ShowObject(m_imageBlindScreen.Get(), false);
  m_charManager->SetEventScene(true);
  // About 0.51, so the picture shows through behind the words. The .0f matters: 130 / 255 in whole
  // numbers would be 0.
  SetAlpha(m_imageScriptBG.Get(), 130 / 255.0f);
  OnFinishEffect();
}

// The page is seen, darkened a little. A new player is shown his own as it is.
void UIScenarioHandle::SetEffect_BGHide(const StepEffectData&) {
  // The class is looked up by name, so this file needs no header of that page. If the class is
  // unknown or there is no current page, the player counts as not new and the page is darkened by
  // half.
  const ClassInfo* makeAccount = ClassInfo::Find("PageMakeAccount");
  const PageBase* page = PageBase::Current();
  const bool isNewPlayer = makeAccount && page && page->Class().DerivesFrom(*makeAccount);
  ShowObject(m_imageBlindScreen.Get(), false);
  ShowPicture(m_imageBackGround.Get(), nullptr, c_black.WithAlpha(isNewPlayer ? 0 : 0.5f));
  OnFinishEffect();
}

void UIScenarioHandle::Shake(bool isOn) {
  SetActive(m_blackScreen, isOn);
  m_backgroundAnim->SetTrigger(isOn ? "Shake" : "Normal");
}

// The story goes on while the stage shakes. The value is in whole seconds here, not milliseconds
// as for BO. An earlier shake is stopped first, or its end would cut this one short: after a shake
// of 3 seconds begun 2 seconds ago, the new one would last 1.
void UIScenarioHandle::SetEffect_BGS(const StepEffectData& step) {
  m_shake.Stop();
  m_shake = StartRoutine(Co_Shake(step.iEffectValue));
  OnFinishEffect();
}
Routine UIScenarioHandle::Co_Shake(int seconds) {
  Shake(true);
  co_await RealSeconds(seconds);
  Shake(false);
}
// Has no time of its own and goes on until something switches the shaking off, as BGSE does.
void UIScenarioHandle::SetEffect_BGSS(const StepEffectData&) {
  Shake(true);
  OnFinishEffect();
}
void UIScenarioHandle::SetEffect_BGSE(const StepEffectData&) {
  // The timer of a BGS must go too, or it would later end a shake begun after this command.
  m_shake.Stop();
  Shake(false);
  OnFinishEffect();
}

// ---- Who is there.

void UIScenarioHandle::SetEffect_CD(const StepEffectData& step) {
  // No report here: the manager got the callback in Init and is left to tell when the figure is in
  // place. The same holds for the other commands below that hand over to a manager without calling
  // OnFinishEffect.
  m_charManager->SetCharacterImage(step.strEffectValue1, step.effect);
}
void UIScenarioHandle::SetEffect_CM(const StepEffectData& step) {
  m_charManager->ChangeCharacterPosition(step.strEffectValue1, step.effect);
  // Told here, right after the call, so the story doesn't wait for the move.
  OnFinishEffect();
}
void UIScenarioHandle::SetEffect_CH(const StepEffectData& step) {
  // Without a name, the current figure is the one to leave. Otherwise the value may be the key of
  // a figure, whose charName is then used, or, if the table has no such key, the name itself.
  if (step.strEffectValue1.empty()) return m_charManager->HideCurrentCharacter();
  const MasterData_Figure* figure = MasterTable_Figure::GetData(step.strEffectValue1);
  m_charManager->HidePrintingCharacter(figure ? figure->charName : step.strEffectValue1);
}
void UIScenarioHandle::SetEffect_CO(const StepEffectData&) {
  m_charManager->HideAllPrintingCharacter();
}
void UIScenarioHandle::SetEffect_SO(const StepEffectData& step) {
  m_charManager->PlaySlideOutEffect(step.strEffectValue1, step.effect);
}
void UIScenarioHandle::SetEffect_CDS(const StepEffectData& step) {
  m_charManager->SetCharacterShake(step.strEffectValue1, step.iEffectValue);
}
void UIScenarioHandle::SetEffect_CHDS(const StepEffectData& step) {
  m_charManager->SetSlideMaskingOut(step.strEffectValue1);
}
void UIScenarioHandle::SetEffect_CDW(const StepEffectData& step) {
  m_charManager->SetCharacterShakeDown(step.strEffectValue1);
}
void UIScenarioHandle::SetEffect_TH(const StepEffectData&) {
  // Nothing is seen yet; the bit waits for the next line. Joining it with |= keeps an RS that came
  // just before.
  m_effectFlag |= EFFECT_TH;
  OnFinishEffect();
}

// ---- What is heard and seen besides.

void UIScenarioHandle::SetEffect_RS(const StepEffectData&) {
  m_effectFlag |= EFFECT_RS;
  OnFinishEffect();
}

// The end of a sound counts only for the command that has begun it. One that can't be heard is over at once.
void UIScenarioHandle::SetEffect_SE(const StepEffectData& step) {
  const unsigned number = ++m_soundsPlayed;
  const auto finish = [this, number] {
    if (number != m_soundsPlayed) return;
    // Uses the number up before the report, because both the callback of the sound and the check
    // below may call finish. If this sound has number 1, the counter goes to 2 and a second call
    // with 1 is turned away. The report itself may start the next sound, which then gets 3.
    ++m_soundsPlayed;
    OnFinishEffect();
  };
  m_soundFX.PlaySound(step.strEffectValue1, {this, [finish](bool) { finish(); }});
  if (!m_soundFX.isPlaying()) finish();
}

void UIScenarioHandle::SetEffect_EF(const StepEffectData& step) {
  m_playOnceEfxManager->SetParticleEffect(step.strEffectValue1, step.effect);
}
void UIScenarioHandle::SetEffect_EFS(const StepEffectData& step) {
  m_efxManager->SetEffect(step.effect, step.strEffectValue1);
}

void UIScenarioHandle::SetEffect_TO(const StepEffectData& step) {
  ShowDialogueBox(false);
  if (auto picture = LoadBackground(step.strEffectValue1); m_titleBackground) {
    // Without a picture the image is switched off instead of showing an empty area. The test has
    // to stand before the move, which leaves picture null.
    m_titleBackground->SetEnabled(picture != nullptr);
    m_titleBackground->SetTexture(std::move(picture));
  }
  SetText(m_titleText, MasterTable_Text::GetText(step.strEffectValue2));
  // The listener added in Init tells the end of the command, so there is no report here.
  m_titleOpeningAnim->SetActive(true);
}

// The dialogue box makes room for the scrolling text, and the manager is left to tell the end.
// While it runs, the skip button of the player ends the scrolling instead of offering to skip the
// story.
void UIScenarioHandle::SetEffect_ST(const StepEffectData& step) {
  ShowDialogueBox(false);
  m_textScrollManager->SetText(step.strEffectValue1, step.strEffectValue2);
}
bool UIScenarioHandle::IsScrollingText() const {
  return m_textScrollManager->isRunning();
}
void UIScenarioHandle::FinishTextScroll() {
  m_textScrollManager->FinishTextScroll();
}
