#pragma once

#include <span>
#include <string>

#include "battle/engine/BattlePlay.h"

// What happened, one line for each record, as a test or a person reads it:
//
//   R0 Poison 0 0 [1: 30 for 3]   a status begins: the record's two values, and what is new in the card's list
//   R0 AttackDamage~ 300>150      HP before and after; ~ when the replay doesn't wait here
//   L4 Death/1 Succ               one step down the chain of what sets off what
//   list ends 1                   that status leaves the list
std::string DumpRecords(std::span<IBattlePlayAct* const> records, const std::string& indent = {});
std::string DumpBattle(const BattlePlay& battle);
// How each turn found the board, and how the last one left it: HP, changes of AT and AG, special gauge, colour,
// statuses.
std::string DumpBoards(const BattlePlay& battle);
