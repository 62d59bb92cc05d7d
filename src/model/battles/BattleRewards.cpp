/*
 * Turns the rewards sent by the server into the list that is shown, and marks which part of it was
 * for the first victory. The constructor fills the list unmarked; SplitFirstRewards() then
 * rebuilds it.
 */
#include "model/battles/BattleRewards.h"

#include <algorithm>

#include "net/records/Common.h"
#include "net/records/Values.h"

BattleExploreRewardData::BattleExploreRewardData(const BattleBarqueExpRewardData& ship,
                                                 std::vector<AddExpCardInfo> cards, int addPP, int addGP,
                                                 const std::vector<TReward>& rewards)
    : BattleBarqueExpRewardData(ship), addPP(addPP), addGP(addGP), addExpCardInfoList(std::move(cards)) {
  using eType = MasterData_Reward::ObjectType;
  // Whatever isn't a card is listed as an item.
  for (const TReward& reward : rewards)
    recvRewardList.push_back({.type = reward.byReward_Type == EREWARD_CARD ? eType::Card : eType::Item,
                              .pid = reward.iReward_PID,
                              .qty = reward.iReward_DeltaCnt});
}

void BattleExploreRewardData::SplitFirstRewards(std::vector<MasterData_Reward::RewardData> firstRewards) {
  std::vector<RecvRewardData> first, others;
  for (RecvRewardData reward : recvRewardList) {
    // Copies of a card arrive one by one, each with a number of its own.
    const auto found = std::ranges::find_if(firstRewards, [&](const MasterData_Reward::RewardData& each) {
      // An item matches only if the sum covers its whole first reward; a card may be matched copy
      // by copy.
      return each.type == reward.type && each.pid == reward.pid &&
             (each.type == MasterData_Reward::ObjectType::Card || each.qty <= reward.qty);
    });
    if (found == firstRewards.end()) {
      others.push_back(reward);
      continue;
    }
    // Of 12 items with a first reward of 5, 5 are marked and 7 go to the others. For two first
    // copies of a card arriving singly, each takes one, and the second uses up the entry.
    const int qty = std::min(found->qty, reward.qty);
    first.push_back({reward.type, reward.pid, qty, true});
    reward.qty -= qty;
    if (reward.qty > 0) others.push_back(reward);
    found->qty -= qty;
    if (found->qty == 0) firstRewards.erase(found);
  }
  first.insert(first.end(), others.begin(), others.end());
  recvRewardList = std::move(first);
}
