/*
 * Declares the details panel of one war, which serves both the team list and the page around it.
 * Setting a war fills the labels, starts the countdown and stores the action of the start button;
 * setting none clears all three.
 */
#pragma once

#include "framework/base/TimeEventManager.h"
#include "framework/controls/Forward.h"
#include "framework/windows/Forward.h"
#include "war/info/UIWarCondition.h"

// All about one war, and the button that leads into it: what that says and does follows how far the war is.
class UIMenuWarInfo : public UIWarConditionBase {
 public:
  void Release();  // its time stands still

  void OnClickWarStart() { m_onWarStartButtonEvent(); }
  void OnClickLimitSeries(Ref<UILinkerByGUID> linker);
  void Recv_Rpy_War_Nation_Match_Join_Check(uint8_t result);

 protected:
  void OnSetWarInfoNull() override;
  void OnSetWarInfoValid() override;
  using UIWarConditionBase::OnLanguageChanged;
  void OnLanguageChanged() override;

 private:
  void UpdateTime(TimeEventData& time);
  // Look and action change together, so the button can't show one state and act on another.
  // Leaving out onClick stores an empty action.
  void SetWarStartButton(bool isEnabled, Color color, const char* text, Action onClick = {});
  void RefershWarStartButtonState();

  void SendWarNationFirstJoin();
  void SendWarJoin() { AskToJoin("WAR00104"); }
  void AskToJoin(const char* question);
  void EnterWar();
  void ShowResultWar();

  Ref<UITextConverter> m_warSubTitle, m_warState;
  Ref<Text> m_warStateTime, m_warPeriodBegin, m_warPeriodEnd;
  Ref<UITextConverter> m_warExplain;
  Ref<ButtonEx> m_warStartBtn;
  Ref<UITextConverter> m_warStartText;
  Ref<UILinkerPage> m_linkerWarPage;

  // Null until a valid war is shown, and again after Release.
  Ref<TimeEventObject> m_timeObj;
  Action m_onWarStartButtonEvent;
  SCENE_FIELDS(UIWarConditionBase, m_warSubTitle, m_warState, m_warStateTime, m_warPeriodBegin, m_warPeriodEnd,
               m_warExplain, m_warStartBtn, m_warStartText, m_linkerWarPage)
  SCENE_HANDLERS(OnClickWarStart, OnClickLimitSeries)
};
