#pragma once

#include "net/records/Values.h"

class Member;
struct MasterData_Stage;

// How far players have come on the stages, and what every victory there teaches them.
struct StageBook {
  static TStage Find(const Member& member, int pid);
  static void Store(const Member& member, const TStage& stage);
  // Experience for the ship and for the cards of this deck, and PP.
  static void Learn(Member& member, const MasterData_Stage& stage, int deck);
};
