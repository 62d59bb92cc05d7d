#pragma once

#include "framework/base/Parts.h"
#include "model/content/UserData_PanelMission.h"
#include "ui/widgets/UIRewardObj.h"
#include "util/Format.h"

// What a mission or a sheet of them brings, with its name.
inline void ShowMissionReward(const Ref<UIRewardObj>& shown, const Ref<Text>& name,
                              const MasterData_Reward::RewardData& reward) {
  if (shown) {
    shown->SetActive(true);
    shown->SetData(reward);
  }
  const std::string what = UserData_PanelMission::GetRewardName(reward);
  SetText(name, what.empty() ? what : Format("{0}x{1}", what, reward.qty));
}
