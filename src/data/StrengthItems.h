#pragma once

#include "data/ItemTables.h"
#include "data/LevelTables.h"

// How much strength one of them restores. Some restore a share of all that the ship lets the player have.
inline int StrengthFrom(const MasterData_Item& item, const MasterData_BarqueLevel* ship) {
  if (item.healCalcMethod != Item::eCalcMethod::PERCENT || !ship) return item.effectAmount;
  const int most[] = {ship->Force, ship->BP, ship->WP};
  return most[item.typeSub - 1] * item.effectAmount / 100;
}
