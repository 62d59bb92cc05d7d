#include "ui/decks/tower/UITowerRewardCell.h"

#include "data/MasterTable_Reward.h"
#include "data/StageTables.h"
#include "framework/base/Parts.h"
#include "framework/texts/MasterTable_TextBase.h"
#include "framework/texts/UITextConverter.h"
#include "model/battles/UserData_TowerofGod.h"
#include "platform/draw/Text.h"
#include "ui/widgets/UIRewardCell.h"

REGISTER_SCENE_CLASS(UITowerRewardCell)

void UITowerRewardCell::SetData(const UserData_TowerofGod_Info& floor, eLine line) {
  const MasterData_TowerOfGod& tower = *floor.masterTowerOfGod;
  if (line == eLine::EachTime) {
    ShowEachTime(floor.difficultyLevel);
    ShowRewards(floor.stageData ? floor.stageData->masterReward() : nullptr);
  } else if (line == eLine::SomeTimes) {
    ShowSteps(floor);
    ShowRewards(MasterTable_Reward::GetData(tower.middel_RewardPID));
  } else {
    ShowLast(tower.deck_Card_Level_Max, floor.difficultyLevel);
    ShowRewards(MasterTable_Reward::GetData(tower.last_RewardPID));
  }
}

void UITowerRewardCell::ShowEachTime(int difficulty) {
  SetConvCode(m_textTitle, "GODTOWER00001");
  SetActive(m_objTitle2, false);
  SetActive(m_objOutline, difficulty > 1);
}

// Those that he has been through stand in white, the others in grey.
void UITowerRewardCell::ShowSteps(const UserData_TowerofGod_Info& floor) {
  const MasterData_TowerOfGod& tower = *floor.masterTowerOfGod;
  const int min = tower.deck_Card_Level_Min, every = tower.middel_RewardValue;
  std::string done, coming;
  int last = 0;
  for (int step = 1; every > 0 && step <= tower.deck_Card_Level_Max - min; ++step) {
    if ((min + step) % every) continue;
    (step < floor.difficultyLevel ? done : coming) += (last ? ", " : "") + std::to_string(step);
    last = step;
  }
  SetTitle2(MasterTable_TextBase::GetText("UI00346") + " " + Format(c_colorCodeClear, done) +
            Format(c_colorCodeNonClear, coming));
  SetActive(m_objOutline, last < floor.difficultyLevel);
}

void UITowerRewardCell::ShowLast(int levelMax, int difficulty) {
  const bool isThere = levelMax == difficulty;
  SetTitle2(MasterTable_TextBase::GetText(
      "GODTOWER00010", {isThere ? Format(c_colorCodeClear, levelMax) : Format(c_colorCodeNonClear, levelMax)}));
  SetActive(m_objOutline, isThere);
}

void UITowerRewardCell::SetTitle2(const std::string& title) {
  m_textTitle->SetEmpty();
  SetActive(m_objTitle2, true);
  SetText(m_txtTitle2, title);
}

void UITowerRewardCell::ShowRewards(const MasterData_Reward* reward) {
  UIItemRewardList::Rewards certain, byChance;
  if (reward)
    for (const MasterData_Reward::RewardData& entry : reward->data)
      (entry.IsFixedReward() ? certain : byChance).push_back(entry);
  SetActive(m_reward2Scroll, !byChance.empty());  // the others have its room then
  ShowData(m_reward1Scroll, std::move(certain));
  ShowData(m_reward2Scroll, std::move(byChance));
}
