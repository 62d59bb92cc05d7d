#pragma once

#include <string>

#include "battle/engine/BattlePlay.h"

// What happened, one line for each record, as a test or a person reads it:
//
//   R0 Shield:Succ 0 [1]        a status begins; in brackets its place in the card's list
//   R0 AttackDamage 300>150     HP before and after
//   L4 Death Succ
std::string DumpRecords(const BattleVector<IBattlePlayAct*>& records, const std::string& indent = {});
std::string DumpBattle(const BattlePlay& battle);
