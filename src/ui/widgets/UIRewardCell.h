#pragma once

#include <vector>

#include "framework/lists/Forward.h"
#include "framework/lists/UIScrollCell.h"
#include "ui/widgets/UIRewardObj.h"

struct RecvRewardData;
struct TSimpleReward;

// Base of a reward in a list. A tap tells more about it.
class UIRewardCellBase : public UIScrollCell {
 public:
  void SetData(MasterData_Reward::ObjectType type, int pid, int qty, bool isFirstReward, bool isGetStageFirstReward);
  // Without an entry it is an item that doesn't exist.
  void SetData(const MasterData_Reward::RewardData* data, bool isFirstReward, bool isGetStageFirstReward);
  void SetData(const TSimpleReward& reward);
  void SetData(const RecvRewardData& reward);

  void OnCreated() override;
  void OnCellClick() override;

 private:
  Ref<UIObjectInstanceMaker> m_rewardObjMaker;
  Ref<UIRewardObj> m_rewardObj;
  MasterData_Reward::ObjectType m_objType = MasterData_Reward::ObjectType::Item;
  int m_objPID = 0;
  SCENE_FIELDS(UIScrollCell, m_rewardObjMaker)
};

class UIRewardCell : public UIRewardCellBase {
  SCENE_FIELDS(UIRewardCellBase)
};

// What a stage may give. What it gives only for the first victory comes first, until the player has it.
class UIRewardList : public BehaviourEx {
 public:
  void SetData(const MasterData_Reward& data, const MasterData_Reward* firstRewardData, bool isGetFirstStageReward);
  int Count() const { return static_cast<int>(m_rewards.size() + m_firstRewards.size()); }
  void RefreshCell(UIScrollCell& cell, int idxData);

  void Awake() override;

 private:
  using Rewards = std::vector<MasterData_Reward::RewardData>;

  Ref<UIScrollContent> m_scrollContent;
  Rewards m_rewards, m_firstRewards;
  bool m_isFirstRewardGet = false;
  SCENE_FIELDS(BehaviourEx, m_scrollContent)
};

// What the player has got.
class UIItemRewardList : public BehaviourEx {
 public:
  using Rewards = std::vector<MasterData_Reward::RewardData>;

  void SetData(Rewards rewards);
  int rewardDataCount() const { return static_cast<int>(m_lstRewardData.size()); }

  void Awake() override;

 private:
  void RefreshCell(UIScrollCell& cell, int idxData);

  Ref<UIScrollContent> m_scrollContent;
  Rewards m_lstRewardData;
  SCENE_FIELDS(BehaviourEx, m_scrollContent)
};
