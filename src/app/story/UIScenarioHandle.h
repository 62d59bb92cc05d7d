/*
 * Carries out the steps of a story on its stage: lines to speak and commands that change what is
 * seen and heard. SetEffectDataUI looks a command up in c_commands and runs its SetEffect_ method.
 * The end is told through the callback given to Init, either at once or later from a routine, a
 * sound, the title animation or a manager. Init therefore has to come before the first step, and
 * UIReset before the first step of a story.
 */
#pragma once

#include <string>

#include "data/ScenarioTables.h"
#include "framework/base/BehaviourEx.h"
#include "framework/sound/SimpleSound.h"
#include "platform/animation/Animator.h"
#include "platform/core/Geometry.h"
#include "platform/draw/Forward.h"

class PlayOnceChecker_Animator;
class SimpleTweenAlpha;
class SimpleTweenGroup;
class UIScenarioCharManager;
class UIScenarioEffectManager;
class UIScenarioPlayOnceEffectManager;
class UIScenarioTextScrollManager;

// What a story shows: who speaks, the words as they come, and everything that happens on the stage.
class UIScenarioHandle : public BehaviourEx {
 public:
  using StepEffectData = ScenarioSteps::StepEffectData;
  using StepScenarioData = ScenarioSteps::StepScenarioData;

  static constexpr std::string_view c_soundRS = "se0019";
  static constexpr std::string_view c_mineNameCode1 = "1";  // the player himself speaks

  // A command tells once that it is done, however it ends; a line, when it has been read.
  void Init(Action onFinishEffect, Action onScriptRead);
  void UIReset();  // an empty stage, and nothing left of the story before
  void SetEffectDataUI(const StepEffectData& step);
  void SetScenarioDataUI(const StepScenarioData& step);
  void StopVoice();

  bool IsTyping() const { return m_isRunningDisplayScript; }
  void CompleteScript() { m_immediateDisplayScript = true; }  // the rest at once
  void StopTyping();                                          // likewise, and nobody waits for it
  void HideLineComplete();
  // UIReset makes this true, since it sets m_immediateDisplayScript and clears
  // m_isRunningDisplayScript. CompleteScript during a line isn't enough by itself: the typing flag
  // has to fall as well.
  bool CanAutoPlayNextStep() const { return m_immediateDisplayScript && !m_isRunningDisplayScript; }

  void ShowDialogueBox(bool isShown);
  // False while a fade, a flash or the door is under way. A fade tells of its end halfway, so the
  // next step can be in place while the stage is still clearing; UIScenarioPlayer drops taps until
  // this is true again.
  bool TakesTaps() const { return m_takesTaps; }
  bool IsScrollingText() const;
  void FinishTextScroll();
  void SetBackgroundAlpha(float alpha);
  void SetTutoCard(int packPID, std::string cardName);

  void Update() override;
  void OnDestroy() override;

 private:
  // Bits that can be joined: TH and RS before the same line give 1 | 2 = 3.
  enum EFFECT_FLAG { NONE = 0, EFFECT_RS = 1, EFFECT_TH = 2 };
  // The array may be declared with an incomplete type here, because its rows and its size come
  // with the definition in the .cpp. Being nested, the rows can point at private methods.
  struct Command;
  static const Command c_commands[];

  // Speech.
  void SetName(const std::string& charNamePID);
  void SetVoice(const std::string& voiceFile, ScenarioSteps::VOICE_VALUE value);
  void SetScript(const std::string& script);
  std::string FillIn(std::string_view script) const;
  Routine Co_Type();

