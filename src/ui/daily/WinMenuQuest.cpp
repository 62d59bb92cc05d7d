/*
 * Shows the quests of one tab at a time. Choosing a tab stores it in m_curTab and asks the server
 * for the list; SetQuestUI then draws the page from what UserData_MyQuest holds. Switching a
 * toggle from code also reaches OnToggle, so m_requestPacket holds back the request while
 * SetQuestUI does so itself.
 */
#include "ui/daily/WinMenuQuest.h"

#include "framework/base/Parts.h"
#include "framework/controls/ButtonEx.h"
#include "framework/controls/ToggleEx.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UICommon.h"
#include "framework/windows/NamedWindows.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Text.h"
#include "ui/daily/UIQuestListCell.h"

REGISTER_SCENE_CLASS(WinMenuQuest)

namespace {
using Quests = UserData_MyQuest;

// What a tab says about its quests. Those of a day and a week add up to one more.
struct Tab {
  // An accureType of zero means that the tab has no such quest, and SetQuestUI tests for that.
  EQUEST_TYPE type, accureType;
  bool (*canRecv)();
  bool (*canRecvAccure)();
};
// Fills the place of a check that a tab doesn't have, so ShowAlarms can call both pointers without
// testing for null.
constexpr bool Never() {
  return false;
}
// The order counts: ShowAlarms pairs the rows with m_objAlarms by index.
constexpr Tab c_tabs[] = {
    {EQUEST_DAILY, EQUEST_DAILY_ACCURE, Quests::ExistCanRecvDailyQuest, Quests::ExistCanRecvDailyAccureQuest},
    {EQUEST_WEEKLY, EQUEST_WEEKLY_ACCURE, Quests::ExistCanRecvWeekQuest, Quests::ExistCanRecvWeekAccureQuest},
    {EQUEST_CHALLENGE, {}, Quests::ExistCanRecvChallQuest, Never},
    {EQUEST_SPECIAL, {}, Quests::ExistCanRecvSpecialQuest, Never}};
}  // namespace

Toggle* WinMenuQuest::ToggleOf(EQUEST_TYPE tab) const {
  switch (tab) {
    case EQUEST_DAILY:
      return m_dailyToggle.Get();
    case EQUEST_WEEKLY:
      return m_weeklyToggle.Get();
    case EQUEST_CHALLENGE:
      return m_chalenageToggle.Get();
    default:
      return m_specialToggle.Get();
  }
}

void WinMenuQuest::Awake() {
  for (const Tab& tab : c_tabs)
    if (Toggle* toggle = ToggleOf(tab.type))
      toggle->onValueChanged.Add(this, [this, type = tab.type](bool isOn) { OnToggle(type, isOn); });
  SetEventFunction(m_scrollContent, ShowEntries<UIQuestListCell>(this, m_lstQuest));
}

void WinMenuQuest::OnEnable() {
  WinMenuPageCloudbarqueBase::OnEnable();
  // OnDisable has to remove the same object and method, or a hidden page would go on being
  // updated.
  Quests::AddListenerUpdateTimeEvent({this, &WinMenuQuest::OnUpdateTime});
  SetSelectTabUI();
}
void WinMenuQuest::OnDisable() {
  Quests::RemoveListenerUpdateTimeEvent({this, &WinMenuQuest::OnUpdateTime});
  WinMenuPageCloudbarqueBase::OnDisable();
}

void WinMenuQuest::SetSelectTabUI() {
  Toggle* toggle = ToggleOf(m_curTab);
  // Switching the toggle on leads through OnToggle to the request. One that is on already, or
  // missing, reports no change, so the request is made directly.
  toggle && !toggle->IsOn() ? toggle->SetOn(true) : RequestList();
}
void WinMenuQuest::OnToggle(EQUEST_TYPE tab, bool isOn) {
  // The toggle that goes off reports as well. Just the one that goes on chooses the tab.
  if (!isOn) return;
  m_curTab = tab;
  RequestList();
}
void WinMenuQuest::RequestList() {
  if (m_requestPacket) NetManager_GS::Send_Req_Quest_List();
}
void WinMenuQuest::OnClickRefresh() {
  NetManager_GS::Send_Req_Quest_List();
}
void WinMenuQuest::OnClickRecvAll() {
  NetManager_GS::Send_Req_All_Quest_Complete({.byQuestType = static_cast<uint8_t>(m_curTab)});
}

void WinMenuQuest::SetQuestUI() {
  const bool isSpecialThere = Quests::ExistSpecialQuest();
  if (!isSpecialThere && m_curTab == EQUEST_SPECIAL) {
    // The special quests are gone while their tab is open, so the page moves to the challenges.
    // The flag keeps OnToggle from sending a request in the middle of drawing, and m_curTab is set
    // by hand in case the toggle is on already and reports nothing.
    m_requestPacket = false;
    m_curTab = EQUEST_CHALLENGE;
    SetOn(m_chalenageToggle, true);
  }
  BehaviourEx::SetActive(m_specialToggle, isSpecialThere);
  m_lstQuest = Quests::GetMyQuestList(m_curTab);
  // Dereferenced without a check, so m_curTab must have a row in c_tabs.
  const Tab& tab = *std::ranges::find(c_tabs, m_curTab, &Tab::type);
  SetInteractable(m_recvAllBtn, tab.canRecv());
  ShowData(m_accureQuestUI, tab.accureType ? Quests::GetCurAccureQuest(tab.accureType) : nullptr);
  // Switched on before SetTimer, because the countdown is made in Awake, which an object that was
  // off may not have run yet.
  m_specialMissionRemainTime->SetActive(m_curTab == EQUEST_SPECIAL);
  if (m_curTab == EQUEST_SPECIAL)
    m_specialMissionRemainTime->SetTimer(Quests::SpecialEventTitle(), Quests::SpecialQuestCloseRemainTime());
  SetActive(m_reaminTimeRoot, m_curTab != EQUEST_CHALLENGE);
  ShowAlarms();
  SetDataCount(m_scrollContent, static_cast<int>(m_lstQuest.size()), 0);
  // From here on a choice of tab sends requests again.
  m_requestPacket = true;
}

void WinMenuQuest::ShowAlarms() {
  // Stops at the shorter of the two, as the scene may hold fewer or more alarms than there are
  // tabs.
  for (size_t i = 0; i < std::min(std::size(c_tabs), m_objAlarms.size()); ++i)
    BehaviourEx::SetActive(m_objAlarms[i], c_tabs[i].canRecv() || c_tabs[i].canRecvAccure());
}

void WinMenuQuest::OnUpdateTime(TimeEventData& data) {
  SetText(m_reaminTime, UICommon::MakeRemainDayTimeSimpleString(data.timeSpan()));
}

void WinMenuQuest::Recv_Rpy_Arena_Info() {
  NamedWindows::Open("WinDeckBattleReady");
}
