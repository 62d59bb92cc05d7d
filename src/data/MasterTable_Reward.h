#pragma once

#include "framework/tables/MasterTableT.h"

// A box: what a stage or a quest may give.
struct MasterData_Reward : MasterDataIntKey {
  enum class ObjectType : int { Item, Card };

  struct RewardData {
    static constexpr int c_certain = 1'000'000;

    ObjectType type = ObjectType::Item;
    int pid = 0;
    int per = 0;  // its chance in millionths
    int qty = 0;
    FIELDS(type, pid, per, qty)

    bool IsFixedReward() const { return per == c_certain; }
  };

  int perType = 0;
  std::vector<RewardData> data;
  FIELDS_WITH_BASE(MasterDataIntKey, perType, data)

  // What can be in it, each once and without numbers.
  const std::vector<RewardData>& Rewards() const { return m_rewards; }

 private:
  friend class MasterTable_Reward;
  std::vector<RewardData> m_rewards;
};
ENUM_NAMES(MasterData_Reward::ObjectType, Item, Card)

class MasterTable_Reward : public MasterTableIntKey<MasterData_Reward> {
  MASTER_TABLE(MasterTable_Reward, "Reward_Box_Table")

 protected:
  void onLoadTableDone() override;
};
