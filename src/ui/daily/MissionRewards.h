#pragma once

#include "framework/base/Parts.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "model/content/UserData_PanelMission.h"
#include "ui/widgets/UIRewardObj.h"

// What a mission or a sheet of them brings, with its name.
inline void ShowMissionReward(const Ref<UIRewardObj>& shown, const Ref<Text>& name,
                              const MasterData_Reward::RewardData& reward) {
  if (shown) {
    shown->SetActive(true);
    shown->SetData(reward);
  }
  const std::string what = UserData_PanelMission::GetRewardName(reward);
  SetText(name, what.empty() ? what : MasterTable_TextBase::GetText("TIMES", {what, reward.qty}));
}
