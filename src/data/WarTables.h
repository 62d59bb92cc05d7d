#pragma once

#include <memory>

#include "data/MasterTable_Reward.h"
#include "data/WarDefine.h"
#include "util/OrderedMap.h"

// The war between nations: its maps, its ranks, what it gives, and what is said before and after.

// A base on the map of one war.
struct MasterData_WarBasePosition {
  int baseType = 0;
  int islandPID = 0;
  int initNation = 0;
  int xPos = 0, yPos = 0;
  std::vector<int> connectBase;
  FIELDS(baseType, islandPID, initNation, xPos, yPos, connectBase)
};
struct MasterData_WarBasePositionTable {
  using Bases = OrderedMap<int, MasterData_WarBasePosition>;  // by the base's key
  Bases m_dicWarBasePos;
  FIELDS(m_dicWarBasePos)
};

struct MasterData_WarReward {
  int rewardID = 0;
  int rankingMin = 0, rankingMax = 0;
  int siverMedalQty = 0, goldMedalQty = 0;
  int warRankPoint = 0, unionExp = 0, pp = 0;
  int rewardItemPID = 0, rewardItemQty = 0;
  FIELDS(rewardID, rankingMin, rankingMax, siverMedalQty, goldMedalQty, warRankPoint, unionExp, pp, rewardItemPID,
         rewardItemQty)

  // Above the least up to the most; one rank alone when they are equal, and any when both are 0.
  bool CoversRank(float rankPer) const;
};
struct MasterData_WarRewardTable {
  std::vector<MasterData_WarReward> m_warRewardList;
  FIELDS(m_warRewardList)
};

struct MasterData_War : MasterDataIntKey {
  struct WarTime {
    int process = 0;
    int battleReadyAtk = 0, battleReadyDef = 0;
    int truce = 0;
    FIELDS(process, battleReadyAtk, battleReadyDef, truce)
  };
  struct EliminatorPlace {
    int nationSameTimeUse = 0;
    int unionTimeUse = 0, unionTimeReuse = 0;
    FIELDS(nationSameTimeUse, unionTimeUse, unionTimeReuse)
  };

  int entryCount = 0;
  WarTime warTime;
  std::vector<int> eliminatorInstallTime, eliminatorActiveTime;
  EliminatorPlace eliminatorPlace;
  int rewardNation = 0, rewardPersonal = 0, rewardUnion = 0;  // rows of the war's list of rewards
  int rewardMedalAtk = 0, rewardMedalDef = 0, rewardMedalPlace = 0, rewardMedalDestroy = 0;
  FIELDS_WITH_BASE(MasterDataIntKey, entryCount, warTime, eliminatorInstallTime, eliminatorActiveTime, eliminatorPlace,
                   rewardNation, rewardPersonal, rewardUnion, rewardMedalAtk, rewardMedalDef, rewardMedalPlace,
                   rewardMedalDestroy)

  const MasterData_WarBasePosition* GetWarBasePos(int basePID) const;
  // The reward for a rank, or for a place in hundredths of all; null for a negative one.
  const MasterData_WarReward* GetWarReward(WarDefine::WAR_RESULT_REWARD_TYPE resultType, float rankPer) const;
  // All that the list of nations, players or unions shows.
  std::vector<const MasterData_WarReward*> GetWarReward(WarDefine::WAR_RESULT_REWARD_TYPE resultType) const;

  // Linked after loading; null until then.
  const MasterData_WarBasePositionTable* m_masterWarBasePositionTable = nullptr;
  const MasterData_WarRewardTable* m_masterWarRewardTable = nullptr;

 private:
  int RewardID(WarDefine::WAR_RESULT_REWARD_TYPE resultType) const;
};

// A file with an entry for each war. It belongs to the table of wars.
template <class T>
class WarSideTable {
 public:
  using Dictionary = OrderedMap<int, T>;

  WarSideTable() = default;
  ~WarSideTable() { Release(); }
  WarSideTable(const WarSideTable&) = delete;
  WarSideTable& operator=(const WarSideTable&) = delete;

  void LoadTable(const std::string& path) {
    Release();
    auto read = std::make_shared<Dictionary>();
    if (MasterTable::ReadFile(path, ValueOf<Dictionary>(), read.get())) m_dicTable = std::move(read);
  }
  void Release() {
    if (m_dicTable) MasterTable::KeepForThisPage(std::exchange(m_dicTable, nullptr));
  }
  const T* GetData(int warID) const { return m_dicTable ? m_dicTable->Get(warID) : nullptr; }
  std::vector<const T*> GetDataList() const {
    std::vector<const T*> list;
    if (m_dicTable)
      for (const auto& [warID, entry] : *m_dicTable) list.push_back(&entry);
    return list;
  }

 private:
  std::shared_ptr<const Dictionary> m_dicTable;
};
using MasterTable_WarBasePositionTable = WarSideTable<MasterData_WarBasePositionTable>;
using MasterTable_WarRewardTable = WarSideTable<MasterData_WarRewardTable>;

class MasterTable_War : public MasterTableIntKey<MasterData_War> {
  MASTER_TABLE(MasterTable_War, "War_Table")
  static constexpr std::string_view SubTableBasePath = "War_Base/";

  static void LoadWarBasePositionTable();  // when the war's page loads
  // Null when they aren't loaded and when the war has none.
  static const MasterData_WarBasePositionTable::Bases* GetWarBasePosEnumrator(int warID);

  void Release() override;

 protected:
  void onLoadTableDone() override;

 private:
  static std::string SidePath(std::string_view file);

  MasterTable_WarBasePositionTable m_tblWarBasePositionList;
  MasterTable_WarRewardTable m_tblWarRewardList;
};

struct MasterData_WarBase : MasterDataIntKey {
  std::string nameTextID;
  uint8_t important = 0;
  int hp = 0, basePoint = 0, timePoint = 0;
  bool isDeclareWar = false, isDeployEliminator = false;
  std::string imageName, iconimageName;
  FIELDS_WITH_BASE(MasterDataIntKey, nameTextID, important, hp, basePoint, timePoint, isDeclareWar, isDeployEliminator,
                   imageName, iconimageName)
};
class MasterTable_WarBase : public MasterTableIntKey<MasterData_WarBase> {
  MASTER_TABLE(MasterTable_WarBase, "War_Base_Table")
};

struct MasterData_WarIsland : MasterDataIntKey {
  std::string nameTextID, imageName;
  FIELDS_WITH_BASE(MasterDataIntKey, nameTextID, imageName)
};
class MasterTable_WarIsland : public MasterTableIntKey<MasterData_WarIsland> {
  MASTER_TABLE(MasterTable_WarIsland, "War_Island_Table")

 protected:
  bool IsValidateKey(int key) const override { return key >= 0; }
};

// What a single battle of the war gives.
struct MasterData_WarBattleReward : MasterDataIntKey {
  uint8_t byBattleOrder = 0;
  uint8_t byResult = 0;
  int barqueExp = 0, pp = 0, rankPt = 0;
  std::vector<MasterData_Reward::RewardData> lstReward;
  FIELDS_WITH_BASE(MasterDataIntKey, byBattleOrder, byResult, barqueExp, pp, rankPt, lstReward)
};
class MasterTable_WarBattleReward : public MasterTableIntKey<MasterData_WarBattleReward> {
  MASTER_TABLE(MasterTable_WarBattleReward, "War_Btl_Reward_Table")
  static const MasterData_WarBattleReward* GetRewardData(bool isWin, uint8_t battleOrder);
};
