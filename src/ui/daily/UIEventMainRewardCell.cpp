#include "ui/daily/UIEventMainRewardCell.h"

#include "app/CloudbarqueMain.h"
#include "data/LiveContentTables.h"
#include "framework/base/Parts.h"
#include "framework/lists/ShowEntries.h"
#include "framework/lists/UIScrollContent.h"
#include "framework/texts/UITextConverter.h"
#include "model/content/UserData_Event.h"
#include "net/messages/NetManager_GS.h"
#include "platform/draw/Image.h"
#include "platform/draw/Sprite.h"
#include "platform/ui/Button.h"

REGISTER_SCENE_CLASS(UIEventMainRewardCell)

void UIEventMainRewardCell::Awake() {
  SetEventFunction(m_scrollCotents, ShowEntries<UIRewardCellBase>(this, m_rewards));
}

void UIEventMainRewardCell::SetData(int index, const UserData_Event& event) {
  if (index < 0 || index >= std::ssize(event.m_lstEventReward)) return;
  const UserData_EventReward& step = event.m_lstEventReward[static_cast<size_t>(index)];
  const MasterData_Event* data = event.m_masterDataEvent;
  m_canRecv = step.m_canRecvReward;
  m_link = data ? data->eLINK : CBDefine::ELINK::NONE;
  const bool hasLink = m_link != CBDefine::ELINK::NONE;
  SetConvCode(m_conditionText, data ? data->conditionText : "");
  SetConvCode(m_conditionValue, data ? data->conditionUnitText : "", {step.m_achiveStatValue});
  SetInteractable(m_button, (m_canRecv || hasLink) && !step.m_recvReward);
  SetSprite(m_btnImage, m_canRecv ? m_rewardRecvSprite : m_shotCutSprite);
  SetConvCode(m_recvBtnText, hasLink && !m_canRecv && !step.m_recvReward ? "QUEST00067" : "UI00287");

  const bool isAnother = std::pair(event.m_uid, step.m_seqNo) != std::pair(m_uid, m_seqNo);
  m_uid = event.m_uid;
  m_seqNo = step.m_seqNo;
  m_rewards = step.m_rewards;
  if (isAnother) m_scrollCotents->SetDataCount(static_cast<int>(m_rewards.size()), 0);
}

void UIEventMainRewardCell::OnClickButton() {
  if (m_canRecv)
    NetManager_GS::Send_Req_Event_Reward({.lEventUID = m_uid, .iSeqNo = m_seqNo});
  else if (m_link != CBDefine::ELINK::NONE)
    CloudbarqueMain::OpenWindow(m_link);
}
