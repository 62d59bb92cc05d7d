/*
 * Fills a quest's cell, the quest that counts others, and the countdown of an event. SetData
 * copies the state of a quest into the controls, and a click sends a request without touching
 * them, so a change shows with the next SetData. The cell holds on to its quest and looks at it
 * again when clicked, while UIAccureQuest keeps just the PID. The countdown asks for the quest
 * list once its time is up.
 */
#include "ui/daily/UIQuestListCell.h"

#include "app/CloudbarqueMain.h"
#include "framework/base/Parts.h"
#include "framework/controls/ButtonEx.h"
#include "framework/controls/UINamedButton.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UICommon.h"
#include "framework/texts/UITextConverter.h"
#include "model/content/UserData_Quest.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Image.h"
#include "platform/draw/Sprite.h"
#include "platform/draw/Text.h"
#include "platform/ui/Slider.h"
#include "ui/widgets/UIRewardObj.h"

REGISTER_SCENE_CLASS(UIQuestListCell)
REGISTER_SCENE_CLASS(UIAccureQuest)
REGISTER_SCENE_CLASS(UISpecialMissionRemainTime)

namespace {
void ShowProgress(const Ref<Slider>& slider, const Ref<Text>& text, const UserData_Quest& quest) {
  if (slider) {
    // The range goes first, so that the value isn't set against the range of the quest shown
    // before.
    slider->SetRange(0, static_cast<float>(quest.m_maxCount));
    // A complete quest fills the bar whatever its count says: with m_maxCount 5 and m_curCount 0
    // it still shows 5.
    slider->SetValue(static_cast<float>(quest.IsComplete() ? quest.m_maxCount : quest.m_curCount));
  }
  SetText(text, quest.GetProgressText());
}
}  // namespace

void UIQuestListCell::SetData(std::shared_ptr<UserData_Quest> quest) {
  // The argument is empty after the move, so all that follows reads the member. The quest must not
  // be null here.
  m_questData = std::move(quest);
  const auto [desc, count] = m_questData->GetDescText();
  SetConvCode(m_title, m_questData->m_title);
  SetConvCode(m_desc, desc, {count});
  ShowProgress(m_progressSlider, m_progressText, *m_questData);
  UIRewardObj::ShowAll(m_questData->m_lstReward, m_rewards);
  SetActive(m_blind, m_questData->IsComplete());
  ShowButton();
}

// Three states: a reward to take, already complete, or neither. Complete wins over the rest for
// text and click, and in the third state the button works just when the quest has a link.
void UIQuestListCell::ShowButton() {
  const bool canRecv = m_questData->CanRecvReward(), isComplete = m_questData->IsComplete();
  const bool isAboutReward = canRecv || isComplete;
  SetActive(m_efxRecvButton, canRecv);
  m_btnText->SetInteractive(!isComplete && (canRecv || m_questData->m_link != CBDefine::ELINK::NONE));
  m_btnText->SetName(isComplete ? "QUEST00069" : canRecv ? "QUEST00068" : "QUEST00067");
  SetSprite(m_btnImageComponent, isAboutReward ? m_rewardRecvSprite : m_shotCutSprite);
}

void UIQuestListCell::OnClickButton() {
  // A click may come before SetData has given a quest.
  if (!m_questData) return;
  // Asked anew at the click, as the shared quest may have changed since it was drawn.
  if (m_questData->CanRecvReward())
    NetManager_GS::Send_Req_Quest_Complete({.iCompleteQuestPID = m_questData->m_questPID});
  else
    CloudbarqueMain::OpenWindow(m_questData->m_link);
}

void UIAccureQuest::SetData(const std::shared_ptr<UserData_Quest>& quest) {
  SetActive(quest != nullptr);
  // With 0, OnClickRecv sends nothing, so no PID of an earlier quest stays behind in the hidden
  // row.
  m_pid = quest ? quest->m_questPID : 0;
  if (!quest) return;
  SetConvCode(m_desc, quest->m_desc);
  ShowProgress(m_progressSlider, m_progressText, *quest);
  UIRewardObj::ShowAll(quest->m_lstReward, {m_rewardObj});
  SetInteractable(m_recvButton, quest->CanRecvReward());
}

void UIAccureQuest::OnClickRecv() {
  if (m_pid > 0) NetManager_GS::Send_Req_Quest_Complete({.iCompleteQuestPID = m_pid});
}

void UISpecialMissionRemainTime::Awake() {
  // The countdown exists from Awake on. SetTimer and OnDisable check for it because they may be
  // called earlier.
  m_timeEventData = TimeEventData::Create(eTimeEventType::Decrease, {this, &UISpecialMissionRemainTime::OnUpdateTime});
}
void UISpecialMissionRemainTime::OnDisable() {
  if (m_timeEventData) m_timeEventData->SetTimeValue(0);
}

void UISpecialMissionRemainTime::SetTimer(std::string eventTitle, int64_t remainTime) {
  m_eventTitle = std::move(eventTitle);
  if (m_timeEventData) m_timeEventData->SetTimeValue(remainTime);
  // Shows the time at once instead of waiting for the first update.
  ShowTime(TimeSpan::FromSeconds(remainTime));
}
void UISpecialMissionRemainTime::OnUpdateTime(TimeEventData& data) {
  ShowTime(data.timeSpan());
  // When the event is over its quests may be gone, so the list is fetched again.
  if (data.isDone()) NetManager_GS::Send_Req_Quest_List();
}
void UISpecialMissionRemainTime::ShowTime(TimeSpan left) {
  SetText(m_text, Format("{0}: {1} {2}", MasterTable_TextBase::GetText(m_eventTitle),
                         MasterTable_TextBase::GetText("UI00231"), UICommon::MakeDayTimeSimpleString(left)));
}
