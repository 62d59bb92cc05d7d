#include "app/open/ItemWindows.h"

namespace {
using RewardList = std::vector<MasterData_Reward::RewardData>;

RewardList Gains(const std::vector<TReward>& rewards) {
  RewardList gains;
  for (const TReward& reward : rewards)
    gains.push_back({.type = static_cast<MasterData_Reward::ObjectType>(reward.byReward_Type),
                     .pid = reward.iReward_PID,
                     .qty = reward.iReward_DeltaCnt});
  return gains;
}
}  // namespace

WinItemRewardPopupOpenParam::WinItemRewardPopupOpenParam(OPEN_TYPE openType, const std::vector<TReward>& rewards,
                                                         Action buttonEvent)
    : WinItemRewardPopupOpenParam(openType, Gains(rewards), std::move(buttonEvent)) {
  std::erase_if(rewardList, [](const MasterData_Reward::RewardData& gain) { return gain.qty < 1; });
}

WinAttendanceRewardPopupOpenParam::WinAttendanceRewardPopupOpenParam(std::string title,
                                                                     const std::vector<TReward>& rewards,
                                                                     Action onClose)
    : WinAttendanceRewardPopupOpenParam(std::move(title), {}, {}, {}, std::move(onClose), Gains(rewards)) {}
