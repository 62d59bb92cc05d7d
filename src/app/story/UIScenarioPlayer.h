#pragma once

#include <string>
#include <vector>

#include "app/story/UIScenarioHandle.h"
#include "framework/tutorial/DialogManager.h"
#include "platform/ui/Forward.h"
#include "util/Event.h"

class ToggleEx;
struct MasterData_Scenario;

// Shows a story: people on a stage, what they say, and what happens around them.
class UIScenarioPlayer : public NaviObject {
 public:
  // A story that doesn't exist is over at once.
  static void OpenScenarioPlayer(const std::string& pid, bool isHideSkipButton, Action onNextStep = {},
                                 Action onClose = {});
  static void OpenScenarioPlayer(const MasterData_Scenario* data, bool isHideSkipButton, Action onNextStep = {},
                                 Action onClose = {});
  static bool isPlayingScenario();
  static int currentStepIndex();  // -1 without a story
  static std::string currentScenarioPID();
  static void ForceNextStep();
  static bool RestoreBGM();  // false when the story has no music of its own
  static void SetBackgroundAlpha(float alpha);
  static void SetTutoCardName(int packPID, int cardPID);  // the cards that a new player has chosen: stories name them
  static void AddCloseEvent(Action onClose);

  void OnClickNextStep();
  void OnClickMenuButton();
  void OnToggleMute(bool isOn);
  void OnToggleAutoMode(bool isOn);
  void OnToggleHideMode(bool isOn);
  void OnClickSkipButton();
  void CloseSkipPopup();
  void OnClickSkipPopupOk();
  bool OnBackKey() override;

  void Awake() override;
  void OnDisable() override;
  void OnDestroy() override;

 private:
  enum class eAdvance { Asked, Forced };  // what was asked for waits while touches are locked

  void SetScenarioPlayer(const MasterData_Scenario& data, bool isHideSkipButton, Action onNextStep, Action onClose);
  void InitUI(bool isHideSkipButton);
  void NextStep(eAdvance how);
  void SetStep(const MasterData_Scenario::Step& step);
  void SetEffectDataUI(const ScenarioSteps::StepEffectData& step);
  void CompleteEffectStep();
  void OnScriptRead();
  void ClosePlayer();
  void RestoreSounds();

  void ChangeBGM(const std::string& soundID);
  void PlayBGM();
  void StopBGM();
  Routine Co_WaitUntilForPlayDoneBGM();

  bool IsAuto() const;
  bool IsHidden() const;
  bool CanGoOn() const { return !m_isRunningEffect && m_uiHandle->CanAutoPlayNextStep(); }

  static inline Ref<UIScenarioPlayer> s_instance;

  Ref<UIScenarioHandle> m_uiHandle;
  Ref<SceneObject> m_objSkipButton, m_objButtonGroup, m_skipPopup;
  Ref<ToggleEx> m_toggleMuteMode, m_toggleAutoMode, m_toggleHideUI;
  std::vector<Ref<Raycaster>> m_subGraphicRaycaster;

  SimpleSoundBGM m_soundBgm;
  const MasterData_Scenario* m_currentData = nullptr;
  Event<> m_onNextStepEvent, m_onCloseEvent;
  int m_idx = -1;
  unsigned m_story = 0;  // how many have been opened
  bool m_isRunningEffect = false;
  std::string m_curBGM;
  RoutineHandle m_waitForBGM;
  SCENE_FIELDS(NaviObject, m_objSkipButton, m_objButtonGroup, m_skipPopup, m_toggleMuteMode, m_toggleAutoMode,
               m_toggleHideUI, m_subGraphicRaycaster)
  SCENE_HANDLERS(OnClickNextStep, OnClickMenuButton, OnToggleMute, OnToggleAutoMode, OnToggleHideMode,
                 OnClickSkipButton, CloseSkipPopup, OnClickSkipPopupOk)
};
