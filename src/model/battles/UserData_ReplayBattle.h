#pragma once

#include <optional>

#include "battle/engine/BattleDeckInfo.h"
#include "data/SoundTables.h"
#include "model/battles/UserData_Battle.h"

struct Rpy_War_Battle_Replay;

// A battle that others have fought, or the player while he was away: the server has kept it.
class UserData_ReplayBattle : public UserData_BattleBase {
 public:
  using eBgm = MasterData_SpecialBgmSound::eSpecialBgmSoundType;

  // None before the first reply, and for one that brings no cards.
  const std::optional<BattleDeckInfo>& leftDeck() const { return m_leftDeck; }
  const std::optional<BattleDeckInfo>& rightDeck() const { return m_rightDeck; }
  bool IsBattleable() const { return m_leftDeck && m_rightDeck; }
  eBgm bgmType() const { return m_bgmType; }
  int battleRandomSeed() const override { return m_battleRandomSeed; }
  int winTeamServerIndex() const { return m_winTeamServerIndex; }
  std::shared_ptr<BattlePlayData> CreateBattlePlayData() override;

 protected:
  UserData_ReplayBattle(const BattleKind& kind, eBgm bgmType) : UserData_BattleBase(kind), m_bgmType(bgmType) {}
  void SetReplay(const TBattle_Deck& left, const TBattle_Deck& right, int seed, int winTeamIndex);

 private:
  static std::optional<BattleDeckInfo> ConvDeckInfo(const TBattle_Deck& deck);

  const eBgm m_bgmType;
  std::optional<BattleDeckInfo> m_leftDeck, m_rightDeck;
  int m_battleRandomSeed = 0;
  int m_winTeamServerIndex = 0;
};

// A battle of the war. The attacker stands on the left.
class UserData_WarStage : public UserData_ReplayBattle {
 public:
  UserData_WarStage()
      : UserData_ReplayBattle(
            {Battle::eModeType::WAR, eBattleCostType::WarPower, Item::eTypeSub_Consume::Heal_WarPower},
            eBgm::BattleWar) {}

  int64_t warUID() const { return m_warUID; }  // -1 until somebody says which war it was
  int64_t warPID() const { return m_warPID; }
  void SetWarData(int64_t warUID, int warPID) {
    m_warUID = warUID;
    m_warPID = warPID;
  }
  int64_t atkDeckUID() const { return m_atkDeckUID; }
  int64_t defDeckUID() const { return m_defDeckUID; }

  void Recv_Rpy_War_Battle_Replay(const Rpy_War_Battle_Replay& reply);

 private:
  int64_t m_warUID = -1;
  int m_warPID = 0;
  int64_t m_atkDeckUID = 0, m_defDeckUID = 0;
};
