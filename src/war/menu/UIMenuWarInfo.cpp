/*
 * Shows the details of one war and decides what its start button says and does. Each state of the
 * war picks the look of the button and the action behind it in one call, and a press just runs the
 * stored action. Joining passes through a question box before the request goes out. The first join
 * of a nation war asks the server beforehand, and the answer comes back through
 * Recv_Rpy_War_Nation_Match_Join_Check. One timer object, made on demand and dropped by Release,
 * feeds the countdown.
 */
#include "war/menu/UIMenuWarInfo.h"

#include "app/pages/PageOpenParams.h"
#include "data/SignalColors.h"
#include "framework/base/Parts.h"
#include "framework/controls/ButtonEx.h"
#include "framework/messages/WinMsgBox.h"
#include "framework/texts/UICommon.h"
#include "framework/texts/UITextConverter.h"
#include "framework/windows/UILinkerByGUID.h"
#include "model/filters/WinLimitSeriesFilterOpenParam.h"
#include "net/messages/NetManager_GS.h"
#include "net/records/WarBattle.h"
#include "platform/draw/Text.h"
#include "war/menu/WinMenuWar.h"

REGISTER_SCENE_CLASS(UIMenuWarInfo)

void UIMenuWarInfo::OnLanguageChanged() {
  UIWarConditionBase::OnLanguageChanged();
  // OnSetWarInfoValid doesn't touch these two labels itself. The war writes its period into them
  // here.
  deckLimitRule()->SetWarPeriodTextUI(m_warPeriodBegin.Get(), m_warPeriodEnd.Get());
}

void UIMenuWarInfo::OnSetWarInfoValid() {
  UIWarConditionBase::OnSetWarInfoValid();
  const UserData_WarInfo& war = *deckLimitRule();
  SetConvCode(m_warSubTitle, war.WarTitle());
  war.SetWarState_Text(*m_warState);
  // The timer is made once and then only gets a new target for each war. After a Release it is
  // null, and the next valid war makes another.
  if (!m_timeObj)
    m_timeObj = TimeEventManager::CreateTimeEventObject(eTimeEventType::Target, {this, &UIMenuWarInfo::UpdateTime});
  if (m_timeObj) m_timeObj->SetTimeData(war.WarTargetEndTime());
  SetConvCode(m_warExplain, war.WarExplain());
  RefershWarStartButtonState();
}

void UIMenuWarInfo::OnSetWarInfoNull() {
  UIWarConditionBase::OnSetWarInfoNull();
  for (const Ref<UITextConverter>& text : {m_warSubTitle, m_warState, m_warExplain})
    if (text) text->SetEmpty();
  for (const Ref<Text>& text : {m_warStateTime, m_warPeriodBegin, m_warPeriodEnd}) SetText(text, "");
  // Without this the timer of the war before would write its countdown into the label just
  // emptied.
  Release();
  // No action is passed, so the one left by the war before is replaced too.
  SetWarStartButton(false, SignalColors::c_red, "UI00257");
}

void UIMenuWarInfo::Release() {
  // Destroys the scene object that carries the timer. Setting the reference to null lets Release
  // be called again, and lets OnSetWarInfoValid see that it needs a new one.
  if (m_timeObj) m_timeObj->Owner().Destroy();
  m_timeObj = nullptr;
}

// When a state is over, the page asks the server what comes next.
void UIMenuWarInfo::UpdateTime(TimeEventData& time) {
  if (time.isPlaying())
    SetText(m_warStateTime, UICommon::MakeRemainDayTimeSimpleString(time.timeSpan()));
  else if (time.isDone())
    Release();
}

// ---- The button that leads into the war

void UIMenuWarInfo::SetWarStartButton(bool isEnabled, Color color, const char* text, Action onClick) {
  SetInteractable(m_warStartBtn, isEnabled);
  m_warStartText->SetColor(color);
  m_warStartText->SetConvCode(text);
  m_onWarStartButtonEvent = std::move(onClick);
}

