/*
 * Shows rewards in scrolling lists. A list stores its own copy of the rewards and then tells the
 * scroll content how many there are; RefreshCell turns an index back into a reward and fills the
 * cell with it. The SetData overloads of a cell end in the one with five values, which passes them
 * to the inner reward object and keeps type and PID for the tap.
 */
#include "ui/widgets/UIRewardCell.h"

#include "framework/lists/UIScrollContent.h"
#include "model/battles/BattleRewards.h"
#include "net/records/Values.h"

REGISTER_SCENE_CLASS(UIRewardCellBase)
REGISTER_SCENE_CLASS(UIRewardCell)
REGISTER_SCENE_CLASS(UIRewardList)
REGISTER_SCENE_CLASS(UIItemRewardList)

void UIRewardCellBase::OnCreated() {
  UIScrollCell::OnCreated();
  // Needed before the first data arrives, as SetData shows nothing without this object.
  if (!m_rewardObj) m_rewardObj = m_rewardObjMaker->Make<UIRewardObj>();
}

void UIRewardCellBase::SetData(MasterData_Reward::ObjectType type, int pid, int qty, bool isFirstReward,
                               bool isGetStageFirstReward) {
  // Stored ahead of the check below, so a tap knows the reward even when there is no object to
  // draw it.
  m_objType = type;
  m_objPID = pid;
  if (!m_rewardObj) return;
  m_rewardObj->SetActive(true);
  m_rewardObj->SetData(type, pid, qty, isFirstReward, isGetStageFirstReward);
}

void UIRewardCellBase::SetData(const MasterData_Reward::RewardData* data, bool isFirstReward,
                               bool isGetStageFirstReward) {
  // PID 0 also keeps a tap on such a cell from opening anything, since OpenInfo ignores numbers
  // below 1.
  if (data)
    SetData(data->type, data->pid, data->qty, isFirstReward, isGetStageFirstReward);
  else
    SetData(MasterData_Reward::ObjectType::Item, 0, 0, false, false);
}
void UIRewardCellBase::SetData(const TSimpleReward& reward) {
  SetData(static_cast<MasterData_Reward::ObjectType>(reward.byReward_Type), reward.iReward_PID, reward.iReward_Cnt,
          false, false);
}
void UIRewardCellBase::SetData(const RecvRewardData& reward) {
  SetData(reward.type, reward.pid, reward.qty, reward.firstReward, false);
}

void UIRewardCellBase::OnCellClick() {
  UIRewardObjClickChecker::OpenInfo(m_objType, m_objPID);
}

void UIRewardList::Awake() {
  // Lets the scroll content call RefreshCell for a cell and the index it is to show.
  SetEventFunction(m_scrollContent, {this, &UIRewardList::RefreshCell});
}

// Both lists and the flag have to be in place before the count is set, because RefreshCell reads
// them. Without first rewards that list is emptied, so none remain from an earlier stage.
void UIRewardList::SetData(const MasterData_Reward& data, const MasterData_Reward* firstRewardData,
                           bool isGetFirstStageReward) {
  m_rewards = data.Rewards();
  m_firstRewards = firstRewardData ? firstRewardData->Rewards() : Rewards();
  m_isFirstRewardGet = isGetFirstStageReward;
  SetDataCount(m_scrollContent, Count(), UIScrollContent::c_sameLine);
}

void UIRewardList::RefreshCell(UIScrollCell& cell, int idxData) {
  auto* shown = dynamic_cast<UIRewardCell*>(&cell);
  if (!shown || idxData < 0 || idxData >= Count()) return;
  // The two lists are read as one, and the flag decides which is on top. With 2 first and 3 usual
  // rewards, index 3 is the usual reward 3 - 2 = 1 while the first ones are still to be won. Once
  // the player has them, the usual three lead and index 3 is first reward 0.
  const Rewards& above = m_isFirstRewardGet ? m_rewards : m_firstRewards;
  const Rewards& below = m_isFirstRewardGet ? m_firstRewards : m_rewards;
  const auto idx = static_cast<size_t>(idxData);
  const bool isAbove = idx < above.size();
  // The upper part holds the first rewards exactly when the player hasn't got them, so the two
  // flags differ for a first reward in either order.
  const bool isFirst = isAbove != m_isFirstRewardGet;
  shown->SetData(isAbove ? &above[idx] : &below[idx - above.size()], isFirst, isFirst && m_isFirstRewardGet);
}

void UIItemRewardList::Awake() {
  SetEventFunction(m_scrollContent, {this, &UIItemRewardList::RefreshCell});
}
void UIItemRewardList::SetData(Rewards rewards) {
  m_lstRewardData = std::move(rewards);
  SetDataCount(m_scrollContent, rewardDataCount(), UIScrollContent::c_sameLine);
}
void UIItemRewardList::RefreshCell(UIScrollCell& cell, int idxData) {
  // Takes a cell of the base class as well, unlike UIRewardList, which needs a UIRewardCell.
  auto* shown = dynamic_cast<UIRewardCellBase*>(&cell);
  if (shown && idxData >= 0 && idxData < rewardDataCount()) shown->SetData(&m_lstRewardData[idxData], false, false);
}
