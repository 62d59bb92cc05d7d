/*
 * Describes the rows and tables of four level ladders and of two tables with plain integer keys,
 * for union bonus experience and union emblems. A level row takes its experience bounds from
 * MasterData_LevelBase and adds just what the level itself brings. Each table class gives its row
 * type as the template argument and its table's name in MASTER_TABLE, and leaves the lookups to
 * its base class.
 */
#pragma once

#include "framework/tables/MasterTable_LevelBase.h"

// Levels of the ship, the arena, unions and the guardians of the war; and what unions wear.

struct MasterData_BarqueLevel : MasterData_LevelBase {
  int Force = 0, BP = 0, WP = 0;  // the most stamina, battle power and war power
  FIELDS_WITH_BASE(MasterData_LevelBase, Force, BP, WP)
};
class MasterTable_BarqueLevel : public MasterTable_LevelBase<MasterData_BarqueLevel> {
  MASTER_TABLE(MasterTable_BarqueLevel, "User_Level_Table")
};

struct MasterData_BattleLevel : MasterData_LevelBase {
  int Union_Exp = 0;
  FIELDS_WITH_BASE(MasterData_LevelBase, Union_Exp)

  int End_Point() const { return expBegin; }
  // Both getters pass on experience bounds of the base row: expNext here, and expBegin in
  // End_Point, whatever its name suggests.
  int Need_Point() const { return expNext; }
};
class MasterTable_BattleLevel : public MasterTable_LevelBase<MasterData_BattleLevel> {
  MASTER_TABLE(MasterTable_BattleLevel, "ArenaPoint_Table")
};

struct MasterData_UnionLevel : MasterData_LevelBase {
  int memberCountMax = 0;
  FIELDS_WITH_BASE(MasterData_LevelBase, memberCountMax)
};
class MasterTable_UnionLevel : public MasterTable_LevelBase<MasterData_UnionLevel> {
  MASTER_TABLE(MasterTable_UnionLevel, "Union_Lv_Table")
};

struct MasterData_EliminatorLevel : MasterData_LevelBase {
  int lastMagicDamageValue = 0;
  FIELDS_WITH_BASE(MasterData_LevelBase, lastMagicDamageValue)
};
class MasterTable_EliminatorLevel : public MasterTable_LevelBase<MasterData_EliminatorLevel> {
  MASTER_TABLE(MasterTable_EliminatorLevel, "Eliminator_Lv_Table")

 protected:
  // Makes 0 the base level of this table alone; the other three level tables here keep the value
  // of MasterTable_LevelBase.
  int baseLevel() const override { return 0; }
};

struct MasterData_UnionBonusExp : MasterDataIntKey {
  int Bonus_Exp = 0;
  FIELDS_WITH_BASE(MasterDataIntKey, Bonus_Exp)

  static std::string GetUnionBonusString() { return {}; }
};
class MasterTable_UnionBonusExp : public MasterTableIntKey<MasterData_UnionBonusExp> {
  MASTER_TABLE(MasterTable_UnionBonusExp, "Union_Bonus_Exp_Table")
};

struct MasterData_UnionEmblem : MasterDataIntKey {
  uint8_t Nation_ID = 0;
  std::string Name_String, Resource_Name;
  FIELDS_WITH_BASE(MasterDataIntKey, Nation_ID, Name_String, Resource_Name)
};
class MasterTable_UnionEmblem : public MasterTableIntKey<MasterData_UnionEmblem> {
  MASTER_TABLE(MasterTable_UnionEmblem, "Union_Emblem_Table")
};