void UIMenuWarInfo::RefershWarStartButtonState() {
  using enum WarDefine::WAR_STATE;
  const UserData_WarInfo& war = *deckLimitRule();
  const bool isJoined = war.IsUserJoin();
  const auto state = war.WarState();
  // Leads to the question first; nothing is sent until the player agrees.
  const Action join(this, &UIMenuWarInfo::SendWarJoin);
  // A player who has joined needs no free place, so he skips this test. WAR_RESULT_MAINTAIN skips
  // it as well, because that state has its own text for those who stayed out.
  if (!isJoined && state != WAR_RESULT_MAINTAIN && !war.IsJoinable())
    return SetWarStartButton(false, SignalColors::c_red, "UI00257");
  switch (state) {
    case WAR_NATION_MATCH_FIRST_JOIN:
    case WAR_BATTLE_READTY:
      if (isJoined) return SetWarStartButton(false, SignalColors::c_yellow, "UI00266");
      // Only a nation war in its first-join state takes the way through the check. A team war in
      // that same state, or a nation war in WAR_BATTLE_READTY, goes straight to the question.
      return SetWarStartButton(true, SignalColors::c_white, "UI00265",
                               state == WAR_NATION_MATCH_FIRST_JOIN && war.IsNationWar()
                                   ? Action(this, &UIMenuWarInfo::SendWarNationFirstJoin)
                                   : join);
    case WAR_PLAYING:
      return isJoined ? SetWarStartButton(true, SignalColors::c_white, "WAR00011", {this, &UIMenuWarInfo::EnterWar})
                      : SetWarStartButton(true, SignalColors::c_white, "WAR00010", join);
    case WAR_RESULT_MAINTAIN:
      return isJoined
                 ? SetWarStartButton(true, SignalColors::c_white, "WAR00012", {this, &UIMenuWarInfo::ShowResultWar})
                 : SetWarStartButton(false, SignalColors::c_red, "WAR00012");
    // WAR_COUNTING_RESULTS ends up here, so even a player who has joined finds the button off
    // while it lasts.
    default:
      return SetWarStartButton(false, SignalColors::c_red, "UI00257");
  }
}

void UIMenuWarInfo::SendWarNationFirstJoin() {
  if (deckLimitRule()) NetManager_GS::Send_Req_War_Nation_Match_Join_Check({deckLimitRule()->UID()});
}

void UIMenuWarInfo::AskToJoin(const char* question) {
  if (!deckLimitRule()) return;
  // The UID is copied when the question opens, so a yes joins the war that was asked about even if
  // another one has been selected since.
  const Action join(this, [warUID = deckLimitRule()->UID()] { NetManager_GS::Send_Req_War_Join({warUID}); });
  WinMsgBox::OpenMessage({.idMsg = question, .buttonData = {{"UI00278", join}, {"UI00009"}}});
}

void UIMenuWarInfo::Recv_Rpy_War_Nation_Match_Join_Check(uint8_t result) {
  // The first-join state doesn't apply, so the ordinary question takes over. Results not named in
  // this chain do nothing.
  if (result == EWAR_RESULT_NOT_FIRST_JOIN_STATE)
    SendWarJoin();
  else if (result == EWAR_RESULT_NOT_HAVE_FIRST_JOIN_TICKET)
    WinMsgBox::OpenMessage({.idMsg = "WAR00128", .buttonData = {{"UI00009"}}});
  else if (result == EWAR_RESULT_CAN_FIRST_JOIN)
    AskToJoin("WAR00127");
}

void UIMenuWarInfo::EnterWar() {
  if (!deckLimitRule()) return;
  const auto map = std::make_shared<PageWarOpenParam>();
  map->warUID = deckLimitRule()->UID();
  map->warID = deckLimitRule()->WarTableID();
  m_linkerWarPage->DoLinkWithArgs(map);
}

void UIMenuWarInfo::ShowResultWar() {
  if (deckLimitRule()) NetManager_GS::Send_Req_War_Finish_Result({deckLimitRule()->UID()});
}

void UIMenuWarInfo::OnClickLimitSeries(Ref<UILinkerByGUID> linker) {
  // The war comes from the open WinMenuWar and not from deckLimitRule(). With no such window or no
  // selection it is -1, and the link isn't followed.
  const int64_t warUID = WinMenuWar::GetCurrentWarUID();
  if (linker && warUID >= 0)
    linker->DoLinkWithArgs(WinLimitSeriesFilterOpenParam::CreateWarLimitSeriesOpenParam(warUID, false));
}
