#pragma once

#include "model/battles/UserData_ReplayBattle.h"

struct Rpy_Tournament_Battle_Replay;

// A battle of a tournament. Who attacked first stands on the left.
class UserData_TournamentStage : public UserData_ReplayBattle {
 public:
  UserData_TournamentStage()
      : UserData_ReplayBattle(
            {Battle::eModeType::TOURNAMENT, eBattleCostType::FormRing, Item::eTypeSub_Consume::Heal_Force},
            eBgm::BattleLeague) {}

  void Recv_Rpy_Tournament_Battle_Replay(const Rpy_Tournament_Battle_Replay& reply);
};
