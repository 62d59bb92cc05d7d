#pragma once

#include <vector>

#include "data/MasterTable_Reward.h"
#include "model/decks/AddExpCardInfo.h"

struct TReward;

// What a battle has brought the player's ship.
struct BattleBarqueExpRewardData {
  int addBarqueExp = 0;
  int barqueLevelPrev = 0, barqueLevelCurr = 0;
  int maxForcePrev = 0, maxForceCurr = 0;
  bool isBarqueLevelUpChecked = false;  // the player has seen it

  bool isBarqueLevelUp() const { return barqueLevelPrev < barqueLevelCurr; }
};

// Something that a battle has brought.
struct RecvRewardData {
  MasterData_Reward::ObjectType type = MasterData_Reward::ObjectType::Item;
  int pid = 0;
  int qty = 0;
  bool firstReward = false;  // for the first victory on this stage

  friend bool operator==(const RecvRewardData&, const RecvRewardData&) = default;
};

// All that a battle on a stage has brought. What was there for the first victory comes first.
struct BattleExploreRewardData : BattleBarqueExpRewardData {
  BattleExploreRewardData(const BattleBarqueExpRewardData& ship, std::vector<AddExpCardInfo> cards, int addPP,
                          int addGP, const std::vector<TReward>& rewards);

  // The server sends one sum for each thing. This tells what of it was for the first victory.
  void SplitFirstRewards(std::vector<MasterData_Reward::RewardData> firstRewards);

  int rewardCount() const { return static_cast<int>(recvRewardList.size()); }
  RecvRewardData GetReward(int i) const { return i >= 0 && i < rewardCount() ? recvRewardList[i] : RecvRewardData(); }
  int cardCount() const { return static_cast<int>(addExpCardInfoList.size()); }
  AddExpCardInfo* GetCard(int i) { return i >= 0 && i < cardCount() ? &addExpCardInfoList[i] : nullptr; }

  int addPP, addGP;
  std::vector<RecvRewardData> recvRewardList;
  std::vector<AddExpCardInfo> addExpCardInfoList;
};