  // Commands, by the letters that scripts use.
  void SetEffect_BO(const StepEffectData& step);
  void SetEffect_WO(const StepEffectData& step);
  void SetEffect_F(const StepEffectData& step);
  void SetEffect_B(const StepEffectData& step);
  void SetEffect_D(const StepEffectData& step);
  void SetEffect_BG(const StepEffectData& step);
  void SetEffect_BGCOUNTRY(const StepEffectData& step);
  void SetEffect_BGHide(const StepEffectData& step);
  void SetEffect_BGC(const StepEffectData& step);
  void SetEffect_BGS(const StepEffectData& step);
  void SetEffect_BGSS(const StepEffectData& step);
  void SetEffect_BGSE(const StepEffectData& step);
  void SetEffect_CD(const StepEffectData& step);
  void SetEffect_CM(const StepEffectData& step);
  void SetEffect_CH(const StepEffectData& step);
  void SetEffect_CO(const StepEffectData& step);
  void SetEffect_SO(const StepEffectData& step);
  void SetEffect_CDS(const StepEffectData& step);
  void SetEffect_CHDS(const StepEffectData& step);
  void SetEffect_CDW(const StepEffectData& step);
  void SetEffect_TH(const StepEffectData& step);
  void SetEffect_RS(const StepEffectData& step);
  void SetEffect_SE(const StepEffectData& step);
  void SetEffect_EF(const StepEffectData& step);
  void SetEffect_EFS(const StepEffectData& step);
  void SetEffect_TO(const StepEffectData& step);
  void SetEffect_ST(const StepEffectData& step);

  // The player goes on to the next step inside this call. Whatever a method does after it may
  // therefore meet a stage that the next command has already changed.
  void OnFinishEffect() const { m_onFinishEffectCallback(); }
  void ShowBackground(const std::string& path);
  void Shake(bool isOn);
  void StartCover(Routine routine);
  void SetCover(Color color, float seconds);
  Routine Co_Cover(bool isComing);
  Routine Co_FadeOver();
  Routine Co_Flash();
  Routine Co_CloseDoor();
  Routine Co_Shake(int seconds);

  Ref<Text> m_textName, m_textScript;
  Ref<SceneObject> m_objNameRoot, m_objRSIcon, m_objDirection, m_objBottomUI;
  float m_scriptTypingIntervalTime = 0.075f;  // seconds for a letter
  Ref<Image> m_imageScriptBG;
  Ref<PlayOnceChecker_Animator> m_titleOpeningAnim;
  Ref<RawImage> m_titleBackground;
  Ref<Text> m_titleText;
  Ref<SceneObject> m_blackScreen;  // behind a background that shakes
  Ref<RawImage> m_imageBackGround;
  Ref<Animator> m_backgroundAnim;
  Ref<Image> m_imageBlindScreen;   // hides the stage until there is another background
  Ref<Image> m_imageBlindScreen2;  // fades and flashes
  Ref<SimpleTweenAlpha> m_blindScreen2;
  Ref<SimpleTweenGroup> m_blindDoor;
  Ref<UIScenarioCharManager> m_charManager;
  Ref<UIScenarioPlayOnceEffectManager> m_playOnceEfxManager;
  Ref<UIScenarioEffectManager> m_efxManager;
  Ref<UIScenarioTextScrollManager> m_textScrollManager;

  Action m_onFinishEffectCallback, m_onScriptRead;
  std::string m_tutoSelectCardName;
  int m_tutoSelectPackPID = 0;
  bool m_isRunningDisplayScript = false;
  bool m_immediateDisplayScript = true;
  bool m_takesTaps = true;
  std::string m_currentScenarioVoicePID;
  int m_effectFlag = NONE;  // holds for one line
  // Kept so that a new cover, door or shake can first stop the one of its own kind. Different
  // kinds have different handles and may overlap.
  RoutineHandle m_textTypingRoutine, m_cover, m_door, m_shake;
  SimpleSoundFX m_soundFX;
  // The number of the latest sound. It is raised when a sound begins, when its end is accepted and
  // by UIReset, so an end that comes with an older number is ignored.
  unsigned m_soundsPlayed = 0;
  SimpleSoundVoice m_soundVoice;
  SCENE_FIELDS(BehaviourEx, m_textName, m_textScript, m_objNameRoot, m_objRSIcon, m_objDirection, m_objBottomUI,
               m_scriptTypingIntervalTime, m_imageScriptBG, m_titleOpeningAnim, m_titleBackground, m_titleText,
               m_blackScreen, m_imageBackGround, m_backgroundAnim, m_imageBlindScreen, m_imageBlindScreen2,
               m_blindScreen2, m_blindDoor, m_charManager, m_playOnceEfxManager, m_efxManager, m_textScrollManager)
};
