#include "ui/daily/UIEventMain.h"

#include <algorithm>

#include "app/CloudbarqueMain.h"
#include "data/LiveContentTables.h"
#include "framework/base/Parts.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UITextConverter.h"
#include "platform/draw/Text.h"
#include "ui/daily/UIBanner.h"
#include "ui/daily/UIEventList.h"
#include "ui/daily/UIEventMainRewardCell.h"

REGISTER_SCENE_CLASS(UIEventMainRewardRecvButton)
REGISTER_SCENE_CLASS(UIEventMainRewardInfo)
REGISTER_SCENE_CLASS(UIEventMainRewardList)
REGISTER_SCENE_CLASS(UIEventMain)

namespace {
using ELINK = CBDefine::ELINK;

ELINK LinkOf(const UserData_Event& event) {
  return event.m_masterDataEvent ? event.m_masterDataEvent->eLINK : ELINK::NONE;
}

void ShowCondition(UITextConverter* title, UITextConverter* value, const UserData_Event& event) {
  const MasterData_Event* data = event.m_masterDataEvent;
  if (title) title->SetConvCode(data ? data->conditionTitleText : "Count");
  if (!value) return;
  if (data)
    value->SetConvCode(data->conditionUnitText, {event.m_eventUserValue});
  else
    value->SetText(std::to_string(event.m_eventUserValue));
}
}  // namespace

void UIEventMainRewardRecvButton::RefreshButton(const UserData_Event& event) {
  ShowCondition(m_conditionTitle.Get(), m_conditionMyValue.Get(), event);
  SetConvCode(m_buttonLabel, LinkOf(event) != ELINK::NONE ? "QUEST00067" : "");
}

void UIEventMainRewardInfo::Awake() {
  SetEventFunction(m_scrollContents, ShowEntries<UIRewardCellBase>(this, m_lstReward));
}
void UIEventMainRewardInfo::Refresh(const UserData_MyEvent::EventRef& event) {
  SetActive(true);
  m_eventData = event;
  m_lstReward = event->m_lstEventReward.empty() ? std::vector<TSimpleReward>() : event->m_lstEventReward[0].m_rewards;
  m_recvButton->RefreshButton(*event);
  SetActive(m_rewardScrollRoot, !m_lstReward.empty());
  if (!m_lstReward.empty())
    m_scrollContents->SetDataCount(static_cast<int>(m_lstReward.size()), UIScrollContent::c_sameLine);
}
void UIEventMainRewardInfo::OnClickLink() {
  if (m_eventData && LinkOf(*m_eventData) != ELINK::NONE) CloudbarqueMain::OpenWindow(LinkOf(*m_eventData));
}

void UIEventMainRewardList::Awake() {
  SetEventFunction(m_scrollContents, {this, &UIEventMainRewardList::RefreshCell});
}
// What is still to be had comes first, and of that the easiest.
void UIEventMainRewardList::Refresh(const UserData_MyEvent::EventRef& event) {
  SetActive(true);
  m_eventData = event;
  std::ranges::stable_sort(event->m_lstEventReward, {}, [](const UserData_EventReward& step) {
    return std::pair(step.m_recvReward, step.m_achiveStatValue);
  });
  ShowCondition(m_conditionTitle.Get(), m_conditaionMyValue.Get(), *event);
  SetDataCount(m_scrollContents, static_cast<int>(event->m_lstEventReward.size()), UIScrollContent::c_sameLine);
}
void UIEventMainRewardList::RefreshCell(UIScrollCell& cell, int idxData) {
  auto* shown = dynamic_cast<UIEventMainRewardCell*>(&cell);
  if (shown && m_eventData) shown->SetData(idxData, *m_eventData);
}

void UIEventMain::Init(UIEventList& list) {
  list.AddListener({this, &UIEventMain::SelectEvent});
}

void UIEventMain::OnEnable() {
  UserData_MyEvent::AddListenerUpdateTimeEvent({this, &UIEventMain::OnUpdateTime});
}
void UIEventMain::OnDisable() {
  UserData_MyEvent::RemoveListenerUpdateTimeEvent({this, &UIEventMain::OnUpdateTime});
  m_curSelectEvent = nullptr;
}

void UIEventMain::SelectEvent(UserData_MyEvent::EventRef event) {
  if (!event) return;
  SetActive(true);
  m_curSelectEvent = event;
  UserData_MyEvent::CallUpdateTimeEvent();  // the times are there at once
  SetActive(m_objRewardTime, !event->m_lstEventReward.empty());
  const MasterData_Event* data = event->m_masterDataEvent;
  m_bgMain->ShowSoon(data ? "banner/" + data->bannerMain : "");
  const bool isInfo = data && data->uiType == 1;
  if (eventRewardInfo) isInfo ? eventRewardInfo->Refresh(event) : eventRewardInfo->SetActive(false);
  if (eventRewardList) isInfo ? eventRewardList->SetActive(false) : eventRewardList->Refresh(event);
}

void UIEventMain::OnUpdateTime(TimeEventData&) {
  const std::string left = m_curSelectEvent ? m_curSelectEvent->GetEventRemainTimeText() : std::string();
  SetActive(m_objEventProgress, !left.empty());
  SetActive(m_objEventOver, left.empty());
  if (!m_curSelectEvent) return;
  SetText(m_eventRemainTime, left);
  SetText(m_eventRetainRemainTime, m_curSelectEvent->GetEventRetainRemainTimeText());
}
