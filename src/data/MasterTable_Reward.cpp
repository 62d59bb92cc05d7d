#include "data/MasterTable_Reward.h"

#include <algorithm>

void MasterTable_Reward::onLoadTableDone() {
  if (m_dicTable)
    for (const auto& box : *m_dicTable)
      for (MasterData_Reward::RewardData reward : box->data) {
        reward.qty = 0;
        // An item and a card with the same number count as one; the first is shown.
        const bool isListed = std::ranges::count(box->m_rewards, reward.pid, &MasterData_Reward::RewardData::pid) > 0;
        if (!isListed) box->m_rewards.push_back(reward);
      }
  MasterTableIntKey::onLoadTableDone();
}
